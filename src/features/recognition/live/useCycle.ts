import { useEffect, useRef, useState } from 'react';
import { scaleSizeW } from '@/core/screen';
import type { Box, DetectionEntry } from '../types';
import { type Cycle, cycleIn, type DetectionRules, judge } from './cycle';

const side = scaleSizeW(672);

/** The square in which a thing is to be held. */
export const frame: Box = { x: (scaleSizeW(750) - side) / 2, y: scaleSizeW(276), width: side, height: side };

const settling = 2000;
const patience = 10000;

/** Guides the user by what the detector sees, until one thing has held still in the frame. */
export function useCycle(rules: DetectionRules) {
  const [cycle, setCycle] = useState(cycleIn('scanning'));
  // Reports may come faster than drawings.
  const now = useRef(cycle);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function change(next: Cycle) {
    now.current = next;
    setCycle(next);
  }

  function giveUp() {
    if (!now.current.hasFramed) change({ ...cycleIn('held'), guidance: 'noObject' });
  }

  function initRecognize() {
    clearTimeout(timer.current);
    change(cycleIn(now.current.phase === 'scanning' ? 'scanning' : 'feedback'));
    timer.current = setTimeout(() => {
      change({ ...now.current, phase: 'sampling' });
      timer.current = setTimeout(giveUp, patience);
    }, settling);
  }

  function hold() {
    clearTimeout(timer.current);
    change(cycleIn('held'));
  }

  /** Gives the thing once it has held still. */
  function report(found: DetectionEntry[]) {
    const next = judge(now.current, found, rules, side * side);
    if (next === now.current) return undefined;
    change(next);
    return next.phase === 'steady' ? next.metaData[0] : undefined;
  }

  return { cycle, initRecognize, hold, report };
}
