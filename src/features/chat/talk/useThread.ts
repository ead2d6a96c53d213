import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { sessionMark } from '@/core/account/account';
import { generateUniqueId } from '@/core/format/text';
import { useLockFn } from '@/core/lock';
import { useAppInFront } from '@/core/navigation/useInFront';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { useLatest } from '@/ui/useLatest';
import { type ChatHistory, getChatHistory, getNewMessages, readChat, sendMessage } from '../api';
import { chatReader, listenToChats } from '../shared/channel';
import type { ChatMessage, ChatNews, MessageBody } from '../types';
import { type Outgoing, putOutgoing, restoreOutbox, useOutbox } from './outbox';
import { received } from './readBody';

const joined = (known: ChatMessage[], more: ChatMessage[] = []) =>
  [...new Map([...known, ...more.map(received)].map((message) => [message.id, message])).values()].sort(
    (one, other) => one.id - other.id,
  );

/**
 * The chat with one other side: its messages as they come, older ones on demand, and sending. It is the user's own, also
 * while the chats of one of the staff are open; only a chat of those, with `cantChat`, is read as that member.
 */
export function useThread(peer: string, cantChat = false) {
  const reader = () => (cantChat ? chatReader() : {});
  const history = useRecord({
    ask: () => getChatHistory({ ...reader(), peer }),
    of: [peer],
    read: (data): ChatHistory | undefined =>
      Array.isArray(data.messages) ? { ...data, messages: joined([], data.messages) } : undefined,
    // What is new comes over the line. Loaded again, the newest page would stand in the place of all that was read.
    onLoaded: () => undefined,
  });
  const { data, change } = history;
  const messages = data?.messages ?? [];
  const outbox = useOutbox((state) => state.rows);
  useEffect(() => void restoreOutbox(), []);

  const catchUp = useEffectEvent(async () => {
    // Own messages may join the list before older ones of the other side, so the gap begins after that side's last.
    const known = messages.findLast(({ from }) => from.username === peer) ?? messages[0];
    const newer = await dataOf(getNewMessages({ ...reader(), peer, after: known?.id ?? 0 }));
    if (!newer) return;
    change((old) => ({
      ...old,
      peer_read_id: Math.max(old.peer_read_id, newer.peer_read_id),
      messages: joined(old.messages, newer.messages),
    }));
  });
  /** Shows at once what the line has brought, as the request for read marks and for what was missed may fail. */
  const hear = useEffectEvent((news: ChatNews) => {
    const sides = [data?.self.username, peer];
    const fresh = news.messages.filter(({ from, to }) => sides.includes(from.username) && sides.includes(to));
    if (fresh.length > 0) change((old) => ({ ...old, messages: joined(old.messages, fresh) }));
    catchUp();
  });
  const { hasLoaded } = history;
  useEffect(() => {
    if (!hasLoaded) return;
    catchUp();
    return listenToChats((news) => hear(news));
  }, [hasLoaded]);
  // The line tells of the user's own messages only.
  useWatch({ loading: false, reload: useLockFn(() => catchUp()) }, cantChat && hasLoaded);

  const [isAppInFront, isFocused] = [useAppInFront(), useIsFocused()];
  const isSeen = isAppInFront && isFocused;
  const until = data?.is_read_only ? undefined : messages.findLast(({ from }) => from.username === peer)?.id;
  useEffect(() => {
    if (isSeen && until) dataOf(readChat({ peer, until }));
  }, [isSeen, peer, until]);

  const loadOlder = useLockFn(async () => {
    if (!data?.has_older) return;
    const older = await dataOf(getChatHistory({ ...reader(), peer, before: messages[0]?.id }));
    if (older)
      change((old) => ({ ...old, has_older: older.has_older, messages: joined(old.messages, older.messages) }));
  });

  const from = data?.self.username ?? chatReader().username;
  const sender = useLatest(from);
  async function deliver(row: Outgoing) {
    const { client_id, body } = row;
    const mark = sessionMark();
    putOutgoing({ ...row, hasFailed: false });
    const sent = (await succeed(sendMessage({ ...reader(), to: peer, client_id, body })))?.data;
    if (sent?.id) change((old) => ({ ...old, messages: joined(old.messages, [sent]) }));
    // A bid is sent by itself, also before the chat has told whose it is.
    putOutgoing({ ...row, from: sender.current, hasFailed: true }, { isOut: Boolean(sent?.id), mark });
  }

  const arrived = new Set(messages.map(({ client_id }) => client_id));
  // A message whose answer was lost is out, and must not show as unsent when it has left the newest page.
  const confirmed = outbox.find(({ client_id }) => arrived.has(client_id));
  useEffect(() => {
    if (confirmed) putOutgoing(confirmed, { isOut: true });
  }, [confirmed]);
  return {
    history,
    // An owner's bid whose chat doesn't load keeps the name of the member whose chats are open, but isn't that member's.
    outgoing: cantChat
      ? []
      : outbox.filter((row) => row.from === from && row.to === peer && !arrived.has(row.client_id)),
    loadOlder,
    resend: deliver,
    send: (body: MessageBody) =>
      deliver({
        client_id: generateUniqueId(),
        from,
        to: peer,
        body,
        time: Date.now(),
        after: messages.at(-1)?.id,
        hasFailed: false,
      }),
  };
}

export type Thread = ReturnType<typeof useThread>;
