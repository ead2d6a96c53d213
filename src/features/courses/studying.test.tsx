import { next } from '@platform/answer';
import { notes } from '@platform/courses/notes';
import { periods } from '@platform/courses/records';
import { currentWorld } from '@platform/server';
import { playApp } from '@test/phone/app';
import { endPages } from '@test/phone/domPage';
import { leaveApp, renderScreen, shownScreen } from '@test/render';
import { scan } from '@test/scan';
import { press } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { AppConfig } from '@/core/config';
import { resetTapClock } from '@/core/tap';
import { fill } from '@/features/wallet/testing';
import { playSystem } from '@/host/platform';
import { getMyNoteList, getNoteList, saveNote, selectCourseV2 } from './api';
import { readTasks, safeDecodeURIComponent } from './classes/rules';
import { cleanNote, shareHtml, summaryOf } from './notes/html';
import { calculateLevelAndDisplay, minutesLeft } from './orders/rules';

const keys = { user_course_id: 1, task_id: 3 };
const ownNote = () => notes(currentWorld()).find(({ id }) => id === 1);

test.each([
  ['a<script>alert(1)</script>b', 'ab'],
  ['<img src=x onerror=alert(1)>', ''],
  [
    '<img onload="alert(1)" src=\'https://a.example/1.jpg\'>',
    '<img src="https://a.example/1.jpg" style="width: 100%">',
  ],
  ['<a href="javascript:alert(1)">x</a><a href=" jav&#97;script:1">y</a>', 'xy'],
  ['<a href=\'https://a.example/"onclick="1\'>x</a>', '<a href="https://a.example/&quot;onclick=&quot;1">x</a>'],
  ['<div onclick="1" style="position:fixed"><b>x</b></div>', '<div><b>x</b></div>'],
  ['<svg><a href="https://a.example">x</a><script>1</script></svg><iframe src="https://a.example"></iframe>', ''],
  ['&lt;script&gt;1<!-- <img src=x> -->', '&lt;script&gt;1'],
  ['<noscript><p title="</noscript><img src=x onerror=1>">', ''],
  ['<img src="data:image/svg+xml,<svg onload=1>">', ''],
])('nothing of %s can run', (html, clean) => expect(cleanNote(html)).toBe(clean));

test('summaries and share pictures keep the text between pictures, and titles stay text', () => {
  const img = "<img src='https://a.example/1.jpg'/>";
  expect(summaryOf(`${img}中间${img}`)).toBe('[图片]中间[图片]');
  const html = shareHtml('<b>', img.repeat(3));
  expect(html).toMatch(/^<h2>&lt;b&gt;<\/h2><div[^>]*>(<img[^>]*>){2}<\/div><img[^>]*>$/);
});

test('a note that could not be read can not be overwritten', async () => {
  const opening = renderScreen('NoteEditPage', keys);
  next(saveNote, 'unreachable');
  await opening;
  await screen.findByText('重新加载');
  expect(screen.queryByText('保存')).toBeNull();
  await press('重新加载');
  expect(await screen.findByDisplayValue('三种皮料，一上手就不一样')).toBeOnTheScreen();
});

test('a homework is handed in only by its buttons, and what was left unsaved is there again', async () => {
  const { content } = ownNote() ?? {};
  const open = () => renderScreen('NoteEditPage', keys);
  const leaveWith = async (text: string) => {
    await fill('笔记正文', text);
    await press('返回');
    await screen.findByText('内容尚未提交，已为您保留');
    await leaveApp('restart');
    await open();
    await screen.findByDisplayValue(text);
  };
  await open();
  await leaveWith('<div>看"走线"</div>');
  expect(ownNote()?.content).toBe(content);
  await press('保存');
  await screen.findByText('保存成功');
  await leaveWith('<div>看"走线"和五金</div>');
  expect(ownNote()?.content).toBe('<div>看&quot;走线&quot;</div>');
});

test('the back key waits for the end of a save, and then finds the homework handed in', async () => {
  await renderScreen('OfflineTraining', { users_course_id: 1 });
  await press('写作业');
  await fill('笔记正文', '<div>先看五金</div>');
  const late = Promise.withResolvers<void>();
  next(saveNote, { after: late.promise });
  await press('保存');
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(shownScreen()?.name).toBe('NoteEditPage');
  late.resolve();
  await screen.findByText('保存成功');
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(await screen.findByText('已完成 67%')).toBeOnTheScreen();
});

test.each(['android', 'ios'] as const)(
  'on %s the editor keeps what was written when the phone ends its page',
  async (system) => {
    playSystem(system);
    await renderScreen('NoteEditPage', { goods_id: 3 });
    await fill('笔记正文', '<div>写了一半</div>');
    await act(async () => endPages());
    expect(await screen.findByDisplayValue('<div>写了一半</div>')).toBeOnTheScreen();
  },
);

test('what was typed is there again after the phone has ended the app', async () => {
  await renderScreen('NoteEditPage', { goods_id: 3 });
  await fill('笔记正文', '<div>写了一半</div>');
  await act(async () => playApp('background'));
  await leaveApp('restart');
  await renderScreen('NoteEditPage', { goods_id: 3 });
  expect(await screen.findByDisplayValue('<div>写了一半</div>')).toBeOnTheScreen();
});

