import { drawings } from './drawings';
import { type DrawingProps, sizeOf } from './drawingSize';

export function Drawing(props: DrawingProps) {
  const source = `data:image/svg+xml,${encodeURIComponent(drawings[props.name])}`;
  return <img src={source} alt={props.label ?? ''} draggable={false} style={{ display: 'block', ...sizeOf(props) }} />;
}
