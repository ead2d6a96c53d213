/*
 * Draws scenes for what is offered beside the goods, each on a square of 800. drawPlace looks up a
 * name and runs the matching function, which joins SVG pieces from back to front; what comes later
 * in a sum covers what came before. Rooms share a wall and floor, passes share one card, and
 * shelves are filled by display with real goods drawings, so a change to the goods shows up here
 * too.
 */
import { range } from 'es-toolkit';
import { frontOf, type Goods } from './goods';
import { box, cast, darker, ellipse, group, lighter, line, linear, path, radial } from './paint';
import { words } from './signs';
import { svg } from './studio';

const gold = '#f2dfb6';
const bold = 'font-weight="bold"';
const centred = `${bold} text-anchor="middle"`;

/**
 * Just what differs between the bags; display adds the metal, brand and scene. Scenes choose from
 * this list by position, so reordering it changes what stands on their shelves.
 */
const bags: Pick<Goods, 'shape' | 'colour' | 'finish'>[] = [
  { shape: 'handle', colour: 'caramel', finish: 'grain' },
  { shape: 'flap', colour: 'black', finish: 'quilt' },
  { shape: 'hobo', colour: 'lilac', finish: 'grain' },
  { shape: 'tote', colour: 'brown', finish: 'canvas' },
  { shape: 'flap', colour: 'cream', finish: 'quilt' },
  { shape: 'bucket', colour: 'tan', finish: 'grain' },
];

/** Bags side by side on a board whose upper edge is at `y`. */
export const display = (places: number[], y: number, first: number, scale = 0.24) =>
  places
    .map((x, index) => {
      // Wraps round, so a row may start anywhere in the list and be longer than what remains.
      const bag = bags[(first + index) % bags.length] as (typeof bags)[number];
      const drawn = frontOf({ ...bag, metal: 'gold', brand: 'VELQUOR', scene: 0 });
      // Read from right to left: the middle of the bag's foot, at 400 644, moves to the origin,
      // the bag shrinks around it, and the foot lands on the board. At scale 0.3, place 220 and y
      // 420, the drawing's corner comes to 100 226.8.
      return group(`translate(${x} ${y}) scale(${scale}) translate(-400 -644)`, drawn);
    })
    .join('');

/**
 * Fades to nothing at its rim. It must come before whatever it is meant to shine behind.
 */
const glow = (x: number, y: number, r: number) => path(ellipse(x, y, r), radial('0 #fff8e6 0.9, 1 #fff8e6 0'));

/**
 * The floor takes what the wall leaves of the 800: with the usual edge of 620 it is 180 high.
 */
const room = (wall: string, floor: string, edge = 620) =>
  path(box(0, 0, 800, edge), linear(`0 ${lighter(wall, 0.4)}, 1 ${wall}`)) +
  path(box(0, edge, 800, 800 - edge), linear(`0 ${floor}, 1 ${lighter(floor, 0.3)}`));

function pass(colour: string, paper: string, title: string, note: string) {
  // Text, bars and the tear line take a darker form of the pass's own colour, so one argument
  // tints everything together.
  const ink = darker(colour, 0.25);
  const card = box(90, 230, 620, 340, 30);
  // Decoration that encodes nothing. Every third bar is 11 thick and the others 6; the last starts
  // at 288 + 13 × 16.5 = 502.5, well inside the card, which ends at 570. The bars stand to the
  // right of the tear line at 556.
  const bars = range(14).map((index) => path(box(594, 288 + index * 16.5, 80, index % 3 ? 6 : 11), ink));
  // The gold card turned by 5 degrees peeps out from behind the main one at -7. Shadow, text and
  // bars are in the main card's group, so they tilt with it.
  return (
    path(box(0, 0, 800, 800), linear(`0 ${lighter(colour, 0.25)}, 1 ${darker(colour, 0.3)}`, -40)) +
    path(ellipse(400, 380, 420), radial('0 #fff 0.3, 1 #fff 0')) +
    group('rotate(5 400 400)', path(card, gold, 'fill-opacity=".35"')) +
    group(
      'rotate(-7 400 400)',
      cast(card, 14),
      path(card, linear(`0 #fffaf2, 1 ${paper}`, -60)),
      line('M556 254V546', ink, 3, 'stroke-dasharray="4 14" opacity=".5"'),
      words('二奢行业交流展', 136, 316, 36, ink, 4, ''),
      words(title, 132, 438, 92, ink, 6, bold),
      words(note, 136, 516, 28, '#a0783a', 6, ''),
      ...bars,
    )
  );
}

