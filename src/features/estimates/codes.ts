/** `status` of an estimate. Two are unpaid, and two want more photos. */
export const estimateStatus = {
  unpaid: 0,
  /** For an estimator who takes it. */
  waiting: 1,
  inWork: 2,
  done: 3,
  closed: 4,
  unsubmitted: 5,
  wantsPhotos: 6,
  wantsPhotosAgain: 7,
  refunded: -1,
} as const;

/** `type` of its result: 0 none yet, and any other number that it can't be estimated. */
export const estimateResults = { price: 1, range: 2 } as const;
