import { ownKey } from '@/core/account/ownKey';
import { StorageUtil } from '@/core/storage';
import type { CourseNote } from '../types';
import { cleanNote } from './html';

export interface HomeworkKeys {
  user_course_id?: number;
  task_id?: number;
}

interface Draft {
  title: string;
  content: string;
  /** The homework on the server when the draft was written; once that has changed, the draft is out of date. */
  handedIn: string;
}
type Drafts = Record<string, Draft | undefined>;

const draftKey = 'homeworkDrafts';
const nameOf = ({ user_course_id, task_id }: HomeworkKeys) => `${user_course_id}/${task_id}`;
// Compared in the form in which it is handed in, since the editor writes quotes and blanks in another way.
const textOf = (note?: CourseNote | null) => JSON.stringify([note?.title ?? '', cleanNote(note?.content)]);

const readDrafts = async () => (await StorageUtil.get<Drafts>(await ownKey(draftKey))) ?? {};

/** What the user left unsaved of a homework, unless another one has been handed in since. */
export async function findDraft(keys: HomeworkKeys, note?: CourseNote | null) {
  const draft = (await readDrafts())[nameOf(keys)];
  return draft?.handedIn === textOf(note) ? draft : undefined;
}

/** Keeps a homework on this phone until it is handed in; without a `text` the kept one is dropped. */
export async function keepDraft(keys: HomeworkKeys, note?: CourseNote | null, text?: Pick<Draft, 'title' | 'content'>) {
  const drafts = await readDrafts();
  const draft = text && { ...text, handedIn: textOf(note) };
  await StorageUtil.save(await ownKey(draftKey), { ...drafts, [nameOf(keys)]: draft });
}
