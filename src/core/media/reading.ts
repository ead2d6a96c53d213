import { makeSubscribers } from '../subscribers';

const { redraw, subscribe } = makeSubscribers();
const holds = new Set<symbol>();

export const subscribeReading = subscribe;

/** Whether photos or videos that the user has chosen are still on their way into a form, which would go without them. */
export const isReading = () => holds.size > 0;

/**
 * Keeps forms from being sent until the returned function is called. A hold of the spinner wouldn't do: any lost request
 * drops those, and photos come from the cloud over the same bad line.
 */
export function holdForms() {
  const hold = Symbol('reading');
  holds.add(hold);
  redraw();
  // A moment later the next step, such as the upload, holds the form by itself.
  return () => void setTimeout(() => holds.delete(hold) && redraw());
}

/** For who leaves, and for who won't wait any longer. */
export function freeForms() {
  holds.clear();
  redraw();
}
