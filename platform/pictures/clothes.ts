/*
 * Draws four garments from the front, each on a hook and each returned as SVG markup for others to
 * frame. The middle is x = 400: bodies are written out whole, while sleeves, folds and pockets are
 * given for the left side and doubled by a helper. Painting order makes the depth: hook, shadow,
 * the inside of the back, the maker's label, sleeves if there are any, the body, and last what
 * lies on it. Moving a step changes what covers what.
 */
import { hide, type Look, plate, seam, stamp, strap, stud } from './craft';
import { colours, polished } from './materials';
import { box, cast, darker, ellipse, flip, lighter, line, linear, path } from './paint';

const hook = line('M400 150C400 120 430 118 430 92C430 66 396 62 388 84', polished('silver', 40), 6);

/** A faint shadow with a light beside it. */
const fold = (d: string) =>
  line(d, '#1a0f08', 12, 'stroke-opacity=".07"') +
  line(d, '#1a0f08', 5, 'stroke-opacity=".1"') +
  line(d, '#fff', 4, 'stroke-opacity=".12" transform="translate(-7 0)"');

/**
 * Draws each part as given and once more through flip, which has to supply the right-hand twin.
 * The twin comes straight after its part, before the next part, so parts of one call can cover
 * those named before them.
 */
const both = (draw: (d: string) => string, ...parts: string[]) => parts.map((d) => draw(d) + draw(flip(d))).join('');

/**
 * The back of the garment, seen through the neck: its own colour in two darkened shades, so that
 * it looks deeper than the front.
 */
const inside = (hex: string, d: string) => path(d, linear(`0 ${darker(hex, 0.62)}, 1 ${darker(hex, 0.4)}`));

/**
 * The spread swaps the metal for a dark one in a copy, so the name is readable on the pale cloth
 * and the buttons keep the look's metal. The cloth is 68 wide from 366, which puts its middle at
 * 400. Paint it after the inside, or that would cover it.
 */
const label = (look: Look, y: number) =>
  path(box(366, y, 68, 24, 2), '#f4efe6') + stamp({ ...look, metal: 'dark' }, 400, y + 16, 9);

/** A short jacket without collar, edged in braid. */
function jacket(look: Look) {
  const { hex } = colours[look.colour];
  const braid = (d: string) => strap(d, darker(hex, 0.55), 10);
  const sleeve = 'M268 214C216 232 190 270 176 340L132 572Q130 590 146 594L208 604Q222 604 225 590L276 392Z';
  // Left and right points add up to 800, as 326 and 474 or 250 and 550 do. Keep that when changing
  // the outline, since the sleeves and folds are mirrored.
  const body =
    'M326 172C300 186 276 200 258 218C270 320 268 440 250 610Q400 630 550 610C532 440 530 320 542 218C524 200 500 186 474 172Q400 258 326 172Z';
  // The sleeves reach under the body, which is painted over their inner edges. The pockets come
  // after the braid above them and cover its lower rim, and the buttons come last, five of them 80
  // apart on the middle braid.
  return [
    hook,
    cast(body, 14, 0.22),
    inside(hex, 'M326 172Q400 140 474 172Q400 262 326 172Z'),
    label(look, 170),
    both((d) => cast(d, 12, 0.2) + hide(d, look, 44), sleeve),
    hide(body, look, 60),
    both(fold, 'M300 300C306 400 300 500 292 590'),
    braid('M326 172Q400 262 474 172'),
    braid('M400 222L400 616'),
    braid('M254 606Q400 626 546 606'),
    both(braid, 'M138 568L218 582', 'M290 452L368 460', 'M296 328L364 334'),
    both((d) => hide(d, look, 16), 'M292 458L366 466L362 546Q326 552 290 540Z'),
    ...[270, 350, 430, 510, 590].map((y) => plate(ellipse(400, y, 11), look.metal)),
    ...[328, 472].map((x) => plate(ellipse(x, 478, 8), look.metal)),
  ].join('');
}

