/*
 * Draws the pictures for the pages of an authentication service: guides, sample goods pages, long
 * introductions, coupons, signatures and portraits of experts. `drawIdent` is the way in: it reads
 * an expert's number from the name or looks the name up in `drawings`, whose entries are
 * functions, so a picture is drawn only when asked for. The larger pictures are put together from
 * finished ones, which `inset` places and `photo` also clips, on a white `sheet` or a plain `svg`.
 * Nothing is random, so the same name gives the same layout each time.
 */
import { drawCode } from '../h5/poster';
import { drawGoods, frontOf, type Goods, type View } from './goods';
import { box, darker, ellipse, group, lighter, line, linear, path, radial, within } from './paint';
import { drawPerson } from './people';
import { drawCertificate, words } from './signs';
import { svg } from './studio';

const left = 'text-anchor="start"';
const boldLeft = `${left} font-weight="bold"`;
const bold = 'text-anchor="middle" font-weight="bold"';
const ink = '#111a34';
const grey = '#858b9c';
const blue = '#028bfe';

/**
 * The sample goods are shared by the guides, the introduction, the numbered pages and the single
 * pictures, so a change to one of them shows in many places.
 */
const bag: Goods = { brand: 'CORVELLE', shape: 'flap', colour: 'black', finish: 'quilt', metal: 'gold', scene: 1 };
const pinkBag: Goods = { ...bag, colour: 'pink', scene: 3 };
const watch: Goods = { brand: 'HALVERN', shape: 'diver', colour: 'navy', finish: 'links', metal: 'silver', scene: 2 };
const ring: Goods = { brand: 'SELENQUE', shape: 'ring', colour: 'green', finish: 'smooth', metal: 'gold', scene: 0 };
const coat: Goods = { brand: 'WRENMOOR', shape: 'coat', colour: 'tan', finish: 'wool', metal: 'gold', scene: 4 };
const pump: Goods = { brand: 'STRADELLO', shape: 'pump', colour: 'red', finish: 'patent', metal: 'gold', scene: 5 };

/** A whole picture as a part of another. */
const inset = (picture: string, x: number, y: number, width: number, height = width) =>
  picture.replace(/width="\d+" height="\d+"/, `x="${x}" y="${y}" width="${width}" height="${height}"`);

/**
 * `inset` rewrites only the first width and height pair in the text, and only if both are whole
 * numbers; that pair has to be the picture's own. The clip uses the same square as the placed
 * picture, so the rounded corners fall exactly on its edges.
 */
const photo = (goods: Goods, view: View, x: number, y: number, size: number, r = 20) =>
  within(box(x, y, size, size, r), inset(drawGoods(goods, view), x, y, size));

const badge = (x: number, y: number, isGood: boolean) =>
  path(ellipse(x, y, 26), isGood ? '#16bf6d' : '#ff4a50') +
  line(isGood ? `M${x - 11} ${y}l8 9l15 -17` : `M${x - 9} ${y - 9}l18 18M${x + 9} ${y - 9}l-18 18`, '#fff', 5);

const sheet = (width: number, height: number, ...content: string[]) =>
  svg(path(box(0, 0, width, height, 24), '#fff') + content.join(''), width, height);

/** One good photo, and three as they shouldn't be. */
function clearPhotos() {
  // Each fault is made from the same pink bag: a dark sheet over the photo, a tiny bag on an empty
  // square, and a white glow on top. The tiny one is `frontOf` without a backdrop; at scale .085
  // an 800 wide drawing becomes 68, so starting at 296 744 centres it on 330 778, the middle of
  // its square.
  const faults = [
    [
      '光线太暗',
      photo(pinkBag, 'front', 32, 684, 188) + path(box(32, 684, 188, 188, 20), '#0a0a12', 'fill-opacity=".66"'),
    ],
    [
      '离得太远',
      path(box(236, 684, 188, 188, 20), '#dccbc4') +
        group('translate(296 744) scale(.085)', frontOf({ ...pinkBag, scene: 3 })),
    ],
    [
      '反光严重',
      photo(pinkBag, 'front', 440, 684, 188) + path(ellipse(530, 772, 96), radial('0 #fff 1, 0.45 #fff 0.9, 1 #fff 0')),
    ],
  ];
  return sheet(
    660,
    968,
    photo(pinkBag, 'front', 32, 32, 596),
    badge(590, 70, true),
    path(box(32, 560, 596, 68, 0), '#111a34', 'fill-opacity=".5"'),
    words('光线均匀 · 背景干净 · 占满画面', 330, 604, 28, '#fff'),
    ...faults.map(([text = '', drawn = ''], index) => {
      // The middle of each small square: 126, 330 and 534, that is 94 to the right of its left
      // edge. The badge and the caption are both placed from it.
      const x = 126 + index * 204;
      return drawn + badge(x + 70, 708, false) + words(text, x, 912, 26, grey);
    }),
  );
}

