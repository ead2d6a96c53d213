import type { PixelSize } from '@/core/media/size';

const sizes = new Map<string, PixelSize>();

/** In pixels; undefined for a picture that didn't come from the album or a drawing. */
export const sizeOf = (uri: string) => sizes.get(uri);

export function keepPhoto<T extends PixelSize & { uri: string }>(photo: T) {
  sizes.set(photo.uri, photo);
  return photo;
}
