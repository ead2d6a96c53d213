/*
 * Supplies the setting for the pictures: a backdrop with wall and floor, a table top, a floor
 * shadow and the outer svg element. The first three return fragments to be placed before the
 * object. Svg comes last, because it removes repeated definitions from the finished content.
 */
import { box, ellipse, linear, path, radial } from './paint';

/** Wall, floor and the light between them. */
const scenes = [
  ['#efece7', '#d9d4cc', '#f4f2ee'],
  ['#ece7df', '#d3cabd', '#f3efe8'],
  ['#e9eaeb', '#cfd2d5', '#f2f3f4'],
  ['#f0e7e3', '#dccbc4', '#f6f0ed'],
  ['#e7ebe6', '#ccd4ca', '#f1f4f0'],
  ['#e6e9ee', '#cbd2dc', '#f1f3f7'],
] as const;

/**
 * A strip of 52 centred on the floor line, 574 to 626 by default, fades in and out to soften the
 * join between wall and floor.
 */
export const backdrop = (scene: number, floor = 600) => {
  const [wall, edge, light] = scenes[scene % scenes.length] ?? scenes[0];
  return [
    path(box(0, 0, 800, 800), linear(`0 ${wall}, 0.72 ${edge}`)),
    path(box(0, 0, 800, 800), radial('0 #fff 0.75, 1 #fff 0', 0.32, 0.3, 0.62)),
    path(box(0, floor, 800, 800 - floor), linear(`0 ${edge}, 0.22 ${light}, 1 ${wall}`)),
    path(box(0, floor - 26, 800, 52), linear(`0 ${edge} 0, 0.5 ${edge} 1, 1 ${edge} 0`)),
  ].join('');
};

/** Where a thing stands on the floor. */
export const ground = (x: number, y: number, width: number, height = width * 0.09) =>
  path(ellipse(x + width * 0.04, y, width * 0.68, height), radial('0 #2a1d14 0.36, 0.5 #2a1d14 0.16, 1 #2a1d14 0')) +
  path(
    ellipse(x, y - height * 0.06, width * 0.53, height * 0.3),
    radial('0 #1a100a 0.7, 0.75 #1a100a 0.42, 1 #1a100a 0'),
  );

/** A table top seen from above, for things that lie. */
export const surface = (scene: number) => {
  // The same index as in backdrop, so one scene number gives matching colours in both views.
  const [wall, edge, light] = scenes[scene % scenes.length] ?? scenes[0];
  return (
    path(box(0, 0, 800, 800), linear(`0 ${light}, 0.5 ${wall}, 1 ${edge}`, -32)) +
    path(box(0, 0, 800, 800), radial('0 #fff 0.8, 1 #fff 0', 0.3, 0.24, 0.6))
  );
};

/** Definitions that several pieces brought along stay once. */
function withoutTwins(content: string) {
  // The set is new for each picture and shared by both passes. An id counts as the whole identity:
  // a second definition with a known id goes, even if its content differs.
  const seen = new Set<string>();
  // Set.add returns the set, which is truthy, so the first occurrence yields its own text.
  const once = (definition: string, _tag: string, id: string) => (seen.has(id) ? '' : seen.add(id) && definition);
  // Patterns get their own pass because a match consumes the whole element; one combined
  // expression would skip gradients nested inside. The dot stops at line breaks, so a definition
  // has to be on one line with its id as the first attribute.
  return content
    .replace(/<(pattern) id="(\w+)".*?<\/\1>/g, once)
    .replace(/<(linearGradient|radialGradient|clipPath) id="(\w+)".*?<\/\1>/g, once);
}

/**
 * Height follows width when left out, so a single 400 gives a square.
 */
export const svg = (content: string, width = 800, height = width) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${withoutTwins(content)}</svg>`;
