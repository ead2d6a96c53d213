import { charactersOf } from '@/core/format/characters';
import { commaList } from '@/core/format/text';
import { isEnOrNumOrChinese } from '@/core/format/validator';
import type { PhysicalStoreInfo } from './types';

export const mostPhotos = 8;

/** Ids travel as a text in which each is followed by a comma. */
export const readIds = (text?: string | null) => commaList(text).map(Number);
export const writeIds = (ids: Iterable<number>) => [...ids].map((id) => `${id},`).join('');

/** A nickname has room for twenty letters; an ideograph takes that of two. */
export function cutNickname(text: string) {
  let weight = 0;
  let kept = '';
  for (const character of charactersOf(text)) {
    weight += character.length + (/[\u4e00-\u9fa5]/.test(character) ? 1 : 0);
    if (weight <= 20) kept += character;
  }
  return kept;
}

export const shopNameFault = (name: string) =>
  isEnOrNumOrChinese(name) ? undefined : '店铺名字只能使用中文，字母，数字！';

/** The first thing that a physical store lacks. */
export function storeFault({ physical_name, province, address, image, video_url }: PhysicalStoreInfo) {
  if (!physical_name?.trim()) return '请输入实体店名字！';
  if (shopNameFault(physical_name)) return shopNameFault(physical_name);
  if (!province) return '请选择实体店地址！';
  if (!address) return '请输入详细地址！';
  return image || video_url ? undefined : '请补充店铺视频/照片！';
}

/** Why a video can't show a shop; `duration` is in seconds. */
export function videoFault({ width, height }: { width: number; height: number }, duration: number) {
  if (width < height) return '视频宽高比例错误, 请上传横屏视频';
  return duration < 601 ? undefined : '视频时长不能超过10分钟';
}
