/** `order_status` of an order of the testing centre, in the order in which it passes them. */
export const inspectionStatus = {
  unpaid: 10,
  toHandOver: 20,
  pickupBooked: 30,
  onItsWay: 40,
  received: 50,
  inWork: 60,
  /** Tested. Up to this status the buyer of traded goods may say whether they are sent on. */
  tested: 65,
  toSendBack: 70,
  sentBack: 80,
  completed: 90,
  closed: 100,
} as const;

/** `result` of its report. Any number that isn't named counts as failed. */
export const inspectionResults = { none: 0, passed: 1, failed: 2, undecided: 3 } as const;
