import '@/host/files';
import { hostModule } from '@/host/hostModule';
import { holdSpinner } from '../request/spinner';
import { ToastBox } from '../toast';
import { hasAndroidStorage } from './permission';
import { addressOf } from './size';

const files = () => hostModule('RNFiles');

/** A new file in the app's documents folder; the phone's path to it. */
async function download(url: string): Promise<string> {
  const name = `${Date.now()}${Math.floor(Math.random() * 1000000)}.jpg`;
  // A browser would fetch the app's own page from an empty address.
  const path = url && (await files().download?.(url, name));
  if (!path) throw new Error('Nothing was downloaded.');
  return path;
}

async function save(url: string): Promise<unknown> {
  const path = await download(url);
  const saved = await files().saveToAlbum?.(addressOf(path));
  if (!saved) throw new Error('Nothing was saved.');
  Promise.resolve(files().remove?.(path)).catch(() => undefined);
  return saved;
}

/** Puts the picture into the phone's album; false when that fails. */
export const saveFile = (fromUrl: string) => save(fromUrl).catch(() => false as const);

/** Only downloads the picture: its path, false after a failure, nothing without the permission. */
export async function saveImageToPhoto(fromUrl: string): Promise<string | false | undefined> {
  if (!(await hasAndroidStorage())) return undefined;
  return download(fromUrl).catch(() => false as const);
}

/** As `saveFile`, but asks for the permission, turns HEIC pictures into common ones, and rejects after a failure. */
export async function saveImageToPhotoTwo(url: string): Promise<unknown> {
  if (!(await hasAndroidStorage())) return undefined;
  return save(url.includes('.heic') ? `${url}?x-oss-process=style/heic-img` : url).catch(() => Promise.reject());
}

/** Saves all pictures at once; resolves or rejects with the text for the user. */
export async function oneKeySave(items: { url: string }[]): Promise<string> {
  if (items.length === 0) throw '至少选择一张图片';
  await Promise.all(items.map(({ url }) => save(url))).catch(() => {
    throw '保存图片失败，请开启相册权限重试';
  });
  return '图片保存成功';
}

/** Saves pictures, with permission and spinner; false after the user has been told why not all are saved. */
export async function savePictures(urls: string[]) {
  if (urls.length > 0 && !(await hasAndroidStorage())) return false;
  return oneKeySave(urls.map((url) => ({ url })))
    .then(Boolean, (text) => {
      ToastBox.show(text);
      return false;
    })
    .finally(holdSpinner());
}
