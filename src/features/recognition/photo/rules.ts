import { categoryIds } from '@/core/codes/categories';
import type { PictureFile } from '../shared/useSendPicture';

/** Other labels of the detector name no category here. */
export const labelCategories: Record<string, number> = {
  HANDBAGS: categoryIds.bags,
  WATCH: categoryIds.watches,
  SHOES: categoryIds.shoes,
  ACCESSORY: categoryIds.jewellery,
};

export const framingTips: Record<number, string> = {
  [categoryIds.bags]: '请将箱包主体放在虚线框内',
  [categoryIds.watches]: '请将腕表主体放在虚线框内',
  [categoryIds.jewellery]: '请将首饰主体放在虚线框内',
  [categoryIds.shoes]: '请将鞋靴主体放在线框内',
};

/** Why a file from the album can't be searched with. */
export function refusalOf({ mime = '', size = 0 }: PictureFile) {
  if (mime.includes('video')) return '当前仅支持图片识别，您选择的是视频，请重新选择！';
  if (size > 20 * 1_024_000) return '当前图片体积大于20M,请重新选择！';
  return /jpeg|png|jpg|bmp|gif|webp|tiff|ppm/.test(mime) ? undefined : '图片格式不符合要求，请重新选择！';
}
