/*
 * Builds flags from a few shapes: bands for the ground, then discs, stars, petals and plain paths
 * on top. All of them are put together as strings when the module loads, and a request only wraps
 * the chosen one in an svg. Shapes are placed on a field of 300 by 200, and later ones cover
 * earlier ones, which several flags use to cut one shape out of another.
 */
import { box, ellipse, group, path } from './paint';
import { svg } from './studio';

/** National flags, drawn simply enough for a line of text; 300 by 200. */

const star = (x: number, y: number, size: number, colour: string, turn = 0) =>
  group(
    `translate(${x} ${y}) rotate(${turn}) scale(${size / 10})`,
    path('M0 -10L2.25 -3.1H9.5L3.63 1.18L5.88 8.1L0 3.82L-5.88 8.1L-3.63 1.18L-9.5 -3.1H-2.25Z', colour),
  );
/**
 * Two of these make a crescent: the second, in the colour of the ground and moved to the right,
 * covers most of the first.
 */
const disc = (x: number, y: number, r: number, colour: string) => path(ellipse(x, y, r), colour);

/** Bands of equal width; a number before a colour makes it wider. */
function bands(direction: 'across' | 'down', ...colours: (string | [number, string])[]) {
  // Gives a plain colour the weight 1, so that the steps below see only pairs.
  const parts = colours.map((colour) => (typeof colour === 'string' ? ([1, colour] as const) : colour));
  const length = direction === 'across' ? 200 : 300;
  // The share of weight 1. Weights of 1, 2 and 1 across a length of 300 give 75, so the bands are
  // 75, 150 and 75 wide.
  const unit = length / parts.reduce((sum, [size]) => sum + size, 0);
  // Where the next band starts. It is moved on inside the map, so the bands must be handled in
  // order.
  let at = 0;
  return parts
    .map(([size, colour]) => {
      // The extra 0.5 reaches under the next band, which is painted over it, so no thin line shows
      // between the two.
      const band = direction === 'across' ? box(0, at, 300, size * unit + 0.5) : box(at, 0, size * unit + 0.5, 200);
      // Without the 0.5, or the bands would drift further with each step.
      at += size * unit;
      return path(band, colour);
    })
    .join('');
}

/**
 * An svg of its own, so the drawing of 60 by 40 is stretched to the size asked for and the ends of
 * its thick lines are cut off at the edge. Each red line lies on a wider white one: 8 on 13 leaves
 * 2.5 of white on both sides. The upright cross comes after the diagonals and covers them in the
 * middle. Without an x and y it sits in the upper left corner.
 */
const union = (width: number, height: number) =>
  `<svg width="${width}" height="${height}" viewBox="0 0 60 40" preserveAspectRatio="none">${path(box(0, 0, 60, 40), '#012169')}<path d="M0 0L60 40M60 0L0 40" stroke="#fff" stroke-width="8"/><path d="M0 0L60 40M60 0L0 40" stroke="#c8102e" stroke-width="3"/><path d="M30 0V40M0 20H60" stroke="#fff" stroke-width="13"/><path d="M30 0V40M0 20H60" stroke="#c8102e" stroke-width="8"/></svg>`;

/**
 * The petal is drawn once, pointing up from the origin, and turned around it: a count of 5 gives
 * steps of 72 degrees.
 */
const petals = (colour: string, count: number, d: string, y = 100) =>
  Array.from({ length: count }, (_, index) =>
    group(`translate(150 ${y}) rotate(${(360 / count) * index})`, path(d, colour)),
  ).join('');

/**
 * The three bars lie evenly around the origin, from -13 to 13, so they turn about their own
 * middle.
 */
const bars = (x: number, y: number, turn: number) =>
  group(`translate(${x} ${y}) rotate(${turn})`, path('M-18 -13h36v6h-36ZM-18 -3h36v6h-36ZM-18 7h36v6h-36Z', '#1b1b1b'));

/**
 * Some shapes work in pairs. A second star turned by 36 degrees puts its points between those of
 * the first, which makes ten, and a small red star on a larger white one gets a white edge. Where
 * a corner field lies on stripes, its height follows them: 108 is about seven of thirteen, 114
 * about eight of fourteen.
 */
