/*
 * Draws five kinds of watch as SVG fragments around the point 400 400. Each kind returns two
 * strings: the first holds the band and the case, the second the dial with its marks, lettering
 * and hands. The look's colour sets the dial and, through a table, the leather strap, while its
 * metal sets the case and the hands. Pieces are listed from back to front, and several rely on a
 * later one to hide their inner ends. Lengths mostly derive from a radius passed to the helpers,
 * so the radii within one watch have to be changed together.
 */
import type { Sides } from './bags';
import { hide, type Look, lettering, plate, seam, stud } from './craft';
import { type Colour, colours, metals, polished, toneOf } from './materials';
import {
  box,
  cast,
  darker,
  ellipse,
  group,
  lighter,
  line,
  linear,
  type Paint,
  path,
  radial,
  volume,
  within,
} from './paint';

/**
 * The piece must be drawn at twelve o'clock, since the rotation carries it to its place: index 3
 * of 12 turns by 90 degrees to three o'clock. An empty string leaves that place bare.
 */
const around = (count: number, piece: (index: number) => string) =>
  Array.from(
    { length: count },
    (_, index) => `<g transform="rotate(${(360 / count) * index} 400 400)">${piece(index)}</g>`,
  ).join('');

/** Strokes that stand around a dial, as one dashed ring. */
function minutes(r: number, count: number, length: number, width: number, colour: string) {
  // The length of arc for each mark: radius 133 with 60 marks gives about 13.93.
  const step = (2 * Math.PI * r) / count;
  // The stroke's width serves as the mark's length and the dash as its width. Dash and gap add up
  // to one step, here 1.2 + 12.728, so the marks close the circle evenly; a width above the step
  // would make the gap negative. The offset of half a dash centres a mark on the point where the
  // outline starts.
  return `<path d="${ellipse(400, 400, r)}" fill="none" stroke="${colour}" stroke-width="${length}" stroke-dasharray="${width} ${(step - width).toFixed(3)}" stroke-dashoffset="${width / 2}"/>`;
}

/**
 * Goes from dial colour to strap colour. A colour without an entry gets a black strap.
 */
const strapColours: Partial<Record<Colour, Colour>> = {
  white: 'brown',
  cream: 'caramel',
  navy: 'navy',
  blue: 'navy',
  green: 'green',
  pink: 'pink',
  burgundy: 'burgundy',
};

/** Links that turn away from the eye towards the ends. */
function bracelet(look: Look, width: number) {
  const [shine, base, shade, glow, deep] = metals[look.metal];
  const outer = linear(`0 ${deep}, 0.2 ${base}, 0.5 ${glow}, 0.85 ${base}, 1 ${shade}`, 90);
  const middle = linear(`0 ${shade}, 0.18 ${glow}, 0.42 ${shine}, 0.62 ${base}, 1 ${shade}`, 90);
  // Shared by all rows: each callback starts where the one before ended, and the shadow below
  // reads the final value, about 770. The rows must therefore run in order and before the return.
  let y = 416;
  const links = Array.from({ length: 14 }, (_, row) => {
    // The cosine shortens the links as if they curved away, from 33 in row 0 to about 11.7 in row
    // 13.
    const height = 33 * Math.cos((row / 14) * 1.3);
    // Each row loses 1.5 on both sides: a width of 132 starts with a half of 66 and ends with
    // 46.5.
    const half = width / 2 - row * 1.5;
    // Kept before y moves on, because link runs after the addition and still needs the row's upper
    // edge.
    const top = y;
    y += height;
    // The dark end grows with the row, from an opacity of 0.34 to about 0.63, which turns the last
    // links into shade.
    const turned = linear(`0 #fff 0.3, 0.22 #fff 0, 0.7 #000 ${0.06 + row * 0.022}, 1 #000 ${0.34 + row * 0.022}`);
    const link = (x: number, wide: number, metal: Paint) => {
      // Taking 1 off the height leaves a gap between rows. The radius is capped so that the short
      // last links don't become pills.
      const d = box(x, top, wide, height - 1, Math.min(5, height / 3));
      return path(d, metal) + path(d, turned);
    };
    // The factors leave slits between the three links. With a half of 66 the left one ends at
    // 370.96 and the middle one starts at 372.28.
    return (
      link(400 - half, half * 0.56, outer) +
      link(400 + half * 0.44, half * 0.56, outer) +
      link(400 - half * 0.42, half * 0.84, middle)
    );
  }).join('');
  // The matrix maps y to 800 − y, so the lower links from 416 down appear again from 384 up. The
  // case covers the space between. One shadow spans both halves, from about 30 to 770, and has to
  // come first.
  return (
    cast(box(400 - width / 2 + 6, 800 - y, width - 12, 2 * y - 800, 12), 12, 0.3) +
    links +
    group('matrix(1 0 0 -1 0 800)', links)
  );
}

