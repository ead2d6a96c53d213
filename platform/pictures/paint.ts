/** Small tools to draw with; each gives a piece of SVG text. Filters are slow to draw, so soft edges are faint strokes. */

export interface Paint {
  /** The definition that the fill refers to. */
  def: string;
  fill: string;
}

/** Colours along a gradient, each as "place colour opacity": `0 #fff .5, 1 #000`. */
type Stops = string;

/** Equal definitions get equal ids, so a piece may be drawn twice in one picture. */
function idOf(text: string) {
  let hash = 5381;
  for (let at = 0; at < text.length; at++) hash = ((hash * 33) ^ text.charCodeAt(at)) >>> 0;
  return `p${hash.toString(36)}`;
}

function definition(tag: string, attributes: string, content: string): Paint {
  const id = idOf(tag + attributes + content);
  return { def: `<${tag} id="${id}" ${attributes}>${content}</${tag}>`, fill: `url(#${id})` };
}

const stopsOf = (stops: Stops) =>
  stops
    .split(', ')
    .map((stop) => stop.split(' '))
    .map(([at, colour, opacity = '1']) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`)
    .join('');

/** Runs from top to bottom, or turned by an angle from there. */
export const linear = (stops: Stops, angle = 0) =>
  definition(
    'linearGradient',
    `x1="0" y1="0" x2="0" y2="1" gradientTransform="rotate(${-angle} .5 .5)"`,
    stopsOf(stops),
  );
export const radial = (stops: Stops, x = 0.5, y = 0.5, r = 0.5) =>
  definition('radialGradient', `cx="${x}" cy="${y}" r="${r}"`, stopsOf(stops));
export const tiles = (width: number, height: number, content: string, turn = 0) =>
  definition(
    'pattern',
    `patternUnits="userSpaceOnUse" width="${width}" height="${height}" patternTransform="rotate(${turn})"`,
    content,
  );

type Fill = Paint | string;

export const path = (d: string, fill: Fill, more = '') =>
  typeof fill === 'string'
    ? `<path d="${d}" fill="${fill}" ${more}/>`
    : `${fill.def}<path d="${d}" fill="${fill.fill}" ${more}/>`;

export const line = (d: string, stroke: Fill, width: number, more = ''): string =>
  typeof stroke === 'string'
    ? `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`
    : `${stroke.def}${line(d, stroke.fill, width, more)}`;

export const ellipse = (x: number, y: number, rx: number, ry = rx) =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

export const box = (x: number, y: number, width: number, height: number, r = 0) =>
  `M${x + r} ${y}h${width - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${height - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - width}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - height}a${r} ${r} 0 0 1 ${r} ${-r}Z`;

export const group = (transform: string, ...content: string[]) => `<g transform="${transform}">${content.join('')}</g>`;

/** The other half of a form that is the same left and right; its path holds pairs of absolute numbers only. */
export const flip = (d: string) => d.replace(/(-?[\d.]+) (-?[\d.]+)/g, (_, x, y) => `${800 - x} ${y}`);

export function within(d: string, ...content: string[]) {
  const clip = definition('clipPath', '', `<path d="${d}" clip-rule="evenodd"/>`);
  return `${clip.def}<g clip-path="${clip.fill}">${content.join('')}</g>`;
}

/** The outline of a form as a soft band. */
const blur = (d: string, colour: string, width: number, strength: number, steps = [1, 0.72, 0.46, 0.2]) =>
  `<g fill="none" stroke="${colour}" stroke-opacity="${(strength / steps.length).toFixed(3)}" stroke-linejoin="round">${steps
    .map((part) => `<path d="${d}" stroke-width="${(width * part).toFixed(1)}"/>`)
    .join('')}</g>`;

/** Light from the upper left: makes a flat form look filled. */
export const volume = (d: string, depth = 40, strength = 0.5) =>
  within(
    d,
    group(`translate(${-depth * 0.22} ${-depth * 0.26})`, blur(d, '#1a0f08', depth, strength * 0.75)),
    group(`translate(${depth * 0.2} ${depth * 0.2})`, blur(d, '#fff', depth * 0.8, strength * 0.5)),
  );

/** What a form throws on the things behind it. */
export const cast = (d: string, distance = 8, strength = 0.35) =>
  group(
    `translate(${distance * 0.5} ${distance})`,
    blur(d, '#1a0f08', distance * 3, strength, [1, 0.82, 0.66, 0.5, 0.34, 0.18]),
    path(d, '#1a0f08', `fill-opacity="${strength * 0.5}" fill-rule="evenodd"`),
  );

const channels = (hex: string) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16));

export function mix(from: string, to: string, part: number) {
  const target = channels(to);
  return `#${channels(from)
    .map((value, index) =>
      Math.round(value + ((target[index] ?? 0) - value) * part)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}
export const lighter = (colour: string, part: number) => mix(colour, '#ffffff', part);
export const darker = (colour: string, part: number) => mix(colour, '#140b08', part);
