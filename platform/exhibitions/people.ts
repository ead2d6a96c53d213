/*
 * Keeps the attendees that users enter, the invitations and the face checks. An attendee belongs
 * to the user who entered it, yet the user whose phone it carries can read and edit it too. Orders
 * refer to attendees by id, so an edit changes the record in place, and deletion is refused while
 * an order that isn't closed uses it. Accepting an open invitation saves the attendee, fills a
 * place of the sample tickets and lets the user buy.
 */
import { omit, pick } from 'es-toolkit';
import { isIdCard } from '@/core/format/validator';
import * as api from '@/features/exhibitions/api';
import { isMobile } from '@/features/exhibitions/orders/rules';
import type { PartnerFields } from '@/features/exhibitions/types';
import { answer, type Call, refuseUnless } from '../answer';
import { later } from '../clock';
import { byId, found, nextId, records } from '../records';
import { userOf } from '../standing';
import { exhibitionOrders, invitedUsers, invites, partners, sampleOrder } from './records';

const partnersOf = ({ world, session }: Call) => partners(world).filter(({ user_id }) => user_id === session.userId);

export const ownPartner = (call: Call, id: number) => byId(partnersOf(call), id, '用户不存在');

/** One of the user's own attendees, or the user as somebody else has entered them. */
function editablePartner(call: Call, id: number) {
  const { phone } = userOf(call.world, call.session.userId);
  return partners(call.world).find((one) => one.id === Number(id) && one.phone === phone) ?? ownPartner(call, id);
}

const inviteOf = ({ world }: Call, id: number) => byId(invites(world), id, '邀请已失效');

/** One identity card is one person: sent again, it edits the one who is there. */
function savePartner(call: Call, given: PartnerFields, id?: number) {
  // Picking the fields leaves out any `id` or `user_id` in the request, so an edit can't move a
  // record to another owner.
  const fields = pick(given, ['name', 'photo', 'phone', 'id_card', 'province', 'city', 'area', 'wx_num']);
  refuseUnless(fields.name && fields.photo && isMobile(fields.phone), '请填写完整的参会人信息');
  const known = id ? editablePartner(call, id) : partnersOf(call).find(({ id_card }) => id_card === fields.id_card);
  if (known) return Object.assign(known, fields);
  const partner = { ...fields, id: nextId(partners(call.world)), user_id: call.session.userId };
  partners(call.world).push(partner);
  return partner;
}

answer(api.getExhibitionPartners, (_, call) =>
  partnersOf(call).map((one) => omit(one, ['user_id', 'id_card', 'wx_num'])),
);
answer(api.getExhibitionPartnerDetail, ({ id }, call) => omit(editablePartner(call, id), ['user_id']));
answer(api.editExhibitionPartner, (fields, call) => ({ id: savePartner(call, fields, fields.id).id }));

answer(api.deleteExhibitionPartners, ({ id }, call) => {
  const partner = ownPartner(call, id);
  const places = exhibitionOrders(call.world).flatMap((order) =>
    order.closure_type === undefined ? order.places : [],
  );
  refuseUnless(!places.some(({ partner_id }) => partner_id === id), '该用户已关联订单，不能删除');
  partners(call.world).splice(partners(call.world).indexOf(partner), 1);
  return {};
});

answer(api.getExhibitionInviteDetail, ({ id }, call) => inviteOf(call, id));

answer(api.invitePeopleAttendExhibition, ({ invite_id, ...fields }, call) => {
  refuseUnless(inviteOf(call, invite_id).invite_type === 2, '邀请已失效');
  // One of the four sample places starts with neither person nor phone; once it is filled, the
  // next to accept is told that none is left. Looking it up before saving means that a full
  // invitation adds no attendee.
  const place = found(
    sampleOrder(call.world, 'tickets').places.find(({ partner_id, phone }) => !partner_id && !phone),
    '邀请名额已用完',
  );
  place.partner_id = savePartner(call, fields).id;
  invitedUsers(call.world).add(call.session.userId);
  return {};
});

/**
 * The value is `false` while the check runs, then 0, or -8 when an attendee with another identity
 * card has the same photo.
 */
const faceJobs = records(() => new Map<string, false | number>());

answer(api.exhibitionUploadFaceImage, ({ photo, id_card }, { world }) => {
  refuseUnless(isIdCard(String(id_card).toUpperCase()), '二要素认证异');
  if (!photo) return { id: '', message: '请上传人脸照片' };
  // Jobs are never removed, so the size plus one is a fresh number.
  const id = `face-${faceJobs(world).size + 1}`;
  const isOthers = partners(world).some((one) => one.photo === photo && one.id_card !== id_card);
  faceJobs(world).set(id, false);
  later(2, () => faceJobs(world).set(id, isOthers ? -8 : 0));
  return { id };
});

answer(api.getExhibitionFaceRecognizeResult, ({ id }, { world }) => ({
  code: found(faceJobs(world).get(id), '任务不存在'),
}));
