/** A phone knows `hitSlop` itself. */
export const HitSlop = (_: { by: number }) => null;
