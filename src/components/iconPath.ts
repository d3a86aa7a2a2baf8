import { type IconName, icons } from '../data/icons';
import { iconPaths } from './iconPaths';

export interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  /** The second drawing of a tab's icon: where the user is. */
  filled?: boolean;
  /** A thin dark edge, for white on amber. */
  edged?: boolean;
}

export function pathOf(name: IconName, filled = false): string {
  const drawing = icons[name];
  return iconPaths[typeof drawing === 'string' ? drawing : drawing[filled ? 1 : 0]];
}
