import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { generateUniqueId } from '@/core/format/text';
import { useFocus } from '@/core/navigation/useFocus';
import { LogUtil } from '@/core/storage';

/** The screen stays on while this one is in front. */
export function useAwake() {
  useFocus(() => {
    const tag = generateUniqueId();
    const awake = activateKeepAwakeAsync(tag);
    awake.catch(LogUtil.e);
    return () => void awake.then(() => deactivateKeepAwake(tag)).catch(LogUtil.e);
  });
}
