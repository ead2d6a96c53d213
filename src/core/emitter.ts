type Listener = (...args: never[]) => void;

interface Emitter {
  emit(name: string, ...args: unknown[]): void;
  /** Returns a function that ends just this listener. */
  on(name: string, listener: Listener): () => void;
  /** Without a listener, ends all of that name. */
  off(name: string, listener?: Listener): void;
}

function makeEmitter(): Emitter {
  const listeners = new Map<string, Set<Listener>>();
  const off: Emitter['off'] = (name, listener) => {
    if (listener) listeners.get(name)?.delete(listener);
    else listeners.delete(name);
  };
  return {
    emit: (name, ...args) => {
      for (const listener of [...(listeners.get(name) ?? [])]) listener(...(args as never[]));
    },
    on: (name, listener) => {
      const own = listeners.get(name) ?? new Set();
      listeners.set(name, own.add(listener));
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

/** Events of the phone's side of the app (`tokenExpired`, notifications, payments), in the same form. */
export const nativeEmitter = makeEmitter();
