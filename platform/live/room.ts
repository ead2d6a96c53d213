/*
 * Handles what happens inside a room: signing in to the chat, entering, joining the group, sending
 * messages, and blocking or muting people. Entering over the API and joining the chat group are
 * separate requests, so both check `mayWatch`. The two listeners run while a join or a message is
 * being offered and stop it by throwing a `Refusal`; messages that pass may have their body
 * rewritten. Measures are stored on the room, where the listeners and the administrators' lists
 * read them.
 */
import {
  cancelMuteOrForbidUserApi,
  enterLiveRoomApi,
  getBlackForbidListApi,
  getTIMUserLoginInfoApi,
  getUserMuteBlackInfoApi,
  muteOrForbidUserApi,
} from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { getGroupProfile } from '@/features/live/api';
import { messageTypes, noticeTypes } from '@/features/live/codes';
import { groupCodes } from '@/features/live/types';
import { answer, page, Refusal, refuseUnless } from '../answer';
import { chatNameOf, chatUser, joinOffered, messageOffered, userNamed } from '../chat/records';
import { found } from '../records';
import { shopById, userOf } from '../standing';
import { sampleStream } from '../videos';
import type { World } from '../world';
import {
  groupOf,
  isRoomAdmin,
  isUnder,
  mayWatch,
  ownRoom,
  pushEvent,
  pushNotice,
  type Room,
  roleIn,
  roomOf,
  rooms,
} from './records';

/**
 * Reads the stored rooms directly, without letting overdue ones lapse first.
 */
const roomOfGroup = (world: World, group: string) => rooms(world).find((room) => groupOf(room) === group);
const userIdOf = (world: World, username: string) => found(userNamed(world, username), '用户不存在').id;

/** The user behind a name of the group, with the shop's rights if they belong to the shop of the room. */
function askerIn(world: World, room: Room, username: string) {
  const userId = userIdOf(world, username);
  const isOwner = shopById(world, room.shop_id).user_id === userId;
  const staff = world.staff.find((one) => one.boss_shop_id === room.shop_id && one.staff_user_id === userId);
  return {
    world,
    session: {
      token: '',
      userId,
      shopId: isOwner || staff ? room.shop_id : 0,
      staff: isOwner ? null : (staff ?? null),
    },
  };
}

answer(getTIMUserLoginInfoApi, (_, { world, session }) => {
  const { id, nickname = '', avatar = '' } = userOf(world, session.userId);
  return { userid: chatNameOf(id), usersig: `live-signature-${id}`, nickname, avatar };
});
answer(getGroupProfile, ({ userid }, { world }) => chatUser(world, userid));

answer(enterLiveRoomApi, ({ id }, call) => {
  const { world, session } = call;
  const room = roomOf(world, id);
  // An empty list tells a blocked user apart from one who is kept out because the room is private.
  if (!mayWatch(call, room)) return { result: false, enter_yes: isUnder(room, session.userId, 1) ? [] : [1, 2, 4] };
  // A user counts once per room, however often they come back, and only while it is on air. The
  // count goes up before the notice, so the first entry at 326 announces 327.
  if (room.broad_status === liveStatus.onAir && !room.visitors.has(session.userId)) {
    room.visitors.add(session.userId);
    room.watch_people_num += 1;
    pushNotice(world, room, noticeTypes.viewers, { people_num: room.watch_people_num });
  }
  const { broad_status, broad_url, desc, watch_people_num } = room;
  return {
    result: true,
    pull_address: sampleStream,
    broad_group_id: groupOf(room),
    live_info: { broad_status, broad_url, desc, watch_people_num },
  };
});

joinOffered.on(({ group_id, session }, world) => {
  const room = roomOfGroup(world, group_id);
  // Groups that belong to no live room pass untouched. The status test relies on the codes of
  // finished and unapproved sessions being lower than `announced`.
  if (room && (room.broad_status < liveStatus.announced || !mayWatch({ world, session }, room))) {
    throw new Refusal(groupCodes.refused, '无法加入直播间');
  }
});