/** The views by which a bag is judged. */
function photoPoints() {
  const points: [View, string][] = [
    ['front', '正面整体 *'],
    ['back', '背面整体 *'],
    ['detail', '皮料与走线 *'],
    ['label', '标牌与编号 *'],
    ['angle', '侧面与底部'],
    ['set', '包装与配件'],
  ];
  return sheet(
    660,
    1194,
    ...points.map(([view, text], index) => {
      // Two columns, filled row by row: index 3 gives x 32 + 306 = 338 and y 32 + 384 = 416. The
      // height of the sheet is fixed for three rows, so a seventh point needs a taller one.
      const x = 32 + (index % 2) * 306;
      const y = 32 + Math.floor(index / 2) * 384;
      return photo(bag, view, x, y, 290) + words(text, x + 145, y + 338, 28, ink);
    }),
  );
}

/** What happens to an order, down to its certificate. */
function progress() {
  const steps = [
    ['提交图片并支付', '图片越完整，等待越短'],
    ['鉴定师依次查看', '三位鉴定师独立给出意见'],
    ['补充图片', '仅在个别部位看不清时需要'],
    ['得到鉴定结果', '结果与证书长期保存在订单里'],
  ];
  // The line comes first so that the circles cover it. It runs from the first circle at 92 to the
  // fourth at 92 + 3 * 150 = 542, so its end must move if a step is added.
  return sheet(
    660,
    1232,
    line('M72 92V542', '#c9e3ff', 4),
    ...steps.map(([title = '', text = ''], index) => {
      const y = 92 + index * 150;
      return [
        path(ellipse(72, y, 30), blue),
        words(String(index + 1), 72, y + 11, 30, '#fff', 0, bold),
        words(title, 132, y, 32, ink, 0, boldLeft),
        words(text, 132, y + 44, 26, grey, 0, left),
      ].join('');
    }),
    path(box(32, 660, 596, 540, 20), '#eef4fb'),
    inset(drawCertificate(18), 160, 700, 340, 476),
  );
}

/** A goods page of the workbench; `isPassed`: as it is after the authentication. */
function goodsPage(isPassed: boolean) {
  const width = 694;
  const middle = width / 2;
  // Both states share one layout and differ only in the strip across the foot of the photo and in
  // the button. Before the check a dashed frame marks the button, 12 wider on each side; after it
  // the button is grey and the strip tells the result. The strip is drawn after the photo, or it
  // would be hidden, and ends with it at 632.
  return sheet(
    width,
    996,
    path(box(0, 0, width, 996, 24), '#f7f8fa'),
    path(box(0, 0, width, 92, 24), '#fff'),
    line(box(1, 1, width - 2, 994, 24), '#e2e4ea', 2),
    words('库存商品详情', middle, 58, 30, ink, 0, bold),
    inset(drawGoods(bag, 'front'), middle - 260, 112, 520),
    path(box(24, 652, width - 48, 190, 20), '#fff'),
    words('小号菱格链条包 黑色', 52, 710, 30, ink, 0, boldLeft),
    words('¥25,600', 52, 762, 34, '#ff4a50', 0, boldLeft),
    words('库存 1 件 · 98新', 52, 808, 25, grey, 0, left),
    isPassed
      ? path(box(middle - 260, 560, 520, 72, 0), '#0e2350', 'fill-opacity=".8"') +
          badge(middle - 190, 596, true) +
          words('图片鉴定通过 · 查看结果', middle + 20, 606, 28, '#fff')
      : line(box(width - 356, 868, 324, 104, 60), '#ff8547', 5, 'stroke-dasharray="12 12"'),
    path(box(width - 344, 880, 300, 80, 40), isPassed ? '#c5cad5' : blue),
    words(isPassed ? '已鉴定' : '图片鉴定', width - 194, 931, 30, '#fff', 0, bold),
  );
}

