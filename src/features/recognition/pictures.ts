import '@/host/detector';
import '@/host/files';
import '@/host/resizer';
import { PhotoKit } from '@/core/media/photoKit';
import { getSize, type PixelSize } from '@/core/media/size';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';
import type { DetectionEntry } from './types';

/** One of the album's newest photos. */
export interface LibraryPhoto extends PixelSize {
  path: string;
}

const uriToBase64 = ({ path, width, height }: LibraryPhoto) =>
  PhotoKit.requestImage({
    uri: path.replace('ph://', ''),
    width,
    height,
    quality: 1,
    resizeMode: 'contain',
    format: 'jpeg',
  });

export const write64ToFile = (base64: unknown): Promise<string> | undefined =>
  hostModule('RNFiles').writeBase64?.(`${Date.now()}${Math.floor(Math.random() * 1_000_000)}.jpg`, base64);

/** A file that the detector can read: an iPhone has to export the photo first, and its detector takes a plain path. */
export async function fileOf(photo: LibraryPhoto) {
  if (!isIOS()) return photo.path;
  const base64 = await uriToBase64(photo);
  const path = base64 ? await write64ToFile(base64) : undefined;
  if (!path) throw new Error('The library gives no picture.');
  return decodeURIComponent(path.replace('file://', ''));
}

/** What the detector finds in a picture file; nothing where it fails or the phone has none. */
export async function recognizeImage(path: string): Promise<DetectionEntry[]> {
  try {
    const found = await hostModule(isIOS() ? 'RNRecognizeManager' : 'LiveCameraModule').recognizeImage?.(path);
    return (isIOS() ? found : found?.metaData) ?? [];
  } catch {
    return [];
  }
}

export const bestLabel = (entry?: DetectionEntry) => entry?.objectsMabe?.[0]?.identifier;

/** Cuts each entry's box out of the picture into a file of its own; an entry whose cut fails is left out. */
export async function recognizeAllResult(entries: DetectionEntry[], path: string): Promise<DetectionEntry[]> {
  const picture = await getSize(path);
  const cuts = entries.map(async (entry) => {
    const box = entry.boundingBox;
    if (!box) throw new Error('No box.');
    const size = { width: box.width * picture.width, height: box.height * picture.height };
    const top = isIOS() ? 1 - box.y - box.height : box.y;
    const part = { originX: box.x * picture.width, originY: top * picture.height, ...size };
    const file = await hostModule('ImageResizer').createResizedImage?.(path, { ...size, part, quality: 90 });
    return {
      ...entry,
      category: bestLabel(entry) ?? entry.category,
      path: file.path,
      size: file.size,
      mime: 'image/jpeg',
    };
  });
  return (await Promise.allSettled(cuts)).flatMap((cut) => (cut.status === 'fulfilled' ? [cut.value] : []));
}
