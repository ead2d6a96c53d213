import { readJson } from '../format/text';
import '@/host/permissions';
import '@/host/pickers';
import { hostModule } from '@/host/hostModule';
import type { PickedMedia, PickOptions } from '@/host/pickers';
import { isANDROID, isIOS } from '@/host/platform';
import { ToastBox } from '../toast';
import { ImageHelper, openAlbum, pickedIn, withAddress } from './imageHelper';
import { hasAndroidCamera, hasAndroidGallery, isFree, isOpenOnIOS } from './permission';

export type { PickedMedia } from '@/host/pickers';

// What is called `upload…` here only lets the user pick; `upload.ts` sends what was picked.

/** 0 cancel, 1 camera, 2 album, 3 video from the album; the same number is the `type` of the upload. */
export type Source = number;

/** One record from the camera; from the album a list when several may be picked. */
export type Picked = PickedMedia | PickedMedia[];

const openCamera = async (options: PickOptions): Promise<PickedMedia[]> =>
  (await hostModule('ImagePicker').openCamera?.(options)) ?? [];

const openAndroidAlbum = (count: number, maxSize: number, quality = 1): Promise<PickedMedia[]> =>
  new Promise((resolve) => {
    const onPicked = (text: unknown) => resolve(pickedIn(String(text)));
    ImageHelper.openMixPicker(count, onPicked, quality * 100, maxSize, false, () => resolve([]));
  });

/** The album picker of the app's own side of the phone; `maxSize` bounds the longer side on Android. */
function openNativeAlbum(count: number, quality: number, maxSize = 1500): Promise<PickedMedia[]> {
  if (!isIOS()) return openAndroidAlbum(count, maxSize);
  return new Promise((resolve) => {
    const onDone = ({ images }: { images: PickedMedia[] }) => resolve(images);
    hostModule('RNAlbumPickerManager').pickImageCWithCancellation?.(count, quality, onDone, () => resolve([]));
  });
}

/**
 * The album picker that leaves the pictures of an iPhone as they are. There it doesn't tell when it is closed: hold no
 * lock for it.
 */
export function openPlainAlbum(count: number, maxSize = 1500, quality = 1): Promise<PickedMedia[]> {
  if (!isIOS()) return openAndroidAlbum(count, maxSize, quality);
  return new Promise((resolve) => {
    hostModule('RNAlbumPickerManager').pickImage?.(count, ({ images }: { images: PickedMedia[] }) => resolve(images));
  });
}

/** Hands over what was picked. Nobody waits for an open picker; closing it counts as a cancel, as any error does. */
function handOver<T>(picking: Promise<PickedMedia[]>, pack: (list: PickedMedia[]) => T, ends: Ends<T>) {
  picking
    .catch((): PickedMedia[] => [])
    .then((list) => (list.length > 0 ? ends.onPicked(pack(list)) : ends.onCancel?.()));
}

interface Ends<T> {
  onPicked: (picked: T) => void;
  onCancel?: () => void;
}

const first = ([media]: PickedMedia[]) => media as PickedMedia;
const all = (list: PickedMedia[]) => list;

interface Ways extends Ends<Picked> {
  multiple: boolean;
  photo: PickOptions;
  album: (count: number) => Promise<PickedMedia[]>;
  /** Why the app needs the camera. */
  reason?: string;
}

async function choose(source: Source, { multiple, photo, album, reason, ...ends }: Ways) {
  if (![1, 2, 3].includes(source)) return;
  const isAllowed = source === 1 ? await hasAndroidCamera(reason) : await hasAndroidGallery();
  if (!isAllowed) return ends.onCancel?.();
  const count = multiple ? 9 : 1;
  const pack = multiple ? all : first;
  if (source === 1) handOver(openCamera(photo), first, ends);
  else if (source === 2) handOver(album(count), pack, ends);
  else handOver(openAlbum({ mediaType: 'video', maxFiles: count }), pack, { onPicked: ends.onPicked });
}

type OnPicked = (picked: Picked) => void;
const square = (side: number) => ({ width: side, height: side });

/** Pictures in full size; an iPhone offers to cut a single one. */
export const uploadImag = (source: Source, multiple: boolean, onPicked: OnPicked) =>
  choose(source, {
    multiple,
    onPicked,
    reason: '上传头像需要访问您的相机拍照，并存储在您的手机上，申请使用系统的相机权限和存储访问权限\n',
    photo: {},
    album: (maxFiles) =>
      isIOS() ? openAlbum({ maxFiles, crop: multiple ? undefined : square(1000) }) : openNativeAlbum(maxFiles, 1, -1),
  });

/** A photo is cut to a square; pictures of the album come in a handy size. */
export const uploadCropImag = (source: Source, multiple: boolean, quality: number, onPicked: OnPicked) =>
  choose(source, {
    multiple,
    onPicked,
    photo: { crop: square(1000), quality },
    album: (count) => openNativeAlbum(count, quality),
  });

