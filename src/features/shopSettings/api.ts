import { get } from '@/core/request/endpoint';

/** The switches of a shop's workbench: 1 on, 0 off. */
export interface ShopErpSettings {
  /** The first photo of a goods item is recognised at once. */
  is_ai_auto_identification: number;
  /** Codes of deleted goods may be used again. */
  is_open_code_padding: number;
  /** New goods are offered on the trade market too. */
  is_in_sync_trade: number;
}
export const erpShopInfo = get<object, ShopErpSettings>('api/v1/erp/shop/info');
