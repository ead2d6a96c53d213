import { answerOf, ask, isGranted } from './permissions';

const shown: string[] = [];

/** What lies in the phone's album, the newest first. */
export function playAlbum(...uris: string[]) {
  shown.splice(0, shown.length, ...uris);
}

const nameOf = (writeOnly: boolean) => (writeOnly ? 'PHOTO_LIBRARY_ADD' : 'PHOTO_LIBRARY');

class Asset {
  constructor(readonly id: string) {}
  getUri = async () => this.id;
  getWidth = async () => 320;
  getHeight = async () => 240;

  static async create(path: string) {
    if (!isGranted('PHOTO_LIBRARY_ADD')) throw new Error('Missing permission');
    shown.unshift(path);
    return new Asset(path);
  }
}

class Query {
  count = 0;
  eq = () => this;
  orderBy = () => this;
  limit(count: number) {
    this.count = count;
    return this;
  }
  async exe() {
    return isGranted('PHOTO_LIBRARY') ? shown.slice(0, this.count).map((uri) => new Asset(uri)) : [];
  }
}

/** Takes the place of what `expo-media-library` does. */
export const mediaLibrary = {
  Asset,
  Query,
  getPermissionsAsync: async (writeOnly = false) => answerOf(nameOf(writeOnly)),
  async requestPermissionsAsync(writeOnly = false) {
    ask(nameOf(writeOnly));
    return answerOf(nameOf(writeOnly));
  },
};
