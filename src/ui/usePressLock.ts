import { useLockFn } from '@/core/lock';
import { useLatest } from './useLatest';

/**
 * A press on a confirming button counts only while its question is still open and while no promise of its last press
 * is pending.
 */
export function usePressLock(action: (() => unknown) | undefined, isOpen = () => true) {
  const latest = useLatest({ action, isOpen });
  const run = useLockFn(() => (latest.current.isOpen() ? latest.current.action?.() : undefined));
  return () => {
    run();
  };
}
