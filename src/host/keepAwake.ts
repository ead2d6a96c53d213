let last: Promise<unknown> = Promise.resolve();

/** Keeps the display on until every `reason` has let go. A browser may refuse, which is no failure. */
export function keepAwake(reason: string, isOn: boolean) {
  // In their order: a browser that is still about to begin has nothing to end.
  last = last
    .then(() => import('expo-keep-awake'))
    .then((awake) => (isOn ? awake.activateKeepAwakeAsync(reason) : awake.deactivateKeepAwake(reason)))
    .catch(() => undefined);
}
