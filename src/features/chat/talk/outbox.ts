import { once } from 'es-toolkit/function/once';
import { create } from 'zustand';
import { sessionMark } from '@/core/account/account';
import { SessionStore } from '@/core/account/session';
import { StorageUtil } from '@/core/storage';
import type { MessageBody } from '../types';

/** A message that the server hasn't confirmed. */
export interface Outgoing {
  client_id: string;
  from?: string;
  to: string;
  body: MessageBody;
  time: number;
  /** The newest message of the chat when this one was written. */
  after?: number;
  hasFailed: boolean;
}

const key = 'unsentMessages';

/**
 * The user who wrote each message, by its `client_id`. What is on the phone belongs to whoever is logged in; `from` doesn't
 * tell that while an owner reads the chats of one of the staff.
 */
const writers = new Map<string, number | null>();

/** Unsent messages, kept beyond the screen and the app's end: they are still there when the chat opens again. */
export const useOutbox = create<{ rows: Outgoing[] }>(() => ({ rows: [] }));

/** Brings back what was unsent when the app ended, which it does unasked in the background. */
export const restoreOutbox = once(async () => {
  const kept = await StorageUtil.get<Outgoing[]>(key);
  if (!Array.isArray(kept)) return;
  const user = await SessionStore.getUserID();
  for (const { client_id } of kept) writers.set(client_id, user);
  useOutbox.setState(({ rows }) => ({ rows: [...kept.map((row) => ({ ...row, hasFailed: true })), ...rows] }));
});

/** Puts a message in, or in the place of its earlier state; `isOut` takes it away. `mark` is of the session that sends. */
export async function putOutgoing(row: Outgoing, { isOut = false, mark = sessionMark() } = {}) {
  useOutbox.setState(({ rows }) => ({
    rows: [...rows.filter(({ client_id }) => client_id !== row.client_id), ...(isOut ? [] : [row])],
  }));
  await restoreOutbox();
  const user = await SessionStore.getUserID();
  // After a logout nothing of this user is written to the phone, nor with the next one's messages.
  if (mark !== sessionMark()) return;
  writers.set(row.client_id, user);
  const own = useOutbox.getState().rows.filter(({ client_id }) => writers.get(client_id) === user);
  await StorageUtil.save(key, own.length > 0 ? own : undefined).catch(() => undefined);
}
