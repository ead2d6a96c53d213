import { type DependencyList, useEffect } from 'react';

/** Runs an asynchronous task when `deps` change; nobody waits for its end. It expects refusals itself, as by `dataOf`. */
export function useAsyncEffect(task: () => Promise<unknown>, deps: DependencyList) {
  useEffect(() => {
    task();
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names them.
  }, deps);
}
