import { categoryIds } from '@/core/codes/categories';
import {
  goodsTypes,
  type RecoverStatus,
  recoverStatus,
  type ShelfStatus,
  type StockState,
  shelfStatus,
  stockStatus,
} from '@/core/codes/goods';
import { isOneOf } from '@/core/codes/isOneOf';
import { type GoodsPicture, goodsPath, pictureUrl, viewsOf } from '../pictures';
import { colours } from '../pictures/materials';
import { type Category, kinds } from './categories';
import type { Customer } from './customers';
import { type Facts, factsOf } from './facts';
import type { Model } from './series';
import type { Staff } from './staff';
import { day, timeText } from './time';
import type { Warehouse } from './warehouses';

interface Named {
  id: number;
  name: string;
}

/** The pieces of a goods item in one warehouse; only `moveStock` changes the counts. */
export interface Stock {
  /** The id of the row itself. */
  id: number;
  warehouse_id: number;
  warehouse_name: string;
  warehouse_code: string;
  readonly available_stock_num: number;
  readonly locked_stock_num: number;
  /** Taken out and not yet back; no part of `stock_num`. */
  readonly on_way_num: number;
  readonly sold_num: number;
}

/** A goods item as the workbench knows it; amounts are fen. */
export interface Goods {
  id: number;
  shop_id: number;
  stock_code: string;
  goods_code: string;
  goods_title: string;
  category_id: number;
  category: Named;
  child_category: Named;
  brand_id: number;
  brand: Named;
  /** 1000, 990, 980, 950, 900 or 850; 0 when nobody graded it. */
  degree: number;
  /** 0 other, 1 bought in, 2 consignment, 3 pledge, -1 not set. */
  goods_type: number;
  /** 0 other, 1 peer, 2 walk-in customer. */
  source: number;
  source_name: string;
  /** 1 standard goods with any number of pieces, 2 a single piece. */
  in_stock_type: 1 | 2;
  front_pic: string;
  replenish_pic: string;
  word_description: string;
  cost_price: number;
  peer_price: number;
  agent_price: number;
  retail_price: number;
  goods_warehouse_stocks: Stock[];
  warehouse: Pick<Warehouse, 'id' | 'name' | 'code'>;
  readonly stock_num: number;
  readonly available_stock_num: number;
  readonly locked_stock_num: number;
  /** Taken out and not yet back; no part of `stock_num`. */
  readonly on_way_num: number;
  readonly sold_num: number;
  /** 1 sellable, 2 locked or travelling, 3 sold out, 4 sellable and locked. */
  readonly goods_status: StockState;
  /** 1 not on the shelf, 2 on the shelf. */
  goods_status_v2: ShelfStatus;
  /** 1: the trade market. */
  sales_channel: number[];
  is_sync_trade: 0 | 1;
  customer: Named | null;
  staff: { id: number; staff_name: string } | null;
  accessories: Named[];
  /** In the place of `brand`, for a brand that the shop has added itself. */
  erp_brand?: Named | null;
  erp_brand_id?: number | null;
  /** The style of the catalogue that it was recognised as. */
  ai_goods_id?: number;
  /** Where its seller is paid. */
  payee?: { account_type: number; account_number: string; account_name: string; bank_name: string } | null;
  erp_goods_attribute: {
    p_series: Named;
    series: Named;
    material_classification: Named;
    color_classification: Named;
    size_classification: Named;
    size: string;
    jewelry_material: string;
    watch_movement: string;
    watch_dial_shape: string;
    watch_dial_diameter: string;
    watch_dial_color: string;
    watch_shell_material: string;
    watch_belt_material: string;
  };
  /** The number that a small seller has given it. */
  cargo_number?: string;
  inner_code: string;
  /** Pictures taken when it was booked in, joined by commas. */
  inner_code_img: string;
  detail_img: string;
  remark: string;
  remark_img: string;
  recover_status: RecoverStatus;
  /** Where in the shop it lies. */
  position_id?: number;
  /** When a pledge falls due. */
  pledge_time?: string;
  /** Set once a pledge is redeemed. */
  redeem_price?: number;
  in_stock_time: string;
  created_at: string;
  updated_at: string;
}

