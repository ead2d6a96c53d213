import '@/host/permissions';
import { useEffect, useEffectEvent, useState } from 'react';
import { nativeEmitter } from '@/core/emitter';
import { hasAndroidCamera } from '@/core/media/permission';
import { isANDROID } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import { readSlots } from '../photos/slots';
import type { PhotoSlot } from '../photos/types';

export { SlotPicture } from '../photos/components/SlotPicture';
export { clearPhoto, isFilled, readSlots, slotsText } from '../photos/slots';
export type { PhotoSlot, UploadSource } from '../photos/types';

export async function askCamera() {
  if (!(await hasAndroidCamera())) return false;
  const isOpen = (await hostModule('RNPermissions').request?.('CAMERA')) === 'granted';
  if (!isOpen) ToastBox.show('请在设置中开启相机权限');
  return isOpen;
}

/** The open forms with photo slots. Last stands the newest, or the one that has opened the camera since. */
const forms = new Set<object>();

/**
 * Hears of the photos taken in the phone's own photo pages. Only one form does: the one that opened the camera last, as
 * it says by calling what this gives.
 */
export function useSynchronizedPhotos(onTaken: (slots: PhotoSlot[]) => void) {
  const [form] = useState({});
  const onSynchronized = useEffectEvent((text: string) => {
    const taken = readSlots(text);
    if (taken && [...forms].at(-1) === form) onTaken(taken);
  });
  useEffect(() => {
    forms.add(form);
    const stop = isANDROID() ? nativeEmitter.on('synchronizePhoto', onSynchronized) : undefined;
    return () => {
      forms.delete(form);
      stop?.();
    };
  }, [form]);
  return () => {
    forms.delete(form);
    forms.add(form);
  };
}
