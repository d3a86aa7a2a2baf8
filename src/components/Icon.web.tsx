import { type IconProps, iconPath } from './iconPath';
import { colors } from './theme';

/** Browsers render SVG natively, so the first page doesn't load the package that phones need for it. */
export function Icon({ name, size = 24, color = colors.blue, filled, edged }: IconProps) {
  const d = iconPath(name, filled);
  return (
    <svg width={size} height={size} viewBox="0 0 24 24" aria-hidden style={{ flex: 'none', display: 'block' }}>
      {edged && <path d={d} fill="none" stroke={colors.amberEdge} strokeWidth={1.4} strokeOpacity={0.28} />}
      <path d={d} fill={color} />
    </svg>
  );
}
