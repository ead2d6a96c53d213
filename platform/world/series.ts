/*
 * Turns a compact table of series and styles into two flat lists: catalogue records, and models
 * with one entry for each colour of a style. `makeSeries` walks the table once; a row's heading
 * gives the brand and the names, its first style gives the category, and each style then adds its
 * record and its models. The brands have to exist beforehand, since they are looked up by name.
 * Models point to the same series and style objects that stand in the catalogue list, so a change
 * to one shows in both.
 */
import { type GoodsPicture, goodsPath, pictureUrl } from '../pictures';
import type { Brand } from './brands';
import { kinds } from './categories';

/** A series of a brand (`pid` 0) or one of its styles. */
interface Series {
  /**
   * Series count from 1001 in table order. A style has its series' id times ten plus its place
   * from 0: the third style of the second series is 10022.
   */
  id: number;
  /**
   * For a style, the `id` of its series.
   */
  pid: number;
  brand_id: number;
  /**
   * Taken from the first style of the row and given to the series and all its styles, so one row
   * should not mix categories.
   */
  category_id: number;
  name: string;
  /**
   * The third word of the heading; a style adds its place from 1, as in "Arche 1".
   */
  other_name: string;
  /** Its picture. */
  series: string;
}

/** `price`: new, in yuan. */
type StyleRow = [
  name: string,
  shape: GoodsPicture['shape'],
  finish: GoodsPicture['finish'],
  metal: GoodsPicture['metal'],
  price: number,
  ...colours: GoodsPicture['colour'][],
];

