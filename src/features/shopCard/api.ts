import { post } from '@/core/request/endpoint';
import type { ReviewKind, ShopShareData, ShopShareParams } from './types';

/** `label`: texts joined by commas. */
export const requestShopEvaluateAdd = post<{ shop_id: number; type: ReviewKind; content: string; label: string }>(
  'api/v1/shop-evaluate/add',
);

export const getShopShareQrcode = post<{ code_params: ShopShareParams }, ShopShareData>('api/v1/erp/shop/share-qrcode');