/**
 * The texts are drawn one to a row, 48 apart, from 164 below the top of the chapter. Two rows end
 * above the photo at 254; a third would sit at 260 and be covered by it.
 */
const chapters: [title: string, lines: string[], goods: Goods, view: View][] = [
  ['逐项检测，不只看真假', ['材质、五金、刻印、走线逐项记录，', '每一项都写进检测报告。'], bag, 'detail'],
  ['显微镜下的细节', ['放大六十倍查看皮料纹理与印刷边缘，', '仿制工艺无处可藏。'], bag, 'label'],
  ['腕表：开盖查机芯', ['核对机芯编号与夹板打磨，', '同时测出走时误差。'], watch, 'back'],
  ['珠宝：成分看得见', ['无损测出贵金属含量，', '主石的净度与颜色一并注明。'], ring, 'detail'],
  ['鞋服：从面料到针脚', ['面料成分、洗标与针距，', '与正品资料库逐一比对。'], coat, 'label'],
  ['一物一牌，随时溯源', ['检测合格的商品挂上专属标牌，', '买家扫码就能看到报告。'], pinkBag, 'set'],
  ['送检很简单', ['预约上门取件，或自行寄出，', '物流全程保价。'], pump, 'set'],
  ['报告跟着商品走', ['商品上架、转售、寄卖时，', '报告自动显示在详情页。'], watch, 'front'],
];

/** The Quor testing service from top to bottom. */
function introduction() {
  const height = 8793.426;
  const head = 1000;
  // What the head and the closing line leave is shared out evenly: (8793.426 - 1000 - 160) / 8 is
  // about 954 for each chapter. A photo ends 254 + 630 = 884 below the chapter's top, so eight
  // fit, but a ninth chapter would cut the step to about 848 and the next background would cover
  // the foot of each photo.
  const step = (height - head - 160) / chapters.length;
  return svg(
    [
      path(box(0, 0, 750, height), '#fff'),
      path(box(0, 0, 750, head), linear('0 #0e2350, 1 #2a5cab')),
      words('QUOR', 375, 150, 34, '#9ec5ff', 16),
      words('更快、更放心的', 375, 246, 62, '#fff', 2, bold),
      words('二奢检测', 375, 330, 62, '#fff', 2, bold),
      photo(bag, 'front', 125, 410, 500, 32),
      ...chapters.map(([title, texts, goods, view], index) => {
        const y = head + index * step;
        return [
          path(box(0, y, 750, step), index % 2 ? '#f3f7fc' : '#fff'),
          words(String(index + 1).padStart(2, '0'), 60, y + 96, 44, '#9ec5ff', 0, boldLeft),
          words(title, 130, y + 94, 42, ink, 0, boldLeft),
          ...texts.map((text, row) => words(text, 60, y + 164 + row * 48, 30, '#41485d', 0, left)),
          photo(goods, view, 60, y + 254, 630, 28),
        ].join('');
      }),
      words('让每一件好物，都说得清来历', 375, height - 68, 32, grey),
    ].join(''),
    750,
    height,
  );
}

/**
 * The two small circles sit on the ticket's side edges, at 57 and 57 + 500, in a red close to the
 * background, so they look like punched notches. They share y 460 with the dashed tear line and
 * must move with it.
 */
const coupon = () =>
  svg(
    [
      path(box(0, 0, 614, 760, 36), linear('0 #ff7d41, 1 #ff4a50')),
      within(box(0, 0, 614, 760, 36), path(ellipse(307, 120, 420, 260), '#fff', 'fill-opacity=".12"')),
      words('商学院满减券', 307, 118, 54, '#fff', 2, bold),
      words('商学院课程满 199 可用', 307, 172, 28, '#ffe9dd'),
      path(box(57, 226, 500, 340, 28), '#fffaf2'),
      path(ellipse(57, 460, 20) + ellipse(557, 460, 20), '#ff5f49'),
      line('M92 460H522', '#f3c9a5', 3, 'stroke-dasharray="10 12"'),
      words('¥', 196, 388, 56, '#ff4a50', 0, bold),
      words('30', 320, 392, 150, '#ff4a50', 0, bold),
      words('领取后 30 天内有效', 307, 524, 28, '#a0683a'),
      path(box(127, 616, 360, 92, 46), linear('0 #fff4d0, 1 #ffd98a')),
      words('去领取', 307, 676, 36, '#a63a1c', 2, bold),
    ].join(''),
    614,
    760,
  );

