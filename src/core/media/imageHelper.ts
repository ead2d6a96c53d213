import '@/host/pickers';
import { hostModule } from '@/host/hostModule';
import type { PickedMedia, PickOptions } from '@/host/pickers';
import { isANDROID, isIOS } from '@/host/platform';
import { listIn } from '../format/text';
import { hasAndroidCamera, hasAndroidGallery } from './permission';
import { addressOf } from './size';

const native = () => hostModule('RnImageHelper');

/** The system's own album picker; without a choice the list is empty. */
export const openAlbum = async (options: PickOptions): Promise<PickedMedia[]> =>
  (await hostModule('ImagePicker').openPicker?.(options)) ?? [];

/** JSON text of the picked records on Android, one record on iOS. */
type OnPicked = (picked: string | PickedMedia) => void;
type OnText = (text: string) => void;
type OnFile = (file: { path: string }) => void;

/** A picture that only lies in the cloud may have no path; its upload fails, and tells so. */
export const withAddress = (media: PickedMedia) => ({ ...media, path: media.path && addressOf(media.path) });

/** The records in the JSON text of what was picked. */
export const pickedIn = (text: string) => listIn<PickedMedia>(text).map(withAddress);

async function pickOneOnIOS(onPicked: OnPicked) {
  const [photo] = await openAlbum({}).catch(() => []);
  if (photo) onPicked(photo);
}

/** The album pickers and the picture tools of the app's own side of an Android phone. */
export const ImageHelper = {
  async openPicker(onPicked: OnPicked) {
    if (isIOS()) return pickOneOnIOS(onPicked);
    if (await hasAndroidGallery()) native().pickSingleImage?.(onPicked);
  },
  async openMixPicker(
    maxSelect: number,
    onPicked: OnPicked,
    quality = 100,
    maxSize = -1,
    crop = false,
    onCancel?: () => void,
  ) {
    if (isIOS()) return pickOneOnIOS(onPicked);
    if (!(await hasAndroidGallery())) return;
    native().pickImage?.({ maxSelect, quality, maxSize, crop }, (text?: string) =>
      text ? onPicked(text) : onCancel?.(),
    );
  },
  async openCamera(onPicked: OnText, quality = 100, maxSize = -1) {
    if (isANDROID() && (await hasAndroidCamera())) native().openCamera?.({ quality, maxSize }, onPicked);
  },
  async selectImage(options: object, onPicked: OnText) {
    if (isANDROID() && (await hasAndroidGallery())) native().selectImage?.(options, onPicked);
  },
  async pickVideo(onPicked: OnText) {
    if (isANDROID() && (await hasAndroidGallery())) native().pickVideo?.({ maxSelect: 1 }, onPicked);
  },
  cropAndCompress(options: { path: string; width: number; height: number; maxSize: number }, onDone: OnFile) {
    if (isANDROID()) native().cropAndCompress?.(options, onDone);
  },
  /** `quality`: 0 to 1. */
  compressQuality(quality: number, path: string, onDone: OnFile) {
    if (isANDROID()) native().compressQuality?.({ quality: quality * 100, path }, onDone);
  },
  compressMax(maxSize: number, path: string, onDone: OnFile) {
    if (isANDROID()) native().compressMax?.({ maxSize, path, type: 1 }, onDone);
  },
};
