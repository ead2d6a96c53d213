import { ownKey } from '@/core/account/ownKey';
import { StorageUtil } from '@/core/storage';
import type { NoteKeys, NoteText } from '../types';
import { cleanNote } from './html';

interface Draft {
  title: string;
  content: string;
  /** The note on the server when the draft was written; once that has changed, the draft is out of date. */
  stored: string;
}
type Drafts = Record<string, Draft | undefined>;

const draftKey = 'noteDrafts';
const nameOf = (keys: NoteKeys) => Object.values(keys).join('/');
// Compared in the form in which it is saved, since the editor writes quotes and blanks in another way.
const textOf = (note?: NoteText | null) => JSON.stringify([note?.title ?? '', cleanNote(note?.content)]);

const readDrafts = async () => (await StorageUtil.get<Drafts>(await ownKey(draftKey))) ?? {};

/** What the user left unsaved of a note, unless another one has been saved since. */
export async function findDraft(keys: NoteKeys, note?: NoteText | null) {
  const draft = (await readDrafts())[nameOf(keys)];
  return draft?.stored === textOf(note) ? draft : undefined;
}

/** Keeps a note on this phone until it is saved; without a `text` the kept one is dropped. */
export async function keepDraft(keys: NoteKeys, note?: NoteText | null, text?: Pick<Draft, 'title' | 'content'>) {
  const drafts = await readDrafts();
  const draft = text && { ...text, stored: textOf(note) };
  await StorageUtil.save(await ownKey(draftKey), { ...drafts, [nameOf(keys)]: draft });
}
