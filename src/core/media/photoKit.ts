import '@/host/photoLibrary';
import { findNodeHandle } from 'react-native';
import { hostModule } from '@/host/hostModule';

type View = Parameters<typeof findNodeHandle>[0];

const forward =
  (operation: string) =>
  async (options?: object): Promise<unknown> =>
    hostModule('PhotoKit')[operation]?.(options);

/** The phone's photo library, as the app's own side reads it. */
export const PhotoKit = {
  AUTHORIZED: 1,
  UNDETERMINED: 0,
  DENIED: 2,
  fetch: forward('fetch'),
  fetchAlbums: forward('fetchAlbums'),
  requestRaw: forward('requestRaw'),
  /** Base64 text of the picture. */
  requestImage: forward('requestImage'),
  isPermissionGranted: forward('isPermissionGranted'),
  requestPermission: forward('requestPermission'),
  clearMemoryCache: forward('clearMemoryCache'),
  /** The picture that a native image view shows. */
  requestImageByRef: async (view: View, format = 'jpeg', quality = 1): Promise<unknown> =>
    hostModule('Image').requestImageByTag?.(findNodeHandle(view), format, quality),
  clearImage(view: View) {
    if (view) hostModule('Image').clear?.(findNodeHandle(view));
  },
};
