import { sumBy } from 'es-toolkit';
import { goodsTypes } from '@/core/codes/goods';
import * as api from '@/features/consignment/api';
import { type ConsignorGoods, consignorStatus } from '@/features/consignment/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { daysAgo } from '../clock';
import { hasWord, records } from '../records';
import { shopById, userOf } from '../standing';
import { sampleGoods } from '../world/goods';
import { deskShopId } from '../world/shops';
import { addCustomer, movePieces } from './books';
import { inState } from './rows';

/** The first sample user has left goods of their own at the desk: two on sale, one sold, one taken back. */
records(
  (world) => {
    const { nickname = '', phone = '' } = userOf(world, 1);
    const { id, name } = addCustomer(world, deskShopId, nickname, phone, null);
    const goods = [22, 23, 24, 25].map((model) =>
      Object.assign(
        sampleGoods(world, model * 100 + 26, {
          shop_id: deskShopId,
          goods_type: goodsTypes.consigned,
          days: model * 2,
        }),
        {
          customer: { id, name },
        },
      ),
    );
    movePieces({ world, at: daysAgo(12) }, '销售开单', [goods[2]], 'sellable', 'sold');
    movePieces({ world, at: daysAgo(8) }, '寄卖退回', [goods[3]], 'sellable', 'outside');
    return goods;
  },
  { early: true },
);

/** What consignment shops hold for the private customer with the asker's own phone number. */
function goodsOf({ world, session }: Call, phone: string): ConsignorGoods[] {
  refuseUnless(String(phone) === userOf(world, session.userId).phone, '只能查看本人的寄卖商品');
  const own = world.customers.filter((one) => one.phone === String(phone) && !one.customer_shop_id);
  return world.goods
    .filter(
      ({ goods_type, customer, shop_id }) =>
        goods_type === goodsTypes.consigned &&
        own.some(({ id }) => id === customer?.id) &&
        shopById(world, shop_id).shop_type === 3,
    )
    .map((goods) => ({
      id: goods.id,
      front_pic: goods.front_pic,
      goods_title: goods.goods_title,
      created_at: goods.created_at,
      status:
        goods.stock_num + goods.on_way_num > 0
          ? consignorStatus.onSale
          : goods.sold_num > 0
            ? consignorStatus.sold
            : consignorStatus.returned,
      degree: goods.degree,
      retail_price: goods.retail_price,
      actual_price: goods.cost_price,
      accessories: goods.accessories.map(({ name }) => ({ parts_name: name })),
    }));
}

for (const endpoint of [api.consignGoodsList, api.getConsignorList]) {
  answer(endpoint, ({ phone, status, goods_title, ...paging }, call) =>
    page(
      inState(goodsOf(call, phone), status).filter((goods) => hasWord(goods_title, goods.goods_title)),
      paging,
    ),
  );
}

for (const endpoint of [
  api.consignCount,
  api.consignIncomeStatistics,
  api.getConsignmentCount,
  api.getConsignmentIncome,
]) {
  answer(endpoint, ({ phone }, call) => {
    const goods = goodsOf(call, phone);
    const sold = inState(goods, 3);
    return {
      1: inState(goods, 1).length,
      2: inState(goods, 2).length,
      3: sold.length,
      4: sold.length,
      5: sumBy(sold, (one) => one.actual_price ?? 0),
    };
  });
}
