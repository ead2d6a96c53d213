/** `status` of an order of the trade market, and of its goods row. */
export const tradeStatus = {
  unpaid: 0,
  toShip: 1,
  shipped: 2,
  /** The seller is still to get the money. */
  received: 3,
  settled: 4,
  closed: 5,
  /** At the platform's testing centre, between `toShip` and `shipped`. */
  atCentre: 6,
} as const;
export type TradeOrderStatus = (typeof tradeStatus)[keyof typeof tradeStatus];

/** `pay_type` of a trade order; other orders count their ways differently. */
export const payTypes = { wechat: 1, alipay: 2, balance: 3, transfer: 4 } as const;
/** 0 while the buyer has not chosen. */
export type TradePayType = 0 | (typeof payTypes)[keyof typeof payTypes];

/** `audit_status` of the proof of a bank transfer. */
export const transferStatus = { inReview: 0, accepted: 1, rejected: 2 } as const;

interface Payable {
  status: number;
  pay_type?: number;
  merchant_goods_order_transfer?: { audit_status?: number } | null;
}

/** What an unpaid order waits for: the buyer's payment, or the review of a transfer's proof. */
export function awaitedBy({ status, pay_type, merchant_goods_order_transfer: proof }: Payable) {
  if (status !== tradeStatus.unpaid) return;
  if (pay_type !== payTypes.transfer) return 'payment';
  if (proof?.audit_status === transferStatus.inReview) return 'review';
}

/** `source` of the request that cancels an order. */
export const cancelSources = { buyer: 1, seller: 5, undecidedInspection: 8 } as const;

/** `result` of the authentication by photos of an order's goods; with any other there is none yet. */
export const photoResults = { genuine: 1, notGenuine: 2 } as const;
