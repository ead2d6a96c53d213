import { useEffect, useEffectEvent } from 'react';
import { type AppSignals, on, type SignalListener } from './emitter';

/** Hears a signal for as long as the part is mounted, with the listener that was drawn last. */
export function useSignal<N extends keyof AppSignals>(name: N, listener: SignalListener<N>) {
  const hear = useEffectEvent(listener);
  useEffect(() => on(name, (...args) => hear(...args)), [name]);
}
