import { isFilled, type PhotoSlot, readSlots } from '@/features/identify/shared/camera';

export const lacksPhotos = (slots: PhotoSlot[]) =>
  !slots.some(isFilled) || slots.some((slot) => slot.is_must && !slot.image);

/** The main photo counts for half, the other points share the rest. */
export function fprocess(slots: PhotoSlot[]) {
  const points = slots.filter(({ id }) => id);
  const taken = points.filter(isFilled).length;
  if (taken === 0) return 0;
  if (taken === points.length) return 1;
  return (50 + Math.round(50 / (points.length - 1)) * (taken - 1)) / 100;
}

/** The points of a category with the photos of an earlier order, whose further photos follow. */
export function withEarlierPhotos(points: PhotoSlot[], shop_photo = '') {
  const earlier = (readSlots(shop_photo) ?? []).filter(Boolean);
  const imageOf = (point: PhotoSlot) => earlier.find(({ id }) => String(id) === String(point.id))?.image;
  return [...points.map((point) => ({ ...point, image: imageOf(point) })), ...earlier.filter(({ id }) => !id)];
}
