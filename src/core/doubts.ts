import { emit } from './emitter';

/** Sendings that may have taken effect unheard. */
const doubts = new Set<object>();

/** While it's true, what a list or a record shows may be older than what the server holds. */
export const hasDoubts = () => doubts.size > 0;

export function raiseDoubt(sending: object) {
  doubts.add(sending);
  emit('outcomeUnknown');
}

export const settleDoubt = (sending: object) => doubts.delete(sending);
