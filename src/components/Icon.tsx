import Svg, { Path } from 'react-native-svg';
import { type IconProps, iconPath } from './iconPath';
import { colors } from './theme';

/** Hidden from screen readers: a control that shows only an icon needs a name. */
export function Icon({ name, size = 24, color = colors.blue, filled, edged }: IconProps) {
  const d = iconPath(name, filled);
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      {edged && <Path d={d} stroke={colors.amberEdge} strokeWidth={1.4} strokeOpacity={0.28} />}
      <Path d={d} fill={color} />
    </Svg>
  );
}
