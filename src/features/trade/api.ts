import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PayBody } from '@/ui/pay/makePayment';
import type { ExpressCompany, LogisticTrace, TradeOrder, TradeOrderShipment, Waybill } from './types';

type OfOrder = { order_no: string };

/** `type`: 1 bought, 2 sold. */
export const orderListInside = get<
  Paging & { type: 1 | 2; status?: number | number[]; broadcast_id?: number },
  Page<TradeOrder>
>('api/v1/merchant-order/list');

/** `appeal` counts the orders at the testing centre. */
export type OrderCounts = Record<'stay_pay' | 'seller_deliver' | 'appeal' | 'buyer_deliver' | 'trade_success', number>;
/** `type`: 0 sold, 1 bought. */
export const orderCountInside = get<{ type: 0 | 1 }, OrderCounts>('api/v1/merchant-order/count');

export const orderDetailInside = get<OfOrder, TradeOrder>('api/v1/merchant-order/detail');

/** Marks the notices of an order as read: 4 those of its success, 5 those of its closing and refunds. */
export const specialPageRead = post<{ order_num?: string; special_message_type: number }>('api/v1/message/page-read');

/** The newest step first. */
export const queryLogisticInfo = get<
  { shipping_code?: string; tracking_code?: string; phone?: string },
  { data?: LogisticTrace[] }
>('api/v1/merchant-order/logistics');

/** Whether an order may add the authentication by photos (`result`) and the physical one (`result_detection`). */
export { getIfBrandSupportIdentify as checkIdentInside } from '@/features/identify/api';

export interface OrderWish {
  /** One row. Its authentications name who pays them, one of `identPayers`. */
  stock_code: { stock_code: string; num: number; ident_type?: number; ident_type_detection?: number }[];
  address_id?: number;
  broadcast_id?: number;
}
export const calcOrderPriceInside = post<OrderWish, { final_amount_sum: number }>('api/v1/merchant-order/price');

export const createOrderInside = post<OrderWish & { address_id: number }, OfOrder>('api/v1/merchant-order/create');

/** Inside the `data` of a balance payment, with the reason in `msg`. */
export const balanceRefusedCode = 121028;

export interface OrderPayment extends OfOrder {
  pay_type: number;
  final_amount_sum: number;
  /** The SMS code of a balance payment. */
  captcha?: string;
  sys_version?: string;
  platform_type?: string;
}
export interface PayReply {
  code?: number;
  msg?: string;
  /** For a wallet; of the balance `payState`: 1 paid, 3 in progress, anything else failed. */
  body?: PayBody | { payState: number };
}
export const payOrderInside = post<OrderPayment, PayReply>('api/v1/merchant-order/pay');
export const selectBalanceInside = post<OrderPayment, PayReply>('api/v1/merchant-order/pay-state');

/** The bank's SMS code. `tradeType` 9 pays a trade order; `amount` is in yuan. */
export const getSmsXyd = post<{ tradeType: number; mobile: string; amount?: string }>('api/v1/bank/sms');

export type PayFlag = 'is_balance' | 'is_wxpay' | 'is_alipay' | 'is_public_transfer';
export type TradeConfig = Partial<
  Record<PayFlag | 'company_name' | 'collection_account' | 'bank_deposit', { config_value: number | string } | null>
>;
export const getTradeConfig = get<object, TradeConfig>('api/v1/merchant-order/config');

export const getBalanceInside = get<object, { availBalance: number; account_phone: string }>(
  'api/v1/merchant-order/balance',
);

/** The proof of a bank transfer, its pictures joined by commas. */
export const uploadPaymentInfo = post<OfOrder & { payment_doc: string }, { result: boolean; message?: string }>(
  'api/v1/merchant-order/transfer-proof',
);

export const receiveGoodsInside = post<OfOrder>('api/v1/merchant-order/receive');
export const delayReceiveGoodsInside = post<OfOrder>('api/v1/merchant-order/delay-receipt');
/** `source`: one of `cancelSources`. */
export const closeOrderInside = post<{ id: number; source?: 1 | 5 | 8 }>('api/v1/merchant-order/close');
/** The testing centre may send the goods on to the buyer. */
export const platformDeliver = post<{ id: number }>('api/v1/merchant-order/platform-deliver');
export const submitAppeal = post<OfOrder & { appeal_reason: string }>('api/v1/merchant-order/appeal');
export const updateCommercialAddress = post<OfOrder & { address_id: number }>('api/v1/merchant-order/address');

export const selectExpressInside = get<Paging & { company: string }, Page<ExpressCompany>>('api/v1/express/companies');
export const sendOutInside = post<TradeOrderShipment>('api/v1/merchant-order/ship');
export const updateExpressInside = post<OfOrder & Waybill>('api/v1/merchant-order/express');

/** Reads the trace code out of the link on an inspection tag. */
export const detectionGetTrace = post<{ serial_string: string; is_ciphertext: 1 }, { serial_string?: string }>(
  'api/v1/detection/trace-code',
);
