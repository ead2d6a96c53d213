import { requestXianYuShopList } from '@/features/marketplace/api';
import { answer } from '../answer';
import { xianYuShops } from './records';

answer(requestXianYuShopList, (_, { world, session }) =>
  xianYuShops(world).filter(({ shop_id }) => shop_id === session.shopId),
);
