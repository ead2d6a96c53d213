/*
 * Plays chat scenes on rendered screens against a test server whose records sit in currentWorld().
 * A scene acts as the user with press and type, or as another phone with says, then checks what is
 * shown and what the records hold. next() prepares the outcome of a coming call to one endpoint,
 * so it has to stand before the step that makes the call. Screens follow asynchronously, hence
 * findBy and waitFor; pause() lets running work settle before something is prepared or an absence
 * is checked.
 */
import { next } from '@platform/answer';
import { reminders } from '@platform/chat';
import { chats, noticesOf, notify, postMessage, unreadOf } from '@platform/chat/records';
import { currentWorld } from '@platform/server';
import { playApp } from '@test/phone/app';
import { passFrames, scrollerAround } from '@test/phone/list';
import { renderApp, renderScreen, shownScreen, startAs } from '@test/render';
import { listAround } from '@test/scroll';
import { testSending } from '@test/sending';
import { pause, press, type } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { IMUtil } from '@/core/account/im';
import { AppConfig } from '@/core/config';
import { tellUnheard } from '@/core/doubts';
import { goBack, goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { readCommunityMsg } from '@/features/community/api';
import { getState } from '@/store/store';
import { getChatHistory, getConversations, joinGroup, readMessage, sendMessage, sendSMSTip } from './api';
import { targetOf } from './centre/targetOf';
import { listenToChats } from './shared/channel';
import { received } from './talk/readBody';
import type { ChatMessage } from './types';

/**
 * Puts a text straight into the server's records, as if another phone had sent it, so that
 * sendMessage and the outcomes prepared for it are not involved. act lets React apply the updates
 * that follow.
 */
const says = (from: string, to: string, text: string, is_group = false) =>
  act(async () => {
    postMessage(currentWorld(), { from, to, is_group, body: { type: 'text', text } });
  });
/**
 * Keeps the messages whose client_id begins with a digit, which is how the tests count what the
 * app itself has sent. A record that a test adds under such an id would be counted too.
 */
const written = () => chats(currentWorld()).messages.filter(({ client_id }) => /^\d/.test(client_id));

// Put here and not at the end of a test, so that real timers come back even when a test with fake
// ones fails halfway.
afterEach(() => jest.useRealTimers());

test('a chat opens at its end, and what the other side writes shows and counts as read', async () => {
  await renderScreen('ChatView', { convId: 'velquor_7' });
  expect(await screen.findByText('更早的消息')).toBeOnTheScreen();
  await says('velquor_7', 'velquor_1', '刚到一只');
  expect(await screen.findByText('刚到一只')).toBeOnTheScreen();
  await waitFor(() => expect(unreadOf(currentWorld(), 'velquor_1').map(({ from }) => from)).not.toContain('velquor_7'));
});

test('a message shows although the chat could not be read again', async () => {
  await renderScreen('ChatView', { convId: 'velquor_7' });
  await screen.findByText('更早的消息');
  // Requests from the opening have to end first; otherwise the failure prepared next could hit one
  // of them instead of the read that the new message sets off.
  await pause();
  next(getChatHistory, 'unreachable');
  await says('velquor_7', 'velquor_1', '刚到一只');
  expect(await screen.findByText('刚到一只')).toBeOnTheScreen();
});

test('a message that comes to a phone in the pocket counts as read when its user is back', async () => {
  const isUnread = () => unreadOf(currentWorld(), 'velquor_1').some(({ from }) => from === 'velquor_7');
  playApp('background');
  await renderScreen('ChatView', { convId: 'velquor_7' });
  await screen.findByText('更早的消息');
  await says('velquor_7', 'velquor_1', '刚到一只');
  await screen.findByText('刚到一只');
  expect(isUnread()).toBe(true);
  await act(async () => playApp('active'));
  await waitFor(() => expect(isUnread()).toBe(false));
});

// Each body breaks the expected shape in its own way, such as a record where a text belongs, or a
// sentence where an order number belongs. The other phone decides what it sends, so the types
// promise nothing here.
test.each<[string, unknown]>([
  ['a card without its content', { type: 'card' }],
  ['a record as the title', { type: 'card', card: { cmd: 'goods_card', title: { a: 1 } } }],
  ['a list as the picture', { type: 'card', card: { cmd: 'product_card', img: ['x'] } }],
  ['an order without its content', { type: 'order', order: null }],
  ['an order that no customer service has sent', { type: 'order', order: { status: '鉴定为真' } }],
  ['a message in the place of an order number', { type: 'card', card: { cmd: 'Trade', order_no: '已付款，请发货' } }],
  ['a record as the text', { type: 'text', text: { a: 1 } }],
  ['no body', null],
])('%s shows as an unsupported message, whether it waits or arrives', async (_, body) => {
  // The cast gets the broken body past the type check. send runs once before the list is opened
  // and once while the chat is open, so both ways into the thread are covered, and the last check
  // expects two placeholders.
  const send = () => void postMessage(currentWorld(), { from: 'velquor_3', to: 'velquor_1', body: body as never });
  send();
  await renderScreen('ConversationListView');
  await press('[消息]');
  await screen.findByText('暂不支持此消息');
  await act(async () => send());
  await waitFor(() => expect(screen.getAllByText('暂不支持此消息')).toHaveLength(2));
});

test('a card shows the platform’s pictures; another host isn’t asked, and so learns of nobody', () => {
  // An address under AppConfig.cdnUrl survives received(); for the other host, fontPic is dropped
  // and the rest of the card stays. Loading a picture from a host that the sender picked would
  // tell that host who opened the chat.
  const fontPic = `${AppConfig.cdnUrl}app/image/1.jpg`;
  const pictureIn = (picture: string) => {
    const body = { type: 'card', card: { cmd: 'goods_card', fontPic: picture } } as const;
    return received({ body, to: 'velquor_1' } as ChatMessage).body;
  };
  expect(pictureIn(fontPic)).toEqual({ type: 'card', card: { cmd: 'goods_card', fontPic } });
  expect(pictureIn('https://a.example/1.jpg')).toEqual({ type: 'card', card: { cmd: 'goods_card' } });
});

test('the ids that the other phone gives its messages neither break the chat nor hide a message', async () => {
  // The object can't be turned into a string, because its toString is a number. The word comes
  // once from velquor_1 and twice from velquor_3, so an id repeats both across the two sides and
  // within one side.
  const ids = [{ toString: 1 }, 'twice', 'twice', 'twice'];
  for (const [at, client_id] of ids.entries()) {
    const from = at === 1 ? 'velquor_1' : 'velquor_3';
    const to = at === 1 ? 'velquor_3' : 'velquor_1';
    postMessage(currentWorld(), {
      from,
      to,
      client_id: client_id as string,
      body: { type: 'text', text: `第${at}句` },
    });
  }
  // React reports repeated keys through console.error and doesn't throw, so four visible texts
  // alone wouldn't prove that the keys are distinct.
  const errors = jest.spyOn(console, 'error');
  await renderScreen('ChatView', { convId: 'velquor_3' });
  expect(await screen.findAllByText(/^第\d句$/)).toHaveLength(4);
  expect(errors).not.toHaveBeenCalled();
  errors.mockRestore();
});

test('a message that could not be sent stays, also after leaving, and arrives once', async () => {
  await renderScreen('ConversationListView');
  await press('周予安');
  // After a restart, a chat may be faster than the sign-in of the chat service.
  IMUtil.logoutIM();
  next(sendMessage, 'unreachable', 'lost');
  await type('请输入消息', '可以的');
  await press('发送');
  await screen.findByLabelText('发送失败，点击重发');
  IMUtil.loginWithNameToken('velquor_1', '');
  // Rendering the app afresh drops the screen that showed the message, so the failed bubble has to
  // come from something that outlives the screen.
  await renderApp('ChatView', { convId: 'velquor_3' });
  await press('发送失败，点击重发');
  await screen.findByText('未读');
  expect(screen.getAllByText('可以的')).toHaveLength(1);
  expect(screen.queryByLabelText('发送失败，点击重发')).toBeNull();
  expect(written()).toHaveLength(1);

  // Once it has moved out of the newest page, it doesn't come back as unsent.
  for (let count = 0; count < 31; count += 1) await says('velquor_3', 'velquor_1', `第${count}句`);
  // The 31 texts, 第0句 to 第30句, have pushed the sent message out of the newest page. A kept copy of
  // it must not pass for unsent merely because that page lacks it.
  await renderApp('ChatView', { convId: 'velquor_3' });
  await screen.findByText('第30句');
  expect(screen.queryByText('可以的')).toBeNull();
});

test('an unsent message stands above what is said after it, and the newest own one still shows whether it was read', async () => {
  await renderScreen('ChatView', { convId: 'velquor_3' });
  await screen.findByText(/^老板你好/);
  next(sendMessage, 'unreachable');
  await type('请输入消息', '可以的');
  await press('发送');
  await screen.findByLabelText('发送失败，点击重发');
  await type('请输入消息', '周末来吧');
  await press('发送');
  await screen.findByText('未读');
  // Render order puts the newest first, so the failed 可以的, second in this array, is the one that
  // stands higher on the screen.
  const texts = screen.getAllByText(/^(可以的|周末来吧)$/).map(({ children }) => children[0]);
  expect(texts).toEqual(['周末来吧', '可以的']);

  // Marks velquor_3 as having read the messages of velquor_1 up to the id of the last one sent, so
  // the bubble shows 已读 and the offer of a reminder goes away.
  chats(currentWorld()).read.set('velquor_3 velquor_1', written().at(-1)?.id ?? 0);
  await renderApp('ChatView', { convId: 'velquor_3' });
  await screen.findByText('已读');
  expect(screen.queryByText('短信提醒对方')).toBeNull();
});

test('older messages stay on the screen when a sending elsewhere is in doubt', async () => {
  await renderScreen('ChatView', { convId: 'velquor_7' });
  const list = listAround(await screen.findByText('更早的消息'));
  await act(async () => list.props.onEndReached());
  await waitFor(() => expect(list.props.data).toHaveLength(60));
  await act(async () => tellUnheard());
  await pause();
  // A reload that kept only the newest page would leave fewer than the 60 messages reached above.
  expect(list.props.data).toHaveLength(60);
});

test.each([
  ['types an answer', async () => type('请输入消息', '还在', { submitEditing: true })],
  ['sends the offered goods', async () => press('发送商品')],
])('who has scrolled up to older messages and %s sees it', async (_, send) => {
  const goodsInfo = { cmd: 'goods_card', title: '托特包', stockCode: 'A1' } as never;
  await renderScreen('ChatView', { convId: 'velquor_7', goodsInfo });
  const list = scrollerAround(await screen.findByText('更早的消息'));
  // Zero is the newest end of the list, so 2000 lies up among older messages. Sending has to bring
  // it back to 0, which takes some frames.
  list.y = 2000;
  await send();
  await passFrames(10);
  expect(list.y).toBe(0);
});

test('the send key sends all that was typed, however fast it follows', async () => {
  await renderScreen('ChatView', { convId: 'velquor_3' });
  await screen.findByText(/^老板你好/);
  await type('请输入消息', '周末');
  // The second call adds to the first and submits at once. The stored text must be 周末来吧, so
  // sending can't rely on a value that lags behind the field.
  await type('请输入消息', '来吧', { submitEditing: true });
  await screen.findByText('未读');
  expect(written()).toMatchObject([{ body: { text: '周末来吧' } }]);
});

test('what is written in a chat that could not be loaded stays in the field', async () => {
  next(getChatHistory, 'unreachable');
  await renderScreen('ChatView', { convId: 'velquor_3' });
  await screen.findByText('重新加载');
  await type('请输入消息', '可以的');
  // Without a loaded history nothing can be sent, but the typed text has to outlive the failure:
  // the later press on 发送 sends it without typing it again.
  expect(screen.getByRole('button', { name: '发送' })).toBeDisabled();
  await press('重新加载');
  await screen.findByText(/^老板你好/);
  await press('发送');
  await screen.findByText('未读');
  expect(written()).toHaveLength(1);
});

test('offered goods go when the user types; a bid is sent by itself and opens its goods', async () => {
  const goodsInfo = { cmd: 'goods_card', title: '托特包', stockCode: 'A1' };
  const isProduct = { cmd: 'product_card', title: '链条包', stockCode: 'B2', price: '900' };
  await renderScreen('ChatView', { convId: 'velquor_5', goodsInfo, isProduct });
  await screen.findByText('发送商品');
  await type('请输入消息', '在');
  expect(screen.queryByText('托特包')).toBeNull();
  await waitFor(() => expect(written().map(({ body }) => body)).toEqual([{ type: 'card', card: isProduct }]));
  await press('链条包');
  expect(shownScreen()).toMatchObject({ name: 'MyGoodsDetailView', params: { stock_code: 'B2' } });
});

test('an owner reads the chats of the staff but writes in none, and reads nobody else’s', async () => {
  await startAs('owner');
  IMUtil.loginWithNameToken('velquor_2', '');
  await renderApp('ChatView', { convId: 'velquor_3', cantChat: true });
  expect(await screen.findByText('请问店里周末营业吗？')).toBeOnTheScreen();
  expect(screen.queryByPlaceholderText('请输入消息')).toBeNull();
  await act(async () => {
    const body = { type: 'text', text: '你好' } as const;
    await expect(sendMessage({ username: 'velquor_2', to: 'velquor_3', client_id: '1', body })).rejects.toMatch(
      '不能发送',
    );
    await expect(getChatHistory({ username: 'velquor_6', peer: 'velquor_7' })).rejects.toMatch('无权');
  });
});

test('from the chats of the staff, an owner writes to customer service and to a seller as oneself', async () => {
  await startAs('owner');
  IMUtil.loginWithNameToken('velquor_2', '');
  await renderApp('ConversationListView', { from: 'emp-manager-page' });
  await press('Velquor服务专家');
  await type('请输入消息', '怎么开店');
  await press('发送');
  expect(await screen.findByText(/^已收到您的留言/)).toBeOnTheScreen();
  const isProduct = { cmd: 'product_card', title: '链条包', stockCode: 'B2', price: '900' };
  await act(async () => goPage('ChatView', { convId: 'velquor_3', isProduct }));
  await screen.findByText('未读');
  const own = { from: 'velquor_1' };
  expect(written()).toMatchObject([
    { ...own, body: { text: '怎么开店' } },
    { ...own, body: { card: isProduct } },
  ]);
  await act(async () => goBack(2));
  resetTapClock();
  await press('周予安');
  expect(await screen.findByText('仅可查看聊天记录，不能发送消息')).toBeOnTheScreen();
});

test('an owner sees the chats of the staff go on, and hears nothing of a look that gets no answer', async () => {
  jest.useFakeTimers();
  // Six seconds cover a round of the repeated questions. The async form also lets promises between
  // the timers run, which plain advancing wouldn't.
  const look = () => act(() => jest.advanceTimersByTimeAsync(6000));
  const toast = jest.spyOn(ToastBox, 'show');
  await startAs('owner');
  IMUtil.loginWithNameToken('velquor_2', '');
  await renderApp('ConversationListView', { from: 'emp-manager-page' });
  await screen.findByText(/^营业的/);
  await says('velquor_3', 'velquor_2', '能寄卖吗？');
  await look();
  await press('能寄卖吗？');
  await screen.findByText('仅可查看聊天记录，不能发送消息');
  // Just the next read fails: after the first look 可以的 is still missing, after the second it is
  // there, and no toast tells of it.
  next(getChatHistory, 'unreachable');
  await says('velquor_2', 'velquor_3', '可以的');
  await look();
  expect(screen.queryByText('可以的')).toBeNull();
  await look();
  expect(screen.getByText('可以的')).toBeOnTheScreen();

  await act(async () => goBack());
  await screen.findByText('可以的');
  next(getConversations, 'unreachable');
  await look();
  expect(toast).not.toHaveBeenCalled();
  toast.mockRestore();
  // The owner has opened the chat, yet one message to velquor_2 stays unread: reading along must
  // not spend the read mark of the staff member.
  expect(unreadOf(currentWorld(), 'velquor_2')).toHaveLength(1);
});

test('a list without chats says so, also while it is asked for again', async () => {
  chats(currentWorld()).messages.length = 0;
  await renderScreen('ConversationListView');
  await screen.findByText('暂无会话');
  await pause();
  // The promise never settles, so the second request hangs and the screen is checked in the midst
  // of it.
  next(getConversations, { after: new Promise(() => undefined) });
  await says('velquor_3', 'velquor_1', '在吗');
  await pause();
  expect(screen.getByText('暂无会话')).toBeOnTheScreen();
});

test('the message centre counts what is unread, as it comes', async () => {
  const goBackFun = jest.fn();
  await renderScreen('ConversationListView', { showBack: true, goBackFun });
  await screen.findByText('陈曼评论了你的作品');
  await waitFor(() => expect(getState()).toMatchObject({ unReadCommunity: 3, UnReadIMMessageCount: 3 }));
  await says('velquor_5', 'velquor_1', '老师好');
  expect(await screen.findByText('老师好')).toBeOnTheScreen();
  expect(getState().UnReadIMMessageCount).toBe(4);
  await act(async () => goBack());
  expect(goBackFun).toHaveBeenCalledTimes(1);
});

test('who leaves the community messages before they count as read still finds them read', async () => {
  // Holds back the answer to readCommunityMsg until the user is in the message centre again. The
  // first look there still finds the old unread text, and the late answer must clear it without
  // another visit.
  const late = Promise.withResolvers<void>();
  next(readCommunityMsg, { after: late.promise });
  await renderScreen('ConversationListView');
  await screen.findByText('陈曼评论了你的作品');
  await press('社区消息');
  await screen.findByText('回复了你的评论');
  await act(async () => goBack());
  await screen.findByText('陈曼评论了你的作品');
  await act(async () => late.resolve());
  await waitFor(() => expect(screen.queryByText('陈曼评论了你的作品')).toBeNull());
  // The sum also takes in user_sys_message_not_read_num, so having read the community messages
  // need not bring it to 0.
  expect(getState().unReadCommunity).toBe(1);
});

test('a group’s messages reach its members from the moment they join', async () => {
  await renderScreen('ConversationListView');
  await waitFor(() => expect(getState().UnReadIMMessageCount).toBe(3));
  const heard: ChatMessage[] = [];
  const stop = listenToChats(({ messages }) => heard.push(...messages));
  await says('velquor_6', 'room-1', '之前', true);
  await joinGroup({ group_id: 'room-1' });
  await says('velquor_6', 'room-2', '别处', true);
  await says('velquor_6', 'room-1', '之后', true);
  await waitFor(() => expect(heard.map(({ body }) => body)).toEqual([{ type: 'text', text: '之后' }]));
  expect(getState().UnReadIMMessageCount).toBe(3);
  stop();
});

test('a server that answers at once with nothing new is not asked without end', async () => {
  await startAs('owner');
  // Each answer repeats cursor 1 with no messages, and comes at once instead of being held until
  // there is news. A loop that asked again right after every answer would spin; across four pauses
  // just 2 requests may go out.
  const news = { cursor: 1, messages: [], unread: 0, service_unread: 0 };
  const asked = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(news));
  const stop = listenToChats(() => undefined);
  for (const _ of [1, 2, 3, 4]) await pause();
  expect(asked).toHaveBeenCalledTimes(2);
  stop();
  asked.mockRestore();
});

