import { readJson } from '@/core/format/text';
import { withNulls } from '@/core/request/nulls';
import type { IdentificationActionParams, PhotoSlot } from './types';

export const isFilled = ({ image }: PhotoSlot) => Boolean(image);
export const isPoint = ({ appraisal_classify_id = 0 }: PhotoSlot) => appraisal_classify_id > 0;

const further = (image: string): PhotoSlot => ({ name: '其他', image });

/** Puts a photo into the slot at a place, or after the last one where there is none. */
export const placePhoto = (slots: PhotoSlot[], image: string, at: number) =>
  at in slots ? slots.map((slot, index) => (index === at ? { ...slot, image } : slot)) : [...slots, further(image)];

export const clearPhoto = (slots: PhotoSlot[], at: number): PhotoSlot[] =>
  slots.map((slot, index) => (index === at ? { ...slot, image: undefined, isCode: undefined } : slot));

/** A point keeps its place; a further photo goes with its slot. */
export const removePhoto = (slots: PhotoSlot[], at: number) =>
  slots[at] && isPoint(slots[at]) ? clearPhoto(slots, at) : slots.filter((_, index) => index !== at);

/** The points of a series, with the photos that their opener has already. */
export function startSlots(points: PhotoSlot[], given: Partial<IdentificationActionParams>): PhotoSlot[] {
  const { data = [], codeInfo, front_pic } = given;
  const slots = points.map((point) => {
    const earlier = data.find(({ id }) => String(id) === String(point.id));
    return earlier ? { ...point, image: earlier.image } : point;
  });
  const [first] = slots;
  if (codeInfo) slots[0] = { ...(first ?? further('')), image: codeInfo.image, isCode: true };
  if (front_pic && slots[0]) slots[0] = { ...slots[0], image: front_pic };
  return slots;
}

/** Slots as JSON text: each whole, as the server wrote it, with the photo and the marks that it has now. */
export const slotsText = (slots: PhotoSlot[]) =>
  JSON.stringify(slots.map(({ image, isCode, ...slot }) => ({ ...withNulls(slot), image, isCode })));

/** How a list of slots travels to the server. */
export function wireForm(slots: PhotoSlot[]) {
  const others = slots.filter((slot) => !isPoint(slot) && isFilled(slot)).map(({ image }) => image);
  return { photos: slotsText(slots.filter(isPoint)), ...(others.length > 0 && { other_pic: others.join(',') }) };
}

/** A list of slots out of JSON text; nothing when it can't be read. */
export function readSlots(text: string): PhotoSlot[] | undefined {
  const list = readJson(text);
  return Array.isArray(list) ? list : undefined;
}

// In the camera, where at most one slot is selected: the one that the next photo goes to

export const selectSlot = (slots: PhotoSlot[], at: number): PhotoSlot[] =>
  slots.map((slot, index) => ({ ...slot, selected: index === at }));

export const addSlot = (slots: PhotoSlot[]) =>
  selectSlot([...slots, { name: '其他', schematic_icon: '' }], slots.length);

/**
 * On to the first slot without a photo; where all have one, to a new slot while there is room. Slots whose photo still
 * has to go up come last.
 */
export function nextSlot(
  slots: PhotoSlot[],
  maxLength = Number.POSITIVE_INFINITY,
  isWaiting: (place: number) => boolean = () => false,
) {
  const empty = slots.flatMap((slot, place) => (isFilled(slot) ? [] : [place]));
  const next = empty.find((place) => !isWaiting(place)) ?? empty[0];
  if (next !== undefined) return selectSlot(slots, next);
  return slots.length < maxLength ? addSlot(slots) : selectSlot(slots, -1);
}

/** What the camera gives back: the points, and further slots that have a photo. */
export const handedBack = (slots: PhotoSlot[]) => slots.filter((slot) => slot.id || isFilled(slot));
