import { makeSubscribers } from '../subscribers';

/**
 * The app-wide spinner shows while anything holds it. Requests hold it by identity, screens by a count; a screen
 * change or a lost connection drops all holds, and the release of a dropped hold does nothing.
 */
const requests = new Set<symbol>();
const { redraw, subscribe } = makeSubscribers();
let screens = 0;

export const subscribeSpinner = subscribe;
export const isSpinning = () => screens + requests.size > 0;

/** Holds the spinner until the returned function is called. */
export function holdSpinner() {
  const hold = Symbol('spinner');
  requests.add(hold);
  redraw();
  return () => {
    if (requests.delete(hold)) redraw();
  };
}

export function dropSpinner() {
  screens = 0;
  requests.clear();
  redraw();
}

/** `loading(true)` holds the spinner, `loading(false)` releases one such hold, `loading(false, true)` closes it. */
export function loading(show: boolean, force = false) {
  if (!show && force) return dropSpinner();
  screens = Math.max(0, screens + (show ? 1 : -1));
  redraw();
}
