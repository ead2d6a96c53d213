import type { ElementType } from 'react';
import { Circle, Ellipse, Line, Path, Polygon, Polyline, Rect, Svg } from 'react-native-svg';
import { scaleSizeW } from '@/core/screen';
import { type IconName, shapesOf } from './icons';

export { type IconName, isIcon } from './icons';

export interface IconProps {
  name: IconName;
  /** In design units. */
  size?: number;
  color?: string;
  fill?: string;
  /** The width of the lines, in an icon 24 wide. */
  strokeWidth?: number;
}

// Measured once, as all styles are: a turned phone changes neither.
const unit = scaleSizeW(1);

const shapes: Record<string, ElementType> = {
  circle: Circle,
  ellipse: Ellipse,
  line: Line,
  path: Path,
  polygon: Polygon,
  polyline: Polyline,
  rect: Rect,
};

/** One of the app's icons; without a meaning of its own for those who can't see it. */
export function Icon({ name, size = 40, color = '#333333', fill = 'none', strokeWidth = 2 }: IconProps) {
  const side = size * unit;
  return (
    <Svg
      width={side}
      height={side}
      viewBox="0 0 24 24"
      fill={fill}
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {shapesOf(name).map(([tag, attributes], index) => {
        const Shape = shapes[tag];
        return Shape && <Shape key={index} {...attributes} />;
      })}
    </Svg>
  );
}
