import { get } from '@/core/request/endpoint';
import type { GoodsLock } from './types';

export const preGoodsDetail = get<{ order_no: string }, GoodsLock>('api/v1/erp/reserve/detail');
