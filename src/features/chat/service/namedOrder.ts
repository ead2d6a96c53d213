import { isIOS } from '@/host/platform';
import type { ServiceOrderCard, ServiceParams } from '../types';

/** On iOS the agents are shown the two ids, so the names stand in their place. */
export function namedOrder(order: ServiceParams['orderInfo']): ServiceOrderCard | undefined {
  if (!order || !isIOS()) return order || undefined;
  const { brand_id, brand_name, category_id, category_name } = order;
  return {
    ...order,
    ...(brand_id && brand_name ? { brand_id: brand_name } : {}),
    ...(category_id && category_name ? { category_id: category_name } : {}),
  };
}
