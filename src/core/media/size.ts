import { Image } from 'react-native';

const patience = 10000;

export interface PixelSize {
  width: number;
  height: number;
}

/** A phone measures only bitmaps; a drawing says its size itself. */
async function readSvgSize(uri: string): Promise<PixelSize> {
  const [root = ''] = /<svg\b[^>]*>/.exec(await (await fetch(uri)).text()) ?? [];
  const side = (name: string) => Number(new RegExp(`\\s${name}="([\\d.]+)"`).exec(root)?.[1]);
  const size = { width: side('width'), height: side('height') };
  if (!size.width || !size.height) throw new Error('No picture.');
  return size;
}

/** The size in pixels of a picture on the phone or at an address; rejects when it can't be read within ten seconds. */
export function getSize(source: string): Promise<PixelSize> {
  const uri = source.startsWith('/') ? `file://${source}` : source;
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The picture takes too long.')), patience);
    const end = (settle: () => void) => {
      clearTimeout(timer);
      settle();
    };
    Image.getSize(
      uri,
      (width, height) => end(() => (width ? resolve({ width, height }) : reject(new Error('No picture.')))),
      (error) => {
        const size = /\.svg(\?|$)/.test(uri) ? readSvgSize(uri) : Promise.reject(error);
        size.then(resolve, reject).finally(() => clearTimeout(timer));
      },
    );
  });
}