/** Sums up the stock rows. */
export function countStock(goods: Goods): Goods {
  const sum = (key: 'available_stock_num' | 'locked_stock_num' | 'on_way_num' | 'sold_num') =>
    goods.goods_warehouse_stocks.reduce((total, stock) => total + stock[key], 0);
  const [available, locked, travelling] = [sum('available_stock_num'), sum('locked_stock_num'), sum('on_way_num')];
  return Object.assign(goods, {
    available_stock_num: available,
    locked_stock_num: locked,
    on_way_num: travelling,
    sold_num: sum('sold_num'),
    stock_num: available + locked,
    goods_status: available
      ? locked
        ? stockStatus.sellableAndLocked
        : stockStatus.sellable
      : locked || travelling
        ? stockStatus.locked
        : stockStatus.soldOut,
  });
}

const noCounts = { available_stock_num: 0, locked_stock_num: 0, on_way_num: 0, sold_num: 0 };
const noPieces = { ...noCounts, stock_num: 0, goods_status: stockStatus.soldOut } as const;

export const codesOf = (id: number) => ({ id, stock_code: `VQ${100_000 + id}`, goods_code: `SP${100_000 + id}` });

export const emptyRow = (id: number, warehouse: Warehouse): Stock => ({
  id,
  warehouse_id: warehouse.id,
  warehouse_name: warehouse.name,
  warehouse_code: warehouse.code,
  ...noCounts,
});

const unnamed = (): Named => ({ id: 0, name: '' });

/** A goods item of which nothing is known yet. */
export const blankGoods = (): Goods => ({
  ...codesOf(0),
  ...noPieces,
  shop_id: 0,
  goods_title: '',
  category_id: 0,
  category: unnamed(),
  child_category: unnamed(),
  brand_id: 0,
  brand: unnamed(),
  degree: 0,
  goods_type: goodsTypes.other,
  source: 0,
  source_name: '其他',
  in_stock_type: 2,
  front_pic: '',
  replenish_pic: '',
  word_description: '',
  cost_price: 0,
  peer_price: 0,
  agent_price: 0,
  retail_price: 0,
  goods_warehouse_stocks: [],
  warehouse: { ...unnamed(), code: '' },
  goods_status_v2: shelfStatus.off,
  sales_channel: [],
  is_sync_trade: 0,
  customer: null,
  staff: null,
  accessories: [],
  erp_goods_attribute: {
    p_series: unnamed(),
    series: unnamed(),
    material_classification: unnamed(),
    color_classification: unnamed(),
    size_classification: unnamed(),
    size: '',
    jewelry_material: '',
    watch_movement: '',
    watch_dial_shape: '',
    watch_dial_diameter: '',
    watch_dial_color: '',
    watch_shell_material: '',
    watch_belt_material: '',
  },
  inner_code: '',
  inner_code_img: '',
  detail_img: '',
  remark: '',
  remark_img: '',
  recover_status: recoverStatus.paid,
  in_stock_time: '',
  created_at: '',
  updated_at: '',
});

/** What things are made of, as the shops write it. */
export const materials: Record<GoodsPicture['finish'], string> = {
  smooth: '小牛皮',
  patent: '漆皮',
  grain: '荔枝纹牛皮',
  quilt: '菱格羊皮',
  woven: '编织羊皮',
  croc: '鳄鱼纹牛皮',
  canvas: '涂层帆布',
  suede: '麂皮',
  tweed: '斜纹软呢',
  knit: '羊绒',
  silk: '真丝',
  wool: '羊毛',
  links: '精钢',
};
const metals: Record<GoodsPicture['metal'], [watch: string, jewel: string]> = {
  gold: ['黄金', '18K 黄金'],
  silver: ['精钢', '铂金'],
  rose: ['玫瑰金', '18K 玫瑰金'],
  dark: ['黑钢', '黑金'],
};
const accessories: Record<number, string[]> = {
  [categoryIds.bags]: ['盒子', '防尘袋', '身份卡', '肩带'],
  [categoryIds.watches]: ['表盒', '保卡', '说明书', '表节'],
  [categoryIds.jewellery]: ['首饰盒', '证书'],
  [categoryIds.shoes]: ['鞋盒', '防尘袋'],
};

/** By grade: what is left of the new price, and how the shops describe it. */
export const grades: Record<number, [worth: number, text: string]> = {
  1000: [0.93, '全新未使用，配件齐全'],
  990: [0.86, '几乎全新，仅试背过'],
  980: [0.78, '轻微使用痕迹，不影响美观'],
  950: [0.69, '正常使用，边角有细微磨损'],
  900: [0.59, '有使用痕迹，五金有划痕'],
  850: [0.46, '痕迹明显，价格已含折损'],
  0: [0.6, '成色以实物为准'],
};

