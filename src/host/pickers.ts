import { holdForms, isReading } from '@/core/media/reading';
import { getSize, type PixelSize } from '@/core/media/size';
import { ToastBox } from '@/core/toast';
import { chooseFiles } from './chooseFiles';
import { standIn } from './hostModule';
import { drawPicture } from './resizer';

/** A picture or video that the user took or picked. */
export interface PickedMedia {
  path: string;
  mime: string;
  /** In bytes. */
  size: number;
  width: number;
  height: number;
}

export interface PickOptions {
  mediaType?: 'photo' | 'video';
  /** How well the picture is kept: 0 to 1. */
  quality?: number;
  maxFiles?: number;
  /** The user cuts the picture to this shape, and it comes back in this size. */
  crop?: { width: number; height: number };
}

/** The middle of the picture in the wanted shape. Where the phone can, the user has cut it about so before. */
async function cut(media: PickedMedia, crop: PixelSize, quality = 0.9): Promise<PickedMedia> {
  const { path, width, height } = media;
  const scale = Math.min(width / crop.width, height / crop.height);
  // Whole pixels: phones refuse a part that is a hair larger than the picture.
  const part = { width: Math.round(crop.width * scale), height: Math.round(crop.height * scale) };
  const origin = { originX: (width - part.width) / 2, originY: (height - part.height) / 2 };
  const drawn = await drawPicture(path, { ...crop, quality: quality * 100, part: { ...part, ...origin } });
  return { ...media, mime: 'image/jpeg', ...drawn };
}

/** A long screenshot, as of a chat, may be longer than the bound: it would become too narrow to be read. */
function within({ width, height }: PixelSize, maxSize = -1): PixelSize {
  const side = Math.min(Math.max(width, height), 3 * Math.min(width, height));
  const scale = maxSize < 0 ? 1 : Math.min(1, maxSize / side);
  return { width: width * scale, height: height * scale };
}

/** Most browsers don't show HEIC. */
async function adapt(media: PickedMedia, maxSize?: number): Promise<PickedMedia> {
  const size = within(media, maxSize);
  if (size.width === media.width && !/hei[cf]/i.test(media.mime)) return media;
  // One that is too large for the phone's memory stays as it is, and the others come all the same.
  const drawn = await drawPicture(media.path, size).catch(() => undefined);
  return drawn ? { ...media, mime: 'image/jpeg', ...drawn } : media;
}

async function adaptAll(chosen: PickedMedia[], { crop, quality }: PickOptions, maxSize?: number) {
  const adapted: PickedMedia[] = [];
  // One after the other: together they may be too large for the phone's memory.
  for (const media of chosen) adapted.push(await (crop ? cut(media, crop, quality) : adapt(media, maxSize)));
  return adapted;
}

/** What can't be had is told here, and is a cancel for the callers. */
const pick = (from: 'camera' | 'album', options: PickOptions, maxSize?: number) =>
  chooseFiles(from, options, (chosen) => adaptAll(chosen, options, maxSize)).catch((): PickedMedia[] => {
    // Who has left, or won't wait any longer, hears no more of it.
    if (isReading()) ToastBox.show(from === 'camera' ? '拍摄失败，请重试' : '有文件无法读取，请检查网络或换一张重试');
    return [];
  });

standIn('ImagePicker', {
  openCamera: (options: PickOptions) => pick('camera', options),
  openPicker: (options: PickOptions) => pick('album', options),
});

type Done<T> = (result: T) => void;

standIn('RNAlbumPickerManager', {
  async pickImage(count: number, onDone: Done<object>) {
    const images = await pick('album', { maxFiles: count });
    if (images.length > 0) onDone({ images });
  },
  pickImageCWithCancellation(count: number, quality: number, onDone: Done<object>, onCancel: () => void) {
    pick('album', { maxFiles: count, quality }).then((images) => (images.length > 0 ? onDone({ images }) : onCancel()));
  },
});

interface Bounds {
  maxSelect?: number;
  /** 0 to 100. */
  quality?: number;
  /** Of the longer side in pixels; -1 lifts the bound. */
  maxSize?: number;
}

/** Picked records travel from Android as JSON text; without a choice there is none. */
async function pickWithin(from: 'camera' | 'album', { maxSelect, quality = 100, maxSize }: Bounds) {
  const list = await pick(from, { maxFiles: maxSelect, quality: quality / 100 }, maxSize);
  return list.length > 0 ? JSON.stringify(list) : undefined;
}

async function pickVideo() {
  const [video] = await pick('album', { mediaType: 'video' });
  return video && JSON.stringify(video);
}

/** Hands the result to a callback; only `pickImage` also tells that nothing was picked. */
const tell = (picking: Promise<string | undefined>, done: Done<string>) => picking.then((text) => text && done(text));

/** A picture that can't be drawn anew stays as it is. */
const redraw = ({ path, maxSize, quality }: Bounds & { path: string }, done: Done<{ path: string }>) =>
  getSize(path)
    .then((size) => drawPicture(path, { ...within(size, maxSize), quality }).finally(holdForms()))
    .catch(() => ({ path }))
    .then(done);

standIn('RnImageHelper', {
  pickImage: (bounds: Bounds, done: Done<string | undefined>) => pickWithin('album', bounds).then(done),
  pickSingleImage: (done: Done<string>) => tell(pickWithin('album', {}), done),
  selectImage: (bounds: Bounds, done: Done<string>) => tell(pickWithin('album', bounds), done),
  openCamera: (bounds: Bounds, done: Done<string>) => tell(pickWithin('camera', bounds), done),
  pickVideo: (_bounds: Bounds, done: Done<string>) => tell(pickVideo(), done),
  cropAndCompress: redraw,
  compressQuality: redraw,
  compressMax: redraw,
});
