import { useLayoutEffect } from 'react';
import { holdTaps } from '@/host/holdTaps';

/** Whoever taps the pay button until it is known what is paid, or how, hasn't seen that yet. */
export const useSeenTerms = (terms: unknown) =>
  useLayoutEffect(() => {
    if (terms) holdTaps();
  }, [terms]);