function leather(look: Look, width: number) {
  const colour = strapColours[look.colour] ?? 'black';
  const { hex } = colours[colour];
  const half = width / 2;
  // Both halves taper to 0.82 of their width and start 20 away from the centre, under the case.
  const lower = `M${400 - half} 420H${400 + half}L${400 + half * 0.82} 716Q400 752 ${400 - half * 0.82} 716Z`;
  const upper = `M${400 - half} 380H${400 + half}L${400 + half * 0.82} 84Q400 70 ${400 - half * 0.82} 84Z`;
  // A turn of 1 stitches the lower half from y 440 to 686, and -1 the upper from 360 to 114. The x
  // offsets follow the taper, so the stitches stay 8 to 9 inside the edge.
  const stitches = (turn: number) => {
    const end = turn * 286;
    return seam(
      `M${400 - half + 9} ${400 + turn * 40}L${400 - half * 0.82 + 8} ${400 + end}M${400 + half - 9} ${400 + turn * 40}L${400 + half * 0.82 - 8} ${400 + end}`,
      hex,
    );
  };
  // The holes go on the lower half only; the buckle covers the end of the upper one at y 84.
  return [
    cast(lower, 12, 0.3),
    cast(upper, 12, 0.3),
    hide(lower, look, 34, hex),
    hide(upper, look, 34, hex),
    stitches(1),
    stitches(-1),
    ...[612, 640, 668, 696].map((y) => path(ellipse(400, y, 4.4, 5), darker(hex, 0.75))),
    plate(`${box(400 - half - 4, 74, width + 8, 34, 7)}${box(400 - half + 9, 84, width - 18, 14, 3)}`, look.metal),
  ].join('');
}

const band = (look: Look, width: number) => (look.finish === 'links' ? bracelet(look, width) : leather(look, width));

/**
 * Red alone decides: 'c9' is 201 and counts as light, 'be' is 190 and does not.
 */
const isLight = (hex: string) => Number.parseInt(hex.slice(1, 3), 16) > 190;

/**
 * Takes a hex instead of a look, because the diver passes a darkened one. A light dial darkens
 * less at its rim. The two sets of light wedges stand 180 degrees apart and are clipped to the
 * dial.
 */
const dialOf = (d: string, hex: string) =>
  path(d, radial(`0 ${lighter(hex, 0.16)}, 0.62 ${hex}, 1 ${darker(hex, isLight(hex) ? 0.14 : 0.42)}`)) +
  within(
    d,
    ...[-58, 122].map(
      (turn) =>
        `<path d="M400 400L330 190Q400 170 470 190Z" fill="#fff" fill-opacity=".1" transform="rotate(${turn} 400 400)"/><path d="M400 400L368 180H432Z" fill="#fff" fill-opacity=".1" transform="rotate(${turn} 400 400)"/>`,
    ),
  );

/**
 * Uses the same test as the dial's gradient, so ink and dial switch together.
 */
const inkOn = (colour: Colour) => (isLight(colours[colour].hex) ? '#3a332c' : '#f6f1e6');

