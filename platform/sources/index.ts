/*
 * Answers for the places a shop can find goods to sell: the franchisees, the chain's own goods,
 * the trade details of a piece and the mini-shop. A mini-shop's list depends on the sync settings
 * that are kept here too, since each one takes market goods into it by its rules. Adding or
 * deleting a setting therefore changes the list at the next request, with no goods copied.
 */
import { countBy } from 'es-toolkit';
import { isEqual } from '@/core/format/text';
import {
  addSyncSetting,
  deleteSyncSetting,
  getCommercialDetail,
  getFranchisee,
  getFTradeGoodsList,
  getNewList,
  getPlessaGoodsList,
  getSyncSettings,
  getUpdateCount,
} from '@/features/sources/api';
import { answer, page, Refusal } from '../answer';
import { isRecent, marketGoods, tradeGoods } from '../market/records';
import { cursorPage, fitting, goodsOfShop, numberedPage, sorted, tradeItemOf } from '../market/rows';
import { pictureUrl } from '../pictures';
import { nextId } from '../records';
import { introductionOf, shopOf } from '../standing';
import './procurement';
import { chainGoods, isTakenBy, miniShopGoods, ownSettings, syncSettings } from './records';

answer(getFranchisee, (paging, { world }) =>
  page(
    world.shops
      .filter(({ shop_type }) => shop_type)
      .map((shop) => ({
        shop: { id: shop.id, name: shop.shop_name },
        shop_img: pictureUrl(`store/${shop.id}.jpg`),
        phone: shop.shop_phone,
        address: `${shop.city}${shop.area}${shop.address}`,
        services: '回收 · 寄卖 · 鉴定 · 养护',
        description: introductionOf(world, shop),
      })),
    paging,
  ),
);

answer(getPlessaGoodsList, (query, call) => cursorPage(call, chainGoods(call.world), query));

// Gives the number of chain goods in the asked period by category id; categories without any are
// absent, not 0.
answer(getNewList, ({ start_time, end_time }, { world }) =>
  countBy(fitting(world, chainGoods(world), { start_time, end_time }), ({ category_id }) => category_id),
);

answer(getUpdateCount, (_, { world, session }) => ({
  recently_update_goods: goodsOfShop(world, session.shopId).filter((goods) => isRecent(world, goods)).length,
}));

answer(getCommercialDetail, ({ stock_code }, call) => {
  const goods = tradeGoods(call, stock_code);
  // The pictures count by their place. With a,b,c,d,e the back is a, the detail b and the rest
  // c,d,e, of which the last two, d and e, stand for the accessories.
  const [back = '', detail = '', ...more] = goods.replenish_pic.split(',');
  return {
    ...tradeItemOf(call, goods),
    front_pic: [goods.front_pic, back].filter(Boolean).join(','),
    accessories: goods.accessories.length > 0 ? more.slice(-2) : [],
    defective: goods.degree < 990 && detail ? [detail] : [],
    year_code: goods.inner_code,
    shop_id: goods.shop_id,
  };
});

// The sort is taken out of the query first; filtering and sorting come before paging, so that
// pages cut the final order.
answer(getFTradeGoodsList, ({ sort, ...query }, call) =>
  numberedPage(call, sorted(call.world, fitting(call.world, miniShopGoods(call), query), sort), query),
);

const syncing = { right: 'franchise_sync_goods' } as const;

answer(
  getSyncSettings,
  (_, call) => {
    const { world } = call;
    // Names follow the order of the world's list, not that of the ids, and ids that it doesn't
    // know are left out.
    const named = (ids: number[], all: { id: number; name: string }[]) =>
      all.filter(({ id }) => ids.includes(id)).map(({ name }) => name);
    return ownSettings(call).map((setting) => ({
      ...setting,
      category_names: named(setting.category_ids, world.categories),
      brand_names: named(setting.brand_ids, world.brands),
      shop_names: world.shops.filter(({ id }) => setting.shop_ids.includes(id)).map(({ nickname }) => nickname),
      goods_count: marketGoods(world).filter((goods) => isTakenBy(setting, goods)).length,
    }));
  },
  syncing,
);

answer(
  addSyncSetting,
  (setting, call) => {
    // Written as a negation so that a missing or non-numeric share, which fails every comparison,
    // is refused as well. 0 and 100 both pass.
    if (!(setting.profit >= 0 && setting.profit <= 100)) throw new Refusal(41501, '加价比例不正确');
    const all = syncSettings(call.world);
    const shop_id = shopOf(call).id;
    // Id and shop are filled in from both sides, so only the chosen rules decide whether the
    // setting exists already. A repeat is answered as a success but adds nothing.
    if (all.some((one) => isEqual(one, { ...setting, id: one.id, shop_id }))) return;
    all.push({ ...setting, id: nextId(all), shop_id });
  },
  syncing,
);

answer(
  deleteSyncSetting,
  ({ id }, { world, session }) => {
    const all = syncSettings(world);
    // Matching the shop too keeps other shops' settings out of reach; an id that isn't found is
    // passed over silently.
    const index = all.findIndex((one) => one.id === id && one.shop_id === session.shopId);
    if (index >= 0) all.splice(index, 1);
  },
  syncing,
);
