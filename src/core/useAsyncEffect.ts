import { type DependencyList, useEffect } from 'react';

/** Runs a task when `deps` change; nobody waits for its end. It handles refusals itself, as `dataOf` does. */
export function useAsyncEffect(task: () => Promise<unknown>, deps: DependencyList) {
  useEffect(() => {
    task();
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names them.
  }, deps);
}
