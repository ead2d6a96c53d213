import type { ImagePickerAsset, ImagePickerOptions, ImagePickerResult } from 'expo-image-picker';
import { isIOS } from '@/host/platform';
import { answerOf, ask, isGranted } from './permissions';
import { keepPhoto } from './photos';

type Photo = Partial<ImagePickerAsset>;
type Choice = () => Photo[] | Promise<Photo[]>;

let choose: Choice;

/** What the user takes or picks from now on; nothing: the picker is closed. A rejection is a photo that can't be read. */
export function playPhotos(choice: Choice | Photo[]) {
  choose = Array.isArray(choice) ? () => choice : choice;
}

/** What an iPhone hands over in place of its own forms, if it is asked to. */
const common: Record<string, string> = { 'image/heic': 'image/jpeg', 'video/quicktime': 'video/mp4' };

/** The largest part in the shape that is asked for, which stands in whole pixels. An iPhone cuts nothing but squares. */
function cut(photo: ImagePickerAsset, [x, y]: [number, number]): ImagePickerAsset {
  const shape = isIOS() ? 1 : x / y;
  const width = Math.min(photo.width, photo.height * shape);
  const edges = (side: number, part: number) => Math.round((side + part) / 2) - Math.round((side - part) / 2);
  return {
    ...photo,
    uri: `${photo.uri}-cut`,
    width: edges(photo.width, width),
    height: edges(photo.height, width / shape),
  };
}

async function launch(options: ImagePickerOptions): Promise<ImagePickerResult> {
  const { allowsEditing, allowsMultipleSelection: isMany, aspect = [1, 1], selectionLimit = 0 } = options;
  const chosen = (await choose()).slice(0, isMany ? selectionLimit || undefined : 1);
  if (chosen.length === 0) return { canceled: true, assets: null };
  const assets = chosen.map((photo, at) => {
    const mimeType = options.mediaTypes === 'videos' ? 'video/mp4' : 'image/jpeg';
    const whole = { uri: `file:///photo${at}`, mimeType, fileSize: 9, width: 320, height: 240, ...photo };
    if (isIOS() && options.preferredAssetRepresentationMode === 'compatible')
      whole.mimeType = common[whole.mimeType] ?? whole.mimeType;
    return keepPhoto(allowsEditing && !isMany ? cut(whole, aspect) : whole);
  });
  return { canceled: false, assets };
}

/** Takes the place of what `expo-image-picker` does. */
export const imagePicker = {
  getCameraPermissionsAsync: async () => answerOf('CAMERA'),
  getMediaLibraryPermissionsAsync: async () => answerOf('PHOTO_LIBRARY'),
  async requestCameraPermissionsAsync() {
    ask('CAMERA');
    return answerOf('CAMERA');
  },
  async requestMediaLibraryPermissionsAsync() {
    ask('PHOTO_LIBRARY');
    return answerOf('PHOTO_LIBRARY');
  },
  async launchCameraAsync(options: ImagePickerOptions) {
    // Only Android asks by itself.
    if (!isIOS()) ask('CAMERA');
    if (!isGranted('CAMERA')) throw new Error('User rejected permissions');
    return launch(options);
  },
  launchImageLibraryAsync: launch,
};
