import type { IconName } from '../data/icons';
import { once } from '../utils/once';
import { firstIconPaths } from './firstIconPaths';

export interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  /** The second variant of a tab's icon, for the open tab. */
  filled?: boolean;
  /** A thin dark edge, for white on amber. */
  edged?: boolean;
}

const paths: { [N in IconName]?: string | readonly [string, string] } = { ...firstIconPaths };

/** Loads the icons of all pages after the first. An icon without a path doesn't compile: add it by `npm run icons`. */
export const loadIcons = once(async () => {
  const { iconPaths } = await import('./iconPaths');
  Object.assign(paths, iconPaths satisfies Record<Exclude<IconName, keyof typeof firstIconPaths>, unknown>);
});

export function iconPath(name: IconName, filled = false): string {
  const path = paths[name] ?? '';
  return typeof path === 'string' ? path : path[filled ? 1 : 0];
}
