import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { emit } from '../emitter';

/** When requests began to get no answer; nothing while they do. */
let lostSince: number | undefined;

/** Milliseconds. One answer that is lost among others is no broken line. */
const aWhile = 3000;

const isGateway = (status?: number) => status === undefined || (status >= 502 && status <= 504);

/** Takes how each request has ended: its error's status, or nothing after an answer. */
export function noteEnd(failure?: { status?: number }) {
  if (failure && isGateway(failure.status)) lostSince ??= Date.now();
  else {
    if (lostSince !== undefined && Date.now() - lostSince > aWhile) emit('lineBack');
    lostSince = undefined;
  }
}

/** Tells of the phone's network. It is back after it had gone or in place of another one, not whenever it gets better. */
export function watchNetwork(tell: (network: { isConnected: boolean; isBack: boolean }) => void) {
  let last: NetworkState | undefined;
  getNetworkStateAsync().then(
    (state) => {
      last ??= state;
    },
    () => undefined,
  );
  const listener = addNetworkStateListener((state) => {
    const isOther = last !== undefined && (!last.isConnected || last.type !== state.type);
    last = state;
    tell({ isConnected: state.isConnected !== false, isBack: Boolean(state.isConnected) && isOther });
  });
  return () => listener.remove();
}

export const watchLine = () => watchNetwork(({ isBack }) => isBack && emit('lineBack'));
