import { createElement } from 'react';
import { scaleSizeW } from '@/core/screen';
import type { IconName, IconProps } from './Icon';
import * as icons from './icons';

export type { IconName, IconProps } from './Icon';

// Measured once, as all styles are: a turned phone changes neither.
const unit = scaleSizeW(1);

// Not a copy: an icon's module runs when the icon is first drawn.
const nodes = icons;

export const isIcon = (name: string): name is IconName => name in nodes;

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
      {nodes[name].map(([tag, attributes], index) => createElement(tag, { key: index, ...attributes }))}
    </svg>
  );
}
