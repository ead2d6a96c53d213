/*
 * Connects a room to its messaging group. listenToRoom filters and parses what arrives and turns
 * it into calls on RoomEvents, sendToRoom puts bodies into the group, and stayInGroup signs the
 * user in and keeps them a member. Listening doesn't join, so a room needs both. Screens share the
 * `holders` count, which decides when a group is really left.
 */
import { getTIMUserLoginInfoApi, type LiveCurrentGoods } from '@/core/api';
import { readJson } from '@/core/format/text';
import { ownPicture } from '@/core/links/hosts';
import { dataOf } from '@/core/request/outcome';
import { LogUtil } from '@/core/storage';
import { entryTypes, messageTypes, noticeTypes } from '../codes';
import {
  type GroupListener,
  groupService,
  type MessageListener,
  MessagePriorityEnum,
  type Sender,
} from './groupService';
import type { LiveChatEntry } from './messages';

/** What happens in a room. Whoever hears it changes only the own screen and sends nothing on. */
export interface RoomEvents {
  onEntry?: (entry: LiveChatEntry) => void;
  /** Without goods: the explanation has ended. */
  onExplain?: (goods?: LiveCurrentGoods) => void;
  onGoodsChanged?: (goods: LiveCurrentGoods) => void;
  onGoodsDown?: (stock_code: string) => void;
  onGoodsUp?: () => void;
  onGoodsReset?: () => void;
  onHostConnect?: (key: string) => void;
  onViewers?: (count: number) => void;
  onPurchase?: (text: string) => void;
  onBlocked?: (userID: string) => void;
  onMuted?: (userID: string, isMuted: boolean) => void;
  onDismissed?: () => void;
}

type Body = Record<string, unknown>;

/**
 * An array and null are of type 'object' too, so both are ruled out explicitly.
 */
const recordOf = (value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Body) : undefined;
/**
 * An id sent as 12 or as '12' becomes '12'; anything but text or a number becomes ''.
 */
const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');
/**
 * '7' gives 7, while 'abc' or a missing value gives 0.
 */
const numberOf = (value: unknown) => Number(textOf(value)) || 0;

/** Bodies come from other phones: nothing in them is believed to have the right shape. */
const parse = (text: string) => recordOf(readJson(text));

/**
 * Fills each field, so missing stock becomes 0, which the overlay shows as sold out.
 */
const goodsOf = (body: Body): LiveCurrentGoods => ({
  stock_code: textOf(body.stock_code),
  image_url: ownPicture(textOf(body.image_url)),
  degree: numberOf(body.degree),
  title: textOf(body.title),
  price: numberOf(body.price),
  available_stock_num: numberOf(body.available_stock_num),
});

/**
 * Gives undefined for bodies that aren't chat entries, which lets the caller try its other cases.
 * Sender id and name come from the service, not from the body.
 */
function entryOf(body: Body, { userID, nickName = '' }: Sender): LiveChatEntry | undefined {
  if (body.type === messageTypes.follow) return { type: entryTypes.follow, userID, user: nickName };
  if (body.type === messageTypes.share) return { type: entryTypes.share, userID, user: nickName.slice(0, 6) };
  if (body.type !== messageTypes.wish && body.type !== messageTypes.bid) return undefined;
  const named = recordOf(body.goods_info);
  // Stays undefined without usable goods, instead of becoming a record with an empty code.
  const goods_info = named && { stock_code: textOf(named.stock_code), sort: numberOf(named.sort) };
  const message = { title: textOf(body.goods_name), url: ownPicture(textOf(body.goods_pic)), goods_info };
  const type = body.type === messageTypes.wish ? entryTypes.wish : entryTypes.bid;
  return { type, uid: userID, username: nickName, role: numberOf(body.user_role), message };
}

const rememberedIds = 1000;

/** Hands on the traffic of one group, each message once; gives the function that ends it. */
export function listenToRoom(group: string, events: () => RoomEvents) {
  // A Set keeps the order of insertion, so its first value is the oldest. The 1,001st id pushes
  // out the first.
  const seen = new Set<string>();
  // Gives undefined for another group, a repeated message or an unreadable body; callers do
  // nothing in each case. The id is noted before parsing.
  function read(msgID: string, groupID: string, text: string) {
    if (groupID !== group || seen.has(msgID)) return undefined;
    seen.add(msgID);
    if (seen.size > rememberedIds) seen.delete(seen.values().next().value as string);
    return parse(text);
  }

  // `events()` is called anew for each message, so the caller can change its handlers without
  // registering again.
  const messages: MessageListener = {
    onRecvGroupTextMessage(msgID, groupID, { userID, nickName }, text) {
      const body = read(msgID, groupID, text);
      const message = textOf(body?.message);
      // The sender's name is the one that the service gives, not the body's: moderators block and mute by it.
      const speaker = { role: numberOf(body?.role), uid: userID, username: nickName };
      if (message) events().onEntry?.({ type: entryTypes.line, message, ...speaker });
    },
    onRecvGroupCustomMessage(msgID, groupID, sender, data) {
      const body = read(msgID, groupID, data);
      if (!body) return;
      const entry = entryOf(body, sender);
      if (entry) events().onEntry?.(entry);
      else if (body.type === messageTypes.explain && textOf(body.stock_code)) events().onExplain?.(goodsOf(body));
      else if (body.type === messageTypes.stopExplaining) events().onExplain?.();
      else if (body.type === messageTypes.offSale) events().onGoodsDown?.(textOf(body.stock_code));
      else if (body.type === messageTypes.onSale) events().onGoodsUp?.();
      else if (body.type === messageTypes.hostOnline && textOf(body.key)) events().onHostConnect?.(textOf(body.key));
    },
  };
  // These notices carry no message id, so repeats aren't filtered out here.
  const changes: GroupListener = {
    onReceiveRESTCustomData(groupID, text) {
      const body = groupID === group ? parse(text) : undefined;
      const data = recordOf(body?.data) ?? {};
      if (body?.type === noticeTypes.viewers) events().onViewers?.(numberOf(data.people_num));
      if (body?.type === noticeTypes.blocked) events().onBlocked?.(textOf(data.userid));
      if (body?.type === noticeTypes.purchase)
        events().onPurchase?.(`${textOf(data.nick_name)}购买了${textOf(data.goods_name)}`);
      if (body?.type === noticeTypes.goodsChanged) events().onGoodsChanged?.(goodsOf(data));
      if (body?.type === noticeTypes.goodsReset) events().onGoodsReset?.();
    },
    onMemberInfoChanged(groupID, members) {
      // A `muteTime` of 0 means not muted; any other value counts as muted.
      if (groupID === group) for (const { userID, muteTime } of members) events().onMuted?.(userID, muteTime !== 0);
    },
    onGroupDismissed(groupID) {
      if (groupID === group) events().onDismissed?.();
    },
  };

  groupService().addGroupListener(changes);
  groupService().addSimpleMsgListener(messages);
  return () => {
    groupService().removeGroupListener(changes);
    groupService().removeSimpleMsgListener(messages);
  };
}