const names = [
  '沈',
  '顾',
  '陆',
  '苏',
  '林',
  '韩',
  '秦',
  '许',
  '叶',
  '宋',
  '方',
  '程',
  '谢',
  '温',
  '江',
  '白',
  '傅',
  '俞',
  '章',
  '罗',
];

/** An expert with name and years of practice. */
function expert(id: number) {
  // All of it follows from the number, so an expert keeps face, name and years from page to page.
  // Odd numbers are women. The years run from 8 to 20: for 7, 35 % 13 is 9, which makes 17. Names
  // repeat after twenty.
  const kind = id % 2 ? 'woman' : 'man';
  return svg(
    [
      inset(drawPerson(kind, id + 3), 0, 0, 400),
      path(box(0, 300, 400, 228), linear(`0 ${darker('#2a5cab', 0.2)} 0, 0.4 #16305f 1, 1 #0e2350 1`)),
      words(`${names[id % names.length]}老师`, 200, 432, 46, '#fff', 2, bold),
      words(`从业${8 + ((id * 5) % 13)}年`, 200, 484, 32, '#c9e3ff'),
    ].join(''),
    400,
    528,
  );
}

/**
 * Places are shares of the width and height, so one layout serves both the square and the wider
 * card; the bag stays at half size in either.
 */
const card = (width: number, height: number) =>
  svg(
    [
      path(box(0, 0, width, height), linear(`0 #0e2350, 1 ${lighter('#2a5cab', 0.1)}`, -30)),
      group(`translate(${width / 2} ${height * 0.42}) scale(.5) translate(-400 -400)`, frontOf(bag)),
      words('专家在线鉴定', width / 2, height * 0.88, 52, '#fff', 4, bold),
    ].join(''),
    width,
    height,
  );

type Chapter = [title: string, text: string, goods: Goods, view: View];

/** A page with a heading, one sentence and a photo that takes what room is left. */
function chapterPage([title, text, goods, view]: Chapter, width: number, height: number) {
  // The photo is limited by the width or by the height, whichever is tighter, and the block of
  // text and photo is then centred. At 750 by 768 the size is min(630, 508) = 508 and the top is
  // (768 - 508 - 170) / 2 = 45. A page of 260 or less would leave no photo.
  const size = Math.min(width - 120, height - 260);
  const top = (height - size - 170) / 2;
  return svg(
    [
      path(box(0, 0, width, height), linear('0 #eaf3ff, 1 #ffffff')),
      words(title, width / 2, top + 50, 48, ink, 2, bold),
      words(text, width / 2, top + 116, 28, '#41485d'),
      photo(goods, view, (width - size) / 2, top + 170, size, 28),
    ].join(''),
    width,
    height,
  );
}

/**
 * Numbers count from 1 in list order, so putting a page in the middle renames those after it.
 */
const pagesOf = (name: string, width: number, pages: [height: number, ...Chapter][]) =>
  Object.fromEntries(
    pages.map(([height, ...chapter], at) => [`${name}-${at + 1}`, () => chapterPage(chapter, width, height)]),
  );

/** A photo point: how it is done, and below that on other goods. */
function shootingPage(title: string, text: string, view: View, height: number) {
  // As many photos as fit at 560 apiece, but at least one, then spread over the full height. A
  // height of 2630 gives floor(2390 / 560) = 4 photos, a step of 597.5 and a size of 573.5, which
  // leaves a gap of 24. A low page with a single photo takes its size from its step instead of
  // 610.
  const count = Math.max(1, Math.floor((height - 240) / 560));
  const step = (height - 240) / count;
  const size = Math.min(610, step - 24);
  return sheet(
    690,
    height,
    words(title, 40, 96, 44, ink, 0, boldLeft),
    words(text, 40, 160, 28, '#41485d', 0, left),
    ...Array.from({ length: count }, (_, at) => {
      const goods: Goods = { ...bag, colour: (['black', 'pink', 'tan', 'navy'] as const)[at % 4] ?? 'black' };
      const [x, y] = [(690 - size) / 2, 210 + at * step];
      return photo(goods, view, x, y, size) + badge(x + size - 50, y + 50, true);
    }),
  );
}

