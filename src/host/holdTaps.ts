let freeAt = 0;

/**
 * What has just come to the front can't be pressed for a moment: the second of two quick taps was not meant for it.
 * Fields and lists are free at once.
 */
export function holdTaps(span = 300) {
  freeAt = performance.now() + span;
}

export const areTapsHeld = () => performance.now() < freeAt;
