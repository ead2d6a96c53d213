let freeAt = 0;

function afterFrames(count: number, action: () => void) {
  requestAnimationFrame(() => (count > 1 ? afterFrames(count - 1, action) : action()));
}

/**
 * What has just come to the front can't be pressed for a moment: the second of two quick taps was not meant for it. The
 * moment begins with its first picture, which a slow phone takes a while to draw; windows begin unseen, and sheets below
 * the screen. `tapGuard` drops the taps.
 */
export function holdTaps(span = 300) {
  // A window that draws nothing, as a hidden one, doesn't stay held.
  freeAt = performance.now() + 2000;
  afterFrames(3, () => {
    freeAt = performance.now() + span;
  });
}

export const areTapsHeld = (at = performance.now()) => at < freeAt;