test('a note survives a failed save, also on leaving', async () => {
  await renderScreen('NoteEditPage', { goods_id: 3 });
  await fill('笔记正文', '<div>新的心得</div>');
  next(saveNote, 'unreachable');
  await press('返回');
  await press('继续编辑');
  await press('插入链接');
  await fill('http(s)://', 'javascript:1');
  await press('确定');
  await screen.findByText('请输入以 http(s):// 开头的链接');
  await fill('http(s)://', 'https://a.example');
  await fill('链接名称', '<i>');
  await press('确定');
  await press('保存');
  await screen.findByText('保存成功');
  expect(notes(currentWorld())[0]?.content).toBe('<div>新的心得</div><a href="https://a.example">&lt;i&gt;</a>');
});

test('a picture of an unknown host in a classmate’s note is loaded by a tap only', async () => {
  Object.assign(ownNote() ?? {}, {
    content: `<img src="https://a.example/1.jpg"><img src="${AppConfig.cdnUrl}2.jpg">`,
  });
  await renderScreen('NoteDetail', { id: 1 });
  expect(await screen.findByText('[图片]')).toBeOnTheScreen();
  expect(screen.getByDisplayValue(/<img /)).toHaveDisplayValue(
    /^<a href="[^"]+">\[图片\]<\/a><img src="[^"]+2.jpg"[^>]*>$/,
  );
});

test('a link in a classmate’s note opens its page, but binds the reader to nobody', async () => {
  const lesson = `${AppConfig.htmlUrl}/pages/content/content?id=1`;
  Object.assign(ownNote() ?? {}, { content: `<a href="${lesson}&invite_code=AB">同一课</a>` });
  await renderScreen('NoteDetail', { id: 1 });
  await userEvent.press(await screen.findByText('同一课'));
  await waitFor(() =>
    expect(shownScreen()).toMatchObject({ name: 'WebView', params: { url: `${lesson}&invite_code=` } }),
  );
});

test('the classroom code checks a student in', async () => {
  await renderScreen('OfflineTraining', { users_course_id: 1 });
  await screen.findByText('已完成 50%');
  await press('扫码打卡');
  await scan('task_num%3DT1-5');
  expect(await screen.findByText('已完成 67%')).toBeOnTheScreen();
  expect(shownScreen()?.name).toBe('OfflineTraining');
});

test('a tail that is due leads to its checkout', async () => {
  await renderScreen('ChooseLesson');
  await press('立即缴费');
  await waitFor(() => expect(shownScreen()).toMatchObject({ name: 'ExpoOrderConfirmOffline', params: { id: 102 } }));
});

test('a class that has filled up meanwhile refuses the student, and its list knows it', async () => {
  await renderScreen('ChooseLesson');
  await press('选课');
  await press('立即报名');
  for (const period of periods(currentWorld())) period.already_count = period.people_count;
  await press('确定');
  await screen.findByText('该班期名额已满');
  await waitFor(() => expect(screen.queryByText('立即报名')).toBeNull());
});

test('a class for which nobody has been counted yet takes its first student', async () => {
  for (const period of periods(currentWorld())) Object.assign(period, { already_count: null });
  await renderScreen('ChooseLesson');
  await press('选课');
  expect(await screen.findAllByText('立即报名')).toHaveLength(screen.getAllByText(/^报名人数：0\/\d+$/).length);
});

test('a student who may not take a class is told so', async () => {
  await renderScreen('ChooseLesson');
  await press('选课');
  next(selectCourseV2, { code: 0, data: { result: false } });
  const [, withForm] = await screen.findAllByText('立即报名');
  resetTapClock();
  await userEvent.press(withForm as never);
  expect(await screen.findByText('暂时不能报名该班期')).toBeOnTheScreen();
});

test('tasks without chapters are numbered through', () => {
  const plan = readTasks([
    { task: [{ name: '一', task_status: 1 }] },
    { task: [{ task_status: 0 }, { task_status: 0 }] },
  ]);
  expect(plan.chapters.map(({ tasks }) => tasks.map(({ sort }) => sort))).toEqual([[1], [2, 3]]);
  expect(plan).toMatchObject({ progress: 0.33, currentChapter: undefined });
});

test('levels, countdowns and badly encoded codes', () => {
  expect([0, 100, 399, 520].map(calculateLevelAndDisplay).map(Object.values)).toEqual([
    [1, '0/100'],
    [2, '100/200'],
    [4, '399/400'],
    [4, '520/400'],
  ]);
  expect([3599, 3660, -5].map(minutesLeft)).toEqual(['59:59', '01:00', '00:00']);
  expect(['a%20b%', 'a%zb'].map(safeDecodeURIComponent)).toEqual(['a b', 'a\\25zb']);
});

test('a new note is shared under its id, and not at all while that is unknown', async () => {
  await renderScreen('NoteEditPage', { goods_id: 3 });
  await fill('笔记正文', '<div>新的心得</div>');
  await press('保存');
  await screen.findByText('保存成功');
  next(getNoteList, 'unreachable');
  await press('分享');
  await screen.findByText(/暂时无法分享/);
  await press('分享');
  await press('分享图片');
  const { id } = notes(currentWorld()).find(({ content }) => content === '<div>新的心得</div>') ?? {};
  await waitFor(() => expect(shownScreen()).toMatchObject({ name: 'ShareNote', params: { id } }));
});

test('an own note of an unknown task opens to be read, and half a key saves nothing', async () => {
  const { user_course_id, ...row } = ownNote() ?? {};
  next(getMyNoteList, { code: 0, data: { data: [row], current_page: 1 } });
  await renderScreen('MyLesson', { tab: 1 });
  await press('三种皮料，一上手就不一样');
  await screen.findByText('查看助教批改');
  expect(shownScreen()).toMatchObject({ name: 'NoteDetail', params: { id: 1 } });
  await renderScreen('NoteEditPage', { task_id: 3 });
  expect(await screen.findByText('笔记不存在')).toBeOnTheScreen();
});
