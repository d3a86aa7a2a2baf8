import { artworks } from './artworks';

export type ArtworkName = keyof typeof artworks;

export interface ArtworkProps {
  name: ArtworkName;
  /** Without a width, the drawing fills its container. */
  width?: number;
  /** Its name for screen readers; none if it is decorative. */
  label?: string;
}

/** The height follows from the drawing's own proportions. */
export function sizeOf({ name, width }: ArtworkProps): { width: number | '100%'; height: number | '100%' } {
  if (width === undefined) return { width: '100%', height: '100%' };
  const [, wide = 1, high = 1] = /viewBox="0 0 (\d+) (\d+)"/.exec(artworks[name])?.map(Number) ?? [];
  return { width, height: (width * high) / wide };
}
