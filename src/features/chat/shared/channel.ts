import { SessionStore } from '@/core/account/session';
import { AppConfig } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import { noteEnd } from '@/core/request/line';
import { withoutNulls } from '@/core/request/nulls';
import { standIn } from '@/host/hostModule';
import { dispatch, getState } from '@/store/store';
import { newsPath } from '../api';
import { received } from '../talk/readBody';
import type { ChatNews } from '../types';

type Listener = (news: ChatNews) => void;

const listeners = new Set<Listener>();
const noCounts = { unread: 0, service_unread: 0 };
let counts = noCounts;
let username: string | undefined;
let line: AbortController | undefined;

/** Whom the chat service is signed in as; while an owner reads along, one of the staff. */
export const chatReader = () => ({ username });

const longestWait = 35_000;
const longestPause = 8000;
const shortestRound = 1000;

async function askNews(ended: AbortSignal, after?: number) {
  const token = await SessionStore.getToken();
  // The line may have ended while the token was fetched, and an abort that has already happened
  // wouldn't reach a listener added later.
  if (ended.aborted) return undefined;
  // The request has its own controller, because either the timeout or the end of the line may stop
  // it. The catch tells them apart by ended: a timeout is noted as a failure, an ended line is
  // not.
  const request = new AbortController();
  const abort = () => request.abort();
  const timer = setTimeout(abort, longestWait);
  ended.addEventListener('abort', abort);
  try {
    const response = await fetch(`${AppConfig.baseUrl.replace(/\/+$/, '')}/${newsPath}?after=${after ?? ''}`, {
      headers: { Authorization: `Bearer ${token}` },
      signal: request.signal,
    });
    noteEnd(response.ok ? undefined : response);
    const news = response.ok ? withoutNulls((await response.json()) as ChatNews) : undefined;
    return Array.isArray(news?.messages) ? { ...news, messages: news.messages.map(received) } : undefined;
  } catch {
    if (!ended.aborted) noteEnd({});
    return undefined;
  } finally {
    clearTimeout(timer);
    ended.removeEventListener('abort', abort);
  }
}

const pause = (ended: AbortSignal, ms: number) =>
  new Promise<void>((resolve) => {
    // Runs on the timer or on the abort, whichever comes first, and takes the other one off.
    const end = () => {
      clearTimeout(timer);
      ended.removeEventListener('abort', end);
      resolve();
    };
    const timer = setTimeout(end, ms);
    ended.addEventListener('abort', end);
  });

function tell(news: ChatNews) {
  counts = news;
  if (getState().UnReadIMMessageCount !== news.unread) {
    dispatch({ type: 'UnReadIMMessageCountUpdate', UnReadIMMessageCount: news.unread });
  }
  nativeEmitter.emit('QYUnreadMessageCountUpdate', { count: news.service_unread });
  // Walks over a copy, so listeners may come or go during the calls.
  for (const listener of [...listeners]) listener(news);
}

/** Asks for news until the line is ended. A failed request is repeated, each time a little later, without a toast. */
async function keepLine(ended: AbortSignal) {
  let cursor: number | undefined;
  let failures = 0;
  while (!ended.aborted) {
    const start = Date.now();
    const news = await askNews(ended, cursor);
    if (ended.aborted) return;
    if (!news) {
      // Waits 500, 1000, 2000 and 4000 ms, then 8000 each time. The cursor is kept, so the next
      // request asks from the same point.
      await pause(ended, Math.min(longestPause, 500 * 2 ** failures));
      failures += 1;
      continue;
    }
    // After a failure the news is told even if the cursor is the same. Otherwise an answer after
    // 200 ms waits another 800, and one after 1200 goes on at once.
    if (news.cursor !== cursor || failures > 0) tell(news);
    // Not every server or proxy keeps a request waiting until there is something new.
    else await pause(ended, start + shortestRound - Date.now());
    cursor = news.cursor;
    failures = 0;
  }
}

function reconnect() {
  line?.abort();
  line = listeners.size > 0 ? new AbortController() : undefined;
  if (line) keepLine(line.signal);
}

/** Hands on every message to the user or to a joined group, and read marks. The line is open while anybody listens. */
export function listenToChats(listener: Listener) {
  listeners.add(listener);
  if (!line) reconnect();
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    reconnect();
    counts = noCounts;
  };
}

standIn('RNIMManager', {
  login(name: string, _token: string, onSignedIn: () => void) {
    username = name;
    onSignedIn();
  },
  logout() {
    username = undefined;
  },
  updatePushName: () => undefined,
  getUnreadMessageCount: (onCount: (count: number) => void) => line && onCount(counts.unread),
});
standIn('RNCustomerServiceViewManager', {
  getQYUnreadMessage: (onCount: (count: number) => void) => onCount(counts.service_unread),
});
