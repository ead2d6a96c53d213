/*
 * Paints a shop front of 1050 by 570 as a complete SVG. The id picks the wall colour and also goes
 * to display, which adds the goods after the plinths so that they stand in front.
 */
import { box, darker, ellipse, lighter, line, linear, path, radial } from './paint';
import { display } from './places';
import { words } from './signs';
import { svg } from './studio';

const walls = ['#2f4d45', '#24405f', '#5c2a35', '#3a3128'] as const;
const brass = '#d9bc8c';

/**
 * The frame comes last so that its stroke covers the edges of the glass and of the glow.
 */
const pane = (x: number, width: number) =>
  path(box(x, 140, width, 400), linear('0 #fff6e4, 1 #e9d6b6')) +
  path(ellipse(x + width / 2, 240, width / 2, 100), radial('0 #fff 0.9, 1 #fff 0')) +
  line(box(x, 140, width, 400), brass, 6);

/**
 * These are centres: a plinth reaches 66 to each side, so 140 covers 74 to 206, inside the first
 * window's 50 to 400.
 */
const stands = [140, 310, 740, 910];

/** The front of one of the chain's stores: two lit windows and a door. */
export function drawStore(id: number) {
  // Id 5 wraps to index 1; a negative id without an entry gets the first wall.
  const wall = walls[id % walls.length] ?? walls[0];
  return svg(
    [
      path(box(0, 0, 1050, 570), linear(`0 ${lighter(wall, 0.1)}, 1 ${darker(wall, 0.3)}`)),
      words('PLESSA', 533, 92, 54, brass, 16),
      pane(50, 350),
      pane(440, 170),
      pane(650, 350),
      line('M525 140V540M509 310V380M541 310V380', '#b08d57', 6),
      ...stands.map((x) => path(box(x - 66, 372, 132, 165), linear('0 #fff, 1 #e4dacb'))),
      display(stands, 374, id, 0.25),
      path(box(0, 540, 1050, 30), '#cfc9c0'),
    ].join(''),
    1050,
    570,
  );
}
