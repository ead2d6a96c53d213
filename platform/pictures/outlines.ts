/*
 * Draws line icons that show which view of an item to photograph. Each entry is a single path
 * string, drawn by drawOutline in one grey stroke, so icons share their weight and colour. Forms
 * that several views have in common are kept as constants and joined with the details of each
 * view; this works because every piece starts with an absolute M.
 */
import { box, ellipse, line } from './paint';
import { svg } from './studio';

/**
 * Used by label and code, so a change here moves both. It spans 14 to 86 across and 32 to 68 down,
 * centred on the square.
 */
const frame = box(14, 32, 72, 36, 6);
const bag = `${box(18, 42, 64, 42, 7)}M34 42V34a16 16 0 0 1 32 0V42`;
/**
 * Case, both halves of the strap and the crown; the views add what lies inside the case.
 */
const watch = `${ellipse(50, 50, 23)}M36 31L40 10H60L64 31M36 69L40 90H60L64 69M73 46h5v8h-5`;
const coat = 'M38 14L22 24L12 56L23 60L28 44V88H72V44L77 60L88 56L78 24L62 14Q50 26 38 14Z';
const sole = 'M50 10C70 10 70 38 62 54C58 64 66 90 50 90C34 90 42 64 38 54C30 38 30 10 50 10Z';

/** What to photograph, as few lines on a square of 100. */
const outlines = {
  bag: `${bag}M18 48L26 62H74L82 48M46 58h8v9h-8Z`,
  bagBack: `${bag}M30 58H70V74H30Z`,
  bagSide: 'M38 40H62L69 86H31ZM44 40V24a6 6 0 0 1 12 0V40M50 40V86',
  bagBottom: `${box(12, 34, 76, 32, 8)}M50 34V66M22 42h.1M78 42h.1M22 58h.1M78 58h.1`,
  watch: `${watch}M50 37V50L59 56`,
  watchBack: `${watch}${ellipse(50, 50, 13)}`,
  crown: `M18 16A44 44 0 0 1 18 84M51 40h7M51 60h7${box(58, 34, 24, 32, 4)}M66 34V66M74 34V66`,
  clasp: `${box(8, 38, 84, 24, 4)}M34 38V62M66 38V62M43 50h14`,
  coat: `${coat}M50 22V88M58 44h.1M58 58h.1`,
  coatBack: `${coat}M28 38Q50 46 72 38`,
  ring: `${ellipse(50, 64, 24)}${ellipse(50, 64, 18)}M38 14H62L71 25L50 41L29 25ZM29 25H71`,
  ringInside: `${ellipse(50, 50, 40, 27)}${ellipse(50, 46, 31, 17)}M39 70H61`,
  shoe: 'M12 74V38Q26 50 38 36L60 54Q86 57 88 74ZM12 82H88',
  sole: `${sole}M37 62H63`,
  insole: `${sole}M42 26H58V38H42Z`,
  thing: 'M50 12L84 30V70L50 88L16 70V30ZM16 30L50 49L84 30M50 49V88',
  thingBack: 'M50 12L84 30V70L50 88L16 70V30ZM16 70L50 51L84 70M50 51V12',
  label: `${frame}M30 46H70M38 56H62`,
  engraving: `${box(8, 36, 84, 28, 14)}M20 50h.1M80 50h.1M34 50H66`,
  stitches: 'M8 36Q50 54 92 36M12 54l9 3M29 59l9 1M46 61h9M63 60l9 -2M80 56l8 -3',
  code: `${frame}M26 42V58M33 42V58M42 42V58M48 42V58M58 42V58M64 42V58M74 42V58`,
  zip: `M42 12h8M50 19h8M42 26h8M50 33h8${box(41, 40, 18, 14, 4)}${box(45, 54, 10, 24, 5)}M42 84h4M54 84h4`,
  care: `${box(27, 10, 46, 80, 4)}M38 26H62M38 38H62M38 74L50 54L62 74Z`,
  card: `${box(10, 26, 80, 48, 6)}M10 42H90M22 58H50`,
  box: `${box(14, 42, 72, 44, 3)}${box(9, 26, 82, 16, 3)}M50 26V86`,
  detail: `${ellipse(43, 43, 27)}M63 63L86 86M43 33V53M33 43H53`,
};
export type Outline = keyof typeof outlines;

/**
 * The own-key check turns unknown names into undefined and keeps inherited ones such as `toString`
 * from being taken for an outline. In the paths, a step like `h.1` shows as a round dot, since
 * line draws with round caps.
 */
export const drawOutline = (name: string) =>
  Object.hasOwn(outlines, name) ? svg(line(outlines[name as Outline], '#8E98AB', 3.6), 100) : undefined;
