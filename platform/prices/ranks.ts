import { uniqBy } from 'es-toolkit';
import { getCheckRankList } from '@/features/prices/api';
import { answer, page } from '../answer';

/** The styles that the shops have, each at the retail price of its first item. */
answer(getCheckRankList, ({ category_id, brand_id, page: asked, per_page = 20 }, { world }) => {
  const wanted = world.goods.filter(
    (goods) => goods.category_id === category_id && (!brand_id || goods.brand_id === brand_id),
  );
  const rows = uniqBy(wanted, ({ goods_title }) => goods_title).map((goods) => ({
    spu_id: goods.id,
    goods_pic: goods.front_pic,
    title: goods.goods_title,
    this_period_price: goods.retail_price,
    price_float: (((goods.id * 173) % 1500) - 600) / 10_000,
  }));
  return [{ rank_list: page(rows, { page: asked, per_page }).data }];
});
