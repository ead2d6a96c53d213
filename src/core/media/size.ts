import { Image } from 'react-native';

const patience = 10000;

export interface PixelSize {
  width: number;
  height: number;
}

/** The address of a file. A module of the phone may tell a plain path, which Android can't draw, read or send. */
export const addressOf = (path: string) =>
  path.startsWith('/') ? `file://${path.split('/').map(encodeURIComponent).join('/')}` : path;

/** The size in pixels of a picture on the phone or at an address; rejects when it can't be read within ten seconds. */
export function getSize(source: string): Promise<PixelSize> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The picture takes too long.')), patience);
    const end = (settle: () => void) => {
      clearTimeout(timer);
      settle();
    };
    Image.getSize(
      addressOf(source),
      (width, height) => end(() => (width ? resolve({ width, height }) : reject(new Error('No picture.')))),
      (error) => end(() => reject(error)),
    );
  });
}
