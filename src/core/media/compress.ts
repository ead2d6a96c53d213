import '@/host/resizer';
import { hostModule } from '@/host/hostModule';
import type { PickedMedia } from '@/host/pickers';
import { ToastBox } from '../toast';

export interface CompressConfig {
  /** Pictures with both sides below this many pixels stay as they are. */
  limitation?: number;
  /** The wanted file size in kilobytes; then `limitation` is not read. */
  size?: number;
}

/** Draws the picture anew as a JPEG file of its `width` and `height`; `quality` goes from 0 to 100. */
export async function getCompressImg(item: PickedMedia, { quality }: { quality: number }): Promise<PickedMedia> {
  const { path, width, height } = item;
  return { ...item, ...(await hostModule('ImageResizer').createResizedImage?.(path, { width, height, quality })) };
}

const attempts = 7;

/** Looks for the quality that brings the file just under the wanted size. */
export async function compressAccurately(item: PickedMedia, { size = 0 }: CompressConfig): Promise<PickedMedia> {
  const upper = size * 1024;
  const lower = upper * 0.8;
  if (upper > item.size) return item;
  const small: PickedMedia[] = [];
  let quality = 50;
  let result = item;
  for (let attempt = 1; attempt <= attempts; attempt += 1) {
    result = await getCompressImg(item, { quality });
    if (result.size >= lower && result.size <= upper) return result;
    const step = 0.5 ** (attempt + 1) * 100;
    if (result.size < lower) small.push(result);
    quality += result.size < lower ? step : -step;
  }
  const best = [...small, result].reduce((a, b) => (b.size > a.size ? b : a));
  if (best.size <= upper) return best;
  ToastBox.show('图片异常, 请重新上传');
  throw new Error('Image abnormality');
}

/** Makes pictures smaller before they go up, one after the other. */
export async function imageCompress(items: PickedMedia[], config: CompressConfig = {}): Promise<PickedMedia[]> {
  if (!Array.isArray(items)) throw new Error('TypeError: The file value must be an array');
  const { size, limitation = 0 } = config;
  const results: PickedMedia[] = [];
  for (const item of items) {
    if (size) results.push(await compressAccurately(item, config));
    else if (item.width < limitation && item.height < limitation) results.push(item);
    else results.push(await getCompressImg(item, { quality: 100 }));
  }
  return results;
}
