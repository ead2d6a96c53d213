/** A phone knows `hitSlop` itself. */
export const Reach = (_: { by: number }) => null;