/** Ten past ten, as every shop sets them. */
function hands(look: Look, size: number, isSlim = false) {
  const wide = isSlim ? 4 : 6.5;
  // Every hand is drawn pointing to twelve, with a tail of 12 below the centre, and then rotated.
  // Its tip reaches 10 beyond the given length.
  const hand = (length: number, turn: number) => {
    const d = `M${400 - wide} 412L${400 - wide * 0.75} ${400 - length}L400 ${390 - length}L${400 + wide * 0.75} ${400 - length}L${400 + wide} 412Z`;
    return `<g transform="rotate(${turn} 400 400)">${cast(d, 3, 0.4)}${path(d, polished(look.metal, 90))}${line(`M400 404V${402 - length}`, '#fff', 1.6, 'stroke-opacity=".8"')}</g>`;
  };
  // At 305 degrees the hour hand is a sixth of the way past ten, and 54 degrees puts the other at
  // nine minutes. Size is the dial's radius: 142 gives lengths of 71 and about 108. The pin comes
  // last to cover the crossing.
  return (
    hand(size * 0.5, 305) +
    hand(size * 0.76, 54) +
    `<g transform="rotate(196 400 400)">${line(`M400 430V${400 - size * 0.82}`, look.metal === 'dark' ? '#c23b32' : toneOf(look.metal), 2)}</g>${plate(ellipse(400, 400, 7), look.metal)}`
  );
}

const glass = (r: number) =>
  path(
    `M${400 - r * 0.92} ${400 + r * 0.2}A${r * 0.94} ${r * 0.94} 0 0 1 ${400 + r * 0.34} ${400 - r * 0.87}Q${400 - r * 0.5} ${400 - r * 0.55} ${400 - r * 0.92} ${400 + r * 0.2}Z`,
    '#fff',
    'fill-opacity=".13"',
  );

/** The four horns that hold the band. */
const lugs = (look: Look, r: number, width: number) =>
  [-1, 1]
    .flatMap((x) =>
      [-1, 1].map((y) => {
        // Signs of x and y mirror one shape into four corners. The first offset counts outwards
        // from the band's edge, the second is a share of the radius: at(38, 0.6) with radius 166
        // and width 132 gives 504 499.6 at the lower right.
        const at = (dx: number, dy: number) => `${400 + x * (width / 2 + dx)} ${400 + y * r * dy}`;
        // Starts one unit inside the band, so no slit shows, and at 0.6 of the radius, which the
        // case drawn later covers.
        return `M${at(-1, 0.6)}L${at(38, 0.6)}Q${at(30, 0.98)} ${at(21, 1.12)}Q${at(10, 1.18)} ${at(-1, 1.13)}Z`;
      }),
    )
    .map((d) => plate(d, look.metal))
    .join('');

/**
 * Belongs before the case, which hides its inner edge: on the round watch it starts at 562 while
 * the case reaches 568.
 */
const crown = (look: Look, x: number, y = 400, size = 1) =>
  plate(box(x - 4, y - 17 * size, 24 * size, 34 * size, 5), look.metal) +
  line(
    [-10, -5, 0, 5, 10].map((dy) => `M${x + 4} ${y + dy * size}h${13 * size}`).join(''),
    '#000',
    1.2,
    'stroke-opacity=".35"',
  );

const caseOf = (look: Look, r: number) =>
  cast(ellipse(400, 400, r), 12, 0.34) +
  plate(ellipse(400, 400, r), look.metal) +
  path(ellipse(400, 400, r * 0.92), polished(look.metal, -50)) +
  line(ellipse(400, 400, r * 0.92), '#000', 1.2, 'stroke-opacity=".35"');

function round(look: Look): Sides {
  const { hex } = colours[look.colour];
  const ink = inkOn(look.colour);
  // Hour mark 3 is left out because the date window takes its place. Index % 3 is 0 at the
  // quarters, which get marks of 30 instead of 22.
  return [
    [band(look, 132), lugs(look, 166, 132), crown(look, 566), caseOf(look, 168)].join(''),
    [
      dialOf(ellipse(400, 400, 142), hex),
      minutes(133, 60, 6, 1.2, ink),
      around(12, (index) => (index === 3 ? '' : stud(box(396.5, 272, 7, index % 3 ? 22 : 30, 1.5), look.metal))),
      path(box(494, 387, 32, 26, 2), '#fbfaf6', 'stroke="#000" stroke-opacity=".3"'),
      lettering('18', 511, 407, 19, '#222'),
      lettering(look.brand, 401, 342, 13, ink),
      lettering('AUTOMATIC', 401, 478, 8, ink, 'fill-opacity=".75"'),
      hands(look, 142),
      glass(142),
    ].join(''),
  ];
}

