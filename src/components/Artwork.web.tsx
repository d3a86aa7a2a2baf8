import { artworks } from './artworks';
import { type ArtworkProps, sizeOf } from './artworkSize';

export function Artwork(props: ArtworkProps) {
  const source = `data:image/svg+xml,${encodeURIComponent(artworks[props.name])}`;
  return <img src={source} alt={props.label ?? ''} draggable={false} style={{ display: 'block', ...sizeOf(props) }} />;
}
