/*
 * Checks the pure slot functions without a screen: how slots are filled at the start, how they are
 * written for the server and read back, and which slot the camera selects next. Lists are mostly
 * compared through `images`, which shows an empty slot as '-'.
 */
import { handedBack, nextSlot, placePhoto, readSlots, removePhoto, selectSlot, startSlots, wireForm } from './slots';
import type { PhotoSlot } from './types';

/**
 * A class id above 0 is what makes a slot a point; `further` has none.
 */
const point = (id: number, image?: string): PhotoSlot => ({ id, name: `点${id}`, appraisal_classify_id: 9, image });
const further = (image?: string): PhotoSlot => ({ name: '其他', image });
const images = (slots: PhotoSlot[]) => slots.map(({ image }) => image ?? '-').join(' ');

const points = [point(1), point(2), point(3)];
const code = { code: 'ZS1', image: 'code' };

// The sources override each other in order: earlier photos by id, then the code, then `front_pic`.
// Photos 8 and 'y' match no point and are dropped.
test.each([
  ['nothing', {}, points, '- - -'],
  ['photos of an earlier order, by point', { data: [point(3, 'c'), point(8, 'x'), further('y')] }, points, '- - c'],
  ['a traced code', { data: [point(1, 'a'), point(2, 'b')], codeInfo: code }, points, 'code b -'],
  ['a traced code for a series without points', { codeInfo: code }, [], 'code'],
  ['a photo of its own beside a code', { codeInfo: code, front_pic: 'front' }, points, 'front - -'],
  ['a photo for a series without points', { front_pic: 'front' }, [], ''],
])('the points start with %s', (_, given, asked, expected) => {
  const slots = startSlots(asked, given);
  expect(images(slots)).toBe(expected);
  // The first slot keeps its code mark even where `front_pic` has replaced the picture of the
  // code.
  expect(slots.map(({ isCode }) => Boolean(isCode))).toEqual(slots.map((_, at) => 'codeInfo' in given && at === 0));
});

test('points travel whole, further photos by their address', () => {
  expect(wireForm([])).toEqual({ photos: '[]' });
  // Class id 0 counts as a further photo. The empty point travels, the empty further slot doesn't.
  const slots = [point(1, 'a'), point(2), { ...further('b'), appraisal_classify_id: 0 }, further(), further('c')];
  const { photos, other_pic } = wireForm(slots);
  expect(readSlots(photos)).toEqual([point(1, 'a'), point(2)]);
  expect(other_pic).toBe('b,c');
});

test('a removed photo leaves its point, but no further slot', () => {
  const slots = [{ ...point(1, 'a'), isCode: true }, further('b')];
  expect(removePhoto(slots, 0)[0]).toMatchObject({ id: 1, image: undefined, isCode: undefined });
  expect(removePhoto(slots, 1)).toHaveLength(1);
});

// The last two columns are the place selected afterwards, -1 for none, and the number of slots.
test.each([
  ['the first empty slot', [point(1, 'a'), point(2), point(3)], undefined, 1, 3],
  ['a new slot, when all are filled', [point(1, 'a'), point(2, 'b')], undefined, 2, 3],
  ['no slot, when there is no room', [point(1, 'a'), point(2, 'b')], 2, -1, 2],
])('after a photo follows %s', (_, slots, maxLength, selected, length) => {
  const next = nextSlot(selectSlot(slots, 0), maxLength);
  expect(next.findIndex((slot) => slot.selected)).toBe(selected);
  expect(next).toHaveLength(length);
  // A slot that was never filled doesn't go back.
  expect(handedBack(next)).toHaveLength(slots.length);
});

test('a photo that still has to go up keeps its slot: the next one is for another', () => {
  // Place 0 is empty too, but its photo is on the way, so place 2 is next.
  const next = nextSlot([point(1), point(2, 'b'), point(3)], undefined, (place) => place === 0);
  expect(next.findIndex((slot) => slot.selected)).toBe(2);
});

test('photos without a slot get one of their own', () => {
  // Neither -1 nor 4 is a place in the list at that moment, so both photos are appended.
  expect(images(placePhoto(placePhoto(points, 'x', -1), 'y', 4))).toBe('- - - x y');
});

test('a point goes back with the null fields that it came with, and without marks that it has lost', () => {
  const point = { id: 1, appraisal_classify_id: 3, name: '正面', remark: null };
  const slots = readSlots(JSON.stringify([{ ...point, image: 'a.jpg', isCode: true }])) ?? [];
  // Reading turns null into undefined, which JSON would leave out; writing has to restore the
  // null.
  expect(slots[0]).toHaveProperty('remark', undefined);
  expect(JSON.parse(wireForm(removePhoto(slots, 0)).photos)).toEqual([point]);
});
