import { holdForms } from '@/core/media/reading';
import { ToastBox } from '@/core/toast';
import { hostModule } from './hostModule';
import type { PickedMedia, PickOptions } from './pickers';
import { isIOS } from './platform';

async function choose(from: 'camera' | 'album', options: PickOptions): Promise<PickedMedia[]> {
  const { mediaType = 'photo', quality = 1, maxFiles = 1, crop } = options;
  const picker = await import('expo-image-picker');
  const forms = picker.UIImagePickerPreferredAssetRepresentationMode;
  if (from === 'camera' && !(await picker.requestCameraPermissionsAsync()).granted) {
    ToastBox.show('相机权限未开启，请开启权限重试');
    return [];
  }
  const open = from === 'camera' ? picker.launchCameraAsync : picker.launchImageLibraryAsync;
  const { assets } = await open({
    mediaTypes: mediaType === 'photo' ? 'images' : 'videos',
    quality: crop ? 1 : quality,
    // An iPhone cuts nothing but squares, which would take the sides off any other shape.
    allowsEditing: crop !== undefined && (!isIOS() || crop.width === crop.height),
    aspect: crop && [crop.width, crop.height],
    allowsMultipleSelection: maxFiles > 1,
    selectionLimit: maxFiles,
    // An iPhone keeps its photos as HEIC, which most browsers don't show, and hands them over so unless asked for JPEG.
    preferredAssetRepresentationMode: mediaType === 'photo' ? forms.Compatible : forms.Current,
  });
  return Promise.all(
    (assets ?? []).map(async ({ uri, mimeType, fileSize, width, height }) => {
      const mime = mimeType ?? (mediaType === 'photo' ? 'image/jpeg' : 'video/mp4');
      return { path: uri, mime, size: fileSize ?? (await hostModule('RNFiles').size?.(uri)), width, height };
    }),
  );
}

/**
 * A phone closes its camera or album first and then reads the files, some of them from the cloud. Forms wait for it until
 * the last file is adapted, by one hold: who won't wait any longer isn't held up again by the next step.
 */
export const chooseFiles = <T>(
  from: 'camera' | 'album',
  options: PickOptions,
  adapt: (chosen: PickedMedia[]) => Promise<T>,
) => choose(from, options).then(adapt).finally(holdForms());
