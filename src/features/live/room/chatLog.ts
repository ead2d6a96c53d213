import { makeSubscribers } from '@/core/subscribers';
import type { LiveChatEntry } from './messages';

type KeptEntry = LiveChatEntry & { key: number };

/** Older lines go, so that a busy room doesn't fill the phone. */
const keptEntries = 200;
/** Milliseconds; what comes faster is drawn together. */
const drawingPause = 120;

/** The chat of a room. It lies outside of the page's state, so a line draws nothing but the list. */
export function createChatLog() {
  const { redraw, subscribe } = makeSubscribers();
  let entries: KeptEntry[] = [];
  let waiting: KeptEntry[] = [];
  let count = 0;
  let pause: ReturnType<typeof setTimeout> | undefined;

  function draw() {
    pause = undefined;
    if (waiting.length === 0) return;
    entries = [...entries, ...waiting].slice(-keptEntries);
    waiting = [];
    pause = setTimeout(draw, drawingPause);
    redraw();
  }

  return {
    subscribe,
    read: () => entries,
    add(entry: LiveChatEntry) {
      count += 1;
      waiting.push({ ...entry, key: count });
      if (!pause) draw();
    },
    stop() {
      clearTimeout(pause);
      pause = undefined;
    },
  };
}

export type ChatLog = ReturnType<typeof createChatLog>;
