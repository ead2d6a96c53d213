/*
 * Draws scarves, belts, sunglasses, pens and suitcases as strings of SVG shapes, coloured by the
 * look that is passed in. Each function lists its shapes from back to front, because later shapes
 * paint over earlier ones, and joins them into one string. Outlines that serve as shadow, fill and
 * clip at once are kept in a constant so that the layers stay aligned. The drawings are centred on
 * x = 400, and mirrored parts rely on that.
 */
import { hide, type Look, lettering, plate, seam, stamp, stud } from './craft';
import { colours, polished } from './materials';
import {
  box,
  cast,
  darker,
  ellipse,
  flip,
  group,
  lighter,
  line,
  linear,
  mix,
  path,
  radial,
  volume,
  within,
} from './paint';
import { ground } from './studio';

/** A wave in the silk. */
const wave = (d: string) =>
  [60, 44, 28, 14]
    .map(
      (width) =>
        line(d, '#fff', width, 'stroke-opacity=".05" transform="translate(-20 -20)"') +
        line(d, '#1a0f08', width, 'stroke-opacity=".025"'),
    )
    .join('');

/** A silk square with a drawn border, one corner turned over. */
function scarf(look: Look) {
  // The look names a colour; the drawing needs its hex value to mix the lighter and darker tones
  // from.
  const { hex } = colours[look.colour];
  const pale = mix(hex, '#f6ecdc', 0.82);
  const gold = '#c99a4b';
  // This outline is the shadow, the fill, the clip for the pattern and the shading, so an edit
  // here moves them all together.
  const cloth = 'M120 132Q400 118 680 130Q690 330 684 560L560 684Q330 690 118 680Q108 400 120 132Z';
  // Sixteen petals, 22.5 degrees apart, make one full turn about 400, 404. Even ones are gold and
  // run from y = 250 to 328, odd ones take the scarf's colour and run from 214 to 318. Both stop
  // short of the middle disc, whose top is at 362.
  const leaves = Array.from(
    { length: 16 },
    (_, index) =>
      `<path d="M400 ${index % 2 ? 214 : 250}q26 42 0 ${index % 2 ? 104 : 78}q-26 -42 0 ${index % 2 ? -104 : -78}Z" fill="${index % 2 ? hex : gold}" transform="rotate(${index * 22.5} 400 404)"/>`,
  ).join('');
  // The waves come after the clipped pattern so that they ripple over the border too. The turned
  // corner comes last, and its long edge from 684, 560 to 560, 684 repeats the cut in the cloth's
  // outline; change both or neither.
  return [
    cast(cloth, 12, 0.26),
    path(cloth, hex),
    within(
      cloth,
      path(box(150, 162, 500, 488, 4), pale),
      line(box(166, 178, 468, 456, 3), gold, 5),
      line(box(182, 194, 436, 424, 3), hex, 3, 'stroke-dasharray="2 10"'),
      leaves,
      path(ellipse(400, 404, 42), hex),
      line(ellipse(400, 404, 32), gold, 3),
      ...[
        [206, 218],
        [594, 218],
        [206, 594],
        [594, 594],
      ].map(([x = 0, y = 0]) => path(ellipse(x, y, 22), gold) + path(ellipse(x, y, 13), hex)),
      lettering(look.brand, 400, 612, 15, darker(hex, 0.2)),
    ),
    ...['M150 200C300 260 420 220 660 300', 'M200 660C260 520 300 420 280 150', 'M470 140C500 300 620 420 670 540'].map(
      wave,
    ),
    volume(cloth, 40, 0.4),
    cast('M684 560L560 684Q548 600 566 566Q600 546 684 560Z', 8, 0.34),
    path(
      'M684 560L560 684Q548 600 566 566Q600 546 684 560Z',
      linear(`0 ${lighter(hex, 0.45)}, 1 ${darker(hex, 0.15)}`, -40),
    ),
  ].join('');
}

/** Rolled up, its buckle to the front. */
function belt(look: Look) {
  const { hex } = colours[look.colour];
  const front = 'M196 372Q196 470 400 474Q604 470 604 372L604 500Q604 606 400 610Q196 606 196 500Z';
  // Five turns, each smaller and 3 further left than the one before, from 400 to 388. Light and
  // dark take turns so that they can be told apart. The outermost is 204 by about 98, the size of
  // the dark hollow beneath.
  const coil = [204, 184, 164, 146, 128].map((rx, index) =>
    line(ellipse(400 - index * 3, 372, rx, rx * 0.48), index % 2 ? lighter(hex, 0.22) : darker(hex, 0.35), 11),
  );
  // The front piece hides the lower halves of the turns, so it has to follow them, and the buckle
  // lies on top of it.
  return [
    ground(400, 598, 400, 52),
    path(ellipse(400, 372, 204, 98), darker(hex, 0.66)),
    ...coil,
    hide(front, look, 40),
    seam('M202 394Q216 484 400 488Q584 484 598 394M202 490Q216 592 400 596Q584 592 598 490', hex),
    plate(`${box(318, 442, 164, 186, 20)}${box(346, 470, 108, 130, 10)}`, look.metal),
    plate(box(330, 524, 88, 16, 8), look.metal),
  ].join('');
}

