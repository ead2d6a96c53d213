/*
 * Draws six pieces of jewellery as SVG text from a `Look`: its metal goes to the settings and
 * chains, its colour to the stones or pearls. The pieces are built from shared parts, `gem`,
 * `pearl` and `links`, and layered from back to front, so the order of the strings decides what
 * covers what. Most stones and beads are placed by angle around an ellipse; as y grows downwards,
 * a quarter turn (`Math.PI / 2`) is the bottom.
 */
import { type Look, plate, stud } from './craft';
import { colours, polished } from './materials';
import { cast, darker, ellipse, group, lighter, line, linear, path, radial, volume, within } from './paint';

/** A cut stone: facets around a bright table. */
function gem(x: number, y: number, r: number, hex: string) {
  // A point on the stone: `turn` counts sixteenths of a circle, `part` is the share of the radius.
  // With r 10, `at(4, 1)` is a quarter turn, 10 straight below the middle.
  const at = (turn: number, part: number) =>
    `${(x + Math.cos((turn * Math.PI) / 8) * r * part).toFixed(1)} ${(y + Math.sin((turn * Math.PI) / 8) * r * part).toFixed(1)}`;
  const tones = [lighter(hex, 0.9), lighter(hex, 0.35), hex, darker(hex, 0.28), lighter(hex, 0.6), darker(hex, 0.12)];
  // Each of the eight sides has an outer triangle, a kite and an inner triangle. The factors 5 and
  // 7 walk through the six tones in opposite directions, so neighbours differ, while 3 makes the
  // inner triangles alternate between the plain colour and a slightly darker one.
  const facets = Array.from({ length: 8 }, (_, side) => {
    const turn = side * 2;
    return (
      path(`M${at(turn, 1)}L${at(turn + 2, 1)}L${at(turn + 1, 0.74)}Z`, tones[(side * 5 + 1) % 6] ?? hex) +
      path(
        `M${at(turn, 1)}L${at(turn + 1, 0.74)}L${at(turn, 0.52)}L${at(turn - 1, 0.74)}Z`,
        tones[(side * 7 + 4) % 6] ?? hex,
      ) +
      path(`M${at(turn + 1, 0.74)}L${at(turn, 0.52)}L${at(turn + 2, 0.52)}Z`, tones[(side * 3 + 2) % 6] ?? hex)
    );
  }).join('');
  // Reaches out to 0.54, a little past the 0.52 where the facets end, so no gap shows between
  // them.
  const table = `M${Array.from({ length: 8 }, (_, side) => at(side * 2, 0.54)).join('L')}Z`;
  return [
    path(ellipse(x, y, r), darker(hex, 0.2)),
    facets,
    path(table, linear(`0 #fff 0.95, 0.45 ${lighter(hex, 0.55)}, 0.55 ${hex}, 1 ${lighter(hex, 0.7)}`, -40)),
    path(
      `M${x - r * 0.42} ${y - r * 0.6}l${r * 0.1} ${r * 0.16}l${r * 0.16} ${r * 0.1}l${-r * 0.16} ${r * 0.1}l${-r * 0.1} ${r * 0.16}l${-r * 0.1} ${-r * 0.16}l${-r * 0.16} ${-r * 0.1}l${r * 0.16} ${-r * 0.1}Z`,
      '#fff',
    ),
  ].join('');
}

const pearl = (x: number, y: number, r: number, hex: string) =>
  cast(ellipse(x, y, r), r * 0.3, 0.3) +
  path(
    ellipse(x, y, r),
    radial(
      `0 #fff, 0.25 ${lighter(hex, 0.75)}, 0.7 ${lighter(hex, 0.4)}, 0.92 ${darker(hex, 0.12)}, 1 ${lighter(hex, 0.3)}`,
      0.36,
      0.32,
      0.68,
    ),
  );

/** Round links lying in a line. */
const links = (d: string, look: Look, size: number) => {
  // Metal and highlight share this dash pattern, or the shine would fall between the links. At
  // size 9 a link is 8.1 long with a gap of 4.95, where the thin dark line below shows through.
  const dash = `stroke-dasharray="${size * 0.9} ${size * 0.55}"`;
  return (
    line(d, '#2a1a0c', size, 'stroke-opacity=".16" transform="translate(4 8)"') +
    line(d, darker(colours.tan.hex, 0.6), size * 0.5, 'stroke-opacity=".5"') +
    line(d, polished(look.metal, 40), size, dash) +
    line(d, '#fff', size * 0.3, `stroke-opacity=".7" ${dash} transform="translate(-1 -1.5)"`)
  );
};

