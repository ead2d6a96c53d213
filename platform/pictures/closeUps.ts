/*
 * Draws enlarged details of a piece, each from a Look alone and each returned as SVG markup
 * without an svg element around it. The shapes are joined in painting order: first a background
 * that fills the picture, then the shadow of the part, the part itself and its writing. The parts
 * are laid out around the point 400 400.
 */
import { type Look, lettering, plate, seam } from './craft';
import { colours, piece, polished } from './materials';
import { box, cast, ellipse, group, lighter, line, mix, path, volume } from './paint';

/**
 * Runs from -90 to 890 both ways, so the edges of the material lie well outside a picture of 800
 * by 800.
 */
const whole = box(-90, -90, 980, 980);
/**
 * Links are metal, so for that finish the colour of the look is ignored.
 */
const ground = ({ colour, finish, metal }: Look) =>
  finish === 'links' ? path(whole, polished(metal, 30)) : piece(whole, colours[colour].hex, finish, 90);
/**
 * Made from the look alone, so the tab, the label and the card of one piece show the same number:
 * CORVELLE in caramel gives "CO874 7301", from 8 letters and 7 letters.
 */
const number = ({ brand, colour }: Look) => `${brand.slice(0, 2)}${brand.length}${colour.length}4 7301`;

/** A metal part with the maker's name cut into it. */
function engraving(look: Look) {
  // The name is drawn twice, a light copy 2 to the right and 3 lower, then the dark one over it.
  // The light edge that stays visible makes the letters look cut in; the other order would hide
  // the dark ones.
  const bar = box(90, 300, 620, 200, 40);
  return [
    ground(look),
    plate(bar, look.metal),
    lettering(look.brand, 402, 427, 66, '#fff', 'fill-opacity=".6"'),
    lettering(look.brand, 400, 424, 66, '#3b2a16', 'fill-opacity=".85"'),
    ...[140, 660].map(
      (x) => plate(ellipse(x, 400, 17), look.metal) + line(`M${x - 10} 394L${x + 10} 406`, '#3b2a16', 4),
    ),
  ].join('');
}

/** Two pieces of the material where they meet. */
function stitches(look: Look) {
  const { hex } = colours[look.colour];
  const upper = 'M-90 -90H890V330Q400 450 -90 350Z';
  // Both rows of stitches follow the edge of the upper piece, moved up to lie on it. Their dashes
  // differ (44 and 18, 42 and 20) but both repeat after 62, so each light thread stays on its dark
  // hole along the whole curve.
  return [
    ground(look),
    cast(upper, 14, 0.45),
    piece(upper, lighter(hex, 0.05), look.finish, 70),
    group(
      'translate(0 -26)',
      line('M-90 350Q400 450 890 330', mix(hex, '#140b08', 0.5), 13, 'stroke-dasharray="44 18"'),
    ),
    group('translate(0 -29)', line('M-90 350Q400 450 890 330', '#ecd3a8', 9, 'stroke-dasharray="42 20"')),
  ].join('');
}

/** The number of the piece, pressed into a leather tab. */
function code(look: Look) {
  // The tab is tan whatever the look's colour, which shows only in the ground around it. Its seam
  // runs 22 inside the edge on all sides.
  const tab = box(130, 250, 540, 300, 30);
  const tan = '#b98a5b';
  return [
    ground(look),
    cast(tab, 14, 0.45),
    piece(tab, tan, 'grain', 40),
    seam(box(152, 272, 496, 256, 18), tan, 4),
    lettering(number(look), 402, 427, 62, '#f0d4a8', 'fill-opacity=".7"'),
    lettering(number(look), 400, 424, 62, '#4a2c14'),
  ].join('');
}

function zip(look: Look) {
  // Odd teeth reach from 398 to 460 and even ones from 340 to 402, so the two rows overlap by 4 at
  // the middle. They run from -30 to 834, past both ends of the picture.
  const teeth = Array.from({ length: 21 }, (_, at) => {
    const y = at * 42 - 30;
    return plate(box(at % 2 ? 398 : 340, y, 62, 24, 7), look.metal);
  });
  return [
    ground(look),
    path(box(280, -90, 240, 980), '#2b2622'),
    ...teeth,
    plate(box(330, 250, 140, 130, 30), look.metal),
    plate(`${box(358, 340, 84, 290, 42)}${ellipse(400, 386, 20)}`, look.metal),
    group('rotate(90 400 520)', lettering(look.brand, 400, 529, 26, '#3b2a16')),
  ].join('');
}

/** The white label that tells how to wash a piece. */
function care(look: Look) {
  const label = box(210, 90, 380, 640, 8);
  const ink = '#3a3c42';
  // One path holds a tub with a wave, a triangle and a square with a circle. The circle's arc ends
  // .1 beside its start, because an arc between two equal points draws nothing.
  const signs =
    'M252 330h56l-8 46h-40ZM258 318q22 -20 44 0M352 376L380 326L408 376ZM458 326h50v50h-50ZM483 338a13 13 0 1 0 .1 0Z';
  return [
    ground(look),
    cast(label, 12, 0.4),
    path(label, '#f6f4ef'),
    volume(label, 20, 0.4),
    lettering(look.brand, 400, 190, 40, ink),
    line('M250 226H550', ink, 2),
    line(signs, ink, 5),
    ...['100% SILK', 'DRY CLEAN ONLY', number(look), 'MADE BY HAND'].map((text, row) =>
      lettering(text, 400, 460 + row * 62, 26, ink),
    ),
  ].join('');
}

/** The card that came with the piece. */
function card(look: Look) {
  // Everything on the card is turned in one group, so the writing stays parallel to its edges.
  // Finish and metal of the look play no part here.
  const sheet = box(110, 210, 580, 370, 26);
  const ink = '#f3dfae';
  return [
    path(whole, '#e7e2d8'),
    group(
      'rotate(-5 400 400)',
      cast(sheet, 16, 0.4),
      piece(sheet, '#23342f', 'smooth', 40),
      lettering(look.brand, 400, 320, 58, ink),
      line('M180 360H620', ink, 2),
      lettering('CERTIFICATE OF ORIGIN', 400, 412, 24, ink),
      lettering(`No. ${number(look)}`, 400, 500, 34, ink),
    ),
  ].join('');
}

/** Parts of a thing seen from near. */
export const closeUps = { engraving, stitches, code, zip, care, card };
