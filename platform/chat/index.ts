/*
 * Answers the calls for private chats, groups, the service account, SMS reminders and notices. A
 * chat name derived from the session decides whose messages are read or sent; a shop owner may
 * also read the chats of staff, but not write in them. Messages lie in one list per world, from
 * which conversations, history and unread counts are worked out on each call. Read marks are kept
 * apart, one for each reader and peer.
 */
import * as api from '@/features/chat/api';
import { serviceName } from '@/features/chat/types';
import { answer, type Call, page, Refusal } from '../answer';
import { now } from '../clock';
import { pictureUrl } from '../pictures';
import { found, records } from '../records';
import { settingsOf } from '../shopSettings/records';
import type { World } from '../world';
import {
  announce,
  chatNameOf,
  chats,
  chatUser,
  hostNameOf,
  joinOffered,
  membersOf,
  messageOffered,
  noticesOf,
  postMessage,
  type StoredMessage,
  shownMessage,
  unreadOf,
  userNamed,
} from './records';

const ownName = ({ session }: Call) => chatNameOf(session.userId);

/** Whose chats are asked for: the own, or, for the owner of a shop, those of its staff. */
function readerOf(call: Call, username = ownName(call)) {
  // The session's own name passes at once. Another name has to belong to a staff member of the
  // session's shop who is not the default one, and the session itself must not be a staff session.
  const { world, session } = call;
  const isStaff = world.staff.some(
    (one) => one.boss_shop_id === session.shopId && !one.is_default && chatNameOf(one.staff_user_id) === username,
  );
  if (username === ownName(call) || (isStaff && !session.staff)) return username;
  throw new Refusal(50011, '无权查看该账号的聊天记录');
}

function checkPeer(world: World, peer: string) {
  // The service account is let through without a look-up among the users.
  if (peer !== serviceName) found(userNamed(world, peer), '该用户暂不支持聊天', 40016);
}

/**
 * Matches both directions and leaves group messages out, keeping the stored order.
 */
const between = (world: World, one: string, other: string) =>
  chats(world).messages.filter(
    ({ from, to, is_group }) => !is_group && ((from === one && to === other) || (from === other && to === one)),
  );

answer(api.getConversations, ({ username }, call) => {
  const { world } = call;
  const reader = readerOf(call, username);
  // Keyed by the other side. Later messages overwrite earlier ones, so each peer ends up with the
  // last message stored.
  const newest = new Map<string, StoredMessage>();
  for (const message of chats(world).messages) {
    const { from, to, is_group } = message;
    if (!is_group && [from, to].includes(reader)) newest.set(from === reader ? to : from, message);
  }
  // The chat with the service is kept out of the conversation list.
  newest.delete(serviceName);
  const unread = unreadOf(world, reader);
  return [...newest]
    .sort(([, one], [, other]) => other.id - one.id)
    .map(([peer, last]) => ({
      peer: chatUser(world, peer),
      last: shownMessage(world, last),
      unread: unread.filter(({ from }) => from === peer).length,
    }));
});

const pageSize = 30;

answer(api.getChatHistory, ({ username, peer, before = Number.POSITIVE_INFINITY, after }, call) => {
  const { world } = call;
  const reader = readerOf(call, username);
  checkPeer(world, peer);
  const all = between(world, reader, peer).filter(({ id }) => id < before && id > (after ?? 0));
  // Without after, the newest 30 below before are returned: of 45 messages with ids 1 to 45 the
  // first call gives 16 to 45 and has_older, and before 16 then gives the other 15. With after,
  // everything newer is returned at once, so has_older is false.
  const messages = after === undefined ? all.slice(-pageSize) : all;
  return {
    self: chatUser(world, reader),
    peer: chatUser(world, peer),
    messages: messages.map((message) => shownMessage(world, message)),
    has_older: messages.length < all.length,
    peer_read_id: chats(world).read.get(`${peer} ${reader}`) ?? 0,
    is_read_only: reader !== ownName(call),
  };
});

answer(api.readChat, ({ peer, until }, call) => {
  const { read } = chats(call.world);
  const key = `${ownName(call)} ${peer}`;
  // A read mark only moves forward: 12 after 20 is ignored and not announced. The key puts the
  // reader first, and getChatHistory looks it up the other way round to show how far the peer has
  // read. Only the session's own mark is set, so an owner looking into a staff chat leaves it
  // unread.
  if (until <= (read.get(key) ?? 0)) return;
  read.set(key, until);
  announce(call.world, [ownName(call), peer]);
});

const serviceSays = (world: World, to: string, text: string) =>
  postMessage(world, { from: serviceName, to, body: { type: 'text', text } });

answer(api.sendMessage, ({ username, to, is_group, client_id, body }, call) => {
  const { world, session } = call;
  const from = ownName(call);
  if (username && username !== from) throw new Refusal(50011, '查看员工聊天记录时不能发送消息');
  // A client that sends again with the same client_id gets the stored message back. This comes
  // before the other checks and the post, so a retry neither doubles the message nor triggers a
  // second service reply.
  const repeat = chats(world).messages.findLast((one) => one.from === from && one.client_id === client_id);
  if (repeat) return shownMessage(world, repeat);
  if (!is_group) checkPeer(world, to);
  else if (!membersOf(world, to).has(from)) throw new Refusal(40017, '您不在该群组中');
  if (body.type === 'text' && !body.text.trim()) throw new Refusal(40018, '不能发送空消息');
  const draft = { from, to, is_group, client_id, body };
  // Listeners hear of the draft before it is stored.
  messageOffered.tell(world, { draft, session });
  const message = postMessage(world, draft);
  // The automatic reply is posted after the user's message, so it stands below it. An order is
  // named by its id, anything else is simply called a message.
  if (!is_group && to === serviceName) {
    const what = body.type === 'order' ? `订单 ${body.order.order_id ?? ''}` : '您的留言';
    serviceSays(world, from, `已收到${what}，专家看到后会尽快回复您。`);
  }
  return shownMessage(world, message);
});

