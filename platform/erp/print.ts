import { getShopType } from '@/erp/common/api';
import { answer } from '../answer';

answer(getShopType, (_, { world, session }) => ({
  shop_type: world.shops.find(({ id }) => id === session.shopId)?.shop_type ?? 0,
}));