/**
 * The glows and the bags use the same three places, and 420 is both the top of the board and the
 * foot of the bags. The counter is painted after them because it stands in front.
 */
const booth = () =>
  room('#d9d4e2', '#b9b2c6') +
  path(box(90, 190, 620, 450), '#f7f3ec') +
  [220, 400, 580].map((x) => glow(x, 330, 130)).join('') +
  path(box(70, 120, 660, 110, 8), '#54406b') +
  words('标准展位', 400, 196, 54, gold, 12, centred) +
  path(box(70, 230, 22, 420) + box(708, 230, 22, 420), '#c9c4d2') +
  path(box(130, 420, 540, 12, 4), '#c8a970') +
  display([220, 400, 580], 420, 0, 0.3) +
  cast(box(220, 530, 360, 170, 10)) +
  path(box(220, 530, 360, 170, 10), linear('0 #6a5484, 1 #46345c')) +
  path(box(204, 514, 392, 22, 6), '#fff') +
  words('VELQUOR', 400, 630, 34, gold, 8);

/**
 * Everything is measured from the middle `x`, so 90 and 710 give a matching pair on both sides of
 * the bed.
 */
const bedside = (x: number) =>
  glow(x, 400, 120) +
  path(box(x - 50, 520, 100, 120, 8), '#7a5a3c') +
  line(`M${x} 430V516M${x - 20} 516h40`, '#b99655', 8) +
  path(`M${x - 24} 366h48l16 68h-80Z`, '#fff3d6');

/**
 * The bed is built from the headboard forwards. The pillows reach down to 506 and the sheet starts
 * at 490, so the sheet must come later to tuck them in.
 */
const hotel = () =>
  room('#e2d6c4', '#a98c6b') +
  path(box(290, 110, 220, 140, 4), '#b99655') +
  path(box(300, 120, 200, 120), linear('0 #dbe8ec, 1 #f6efe2')) +
  path('M300 240V206L352 160L398 202L436 176L500 222V240Z', '#6f9198') +
  bedside(90) +
  bedside(710) +
  path(box(170, 300, 460, 240, 22), linear('0 #4c6572, 1 #37505c')) +
  path(box(212, 410, 176, 96, 28) + box(412, 410, 176, 96, 28), linear('0 #fff, 1 #e6e1d8')) +
  cast(box(130, 620, 540, 100, 18), 12) +
  path('M176 490H624L676 630V700Q676 720 656 720H144Q124 720 124 700V630Z', linear('0 #fff, 1 #e3ded4')) +
  path('M146 570H654L676 630V664H124V630Z', linear('0 #c8a970, 1 #a98748'));

/**
 * The bags stand at 562, just below the upper edge of the window ledge at 560, so no gap shows
 * under them.
 */
const shopFront = () =>
  room('#e6dfd3', '#bdb7ae', 680) +
  path(box(50, 130, 700, 560, 6), '#2f4d45') +
  words('中古名品', 400, 232, 62, gold, 18, centred) +
  path(box(80, 290, 400, 340) + box(520, 290, 200, 400), linear('0 #fff6e2, 1 #e9d6b4')) +
  glow(280, 420, 130) +
  path(box(80, 560, 400, 70), '#fffaf2') +
  display([185, 375], 562, 0, 0.36) +
  line('M620 292V688', '#2f4d45', 8) +
  line('M602 460v80M638 460v80', '#b99655', 8) +
  path(box(500, 690, 240, 22, 4), '#8f887e');