/** What the ring of a chronograph measures. */
const speeds = [400, 300, 240, 200, 160, 140, 120, 100, 90, 80, 70, 60];

function chrono(look: Look): Sides {
  const { hex } = colours[look.colour];
  const ink = inkOn(look.colour);
  // Centres of the small dials at the left, right and bottom; the hour marks 9, 3 and 6 beside
  // them are left out.
  const small = [
    [340, 404],
    [460, 404],
    [400, 466],
  ] as const;
  // The two extra crowns at 0.8 of the size serve as push buttons. On the outer ring even places
  // take a figure from speeds at half their index, so that list needs twelve entries; odd places
  // get a stroke.
  return [
    [
      band(look, 136),
      lugs(look, 174, 136),
      crown(look, 574),
      crown(look, 558, 326, 0.8),
      crown(look, 558, 474, 0.8),
      caseOf(look, 176),
    ].join(''),
    [
      path(ellipse(400, 400, 164), radial('0 #2b2b2d, 0.9 #1a1a1c, 1 #3a3a3d')),
      around(24, (index) =>
        index % 2
          ? line('M400 240V246', '#e9e6df', 1.6)
          : `<text x="400" y="251" font-family="Arial, sans-serif" font-size="11" text-anchor="middle" fill="#e9e6df">${speeds[index / 2]}</text>`,
      ),
      dialOf(ellipse(400, 400, 140), hex),
      minutes(132, 60, 7, 1.2, ink),
      around(12, (index) => ([3, 6, 9].includes(index) ? '' : stud(box(396, 275, 8, 22, 1.5), look.metal))),
      ...small.map(
        ([x, y]) =>
          path(
            ellipse(x, y, 33),
            radial(
              isLight(hex)
                ? '0 #2f3034, .84 #1c1d20, .86 #8d8f94, 1 #55575b'
                : `0 ${darker(hex, 0.3)}, .84 ${darker(hex, 0.45)}, .86 ${lighter(hex, 0.4)}, 1 ${darker(hex, 0.2)}`,
            ),
          ) +
          line(`M${x} ${y - 25}v5M${x} ${y + 25}v-5M${x - 25} ${y}h5M${x + 25} ${y}h-5`, '#fff', 1.5) +
          line(`M${x} ${y}l12 -14`, '#fff', 2.2),
      ),
      lettering(look.brand, 401, 338, 12, ink),
      hands(look, 140),
      glass(140),
    ].join(''),
  ];
}

function diver(look: Look): Sides {
  const { hex } = colours[look.colour];
  // One pale tone works for every colour, since the ring and the dial are both darkened first.
  const lume = '#eef3e2';
  // The 90 notches follow the case so that they lie on its rim, from radius 166.5 to 175.5 of 176.
  // On the ring, even places show index × 5, so index 2 reads 10, and the top holds a triangle.
  // Each glowing mark is smaller than the metal one beneath it, which leaves a metal border.
  return [
    [
      band(look, 138),
      lugs(look, 172, 138),
      crown(look, 574, 400, 1.1),
      caseOf(look, 176),
      minutes(171, 90, 9, 2.6, darker(metals[look.metal][2], 0.2)),
    ].join(''),
    [
      path(
        ellipse(400, 400, 166),
        radial(`0 ${darker(hex, 0.2)}, 0.86 ${darker(hex, 0.35)}, 0.93 ${lighter(hex, 0.2)}, 1 ${darker(hex, 0.4)}`),
      ),
      around(12, (index) =>
        index === 0
          ? path('M388 240H412L400 260Z', lume)
          : index % 2
            ? line('M400 242V256', lume, 4)
            : `<text x="400" y="259" font-family="Arial, sans-serif" font-weight="bold" font-size="19" text-anchor="middle" fill="${lume}">${index * 5}</text>`,
      ),
      line(ellipse(400, 400, 134), polished(look.metal), 3),
      dialOf(ellipse(400, 400, 132), darker(hex, 0.25)),
      around(
        12,
        (index) =>
          stud(
            index === 0 ? 'M386 284H414L400 312Z' : index % 3 ? ellipse(400, 296, 10) : box(393, 284, 14, 30, 3),
            look.metal,
          ) +
          path(
            index === 0 ? 'M391 287H409L400 306Z' : index % 3 ? ellipse(400, 296, 7) : box(396, 287, 8, 24, 2),
            lume,
          ),
      ),
      lettering(look.brand, 401, 352, 12, lume),
      lettering('300m', 401, 462, 10, lume, 'fill-opacity=".8"'),
      hands(look, 132),
      glass(132),
    ].join(''),
  ];
}

