/*
 * Draws a portrait from a kind and a number, with no randomness and nothing stored. The number
 * picks a hair style, skin, hair colour, clothes and background from fixed lists, and the picture
 * is then painted from back to front on a square of 400. Adding, removing or reordering list
 * entries therefore changes the faces of numbers already in use.
 */
import { box, darker, ellipse, lighter, line, linear, path, radial, volume, within } from './paint';
import { svg } from './studio';

const grounds = ['#dfe6ee', '#efe0d6', '#dde8de', '#eadfe9', '#f1e7cf', '#d9e5e8'];
const skins = ['#f4d3bb', '#f0c8ab', '#e6b896'];
const hairs = ['#2b2320', '#3a2a22', '#55382a', '#1f1d20'];
const wears = ['#34465f', '#a4543f', '#e9e3d8', '#5b7565', '#7a6790', '#23262d', '#c99a6b'];

/**
 * The part behind is painted before the body and the front part after the face, so long hair falls
 * behind the shoulders while the fringe covers the forehead.
 */
type Style = { behind?: string; front: string; isBun?: boolean };
const women: Style[] = [
  {
    behind: 'M112 190C96 70 304 70 288 190C286 260 300 300 296 330Q200 356 104 330C100 300 114 260 112 190Z',
    front: 'M130 196C120 96 176 82 206 92C270 84 284 140 270 198C262 160 240 140 214 128C190 152 150 160 130 196Z',
  },
  {
    behind: 'M116 186C104 72 296 72 284 186C292 236 286 262 270 274H130C114 262 108 236 116 186Z',
    front: 'M128 188C126 92 274 92 272 188C266 170 260 160 256 156C220 166 180 166 144 156C140 160 134 170 128 188Z',
  },
  { front: 'M128 190C118 86 282 86 272 190C266 158 236 132 200 130C164 132 134 158 128 190Z', isBun: true },
];
const men: Style[] = [
  {
    front:
      'M128 176C116 82 176 66 214 78C276 72 288 130 272 178C266 150 256 138 240 130C206 142 168 136 146 128C136 142 130 156 128 176Z',
  },
  {
    front:
      'M130 180C122 90 160 76 200 76C248 76 280 96 270 180C268 160 262 142 252 134C224 128 190 122 172 104C160 124 134 140 130 180Z',
  },
];

/**
 * Wraps round the list, so large numbers work too. The number must be whole and not negative, and
 * the list not empty, because the cast promises an entry.
 */
const pick = <T>(list: readonly T[], at: number) => list[at % list.length] as T;

/** A face that stays the same for one number. */
export function drawPerson(kind: 'man' | 'woman', id: number) {
  // Different steps keep the features from changing together. Man 5 gets style 5 % 2 = 1, skin 6 %
  // 3 = 0, hair 16 % 4 = 0 and clothes 13 % 7 = 6. A step must share no factor with the length of
  // its list, or some entries are never reached.
  const style = pick(kind === 'man' ? men : women, id);
  const skin = pick(skins, id + 1);
  const hair = pick(hairs, id * 3 + 1);
  const wear = pick(wears, id * 2 + 3);
  const ground = pick(grounds, id);
  const shade = linear(`0 ${lighter(hair, 0.16)}, 1 ${hair}`);
  // Runs down to 460, below the picture's edge at 400, so the lower outline stays out of sight.
  const body = 'M66 460C66 334 122 306 166 298H234C278 306 334 334 334 460Z';
  // Serves both as the painted face and as the clip for cheeks and brow shadow, which keeps those
  // inside its edge.
  const face = 'M134 176C134 118 266 118 266 176C266 232 238 274 200 274C162 274 134 232 134 176Z';
  // The order is the depth: the hair cap goes under the face, which leaves just its rim showing,
  // and the fringe goes over the brows.
  return svg(
    [
      path(box(0, 0, 400, 400), linear(`0 ${lighter(ground, 0.35)}, 1 ${darker(ground, 0.08)}`)),
      path(ellipse(150, 110, 190), radial('0 #fff 0.6, 1 #fff 0')),
      style.isBun ? path(ellipse(200, 82, 36, 32), shade) : '',
      style.behind ? path(style.behind, shade) : '',
      path(body, wear),
      volume(body, 36, 0.3),
      path('M166 300Q200 344 234 300L230 250H170Z', darker(skin, 0.1)),
      line('M160 300Q200 352 240 300', kind === 'man' ? '#f6f2ea' : lighter(wear, 0.25), 9),
      ...[132, 268].map((x) => path(ellipse(x, 194, 11, 17), darker(skin, 0.06))),
      path(ellipse(200, 148, 70, 60), shade),
      path(face, linear(`0 ${lighter(skin, 0.14)}, 1 ${skin}`)),
      within(
        face,
        path(ellipse(158, 222, 20, 13), '#e58f7c', 'fill-opacity=".28"'),
        path(ellipse(242, 222, 20, 13), '#e58f7c', 'fill-opacity=".28"'),
        line('M140 150Q200 112 262 150', '#1a0f08', 26, 'stroke-opacity=".07"'),
      ),
      ...[172, 228].map(
        (x) =>
          path(ellipse(x, 194, 5.6, 7), '#2b211d') +
          path(ellipse(x - 1.6, 191.4, 1.9), '#fff') +
          line(`M${x - 12} 176Q${x} ${kind === 'man' ? 170 : 168} ${x + 12} 176`, hair, kind === 'man' ? 5 : 3.4),
      ),
      line('M200 200Q205 216 198 218', darker(skin, 0.24), 2.6),
      line('M182 238Q200 252 218 238', kind === 'man' ? '#b0604f' : '#c4473f', 4.2),
      path(style.front, shade),
      line('M150 128C172 106 214 100 240 110', '#fff', 7, 'stroke-opacity=".13"'),
      kind === 'man' && id % 3 === 0
        ? line(`${ellipse(172, 195, 20, 17)}${ellipse(228, 195, 20, 17)}M192 193Q200 188 208 193`, '#39302b', 3.2)
        : '',
    ].join(''),
    400,
  );
}
