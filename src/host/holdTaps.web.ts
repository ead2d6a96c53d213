let freeAt = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

const free = () => delete document.body.dataset.held;

function afterFrames(count: number, action: () => void) {
  requestAnimationFrame(() => (count > 1 ? afterFrames(count - 1, action) : action()));
}

/**
 * index.html takes the touches off all that can be pressed. The moment begins with the first picture of what comes, which
 * a slow phone takes a while to draw; windows begin unseen, and sheets below the screen.
 */
export function holdTaps(span = 300) {
  document.body.dataset.held = '';
  clearTimeout(timer);
  freeAt = Infinity;
  afterFrames(3, () => {
    freeAt = performance.now() + span;
    clearTimeout(timer);
    timer = setTimeout(free, span);
  });
}

// A busy page hears of a tap before its timer ends.
addEventListener('pointerdown', ({ timeStamp }) => timeStamp >= freeAt && free(), true);

/** Nothing hears of a tap that is held. */
export const areTapsHeld = () => false;