/** A dress watch with an upright case and Roman figures. */
function square(look: Look): Sides {
  const { hex } = colours[look.colour];
  const ink = inkOn(look.colour);
  const body = box(264, 226, 272, 348, 36);
  const dial = box(294, 262, 212, 276, 10);
  // Positions are set one by one because the figures follow a rectangle and stay upright, which
  // turning them with around would not give.
  const figures = {
    XII: [400, 304],
    I: [454, 304],
    II: [482, 344],
    III: [482, 406],
    IIII: [480, 466],
    V: [454, 518],
    VI: [400, 518],
    VII: [346, 518],
    VIII: [320, 466],
    IX: [318, 406],
    X: [318, 344],
    XI: [346, 304],
  };
  // The crown at 534 precedes the body, whose right side at 536 covers its root. A slanted pane of
  // light replaces the round glass.
  return [
    [
      band(look, 150),
      cast(body, 12, 0.34),
      crown(look, 534),
      plate(body, look.metal),
      path(box(282, 248, 236, 304, 18), polished(look.metal, -50)),
    ].join(''),
    [
      path(dial, linear(`0 ${lighter(hex, 0.3)}, 1 ${darker(hex, isLight(hex) ? 0.08 : 0.4)}`, -30)),
      volume(dial, 9, 0.35),
      line(box(350, 330, 100, 140, 2), ink, 1.6, 'stroke-opacity=".7" stroke-dasharray="1.6 5"'),
      ...Object.entries(figures).map(([figure, [x = 0, y = 0]]) => lettering(figure, x, y, 21, ink)),
      lettering(look.brand, 401, 366, 10, ink),
      hands(look, 104, true),
      path('M294 262H420L294 480Z', '#fff', 'fill-opacity=".14"'),
    ].join(''),
  ];
}

/** Small, its bezel set with stones. */
function jewel(look: Look): Sides {
  const { hex } = colours[look.colour];
  const ink = inkOn(look.colour);
  // The 36 stones sit at radius 119, about 20.8 apart and 18.8 wide, so they nearly touch, and
  // they keep clear of the dial's 106. They are set in silver whatever the look's metal.
  return [
    [
      band(look, 92),
      lugs(look, 128, 92),
      crown(look, 526, 400, 0.7),
      caseOf(look, 132),
      around(
        36,
        () =>
          stud(ellipse(400, 281, 9.4), 'silver') +
          path('M400 274L405 280L400 288L395 280Z', '#fff', 'fill-opacity=".9"'),
      ),
    ].join(''),
    [
      dialOf(ellipse(400, 400, 106), hex),
      around(12, (index) =>
        index % 3
          ? path('M400 304L403 312L400 320L397 312Z', polished(look.metal))
          : stud(box(397.5, 302, 5, 20, 1), look.metal),
      ),
      lettering(look.brand, 401, 358, 10, ink),
      hands(look, 104, true),
      glass(106),
    ].join(''),
  ];
}

/** Each lies flat, the middle of its dial in the middle of the picture. */
export const watches = { round, chrono, diver, square, jewel };
