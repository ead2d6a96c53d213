/** A browser draws these elements itself. */
export const Circle = 'circle';
export const Defs = 'defs';
export const LinearGradient = 'linearGradient';
export const Path = 'path';
export const Stop = 'stop';
export const Svg = 'svg';
