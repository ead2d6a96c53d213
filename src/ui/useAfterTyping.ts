import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

let isDrawn = true;

/** For a field: the text that its owner knows, which may not be drawn yet. `noteText` gets each new one. */
export function useKnownText(held?: string) {
  const known = useRef(held);
  const [, draw] = useState({});
  useLayoutEffect(() => {
    known.current = held;
    return () => {
      isDrawn = true;
    };
  });
  return {
    knownText: () => known.current,
    noteText(text: string) {
      known.current = text;
      isDrawn = false;
      draw({});
    },
  };
}

/**
 * A busy phone reports the last letters and what follows them, the end of the typing or a tap, in one go, before it has
 * drawn the letters. The action then comes after that, and so knows what stands in the field.
 */
export function useAfterTyping<E>(action?: (event: E) => void) {
  const [late, setLate] = useState<{ event: E }>();
  const act = useEffectEvent((event: E) => action?.(event));
  useEffect(() => {
    if (late) act(late.event);
  }, [late]);
  return action && ((event: E) => (isDrawn ? action(event) : setLate({ event })));
}
