/*
 * Keeps the notes that students write, either on a course or on a homework task of a class, and
 * answers the requests to list, save and read them. The keys of a request decide which of the two
 * kinds is meant. Saving homework also marks its task as done in the student's place, so the task
 * list of the class depends on it.
 */
import {
  getMyNoteList,
  getNoteCorrectList,
  getNoteDetail,
  getNoteList,
  getWxCode,
  saveNote,
} from '@/features/courses/api';
import type { CourseNote, NoteKeys } from '@/features/courses/types';
import { answer, type Call, page } from '../answer';
import { daysAgo, nowText } from '../clock';
import { pictureUrl } from '../pictures';
import { byId, hasWord, nextId, records } from '../records';
import { settings } from '../settings';
import { userOf } from '../standing';
import { coursePicture, selectionOf } from './records';

interface Note extends CourseNote {
  user_id: number;
  is_good?: number;
}

const picture = (name: string) => `<img src='${coursePicture(name)}' style="width: 50%"/>`;

/**
 * The position gives the id, and the length tells getNoteCorrectList which notes have corrections.
 */
const samples: [user_id: number, title: string, text: string, is_good: number][] = [
  [
    1,
    '三种皮料，一上手就不一样',
    '荔枝纹按下去回弹慢，纹路深浅不一；羊皮最软，侧光下能看到细小的毛孔；涂层帆布没有毛孔，要看印花的层次。',
    0,
  ],
  [
    5,
    '皮料观察记录：先看光泽，再看毛孔',
    '今天经手了十四只包。真皮的光泽是从里面透出来的，转动时明暗过渡很柔和；仿品的涂层反光生硬，折角处容易发白。',
    1,
  ],
  [8, '边油和走线的对照', '边油要看厚薄是否均匀，转角有没有堆积。走线数针距：同一款包每三厘米的针数基本固定。', 1],
  [6, '', '课上分不清的两块皮，回去用放大镜又看了一遍，压纹的那块每隔几厘米就会重复。', 0],
  [7, '给门店同事的速记', '一摸、二闻、三照光。拿不准就拍细节，提交复核。', 0],
];

/**
 * All hang on the homework, task 3, of period 1. Later samples are older by 72 minutes a step, so
 * the list starts with the latest, as it does when saveNote puts new notes in front.
 */
export const notes = records((): Note[] =>
  samples.map(([user_id, title, text, is_good], index) => ({
    id: index + 1,
    user_id,
    title,
    is_good,
    content: `<div>${text}</div><div>${picture('bags-cover0')}${picture('bags-cover2')}</div><div><b>下次注意：</b>先在自然光下看整体。</div>`,
    user_course_id: 1,
    task_id: 3,
    created_at: daysAgo(0.3 + index / 20),
    updated_at: daysAgo(0.2 + index / 20),
  })),
);

/**
 * The presence of the key `goods_id` decides, not its value.
 */
const belongsTo = (keys: NoteKeys) => (note: Note) =>
  'goods_id' in keys
    ? note.goods_id === keys.goods_id
    : !note.goods_id && note.user_course_id === keys.user_course_id && note.task_id === keys.task_id;

const rowOf = ({ world }: Call, { goods_id, user_course_id, ...note }: Note) => ({
  ...note,
  users: { nickname: userOf(world, note.user_id).nickname },
});

const noteOf = ({ world }: Call, id?: number) => byId(notes(world), id, '笔记不存在');

answer(getNoteList, (params, call) => {
  // With `is_good` set, the second and third samples remain.
  const rows = notes(call.world).filter((note) => belongsTo(params)(note) && (!params.is_good || note.is_good));
  return page(
    rows.map((note) => rowOf(call, note)),
    params,
  );
});

answer(getMyNoteList, ({ title, ...paging }, { world, session }) =>
  page(
    notes(world).filter((note) => note.user_id === session.userId && hasWord(title, note.title)),
    paging,
  ),
);

// Also serves as the read: without `content` it returns the caller's note, or null, and changes
// nothing. An empty text is still saved.
answer(saveNote, ({ title = '', content, ...keys }, { world, session: { userId } }) => {
  const all = notes(world);
  // A user has one note per course or task, so saving again overwrites it and keeps its id and
  // creation time.
  const own = all.find((note) => note.user_id === userId && belongsTo(keys)(note));
  if (content === undefined) return own ? { title: own.title, content: own.content } : null;
  const note = own ?? { ...keys, id: nextId(all), user_id: userId, created_at: nowText() };
  if (!own) all.unshift(note);
  if ('task_id' in keys && keys.task_id) {
    const place = selectionOf(world, userId, keys.user_course_id);
    // Without a place in the class the note is still saved, but no task is marked.
    if (place && !place.done.includes(keys.task_id)) place.done.push(keys.task_id);
  }
  Object.assign(note, { title, content, updated_at: nowText() });
  return null;
});

answer(getNoteDetail, ({ note_id }, call) => rowOf(call, noteOf(call, note_id)));

answer(getNoteCorrectList, ({ note_id, ...paging }, call) => {
  const texts = [
    '观察得很细，光泽和毛孔的顺序是对的。建议再补一张侧光下的折角照片。',
    '涂层帆布别只看印花，也要看底布的经纬，明天课上会对比。',
  ];
  const rows = texts.map((content, index) => ({
    id: index + 1,
    content,
    staff: { realname: ['温以宁', '程墨'][index], head_portrait: pictureUrl(index ? 'man/2.jpg' : 'woman/2.jpg') },
    created_at: daysAgo(0.1),
  }));
  // Notes with ids beyond the samples get an empty page.
  return page(noteOf(call, note_id).id <= samples.length ? rows : [], paging);
});

// The inner path is encoded so that its own question mark and equals sign stay within `text`.
answer(getWxCode, ({ code_params }) => ({
  qrcode_url: `${settings.baseUrl}h5/code.png?text=${encodeURIComponent(`pages/sxy-order/note?id=${code_params.id}`)}`,
}));
