/** `order_status` of a shop's sale order, in the order in which it passes them. */
export const saleStatus = { unpaid: 1, toShip: 2, shipped: 3, closed: 4 } as const;
export type SaleOrderStatus = (typeof saleStatus)[keyof typeof saleStatus];

/** `order_status` of an after-sale; from `completed` on it has ended. */
export const afterSaleStatus = { awaitsGoods: 0, awaitsRefund: 1, completed: 2, closed: 3 } as const;
export type AfterSaleOrderStatus = (typeof afterSaleStatus)[keyof typeof afterSaleStatus];

/** `order_type` of an after-sale. */
export const afterSaleTypes = { refundOnly: 0, returnAndRefund: 1 } as const;
export type AfterSaleType = (typeof afterSaleTypes)[keyof typeof afterSaleTypes];

/** `order_way` of an after-sale: who pays the customer. */
export const refundWays = { byFinance: 0, bySeller: 1 } as const;
export type RefundWay = (typeof refundWays)[keyof typeof refundWays];

/** `refund_status` of an after-sale. */
export const refundStatus = { due: 0, paid: 1 } as const;
export type AfterSaleRefundState = (typeof refundStatus)[keyof typeof refundStatus];

/** `order_status` of a lock, which holds goods for a customer until they are sold. */
export const lockStatus = { inForce: 0, sold: 1, released: 2 } as const;
export type LockStatus = (typeof lockStatus)[keyof typeof lockStatus];

/** `status` of a row in the light workbench's book of sales. */
export const liteSaleStatus = { sold: 1, returned: 2 } as const;
