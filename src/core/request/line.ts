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
