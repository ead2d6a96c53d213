import { type ComponentType, createElement, lazy as loadOnce, useSyncExternalStore } from 'react';
import { makeSubscribers } from '../subscribers';

const failed = new Set<() => void>();
const loaders = new WeakMap<object, () => Promise<unknown>>();
const arrivals = makeSubscribers();
let arrivedCount = 0;

/** React's `lazy`, but a part that failed to load, as without a connection, can be asked for again: see `loadAgain`. */
export function lazy<P extends object>(load: () => Promise<{ default: ComponentType<P> }>): ComponentType<P> {
  let loaded: ComponentType<P> | undefined;
  const fetchPart = () =>
    load().then((module) => {
      loaded = module.default;
      return module;
    });
  const begin = () =>
    loadOnce(() =>
      fetchPart().then(
        (module) => {
          arrivedCount += 1;
          arrivals.redraw();
          return module;
        },
        (error) => {
          failed.add(() => {
            awaited = begin();
          });
          throw error;
        },
      ),
    );
  let awaited = begin();
  // biome-ignore lint/correctness/noComponentHookFactories: `lazy` is called once, where a module starts.
  const Part = (props: P) => createElement(loaded ?? awaited, props);
  loaders.set(Part, fetchPart);
  return Part;
}

/** Makes every part that failed to load try once more when it is next drawn. */
export function loadAgain() {
  for (const renew of failed) renew();
  failed.clear();
}

/** Fetches a lazy part ahead of its first use; if that fails, its first use asks again. */
export const preload = async (part: object) =>
  void (await loaders
    .get(part)?.()
    .catch(() => undefined));

/** Draws the caller again whenever a lazy part has loaded. */
export const useArrivals = () => useSyncExternalStore(arrivals.subscribe, () => arrivedCount);
