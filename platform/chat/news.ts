/*
 * Holds a signed-in user's request open until a change concerns that user, 25 seconds pass or the
 * client hangs up, then answers with new messages, unread counts and a cursor that serves as
 * `after` in the next request. `announce` in the records stamps the users concerned with the
 * raised cursor and runs the `waiting` callbacks, which is what ends a wait early.
 */
import { Hono } from 'hono';
import { newsPath } from '@/features/chat/api';
import { type ChatNews, serviceName } from '@/features/chat/types';
import { forAsker } from '../origin';
import { currentWorld } from '../server';
import { findSession } from '../sessions';
import type { World } from '../world';
import { chatNameOf, chats, membersOf, shownMessage, unreadOf } from './records';

const longestWait = 25_000;

function changeFor(world: World, username: string, after: number, hungUp: AbortSignal) {
  const { changed, waiting } = chats(world);
  return new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(timer);
      waiting.delete(look);
      resolve();
    };
    const look = () => {
      if (hungUp.aborted || (changed.get(username) ?? 0) > after) end();
    };
    const timer = setTimeout(end, longestWait);
    hungUp.addEventListener('abort', end);
    waiting.add(look);
    // Catches a change or an abort that came before the callback was registered. It must follow
    // the `timer` line, because `end` reads that constant.
    look();
  });
}

/** The open line of the chat service: a request waits here until there is something new for its user. */
export const chatNews = new Hono().get(`/${newsPath}`, async (context) => {
  const token = (context.req.header('Authorization') ?? '').replace(/^Bearer ?/, '');
  const isSignedIn = () => findSession(token)?.isReplaced !== true && findSession(token);
  const session = isSignedIn();
  if (!session) return context.body(null, 401);
  const world = currentWorld();
  const state = chats(world);
  const username = chatNameOf(session.userId);
  const given = Number(context.req.query('after') || Number.NaN);
  // False for a missing `after` (NaN) and for one ahead of the state's cursor: such a client gets
  // the current cursor at once, without messages.
  const isKnown = given <= state.cursor;
  if (isKnown) await changeFor(world, username, given, context.req.raw.signal);
  if (!isSignedIn()) return context.body(null, 401);

  const messages = state.messages.filter(({ id, from, to, is_group }) => {
    if (!isKnown || id <= given) return false;
    // For a non-member this becomes `id > id`, so nothing is delivered; a member who joined at
    // cursor 40 gets messages from 41 on.
    return is_group ? id > (membersOf(world, to).get(username) ?? id) : [from, to].includes(username);
  });
  const unread = unreadOf(world, username);
  const service_unread = unread.filter(({ from }) => from === serviceName).length;
  return context.json({
    cursor: isKnown ? Math.max(given, state.changed.get(username) ?? 0) : state.cursor,
    messages: messages.map((message) => forAsker(context, shownMessage(world, message))),
    unread: unread.length - service_unread,
    service_unread,
  } satisfies ChatNews);
});
