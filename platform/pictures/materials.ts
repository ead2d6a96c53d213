/*
 * Holds the colours, metals and surface patterns for drawing goods as SVG, and shades one part of
 * a product with them. Small helpers build pebbles, scales and strips from white and near-black at
 * low opacity, which tiles then repeats, so the same pattern works over light and dark colours
 * alike. Those patterns are built once, when the module loads. For each part, piece stacks a
 * gradient of the plain colour, the pattern, the shading and a thin edge on one and the same path.
 */
import { box, darker, ellipse, lighter, line, linear, type Paint, path, radial, tiles, volume, within } from './paint';

/** Colours as the shops name them. */
export const colours = {
  black: { name: '黑色', hex: '#26231f' },
  white: { name: '白色', hex: '#f1eee8' },
  cream: { name: '奶油白', hex: '#e6dccb' },
  tan: { name: '浅驼色', hex: '#c39d74' },
  caramel: { name: '焦糖棕', hex: '#a4622f' },
  brown: { name: '深咖色', hex: '#54362a' },
  grey: { name: '大象灰', hex: '#928a83' },
  burgundy: { name: '酒红色', hex: '#6a1f2c' },
  red: { name: '正红色', hex: '#b0262c' },
  pink: { name: '樱花粉', hex: '#e0b1ae' },
  blue: { name: '雾霾蓝', hex: '#8299ae' },
  navy: { name: '藏青色', hex: '#27344f' },
  green: { name: '墨绿色', hex: '#2f4b3e' },
  sage: { name: '鼠尾草绿', hex: '#9aa78f' },
  lilac: { name: '香芋紫', hex: '#b0a0bf' },
  yellow: { name: '鹅黄色', hex: '#e2c16d' },
} as const;
export type Colour = keyof typeof colours;

/** Shine, base, shade, glow and the deepest shade. */
export const metals = {
  gold: ['#fff3cf', '#dcb566', '#a87b32', '#f4dc9c', '#8b6224'],
  silver: ['#ffffff', '#c9cdd1', '#8d9399', '#f2f4f5', '#70767c'],
  rose: ['#fff0e6', '#e2ae93', '#b4775c', '#f8d6c4', '#94583f'],
  dark: ['#b9b9bb', '#5f6063', '#34353a', '#8c8d91', '#222327'],
} as const;
export type Metal = keyof typeof metals;

/** A polished surface: bands of light across it. */
export function polished(metal: Metal, angle = 0): Paint {
  // The tuple is read by position, so each metal must keep its five colours in this order.
  const [shine, base, shade, glow, deep] = metals[metal];
  // Two glow bands near the ends and one shine just before the middle look like reflections. With
  // angle 90 the bands follow each other from left to right instead of from top to bottom.
  return linear(
    `0 ${shade}, 0.14 ${glow}, 0.32 ${base}, 0.48 ${shine}, 0.62 ${base}, 0.82 ${shade}, 0.93 ${glow}, 1 ${deep}`,
    angle,
  );
}

/**
 * The base colour alone, for strokes or fills where a gradient is not wanted; gold gives #dcb566.
 */
export const toneOf = (metal: Metal) => metals[metal][1];

const bump = radial('0 #fff .2, .6 #fff 0, 1 #150b05 .3', 0.42, 0.4, 0.72);
/**
 * A scale is 32 by 23 with its corner moved in by 1, which leaves a gap of 2 in a cell of 34 by
 * 25. In croc the second row starts at -17, half a cell to the left; the scales at -17 and 51 are
 * cut by the tile's edges and join up when it repeats.
 */
const scale = (x: number, y: number) =>
  path(box(x + 1, y + 1, 32, 23, 5), linear('0 #fff .2, .4 #fff .03, .75 #150b05 .08, 1 #150b05 .38', -24));
/**
 * Dark at both ends, so a strip seems to dive under its neighbours. In woven, strips on one
 * diagonal have turn 0 and those on the other 90, which gives the over and under.
 */
const strip = (x: number, y: number, turn: number) =>
  path(box(x + 1, y + 1, 24, 24, 3), linear('0 #150b05 .34, .3 #fff .16, .6 #fff .04, 1 #150b05 .4', turn));
const pebble = (x: number, y: number) =>
  path(ellipse(x, y, 3.1, 2.2), '#fff', 'fill-opacity=".09"') +
  path(ellipse(x + 0.8, y + 1.4, 2.8, 1.6), '#150b05', 'fill-opacity=".13"');
