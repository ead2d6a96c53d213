import type { FilePart, OpenFile } from '@/core/media/position';
import { standIn } from './hostModule';
import { isIOS } from './platform';

const fileSystem = () => import('expo-file-system');

/** Files of the app on the phone, and the way from there into the photo album. */
standIn('RNFiles', {
  async download(url: string, name: string) {
    const { File, Paths } = await fileSystem();
    const file = await File.downloadFileAsync(url, new File(Paths.document, name));
    return file.uri;
  },
  /** The file lies in the cache, which the phone empties by itself. */
  async writeBase64(name: string, base64: string) {
    const { File, Paths } = await fileSystem();
    const file = new File(Paths.cache, name);
    await file.write(base64, { encoding: 'base64' });
    return file.uri;
  },
  async remove(path: string) {
    const { File } = await fileSystem();
    new File(path).delete();
  },
  async size(path: string) {
    const { File } = await fileSystem();
    return new File(path).size;
  },
  /**
   * A copy of the file in which the parts that `change` gives stand in the place of the old ones; nothing when it gives
   * none, or when there is no such file.
   */
  async changed(path: string, change: (file: OpenFile) => Promise<FilePart[]>) {
    const { File, FileMode, Paths } = await fileSystem();
    const file = new File(path);
    if (!file.exists) return undefined;
    const old = file.open(FileMode.ReadOnly);
    const read = (at: number, length: number) => {
      old.offset = at;
      return old.readBytes(length);
    };
    const parts = await change({ size: file.size, read }).finally(() => old.close());
    if (parts.length === 0) return undefined;
    const copy = new File(Paths.cache, `${Date.now()}${Math.random()}`);
    await file.copy(copy);
    const fresh = copy.open(FileMode.ReadWrite);
    try {
      for (const { at, bytes } of parts) {
        fresh.offset = at;
        await fresh.writeBytes(bytes);
      }
    } finally {
      fresh.close();
    }
    return copy.uri;
  },
  /** What a request takes as its body to send the file. */
  content: async (path: string) => ({ uri: path }),
  /** Asks only once: who has allowed some photos would have to choose them anew each time. */
  async askForPhotos() {
    const { getPermissionsAsync, requestPermissionsAsync } = await import('expo-media-library');
    const { status } = await getPermissionsAsync(false, ['photo']);
    if (status === 'undetermined') await requestPermissionsAsync(false, ['photo']);
  },
  /** The newest photos of the album; none while it is closed to the app. An iPhone's `path` is "ph://…", not a file. */
  async recentPhotos(count: number) {
    const { AssetField, MediaType, Query, getPermissionsAsync } = await import('expo-media-library');
    if (!(await getPermissionsAsync(false, ['photo'])).granted) return [];
    const photos = await new Query()
      .eq(AssetField.MEDIA_TYPE, MediaType.IMAGE)
      .orderBy({ key: AssetField.CREATION_TIME, ascending: false })
      .limit(count)
      .exe();
    return Promise.all(
      photos.map(async (photo) => ({
        path: isIOS() ? photo.id : await photo.getUri(),
        width: await photo.getWidth(),
        height: await photo.getHeight(),
      })),
    );
  },
  async saveToAlbum(path: string) {
    const { Asset, requestPermissionsAsync } = await import('expo-media-library');
    const { granted } = await requestPermissionsAsync(true);
    if (!granted) throw new Error('The album is closed to the app.');
    const { id } = await Asset.create(path);
    return id;
  },
});
