/*
 * Lists, counts and deletes the reviews of a shop. All three work on one shared list; listing and
 * counting use filtered copies, and only deleting changes it.
 */
import {
  requestShopEvaluateCount,
  requestShopEvaluateDelete,
  requestShopEvaluateList,
} from '@/features/shopSettings/api';
import { answer, page } from '../answer';
import { goodsOfShop } from '../market/rows';
import { found } from '../records';
import { userOf } from '../standing';
import type { World } from '../world';
import { reviews } from './records';

/**
 * Type 0 or none means all types. The filter returns a new array, so sorting it leaves the stored
 * order alone.
 */
const reviewsOf = (world: World, shopId: unknown, type = 0) =>
  reviews(world).filter((review) => review.shop_id === Number(shopId) && (!type || review.type === type));

answer(requestShopEvaluateList, ({ shop_id, type, ...paging }, { world, session }) =>
  page(
    reviewsOf(world, shop_id, type)
      .sort((one, other) => other.id - one.id)
      .map(({ user_id, ...review }) => {
        const { nickname = '', avatar = '' } = userOf(world, user_id);
        // A reviewer without a shop is shown with id 0 and their own nickname and avatar.
        const shop = world.shops.find((one) => one.user_id === user_id);
        return {
          ...review,
          delete_check: Number(user_id === session.userId),
          ware_count: goodsOfShop(world, shop?.id ?? 0).length,
          shop: { id: shop?.id ?? 0, name: shop?.shop_name ?? nickname, avatar: shop?.new_avatar ?? avatar },
        };
      }),
    paging,
  ),
);

// Key 0 holds the total, 10 and 30 the counts of their types.
answer(requestShopEvaluateCount, ({ shop_id }, { world }) =>
  Object.fromEntries([0, 10, 30].map((type) => [type, reviewsOf(world, shop_id, type).length])),
);

answer(requestShopEvaluateDelete, ({ id }, { world, session }) => {
  const all = reviews(world);
  // Another user's review counts as not found, so only its writer can delete it.
  const own = all.find((review) => review.id === id && review.user_id === session.userId);
  all.splice(all.indexOf(found(own, '点评不存在或已删除')), 1);
});
