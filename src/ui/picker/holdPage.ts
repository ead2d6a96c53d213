import { useSyncExternalStore } from 'react';
import { makeSubscribers } from '@/core/subscribers';

const { redraw, subscribe } = makeSubscribers();
let isHeld = false;

const hold = (next: boolean) => {
  isHeld = next;
  redraw();
};

/** Keeps the page from scrolling under a finger that moves something; returns the end of that. */
export function holdPage() {
  hold(true);
  return () => hold(false);
}

export const usePageHeld = () => useSyncExternalStore(subscribe, () => isHeld);
