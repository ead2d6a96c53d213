/*
 * Carries out the rooms' group calls, such as joining, sending and listening, over the app's own
 * chat channel. Requests resolve to an answer whose `code` is 0 on success. Incoming messages take
 * the opposite way: one shared line hands them to `deliver`, which sorts them by kind and sender
 * and calls the listeners. The module-level `userID` ties both ways together, so `login` has to
 * come before sending, and before own messages can be told from others'.
 */
import { generateUniqueId } from '@/core/format/text';
import type { Reply } from '@/core/request/endpoint';
import { dataOf, isOk, refusalText } from '@/core/request/outcome';
import { joinGroup, quitGroup, sendMessage } from '@/features/chat/api';
import { listenToChats } from '@/features/chat/shared/channel';
import type { ChatMessage, MessageBody } from '@/features/chat/types';
import { hostModule, standIn } from '@/host/hostModule';
import { getGroupProfile } from '../api';
import { type GroupEvent, groupCodes, groupName, serverName } from '../types';

export const MessagePriorityEnum = { V2TIM_PRIORITY_DEFAULT: 0, V2TIM_PRIORITY_NORMAL: 2 } as const;

interface Answer<T = unknown> {
  code: number;
  desc?: string;
  data?: T;
}

export interface Sender {
  userID: string;
  nickName?: string;
}

export interface GroupListener {
  onReceiveRESTCustomData?: (groupID: string, data: string) => void;
  onMemberInfoChanged?: (groupID: string, changes: { userID: string; muteTime: number }[]) => void;
  onGroupDismissed?: (groupID: string) => void;
}

export interface MessageListener {
  onRecvGroupCustomMessage?: (msgID: string, groupID: string, sender: Sender, data: string) => void;
  onRecvGroupTextMessage?: (msgID: string, groupID: string, sender: Sender, text: string) => void;
}

/**
 * `muted` replaces the chat service's own code for a muted sender; `notLoggedIn` is given without
 * asking the server. Other refusals come out as -1.
 */
export const sendCodes = { muted: 10017, notLoggedIn: 6014 };

const groupListeners = new Set<GroupListener>();
const messageListeners = new Set<MessageListener>();
let userID: string | undefined;
/**
 * Set exactly while the line is open; calling it closes the line.
 */
let hangUp: (() => void) | undefined;

function deliver({ id, from, to, is_group, body }: ChatMessage) {
  // The sender's own messages aren't delivered, since the room shows them when they are sent.
  if (!is_group || from.username === userID) return;
  const sender = { userID: from.username, nickName: from.nickname };
  if (body.type === 'text') {
    // Loops over a copy, so a listener may add or remove listeners while it is being called
    // without changing this round.
    for (const one of [...messageListeners]) one.onRecvGroupTextMessage?.(String(id), to, sender, body.text);
  }
  if (body.type !== 'custom') return;
  // The sender decides what a custom message means: the server's data is passed on as it came,
  // group events are parsed here, and the rest counts as a message from a member.
  if (from.username === serverName) {
    for (const one of [...groupListeners]) one.onReceiveRESTCustomData?.(to, body.data);
  } else if (from.username === groupName) {
    const change: GroupEvent = JSON.parse(body.data);
    for (const one of [...groupListeners]) {
      // Events other than 'dismissed' are taken as a change to one member, wrapped in a list
      // because the listener expects several.
      if (change.event === 'dismissed') one.onGroupDismissed?.(to);
      else one.onMemberInfoChanged?.(to, [change]);
    }
  } else for (const one of [...messageListeners]) one.onRecvGroupCustomMessage?.(String(id), to, sender, body.data);
}

/** Keeps the line to the chat service open while anybody listens. */
function tendLine(_change: unknown) {
  // Callers put the Set's `add` or `delete` in the argument, which runs before this body, so the
  // sizes are already the new ones. Removing the last listener gives 0 + 0 and closes the line.
  if (groupListeners.size + messageListeners.size > 0) {
    // `??=` opens the line only if there is none; a second one would deliver each message twice.
    hangUp ??= listenToChats(({ messages }) => messages.forEach(deliver));
  } else {
    hangUp?.();
    hangUp = undefined;
  }
}