/** A ring standing up, seen a little from above. */
function ring(look: Look) {
  const { hex } = colours[look.colour];
  // An arc that ends where it starts draws nothing, hence the ends 0.1 apart. The even-odd fill
  // then leaves the middle of the band open.
  const band = 'M400 262A176 176 0 1 0 400.1 262ZM400 292A148 146 0 1 1 399.9 292Z';
  const inside = 'M400 292A148 146 0 1 0 400.1 292ZM400 306A138 140 0 1 1 399.9 306Z';
  return [
    path(ellipse(420, 618, 220, 26), radial('0 #2a1d14 0.5, 0.5 #2a1d14 0.2, 1 #2a1d14 0')),
    path(band, polished(look.metal, 62), 'fill-rule="evenodd"'),
    volume(ellipse(400, 438, 176), 26, 0.5),
    path(inside, polished(look.metal, -70), 'fill-rule="evenodd"'),
    ...[-1, 1].flatMap((side) =>
      [0, 1, 2, 3].map((step) => {
        // Four small stones go down each side at 22, 31, 40 and 49 degrees. They turn about 400
        // 438, the centre of the band, and start at 277, halfway between its outer edge at 262 and
        // its inner edge at 292.
        const turn = side * (22 + step * 9);
        return `<g transform="rotate(${turn} 400 438)">${stud(ellipse(400, 277, 12), look.metal)}${gem(400, 277, 10, '#dfe9f0')}</g>`;
      }),
    ),
    plate('M346 236L368 290H432L454 236Z', look.metal),
    cast(ellipse(400, 208, 60), 8, 0.3),
    gem(400, 208, 64, look.colour === 'white' ? '#cfe0ea' : hex),
    ...[
      [350, 172],
      [450, 172],
      [350, 244],
      [450, 244],
    ].map(([x = 0, y = 0]) => plate(ellipse(x, y, 8.5), look.metal)),
  ].join('');
}

function necklace(look: Look) {
  // The chain meets at 400 500, the small loop hangs around 508 and the drop starts at 520, so
  // these three move together.
  const { hex } = colours[look.colour];
  const drop = 'M400 520C440 566 462 600 462 634A62 62 0 0 1 338 634C338 600 360 566 400 520Z';
  return [
    links('M120 60C150 300 290 470 400 500C510 470 650 300 680 60', look, 9),
    line(ellipse(400, 508, 11), polished(look.metal), 5),
    cast(drop, 12, 0.32),
    plate(drop, look.metal),
    gem(400, 630, 46, look.colour === 'white' ? '#cfe0ea' : hex),
    ...Array.from({ length: 5 }, (_, index) =>
      gem(400 + (index - 2) * 13, 566 + Math.abs(index - 2) * 9, 6.4, '#dfe9f0'),
    ),
  ].join('');
}

/** Pearls on a string, with a metal clasp. */
function pearls(look: Look) {
  const { hex } = colours[look.colour];
  const count = 36;
  const beads = Array.from({ length: count }, (_, index) => {
    // Starts at the bottom and goes once round. Pearls in the lower half swell from 18 to 27, and
    // the second cosine stretches the string at top and bottom: the first pearl sits at y 668 and
    // the nineteenth at 116, where the clasp covers it.
    const turn = (index / count) * 2 * Math.PI + Math.PI / 2;
    const size = 18 + 9 * Math.max(0, Math.sin(turn));
    return pearl(400 + Math.cos(turn) * 236, 392 + Math.sin(turn) * (250 - 26 * Math.cos(turn * 2)), size, hex);
  });
  return (
    beads.join('') +
    plate('M372 102H428Q440 120 428 138H372Q360 120 372 102Z', look.metal) +
    gem(400, 120, 13, '#dfe9f0')
  );
}

