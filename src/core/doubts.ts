import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { dropMark, keepMark, keptMarks } from '@/host/marks';
import { useStore } from '@/store/store';
import { SessionStore } from './account/session';
import { emit } from './emitter';
import { LogUtil } from './storage';

/** A sending that may have taken effect unheard. The phone remembers it over logouts and restarts. */
export interface KeptDoubt {
  since: number;
  /** Tells whether it was the same form, and nothing of what stood in it. */
  form: string;
  mark: string;
}

/** By then everybody knows what became of it; a doubt that nobody has settled ends. */
const longest = 7 * 24 * 60 * 60 * 1000;
/** May the server still be at work on what it was sent then and has not answered? */
export const mayStillBook = (since: number) => Date.now() - since < 10 * 60 * 1000;

const digest = (value: unknown, length: number) =>
  bytesToHex(sha256(utf8ToBytes(JSON.stringify(value) ?? ''))).slice(0, length);

export const digestOf = (form: unknown) => digest(form, 8);

/** One user may work for several shops, and several users may share a phone. */
async function beginningOf(place: string) {
  const [user, staff] = await Promise.all([SessionStore.getUserID(), SessionStore.getStaffInfo()]);
  return `${digest([user, staff?.boss_shop_id, place], 32)}.`;
}

/** What the phone refuses to keep is remembered until the app ends. */
const unkept = new Set<string>();

/** Call it before the sending sets out: the app may be closed before it is answered. */
export async function raiseDoubt(place: string, form: unknown): Promise<KeptDoubt> {
  const since = Date.now();
  const doubt = { since, form: digestOf(form) };
  const mark = `${await beginningOf(place)}${doubt.form}.${since}.${Math.random().toString(36).slice(2, 8)}`;
  await keepMark(mark).catch(() => unkept.add(mark));
  return { ...doubt, mark };
}

export async function settleDoubt({ mark }: KeptDoubt) {
  unkept.delete(mark);
  await dropMark(mark).catch(LogUtil.e);
}

/** The open doubts of this user about what is seen at a place, such as "提现记录", the latest last. */
export async function doubtsAbout(place: string): Promise<KeptDoubt[]> {
  const [beginning, kept] = await Promise.all([beginningOf(place), keptMarks().catch(() => [])]);
  const doubts = [...kept, ...unkept].map((mark) => {
    const [, form = '', since] = mark.split('.');
    return { mark, form, since: Number(since) };
  });
  const isOver = ({ since }: KeptDoubt) => Date.now() - since > longest;
  doubts.filter(isOver).forEach(settleDoubt);
  return doubts
    .filter((doubt) => doubt.mark.startsWith(beginning) && !isOver(doubt))
    .sort((one, other) => one.since - other.since);
}

let unheardSince = 0;
// Whoever logs in sees fresh lists.
useStore.subscribe(({ isLogin }) => {
  if (!isLogin) unheardSince = 0;
});

/** Says that what lists and records show may be old. */
export function tellUnheard() {
  unheardSince = Date.now();
  emit('outcomeUnknown');
}

/** True while the server may still book what nobody has heard of. */
export const hasDoubts = () => mayStillBook(unheardSince);
