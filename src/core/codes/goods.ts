/** `goods_type`: how a goods item has come to the shop. The school's and the courses' `goods_type` are other tables. */
export const goodsTypes = { notSet: -1, other: 0, boughtIn: 1, consigned: 2, pledged: 3 } as const;
export type ErpGoodsType = (typeof goodsTypes)[keyof typeof goodsTypes];

/** `goods_status`: what its pieces are. */
export const stockStatus = { sellable: 1, locked: 2, soldOut: 3, sellableAndLocked: 4 } as const;
export type StockState = (typeof stockStatus)[keyof typeof stockStatus];

/** `goods_status_v2`: whether it is on the shop's shelf. */
export const shelfStatus = { off: 1, on: 2 } as const;
export type ShelfStatus = (typeof shelfStatus)[keyof typeof shelfStatus];

/** `in_stock_type`: goods that are all alike, in any number, or a single piece. */
export const stockTypes = { standard: 1, unique: 2 } as const;

/** `pledge_filter`: how a pledge stands. */
export const pledgeStates = { running: 1, due: 2, redeemed: 3 } as const;

/** `trace_status` of its traced listing. */
export const traceStatus = { expired: -1, none: 0, listed: 1, underReview: 2, refused: 3, undecided: 4 } as const;

/** `recover_status`, in the form `is_recover`: whether the one who sold it to the shop has been paid. */
export const recoverStatus = { unpaid: 1, paid: 2 } as const;
export type RecoverStatus = (typeof recoverStatus)[keyof typeof recoverStatus];

/** `status` of a row in the market, a live room or the light workbench. The tabs over such rows count differently. */
export const listingStatus = {
  waiting: 0,
  onSale: 1,
  returned: 2,
  sold: 3,
  locked: 4,
  authenticated: 5,
  returnedAfterSale: 6,
  lockPlanned: 7,
  discarded: 8,
  takenOff: 9,
} as const;
/** New goods are only booked in, or put on sale at once. */
export type ListingStart = (typeof listingStatus)['waiting' | 'onSale'];
/** What a seller switches between. */
export type ListingSwitch = (typeof listingStatus)['onSale' | 'takenOff'];
