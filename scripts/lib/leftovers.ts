/** What `watchLeftovers` offers in the page. */
export interface Leftovers {
  /** Whose are the timers and listeners that begin from now on; without a name, the app's own. */
  own: (screen?: string) => void;
  /** Notes what the app keeps going by itself, before any screen has been opened. */
  rest: () => void;
  /**
   * What runs beyond that, each with the place that began it; with a name, only what began while that screen was open.
   * So a timer that the app renews meanwhile, like the limit of the chat's line, is no leftover, but a second one is.
   */
  of: (screen?: string) => string[];
}

/** Runs in the page before the app, and keeps book of timers, frames and the listeners of window and document. */
export function watchLeftovers() {
  const open = new Map<unknown, { screen?: string; what: string }>();
  let owner: string | undefined;
  const note = (key: unknown, kind: string) => {
    const place = /[^/]+\.js:\d+:\d+/.exec(new Error().stack ?? '')?.[0];
    // What has no place in the app's files is the benchmark's own.
    if (!place) return;
    open.set(key, { screen: owner, what: `${kind} from ${place}` });
  };

  for (const [start, stop, kind] of [
    ['setTimeout', 'clearTimeout', 'timer'],
    ['setInterval', 'clearInterval', 'interval'],
    ['requestAnimationFrame', 'cancelAnimationFrame', 'frame'],
  ] as const) {
    const begin = window[start].bind(window) as (run: (...time: number[]) => void, delay?: number) => number;
    const end = window[stop].bind(window) as (id?: number) => void;
    // Timers and intervals share their numbers, frames have their own.
    const keyOf = (id?: number) => (kind === 'frame' ? `frame ${id}` : id);
    Object.assign(window, {
      [start]: (run: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) => {
        const began = owner;
        const id = begin((...time) => {
          if (kind !== 'interval') open.delete(keyOf(id));
          // A timer that sets the next one hands its owner on.
          const before = owner;
          owner = began;
          try {
            run(...time, ...args);
          } finally {
            owner = before;
          }
        }, delay);
        note(keyOf(id), kind === 'frame' ? 'animation' : `${kind} of ${Math.round(delay ?? 0)} ms`);
        return id;
      },
      [stop]: (id?: number) => {
        open.delete(keyOf(id));
        end(id);
      },
    });
  }

  // Numbers in place of the listeners themselves, which the book must not keep alive.
  const numbers = new WeakMap<object, number>();
  let count = 0;
  for (const [name, target] of Object.entries<EventTarget>({ window, document })) {
    const add = target.addEventListener.bind(target);
    const remove = target.removeEventListener.bind(target);
    const keyOf = (...[type, listener, options]: Parameters<typeof add>) => {
      if (!listener) return undefined;
      if (!numbers.has(listener)) numbers.set(listener, ++count);
      const capture = typeof options === 'object' ? options?.capture : options;
      return `${name} ${type} ${numbers.get(listener)} ${Boolean(capture)}`;
    };
    target.addEventListener = (type, listener, options) => {
      const key = keyOf(type, listener, options);
      const { once, signal } = typeof options === 'object' && options ? options : ({} as AddEventListenerOptions);
      if (key) note(key, `${name} listener for ${type}`);
      if (once) add(type, () => open.delete(key), options);
      signal?.addEventListener('abort', () => open.delete(key));
      add(type, listener, options);
    };
    target.removeEventListener = (type, listener, options) => {
      open.delete(keyOf(type, listener, options));
      remove(type, listener, options);
    };
  }

  const running = () => Map.groupBy(open.values(), ({ what }) => what);
  let usual: ReturnType<typeof running> = new Map();
  const leftovers: Leftovers = {
    own: (screen) => {
      owner = screen;
    },
    rest: () => {
      usual = running();
      // A carousel may be turning just now, and that would excuse an animation that never ends.
      for (const what of usual.keys()) if (what.startsWith('animation')) usual.delete(what);
    },
    of: (screen) =>
      [...running()]
        .filter(([what, all]) => all.length > (usual.get(what)?.length ?? 0))
        .filter(([, all]) => !screen || all.some((entry) => entry.screen === screen))
        .map(([what]) => what),
  };
  Object.assign(globalThis, { leftovers });
}
