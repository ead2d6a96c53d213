import type { XianYuShop } from '@/features/marketplace/api';
import { records } from '../records';

export const xianYuShops = records((): (XianYuShop & { shop_id: number })[] => [
  { authorize_id: 1, shop_id: 101, shop_name: '云栖中古闲置店' },
  { authorize_id: 2, shop_id: 101, shop_name: '云栖腕表小铺' },
]);
