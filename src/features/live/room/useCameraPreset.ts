/*
 * Reads five camera settings from the session store on mount, keeps them in state and writes them
 * all back on each change. Until the read ends, the zeros and falses of the first state hold;
 * `mirror` and `flip` are just calls of `change`.
 */
import { useEffect, useState } from 'react';
import { SessionStore } from '@/core/account/session';
import { isANDROID } from '@/core/screen';
import { LogUtil } from '@/core/storage';

export interface CameraPreset {
  beautyLevel: number;
  whitenessLevel: number;
  ruddyLevel: number;
  useMirrored: boolean;
  useFrontCamera: boolean;
}

export const topLevel = 9;

/**
 * A level with nothing stored becomes 0. On Android `useFrontCamera` starts as true whatever was
 * saved, as the store isn't asked there.
 */
async function readPreset(): Promise<CameraPreset> {
  return {
    beautyLevel: (await SessionStore.getBeautyLevel()) || 0,
    whitenessLevel: (await SessionStore.getMopiLevel()) || 0,
    ruddyLevel: (await SessionStore.getRuddyLevel()) || 0,
    useMirrored: Boolean(await SessionStore.getUseMirrored()),
    useFrontCamera: isANDROID() || Boolean(await SessionStore.getFlipCamera()),
  };
}

const savePreset = (preset: CameraPreset) =>
  Promise.all([
    SessionStore.saveBeautyLevel(preset.beautyLevel),
    SessionStore.saveMopiLevel(preset.whitenessLevel),
    SessionStore.saveRuddyLevel(preset.ruddyLevel),
    SessionStore.saveUseMirrored(preset.useMirrored),
    SessionStore.saveFlipCamera(preset.useFrontCamera),
  ]);

/** The host's camera settings, kept for the next broadcast. */
export function useCameraPreset() {
  const [preset, setPreset] = useState<CameraPreset>({
    beautyLevel: 0,
    whitenessLevel: 0,
    ruddyLevel: 0,
    useMirrored: false,
    useFrontCamera: false,
  });
  useEffect(() => {
    readPreset().then(setPreset, LogUtil.e);
  }, []);
  // State and store get the same merge with the `preset` of the current render. A failed save is
  // only logged, and the state keeps the new values.
  function change(fields: Partial<CameraPreset>) {
    setPreset({ ...preset, ...fields });
    savePreset({ ...preset, ...fields }).catch(LogUtil.e);
  }
  return {
    preset,
    change,
    mirror: () => change({ useMirrored: !preset.useMirrored }),
    flip: () => change({ useFrontCamera: !preset.useFrontCamera }),
  };
}

export type Camera = ReturnType<typeof useCameraPreset>;
