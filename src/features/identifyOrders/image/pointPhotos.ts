import type { PhotoSlot } from '@/features/identify/types';

/** For a `PhotoGrid`: the photos with the names of their points; an empty point shows its outline. */
export const pointPhotos = (points: Pick<Partial<PhotoSlot>, 'name' | 'image' | 'schematic_icon'>[]) => ({
  urls: points.map(({ image, schematic_icon }) => image || schematic_icon || ''),
  names: points.map(({ name }) => name),
  columns: 4,
});