answer(api.joinGroup, ({ group_id }, call) => {
  joinOffered.tell(call.world, { group_id, session: call.session });
  const members = membersOf(call.world, group_id);
  // Joining again keeps the cursor noted the first time; only someone who has quit gets a new one.
  if (!members.has(ownName(call))) members.set(ownName(call), chats(call.world).cursor);
});
answer(api.quitGroup, ({ group_id }, call) => {
  membersOf(call.world, group_id).delete(ownName(call));
});

const greetingLasts = 30 * 60_000;

answer(api.enterService, (_, call) => {
  const last = between(call.world, ownName(call), serviceName).at(-1);
  // Any message in this chat within the last 30 minutes, from either side, holds the greeting
  // back, so reopening the page does not repeat it.
  if (last && now() - last.time < greetingLasts) return;
  serviceSays(
    call.world,
    ownName(call),
    '您好，我是Velquor服务专家。鉴定、估价、开店和进销存的问题都可以问我，请问有什么可以帮您？',
  );
});

answer(api.getShopInfoByHXID, ({ username }, { world }) => {
  const user = found(userNamed(world, username), '该用户暂不支持聊天', 40016);
  // A shop whose host name matches comes before a shop the user owns. A user with neither gets
  // shop_id 0 and the personal avatar.
  const hosts = world.shops.find((one) => hostNameOf(world, one.user_id) === username);
  const shop = hosts ?? world.shops.find(({ user_id }) => user_id === user.id);
  if (!shop) return { shop_id: 0, avatar: user.avatar };
  const { id, new_avatar, shop_phone, shop_wechat_code } = shop;
  const { shop_wechat_qrcode } = settingsOf(world, id);
  return { shop_id: id, avatar: new_avatar, phone: shop_phone, shop_wechat_code, shop_wechat_qrcode };
});

// Reminders by SMS

const remindersEach = 5;
/**
 * Kept per world and never emptied here, so the five reminders of a sender are a total, not a
 * daily allowance.
 */
export const reminders = records((): { from: string; message_id: number }[] => []);
const remindersLeft = (call: Call) =>
  remindersEach - reminders(call.world).filter(({ from }) => from === ownName(call)).length;

/**
 * Serves both the question and the sending, so the two refuse on the same grounds: the message
 * must be the caller's own, not yet reminded of, and within the allowance.
 */
function checkReminder(message_id: number, call: Call) {
  const isOwn = ({ id, from }: StoredMessage) => id === message_id && from === ownName(call);
  found(chats(call.world).messages.find(isOwn), '消息不存在');
  if (reminders(call.world).some((one) => one.message_id === message_id))
    throw new Refusal(40019, '该消息已短信提醒过对方');
  if (remindersLeft(call) <= 0) throw new Refusal(40020, '短信提醒次数已用完');
  return { result: true };
}

answer(api.checkIfCanSendSMS, ({ message_id }, call) => checkReminder(message_id, call));
answer(api.querySMSCount, (_, call) => ({ remain_num: remindersLeft(call) }));
answer(api.sendSMSTip, ({ message_id }, call) => {
  // Has to run before the push, or the message would count as already reminded of.
  const verdict = checkReminder(message_id, call);
  reminders(call.world).push({ from: ownName(call), message_id });
  return verdict;
});

// Notices

const kinds = [
  { message_type: 1, name: '系统通知', image: pictureUrl('notice/bell.png') },
  { message_type: 2, name: '交易消息', image: pictureUrl('notice/bag.png') },
  { message_type: 3, name: '鉴定消息', image: pictureUrl('notice/shield.png') },
  { message_type: 5, name: '活动消息', image: pictureUrl('notice/gift.png') },
];

// Counts unread notices for each kind in the table; a message_type without an entry there appears
// in no count.
answer(api.getNotice, (_, { world, session }) => {
  const unread = noticesOf(world, session.userId).filter(({ is_read }) => !is_read);
  return kinds.map((kind) => ({
    ...kind,
    count: unread.filter((one) => one.message_type === kind.message_type).length,
  }));
});
// A message_type of 0 or none lists all kinds. The read flag moves into user_message_relation,
// where the client's shape has it.
answer(api.getNoticeList, ({ message_type, ...paging }, { world, session }) =>
  page(
    noticesOf(world, session.userId)
      .filter((notice) => !message_type || notice.message_type === message_type)
      .map(({ is_read, ...notice }) => ({
        ...notice,
        image: kinds.find((kind) => kind.message_type === notice.message_type)?.image,
        user_message_relation: { is_read },
      })),
    paging,
  ),
);
answer(api.readMessage, ({ message_id }, { world, session }) => {
  // Searches only the user's own notices, so another user's id is refused as not existing.
  const notice = noticesOf(world, session.userId).find(({ id }) => id === message_id);
  found(notice, '消息不存在').is_read = 1;
});
answer(api.allRead, (_, { world, session }) => {
  for (const notice of noticesOf(world, session.userId)) notice.is_read = 1;
});
