/** `broad_status` of a live session; one below `inReview` is over. */
export const liveStatus = { inReview: 0, announced: 1, onAir: 2, ended: -1, lapsed: -2, refused: -3 } as const;
export type LiveStatus = (typeof liveStatus)[keyof typeof liveStatus];
