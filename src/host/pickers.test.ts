import { hostModule } from './hostModule';
import './pickers';

const photo = (name: string, width: number) => ({ uri: `file:///${name}`, width, height: 3000, fileSize: 1000 });

jest.mock('./imagePicker', () => ({
  imagePicker: async () => ({
    launchImageLibraryAsync: async () => ({ assets: [photo('small', 1000), photo('huge', 16_000)] }),
  }),
}));
jest.mock('./resizer', () => ({
  drawPicture: async (path: string) => {
    if (path.includes('huge')) throw new Error('Out of memory');
    return { path: `${path}-drawn`, width: 500, height: 1500, size: 100 };
  },
}));

test('a picture too large to be drawn anew comes as it is, and takes none of the others with it', async () => {
  const picked = await new Promise<string>((resolve) => {
    hostModule('RnImageHelper').pickImage?.({ maxSelect: 9, maxSize: 1500 }, resolve);
  });
  expect(JSON.parse(picked ?? '[]')).toMatchObject([
    { path: 'file:///small-drawn', size: 100 },
    { path: 'file:///huge', size: 1000, width: 16_000 },
  ]);
});