/**
 * Both blades share one path and run the same way round, so their crossing is filled and its
 * opacity is not doubled.
 */
const leaf = (x: number, y: number) =>
  path(
    `M${x} ${y - 12}q9 12 0 24q-9 -12 0 -24ZM${x - 12} ${y}q12 -4 24 0q-12 4 -24 0Z`,
    '#f0d9ae',
    'fill-opacity=".62"',
  );
const dark = (d: string, width: number, strength: number) => line(d, '#150b05', width, `stroke-opacity="${strength}"`);
const light = (d: string, width: number, strength: number) => line(d, '#fff', width, `stroke-opacity="${strength}"`);

/** What lies over the plain colour. */
export const textures = {
  smooth: undefined,
  patent: undefined,
  silk: undefined,
  /** Metal links, for watches. */
  links: undefined,
  grain: tiles(17, 13, pebble(3, 3) + pebble(11, 2) + pebble(7, 7) + pebble(15, 8) + pebble(2, 10) + pebble(11, 11), 8),
  quilt: tiles(
    46,
    46,
    path(box(0, 0, 46, 46), bump) +
      dark('M0 0H46M0 0V46', 2.4, 0.35) +
      line('M2 2.6H46M2.6 2V46', '#fff', 1.1, 'stroke-opacity=".3" stroke-dasharray="4 3.2"'),
    45,
  ),
  woven: tiles(52, 52, strip(0, 0, 0) + strip(26, 26, 0) + strip(26, 0, 90) + strip(0, 26, 90), 45),
  croc: tiles(68, 50, scale(0, 0) + scale(34, 0) + scale(-17, 25) + scale(17, 25) + scale(51, 25), 3),
  /** The house canvas: a small leaf and a ring, printed in rows. */
  canvas: tiles(
    68,
    68,
    leaf(17, 17) + leaf(51, 51) + line(ellipse(51, 17, 8) + ellipse(17, 51, 8), '#f0d9ae', 2.6, 'stroke-opacity=".55"'),
  ),
  suede: tiles(
    23,
    19,
    light('M2 3l3 2M12 2l2 3M19 7l3 -2M6 10l3 2M15 13l3 1M3 16l2 -2', 1.3, 0.13) +
      dark('M8 5l2 2M17 3l2 1M11 15l3 1M20 14l2 2', 1.3, 0.14),
  ),
  tweed: tiles(
    24,
    24,
    light('M0 4H12M12 16H24M6 10H18', 3, 0.3) +
      dark('M4 12V24M16 0V12M10 2V12M22 14V24', 3, 0.22) +
      line('M12 4H20M0 20H8', '#d9a441', 1.6, 'stroke-opacity=".5"'),
    6,
  ),
  knit: tiles(18, 14, dark('M1 2Q5 12 9 12Q13 12 17 2', 2.2, 0.2) + light('M1 -1Q5 9 9 9Q13 9 17 -1', 2, 0.26)),
  wool: tiles(9, 9, dark('M0 9L9 0', 1.2, 0.1) + light('M0 4L4 0', 1, 0.1)),
} satisfies Record<string, Paint | undefined>;
/**
 * A finish whose texture is undefined is still a valid name; it just gets no pattern.
 */
export type Finish = keyof typeof textures;

/** A piece of leather or cloth, lit from the upper left. */
export function piece(d: string, hex: string, finish: Finish, depth = 44) {
  const texture = textures[finish];
  const isGlossy = finish === 'patent';
  // Later entries cover earlier ones: the shading must follow the pattern to darken it too, and
  // the edge comes last to stay crisp. The filter is needed because join would write the false of
  // a part that is not glossy as text.
  return [
    path(d, linear(`0 ${lighter(hex, 0.13)}, 0.5 ${hex}, 1 ${darker(hex, 0.24)}`, -14)),
    texture && path(d, texture),
    volume(d, depth, finish === 'smooth' || isGlossy ? 0.62 : 0.5),
    isGlossy &&
      within(d, path('M150 900L330 100H420L240 900ZM520 900L640 100H664L544 900Z', '#fff', 'fill-opacity=".2"')),
    line(d, darker(hex, 0.5), 1.6, 'stroke-opacity=".55"'),
  ]
    .filter(Boolean)
    .join('');
}