function sunglasses(look: Look) {
  const { hex } = colours[look.colour];
  // Only the left side is written out. The right one is its mirror image, as the hinges at 148 and
  // 652 show: they add up to 800.
  const rim =
    'M130 330C170 312 300 308 366 330Q380 338 376 372C368 470 320 522 250 520C170 518 128 460 122 366Q120 338 130 330Z';
  // It lies just inside the rim, so a change to the rim's shape needs the same change here.
  const lens =
    'M148 346C190 332 296 330 350 346Q358 350 356 376C346 454 308 500 250 498C186 496 150 446 142 372Q140 350 148 346Z';
  const arm = 'M132 338C110 320 116 300 150 292L560 236Q584 236 580 252L166 330Z';
  const tint = linear(`0 ${darker(hex, 0.55)}, 0.55 ${mix(hex, '#6b5a4c', 0.4)}, 1 ${mix(hex, '#e8d6c4', 0.7)}`);
  // The fill lets a little of the arms behind show through. The glare path holds a pair of stripes
  // for both sides, and clipping leaves each lens with its own.
  const glass = (d: string) =>
    path(d, tint, 'fill-opacity=".93"') +
    within(d, path('M150 560L300 300H350L200 560ZM520 560L670 300H690L540 560Z', '#fff', 'fill-opacity=".16"')) +
    volume(d, 14, 0.4);
  // The arms are furthest back. The bridge runs from 366 to 434 and is drawn before the rims,
  // which reach in to about 380 and so cover its ends.
  return group(
    'translate(0 30)',
    path(ellipse(410, 540, 320, 34), radial('0 #2a1d14 0.4, 0.5 #2a1d14 0.16, 1 #2a1d14 0')),
    ...[arm, flip(arm)].map((d) => hide(d, { ...look, finish: 'smooth' }, 12, darker(hex, 0.2))),
    line('M366 350Q400 322 434 350', darker(hex, 0.4), 20),
    line('M366 348Q400 320 434 348', lighter(hex, 0.12), 9),
    ...[rim, flip(rim)].map((d) => cast(d, 10, 0.24) + hide(d, { ...look, finish: 'patent' }, 20)),
    ...[lens, flip(lens)].map(glass),
    ...[148, 652].map((x) => stud(box(x - 12, 336, 24, 8, 3), look.metal)),
  );
}

/** A fountain pen across its case. */
function pen(look: Look) {
  // Everything is laid out level, along a line near y = 399, and then turned as one, which lifts
  // the right end. Move parts in the level layout and leave the turn alone.
  return group(
    'rotate(-34 400 400)',
    cast(box(96, 366, 560, 60, 30), 16, 0.3),
    hide('M150 370H420V428H150Q110 428 110 399Q110 370 150 370Z', { ...look, finish: 'patent' }, 26),
    hide('M430 366H640Q666 366 666 399Q666 432 640 432H430Z', { ...look, finish: 'patent' }, 26),
    plate(box(412, 362, 22, 74, 4), look.metal),
    plate(box(440, 364, 8, 70, 2), look.metal),
    plate('M470 374H640Q652 374 652 382Q652 390 640 390H476Q466 390 470 374Z', look.metal),
    plate(box(640, 372, 14, 54, 6), look.metal),
    plate(box(126, 374, 10, 50, 4), look.metal),
    lettering(look.brand, 280, 404, 12, '#e6cf9c'),
  );
}

/** A small hard suitcase on wheels. */
function suitcase(look: Look) {
  const { hex } = colours[look.colour];
  // It spans 248 to 552 across and 232 to 618 down; the ribs and the corner pieces are placed by
  // these edges.
  const shell = box(248, 232, 304, 386, 34);
  // The handle's legs end at y = 240 and the wheels start at 612, both inside the shell, which is
  // drawn later and hides the joins. One corner path serves all four by its signs: for 550, 616,
  // -1, -1 it starts at 550, 554 and ends its outer edge at 488, 616. The lettering switches to
  // dark because it sits on a metal plate.
  return [
    ground(400, 646, 320),
    line('M336 240V120H464V240', polished('silver', 90), 11),
    line('M330 118H470', darker(hex, 0.6), 22),
    ...[286, 514].map((x) => path(ellipse(x, 630, 18), '#1f1c1a') + stud(ellipse(x, 630, 8), look.metal)),
    hide(shell, look, 60),
    ...[286, 324, 362, 400, 438, 476, 514].map(
      (x) =>
        line(`M${x} 262V588`, '#1a0f08', 7, 'stroke-opacity=".22"') +
        line(`M${x - 5} 262V588`, '#fff', 3, 'stroke-opacity=".3"'),
    ),
    ...[
      [250, 234, 1, 1],
      [550, 234, -1, 1],
      [250, 616, 1, -1],
      [550, 616, -1, -1],
    ].map(([x = 0, y = 0, dx = 1, dy = 1]) =>
      hide(
        `M${x} ${y + 62 * dy}Q${x} ${y} ${x + 62 * dx} ${y}L${x + 62 * dx} ${y + 20 * dy}Q${x + 20 * dx} ${y + 20 * dy} ${x + 20 * dx} ${y + 62 * dy}Z`,
        { ...look, finish: 'smooth' },
        10,
        '#8a5a34',
      ),
    ),
    plate(box(364, 300, 72, 34, 6), look.metal),
    stamp({ ...look, metal: 'dark' }, 400, 321, 9),
    plate(box(536, 400, 22, 50, 5), look.metal),
  ].join('');
}

/**
 * Unlike the bags, these give one finished string and have no separate front.
 */
export const accessories = { scarf, belt, sunglasses };
export const others = { pen, suitcase };
