import type { AuthenOrder } from '@/features/identifyOrders/types';
import { readSlots } from './slots';
import type { ExtraPhotoRequest, PhotoSlot } from './types';

function readList(text?: string): PhotoSlot[] {
  const list = text ? readSlots(text) : [];
  if (!list) throw new Error('The photos of the request are no list.');
  return list;
}

/** What the expert shows: further photos of the user, then examples. */
const shownPhotos = ({ other_pic, appraiser_pic }: ExtraPhotoRequest): PhotoSlot[] => [
  ...(other_pic ? other_pic.split(',').map((image) => ({ name: '其他', image })) : []),
  ...readList(appraiser_pic).map((sample) => ({ ...sample, name: '样例' })),
];

/** The turn that the user has to answer, and what the expert asked for last. Throws when the order has none. */
export function readRequest({ ident_photo }: AuthenOrder) {
  const turns = ident_photo?.ident_result?.map(({ ident_result_comphoto = [] }) => ident_result_comphoto) ?? [];
  const current = turns.at(-1)?.at(-1);
  if (!current) throw new Error('No expert has judged it yet.');
  const all = turns.flat();
  const asked = all.findLast(({ ask }) => ask === 2);
  return {
    ident_result_id: current.ident_result_id,
    /** Names this turn: an expert who asks again keeps the id above. */
    turn: `${current.ident_result_id}-${all.length}`,
    slots: readList(current.photos),
    asked: asked && { remark: asked.remark, photos: shownPhotos(asked) },
  };
}