function earrings(look: Look) {
  const { hex } = colours[look.colour];
  // One earring is drawn around 0 0, then placed twice with opposite tilts. In the hanging part
  // the inner outline runs the other way round from the outer one, which keeps the middle open for
  // the pearl.
  const one = [
    cast(ellipse(0, 0, 40), 8, 0.3),
    plate(ellipse(0, 0, 44), look.metal),
    gem(0, 0, 34, look.colour === 'white' ? '#cfe0ea' : hex),
    line('M0 46V88', polished(look.metal, 90), 7),
    line(ellipse(0, 94, 9), polished(look.metal), 5),
    plate(
      'M0 104C44 150 56 200 56 230A56 56 0 0 1 -56 230C-56 200 -44 150 0 104ZM0 140C-30 172 -38 206 -38 230A38 38 0 0 0 38 230C38 206 30 172 0 140Z',
      look.metal,
    ),
    pearl(0, 232, 27, '#efe6dc'),
  ].join('');
  return (
    group('translate(270 196) rotate(7) scale(1.36)', one) + group('translate(536 232) rotate(-8) scale(1.36)', one)
  );
}

/** A stiff bangle lying on its side. */
function bangle(look: Look) {
  // The opening sits 14 higher than the outer edge, so the rim is 32 thick at the top and 60 at
  // the bottom, as if seen from above. Both outlines go into one even-odd path to leave the hole.
  const outer = ellipse(400, 410, 262, 214);
  const inner = ellipse(400, 396, 222, 168);
  return [
    cast(`${outer}${inner}`, 16, 0.26),
    path(`${outer}${inner}`, polished(look.metal, 66), 'fill-rule="evenodd"'),
    within(
      inner,
      path(`${inner}${ellipse(400, 424, 218, 168)}`, polished(look.metal, -64), 'fill-rule="evenodd"'),
      line(inner, '#1a0f08', 4, 'stroke-opacity=".4"'),
    ),
    line('M150 446C190 548 290 606 400 606C510 606 610 548 650 446', '#fff', 5, 'stroke-opacity=".6"'),
    ...Array.from({ length: 11 }, (_, index) => {
      // Eleven stones spread about 58 degrees to either side of the bottom, on an ellipse midway
      // along the rim's width. Every second one takes the colour, unless that is white.
      const turn = ((index - 5) / 12) * Math.PI * 0.78 + Math.PI / 2;
      const [x, y] = [400 + Math.cos(turn) * 242, 404 + Math.sin(turn) * 190];
      return (
        stud(ellipse(x, y, 14.5), look.metal) +
        gem(x, y, 11.6, index % 2 && look.colour !== 'white' ? colours[look.colour].hex : '#dbe7ef')
      );
    }),
  ].join('');
}

/** A chain with charms. */
function bracelet(look: Look) {
  const { hex } = colours[look.colour];
  const charms = Array.from({ length: 7 }, (_, index) => {
    // The charms hang from the same ellipse as the chain, 236 by 178 around 400 372; change one
    // and the other must follow. They reach about 73 degrees to either side of the bottom and stay
    // clear of the clasp at the top.
    const turn = ((index - 3) / 7) * Math.PI * 0.94 + Math.PI / 2;
    const [x, y] = [400 + Math.cos(turn) * 236, 372 + Math.sin(turn) * 178];
    const leaf = `M${x} ${y + 10}c30 6 34 44 0 62c-34 -18 -30 -56 0 -62Z`;
    return (
      line(ellipse(x, y + 4, 7), polished(look.metal), 4) +
      plate(leaf, look.metal) +
      path(
        `M${x} ${y + 20}c19 5 22 30 0 42c-22 -12 -19 -37 0 -42Z`,
        linear(`0 ${lighter(hex, 0.2)}, 1 ${darker(hex, 0.3)}`, -30),
      ) +
      volume(`M${x} ${y + 20}c19 5 22 30 0 42c-22 -12 -19 -37 0 -42Z`, 8, 0.4)
    );
  });
  return (
    links(ellipse(400, 372, 236, 178), look, 11) +
    charms.join('') +
    plate('M374 184H426Q436 194 426 204H374Q364 194 374 184Z', look.metal)
  );
}

/** Each lies on a table top. */
export const jewellery = { ring, necklace, pearls, earrings, bangle, bracelet };
