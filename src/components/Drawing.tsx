import { SvgXml } from 'react-native-svg';
import { drawings } from './drawings';
import { type DrawingProps, sizeOf } from './drawingSize';

export function Drawing(props: DrawingProps) {
  return (
    <SvgXml
      xml={drawings[props.name]}
      {...sizeOf(props)}
      role="img"
      aria-label={props.label}
      aria-hidden={!props.label}
    />
  );
}
