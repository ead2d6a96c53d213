import type { World } from './world';

/**
 * Something that happens in one area and concerns others. Its owner exports it and tells it when the work is done;
 * the others listen in their own folders, and refuse nothing any more.
 */
export function event<Fact>() {
  const listeners: ((fact: Fact, world: World) => void)[] = [];
  return {
    on(listener: (fact: Fact, world: World) => void) {
      listeners.push(listener);
    },
    tell(world: World, fact: Fact) {
      for (const listener of listeners) listener(fact, world);
    },
  };
}
