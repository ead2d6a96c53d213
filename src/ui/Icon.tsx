import type { ElementType } from 'react';
import { Circle, Ellipse, Line, Path, Polygon, Polyline, Rect, Svg } from 'react-native-svg';
import { scaleSizeW } from '@/core/screen';
import * as icons from './icons';

export type IconName = keyof typeof icons;

export interface IconProps {
  name: IconName;
  /** In design units. */
  size?: number;
  color?: string;
  fill?: string;
  /** Of an icon 24 wide. */
  strokeWidth?: number;
}

// Measured once, as all styles are: a turned phone changes neither.
const unit = scaleSizeW(1);

// Not a copy: an icon's module runs when the icon is first drawn.
const nodes = icons;

export const isIcon = (name: string): name is IconName => name in nodes;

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
      {nodes[name].map(([tag, attributes], index) => {
        const Shape = shapes[tag];
        return Shape && <Shape key={index} {...attributes} />;
      })}
    </Svg>
  );
}
