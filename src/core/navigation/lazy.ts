import { type ComponentType, createElement, lazy as loadOnce } from 'react';

const failed = new Set<() => void>();

/** React's `lazy`, for whom a lost connection isn't the last word: see `loadAgain`. */
export function lazy<P extends object>(load: () => Promise<{ default: ComponentType<P> }>): ComponentType<P> {
  const begin = () =>
    loadOnce(() =>
      load().catch((error) => {
        failed.add(() => {
          part = begin();
        });
        throw error;
      }),
    );
  let part = begin();
  return (props) => createElement(part, props);
}

/** What could not be loaded is asked for once more when it is next drawn. */
export function loadAgain() {
  for (const renew of failed) renew();
  failed.clear();
}