/**
 * The last number is half the height of the page, doubled where `drawings` calls `shootingPage`.
 * The place in the list becomes the number in the name, `shooting-1` onwards, so the order matters
 * to whoever asks for them.
 */
const shooting: [title: string, text: string, view: View, points: number][] = [
  ['正面整体', '物品居中、完整入镜，在自然光下拍摄', 'front', 856],
  ['背面整体', '与正面保持同样的距离和光线', 'back', 830],
  ['品牌标识', '镜头正对标识，字体边缘清晰', 'label', 1265],
  ['五金刻印', '擦去指纹，避开反光', 'engraving', 1315],
  ['编码', '翻开内衬，拍全每一位字符', 'code', 840],
  ['走线细节', '靠近拍摄，看得清每一针', 'stitches', 639],
  ['拉链', '拉头的正反两面都要拍', 'zip', 793],
  ['皮料纹理', '关闭闪光灯、滤镜和美颜', 'detail', 793],
  ['侧面', '拍出包型和边油', 'angle', 807],
  ['内部标签', '展平后再拍，不要遮挡文字', 'care', 807],
  ['身份卡', '卡号要和包内的编码一致', 'card', 932],
  ['包装附件', '附件放在一起，拍一张全景', 'set', 819],
];

/**
 * A name added here can be asked for at once. The spread groups make numbered names, and a later
 * entry would replace an earlier one of the same name.
 */
const drawings: Record<string, () => string> = {
  bag: () => drawGoods(bag, 'front'),
  watch: () => drawGoods(watch, 'front'),
  jewellery: () => drawGoods(ring, 'front'),
  clothes: () => drawGoods(coat, 'front'),
  shoes: () => drawGoods(pump, 'front'),
  'guide-1': clearPhotos,
  'guide-2': photoPoints,
  'guide-3': progress,
  'describe-1': () => goodsPage(false),
  'describe-2': () => svg(inset(goodsPage(true), 28, 0, 694, 996), 750, 996),
  quor: introduction,
  ...pagesOf('physical', 750, [
    [860, '实物鉴定', '寄到检测中心，由多位鉴定师上手复核', bag, 'front'],
    [768, '逐项查验', '皮料、五金、刻印和走线一项不漏', pinkBag, 'engraving'],
    [896, '出具意见书后寄回', '下单 · 寄出 · 鉴定 · 回寄，全程可查', watch, 'front'],
  ]),
  ...pagesOf('listing', 750, [
    [1114, '中检挂牌鉴定', '第三方机构检验，结论更有说服力', bag, 'front'],
    [1114, '一物一扣', '通过鉴定的物品加挂防伪扣', watch, 'detail'],
    [1094, '扫码溯源', '扫描防伪扣上的二维码即可查看结果', ring, 'front'],
  ]),
  ...Object.fromEntries(
    shooting.map(([title, text, view, points], at) => [
      `shooting-${at + 1}`,
      () => shootingPage(title, text, view, points * 2),
    ]),
  ),
  // At scale .4 the drawing's middle lands on 29 + 160 = 189, half of 378. The measuring line from
  // 70 to 308 is centred on the same 189, so bag and line must move together.
  measuring: () =>
    svg(
      group('translate(29 -10) scale(.4)', frontOf(bag)) + line('M70 300v28M308 300v28M70 314H308', blue, 5),
      378,
      346,
    ),
  ...Object.fromEntries(
    ['沈知行', '顾清', '陆远舟'].map((name, at) => [
      `signature-${at + 1}`,
      () => svg(words(name, 87, 46, 42, ink, 2, 'text-anchor="middle" font-style="italic"'), 174, 62),
    ]),
  ),
  coupon,
  share: () => card(600, 600),
  'share-icon': () => card(500, 400),
  'service-code': () => drawCode('https://work.weixin.example/velquor-ident'),
  'erp-code': () => drawCode('https://work.weixin.example/velquor-erp'),
};

/** The pictures of the authentication service's own pages, and its experts: `expert-7`. */
export function drawIdent(name: string) {
  // Experts are matched first, by pattern, as they have no entries of their own. Other names must
  // be own keys, so `constructor` gives undefined like any unknown name.
  const [, id] = /^expert-(\d+)$/.exec(name) ?? [];
  if (id) return expert(Number(id));
  return Object.hasOwn(drawings, name) ? drawings[name]?.() : undefined;
}
