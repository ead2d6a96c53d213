/** On a phone `hitSlop` works without help. */
export const HitSlop = (_: { by: number }) => null;