/** Gives the service's answer, which hardly anybody waits for; none when it can't be reached. */
export async function sendToRoom(
  group: string | undefined,
  body: string,
  priority: number = MessagePriorityEnum.V2TIM_PRIORITY_DEFAULT,
) {
  if (!group) return undefined;
  // A failure is logged and becomes undefined, so callers that don't wait cause no unhandled
  // rejection.
  return groupService()
    .sendGroupCustomMessage(group, body, priority)
    .catch((error) => void LogUtil.e(error));
}

/** The user, as the room's group knows them. */
export interface Member {
  userid: string;
  nickname: string;
}

/**
 * Logs in unless the service already reports this very user as signed in. Throws without an
 * account, which `join` reports as a failure. The profile update isn't waited for, so its failure
 * doesn't stop the join.
 */
async function signIn(): Promise<Member> {
  const status = await groupService().getLoginStatus();
  const info = await dataOf(getTIMUserLoginInfoApi());
  if (!info) throw new Error('No messaging account.');
  const { userid, usersig, nickname, avatar } = info;
  const isSignedIn = status.data === 1 && (await groupService().getLoginUser()).data === userid;
  if (!isSignedIn) await groupService().login(userid, usersig);
  groupService().setSelfInfo({ nickName: nickname, faceUrl: avatar }).catch(LogUtil.e);
  return { userid, nickname };
}

/** How many screens are in each group: a goods detail that closes must not take the room below out of it. */
const holders = new Map<string, number>();
const longestPause = 30_000;
const presenceInterval = 10_000;

/** Joins a group and stays in it until `leave`. `onChange` hears of each join, and without a member of each failure. */
export function stayInGroup(group: string, onChange: (member?: Member) => void) {
  // `leave` can come during any wait inside `join`, which therefore checks this after each.
  let hasLeft = false;
  let isJoining = false;
  let refusals = 0;
  let retry: ReturnType<typeof setTimeout> | undefined;
  let member: Member | undefined;
  // Counted before the join succeeds, so another screen that closes meanwhile doesn't quit the
  // group.
  holders.set(group, (holders.get(group) ?? 0) + 1);

  function quit() {
    if (!holders.get(group)) groupService().quitGroup(group).catch(LogUtil.e);
  }

  async function join() {
    if (hasLeft || isJoining) return;
    clearTimeout(retry);
    isJoining = true;
    try {
      const self = await signIn();
      if (hasLeft) return;
      const { code } = await groupService().joinGroup(group, '');
      // The service may have let the user in after `leave` had run, so the join is taken back
      // here.
      if (hasLeft) return quit();
      // Refusals are retried after 1, 2, 4, 8 and 16 seconds, then every 30, because 32 would
      // exceed `longestPause`. A success resets the count.
      if (code === 0) member = self;
      else retry = setTimeout(join, Math.min(longestPause, 1000 * 2 ** refusals));
      refusals = code === 0 ? 0 : refusals + 1;
      onChange(code === 0 ? self : undefined);
    } catch {
      // No timer is set after a throw; before a first success, another try is up to the caller's
      // `join`.
      if (!hasLeft) onChange();
    } finally {
      isJoining = false;
    }
  }

  // Idle until a join has succeeded. Joins again when the query fails or the user is reported with
  // a status other than 1; being absent from the answer changes nothing.
  async function checkPresence() {
    if (!member) return;
    const { code, data } = await groupService().getUserStatus([member.userid]);
    const own = data?.find(({ userID }) => userID === member?.userid);
    if (code !== 0 || (own && own.statusType !== 1)) await join();
  }

  const presence = setInterval(() => checkPresence().catch(LogUtil.e), presenceInterval);
  join();
  return {
    join,
    leave() {
      hasLeft = true;
      clearTimeout(retry);
      clearInterval(presence);
      // Lowered before `quit` reads it: with two screens the first to leave makes 2 into 1 and the
      // group is kept, the second makes it 0 and quits.
      holders.set(group, (holders.get(group) ?? 1) - 1);
      if (member) quit();
    },
  };
}