const flags: Record<string, string> = {
  cn:
    bands('across', '#de2910') +
    star(50, 52, 32, '#ffde00') +
    [
      [100, 20, 23],
      [120, 40, 46],
      [120, 70, 70],
      [100, 90, 20],
    ]
      .map(([x = 0, y = 0, turn]) => star(x, y, 10, '#ffde00', turn))
      .join(''),
  hk: bands('across', '#de2910') + petals('#fff', 5, 'M0 -6C-26 -22 -22 -58 6 -62C22 -44 18 -20 0 -6Z'),
  mo:
    bands('across', '#00785e') +
    [-26, 0, 26]
      .map((turn) =>
        group(`translate(150 126) rotate(${turn})`, path('M0 0C-22 -20 -18 -48 0 -62C18 -48 22 -20 0 0Z', '#fff')),
      )
      .join('') +
    [
      [150, 34, 12],
      [118, 44, 8],
      [182, 44, 8],
    ]
      .map(([x = 0, y = 0, size = 0]) => star(x, y, size, '#fbd20e'))
      .join('') +
    path('M96 134H204V142H96ZM108 150H192V157H108Z', '#fff'),
  jp: bands('across', '#fff') + disc(150, 100, 60, '#bc002d'),
  kr:
    bands('across', '#fff') +
    group(
      'rotate(-60 150 100)',
      disc(150, 100, 48, '#cd2e3a'),
      path('M108 76A48 48 0 1 0 192 124A24 24 0 0 1 150 100A24 24 0 0 0 108 76Z', '#0047a0'),
    ) +
    bars(70, 48, -56) +
    bars(230, 152, -56) +
    bars(230, 48, 56) +
    bars(70, 152, 56),
  sg:
    bands('across', '#ed2939', '#fff') +
    disc(62, 50, 36, '#fff') +
    disc(76, 50, 34, '#ed2939') +
    [
      [94, 24],
      [114, 40],
      [106, 64],
      [82, 64],
      [74, 40],
    ]
      .map(([x = 0, y = 0]) => star(x, y, 9, '#fff'))
      .join(''),
  my:
    bands('across', ...Array.from({ length: 14 }, (_, index) => (index % 2 ? '#fff' : '#cc0001'))) +
    path(box(0, 0, 150, 114), '#010066') +
    disc(62, 57, 36, '#fc0') +
    disc(74, 57, 32, '#010066') +
    star(98, 57, 24, '#fc0') +
    star(98, 57, 24, '#fc0', 36),
  th: bands('across', '#a51931', '#f4f5f8', [2, '#2d2a4a'], '#f4f5f8', '#a51931'),
  vn: bands('across', '#da251d') + star(150, 106, 60, '#ff0'),
  id: bands('across', '#ce1126', '#fff'),
  ph: bands('across', '#0038a8', '#ce1126') + path('M0 0L150 100L0 200Z', '#fff') + disc(50, 100, 24, '#fcd116'),
  ae: bands('across', '#00732f', '#fff', '#000') + path(box(0, 0, 75, 200), '#f00'),
  us:
    bands('across', ...Array.from({ length: 13 }, (_, index) => (index % 2 ? '#fff' : '#b22234'))) +
    path(box(0, 0, 130, 108), '#3c3b6e') +
    Array.from({ length: 20 }, (_, index) =>
      star(18 + (index % 5) * 24, 16 + Math.floor(index / 5) * 25, 8, '#fff'),
    ).join(''),
  ca:
    bands('down', '#d80621', [2, '#fff'], '#d80621') +
    path(
      'M150 40L162 64L178 56L172 92L190 76L194 86L212 82L204 104L212 110L176 138L180 150L153 146V172H147V146L120 150L124 138L88 110L96 104L88 82L106 86L110 76L128 92L122 56L138 64Z',
      '#d80621',
    ),
  gb: union(300, 200),
  fr: bands('down', '#0055a4', '#fff', '#ef4135'),
  de: bands('across', '#000', '#d00', '#ffce00'),
  it: bands('down', '#009246', '#fff', '#ce2b37'),
  es: bands('across', '#aa151b', [2, '#f1bf00'], '#aa151b'),
  nl: bands('across', '#ae1c28', '#fff', '#21468b'),
  be: bands('down', '#000', '#fae042', '#ed2939'),
  ch: bands('across', '#d52b1e') + path('M130 40H170V80H210V120H170V160H130V120H90V80H130Z', '#fff'),
  ru: bands('across', '#fff', '#0039a6', '#d52b1e'),
  au:
    bands('across', '#012169') +
    union(150, 100) +
    star(75, 152, 24, '#fff') +
    [
      [225, 40],
      [262, 84],
      [190, 92],
      [225, 160],
    ]
      .map(([x = 0, y = 0]) => star(x, y, 14, '#fff'))
      .join(''),
  nz:
    bands('across', '#012169') +
    union(150, 100) +
    [
      [225, 40],
      [258, 80],
      [194, 88],
      [225, 156],
    ]
      .map(([x = 0, y = 0]) => star(x, y, 17, '#fff') + star(x, y, 12, '#c8102e'))
      .join(''),
};

/**
 * Only the table's own codes count, in lower case as written there; others give undefined.
 */
export const drawFlag = (code: string) => (Object.hasOwn(flags, code) ? svg(flags[code] ?? '', 300, 200) : undefined);
