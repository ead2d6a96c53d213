const reasons = new Set<string>();

/** Nobody touches the screen for a while: does it stay on all the same? */
export const staysOn = () => reasons.size > 0;

/** Takes the place of `expo-keep-awake`. */
export const activateKeepAwakeAsync = async (reason: string) => void reasons.add(reason);
export const deactivateKeepAwake = async (reason: string) => void reasons.delete(reason);
