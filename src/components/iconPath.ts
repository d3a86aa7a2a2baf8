import type { IconName } from '../data/icons';
import { once } from '../utils/once';
import { firstIconPaths } from './firstIconPaths';

export interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  /** The second drawing of a tab's icon: where the user is. */
  filled?: boolean;
  /** A thin dark edge, for white on amber. */
  edged?: boolean;
}

const paths: { [N in IconName]?: string | readonly [string, string] } = { ...firstIconPaths };

/** Fetches the icons of everything behind the first page. One without a path doesn't compile: `npm run icons` writes them. */
export const loadIcons = once(async () => {
  const { iconPaths } = await import('./iconPaths');
  Object.assign(paths, iconPaths satisfies Record<Exclude<IconName, keyof typeof firstIconPaths>, unknown>);
});

export function iconPath(name: IconName, filled = false): string {
  const path = paths[name] ?? '';
  return typeof path === 'string' ? path : path[filled ? 1 : 0];
}
