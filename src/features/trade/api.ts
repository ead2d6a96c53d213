import { get } from '@/core/request/endpoint';

export interface TradeOrder {
  order_no: string;
  merchant_goods_order_detail?:
    | {
        /** 0: the goods go straight to the buyer; otherwise they pass physical authentication first. */
        ident_type_detection: number;
        merchant_goods_order_detection?: { physical_detection_order?: { id: number } | null } | null;
      }[]
    | null;
}
export const orderDetailInside = get<{ order_no: string }, TradeOrder>('api/v1/merchant-order/detail');
