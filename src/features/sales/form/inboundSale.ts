import { goodsTypes } from '@/core/codes/goods';
import { yuanToFen } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import type { StorageData } from '@/features/inbound/types';
import type { MarketPrefill } from '../routes';

/** The goods of a sale that books them in, at the start. */
export function startOf({ category_id, title, images, ...known }: MarketPrefill = {}): StorageData {
  return {
    category_id,
    goods_title: title,
    goods_pic_list: commaList(String(images ?? ''))
      .slice(0, 9)
      .map((img, index) => ({ img, key: `given-${index}` })),
    brand: known.brand_id ? { id: known.brand_id, name: known.brand_name } : null,
    degree: known.degree ? { id: known.degree, name: known.degreename } : null,
    goods_type: goodsTypes.boughtIn,
    source: 1,
  };
}

/** The goods as the server takes them; what has no value is left out. */
export function getFormatValue(goods: StorageData) {
  const [front_pic = '', ...others] = (goods.goods_pic_list ?? []).map(({ img }) => img);
  return {
    category_id: goods.category_id ?? 0,
    goods_title: goods.goods_title ?? '',
    front_pic,
    replenish_pic: others.join() || undefined,
    brand_id: goods.brand?.id,
    erp_brand_id: goods.erp_brand?.id,
    degree: goods.degree?.id,
    goods_type: goods.goods_type ?? undefined,
    source: goods.source ?? undefined,
    staff_id: goods.staff?.id,
    cost_price: yuanToFen(goods.cost_price, { text: true }) ?? '0',
  };
}
