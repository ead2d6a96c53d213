import '@/host/files';
import { hasAndroidStorage } from '@/core/media/permission';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import { capture } from './capture';
import type { Shot } from './picture';

/** Puts a picture of the view into the phone's album, and tells the user how that went. */
export async function saveShot(
  view: Shot,
  askPermission: () => Promise<boolean> = hasAndroidStorage,
  failureText?: string,
) {
  const path = await capture(view).catch(() => undefined);
  if (!path) return ToastBox.show('保存失败');
  if (!(await askPermission())) return;
  try {
    ToastBox.show((await hostModule('RNFiles').saveToAlbum?.(path)) ? '保存成功' : (failureText ?? '保存失败'));
  } catch (failure) {
    ToastBox.show(failureText ?? `保存失败${failure instanceof Error ? failure.message : failure}`);
  }
}
