import {
  type ChatMessage,
  type ChatUser,
  type MessageBody,
  type NoticeMessage,
  serviceName,
} from '@/features/chat/types';
import { now, nowText } from '../clock';
import { event } from '../events';
import { nextId, records } from '../records';
import type { Session } from '../sessions';
import type { World } from '../world';
import { sampleMessages, sampleNotices } from './samples';

export const chatNameOf = (userId: number) => `velquor_${userId}`;
export const userNamed = (world: World, username: string) => world.users.find(({ id }) => chatNameOf(id) === username);

/** Who answers a chat with this user: for a shop's owner the member whom the shop has named, if there is one. */
export function hostNameOf(world: World, userId: number) {
  const host = world.staff.find((one) => one.boss_user_id === userId && one.is_chat && one.is_enable);
  return chatNameOf(host?.staff_user_id || userId);
}

export function chatUser(world: World, username: string): ChatUser {
  const user = userNamed(world, username);
  const nickname = username === serviceName ? 'Velquor服务专家' : (user?.nickname ?? '');
  return { username, nickname, avatar: user?.avatar ?? '' };
}

/** A message names its sender; how the sender looks is read when it is handed out. */
export type StoredMessage = Omit<ChatMessage, 'from'> & { from: string };

export const chats = records((world) => {
  const { messages, read } = sampleMessages(world);
  return {
    messages,
    /** The newest message that a reader has seen of a peer, under "reader peer". */
    read,
    /** Rises with every change; a message takes it as its id. */
    cursor: messages.length,
    /** For each user, the cursor of the last change that concerns them. */
    changed: new Map<string, number>(),
    /** For each group, its members and the cursor at which they joined. */
    groups: new Map<string, Map<string, number>>(),
    waiting: new Set<() => void>(),
  };
});

export const shownMessage = (world: World, message: StoredMessage): ChatMessage => ({
  ...message,
  from: chatUser(world, message.from),
});

/** Wakes the phones of these users. */
export function announce(world: World, usernames: Iterable<string>) {
  const state = chats(world);
  state.cursor += 1;
  for (const username of usernames) state.changed.set(username, state.cursor);
  for (const wake of [...state.waiting]) wake();
}

export function membersOf(world: World, groupId: string) {
  const { groups } = chats(world);
  const members = groups.get(groupId) ?? new Map<string, number>();
  groups.set(groupId, members);
  return members;
}

interface Draft {
  from: string;
  to: string;
  is_group?: boolean;
  client_id?: string;
  body: MessageBody;
}

/**
 * Raised before a message is sent. Listeners may refuse it or replace its body: the owner of a group knows who is muted,
 * and who has which role.
 */
export const messageOffered = event<{ draft: Draft; session: Session }>();

/** Raised before a user joins a group, whose owner may refuse that too. */
export const joinOffered = event<{ group_id: string; session: Session }>();

/** Delivers a message to a user, or to all members of a group. */
export function postMessage(world: World, { from, to, is_group = false, client_id, body }: Draft) {
  const state = chats(world);
  const id = state.cursor + 1;
  const message: StoredMessage = { id, client_id: client_id ?? `own-${id}`, from, to, is_group, body, time: now() };
  state.messages.push(message);
  announce(world, is_group ? membersOf(world, to).keys() : [from, to]);
  return message;
}

export function unreadOf(world: World, reader: string) {
  const { messages, read } = chats(world);
  return messages.filter(
    ({ id, from, to, is_group }) => !is_group && to === reader && id > (read.get(`${reader} ${from}`) ?? 0),
  );
}

export type Notice = Required<Omit<NoticeMessage, 'user_message_relation' | 'image'>> & {
  user_id: number;
  is_read: 0 | 1;
};

const notices = records(sampleNotices);

interface NewNotice {
  title: string;
  content: string;
  /** 1 of the system, 2 of trade, 3 of authentication. */
  message_type?: 1 | 2 | 3;
  /** The screen that it opens, and its parameters. */
  route?: string;
  setup?: object;
}

/** Puts a notice into a user's message centre. */
export function notify(world: World, user_id: number, { route = '', setup, message_type = 1, ...texts }: NewNotice) {
  const redirect_params = JSON.stringify({ official: { address_url: route }, setup });
  const rows = notices(world);
  rows.push({ ...texts, id: nextId(rows), user_id, message_type, redirect_params, is_read: 0, created_at: nowText() });
}

export const noticesOf = (world: World, userId: number) =>
  notices(world)
    .filter(({ user_id }) => user_id === userId)
    .reverse();
