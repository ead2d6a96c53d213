import type { PictureFile } from '../shared/useSendPicture';

/** Other labels of the detector name no category here. */
export const labelCategories: Record<string, number> = { HANDBAGS: 1, WATCH: 157, SHOES: 160, ACCESSORY: 159 };

export const framingTips: Record<number, string> = {
  1: '请将箱包主体放在虚线框内',
  157: '请将腕表主体放在虚线框内',
  159: '请将首饰主体放在虚线框内',
  160: '请将鞋靴主体放在线框内',
};

/** Why a file from the album can't be searched with. */
export function refusalOf({ mime = '', size = 0 }: PictureFile) {
  if (mime.includes('video')) return '当前仅支持图片识别，您选择的是视频，请重新选择！';
  if (size > 20 * 1_024_000) return '当前图片体积大于20M,请重新选择！';
  return /jpeg|png|jpg|bmp|gif|webp|tiff|ppm/.test(mime) ? undefined : '图片格式不符合要求，请重新选择！';
}
