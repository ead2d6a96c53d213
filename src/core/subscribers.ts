/** Tells the drawn parts that a value outside React has changed; fits `useSyncExternalStore`. */
export function makeSubscribers() {
  const subscribers = new Set<() => void>();
  return {
    redraw: () => {
      for (const subscriber of subscribers) subscriber();
    },
    subscribe: (subscriber: () => void) => {
      subscribers.add(subscriber);
      return () => {
        subscribers.delete(subscriber);
      };
    },
  };
}