/** A belted coat with two rows of buttons. */
function coat(look: Look) {
  const { hex } = colours[look.colour];
  const sleeve = 'M276 206C228 222 206 262 196 330L158 560Q156 576 172 580L224 588Q238 588 241 574L284 380Z';
  const body =
    'M332 160C306 172 284 190 268 208C282 290 288 350 284 410C272 520 250 620 236 722Q400 742 564 722C550 620 528 520 516 410C512 350 518 290 532 208C516 190 494 172 468 160L400 300Z';
  const lapel = 'M336 156C318 176 306 198 300 222L330 246L322 262L398 372L400 296Z';
  // The button rows are 54 apart except for the 92 between 386 and 478, which leaves room for the
  // belt. The buckle is two boxes in one path: plate fills by the even-odd rule, so the inner box
  // becomes a hole. The loose end of the belt is painted last and hangs over it.
  return [
    hook,
    cast(body, 14, 0.22),
    inside(hex, 'M330 160Q400 128 470 160L400 310Z'),
    label(look, 166),
    both((d) => cast(d, 12, 0.2) + hide(d, look, 44), sleeve),
    hide(body, look, 66),
    both(fold, 'M316 470C306 560 296 640 290 716', 'M360 480C358 570 352 650 350 720'),
    line('M438 372C446 500 450 620 452 730', darker(hex, 0.5), 3, 'stroke-opacity=".5"'),
    both((d) => cast(d, 6, 0.28) + hide(d, look, 26, lighter(hex, 0.05)), lapel),
    both((d) => seam(d, hex, 1.8), 'M316 478L346 540', 'M166 548L234 560'),
    ...[332, 386, 478, 532].flatMap((y) =>
      [364, 438].map(
        (x) =>
          path(ellipse(x, y, 11), darker(hex, 0.55)) +
          path(ellipse(x - 1, y - 1, 8), darker(hex, 0.35)) +
          line(`M${x - 2} ${y - 2}h4M${x - 2} ${y + 2}h4`, '#000', 1.6),
      ),
    ),
    cast('M284 414Q400 436 516 414L518 450Q400 472 282 450Z', 6, 0.35),
    hide('M284 414Q400 436 516 414L518 450Q400 472 282 450Z', look, 14),
    plate(`${box(372, 418, 56, 54, 8)}${box(382, 428, 36, 34, 4)}`, look.metal),
    hide('M428 430L500 424L540 560L512 568L482 460L428 466Z', look, 12),
  ].join('');
}

function dress(look: Look) {
  const { hex } = colours[look.colour];
  const body =
    'M322 168L296 176C290 240 280 270 262 300C286 330 304 370 308 420C280 520 236 620 210 716Q400 752 590 716C564 620 520 520 492 420C496 370 514 330 538 300C520 270 510 240 504 176L478 168Q468 250 400 262Q332 250 322 168Z';
  // The belt sits where the body is narrowest. It takes a smooth finish and a darker shade through
  // a copy of the look, so a quilted dress doesn't get a quilted belt. The seam repeats the
  // neckline 6 lower.
  return [
    hook,
    cast(body, 14, 0.22),
    inside(hex, 'M322 170Q400 226 478 170Q468 262 400 264Q332 262 322 170Z'),
    label(look, 206),
    hide(body, look, 66),
    both(
      fold,
      'M330 440C306 540 276 640 262 718',
      'M372 444C362 550 346 650 336 728',
      'M312 250C320 310 330 360 332 404',
    ),
    hide('M307 404Q400 420 493 404L493 434Q400 450 307 434Z', { ...look, finish: 'smooth' }, 12, darker(hex, 0.3)),
    stud(`${box(378, 408, 44, 36, 6)}${box(386, 416, 28, 20, 3)}`, look.metal),
    seam('M326 174Q336 256 400 268Q464 256 474 174', hex, 1.8),
  ].join('');
}

function sweater(look: Look) {
  const { hex } = colours[look.colour];
  const sleeve = 'M272 214C214 236 186 284 172 354L134 590Q134 606 150 608L208 616Q222 616 224 602L286 404Z';
  const body =
    'M324 184C300 194 280 204 264 220C276 330 272 470 262 630Q400 648 538 630C528 470 524 330 536 220C520 204 500 194 476 184Q400 246 324 184Z';
  const ribs = (d: string) =>
    line(d, darker(hex, 0.45), 26, 'stroke-opacity=".28" stroke-dasharray="2.4 4.2" style="stroke-linecap:butt"');
  // The ribs of the collar follow the same curve as the strap below them and must come after it.
  // The cuffs and the hem have no strap: there the ribs lie directly on the knit.
  return [
    hook,
    cast(body, 14, 0.22),
    inside(hex, 'M326 184Q400 158 474 184Q400 250 326 184Z'),
    label(look, 196),
    both((d) => cast(d, 12, 0.2) + hide(d, look, 46), sleeve),
    hide(body, look, 62),
    both(fold, 'M306 300C316 410 304 520 300 600', 'M214 320C206 400 190 490 182 560'),
    strap('M322 182Q400 250 478 182', hex, 22),
    ribs('M322 182Q400 250 478 182'),
    both(ribs, 'M142 590L218 602'),
    ribs('M264 618Q400 636 536 618'),
  ].join('');
}

/** Each hangs before the wall, filled as if worn. */
export const clothes = { jacket, coat, dress, sweater };
