import { getSize } from '@/core/media/size';
import { scaleSizeW } from '@/core/screen';

export interface SizedPicture {
  uri: string;
  width: number;
  height: number;
}

/**
 * Pictures as wide as a detail page's text, with their heights. Each size fills only its own place when it comes, and
 * `onChange` gets the list anew; a picture that can't be read leaves its place empty.
 */
export function sizePictures(
  urls: string[],
  style: 'preview-img' | 'list-img',
  onChange: (pictures: (SizedPicture | undefined)[]) => void,
) {
  const pictures = urls.map((): SizedPicture | undefined => undefined);
  const width = scaleSizeW(664);
  urls.forEach(async (uri, index) => {
    const size = await getSize(`${uri}?x-oss-process=style/${style}`).catch(() => undefined);
    if (!size) return;
    pictures[index] = { uri, width, height: (width / size.width) * size.height };
    onChange([...pictures]);
  });
}
