/** `status` of an order by photos. */
export const photoOrderStatus = {
  unpaid: 0,
  /** For an expert who takes it. */
  waiting: 1,
  inWork: 2,
  finished: 3,
  closed: 4,
  wantsPhotos: 5,
  /** Unpaid as well, but only the list offers to pay it. */
  unpaidInList: 6,
  refunded: -1,
} as const;

/** `status` of an order for which the item itself is sent in. Also: 3 and 8 in work, 16 expired. */
export const itemOrderStatus = {
  unpaid: 30,
  toSend: 35,
  sent: 1,
  inWork: 2,
  judged: 11,
  judgedAgain: 15,
  closed: 40,
} as const;
