/** `change_type` of a row of the bail; both kinds of deduction read the same. */
export const bailChange = { paid: 1, added: 2, bounced: 3, returned: -1, deducted: -2, deductedToo: -3 } as const;

/** `order_status` of bail that was asked back. */
export const returnStatus = { underReview: 1, done: 2, refused: 3 } as const;

/** `channel`: whose bail it is. */
export const bailChannels = { shop: 1, buyer: 2 } as const;
