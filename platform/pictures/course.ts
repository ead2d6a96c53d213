/*
 * Splits a name at its hyphen into a key and a kind, and draws the matching picture of a course.
 * Topics have a table of their own, so they work for keys without a package; every other kind
 * needs one. Covers show the goods, the two lists show four lines of text, and what remains
 * becomes a low strip of colour. A key that isn't known gives undefined.
 */
import { drawGoods, type Goods } from './goods';
import { box, linear, path } from './paint';
import { drawCover } from './school';
import { words } from './signs';
import { svg } from './studio';

/**
 * Brand and scene are left out because the drawing functions add them.
 */
type Shown = Pick<Goods, 'shape' | 'colour' | 'finish' | 'metal'>;

const packages: Record<string, [title: string, ground: string, Shown]> = {
  bags: ['看懂一只包的来历', '#7a4a2b', { shape: 'flap', colour: 'cream', finish: 'quilt', metal: 'gold' }],
  watches: ['从表壳看到机芯', '#1f3a5f', { shape: 'diver', colour: 'navy', finish: 'links', metal: 'silver' }],
  shoes: ['一双鞋的二十处细节', '#4a3560', { shape: 'pump', colour: 'black', finish: 'patent', metal: 'gold' }],
  repair: ['亲手修好第一块表', '#24504a', { shape: 'chrono', colour: 'white', finish: 'links', metal: 'silver' }],
};
const tote: Shown = { shape: 'tote', colour: 'brown', finish: 'canvas', metal: 'gold' };
const handle: Shown = { shape: 'handle', colour: 'caramel', finish: 'grain', metal: 'gold' };

/** The words on the cover of what is sold, and its goods where no package of that name shows them. */
const topics: Record<string, [topic: string, Shown?]> = {
  bags: ['箱包鉴定'],
  watches: ['腕表鉴定'],
  shoes: ['鞋服鉴定'],
  repair: ['腕表维修'],
  store: ['门店经营', tote],
  practice: ['线下实操', handle],
  tour: ['市场游学', tote],
  hardware: ['五金刻字', handle],
  bargain: ['回收谈价', { shape: 'ring', colour: 'white', finish: 'smooth', metal: 'gold' }],
  care: ['换季养护', { ...handle, shape: 'bucket', colour: 'tan' }],
};

function drawTopic(key: string) {
  // The place in the table chooses the tone of the cover, so a new entry in the middle changes the
  // tones after it: "store" has 4 now.
  const tone = Object.keys(topics).indexOf(key);
  // An unknown key has tone -1 and gets the empty list, so no topic is found. "bags" has no goods
  // of its own and takes those of its package.
  const [topic, shown = packages[key]?.[2]] = (tone >= 0 && topics[key]) || [];
  return topic && shown && drawCover(tone, topic, { ...shown, brand: 'VELQUOR', scene: 0 });
}

/**
 * The keys are also the kinds that a name can end in. Four lines fit: the last box ends at 814 of
 * 900.
 */
const points = {
  intro: ['真品与仿品同框，逐项对比', '每节十分钟，学完就能上手', '助教批改作业，随时答疑', '考核通过，颁发结业证书'],
  offline: ['五天小班，每班不超过三十人', '每人经手一百件实物', '杭州、广州、成都、北京开班', '结业后可免费复训一次'],
};

/** The pictures of a course package: `bags-topic`, `bags-cover0`, `bags-banner`, `bags-intro`, `bags-offline`. */
export function drawCourse(name: string) {
  const [key = '', kind = ''] = name.split('-');
  if (kind === 'topic') return drawTopic(key);
  const look = Object.hasOwn(packages, key) ? packages[key] : undefined;
  if (!look) return undefined;
  const [title, colour, shown] = look;
  // "cover2" gives scene 2. A missing or unreadable number gives scene 0.
  if (kind.startsWith('cover'))
    return drawGoods({ ...shown, brand: 'VELQUOR', scene: Number(kind.slice(5)) || 0 }, 'front');
  const ground = path(box(0, 0, 750, 900), linear(`0 ${colour}, 1 #111a34`));
  // Past this line the kind can only be a key of points, which the lookup below relies on.
  if (kind !== 'intro' && kind !== 'offline') return svg(ground, 750, 200);
  const rows = points[kind].map(
    (text, index) =>
      path(box(60, 270 + index * 144, 630, 112, 20), '#fff', 'opacity="0.12"') +
      words(text, 375, 338 + index * 144, 34, '#fff', 2),
  );
  return svg(
    ground + words(kind === 'intro' ? title : '线下实操班', 375, 170, 58, '#f3dcb2', 4) + rows.join(''),
    750,
    900,
  );
}
