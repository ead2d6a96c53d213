/*
 * Answers for the styles that the chain wants to buy. The wanted orders are drawn from every 17th
 * item of the platform's catalogue, and each order sent out gets the number of matching pieces in
 * the asker's shop. List and detail share that step, so they show the same count.
 */
import { categoryIds } from '@/core/codes/categories';
import { getPurchaseContact, getPurchaseFindDetail, getPurchaseFindList } from '@/features/sources/api';
import { answer, type Call, page } from '../answer';
import { daysAgo } from '../clock';
import { isStockOf, platformItems } from '../inbound/records';
import { byId, hasWord, records } from '../records';
import { settings } from '../settings';
import { shopGoods } from '../standing';

/**
 * Categories that aren't named here get an empty size.
 */
const sizes: Record<number, string> = {
  [categoryIds.clothes]: 'M',
  [categoryIds.jewellery]: '52 号',
  [categoryIds.shoes]: '37.5',
};

/** Styles that the chain wants to buy, the latest first. */
const wanted = records((world) =>
  platformItems(world)
    .filter((_, place) => place % 17 === 0)
    .map((platform_item, place) => ({
      id: place + 1,
      order_no: `ZK${20_260_100 + place}`,
      created_at: daysAgo(place * 0.6 + 0.1),
      size: sizes[platform_item.category_id] ?? '',
      photo: place % 3 === 1 ? platform_item.media.official_positive_images : '',
      is_external: Number(place % 2 === 0),
      is_urgent: Number(place % 5 === 0),
      spu_id: platform_item.id,
      platform_item,
    })),
);

/**
 * Counted anew for each call, on a copy, because the orders are shared by all shops while the
 * stock is the asker's.
 */
const withStock = (call: Call, order: ReturnType<typeof wanted>[number]) => ({
  ...order,
  erp_goods_count: shopGoods(call).filter((goods) => isStockOf(call.world, goods, order.spu_id)).length,
});

answer(getPurchaseFindList, ({ search, spu_ids, erp_brand_id, ...query }, call) => {
  // A filter that is missing, empty or 0 lets everything through; a text such as "12" matches the
  // number 12.
  const is = (asked: unknown, own: number) => !asked || Number(asked) === own;
  // "3,8" becomes the list 3 and 8, while a missing value stays falsy and doesn't filter.
  const styles = spu_ids && String(spu_ids).split(',').map(Number);
  // All filters must hold together, so each one that is set narrows the list further.
  const rows = wanted(call.world).filter(
    ({ platform_item: item, is_urgent }) =>
      // The catalogue has none of a shop's own brands.
      !erp_brand_id &&
      is(query.category_id, item.category_id) &&
      is(query.brand_id, item.brand_id) &&
      is(query.series_id, item.p_series_id) &&
      is(query.is_urgent, is_urgent) &&
      (!styles || styles.includes(item.id)) &&
      hasWord(search, item.brand.name, item.title),
  );
  return page(
    rows.map((order) => withStock(call, order)),
    query,
  );
});

answer(getPurchaseFindDetail, ({ id }, call) => withStock(call, byId(wanted(call.world), id, '找款单不存在')));

// A category that isn't known gets the general name, and one that isn't a number gives the code 0.
answer(getPurchaseContact, ({ category_id }, { world }) => ({
  name: `${world.categories.find(({ id }) => id === category_id)?.name ?? '连锁'}采购专员`,
  qrcode_url: `${settings.baseUrl}h5/code.png?text=plessa-buyer-${Number(category_id) || 0}`,
}));