interface Surroundings {
  now: Date;
  models: Model[];
  categories: Category[];
  staff: Staff[];
  customers: Customer[];
  warehouses: Warehouse[];
}

export const sizes = ['迷你', '小号', '中号', '大号'];

/** What can come with goods of a category. */
export const accessoriesOf = (category: number): Named[] =>
  (accessories[category] ?? ['盒子']).map((name, index) => ({ id: category * 100 + index + 1, name }));

export function attributesOf({ series, style, look }: Model): Goods['erp_goods_attribute'] {
  const isWatch = style.category_id === categoryIds.watches;
  const size = sizes.findIndex((name) => style.name.includes(name));
  const colour = colours[look.colour].name;
  const material = materials[look.finish];
  return {
    p_series: { id: series.id, name: series.name },
    series: { id: style.id, name: style.name },
    material_classification: { id: Object.keys(materials).indexOf(look.finish) + 1, name: material },
    color_classification: { id: Object.keys(colours).indexOf(look.colour) + 1, name: colour },
    size_classification: { id: size + 1, name: sizes[size] ?? '' },
    size: { [categoryIds.clothes]: 'S', [categoryIds.shoes]: '37' }[style.category_id] ?? '',
    jewelry_material: style.category_id === categoryIds.jewellery ? metals[look.metal][1] : '',
    watch_movement: isWatch ? (look.shape === 'jewel' ? '石英' : '自动机械') : '',
    watch_dial_shape: isWatch ? (look.shape === 'square' ? '方形' : '圆形') : '',
    watch_dial_diameter: /(\d+) 毫米/.exec(style.name)?.[1] ?? '',
    watch_dial_color: isWatch ? colour : '',
    watch_shell_material: isWatch ? metals[look.metal][0] : '',
    watch_belt_material: isWatch ? material : '',
  };
}

/** The goods item number `copy` of a model. */
function makeOne(
  place: number,
  copy: number,
  { now, models, ...known }: Surroundings,
  given: Partial<Facts> = {},
): Goods {
  const model = models[place] as Model;
  const { brand, series, style, price, look } = model;
  const id = (place + 1) * 100 + copy;
  const turn = place * 7 + copy * 3;
  const at = <T>(list: T[]) => list[turn % list.length] as T;
  const { shop_id, degree, goods_type, pieces, offered } = factsOf(id, turn, known.warehouses, given);

  const category = known.categories.find((one) => one.id === style.category_id) as Category;
  const kind = category.children.find(({ name }) => name === kinds[look.shape][1]) as Named;
  const houseOf = (wanted: number) => known.warehouses.find((one) => one.id === wanted) as Warehouse;
  const main = houseOf(pieces[0]?.[0] ?? 1);
  const customer = isOneOf(goods_type, [goodsTypes.boughtIn, goodsTypes.consigned])
    ? at(known.customers.filter((one) => one.shop_id === shop_id))
    : null;
  const source = customer ? (customer.type === 1 ? 1 : 2) : 0;
  const keeper = at(known.staff.filter((member) => member.boss_shop_id === shop_id && member.is_enable));
  const [worth, condition] = grades[degree] as [number, string];
  /** Fen, in whole hundreds of yuan. */
  const part = (share: number) => Math.round((price * worth * share) / 100) * 10_000;
  const colour = colours[look.colour].name;
  const pictures = viewsOf(look.shape).map((view) => pictureUrl(goodsPath({ ...look, scene: turn % 6 }, view)));
  const bookedDay = timeText(now.getTime() - (1 + ((place * 37 + copy * 53) % 240)) * day).slice(0, 10);
  const booked = `${bookedDay} ${10 + (turn % 10)}:${10 + (turn % 50)}:00`;
  const isOnePiece = pieces.reduce((sum, [, sellable, locked]) => sum + sellable + locked, 0) === 1;

  return countStock({
    ...codesOf(id),
    shop_id,
    goods_title: `${brand.chinese_brand_name} ${series.name} ${style.name} ${colour}`,
    category_id: category.id,
    category: { id: category.id, name: category.name },
    child_category: { ...kind },
    brand_id: brand.id,
    brand: { id: brand.id, name: brand.name },
    degree,
    goods_type,
    source,
    source_name: ['其他', '同行', '散客'][source] ?? '',
    in_stock_type: pieces.length > 1 ? 1 : 2,
    front_pic: pictures[0] ?? '',
    replenish_pic: pictures.slice(1).join(','),
    word_description: `${brand.english_brand_name} ${series.name}系列${style.name}，${colour}。${condition}，支持专柜验货。`,
    cost_price: part(0.76),
    peer_price: part(0.88),
    agent_price: part(0.93),
    retail_price: part(1),
    goods_warehouse_stocks: pieces.map(([warehouse_id, available_stock_num, locked_stock_num], row) => ({
      ...emptyRow(id * 10 + row, houseOf(warehouse_id)),
      available_stock_num,
      locked_stock_num,
      sold_num: available_stock_num + locked_stock_num ? 0 : 1,
    })),
    warehouse: { id: main.id, name: main.name, code: main.code },
    ...noPieces,
    goods_status_v2: offered === 'nowhere' ? shelfStatus.off : shelfStatus.on,
    sales_channel: offered === 'trade' ? [1] : [],
    is_sync_trade: offered === 'trade' ? 1 : 0,
    customer: customer ? { id: customer.id, name: customer.name } : null,
    staff: { id: keeper.id, staff_name: keeper.staff_name },
    accessories: accessoriesOf(category.id).slice(0, 1 + (turn % 4)),
    erp_goods_attribute: attributesOf(model),
    inner_code: pieces.length > 1 ? '' : `${brand.pinyin}${700_000 + id * 13}`,
    inner_code_img: pictures.at(-1) ?? '',
    detail_img: pictures.slice(1).join(),
    remark: turn % 6 ? '' : '客户保留原购买小票',
    remark_img: turn % 6 ? '' : (pictures[0] ?? ''),
    recover_status:
      turn % 5 === 0 && goods_type === goodsTypes.boughtIn && isOnePiece ? recoverStatus.unpaid : recoverStatus.paid,
    ...(shop_id === 101 && turn % 8 < 6 && { position_id: 1 + (turn % 8) }),
    ...(goods_type === goodsTypes.pledged && { pledge_time: timeText(Date.parse(bookedDay) + 150 * day).slice(0, 10) }),
    in_stock_time: booked,
    created_at: booked,
    updated_at: booked,
  });
}

