import { areTapsHeld } from './holdTaps';

let isHeld = false;

// What counts is when the finger came down, also where a busy page hears of it later.
addEventListener(
  'pointerdown',
  ({ timeStamp }) => {
    isHeld = areTapsHeld(timeStamp);
  },
  true,
);

addEventListener(
  'click',
  (event) => {
    // Keys, screen readers and the app itself click without a finger.
    const isTap = event.detail > 0;
    if (!isHeld || !isTap || (event.target as Element).matches('input, textarea')) return;
    event.stopPropagation();
    event.preventDefault();
  },
  true,
);

/** Here all presses are clicks, which need no view around them. */
export const tapGuard = {};
