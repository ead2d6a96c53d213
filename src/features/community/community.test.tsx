/*
 * Plays whole flows on the community screens, with taps and typing, against the records of a
 * simulated server. The tests read those records to see what has arrived, and alter them to
 * prepare a case. `next` sets or holds back the coming answer of one endpoint; with a promise that
 * is resolved later, a test decides whether an answer comes before or after a tap. Much here is
 * about what must survive such an order: likes, votes, follows and begun words.
 */
import { next } from '@platform/answer';
import { comments, isFollowing, messages, posts } from '@platform/community/records';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen, startAs } from '@test/render';
import { watchRequests } from '@test/requests';
import { pullDown } from '@test/scroll';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { goBack, goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { answerHost } from '@/host/hostModule';
import {
  forwardPost,
  getCommentList,
  getMyCommunityMsgList,
  getPostDetail,
  getPostList,
  likeComment,
  likePost,
  publishComment,
  publishPost,
  searchUser,
  votePost,
} from './api';
import { ContentComments } from './shared/ContentCommentList';
import { postTypes } from './types';

/**
 * Clears the tap clock first, because `OnceTap` holds back taps that follow each other quickly, as
 * those of a test do.
 */
const tap = async (name: string | RegExp) => {
  resetTapClock();
  await press(name);
};
/**
 * For labels that stand on several cards. `findAllByLabelText` waits and fails if there is none,
 * so the first one exists; the cast only satisfies the type.
 */
const tapFirst = async (label: string) => {
  resetTapClock();
  await userEvent.press((await screen.findAllByLabelText(label))[0] as never);
};
/**
 * Looks the record up anew at each call, so an expectation sees its present state.
 */
const post = (id: number) => posts(currentWorld()).find((one) => one.id === id);

test('the video zone, opened by a link, lists the videos of all zones and holds back one under review', async () => {
  await renderScreen('Community', { id: '14' });
  expect(await screen.findByText('一分钟看完这周的新货。')).toBeOnTheScreen();
  expect(screen.getByText('视频正在人工审核中')).toBeOnTheScreen();
});

test.each([
  ['picture', postTypes.pictures, '图片无法查看'],
  ['video', postTypes.video, '视频无法查看'],
])('a %s that a post names on an unknown host is not loaded', async (_, type, notice) => {
  // Alters the first post of the wanted type in place, before the screen opens and reads it.
  const { id = 0, material = [] } = posts(currentWorld()).find((one) => one.type === type) ?? {};
  Object.assign(material[0] ?? {}, { material_url: 'https://a.example/1', machine_result: 1 });
  await renderScreen('CommunityDetail', { id });
  expect(await screen.findByText(notice)).toBeOnTheScreen();
});

test('the list follows what happens to a post on its own screen', async () => {
  await renderScreen('Community', { id: 3 });
  await screen.findByText('213');
  await tap(/^做中古十二年/);
  await screen.findByText('高能评论区');
  await tap('点赞');
  await act(async () => goBack());
  expect(await screen.findByText('214')).toBeOnTheScreen();
  // User 1 is the one signed in when `renderScreen` is given no other. This checks the server's
  // record, the 214 above only what is shown.
  expect(post(3)?.likers).toContain(1);

  await tap(/^做中古十二年/);
  await screen.findByText('高能评论区');
  await tap('更多');
  await tap('删除');
  await screen.findByText('删除成功');
  // Deleting closes the post's screen by itself; the list below then has to drop the row without
  // being pulled down.
  expect(shownScreen()?.name).toBe('Community');
  await waitFor(() => expect(screen.queryByText(/^做中古十二年/)).toBeNull());
});

test.each([
  ['of comments', getCommentList, () => renderScreen('CommunityDetail', { id: 3 })],
  [
    'of people',
    searchUser,
    async () => {
      await renderScreen('SearchFriend', { post_id: 3 });
      await type('请输入关键词搜索', '林');
      await tap('搜索');
    },
  ],
] as const)('a list %s that the server refuses tells its reason', async (_, endpoint, open) => {
  // A code other than 0 is a refusal, and its message is the reason to be shown.
  next(endpoint, { code: 40001, message: '系统维护中' });
  await open();
  await screen.findByRole('button', { name: '重新加载' });
  // The toast is hidden first, so that the reason found next is the one on the page itself.
  await act(async () => ToastBox.hide());
  expect(screen.getByText('系统维护中')).toBeOnTheScreen();
});

test('a post that others have deleted leaves the list once it was opened', async () => {
  await renderScreen('Community', { id: 12 });
  const shown = await screen.findByText(/^【南巷奢品】/);
  // The record changes behind the list that is already shown, so the row can still be pressed.
  Object.assign(post(6) ?? {}, { deleted_at: 'now' });
  await userEvent.press(shown);
  expect(await screen.findAllByText('该内容已被删除')).not.toHaveLength(0);
  await act(async () => goBack());
  // The post was the only one in this zone, so the empty notice shows that its row has gone.
  expect(await screen.findByText('还没有动态')).toBeOnTheScreen();
});

test.each([
  ['post', 'Community', 12, '点赞', getPostList, likePost, () => post(6)],
  [
    'comment',
    'CommunityDetail',
    3,
    '点赞评论',
    getCommentList,
    likeComment,
    () => comments(currentWorld()).find((one) => one.post_id === 3),
  ],
] as const)(
  'a like of a %s stays when a list comes that was read before it',
  async (...[, name, id, button, list, like, find]) => {
    // The record is set to 555 likes and an old text, to tell the late list from the first one.
    const row = Object.assign(find() ?? {}, { content: '旧的正文', likes: 555 });
    await renderScreen(name, { id });
    const late = Promise.withResolvers<void>();
    next(list, { after: late.promise });
    // The like is never answered, so the server's record stays at 555. The 556 at the end can only
    // come from the app, which has to add its own like to the late list.
    next(like, { after: new Promise(() => undefined) });
    await pullDown(await screen.findByText('旧的正文'));
    await tap(button);
    row.content = '新的正文';
    await act(async () => late.resolve());
    // The new text proves that the late list has really arrived; without this wait the count might
    // be checked on the old rows.
    await screen.findByText('新的正文');
    expect(screen.getByText('556')).toBeOnTheScreen();
  },
);

test('a like stays when the post is opened before the server has heard of it', async () => {
  await renderScreen('Community', { id: 3 });
  await screen.findByText('213');
  // With the like unanswered the server still counts 213, so both screens have to show 214 from
  // what the app remembers.
  next(likePost, { after: new Promise(() => undefined) });
  await tapFirst('点赞');
  await tap(/^做中古十二年/);
  await screen.findByText('高能评论区');
  expect(screen.getByText('214')).toBeOnTheScreen();
  await act(async () => goBack());
  expect(screen.getByText('214')).toBeOnTheScreen();
});

test.each([
  ['Community', { id: 12 }, '热门', getPostList],
  ['CommunityMessage', { tabId: 0 }, '点赞', getMyCommunityMsgList],
] as const)('another tab of %s shows that it loads', async (name, params, tab, list) => {
  await renderScreen(name, params);
  // Waits until the first tab has loaded completely, so that the loading mark seen later belongs
  // to the other tab.
  await screen.findByText('已经到底了~');
  const late = Promise.withResolvers<void>();
  next(list, { after: late.promise });
  await tap(tab);
  expect(await screen.findByLabelText('加载中')).toBeOnTheScreen();
  await act(async () => late.resolve());
  await waitFor(() => expect(screen.queryByLabelText('加载中')).toBeNull());
});

test('a post liked in a list that was opened from its screen is liked there too', async () => {
  await renderScreen('CommunityDetail', { id: 1 }, { as: 'buyer' });
  await screen.findByRole('button', { name: '点赞' });
  // Puts a list that holds the same post on top of its open screen. That screen stays below and
  // has to learn of the like made above it.
  await act(async () => goPage('Community', { id: 1 }));
  await screen.findByText('发帖');
  await tapFirst('点赞');
  await act(async () => goBack());
  expect(await screen.findByRole('button', { name: '取消点赞' })).toBeOnTheScreen();
});

test('a vote shows the shares, once', async () => {
  await renderScreen('CommunityDetail', { id: 4 });
  await screen.findByText('300人参与投票');
  // Before voting the shares stay hidden. The vote lifts 58 to 59, and the tap on the second
  // option leaves its 126 as it is.
  expect(screen.queryByText('58票')).toBeNull();
  await tap('#腕表');
  expect(await screen.findByText('59票')).toBeOnTheScreen();
  await tap('#箱包');
  expect(screen.getByText('126票')).toBeOnTheScreen();
  // The screen is opened afresh, so the 301 voters, 300 and the new one, are read from the server.
  await screen.unmount();
  await renderScreen('CommunityDetail', { id: 4 });
  expect(await screen.findByText('301人参与投票')).toBeOnTheScreen();
  expect(screen.getByText('59票')).toBeOnTheScreen();
});

test('who has voted on another phone meanwhile sees the result', async () => {
  await renderScreen('CommunityDetail', { id: 4 });
  await screen.findByText('300人参与投票');
  // The call goes past the screen, as another phone would do it, so the page still offers the
  // vote. The tap on the other option then has to show the vote already cast.
  await votePost({ post_id: 4, vote_id: posts(currentWorld()).find(({ id }) => id === 4)?.options[1]?.id ?? 0 });
  await tap('#箱包');
  expect(await screen.findByText('59票')).toBeOnTheScreen();
});

test('a reply written in a thread shows there and reaches the comment’s author', async () => {
  const asked = watchRequests();
  await renderScreen('CommunityDetail', { id: 1 }, { as: 'buyer' });
  await tap('查看2条回复');
  await tap('回复 沈知远');
  await type('回复 沈知远', '南京也是');
  await tap('发布');
  await screen.findByText('评论成功');
  expect(await screen.findByText('查看3条回复')).toBeOnTheScreen();
  expect(await screen.findAllByText('南京也是')).not.toHaveLength(0);
  // The newest message goes to user 1, who wrote the comment, and names user 3, who has answered.
  expect(messages(currentWorld()).at(-1)).toMatchObject({ user_id: 1, rel_user_id: 3, message_type: 7 });
  // The post is read exactly twice: on opening, with the device, and once more without it. The
  // numbers are compared as text, the form in which the requests are recorded.
  expect(asked(getPostDetail)).toEqual([{ post_id: '1', device: '1' }, { post_id: '1' }]);
});

test('a begun comment is not left unasked, and takes no more words while it is sent', async () => {
  await renderScreen('CommunityDetail', { id: 3 });
  await tap('说点什么...');
  await type('请输入评论...', '好');
  // Closing the bar keeps the word, which is why going back asks first.
  await userEvent.press(screen.getByTestId('mask'));
  await tap('返回');
  await screen.findByText('离开后不会保留已填写的内容，确定离开吗？');
  await tap('继续填写');
  await tap('回复陈曼');
  // The field is not empty, so its placeholder is hidden; the text found here is the line above
  // the field that names the new target.
  await screen.findByText('回复 陈曼');
  const late = Promise.withResolvers<void>();
  next(publishComment, { after: late.promise });
  await tap('发布');
  await screen.findByLabelText('加载中');
  await act(async () => late.resolve());
  await screen.findByText('评论成功');
  await tap('返回');
  // The field was emptied after the sending, so this time nothing is asked.
  expect(shownScreen()?.name).not.toBe('CommunityDetail');
});

test('a late answer of the old order does not fill the new one', async () => {
  let release = () => {};
  const data = { data: [{ id: 99, content: '最新的一条', is_live_show: 1 }], last_page: 1 };
  // Two answers are lined up: the first request hangs until `release`, the second, sent by the tap
  // on 最新, gets `data` at once. The old answer thus comes last and has to be dropped.
  next(getCommentList, { after: new Promise<void>((resolve) => (release = resolve)) }, { code: 0, data });
  await renderScreen('CommunityDetail', { id: 1 });
  await tap('最新');
  await screen.findByText('最新的一条');
  await act(async () => release());
  expect(screen.queryByText(/^杭州这边也一样/)).toBeNull();
});

test('a banned user gets no comment bar', async () => {
  await renderScreen('CommunityDetail', { id: 3 }, { as: 'foreigner' });
  await screen.findByText(/^第二只有客人/);
  await tap('说点什么...');
  expect(await screen.findByText(/^已被平台封禁不允许评论/)).toBeOnTheScreen();
  // The entry can still be tapped, but the notice comes instead of the field.
  expect(screen.queryByPlaceholderText('请输入评论...')).toBeNull();
});

test('a banned user is sent back from the form', async () => {
  await renderScreen('PublishPost', undefined, { as: 'foreigner' });
  await screen.findByText(/^已被平台封禁不允许发帖/);
  expect(shownScreen()?.name).not.toBe('PublishPost');
});

test("a copied link is reported; the card doesn't count it as a forward, the post's own page reads the new count", async () => {
  await renderScreen('Community', { id: 2 });
  await tapFirst('转发');
  await tap('复制链接');
  await waitFor(() => expect(post(2)?.share_count).toBe(36));
  // The record is at 36 by now while the card keeps 35. The post's own page starts from 36 and
  // shows 37 after the second copy.
  expect(screen.getByText('35')).toBeOnTheScreen();
  await renderScreen('CommunityDetail', { id: 2 });
  await tapFirst('转发');
  await tap('复制链接');
  expect(await screen.findByText('37')).toBeOnTheScreen();
});

test('without WeChat nothing is forwarded, and nothing counted', async () => {
  answerHost('WeChat', 'isWXAppInstalled', async () => false);
  const asked = watchRequests();
  // Only the difference counts, so the number of requests is noted before the tap.
  const before = asked(forwardPost).length;
  await renderScreen('Community', { id: 2 });
  await tapFirst('转发');
  await tap('微信好友');
  await screen.findByText(/^没有安装微信软件/);
  expect(asked(forwardPost)).toHaveLength(before);
});

describe('while a post is read again', () => {
  // Holds back the next reading of the post and returns what lets it through. Call it after
  // `renderScreen`, or the page's first reading would be the one that is held.
  const readAgain = () => {
    const late = Promise.withResolvers<void>();
    next(getPostDetail, { after: late.promise });
    return () => act(async () => late.resolve());
  };

  test('a like at once after following the author hides neither', async () => {
    await renderScreen('CommunityDetail', { id: 13 });
    await screen.findByText('关注');
    const arrive = readAgain();
    await tap('关注');
    await screen.findByText('关注成功');
    await tap('点赞');
    // The held answer comes on top of a follow and a like that are already shown, and may undo
    // neither.
    await arrive();
    expect(await screen.findByText('已关注')).toBeOnTheScreen();
    expect(screen.getByLabelText('取消点赞')).toBeOnTheScreen();
  });

  test('a vote counts once, also if the answer knows of it already', async () => {
    await renderScreen('CommunityDetail', { id: 4 });
    const arrive = readAgain();
    await pullDown(await screen.findByText('#箱包'));
    await tap('#箱包');
    // 126 and the user's own vote. The answer that arrives later already contains this vote, so
    // adding it again would give 128.
    await screen.findByText('127票');
    Object.assign(post(4) ?? {}, { content: '新的正文' });
    await arrive();
    await screen.findByText('新的正文');
    expect(screen.getByText('127票')).toBeOnTheScreen();
  });
});

test('the messages follow back, and count as read afterwards', async () => {
  await renderScreen('CommunityMessage', { tabId: 0 });
  await tap('回关');
  await screen.findByText('关注成功');
  expect(isFollowing(currentWorld(), 1, 12)).toBe(true);
  // Reading is reported apart from the follow, so the test waits until user 1 has no unread
  // message left.
  await waitFor(() => expect(messages(currentWorld()).some((one) => one.user_id === 1 && !one.is_read)).toBe(false));
});

test('only a message whose post is missing tells of a deletion', async () => {
  // Builds a message with only the fields needed here; `post` is null when the post no longer
  // exists.
  const row = (id: number, nickname: string, post: object | null) => ({
    id,
    message_type: 2,
    rel_user: { nickname },
    post,
  });
  const rows = [row(1, '甲', { type: 1, content: '还在' }), row(2, '乙', null)];
  next(getMyCommunityMsgList, { code: 0, data: { data: rows, last_page: 1 } });
  await renderScreen('CommunityMessage', { tabId: 0 });
  await tap('甲');
  // The first row is the counter-check: its post exists, so a tap on it must stay without a
  // notice.
  expect(ToastBox.toast).toBeUndefined();
  await tap('乙');
  expect(ToastBox.toast?.text).toBe('该内容已被删除');
});

test('friends are invited one by one, the recommended all at once', async () => {
  // Invitations are counted in the server's messages: those of type 4 about post 3.
  const invited = () => messages(currentWorld()).filter((one) => one.message_type === 4 && one.post_id === 3);
  await renderScreen('Invite', { post_id: 3 });
  await tap('我的好友');
  await tap('邀请');
  await screen.findByText('已邀请');
  expect(invited()).toHaveLength(1);
  await tap('推荐邀请');
  await tap('一键邀请');
  expect(await screen.findByRole('button', { name: '已全部邀请' })).toBeDisabled();
  // One invitation came from the friends' tab, so the single tap must have added at least four
  // more.
  expect(invited().length).toBeGreaterThan(4);
});

test('an article takes a comment, which only its author can delete', async () => {
  await startAs('owner');
  // The component is rendered by itself, not through `renderScreen`, so `startAs` has to sign the
  // user in beforehand.
  await render(<ContentComments goodsId={1} content_type={2} showOrigin />);
  await screen.findByText('共2条');
  // Two comments but one menu mark: only one is the user's own. After the new comment there are
  // three and two.
  expect(screen.getAllByLabelText('评论操作')).toHaveLength(1);
  await tap('说点什么...');
  await type('请输入评论...', '受教了');
  await tap('发布');
  expect(await screen.findByText('共3条')).toBeOnTheScreen();
  expect(screen.getAllByLabelText('评论操作')).toHaveLength(2);
});

// Hands two forms to the shared sending tests. Each entry says how to open and fill the form, what
// to tap, which endpoint is called, and by how much the records grow when one sending succeeds.
testSending([
  {
    name: 'publishing a post',
    open: async () => {
      await renderScreen('PublishPost', { category_id: 1 });
      await fireEvent.changeText(await screen.findByLabelText('正文'), '今天的收货');
    },
    taps: ['发布'],
    endpoint: publishPost,
    count: () => ({ posts: posts(currentWorld()).length }),
    change: { posts: 1 },
    // Success here is a change of screen, hence a function; commenting stays where it is and is
    // known by its notice, given as a text.
    done: () => shownScreen()?.name === 'SubmitSuccessAndInvite',
    // Puts in other words than `open` did, so that the content differs from the first attempt.
    edit: () => fireEvent.changeText(screen.getByLabelText('正文'), '明天的收货'),
  },
  {
    name: 'commenting',
    open: async () => {
      await renderScreen('CommunityDetail', { id: 3 });
      await tap('说点什么...');
      await type('请输入评论...', '好');
    },
    taps: ['发布'],
    edit: () => type('请输入评论...', '看'),
    endpoint: publishComment,
    count: () => ({ comments: comments(currentWorld()).length }),
    change: { comments: 1 },
    done: '评论成功',
  },
]);