/** New series go to the end: the ids of all goods follow from their places here. */
const rows: [brandAndNames: string, ...styles: StyleRow[]][] = [
  [
    'CORVELLE 云拱 Arche',
    ['小号菱格链条包', 'flap', 'quilt', 'gold', 32800, 'black', 'pink', 'cream', 'burgundy'],
    ['中号菱格链条包', 'flap', 'quilt', 'silver', 38600, 'black', 'white', 'navy'],
    ['菱格相机包', 'camera', 'quilt', 'rose', 26800, 'black', 'pink', 'sage'],
    ['菱格长款钱包', 'wallet', 'quilt', 'gold', 8600, 'black', 'burgundy'],
  ],
  [
    'OSTRELLE 司南 Boussole',
    ['25 手提包', 'handle', 'grain', 'gold', 86000, 'grey', 'caramel', 'black', 'blue'],
    ['28 鳄鱼纹手提包', 'handle', 'croc', 'gold', 268000, 'burgundy', 'green'],
    ['抽绳水桶包', 'bucket', 'grain', 'gold', 42000, 'tan', 'cream', 'brown'],
  ],
  [
    'BELISANDE 旅记 Carnet',
    ['老花托特包', 'tote', 'canvas', 'gold', 14800, 'brown', 'caramel'],
    ['老花双肩包', 'backpack', 'canvas', 'gold', 17600, 'brown'],
    ['老花腋下包', 'hobo', 'canvas', 'gold', 15200, 'brown', 'navy'],
  ],
  [
    'MARVENTO 经纬 Trama',
    ['编织托特包', 'tote', 'woven', 'gold', 28600, 'black', 'tan', 'green'],
    ['编织云朵包', 'hobo', 'woven', 'gold', 24800, 'black', 'cream', 'caramel'],
    ['编织手拿包', 'clutch', 'woven', 'gold', 16800, 'black', 'navy'],
  ],
  [
    'TAVARRO 远行 Viaggio',
    ['牛皮双肩包', 'backpack', 'grain', 'silver', 15800, 'black', 'navy'],
    ['公文托特包', 'tote', 'smooth', 'silver', 12600, 'navy', 'black', 'brown'],
  ],
  [
    'FIORENNE 半月 Demi-lune',
    ['麂皮腋下包', 'hobo', 'suede', 'gold', 13600, 'tan', 'brown', 'sage'],
    ['小牛皮水桶包', 'bucket', 'smooth', 'gold', 14200, 'cream', 'burgundy'],
  ],
  [
    'LUNARETTE 琴匣 Écrin',
    ['迷你相机包', 'camera', 'grain', 'gold', 9800, 'lilac', 'yellow', 'white'],
    ['翻盖单肩包', 'flap', 'grain', 'rose', 16800, 'blue', 'lilac', 'red'],
    ['漆皮信封包', 'clutch', 'patent', 'gold', 7800, 'red', 'black'],
  ],
  [
    'HALVERN 深域 Abyss',
    ['41 毫米自动潜水腕表', 'diver', 'links', 'silver', 86000, 'green', 'navy', 'black'],
    ['36 毫米日历腕表', 'round', 'links', 'silver', 62000, 'navy', 'white', 'black'],
    ['40 毫米计时腕表', 'chrono', 'links', 'silver', 128000, 'black', 'white'],
  ],
  [
    'ORBISSON 环界 Horizon',
    ['玫瑰金计时腕表', 'chrono', 'smooth', 'rose', 98000, 'white', 'black'],
    ['玫瑰金超薄腕表', 'round', 'croc', 'rose', 76000, 'white', 'navy'],
  ],
  [
    'NORDHELM 北纬 Latitude',
    ['黑钢潜水腕表', 'diver', 'links', 'dark', 32000, 'black'],
    ['皮带自动腕表', 'round', 'grain', 'silver', 18600, 'white', 'green', 'blue'],
  ],
  [
    'TESSARO 方庭 Cortile',
    ['金壳方形腕表', 'square', 'croc', 'gold', 58000, 'cream', 'white'],
    ['精钢方形腕表', 'square', 'grain', 'silver', 32000, 'white', 'black'],
  ],
  ['SELENQUE 星砂 Stardust', ['钻圈石英腕表', 'jewel', 'links', 'rose', 118000, 'pink', 'white']],
  [
    'SELENQUE 极光 Aurore',
    ['主石戒指', 'ring', 'smooth', 'silver', 36800, 'white', 'navy'],
    ['彩宝戒指', 'ring', 'smooth', 'gold', 42800, 'red', 'green'],
  ],
  [
    'AMARISSE 叶语 Feuille',
    ['五叶手链', 'bracelet', 'smooth', 'gold', 26800, 'red', 'black', 'green'],
    ['水滴项链', 'necklace', 'smooth', 'gold', 21800, 'white', 'green', 'navy'],
    ['珍珠耳坠', 'earrings', 'smooth', 'gold', 12800, 'navy', 'white'],
    ['镶钻手镯', 'bangle', 'smooth', 'rose', 46800, 'white', 'red'],
  ],
  ['PERLAINE 潮汐 Marée', ['塔链珍珠项链', 'pearls', 'smooth', 'gold', 19800, 'cream', 'grey']],
  [
    'STRADELLO 夜行 Notturno',
    ['漆皮高跟鞋', 'pump', 'patent', 'gold', 5600, 'black', 'red'],
    ['麂皮高跟鞋', 'pump', 'suede', 'gold', 5900, 'burgundy', 'navy'],
  ],
  [
    'CAVRENNE 漫步 Flâneur',
    ['马衔扣乐福鞋', 'loafer', 'smooth', 'gold', 6800, 'brown', 'black'],
    ['麂皮短靴', 'boot', 'suede', 'gold', 9800, 'caramel', 'black'],
  ],
  ['CORVELLE 轻履 Pas', ['荔枝纹运动鞋', 'sneaker', 'grain', 'gold', 7200, 'white', 'cream']],
  ['CORVELLE 柔呢 Tweed', ['金扣软呢外套', 'jacket', 'tweed', 'gold', 42000, 'cream', 'pink', 'navy']],
  [
    'WRENMOOR 风廊 Gallery',
    ['双排扣风衣', 'coat', 'wool', 'gold', 18600, 'tan', 'navy', 'black'],
    ['羊绒圆领毛衣', 'sweater', 'knit', 'gold', 5600, 'sage', 'cream', 'grey'],
  ],
  ['FIORENNE 花园 Giardino', ['真丝束腰连衣裙', 'dress', 'silk', 'gold', 12600, 'burgundy', 'green']],
  ['SOIRELLE 丝境 Soie', ['90 真丝方巾', 'scarf', 'silk', 'gold', 3900, 'navy', 'red', 'green', 'lilac']],
  ['OTTAVINE 日冕 Corona', ['板材太阳镜', 'sunglasses', 'smooth', 'gold', 3200, 'brown', 'black']],
  ['MARVENTO 扣环 Fibbia', ['牛皮腰带', 'belt', 'grain', 'gold', 4200, 'black', 'caramel']],
  ['PENMARQ 墨痕 Encre', ['金尖钢笔', 'pen', 'smooth', 'gold', 6800, 'black', 'burgundy']],
  ['DROSSELIN 方舟 Arca', ['20 寸登机箱', 'suitcase', 'smooth', 'gold', 11800, 'green', 'navy']],
];