const { explain, stopExplaining, offSale, onSale, hostOnline, wish, bid } = messageTypes;
/** What only the shop's own people may tell a room. */
const controlTypes: number[] = [explain, stopExplaining, offSale, onSale, hostOnline];
/** What shows the sender's badge. */
const cardTypes: number[] = [wish, bid];

/**
 * Text that isn't valid JSON gives an empty object, and so does a bare `null` or number, because
 * spreading those adds nothing. Callers can therefore read fields without checks of their own.
 */
function fieldsOf(text: string): Record<string, unknown> {
  try {
    return { ...JSON.parse(text) };
  } catch {
    return {};
  }
}

messageOffered.on(({ draft, session }, world) => {
  const { to, is_group, body } = draft;
  const room = is_group ? roomOfGroup(world, to) : undefined;
  if (!room) return;
  const asker = { world, session };
  const { userId } = session;
  // Other kinds of message count as 0, and a custom one without a type as NaN; neither is in the
  // lists below.
  const type = body.type === 'custom' ? Number(fieldsOf(body.data).type) : 0;
  if (room.broad_status < liveStatus.announced) throw new Refusal(groupCodes.refused, '直播已结束');
  // A blocked user who is still in the group can't speak either.
  if (isUnder(room, userId, 1) || isUnder(room, userId, 2)) throw new Refusal(groupCodes.muted, '您已被禁止发言');
  if (controlTypes.includes(type) && !isRoomAdmin(asker, room))
    throw new Refusal(groupCodes.refused, '仅主播和管理员可操作');
  // The badge beside a message shows the role that the room knows, not the one that the sender's phone claims.
  const role = roleIn(asker, room);
  // `role` comes after the sender's own fields so that it overwrites a role they sent along.
  if (body.type === 'text') draft.body = { ...body, text: JSON.stringify({ ...fieldsOf(body.text), role }) };
  if (body.type === 'custom' && cardTypes.includes(type))
    draft.body = { ...body, data: JSON.stringify({ ...fieldsOf(body.data), user_role: role }) };
});

answer(getUserMuteBlackInfoApi, ({ id, userid }, call) => {
  const room = ownRoom(call, id);
  const userId = userIdOf(call.world, userid);
  return { black: Number(isUnder(room, userId, 1)), mute: Number(isUnder(room, userId, 2)) };
});

/**
 * The length that clients are told, in seconds. The room's own record has no end time and holds
 * until it is cancelled.
 */
const muteSeconds = 24 * 3600;

answer(muteOrForbidUserApi, ({ id, userid, type }, call) => {
  const { world } = call;
  const room = ownRoom(call, id);
  const asker = askerIn(world, room, userid);
  const { userId } = asker.session;
  // Judged by the target's rights and not the caller's, so administrators can't shut each other
  // out.
  refuseUnless(!isRoomAdmin(asker, room), '不能对主播或管理员操作');
  // Repeating a measure adds no second entry, though the group is told again.
  if (!isUnder(room, userId, type)) room.measures.push({ userId, type });
  if (type === 1) pushNotice(world, room, noticeTypes.blocked, { userid });
  else pushEvent(world, room, { event: 'member', userID: userid, muteTime: muteSeconds });
  return { result: true };
});

answer(cancelMuteOrForbidUserApi, ({ id, userid, type }, call) => {
  const room = ownRoom(call, id);
  const userId = userIdOf(call.world, userid);
  // Lifts one type only: a user who is both blocked and muted stays blocked when the mute is
  // cancelled.
  room.measures = room.measures.filter((one) => one.userId !== userId || one.type !== type);
  if (type === 2) pushEvent(call.world, room, { event: 'member', userID: userid, muteTime: 0 });
  return { result: true };
});

answer(getBlackForbidListApi, ({ id, type, ...paging }, call) => {
  const users = ownRoom(call, id)
    .measures.filter((one) => one.type === type)
    .map(({ userId }) => {
      const { nickname, avatar } = userOf(call.world, userId);
      return { userid: chatNameOf(userId), nickname, avatar };
    });
  return page(users, paging);
});
