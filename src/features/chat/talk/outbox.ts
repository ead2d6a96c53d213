import { once } from 'es-toolkit/function/once';
import { create } from 'zustand';
import { sessionMark } from '@/core/account/account';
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

/** Unsent messages, kept beyond the screen and the app's end: they are still there when the chat opens again. */
export const useOutbox = create<{ rows: Outgoing[] }>(() => ({ rows: [] }));

/** Brings back what was unsent when the app ended, which it does unasked in the background. */
export const restoreOutbox = once(async () => {
  const kept = await StorageUtil.get<Outgoing[]>(key);
  if (!Array.isArray(kept)) return;
  useOutbox.setState(({ rows }) => ({ rows: [...kept.map((row) => ({ ...row, hasFailed: true })), ...rows] }));
});

/** Puts a message in, or in the place of its earlier state; `isOut` takes it away. `mark` is of the session that sends. */
export async function putOutgoing(row: Outgoing, { isOut = false, mark = sessionMark() } = {}) {
  useOutbox.setState(({ rows }) => ({
    rows: [...rows.filter(({ client_id }) => client_id !== row.client_id), ...(isOut ? [] : [row])],
  }));
  await restoreOutbox();
  // After a logout nothing of this user is written to the phone, nor with the next one's messages.
  if (mark !== sessionMark()) return;
  const own = useOutbox.getState().rows.filter(({ from }) => from === row.from);
  await StorageUtil.save(key, own.length > 0 ? own : undefined).catch(() => undefined);
}
