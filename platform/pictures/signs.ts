/*
 * Draws flat graphics as complete SVG strings: a brand tile, a shop emblem, a certificate and a
 * transfer slip. Each function lists its pieces from back to front and hands the joined string to
 * svg with the size of its canvas. Latin text mostly goes through lettering, while the Chinese
 * labels go through words, which other pictures import too. On the brand tile a name keeps size 40
 * up to eight characters and then shrinks to fit, so ten characters get 330 / 10 = 33.
 */
import { lettering } from './craft';
import { polished } from './materials';
import { box, darker, ellipse, group, lighter, line, linear, path, radial } from './paint';
import { svg } from './studio';

/** A maker's name on white. */
export const drawBrand = (name: string) =>
  svg(
    [
      path(box(0, 0, 400, 400), '#fff'),
      lettering((name[0] ?? '').toUpperCase(), 200, 224, 170, '#1c1a18'),
      line('M150 258H250', '#b99655', 2.4),
      lettering(name.toUpperCase(), 202, 306, Math.min(40, 330 / name.length), '#1c1a18'),
    ].join(''),
    400,
  );

/**
 * Each entry pairs a ground colour with a path on the 400 by 400 canvas. The paths are stroked,
 * not filled, and have to stay inside the ring of radius 152 around 200 200.
 */
const emblems = [
  [
    '#274b45',
    'M200 108C262 150 262 250 200 292C138 250 138 150 200 108ZM200 140V286M200 190L232 166M200 190L168 166M200 232L236 204M200 232L164 204',
  ],
  ['#7a2f38', 'M242 118A90 90 0 1 0 286 232A76 76 0 1 1 242 118ZM262 150l6 16l16 6l-16 6l-6 16l-6 -16l-16 -6l16 -6Z'],
  ['#2b3c5c', 'M100 250L168 142L206 204L236 160L300 250M116 276H284M142 298H258'],
  ['#a0683a', 'M128 286V176A72 72 0 0 1 272 176V286M160 286V186A40 40 0 0 1 240 186V286M108 286H292'],
  ['#4b4468', 'M200 110L282 172L250 282H150L118 172ZM118 172H282M200 110L164 172L200 282L236 172Z'],
  [
    '#33363c',
    'M120 200C146 160 174 160 200 200C226 240 254 240 280 200M120 236C146 196 174 196 200 236C226 276 254 276 280 236M120 164C146 124 174 124 200 164C226 204 254 204 280 164',
  ],
] as const;

/** A shop's sign: one gold emblem on its colour. */
export function drawShop(id: number) {
  // The id wraps round the list, so with six emblems id 8 takes index 2. A negative id such as -1
  // finds no entry and falls back to the first.
  const [colour, emblem] = emblems[id % emblems.length] ?? emblems[0];
  // Ring and emblem use the same gold at the same angle, so the shine runs alike across both.
  return svg(
    path(box(0, 0, 400, 400), linear(`0 ${lighter(colour, 0.14)}, 1 ${darker(colour, 0.3)}`, -30)) +
      line(ellipse(200, 200, 152), polished('gold', 40), 3) +
      line(emblem, polished('gold', 40), 8),
    400,
  );
}

/** What the platform writes about a thing it has found genuine. */
export const drawCertificate = (id: number) =>
  svg(
    [
      path(box(0, 0, 800, 1120), linear('0 #fdfbf6, 1 #f1ead9')),
      line(box(36, 36, 728, 1048, 8), '#b99655', 4),
      line(box(52, 52, 696, 1016, 4), '#b99655', 1.5),
      group(
        'translate(400 190)',
        path(ellipse(0, 0, 62), polished('gold', 40)),
        line('M-26 2L-6 22L30 -20', '#fff', 11),
      ),
      words('鉴定证书', 400, 340, 62, '#2b2620', 12),
      lettering('CERTIFICATE OF AUTHENTICITY', 400, 388, 20, '#9c7a3d'),
      ...['送检物品', '鉴定结论', '鉴定机构', '证书编号'].map((title, row) => {
        // The values match the titles by position, so both lists must keep the same order and
        // length. The id is added to the base number, not appended: id 42 gives VQ20260042.
        const values = ['详见物品照片', '符合品牌工艺特征', 'Velquor 鉴定中心', `VQ${String(20260000 + id)}`];
        // The rows sit at 500, 592, 684 and 776. The last rule is therefore at 808, clear of the
        // stamp, whose circle starts at 950 − 84 = 866.
        const y = 500 + row * 92;
        // Both texts are centred on their x because words anchors in the middle by default.
        return (
          words(title, 190, y, 28, '#8b8170') +
          words(values[row] ?? '', 480, y, 30, '#2b2620') +
          line(`M120 ${y + 32}H680`, '#ddd2ba', 1.5)
        );
      }),
      group(
        'translate(580 950) rotate(-14)',
        line(ellipse(0, 0, 84), '#b8322e', 6, 'stroke-opacity=".8"'),
        path('M0 -34L9 -11H34L14 4L21 28L0 14L-21 28L-14 4L-34 -11H-9Z', '#b8322e', 'fill-opacity=".8"'),
        words('鉴定专用章', 0, 62, 20, '#b8322e'),
      ),
      path(ellipse(200, 200, 400), radial('0 #fff 0.5, 1 #fff 0')),
    ].join(''),
    800,
    1120,
  );

/** What a bank's app shows after a transfer. */
export const drawSlip = () =>
  svg(
    [
      path(box(0, 0, 800, 800), '#e6f0fa'),
      path(box(80, 70, 640, 660, 28), '#fff'),
      path(ellipse(400, 190, 56), '#16bf6d'),
      line('M374 192L394 212L428 172', '#fff', 12),
      words('转账成功', 400, 320, 52, '#111a34', 4),
      ...['收款户名', '收款账号', '转账金额', '交易时间'].map(
        (label, row) =>
          words(label, 130, 430 + row * 76, 32, '#858b9c', 0, '') +
          path(box(380 + (row % 2) * 70, 406 + row * 76, 290 - (row % 2) * 70, 26, 13), '#e2e4ea'),
      ),
    ].join(''),
  );

/**
 * As a const declared below its users, this exists only once the module has finished loading, so
 * drawCertificate and drawSlip must not be called before that. The last parameter replaces the
 * default anchor: drawSlip passes an empty string so that its labels start at x instead of being
 * centred on it.
 */
export const words = (
  text: string,
  x: number,
  y: number,
  size: number,
  colour: string,
  spacing = 0,
  more = 'text-anchor="middle"',
) =>
  `<text x="${x}" y="${y}" font-family="'PingFang SC', 'Noto Sans CJK SC', 'Microsoft YaHei', sans-serif" font-size="${size}" letter-spacing="${spacing}" fill="${colour}" ${more}>${text}</text>`;
