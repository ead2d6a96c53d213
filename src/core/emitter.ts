type Listener = (...args: never[]) => void;

interface Emitter {
  emit(name: string, ...args: unknown[]): void;
  /** Returns a function that ends just this listener. */
  on(name: string, listener: Listener): () => void;
  /** Without a listener, ends all of that name. */
  off(name: string, listener?: Listener): void;
}

/** An event of a `patient` name that nobody hears waits for the next listener; only the last one does. */
function makeEmitter(patient: string[] = []): Emitter {
  const listeners = new Map<string, Set<Listener>>();
  const waiting = new Map<string, unknown[]>();
  const off: Emitter['off'] = (name, listener) => {
    if (listener) listeners.get(name)?.delete(listener);
    else listeners.delete(name);
  };
  return {
    emit: (name, ...args) => {
      const own = [...(listeners.get(name) ?? [])];
      if (own.length === 0 && patient.includes(name)) waiting.set(name, args);
      for (const listener of own) listener(...(args as never[]));
    },
    on: (name, listener) => {
      const own = listeners.get(name) ?? new Set();
      listeners.set(name, own.add(listener));
      const missed = waiting.get(name);
      waiting.delete(name);
      // Not at once: the screen that listens is still being set up.
      if (missed) setTimeout(() => own.has(listener) && listener(...(missed as never[])));
      return () => off(name, listener);
    },
    off,
  };
}

/** Names and arguments of all signals; each area adds its own to this table, as it does with routes. */
export interface AppSignals {
  /** The stored staff record or its rights are other ones now. */
  rightsChange: [];
  showTip: [isShown: boolean, message: string];
  /** What was sent may have taken effect unheard; `hasDoubts` of `core/doubts` tells for how long. */
  outcomeUnknown: [];
  /** The server can be reached again: what could not be loaded meanwhile is asked for once more. */
  lineBack: [];
}

export type SignalListener<N extends keyof AppSignals> = (...args: AppSignals[N]) => void;

interface SignalEmitter {
  emit<N extends keyof AppSignals>(name: N, ...args: AppSignals[N]): void;
  on<N extends keyof AppSignals>(name: N, listener: SignalListener<N>): () => void;
  off<N extends keyof AppSignals>(name: N, listener?: SignalListener<N>): void;
}

/** App-wide signals between code that doesn't import each other. */
const emitter = makeEmitter() as SignalEmitter;
export const { emit, on, off } = emitter;

/**
 * What the user has tapped outside of the app: a link of the app's own kind, and on Android a notification. The tabs open
 * it, once the app has started and somebody is logged in. On iOS the launch properties keep a notification until then.
 */
const taps = ['openUrl', 'synchronizePush', 'pushIM', 'loadUrl', 'toIdentifyDetail'];

/** Events of the phone's side of the app (`tokenExpired`, notifications, payments), in the same form. */
export const nativeEmitter = makeEmitter(taps);