/**
 * Row 0 starts at bag 0 and row 1 at bag 3, so the two shelves show all six bags once. Their feet
 * are at `y + 218`, 2 above the bottom of each compartment.
 */
const shelves = () =>
  room('#e9dfcf', '#b59a78', 690) +
  path(box(60, 90, 680, 610, 10), '#7a5a3c') +
  [110, 350]
    .map(
      (y, row) =>
        path(box(80, y, 640, 220), linear('0 #fff8ea, 1 #e9d9bd')) + display([190, 400, 610], y + 218, row * 3, 0.36),
    )
    .join('') +
  path(box(80, 590, 312, 90, 4) + box(408, 590, 312, 90, 4), '#8d6b49') +
  line('M206 635h60M534 635h60', gold, 6);

/**
 * The grooves run from 140 to 140 + 10 × 52 = 660, which leaves 50 free at both ends of the
 * counter.
 */
const counter = () =>
  room('#dfe3dc', '#b59a78') +
  words('VELQUOR', 400, 270, 54, '#a98748', 14) +
  [130, 670]
    .map((x) => glow(x, 210, 130) + line(`M${x} 0V150`, '#7a5a3c', 4) + path(ellipse(x, 180, 36), '#fffdf6'))
    .join('') +
  cast(box(90, 520, 620, 200, 10), 12) +
  path(box(90, 520, 620, 200, 10), linear('0 #3c5f56, 1 #27413a')) +
  range(11)
    .map((index) => line(`M${140 + index * 52} 548V700`, gold, 2, 'opacity=".3"'))
    .join('') +
  path(box(70, 500, 660, 26, 6), '#fffaf2') +
  display([210, 400, 590], 502, 3, 0.34);

/**
 * Each tool is drawn upright and then turned as a group, shadow included, so its parts can be
 * moved without working out slanted coordinates.
 */
const toolKit = () =>
  path(box(0, 0, 800, 800), linear('0 #f4efe6, 1 #ddd3c2')) +
  group(
    'rotate(32 300 330)',
    cast(ellipse(300, 330, 120) + box(278, 440, 44, 220, 20)),
    path(box(278, 440, 44, 220, 20), '#2b2622'),
    path(ellipse(300, 330, 122), linear('0 #e6cf9a, 1 #a98748')),
    path(ellipse(300, 330, 102), radial('0 #fff, 1 #cfe0e8', 0.35, 0.3, 0.8)),
  ) +
  group(
    'rotate(14 560 420)',
    glow(560, 220, 110),
    cast(box(524, 300, 72, 310, 16)),
    path(box(524, 300, 72, 310, 16), linear('0 #5a5f6b, 1 #23262e', 90)),
    path(box(506, 230, 108, 96, 14), linear('0 #5a5f6b, 1 #23262e', 90)),
    path(box(514, 220, 92, 20, 8) + ellipse(560, 400, 14), '#9a7bff'),
  );

/**
 * Functions rather than finished text, so a scene is drawn when it is asked for. The keys are the
 * names drawPlace accepts.
 */
const scenes: Record<string, () => string> = {
  ticket: () => pass('#54406b', '#efe6f5', '入场门票', 'ADMISSION'),
  yearPass: () => pass('#3a3128', gold, '全年通行', 'ANNUAL PASS'),
  booth,
  hotel,
  shopFront,
  shelves,
  counter,
  toolKit,
};

/** What is sold or shown beside the goods: an exhibition's passes, booth and hotel, a store, a course's tools. */
export function drawPlace(name: string) {
  // Checking for an own key keeps an inherited name such as `constructor` from being called as a
  // scene; unknown names give undefined.
  const scene = Object.hasOwn(scenes, name) ? scenes[name] : undefined;
  return scene && svg(scene());
}
