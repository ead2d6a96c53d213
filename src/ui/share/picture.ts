import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';
import { hasAndroidStorage } from '@/core/media/permission';
import { getSize, type PixelSize } from '@/core/media/size';
import { getAliyunOSSToken, uploadCropImag } from '@/core/media/upload';
import { ToastBox } from '@/core/toast';
import { capture } from './capture';

/** What a poster shows: a part of the screen, or the whole of it. */
export type Shot = RefObject<ComponentRef<typeof View> | null>;

/** Takes a picture of the view and sends it up: its public address, or "" after the user has been told. */
export async function makePoster(view?: Shot): Promise<string> {
  if (!(await hasAndroidStorage())) return '';
  const url = await Promise.all([capture(view), getAliyunOSSToken()])
    .then(([path]) => uploadCropImag(path))
    .catch(() => '');
  if (!url) ToastBox.show('分享图上传失败');
  return url;
}

/** The picture, cut to the shape of a card; one that can't be measured stays as it is. */
export async function shareThumb(url: string) {
  const size = await getSize(url).catch(() => undefined);
  return size ? cutToCard(url, size) : url;
}

/** The address of a picture of this size, cut to the shape that shared cards have, five to four, from its middle. */
export function cutToCard(url: string, size: PixelSize) {
  const w = Math.min(size.width, size.height * 1.25);
  const h = Math.min(size.height, size.width / 1.25);
  if (w === size.width && h === size.height) return url;
  const part = { x: (size.width - w) / 2, y: (size.height - h) / 2, w, h };
  const crop = Object.entries(part).map(([name, length]) => `${name}_${Math.round(length)}`);
  return `${url}?x-oss-process=image/crop,${crop.join(',')}`;
}
