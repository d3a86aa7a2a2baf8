import { SvgXml } from 'react-native-svg';
import { artworks } from './artworks';
import { type ArtworkProps, sizeOf } from './artworkSize';

export function Artwork(props: ArtworkProps) {
  return (
    <SvgXml
      xml={artworks[props.name]}
      {...sizeOf(props)}
      role="img"
      aria-label={props.label}
      aria-hidden={!props.label}
    />
  );
}
