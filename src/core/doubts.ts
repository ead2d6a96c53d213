import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { dropMark, keepMark, keptMarks } from '@/host/marks';
import { useStore } from '@/store/store';
import { SessionStore } from './account/session';
import { emit } from './emitter';
import { LogUtil } from './storage';

/** A sending that got no answer and may have taken effect. The phone remembers it over logouts and restarts. */
export interface KeptDoubt {
  since: number;
  /** A digest of the form that was sent: it tells whether another form is the same, but not what stood in it. */
  form: string;
  mark: string;
}

/** After this time a doubt ends by itself: what was sent has long been seen to be there, or not. */
const longest = 7 * 24 * 60 * 60 * 1000;
/** May the server still be at work on what it was sent then and has not answered? */
export const mayStillBook = (since: number) => Date.now() - since < 10 * 60 * 1000;

const digest = (value: unknown, length: number) =>
  bytesToHex(sha256(utf8ToBytes(JSON.stringify(value) ?? ''))).slice(0, length);

export const digestOf = (form: unknown) => digest(form, 8);

/**
 * Whose a doubt is. Users share phones, and one user may work for several shops: what was sent for one of them isn't in
 * doubt in another, but the user's own payments are.
 */
type Owner = 'shop' | 'user';

/** How all marks of this owner and place begin. */
async function beginningOf(place: string, owner: Owner) {
  const [user, staff] = await Promise.all([SessionStore.getUserID(), SessionStore.getStaffInfo()]);
  return `${digest([user, owner === 'shop' ? staff?.boss_shop_id : undefined, place], 32)}.`;
}

/** Marks that the phone failed to store, as when it is full. They last until the app ends. */
const unkept = new Set<string>();
/** A doubt is over at once, however long the phone takes to forget its mark. */
const settled = new Set<string>();

/** Call it before the sending sets out: the app may be closed before it is answered. */
export async function raiseDoubt(place: string, form: unknown, owner: Owner = 'shop'): Promise<KeptDoubt> {
  const since = Date.now();
  const doubt = { since, form: digestOf(form) };
  const mark = `${await beginningOf(place, owner)}${doubt.form}.${since}.${Math.random().toString(36).slice(2, 8)}`;
  await keepMark(mark).catch(() => unkept.add(mark));
  return { ...doubt, mark };
}

export async function settleDoubt({ mark }: KeptDoubt) {
  settled.add(mark);
  unkept.delete(mark);
  await dropMark(mark).catch(LogUtil.e);
}

/** The open doubts of this shop or user about what is seen at a place, such as "提现记录", the latest last. */
export async function doubtsAbout(place: string, owner: Owner = 'shop'): Promise<KeptDoubt[]> {
  const [beginning, kept] = await Promise.all([beginningOf(place, owner), keptMarks().catch(() => [])]);
  const doubts = [...kept, ...unkept].map((mark) => {
    const [, form = '', since] = mark.split('.');
    return { mark, form, since: Number(since) };
  });
  const isOver = ({ since }: KeptDoubt) => Date.now() - since > longest;
  doubts.filter(isOver).forEach(settleDoubt);
  return doubts
    .filter((doubt) => doubt.mark.startsWith(beginning) && !settled.has(doubt.mark) && !isOver(doubt))
    .sort((one, other) => one.since - other.since);
}

let unheardSince = 0;
// After a logout every list is loaded anew.
useStore.subscribe(({ isLogin }) => {
  if (!isLogin) unheardSince = 0;
});

/** Makes lists and records ask again, as a sending without an answer may have changed them. */
export function tellUnheard() {
  unheardSince = Date.now();
  emit('outcomeUnknown');
}

/** Whether the server may still be at work on a sending without an answer. */
export const hasDoubts = () => mayStillBook(unheardSince);
