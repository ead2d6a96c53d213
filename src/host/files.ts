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
  async saveToAlbum(path: string) {
    const { Asset, requestPermissionsAsync } = await import('expo-media-library');
    const { granted } = await requestPermissionsAsync(true);
    if (!granted) throw new Error('The album is closed to the app.');
    const { id } = await Asset.create(path);
    return id;
  },
});