/** Goods of the small shops, by how many: the simple stock book's and the desk's. */
const smallShops = [
  [105, 12],
  [107, 6],
] as const;

/** One item of every model, then a second one of each, and so on. */
export function makeGoods(count: number, surroundings: Surroundings) {
  const models = surroundings.models.length;
  const owners = smallShops.flatMap(([shop_id, goods]) => Array.from({ length: goods }, () => ({ shop_id })));
  return Array.from({ length: count + owners.length }, (_, index) =>
    makeOne(index % models, Math.floor(index / models), surroundings, owners[index - count]),
  );
}

/**
 * Adds a goods item for an area's samples, booked in `days` ago with one sellable piece unless `facts` say otherwise.
 * The hundreds of `id` name the model, from 1; the rest, from 10 to 99, is the area's own number.
 */
export function sampleGoods(
  world: Surroundings & { goods: Goods[] },
  id: number,
  { days = 120, ...facts }: Partial<Facts> & { days?: number } = {},
) {
  const place = Math.floor(id / 100) - 1;
  if (!world.models[place]) throw new Error(`No model for the sample goods ${id}: there are ${world.models.length}.`);
  if (world.goods.some((goods) => goods.id === id)) throw new Error(`The sample goods ${id} is there already.`);
  const given: Partial<Facts> = {
    shop_id: 101,
    goods_type: goodsTypes.boughtIn,
    pieces: [[1, 1, 0]],
    offered: 'nowhere',
    ...facts,
  };
  const booked = timeText(world.now.getTime() - days * day);
  const times = { in_stock_time: booked, created_at: booked, updated_at: booked };
  const goods: Goods = { ...makeOne(place, id % 100, world, given), ...times, recover_status: recoverStatus.paid };
  world.goods.push(goods);
  return goods;
}

/** All pieces of an item that were booked in, wherever they are now. */
export const piecesOf = (goods: Goods) => goods.stock_num + goods.on_way_num + goods.sold_num;

/** Nothing is owed for an item that has gone back to its seller. */
export const awaitsPayment = (goods: Goods) => goods.recover_status === recoverStatus.unpaid && piecesOf(goods) > 0;
