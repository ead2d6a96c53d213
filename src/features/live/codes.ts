/** `type` of what the phones in a room tell each other. */
export const messageTypes = {
  purchase: 1,
  follow: 2,
  share: 3,
  explain: 4,
  stopExplaining: 5,
  offSale: 6,
  wish: 7,
  onSale: 8,
  hostOnline: 9,
  goodsChanged: 10,
  bid: 11,
} as const;

/** `type` of what the server tells a room. */
export const noticeTypes = { viewers: 1, blocked: 2, purchase: 4, goodsChanged: 5, goodsReset: 6 } as const;

/** `type` of what stands in the chat of a room. A wish is one for an explanation. */
export const entryTypes = { welcome: -1, line: 0, wish: 1, follow: 2, share: 3, bid: 4 } as const;
export type EntryType<Name extends keyof typeof entryTypes> = (typeof entryTypes)[Name];
