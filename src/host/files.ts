import { standIn } from './hostModule';

const fileSystem = () => import('expo-file-system');

/** Files of the app on the phone, and the way from there into the photo album. */
standIn('RNFiles', {
  async download(url: string, name: string) {
    const { File, Paths } = await fileSystem();
    const file = await File.downloadFileAsync(url, new File(Paths.document, name));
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
  /** What a request takes as its body to send the file. */
  content: async (path: string) => ({ uri: path }),
  /** The files of the newest photos of the album; none while it is closed to the app. */
  async recentPhotos(count: number) {
    const { AssetField, MediaType, Query, getPermissionsAsync } = await import('expo-media-library');
    if (!(await getPermissionsAsync(false, ['photo'])).granted) return [];
    const photos = await new Query()
      .eq(AssetField.MEDIA_TYPE, MediaType.IMAGE)
      .orderBy({ key: AssetField.CREATION_TIME, ascending: false })
      .limit(count)
      .exe();
    return Promise.all(photos.map((photo) => photo.getUri()));
  },
  async saveToAlbum(path: string) {
    const { Asset, requestPermissionsAsync } = await import('expo-media-library');
    const { granted } = await requestPermissionsAsync(true);
    if (!granted) throw new Error('The album is closed to the app.');
    const { id } = await Asset.create(path);
    return id;
  },
});
