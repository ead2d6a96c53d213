import '@/host/permissionDialogs';
import '@/host/permissions';
import { hostModule } from '@/host/hostModule';
import type { PermissionState } from '@/host/permissions';
import { isIOS, systemVersion } from '@/host/platform';
import { getIsHuaWei } from '../screen';
import { ToastBox } from '../toast';

const permissions = () => hostModule('RNPermissions');
const dialogs = () => hostModule('RnAlterHelper');

/** Versions of Android that ask for a permission; the others give it with the installation. */
const asked: Record<string, { from?: number; to?: number }> = {
  WRITE_EXTERNAL_STORAGE: { to: 32 },
  BLUETOOTH_SCAN: { from: 31 },
  BLUETOOTH_CONNECT: { from: 31 },
};

/** May the app do this without a question? iOS asks by itself when the feature is used. */
export function isFree(permission: string) {
  const { from = 0, to = Number.POSITIVE_INFINITY } = asked[permission] ?? {};
  return isIOS() || systemVersion() < from || systemVersion() > to;
}

export async function showOpenSettings() {
  const isWanted = await dialogs().showAlert?.({
    title: '提示',
    message: '您已拒绝了该权限申请,如需使用该功能，请从设置中打开该权限',
    buttonPositive: '打开设置',
    isSingle: false,
  });
  if (isWanted) Promise.resolve(permissions().openSettings?.()).catch(() => undefined);
}

async function explain(message: string): Promise<boolean> {
  const alert = { title: '提示', message };
  if (!getIsHuaWei()) return dialogs().showAlert?.({ ...alert, isSingle: false });
  return dialogs().showAlert2?.(alert);
}

/** Explains why the app needs the permission before the system asks for it; true when the app may go on. */
export async function hasAndroidPermission(permission: string, message: string): Promise<boolean> {
  if (isFree(permission)) return true;
  let state: PermissionState = await permissions().check?.(permission);
  if (state !== 'granted' && state !== 'blocked') {
    const isWilling = await explain(message);
    if (isWilling) state = await permissions().request?.(permission);
    if (getIsHuaWei()) dialogs().hideAlert2?.();
    if (!isWilling) ToastBox.show('您取消了权限申请，暂不能使用该功能');
    else if (state === 'denied') ToastBox.show('您拒绝了权限申请,暂不能使用该功能');
  }
  if (state === 'blocked') showOpenSettings();
  return state === 'granted';
}

/** Whether iOS has opened the camera or the photo library to the app; asks nobody. */
export const isOpenOnIOS = async (permission: 'CAMERA' | 'PHOTO_LIBRARY'): Promise<boolean> =>
  (await permissions().check?.(permission)) === 'granted';

const test = (permission: string, text: string) => () => hasAndroidPermission(permission, text);
const bluetooth = '使用该功能需要访问您的蓝牙以连接周围的设备，申请使用系统的位蓝牙权限';

export const hasAndroidCamera = (
  message = '使用该功能需要拍摄照片，用于上传，下载保存等场景，申请使用系统的相机权限',
) => hasAndroidPermission('CAMERA', message);
export const hasAndroidGallery = test(
  'WRITE_EXTERNAL_STORAGE',
  '使用该功能需要访问您的相册获取图片，用于上传，下载保存等场景，申请使用系统的外部存储权限',
);
export const hasAndroidStorage = test(
  'WRITE_EXTERNAL_STORAGE',
  '使用该功能需要访问您的文件，申请使用系统的外部存储权限',
);
export const hasAndroidAudio = test('RECORD_AUDIO', '使用该功能需要访问您的麦克风，录制音频，申请使用系统的麦克风权限');
export const hasAndroidBlueTooth = test('BLUETOOTH_SCAN', bluetooth);
export const hasAndroidBlueTooth2 = test('BLUETOOTH_CONNECT', bluetooth);
export const hasAndroidLocation = test(
  'ACCESS_COARSE_LOCATION',
  '使用该功能需要访问您的位置以获取周围的蓝牙设备，申请使用系统的位置权限',
);
