/** Keeps the display on until every `reason` has let go. A browser may refuse, which is no failure. */
export function keepAwake(reason: string, isOn: boolean) {
  import('expo-keep-awake')
    .then((awake) => (isOn ? awake.activateKeepAwakeAsync(reason) : awake.deactivateKeepAwake(reason)))
    .catch(() => undefined);
}
