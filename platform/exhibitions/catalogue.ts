/*
 * Holds the fixed data of the exhibition on sale: its name, organiser, referrers, booths and the
 * goods with their price variants. `goods` expands short rows into the full shape that the replies
 * are built from. Orders don't write to any of this, so what is left of a variant has to be worked
 * out from the orders.
 */
import { type ExhibitionGoods, type ExhibitionSku, exhTypes } from '@/features/exhibitions/types';
import { pictureUrl } from '../pictures';
import { settings } from '../settings';

export const exhibitionName = '杭州二奢行业交流展';
export const organiser = { id: 900, title: 'Velquor展会组委会', phone: '0571-00000001' };
export const referrers = ['华东区 顾宁', '华南区 苏晴', '商学院 贺老师'].map((name, index) => ({
  id: index + 1,
  name,
}));
/**
 * Ids follow the position, so A01 is 1 and A02 is 2. Orders keep only the id: add new booths at
 * the end, or existing ids move to other names.
 */
export const booths = ['A01', 'A02', 'A03', 'A12', 'B01', 'B02', 'B06', 'C08'].map((name, index) => ({
  id: index + 1,
  name,
}));

export const shareUrl = (id: unknown) => `${settings.htmlUrl}/pages/exhibition/index?id=${Number(id)}`;

export interface Goods extends ExhibitionGoods {
  /** `sku_count` is what there was before any order. */
  skus: ExhibitionSku[];
  /** How many people one unit admits. */
  admits: number;
}

type SkuRow = [spec_value: string, yuan: number, stock: number];

/**
 * The first text is the title, the second the subtitle, the rest become paragraphs. Variant ids
 * are ten times the goods id plus the position, so goods 1 has 10 to 13; an eleventh variant would
 * get 20, which belongs to goods 2. Prices turn from yuan into fen: 199 becomes 19900.
 */
function goods(id: number, exh_type: number, admits: number, texts: string[], scenes: string[], skus: SkuRow[]): Goods {
  const [title = '', sub_title, ...paragraphs] = texts;
  return {
    id,
    exh_type,
    admits,
    title,
    sub_title,
    desc: paragraphs.map((text) => `<p>${text}</p>`).join(''),
    front_pic: scenes.map((scene) => pictureUrl(`place/${scene}.jpg`)).join(),
    is_shelf: 1,
    yearpassfree: Number(exh_type === exhTypes.ticket),
    skus: skus.map(([spec_value, yuan, sku_count], index) => ({
      id: id * 10 + index,
      goods_shop_id: organiser.id,
      spec_name: '规格',
      spec_value,
      spec_pic: '',
      price: yuan * 100,
      sku_count,
    })),
  };
}

export const exhibitionGoods = [
  goods(
    1,
    exhTypes.ticket,
    1,
    [
      '交流展入场门票',
      '三天通行，含行业论坛与鉴定公开课',
      '一人一票，实名入场，现场刷脸或出示核销码。',
      '开展前可在订单中更换参会人。',
    ],
    ['ticket', 'booth'],
    [
      ['三日通票', 199, 500],
      ['贵宾票', 699, 40],
      ['论坛旁听票', 0, 100],
      ['早鸟票', 99, 0],
    ],
  ),
  goods(
    2,
    exhTypes.booth,
    2,
    ['标准展位', '含展柜、射灯与两张参展证', '展位售出后不可更换，请在下单前确认位置。', '开展前一天 14:00 起布展。'],
    ['booth'],
    [['9平方米', 6800, 8]],
  ),
  goods(
    3,
    exhTypes.ticketPass,
    1,
    ['全年通行年票', '全年各站交流展免费入场', '年票绑定本人，购买后不可更换参会人。'],
    ['yearPass'],
    [['单人年票', 999, 200]],
  ),
  goods(
    4,
    exhTypes.room,
    1,
    ['展会协议酒店', '步行五分钟到展馆，含双早', '按间、按晚计价，支付后请在订单中添加入住人。'],
    ['hotel'],
    [
      ['高级大床房', 428, 30],
      ['高级双床房', 458, 30],
    ],
  ),
];
