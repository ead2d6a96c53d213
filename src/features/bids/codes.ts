/** `status` of an item that was put up for bids. */
export const bidStatus = { open: 1, completed: 2, closed: 3 } as const;

/** `bid_status`: the lists of a merchant. */
export const quoteLists = { toQuote: 1, quoted: 2 } as const;

/** `audit_status` of a shop that wants to bid. */
export const admission = { notAsked: -1, underReview: 0, admitted: 1, refused: 2 } as const;
