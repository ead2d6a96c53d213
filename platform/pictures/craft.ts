/*
 * Builds the parts that drawings share, such as leather, seams, metal, straps, chains and
 * lettering, as strings of SVG. Each part strokes or fills one path several times, from the shadow
 * up to the highlight, so the order of the joined pieces is what gives it depth. A Look supplies
 * the material, and the caller decides where a part lies.
 */
import { type Colour, colours, type Finish, type Metal, piece, polished, toneOf } from './materials';
import { cast, darker, lighter, line, mix, path, volume } from './paint';

/** What a thing is made of. */
export interface Look {
  brand: string;
  colour: Colour;
  finish: Finish;
  metal: Metal;
}

/**
 * Give a hex to shade one part while it keeps the finish of the look, as the coat's lapels do. The
 * depth should shrink with the part: the default of 44 suits a sleeve, and the coat's belt takes
 * 14.
 */
export const hide = (d: string, look: Look, depth = 44, hex: string = colours[look.colour].hex) =>
  piece(d, hex, look.finish, depth);

/** Thread, a little lighter than what it holds. */
export const seam = (d: string, hex: string, width = 2.2) =>
  line(d, darker(hex, 0.45), width + 1, 'stroke-opacity=".35" transform="translate(.6 1.2)"') +
  line(d, mix(lighter(hex, 0.45), '#f3dcb8', 0.3), width, 'stroke-dasharray="7 4.4" stroke-opacity=".9"');

/** Metal parts. */
export const plate = (d: string, metal: Metal) =>
  cast(d, 4, 0.4) +
  path(d, polished(metal, 60), 'fill-rule="evenodd"') +
  volume(d, 9, 0.5) +
  line(d, darker(toneOf(metal), 0.7), 0.9, 'stroke-opacity=".5"');

/** The same, too small to need shadows of its own. */
export const stud = (d: string, metal: Metal) =>
  path(d, polished(metal, 60)) + line(d, darker(toneOf(metal), 0.7), 0.8, 'stroke-opacity=".5"');

/**
 * Wide strokes come first, so each leaves a rim beside the next. At a width of 18 the shadow is
 * 23, the dark edge 21, showing 1.5 on either side, and the highlight about 4, moved 3.6 up and to
 * the left.
 */
export const strap = (d: string, hex: string, width = 18) =>
  line(d, '#1a0f08', width + 5, 'stroke-opacity=".14" transform="translate(5 8)"') +
  line(d, darker(hex, 0.42), width + 3) +
  line(d, hex, width) +
  line(
    d,
    lighter(hex, 0.4),
    width * 0.22,
    `stroke-opacity=".4" transform="translate(${-width * 0.2} ${-width * 0.2})"`,
  );

/** Links along a line, a strip of leather woven through them. */
export const chain = (d: string, metal: Metal, hex: string, size = 12) =>
  line(d, '#1a0f08', size + 3, 'stroke-opacity=".22" transform="translate(3 5)"') +
  line(d, darker(hex, 0.2), size * 0.62) +
  line(d, toneOf(metal), size, `stroke-dasharray="${size * 0.7} ${size * 1.35}"`) +
  line(
    d,
    '#fff',
    size * 0.28,
    `stroke-opacity=".75" stroke-dasharray="${size * 0.5} ${size * 1.55}" transform="translate(-1.5 -2)"`,
  );

/**
 * The x is the middle of the text and the y its baseline. Spacing grows with the letters: size 66
 * gives 10.6. What is passed as more must not repeat an attribute already set here, because XML
 * forbids doubles.
 */
export const lettering = (text: string, x: number, y: number, size: number, colour: string, more = '') =>
  `<text x="${x}" y="${y}" font-family="Didot, 'Bodoni MT', Georgia, 'Times New Roman', serif" font-size="${size}" letter-spacing="${(size * 0.16).toFixed(1)}" text-anchor="middle" fill="${colour}" ${more}>${text}</text>`;

/** The maker's name, pressed in foil. */
export const stamp = ({ brand, metal }: Look, x: number, y: number, size: number) =>
  lettering(brand, x, y + 1, size, '#000', 'fill-opacity=".35"') +
  lettering(brand, x, y, size, lighter(toneOf(metal), 0.1));
