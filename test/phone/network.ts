import type { NetworkState } from 'expo-network';

type Listener = (state: NetworkState) => void;

let state: NetworkState;
const listeners = new Set<Listener>();

/** Takes the place of `expo-network`. */
export const networkModule = {
  getNetworkStateAsync: async () => state,
  addNetworkStateListener(listener: Listener) {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  },
};

/** The phone is in a network now: it tells so before it can use it, and again whenever the line gets better. */
export function playNetwork(type: 'WIFI' | 'CELLULAR' | 'NONE') {
  const isConnected = type !== 'NONE';
  for (const isInternetReachable of isConnected ? [false, true, true] : [false]) {
    state = { type: type as NetworkState['type'], isConnected, isInternetReachable };
    for (const listener of [...listeners]) listener(state);
  }
}
