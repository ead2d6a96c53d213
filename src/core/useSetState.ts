import { useCallback, useState } from 'react';

type Patch<S> = Partial<S> | null | undefined;

/** A state record with a setter that merges, a reset to the first record, and the plain setter. */
export function useSetState<S extends object>(initial: S) {
  const [first] = useState(initial);
  const [state, setState] = useState(initial);
  const mergeState = useCallback((patch: Patch<S> | ((current: S) => Patch<S>)) => {
    setState((current) => {
      const given = typeof patch === 'function' ? patch(current) : patch;
      return given ? { ...current, ...given } : current;
    });
  }, []);
  return [state, mergeState, () => setState(first), setState] as const;
}
