/** The page on which a swipe has settled. Heights are fractions, so one point is added against rounding. */
export const settledPage = (offset: number, current: number, height: number) =>
  Math.abs(current * height - offset) < 0.45 * height ? current : Math.floor((offset + 1) / height);