interface Cutting {
  crop: NonNullable<PickOptions['crop']>;
  /** A picture of the album is cut too. */
  cutsAlbum?: boolean;
  reason?: string;
}

/** One picture; the user cuts a new photo to the given size. */
export const uploadCutPhoto = (source: Source, { crop, cutsAlbum, reason }: Cutting, onPicked: OnPicked) =>
  choose(source, {
    multiple: false,
    onPicked,
    reason,
    photo: { crop },
    album: (maxFiles) => openAlbum({ maxFiles, crop: cutsAlbum ? crop : undefined }),
  });

export const uploadImagAuto = (source: Source, multiple: boolean, quality: number, onPicked: OnPicked) =>
  choose(source, {
    multiple,
    onPicked,
    photo: { quality },
    album: (maxFiles) => openAlbum({ maxFiles, quality }),
  });

export const uploadImagCompress = (source: Source, multiple: boolean, onPicked: OnPicked) =>
  choose(source, {
    multiple,
    onPicked,
    photo: { quality: 0.1 },
    album: (maxFiles) => openAlbum({ maxFiles, quality: 0.8 }),
  });

/** `maxSize` bounds the longer side of album pictures on Android; -1 keeps them in full size. */
export const uploadImg = (
  source: Source,
  multiple: boolean,
  quality = 1,
  onPicked: OnPicked,
  { maxSize }: { maxSize?: number } = {},
) =>
  choose(source, {
    multiple,
    onPicked,
    photo: { quality },
    album: (count) => openPlainAlbum(count, maxSize),
  });

/** The one picker that also says when nothing was picked. */
export const uploadCropImagP = (
  source: Source,
  multiple: boolean,
  quality: number,
  onPicked: OnPicked,
  onCancel?: () => void,
) =>
  choose(source, {
    multiple,
    onPicked,
    onCancel,
    photo: { quality },
    album: (count) => openNativeAlbum(count, quality),
  });

/** Whether files may be stored; the system asks once, without an explanation of ours. */
export async function hasAndroidPermission(): Promise<boolean> {
  const permission = 'WRITE_EXTERNAL_STORAGE';
  const service = hostModule('RNPermissions');
  if (isFree(permission) || (await service.check?.(permission)) === 'granted') return true;
  return (await service.request?.(permission)) === 'granted';
}

/** Up to `maxFiles` pictures, always as a list. */
export async function uploadCropImags(
  source: Source,
  maxFiles: number,
  quality: number,
  onPicked: (list: PickedMedia[]) => void,
) {
  if (source === 1) return handOver(openCamera({ quality }), all, { onPicked });
  if (source !== 2 && source !== 3) return;
  if (!(await hasAndroidPermission())) return ToastBox.show('无相册权限，请手动打开权限');
  const picking = source === 2 ? openNativeAlbum(maxFiles, quality) : openAlbum({ mediaType: 'video', maxFiles });
  handOver(picking, all, { onPicked });
}

/** For the workbench's strips: a photo, or up to `count` pictures of the album. */
export async function uploadImages(
  source: Source,
  count: number,
  quality: number,
  onPicked: (list: PickedMedia[]) => void,
) {
  if (source === 1) return handOver(openCamera({ quality }), all, { onPicked });
  if (source !== 2) return;
  if (!(await hasAndroidPermission())) return ToastBox.show('无相册权限，请手动打开权限');
  handOver(openPlainAlbum(count, 1500, quality), all, { onPicked });
}

/** Proofs of a shipment: a photo, or up to `count` pictures of the album in full size. */
export const uploadImagesInside = (source: Source, count: number, quality: number, onPicked: OnPicked) =>
  choose(source, { multiple: true, onPicked, photo: { quality }, album: () => openPlainAlbum(count, -1, quality) });

/** One picture that the user cuts to a square. */
export async function uploadCroppedImages(source: Source, _count: number, onPicked: (image: PickedMedia) => void) {
  const crop = square(1080);
  if (source === 1 && (await hasAndroidCamera())) handOver(openCamera({ crop }), first, { onPicked });
  if (source === 2 && (await hasAndroidGallery())) handOver(openAlbum({ crop }), first, { onPicked });
}

/** One video, recorded or from the album. */
export async function uploadCropVideo(
  source: Source,
  _multiple: boolean,
  quality: number,
  onPicked: (video: PickedMedia) => void,
) {
  const video = { mediaType: 'video', quality } as const;
  if (source === 1) {
    if (await hasAndroidCamera()) handOver(openCamera(video), first, { onPicked });
  } else if (source === 2) {
    // The album opens all the same.
    if (isIOS() && !(await isOpenOnIOS('PHOTO_LIBRARY'))) ToastBox.show('相册权限未开启，请开启权限重试');
    const take = (text: string) => {
      const chosen = readJson(text);
      if (chosen) onPicked(withAddress(chosen as PickedMedia));
    };
    if (isANDROID()) ImageHelper.pickVideo(take);
    else handOver(openAlbum(video), first, { onPicked });
  }
}
