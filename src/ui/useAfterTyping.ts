import { useLayoutEffect, useRef, useState } from 'react';
import { useLatest } from './useLatest';

/** While a typed text isn't drawn: what has happened since, in its order. */
let waiting: (() => void)[] | undefined;

function goOn() {
  const due = waiting ?? [];
  waiting = undefined;
  for (const act of due) act();
}

/** For a field: the text that its owner knows, which may not be drawn yet. `noteText` gets each new one. */
export function useKnownText(held?: string) {
  const known = useRef<{ text?: string }>(undefined);
  const [, draw] = useState({});
  useLayoutEffect(() => {
    known.current = { text: held };
    return () => {
      known.current = undefined;
      // What else is drawn with the field hears of it by then.
      queueMicrotask(goOn);
    };
  });
  return {
    knownText: () => known.current?.text,
    noteText(text: string) {
      // A field that is gone won't be drawn.
      if (!known.current) return;
      known.current = { text };
      waiting ??= [];
      draw({});
    },
  };
}

/**
 * A busy phone reports the last letters and what follows them, the end of the typing or a tap, in one go, before it has
 * drawn the letters. The action then comes after that, and so knows what stands in the field.
 */
export function useAfterTyping(action?: () => void) {
  const latest = useLatest(action);
  const act = () => latest.current?.();
  return action && (() => void (waiting ? waiting.push(act) : act()));
}