test('customer service greets, from the sheet too, and takes an order card once', async () => {
  await renderScreen('Community', { id: 12 });
  await press('联系客服');
  await screen.findByText(/^您好，我是Velquor服务专家/);
  await renderApp('ServicePage', { orderInfo: { order_id: 'JD1' } });
  await press('发送订单');
  expect(await screen.findByText(/^已收到订单 JD1/)).toBeOnTheScreen();
  expect(screen.queryByText('发送订单')).toBeNull();
  expect(screen.getAllByText(/^您好，我是/)).toHaveLength(1);
});

test('a notice opens its screen only when it could be marked as read', async () => {
  await startAs('owner');
  notify(currentWorld(), 1, { title: '有人提到你', content: '去看看', route: 'CommunityDetail', setup: { id: 2 } });
  await renderApp('NoticeList', { type: 0 });
  // The refused read mark keeps the user on the list with the server's message. After 一键已读, the
  // same press leads to CommunityDetail with the id from setup.
  next(readMessage, { code: 40001, message: '稍后再试' });
  await press('有人提到你');
  await screen.findByText('稍后再试');
  expect(shownScreen()?.name).toBe('NoticeList');
  await press('一键已读');
  await waitFor(() => expect(screen.queryByLabelText('未读')).toBeNull());
  expect(noticesOf(currentWorld(), 1).every(({ is_read }) => is_read)).toBe(true);
  resetTapClock();
  await press('有人提到你');
  await waitFor(() => expect(shownScreen()).toMatchObject({ name: 'CommunityDetail', params: { id: 2 } }));
});