/** Rejects only when the service can't be reached. */
async function answerOf(call: Promise<Reply<unknown>>): Promise<Answer> {
  // A rejection becomes a plain value here, so a refusal thrown as a reply is read like a returned
  // one. Only real `Error` objects are thrown again.
  const outcome = await call.catch((refusal: unknown) => refusal);
  if (outcome instanceof Error) throw outcome;
  if (isOk(outcome)) return { code: 0 };
  const isMuted = (outcome as Reply<unknown>)?.code === groupCodes.muted;
  return { code: isMuted ? sendCodes.muted : -1, desc: refusalText(outcome) };
}

const send = async (to: string, body: MessageBody): Promise<Answer> =>
  userID
    ? answerOf(sendMessage({ to, is_group: true, client_id: generateUniqueId(), body }))
    : { code: sendCodes.notLoggedIn };

/** Joining and quitting keep their order, or a quick return to a room would end outside of it. */
const turns = new Map<string, Promise<unknown>>();
/**
 * Each call waits for the previous one of the same group. A join made while a quit is still
 * running is sent only after that quit has settled; other groups don't wait.
 */
function inTurn(groupID: string, call: () => Promise<Reply<unknown>>) {
  // `call` is a function rather than a promise, because a promise would mean that the request had
  // already started.
  const answer = (turns.get(groupID) ?? Promise.resolve()).then(() => answerOf(call()));
  // The stored promise swallows a failure, so an unreachable quit doesn't reject the join behind
  // it. The caller still gets the rejection through `answer`.
  turns.set(
    groupID,
    answer.catch(() => undefined),
  );
  return answer;
}

const overChats = {
  getLoginStatus: async (): Promise<Answer<number>> => ({ code: 0, data: userID ? 1 : 3 }),
  getLoginUser: async (): Promise<Answer<string>> =>
    userID ? { code: 0, data: userID } : { code: sendCodes.notLoggedIn, desc: '当前未登录' },
  /** The channel knows the user by the app's session, and takes name and picture from the account. */
  async login(id: string, _userSig: string) {
    userID = id;
  },
  setSelfInfo: async (_profile: { nickName: string; faceUrl: string }) => undefined,
  /** The account may have moved to another phone since. Rejects without an answer, which says nothing. */
  async getUserStatus(ids: string[]): Promise<Answer<{ userID: string; statusType: number }[]>> {
    // One profile request for the first id decides the answer. Only the logged-in user's own id
    // can get 1; other ids get 0.
    const isHere = isOk(await getGroupProfile({ userid: ids[0] ?? '' }));
    return { code: 0, data: ids.map((id) => ({ userID: id, statusType: isHere && id === userID ? 1 : 0 })) };
  },
  async getUsersInfo(ids: string[]): Promise<Answer<{ nickName?: string; faceUrl?: string }[]>> {
    // The requests run side by side, and `Promise.all` keeps the order of `ids`, so callers can
    // match users by position.
    const users = await Promise.all(ids.map((userid) => dataOf(getGroupProfile({ userid }))));
    return { code: 0, data: users.map((user) => ({ nickName: user?.nickname, faceUrl: user?.avatar })) };
  },
  joinGroup: (group_id: string, _request: string) => inTurn(group_id, () => joinGroup({ group_id })),
  quitGroup: (group_id: string) => inTurn(group_id, () => quitGroup({ group_id })),
  sendGroupCustomMessage: (to: string, data: string, _priority: number) => send(to, { type: 'custom', data }),
  sendGroupTextMessage: (to: string, text: string, _priority: number) => send(to, { type: 'text', text }),
  // The Sets compare by identity: adding the same object twice counts once, and removal needs the
  // very object that was added.
  addGroupListener: (listener: GroupListener) => tendLine(groupListeners.add(listener)),
  removeGroupListener: (listener: GroupListener) => tendLine(groupListeners.delete(listener)),
  addSimpleMsgListener: (listener: MessageListener) => tendLine(messageListeners.add(listener)),
  removeSimpleMsgListener: (listener: MessageListener) => tendLine(messageListeners.delete(listener)),
};

standIn('TencentIM', overChats);

/** The messaging service of the rooms; where the phone doesn't bring it, the channel of the chats does its work. */
export const groupService = () => hostModule('TencentIM') as unknown as typeof overChats;
