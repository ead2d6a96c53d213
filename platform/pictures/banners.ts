/*
 * Draws the wide advertising pictures, 1050 by 420, from a table of texts, colours and goods. A
 * name picks an entry, and the drawing lays a tinted background, then the goods on the right, then
 * the words and the button on the left. The goods are the same drawings as elsewhere, shrunk to
 * fit. The activities refer to entries here by name, as with 'trade' and 'school', and state the
 * same size.
 */
import { frontOf, type Goods } from './goods';
import { box, darker, ellipse, group, lighter, linear, path, radial } from './paint';
import { words } from './signs';
import { svg } from './studio';

/**
 * The brand and the scene are left out because drawBanner sets them alike for all goods.
 */
type Shown = Pick<Goods, 'shape' | 'colour' | 'finish' | 'metal'>;
interface Banner {
  title: string;
  text: string;
  button: string;
  /**
   * A hex value for the background, whereas the colour of the goods is a name such as 'cream'.
   */
  colour: string;
  goods: Shown[];
}

/**
 * Entries spread these three and override what differs, so a change here reaches each banner that
 * keeps the field.
 */
const bag: Shown = { shape: 'flap', colour: 'cream', finish: 'quilt', metal: 'gold' };
const watch: Shown = { shape: 'diver', colour: 'navy', finish: 'links', metal: 'silver' };
const ring: Shown = { shape: 'ring', colour: 'white', finish: 'smooth', metal: 'gold' };

const banners: Record<string, Banner> = {
  identify: {
    title: '专家在线鉴定',
    text: '拍照上传 · 最快 10 分钟出结果',
    button: '立即鉴定',
    colour: '#24405f',
    goods: [{ ...bag, colour: 'caramel', finish: 'grain' }],
  },
  trade: {
    title: '同行货源 每日上新',
    text: '千家实体店 · 平台担保交易',
    button: '去看看',
    colour: '#7c3140',
    goods: [{ ...bag, shape: 'handle', colour: 'grey', finish: 'grain' }, watch],
  },
  school: {
    title: 'Quor商学院',
    text: '从鉴定到开店的系统课程',
    button: '免费试听',
    colour: '#2f4d45',
    goods: [{ ...bag, shape: 'tote', finish: 'canvas', colour: 'brown' }],
  },
  member: {
    title: '会员全年特权',
    text: '鉴定卡 · 行情查询 · 专属客服',
    button: '开通会员',
    colour: '#3a3128',
    goods: [ring],
  },
  newcomer: {
    title: '新人专享礼',
    text: '鉴定卡 · 查价次数 · 会员体验',
    button: '立即领取',
    colour: '#b4453c',
    goods: [bag],
  },
  care: {
    title: '奢侈品养护',
    text: '清洁 · 补色 · 五金翻新',
    button: '预约养护',
    colour: '#8a6a45',
    goods: [{ shape: 'pump', colour: 'black', finish: 'patent', metal: 'gold' }],
  },
  live: {
    title: '今晚八点 腕表专场',
    text: '主播讲解 · 一件一鉴',
    button: '预约直播',
    colour: '#2c2f52',
    goods: [{ ...watch, shape: 'chrono', colour: 'white' }, watch],
  },
  exhibition: {
    title: '二奢行业交流展',
    text: '杭州站 · 百家展商',
    button: '领取门票',
    colour: '#54406b',
    goods: [{ ...bag, shape: 'hobo', colour: 'lilac', finish: 'grain' }],
  },
  chain: {
    title: 'Plessa 连锁',
    text: '您身边的二奢好店',
    button: '品牌名店',
    colour: '#2b2622',
    goods: [{ ...bag, colour: 'black' }, ring],
  },
  alumni: {
    title: '校友云仓',
    text: '海量货品资源，尽在校友仓',
    button: '校友专享',
    colour: '#24405f',
    goods: [{ ...bag, shape: 'tote', colour: 'tan', finish: 'grain' }, watch],
  },
  franchise: {
    title: '加盟货链通',
    text: '加盟货源 云端共享',
    button: '加盟专享',
    colour: '#6b2f2f',
    goods: [bag, ring],
  },
  procurement: {
    title: 'Plessa 定向采购',
    text: '高价回收，重金求购',
    button: '我要供货',
    colour: '#37606b',
    goods: [watch],
  },
  consign: {
    title: '闲置寄卖 省心变现',
    text: '上门取件 · 7 天回款',
    button: '我要寄卖',
    colour: '#37606b',
    goods: [{ ...bag, shape: 'bucket', colour: 'tan', finish: 'grain' }],
  },
};

export function drawBanner(name: string) {
  // A plain lookup would also find inherited names such as 'constructor'; only the table's own
  // keys count.
  const banner = Object.hasOwn(banners, name) ? banners[name] : undefined;
  // An unknown name gives undefined, which the caller has to handle.
  if (!banner) return;
  const { title, text, button, colour, goods } = banner;
  const light = '#f2dfb6';
  // Each drawing is moved so that 400, 400 is its origin, shrunk to .47, then placed; the
  // transforms apply from right to left. A single item is centred at 800, two at 690 and 910. A
  // third would be centred at 1130, beyond the right edge, so two is the limit. The button's words
  // are placed at 162, the middle of a box that starts at 64 and is 196 wide.
  return svg(
    [
      path(box(0, 0, 1050, 420), linear(`0 ${lighter(colour, 0.2)}, 1 ${darker(colour, 0.3)}`, -60)),
      path(ellipse(800, 190, 400), radial('0 #fff 0.34, 1 #fff 0')),
      path(ellipse(800, 470, 330, 120), '#fff', 'fill-opacity=".1"'),
      ...goods.map((item, index) =>
        group(
          `translate(${goods.length > 1 ? 690 + index * 220 : 800} 200) scale(.47) translate(-400 -400)`,
          frontOf({ ...item, brand: 'VELQUOR', scene: 0 }),
        ),
      ),
      words(title, 64, 160, 56, '#fff', 2, 'font-weight="bold"'),
      words(text, 66, 222, 27, '#fff', 1, 'fill-opacity=".82"'),
      path(box(64, 268, 196, 64, 32), linear(`0 ${lighter(light, 0.3)}, 1 ${light}`)),
      words(button, 162, 310, 27, darker(colour, 0.3), 1),
    ].join(''),
    1050,
    420,
  );
}