/** A style in one colour: what a goods item can be. */
export interface Model {
  /**
   * The very object from the list given to `makeSeries`, not a copy.
   */
  brand: Brand;
  /**
   * The parent record, with `pid` 0; `style` is the record below it.
   */
  series: Series;
  style: Series;
  /**
   * Belongs to the style, so all its colours cost the same.
   */
  price: number;
  look: GoodsPicture;
}

/**
 * The first row shows the sizes: one series and four styles make five records, 1001 and 10010 to
 * 10013, and their 4, 3, 3 and 2 colours make twelve models. A series can have ten styles at most:
 * an eleventh under 1001 would be 10020, the id of the first style under 1002.
 */
export function makeSeries(brands: Brand[]) {
  const series: Series[] = [];
  const models: Model[] = [];
  rows.forEach(([names, ...styles], index) => {
    // Splits at each space, so "CORVELLE 云拱 Arche" gives maker, name and other name. No part may
    // contain a space itself: a fourth word would be dropped, which a hyphen as in "Demi-lune"
    // avoids.
    const [maker = '', name = '', other_name = ''] = names.split(' ');
    // The cast holds only if the heading's first word equals a brand's English name exactly. With
    // a wrong spelling `brand` is undefined and reading `brand.id` below throws. Several rows may
    // name the same brand.
    const brand = brands.find(({ english_brand_name }) => english_brand_name === maker) as Brand;
    // The second entry of a style is its shape, and the first entry that `kinds` has for a shape
    // is the category id. The fallback applies only to a row without styles.
    const [category_id] = kinds[styles[0]?.[1] ?? 'flap'];
    const common = { brand_id: brand.id, category_id };
    const parent: Series = { id: 1001 + index, pid: 0, ...common, name, other_name, series: '' };
    // Added before its styles, so a parent precedes its children in the list. Its picture is still
    // empty here; it is filled in later on the same object.
    series.push(parent);
    styles.forEach(([styleName, shape, finish, metal, price, ...colours], place) => {
      // One look for each colour, alike in all but `colour`.
      const looks = colours.map((colour) => ({ brand: maker, shape, finish, metal, colour, scene: 0 }));
      // The first colour listed is the one that the style is pictured in, so a style needs at
      // least one colour.
      const picture = pictureUrl(goodsPath(looks[0] as GoodsPicture));
      // Assigns only while the field is empty: the series keeps the picture of its first style,
      // and later styles leave it alone.
      parent.series ||= picture;
      const style: Series = {
        id: parent.id * 10 + place,
        pid: parent.id,
        ...common,
        name: styleName,
        other_name: `${other_name} ${place + 1}`,
        series: picture,
      };
      series.push(style);
      // Models keep the order of the table, then of the colours. The first style adds four, in
      // black, pink, cream and burgundy, all at 32800 and all with the same `style` object.
      models.push(...looks.map((look) => ({ brand, series: parent, style, price, look })));
    });
  });
  return { series, models };
}
