/*
 * Holds a table from names to functions that draw contact codes, size and colour labels, an
 * outline of a shoe and the step-by-step guides, and draws the one that is asked for. The guides
 * aren't written out: each entry in the list of steps becomes one, and its place there gives both
 * its number and its name. An unknown name gives undefined.
 */
import { drawCode } from '../h5/poster';
import { frontOf, type Goods } from './goods';
import { box, group, line, linear, path } from './paint';
import { words } from './signs';
import { svg } from './studio';

/**
 * Only the height varies. The white card keeps 70 above and below, and the framed mark is placed
 * from the middle, so it stays centred at 404 as well as at 468.
 */
const label = (mark: string, height: number) =>
  svg(
    path(box(0, 0, 710, height), '#f3ece2') +
      path(box(90, 70, 530, height - 140, 16), '#fff') +
      words('OSTRELLE', 355, 140, 34, '#41485d', 8) +
      line(box(255, height / 2 - 26, 200, 76, 10), '#028bfe', 4) +
      words(mark, 355, height / 2 + 28, 44, '#111a34', 2),
    710,
    height,
  );

const bag: Goods = { brand: 'CORVELLE', shape: 'flap', colour: 'caramel', finish: 'quilt', metal: 'gold', scene: 0 };

/**
 * Transforms work from right to left: the middle of the bag, 400 400, moves to the origin, shrinks
 * to .3 and lands on 323 134. 323 is half the width of the card, and the four blue corners are
 * centred on it too.
 */
const framedBag = () =>
  group('translate(323 134) scale(.3) translate(-400 -400)', frontOf(bag)) +
  line('M190 70V26H234M412 26H456V70M456 190V234H412M234 234H190V190', '#028bfe', 6);

/** Three options, of which the first are chosen. */
const options = (texts: string[], chosen = 1) =>
  texts
    .map((text, place) => {
      // With chosen at 2, places 0 and 1 are blue and place 2 is grey. The boxes start at 32, 232
      // and 432, and the last ends at 614, which leaves 32 on the right of a card 646 wide.
      const [ground, colour] = place < chosen ? ['#e6f4ff', '#028bfe'] : ['#f6f7f9', '#41485d'];
      return path(box(32 + place * 200, 84, 182, 92, 14), ground) + words(text, 123 + place * 200, 141, 30, colour);
    })
    .join('');

/** What each step says, the part of the form that it shows, and where its card stands: above the step's buttons. */
const steps: [text: string, part: () => string, top: number][] = [
  ['先选择商品的品类', () => options(['箱包', '腕表', '首饰']), 760],
  ['按示意图拍摄商品', framedBag, 680],
  ['选择商品的成色', () => options(['全新/N级', '99新/S级', '98新/A级']), 760],
  ['选择商品的品牌', () => options(['珂薇尔', '奥瑟莉', '贝丽桑']), 290],
  ['勾选随附的配件', () => options(['盒子', '防尘袋', '票据'], 2), 370],
  [
    '写下说明后提交估价',
    () =>
      path(box(32, 32, 582, 92, 14), '#f6f7f9') +
      words('专柜购入，边角有轻微磨损', 56, 88, 28, '#41485d', 0, '') +
      path(box(32, 148, 582, 80, 16), '#028bfe') +
      words('提交估价', 323, 199, 30, '#fff'),
    690,
  ],
];

/**
 * The names "guide-1" to "guide-6" come from the spread at the end, so reordering the steps
 * renames them. A guide hangs its two lines of text 140 and 60 above its card: with a top of 290
 * they stand at 150 and 230.
 */
const drawings: Record<string, () => string> = {
  'specialist-1': () => drawCode('https://work.weixin.example/velquor-recycle-1'),
  'specialist-2': () => drawCode('https://work.weixin.example/velquor-recycle-2'),
  reviewer: () => drawCode('https://work.weixin.example/velquor-bidding'),
  'size-1': () => label('MINI', 404),
  'size-2': () => label('MINI', 468),
  'color-1': () => label('0S', 404),
  'color-2': () => label('0S', 440),
  'shoe-frame': () => svg(line('M110 280Q220 360 330 300Q440 420 660 460Q710 480 700 540H100Z', '#fff', 6)),
  ...Object.fromEntries(
    steps.map(([text, part, top], index) => [
      `guide-${index + 1}`,
      () =>
        svg(
          path(box(0, 0, 750, 1624), linear('0 #1d2b52, 1 #111a34')) +
            words(`第 ${index + 1} 步`, 375, top - 140, 32, '#7cc0ff') +
            words(text, 375, top - 60, 48, '#fff') +
            group(`translate(52 ${top})`, path(box(0, 0, 646, 260, 24), '#fff'), part()),
          750,
          1624,
        ),
    ]),
  ),
};

/** The contact codes, guides and examples of estimates and bids. */
export const drawEstimate = (name: string) => (Object.hasOwn(drawings, name) ? drawings[name]?.() : undefined);
