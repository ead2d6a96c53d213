/** `type` of an authentication order: a judgement by photos, a CCIC listing, a judgement of the item itself, an estimate. */
export const identKinds = { photos: 0, listing: 1, item: 2, estimate: 4 } as const;
export type IdentifyOrderType = (typeof identKinds)[keyof typeof identKinds];

/** `pay_type` of such an order: a wallet, an authentication card, points, or what comes with the workbench or a listing. */
export const identPayTypes = { wechat: 1, alipay: 2, card: 3, points: 4, freeCount: 6, listingTag: 8 } as const;
export type IdentPayType = (typeof identPayTypes)[keyof typeof identPayTypes];
