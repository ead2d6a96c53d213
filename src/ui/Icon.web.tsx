import { createElement } from 'react';
import { scaleSizeW } from '@/core/screen';
import type { IconProps } from './Icon';
import { shapesOf } from './icons';

export type { IconProps } from './Icon';
export { type IconName, isIcon } from './icons';

// Measured once, as all styles are: a turned phone changes neither.
const unit = scaleSizeW(1);

const style = { display: 'block', flexShrink: 0 };

export function Icon({ name, size = 40, color = '#333333', fill = 'none', strokeWidth = 2 }: IconProps) {
  const side = size * unit;
  return (
    <svg
      aria-hidden="true"
      width={side}
      height={side}
      viewBox="0 0 24 24"
      fill={fill}
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
      style={style}
    >
      {shapesOf(name).map(([tag, attributes], index) => createElement(tag, { key: index, ...attributes }))}
    </svg>
  );
}