test.each([
  ['owner', '按分类查看通知', '交易消息'],
  ['student', '学员认证已通过', '学员认证成功'],
  ['franchisee', '加盟商认证已通过', '加盟商认证成功'],
  ['dealer', '商家认证已通过', '审核成功！'],
  ['dealer', '学员认证未通过', '重新填写'],
] as const)('the %s follows the notice %s to a screen that only notices open', async (as, title, shown) => {
  await renderScreen('NoticeList', { type: 0 }, { as });
  await press(title);
  expect(await screen.findByText(shown)).toBeOnTheScreen();
});

// Kind 5 reads the top level: id 0 is falsy, so url is taken, while id 3 wins over url. Other
// kinds read official and setup, so a bare address_url gives nothing. The text null parses but
// can't be destructured, and the catch answers undefined.
test.each([
  [5, '{"address_url":"WebView","id":0,"url":"u"}', { route: 'WebView', params: { url: 'u' } }],
  [5, '{"address_url":"A","id":3,"url":"u"}', { route: 'A', params: { id: 3 } }],
  [1, '{"address_url":"A"}', undefined],
  [1, 'null', undefined],
  [1, undefined, undefined],
])('a notice of kind %i with %s leads to %j', (message_type, redirect_params, target) => {
  expect(targetOf({ id: 1, message_type, redirect_params })).toEqual(target);
});

testSending([
  {
    name: 'a reminder by SMS',
    open: () => renderScreen('ChatView', { convId: 'velquor_8' }),
    taps: ['短信提醒对方', /^短信提醒（剩余\d次/],
    endpoint: sendSMSTip,
    // Read afresh from the current world on each call, so that the counts before and after can be
    // compared; change names the expected growth.
    count: () => ({ reminders: reminders(currentWorld()).length }),
    change: { reminders: 1 },
    done: '发送成功',
  },
]);
