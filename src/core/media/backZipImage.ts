import { dealPreUrl } from '../format/text';

/** A smaller variant of the picture from the image service: 2 and 3 for lists and cards, 1 and 4 for full screens. */
export function backZipImage(url: string | null | undefined, level: number | string) {
  const plain = dealPreUrl(url);
  const style = [2, 3].includes(Number(level)) ? 'list-img' : 'preview-img';
  return plain && `${plain}?x-oss-process=style/${style}`;
}
