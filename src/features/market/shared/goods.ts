import { listingStatus } from '@/core/codes/goods';
import { formatPrice, getLevel } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import type { GoodsShop, TradeGoodsItem } from '../types';

type Pictured = Pick<TradeGoodsItem, 'front_pic' | 'image_description'>;

export const coverOf = ({ front_pic }: Pictured) => commaList(front_pic)[0] ?? '';

export const picturesOf = ({ front_pic, image_description }: Pictured) => [
  ...new Set([...commaList(front_pic), ...commaList(image_description)]),
];

/** In yuan; a masked price as it came. */
export const peerPriceText = ({ peer_price }: Pick<TradeGoodsItem, 'peer_price'>) =>
  formatPrice(Number(peer_price) / 100, peer_price);

export const shopNameOf = (shop?: Pick<GoodsShop, 'nickname' | 'name'> | null) => shop?.nickname || shop?.name || '';

/** "浙江省 杭州市"; a city that is its own province stands once. */
export const placeText = (...names: (string | null | undefined)[]) => [...new Set(names.filter(Boolean))].join(' ');

/** The card that `skipChat` offers to send. */
export function chatCardOf(goods: TradeGoodsItem) {
  const cover = coverOf(goods);
  return {
    cmd: 'goods_card',
    title: goods.goods_title ?? '',
    stockCode: goods.stock_code,
    fontPic: cover && `${cover}?x-oss-process=style/preview-img`,
    degree: getLevel(goods.degree),
    price: peerPriceText(goods),
  };
}

/** Why goods can't be bought; "" while they can. */
export const goneText = ({ status = listingStatus.onSale, available_stock_num }: TradeGoodsItem) =>
  status === listingStatus.sold || !available_stock_num ? '已售出' : status === listingStatus.onSale ? '' : '已下架';

/** Without the words that stand for what nobody knew. */
export const cleanTitle = (title?: string) =>
  ['其他颜色', '未知系列', '其他'].reduce((text, word) => text.replaceAll(word, ''), title ?? '').replace(/ +/g, ' ');
