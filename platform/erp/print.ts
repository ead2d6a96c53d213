/*
 * Answers the shop's type, or 0 without one.
 */
import { getShopType } from '@/erp/common/api';
import { answer } from '../answer';
import { findShop } from '../standing';

answer(getShopType, (_, call) => ({ shop_type: findShop(call)?.shop_type ?? 0 }));
