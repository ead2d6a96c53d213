import { type DependencyList, useEffect } from 'react';
import { LogUtil } from './storage';

/** Runs an asynchronous task when `deps` change; nobody waits for its end. */
export function useAsyncEffect(task: () => Promise<unknown>, deps: DependencyList) {
  useEffect(() => {
    task().catch(LogUtil.e);
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names them.
  }, deps);
}
