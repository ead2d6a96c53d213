import { SessionStore } from '@/core/account/session';
import { getUserCertification } from '@/core/api/pages';
import type { Reply } from '@/core/request/endpoint';
import { dataOf, isOk } from '@/core/request/outcome';
import { getBasicUserV2 } from '@/features/verification/api';
import { getExhibitionInviteDetail, getExhibitionPartnerDetail } from '../api';
import type { AttendeeFormParams } from '../routes';
import type { PartnerFields } from '../types';
import { isInvited } from './invite';

interface FormStart {
  fields: Partial<PartnerFields>;
  id?: number;
  isStudent?: boolean;
  /** Set while the form answers an invitation. */
  inviteType?: number;
}

/** A link brings texts. What is no number stays, for the server to refuse. */
const numberIn = <T>(given: T) => (Number.isNaN(Number(given)) ? given : Number(given));

export const formParams = ({ id, invite_id, recordID, cantEditPhone, orderNum }: AttendeeFormParams = {}) => ({
  id: numberIn(id),
  invite_id: numberIn(invite_id),
  recordID: numberIn(recordID),
  cantEditPhone: ['true', '1'].includes(String(cantEditPhone)),
  orderNum,
});

const loginPhone = async () => (await SessionStore.getUserPhone()) ?? '';

/** The data of a reply that the form can't do without; a refusal ends the loading. */
function needed<T>(reply: Reply<T>) {
  if (!isOk(reply)) throw reply;
  return reply.data;
}

async function detailsOf(id: number | undefined, orderNum?: string): Promise<FormStart> {
  if (id === undefined || (!id && !orderNum)) return { fields: {} };
  if (!orderNum) return { id, fields: needed(await getExhibitionPartnerDetail({ id })) ?? {} };
  const isStudent = (await dataOf(getUserCertification()))?.is_student === 1;
  const user = isStudent ? await dataOf(getBasicUserV2()) : undefined;
  const fields = { name: user?.real_name, id_card: user?.id_card, phone: user?.phone ?? (await loginPhone()) };
  // Without the id: it would replace a saved person whom the form hasn't shown.
  return { fields, isStudent: Boolean(user) };
}

async function startOf({ id, invite_id, orderNum }: AttendeeFormParams): Promise<FormStart> {
  const invite = invite_id ? needed(await getExhibitionInviteDetail({ id: invite_id })) : undefined;
  if (!invite || !(await isInvited(invite))) return detailsOf(id, orderNum);
  const { invite_type: inviteType, attendee_id } = invite;
  const { fields, ...start } = await detailsOf(inviteType === 1 ? attendee_id : undefined, orderNum);
  return { ...start, id: attendee_id, inviteType, fields: { phone: await loginPhone(), ...fields } };
}

/** What the attendee form starts with: a saved person, the user, or the one who was invited. */
export const formStart = async (params: AttendeeFormParams) => ({ code: 0, data: await startOf(params) });
