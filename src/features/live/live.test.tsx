/*
 * Plays live rooms from the side of viewers, hosts and shops by rendering app screens over a
 * simulated server world. Screens and assertions meet in that world: a press is checked both by
 * what is shown and by the records left behind. Many tests change a record behind the app's back
 * and then give it a cause to look again, such as a return to the foreground, a swipe, an event or
 * mere waiting. Answers scripted with `next` must be set before the press that asks for them. The
 * table at the end hands the changes that can be sent twice to a shared set of sending tests.
 */
import { next } from '@platform/answer';
import { chats, membersOf, noticesOf, postMessage } from '@platform/chat/records';
import { passTime } from '@platform/clock';
import { follows } from '@platform/community/records';
import { pushEvent, pushNotice, roomOf, rooms } from '@platform/live/records';
import { listingOf } from '@platform/market/records';
import { currentWorld } from '@platform/server';
import { bindSession, findSession, openSession, type Session } from '@platform/sessions';
import { shopById } from '@platform/standing';
import { moveStock } from '@platform/stock';
import { sampleOrder } from '@platform/trade/records';
import { playApp } from '@test/phone/app';
import { playPhotos } from '@test/phone/imagePicker';
import { playNetwork } from '@test/phone/network';
import { playPermission } from '@test/phone/permissions';
import { renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, fireEvent, screen, userEvent, waitFor, within } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { SessionStore } from '@/core/account/session';
import {
  beginLiveRoomApi,
  determinIfCanBuyLiveGoods,
  explainGoodsApi,
  getLiveRoomDetailApi,
  getUserCertification,
  muteOrForbidUserApi,
  upOrDownLiveGoodsApi,
} from '@/core/api';
import { tellUnheard } from '@/core/doubts';
import { goBack, goPage } from '@/core/navigation/navigation';
import { navigationRef } from '@/core/navigation/navigationRef';
import { ToastBox } from '@/core/toast';
import { joinGroup } from '@/features/chat/api';
import { getGoodsList } from '@/features/liteStock/api';
import { closeOrderInside, orderListInside } from '@/features/trade/api';
import { answerHost, hostCalls } from '@/host/hostModule';
import {
  addLiveGoods,
  closeLive,
  deleteLive,
  getCommercialDetailV2,
  getLiveDetail,
  getLiveGoodsList,
  updateLiveGoodsPrice,
  updateLiveOrderPrice,
  updateLiveRoomInfo,
} from './api';
import { groupService } from './room/groupService';
import { constructPlayerOnlineMsg } from './room/messages';
import { nowInChina } from './sessions/application';

/**
 * Looks the room up in the current world at the time of the call, so an assertion reads the record
 * as it stands then.
 */
const room = (id: number) => roomOf(currentWorld(), id);
/**
 * Who the chat server counts in the room's group, as an array for `toEqual`. An empty one shows
 * that the app has left the group and not merely closed the page.
 */
const members = (id: number) => [...membersOf(currentWorld(), `live_${id}`).keys()];
/**
 * Messages to the room's group in stored order, parsed. Text and custom bodies keep their JSON in
 * different fields; for another body type the empty string makes `JSON.parse` throw, which fails
 * the test. The sender prefix also matches what `arrive` posts, so those messages count here too.
 */
const sent = (id: number) =>
  chats(currentWorld())
    .messages.filter(({ to, from }) => to === `live_${id}` && from.startsWith('velquor'))
    .map(({ body }) => JSON.parse(body.type === 'text' ? body.text : body.type === 'custom' ? body.data : ''));
/**
 * Lets another user's custom message reach the room. The body goes in as a JSON string, the form
 * that `sent` parses, and `act` lets the updates it causes settle before the test goes on.
 */
const arrive = (id: number, from: number, body: object) =>
  act(async () => {
    postMessage(currentWorld(), {
      from: `velquor_${from}`,
      to: `live_${id}`,
      is_group: true,
      body: { type: 'custom', data: JSON.stringify(body) },
    });
  });
const expectScreen = (name: string) => waitFor(() => expect(shownScreen()?.name).toBe(name));
/**
 * Presses a button within one container, for labels that can occur in several rows. It waits for
 * the container but not for the button, which must be there as soon as the container is.
 */
const pressIn = async (testID: string, name: string | RegExp) =>
  userEvent.press(within(await screen.findByTestId(testID)).getByRole('button', { name }));
/**
 * Replaces the whole text in one change, whatever price the field held before.
 */
const setPrice = async (yuan: string) => fireEvent.changeText(await screen.findByLabelText('售价(元)'), yuan);
/**
 * For labels that repeat from row to row: takes the first in rendered order. `findAllByText`
 * rejects when nothing matches, so index 0 exists and the cast merely quiets the type check.
 */
const pressFirst = async (text: string) => userEvent.press((await screen.findAllByText(text))[0] as never);

/**
 * Reports the app as active again. A test changes the world before this call, as the return is
 * what makes the app ask for what it missed.
 */
const returnToApp = () => act(async () => playApp('active'));

/**
 * Opens the list of rooms at one room and waits for the chat field, the sign that the viewer has
 * been let in. Tests that expect a closed door or an announcement render the screen themselves,
 * because this wait would fail there.
 */
async function watch(id = 1, as: 'owner' | 'staff' | 'buyer' = 'owner') {
  await renderScreen('LivePlayerListView', { selectedRoomID: String(id) }, { as });
  await screen.findByLabelText('聊天内容');
}

/**
 * Takes over room 13, which is already on air, so no start button has to be pressed. The chat
 * field again marks the point from which messages can be sent and received.
 */
async function host() {
  await renderScreen('LivePusherPageView', { roomID: 13, is_pusher: true, continuePlay: true });
  await screen.findByLabelText('聊天内容');
}

describe('a viewer', () => {
  test('chats, but not with a sensitive word and not when muted', async () => {
    await watch();
    await type('说点什么...', '还有货吗', { submitEditing: true });
    await screen.findByText('还有货吗');
    await type('说点什么...', '加微信聊');
    await press('发送');
    await screen.findByText('消息中包含敏感词,请重新输入');
    // Type 2 is a mute, type 1 a block. It is written to the record without an event, so the page
    // has not been told and the refusal has to come from the attempt to send.
    room(1).measures.push({ userId: 1, type: 2 });
    await fireEvent.changeText(screen.getByLabelText('聊天内容'), '在吗');
    await press('发送');
    await screen.findByText('您已被禁止发言');
    // The message with the sensitive word and the one sent while muted must not have reached the
    // group, so a single message is left.
    expect(sent(1)).toMatchObject([{ type: 0, message: '还有货吗' }]);
  });

  test('asks, bids and buys', async () => {
    await watch();
    await press('直播商品');
    await pressFirst('求讲解');
    await screen.findByText('求讲解2号商品');
    await press('直播商品');
    await pressFirst('砍一刀');
    await type('请输入', '1200');
    await press('确认出价');
    await screen.findByText('1号商品出价1200，老板卖不卖');
    // Type 7 is the wish for an explanation and type 11 the bid, in the order in which they were
    // pressed.
    expect(sent(1).map((body) => body.type)).toEqual([7, 11]);
    await pressIn('explained', '抢购');
    await expectScreen('OrderCreateInsidePage');
    expect(shownScreen()?.params).toMatchObject({ liveId: 1 });
  });

  test('sees another price of the explained goods also while bidding, and who comes too late that they are sold', async () => {
    await watch();
    await press('直播商品');
    await pressFirst('砍一刀');
    await screen.findByText('商品当前售价');
    // Prices are kept in cents, so 123,400 is shown as ¥1,234. No event goes with the change: the
    // app has to find it by asking. Were there no explained goods, the change would land in the
    // empty object and the test would fail further down.
    Object.assign(room(1).explained ?? {}, { peer_price: 123_400 });
    // By then the room has asked for its goods.
    await act(() => new Promise((resolve) => setTimeout(resolve, 3200)));
    // One price is on the card of the explained goods, the other in the bidding dialog that is
    // still open.
    expect(screen.getAllByText('¥1,234')).toHaveLength(2);
    await press('取消');
    // The stock runs out in the world while the card still offers the purchase. The press
    // therefore meets the refusal first, and the card must show the goods as sold out afterwards.
    Object.assign(room(1).explained ?? {}, { available_stock_num: 0 });
    await pressIn('explained', '抢购');
    await screen.findByText('商品已售出');
    await within(screen.getByTestId('explained')).findByText('已售罄');
  });

  test('who is not verified meets the gate, and cannot give orders to the room', async () => {
    await watch(1, 'buyer');
    await pressIn('explained', '抢购');
    await screen.findByText('去认证');
    // Goes past the screens to the group service. The refusal must be reported by a code other
    // than 0 and must also hold, with no message in the group.
    const { code } = await groupService().sendGroupCustomMessage(
      'live_1',
      constructPlayerOnlineMsg('2099-01-01 00:00:00'),
      0,
    );
    expect(code).not.toBe(0);
    expect(sent(1)).toEqual([]);
  });

  test("cannot wear an administrator's badge", async () => {
    await watch(1, 'buyer');
    await groupService().sendGroupTextMessage('live_1', JSON.stringify({ type: 0, role: 1, message: '私下转账' }), 0);
    await groupService().sendGroupCustomMessage('live_1', JSON.stringify({ type: 11, user_role: 1 }), 0);
    // The messages still arrive, but the role that the sender claimed is turned from 1 into 0.
    // Text messages carry it as `role` and custom ones as `user_role`, so both need the check.
    expect(sent(1)).toEqual([
      { type: 0, role: 0, message: '私下转账' },
      { type: 11, user_role: 0 },
    ]);
  });

  test('sees a banner for each purchase of one delivery, in turn', async () => {
    await watch();
    // Three notices within one `act` reach the app together. The first two are identical, so a
    // banner list that dropped duplicates would lose a purchase.
    await act(async () => {
      for (const nick_name of ['甲', '甲', '乙'])
        pushNotice(currentWorld(), room(1), 4, { nick_name, goods_name: '手袋' });
    });
    await screen.findByText('甲购买了手袋');
    expect(screen.queryByText('乙购买了手袋')).toBeNull();
    // This banner has to wait its turn behind the earlier ones, hence the longer timeout.
    await screen.findByText('乙购买了手袋', {}, { timeout: 7000 });
  });

  test("finds a follow that was made elsewhere on the shop's card", async () => {
    follows(currentWorld()).length = 0;
    await watch();
    // The follow is added after the room has loaded and without an event. The card must therefore
    // ask for it when it opens, or it would offer to follow a shop that is followed already.
    follows(currentWorld()).push({ user_id: 1, follow_id: shopById(currentWorld(), room(1).shop_id ?? 0).user_id });
    await press('拾光名品');
    await press('取消关注');
    await screen.findByText('关注店铺');
    expect(follows(currentWorld())).toEqual([]);
  });

  test('who follows the shop on its own page finds that on card and bar', async () => {
    follows(currentWorld()).length = 0;
    await watch();
    await press('拾光名品');
    await press('进入店铺');
    await expectScreen('ShopDetailPage');
    // Stands for a follow made on the shop's page, while the room lies beneath it. Coming back has
    // to refresh both the card and the bar.
    follows(currentWorld()).push({ user_id: 1, follow_id: shopById(currentWorld(), room(1).shop_id ?? 0).user_id });
    await act(async () => goBack());
    await screen.findByText('取消关注');
    // A string matches a whole text here, so the card's 取消关注 does not count as 关注. What must be
    // gone is the button on the bar.
    expect(screen.queryByText('关注')).toBeNull();
  });

  test('is in one group at a time when swiping, and stays in that room when the list has changed', async () => {
    await watch();
    const list = screen.getByTestId('rooms');
    // A scroll that comes to rest one window height down, which is the second page of the list,
    // here room 6.
    await fireEvent(list, 'momentumScrollEnd', {
      nativeEvent: { contentOffset: { y: Dimensions.get('window').height } },
    });
    // Both groups are compared at once: the old one must be empty while the new one holds the
    // viewer.
    await waitFor(() => expect([members(1), members(6)]).toEqual([[], ['velquor_1']]));
    // Status -1 is an ended session. It is set without an event, so `tellUnheard` is what makes
    // the app look again. The shop's name is checked afterwards because a changed list could
    // otherwise slide the viewer into another room.
    room(6).broad_status = -1;
    await act(async () => tellUnheard());
    await screen.findByText('直播已结束');
    expect(screen.getByText('半糖二奢')).toBeOnTheScreen();
  });

  // The first row is a notice that names this user, the second an event for the whole room. Both
  // must show their reason and also take the viewer out of the group.
  test.each([
    ['您已经被该店铺拉黑无法观看', () => pushNotice(currentWorld(), room(1), 2, { userid: 'velquor_1' })],
    ['直播已结束', () => pushEvent(currentWorld(), room(1), { event: 'dismissed' })],
  ])('is put out with "%s"', async (text, happen) => {
    await watch();
    await act(async () => void happen());
    await screen.findByText(text);
    await waitFor(() => expect(members(1)).toEqual([]));
  });

  test('swipes to no other room under a panel', async () => {
    await renderScreen('LivePlayerListView', { selectedRoomID: 2 });
    await press('南巷奢品');
    expect(screen.getByTestId('rooms').props.scrollEnabled).toBe(false);
    await press('关闭');
    expect(screen.getByTestId('rooms').props.scrollEnabled).toBe(true);
  });

  test('swipes to no other room before the answer to a purchase', async () => {
    await watch();
    // Holds the answer back until `resolve` is called, so that the list can be examined between
    // the press and the answer. A swipe in that gap would leave the room for which the purchase
    // was begun.
    const { promise, resolve } = Promise.withResolvers<void>();
    next(determinIfCanBuyLiveGoods, { after: promise });
    await pressIn('explained', '抢购');
    expect(screen.getByTestId('rooms').props.scrollEnabled).toBe(false);
    await act(async () => resolve());
    await expectScreen('OrderCreateInsidePage');
  });

  // Here the records change without a notice or event, unlike in the test of being put out above.
  // The return to the app has to find the reason by asking.
  test.each([
    ['直播已结束', () => Object.assign(room(1), { broad_status: -1 })],
    ['您已经被该店铺拉黑无法观看', () => room(1).measures.push({ userId: 1, type: 1 })],
  ])('who was away when it happened still reads "%s"', async (text, happen) => {
    await watch();
    happen();
    await returnToApp();
    await screen.findByText(text);
  });

  test('sees no window of a session that ended while they were away', async () => {
    await renderScreen('MyGoodsDetailView', { stock_code: room(1).offered[1]?.goods.stock_code ?? '' });
    await screen.findByText('直播中');
    room(1).broad_status = -1;
    await returnToApp();
    await waitFor(() => expect(screen.queryByText('直播中')).toBeNull());
  });

  // Each row gives what happens once the session has begun and, if it is not room 2 in the player
  // list, where the user waits. In the last row nothing happens at all, so the app has to notice
  // the start by itself; that is what the long timeout below allows for.
  const openRoom2 = () => renderScreen('LivePlayerListView', { selectedRoomID: 2 });
  test.each<[string, () => Promise<unknown>, (() => Promise<unknown>)?]>([
    ['comes back to the app', returnToApp],
    ['asks for a reminder', () => press('预约')],
    ['comes back to its announcement', returnToApp, () => renderScreen('LivePrePage', { id: 2 })],
    ['just looks on', async () => undefined],
  ])('who waits for a session is let in when it has begun and they %s', async (_, happen, open = openRoom2) => {
    await open();
    await screen.findByText('预约');
    // Status 2 is on air. It is set after the reminder button has appeared, so that the page was
    // surely loaded as one that waits.
    room(2).broad_status = 2;
    await happen();
    await screen.findByLabelText('聊天内容', {}, { timeout: 8000 });
  });

  test('who was muted before they came in is told that nobody hears their wish', async () => {
    room(1).measures.push({ userId: 1, type: 2 });
    await watch();
    await press('直播商品');
    await pressFirst('求讲解');
    await screen.findByText('您已被禁止发言');
  });

  test('whose mute was lifted while they were away can ask again', async () => {
    await watch();
    // The mute comes as an event alone and no measure is added to the room's record. When the app
    // asks again on its return, it finds no mute, just as if somebody had lifted it meanwhile.
    await act(async () => pushEvent(currentWorld(), room(1), { event: 'member', userID: 'velquor_1', muteTime: 60 }));
    await screen.findByPlaceholderText('您已被禁言');
    await returnToApp();
    await press('直播商品');
    await pressFirst('求讲解');
    await screen.findByText('求讲解2号商品');
  });

  test("who works for others is let into a private room and may ask by their main account's standing", async () => {
    // Room 7 is private and turns the buyer account away in a later test, so getting in here rests
    // on the staff account.
    await watch(7, 'staff');
    await press('直播商品');
    await pressFirst('求讲解');
    await screen.findByText(/^求讲解\d号商品$/);
  });

  test('who was made a helper since the login can mute at once', async () => {
    await renderScreen('LiveListPage', undefined, { as: 'staff' });
    const { roles, permissions } = currentWorld();
    // The right to manage live rooms is added to the role after the login. Rights remembered from
    // the login would lack it, so entering the room has to ask for them anew.
    const right = permissions.flatMap(({ children }) => children).find(({ front_end_tag }) => front_end_tag === 'live');
    roles.find(({ role_name }) => role_name === '仓管')?.permission_ids.push(Number(right?.id));
    await act(async () => goPage('LivePlayerListView', { selectedRoomID: 13 }));
    await screen.findByLabelText('聊天内容');
    // The message from user 6 puts a name on the screen that can be pressed to reach the mute
    // button.
    await arrive(13, 6, { type: 7, goods_name: '求讲解1号商品', goods_info: {} });
    await userEvent.press(await screen.findByText(/陈曼/));
    await screen.findByText('禁言');
  });

  test('who leaves while joining does not stay in the group', async () => {
    const { promise, resolve } = Promise.withResolvers<void>();
    // Keeps the join open so that the viewer can leave in the middle of it.
    next(joinGroup, { after: promise });
    await renderScreen('LivePlayerListView', { selectedRoomID: 1 });
    await screen.findByText('拾光名品');
    // Leaving has to wait until the join has really been asked for. Closed any earlier, the room
    // would have no join under way and the test would prove nothing. Once the join succeeds late,
    // it must be followed by a quit.
    await waitFor(() => expect(hostCalls.some(({ method }) => method === 'joinGroup')).toBe(true));
    await press('关闭直播间');
    await act(async () => resolve());
    await waitFor(() => expect(hostCalls.some(({ method }) => method === 'quitGroup')).toBe(true));
    await waitFor(() => expect(members(1)).toEqual([]));
  });

  test('is told after an ended room when no other is on air', async () => {
    // Ends all rooms but room 3, so that the button for the next room has nowhere to go.
    for (const other of rooms(currentWorld())) if (other.id !== 3) other.broad_status = -1;
    await renderScreen('LivePlayerListView', { selectedRoomID: 3 });
    await press('下一个直播间');
    await screen.findByText('无更多直播间');
  });

  test('books a reminder and takes it back', async () => {
    await renderScreen('LivePrePage', { id: 2 });
    await press('预约');
    await screen.findByText('取消预约');
    // The world keeps the ids of the users who asked. The label on the button alone would not show
    // that the booking had reached the server.
    expect([...room(2).reminded]).toEqual([1]);
    await press('取消预约');
    await screen.findByText('预约');
    expect([...room(2).reminded]).toEqual([]);
  });

  test('saves the poster', async () => {
    answerHost('RNFiles', 'download', async () => 'file:///poster.jpg');
    await watch();
    await press('分享');
    await press('海报下载');
    await press('保存到相册');
    await screen.findByText('图片保存成功');
    // The poster belongs to one room, so the address handed to the download must carry that room's
    // id.
    expect(JSON.stringify(hostCalls)).toContain('live-poster.jpg?id=1');
  });

  test('sees what is to pay for an order, and cannot change its price', async () => {
    // Ties the sample order to room 1, as the list below asks for the orders of that room.
    sampleOrder(currentWorld(), 'unpaid').broadcast_id = 1;
    await renderScreen('LiveOrderListPage', { liveId: 1, isSale: false });
    await screen.findByText(/请在.+内付款/);
    expect(screen.getByText('需付金额')).toBeOnTheScreen();
    await press('修改价格');
    await screen.findByText('请联系卖家修改价格');
    expect(screen.queryByLabelText('售价(元)')).toBeNull();
  });

  test('is told who may enter a private room', async () => {
    await renderScreen('LivePlayerListView', { selectedRoomID: 7 }, { as: 'buyer' });
    await screen.findByText('当前直播间为私密直播间，仅VIP用户，同行，学员可见');
    expect(members(7)).toEqual([]);
  });
});

describe('a host', () => {
  test('without a microphone does not go on air', async () => {
    playPermission('RECORD_AUDIO', 'denied');
    await renderScreen('LivePusherPageView', { roomID: 12, is_pusher: true });
    await press('开始直播');
    await screen.findByText('无麦克风权限，请打开后重试');
    // Status 1 is an announced session, so the refusal must come before the server is told to
    // begin.
    expect(room(12).broad_status).toBe(1);
  });

  test('who gets no address to take over with is told so, and can try again', async () => {
    // An answer that counts as a success but holds no address. It applies to one request, so the
    // second attempt gets the server's own answer.
    next(beginLiveRoomApi, { code: 0, data: null });
    await renderScreen('LivePusherPageView', { roomID: 13, is_pusher: true, continuePlay: true });
    await screen.findByText('未获取到推流地址，请重试');
    await press('开始直播');
    await screen.findByLabelText('聊天内容');
    // Viewers connect again when they hear of the host: at the join, and now that there is a stream.
    await waitFor(() => expect(sent(13)).toMatchObject([{ type: 9 }, { type: 9 }]));
    // The camera and all players connect anew for another network or one that had gone, not for a better one.
    for (const network of ['WIFI', 'CELLULAR', 'NONE', 'CELLULAR'] as const)
      await act(async () => playNetwork(network));
    // The four reports of the network add two messages to the two from before: 2 + 2 = 4.
    // Connecting again at each report would make it 6.
    await waitFor(() => expect(sent(13)).toHaveLength(4));
  });

  test('starts an announced session, which reminds those who asked for it', async () => {
    room(12).reminded.add(3);
    await renderScreen('MyLiveListPage');
    await pressIn('session 12', '开始直播');
    // Waits for the camera page, because the list it came from has a button with the same label.
    await screen.findByText('镜头翻转');
    await press('开始直播');
    await screen.findByLabelText('聊天内容');
    expect(room(12).broad_status).toBe(2);
    expect(noticesOf(currentWorld(), 3)[0]?.title).toBe('您预约的直播开始了');
  });

  test('answers a wish, and mutes who sent it only with the right and when the server does', async () => {
    await host();
    const { stock_code } = room(13).offered[0]?.goods ?? {};
    // The wish carries the code of goods that the room really offers. The explanation started from
    // it must name the same code in its message of type 4.
    await arrive(13, 6, { type: 7, goods_name: '求讲解1号商品', goods_info: { stock_code, sort: 1 } });
    await pressFirst('求讲解1号商品');
    await press('讲解');
    await screen.findByTestId('explained');
    await waitFor(() => expect(sent(13).at(-1)).toMatchObject({ type: 4, stock_code }));

    // Takes the right away for the first press alone. After the restore the same name brings up
    // the mute button, so the right is looked up anew and not kept from the first press.
    const isAdmin = jest.spyOn(SessionStore, 'isBossAdmin').mockResolvedValue(false);
    await userEvent.press(screen.getByText(/陈曼/));
    expect(screen.queryByText('禁言')).toBeNull();
    isAdmin.mockRestore();
    await userEvent.press(screen.getByText(/陈曼/));
    // Code 0 says that the request went well, yet `result` says that nobody was muted. The app has
    // to look at both; the second press then gets the real mute.
    next(muteOrForbidUserApi, { code: 0, data: { result: false } });
    await press('禁言');
    await screen.findByText('操作失败，请重试');
    await press('禁言');
    await screen.findByText('取消禁言');
    expect(room(13).measures).toContainEqual({ userId: 6, type: 2 });
  });

  test('explains goods to the room also when the answer was lost', async () => {
    await host();
    await press('直播商品');
    // No answer comes back, which must not be taken for a refusal: the card and the message of
    // type 4 have to follow all the same.
    next(explainGoodsApi, 'lost');
    await pressFirst('讲解');
    await screen.findByTestId('explained');
    await waitFor(() => expect(sent(13).at(-1)).toMatchObject({ type: 4 }));
  });

  test('takes goods off sale for the room also when the answer was lost', async () => {
    await host();
    await press('直播商品');
    next(upOrDownLiveGoodsApi, 'lost');
    await pressFirst('下架');
    await screen.findByText('上架');
    // Type 6 tells the room that goods went off sale. It has to be sent although the host never
    // heard the answer.
    expect(sent(13).at(-1)).toMatchObject({ type: 6 });
    expect(screen.queryByText('下架失败')).toBeNull();
  });

  test('does not hear the own broadcast on the page of the explained goods', async () => {
    room(13).explained = room(13).offered[0]?.goods;
    await host();
    await pressIn('explained', /讲解中/);
    // Waits for the end of the loaded page. Without this the check below would also pass on a page
    // that is still empty.
    await screen.findByText('已经到底了~');
    expect(screen.queryByText('直播中')).toBeNull();
  });

  test('sees that the explained goods are sold on the market, and that the session was ended elsewhere', async () => {
    const [offer] = room(13).offered;
    room(13).explained = offer?.goods;
    await host();
    // One piece goes from sellable to sold through the stock and not through the room, so the card
    // has to learn of it by asking.
    const sold = { goods_id: offer?.goods.id ?? 0, count: 1, from: 'sellable', to: 'sold' } as const;
    await act(async () => void moveStock({ world: currentWorld() }, { entry: '销售开单' }, [sold]));
    await within(await screen.findByTestId('explained')).findByText('已售罄');
    await press('直播商品');
    await press('商品管理');
    await expectScreen('LiveGoodsListPage');
    // The session ends while another page lies on top. Going back must lead to the figures and not
    // to a room that is no longer on air.
    room(13).broad_status = -1;
    await act(async () => goBack());
    await expectScreen('LiveDataPage');
  });

  test('stops explaining goods that cannot be had any more, but not for a lost answer', async () => {
    room(13).explained = room(13).offered[0]?.goods;
    await host();
    await screen.findByTestId('explained');
    const requests = jest.spyOn(globalThis, 'fetch');
    const told = jest.spyOn(ToastBox, 'show');
    // Two answers in a row: the first request gets through to nobody and must leave the card
    // alone, the second is told that the goods are gone and must remove it.
    next(getCommercialDetailV2, 'unreachable', { code: 40001, message: '商品已失效' });
    await waitFor(() => expect(screen.queryByTestId('explained')).toBeNull(), { timeout: 12_000 });
    // Just the refusal is shown to the host; the failed request before it stays silent. The calls
    // are read before `mockRestore`, which clears them.
    expect(told.mock.calls).toEqual([['商品已失效']]);
    told.mockRestore();
    // Exactly the two scripted requests: once the goods are known to be gone, the app stops asking
    // for them.
    expect(requests.mock.calls.filter(([url]) => String(url).includes('v2/merchant-trade/detail'))).toHaveLength(2);
    requests.mockRestore();
    expect(sent(13).at(-1)).toMatchObject({ type: 5 });
    await waitFor(() => expect(room(13).explained).toBeUndefined());
  });

  test('without a role in the room is offered no follow of the own shop', async () => {
    // Shop 101 is the host's own, but the answer names no role. The app has to tell by the shop's
    // id that a follow makes no sense.
    next(getLiveRoomDetailApi, { code: 0, data: { id: 13, broad_status: 2, broad_group_id: 'live_13', shop_id: 101 } });
    await host();
    expect(screen.queryByText('关注')).toBeNull();
  });

  test('lifts one mute, and the others stay in the list', async () => {
    room(13).measures = [6, 2].map((userId) => ({ userId, type: 2 }));
    await host();
    for (const name of ['更多', '禁言与拉黑', /^禁言列表/]) await press(name);
    await pressFirst('取消禁言');
    await waitFor(() => expect(screen.getAllByText('取消禁言')).toHaveLength(1));
  });

  test('steps down for a later device, without ending the session', async () => {
    await host();
    // The key carries a time far ahead, which makes its sender the later device. The earlier one
    // gives way and leaves the session running, since the other goes on with it.
    await arrive(13, 2, { type: 9, key: '2099-01-01 00:00:001' });
    await screen.findByText('当前直播间有其他设备进行直播，您已被强制退出直播间');
    expect(screen.queryByLabelText('关闭直播间')).toBeNull();
    expect(room(13).broad_status).toBe(2);
  });

  test('who goes on air with a second phone leaves the first one silent, which says why', async () => {
    // Lets the twelve seconds below pass without real waiting.
    jest.useFakeTimers();
    await host();
    const { userId, shopId } = findSession((await SessionStore.getToken()) ?? '') as Session;
    // A second session for the same user and shop, bound to another phone, is what puts the first
    // phone's login out of use.
    bindSession(openSession({ userId, shopId, staff: null }), 'another phone');
    await act(() => jest.advanceTimersByTimeAsync(12_000));
    await screen.findByText('您的账号已在其他设备登录，请重新登录');
    await screen.findByText('当前直播间有其他设备进行直播，您已被强制退出直播间');
    expect(room(13).broad_status).toBe(2);
  });

  test('can end the session only after the countdown, and not by a swipe, and then reads its figures', async () => {
    await host();
    // With the gesture on, a swipe back would get round the countdown.
    expect(navigationRef.value?.getCurrentOptions()).toMatchObject({ gestureEnabled: false });
    await press('关闭直播间');
    // The button can be pressed while it still counts, but the session must stay on air. The later
    // search matches the whole label, so it finds the button once the count has gone from it; the
    // timeout leaves room for the five seconds.
    await press('关闭直播(5S)');
    expect(room(13).broad_status).toBe(2);
    await userEvent.press(await screen.findByText('关闭直播', {}, { timeout: 8000 }));
    await expectScreen('LiveDataPage');
    expect(room(13).broad_status).toBe(-1);
  });
});

describe('a shop', () => {
  test('applies for a private session, which needs no review', async () => {
    playPhotos([{}]);
    await renderScreen('LiveApplyPage');
    await screen.findByText('更换封面');
    await press('提交申请');
    await screen.findByText('请上传海报！');
    await press('上传海报');
    await press('拍照');
    await screen.findByLabelText('删除海报');
    await type('请输入目标销售金额', '0.50');
    await type('请输入直播预期商品数量', '1500');
    await press(/预期开播时间/);
    await press('确认');
    await pressFirst('私密直播(免审核)');
    await type(/请输入直播介绍/, '老客专场');
    await press('提交申请');
    // Status 1 at once shows that the private session skips the review. The 1,500 goods typed in
    // are cut to 1,000, and the sales target stays in yuan, with 0.50 kept as 0.5, unlike goods
    // prices, which are kept in cents.
    await waitFor(() =>
      expect(room(17)).toMatchObject({ broad_status: 1, target_sale_price: 0.5, target_goods_count: 1000 }),
    );
  });

  test('plans its session from now on, also on a form that stayed open overnight', async () => {
    await renderScreen('LiveApplyPage');
    await screen.findByText('更换封面');
    // The form is loaded at the real time, and then the clock stands still a day later. A start
    // planned from the time of loading would lie in the past; it must be thirty minutes after the
    // new time, in China's time zone.
    const later = Date.now() + 24 * 3600_000;
    const clock = jest.spyOn(Date, 'now').mockReturnValue(later);
    await press(/预期开播时间/);
    await press('确认');
    await screen.findByText(nowInChina(later).add(30, 'minute').format('YYYY-MM-DD HH:mm'));
    clock.mockRestore();
  });

  test('shares a session with a link that its own name cannot bend', async () => {
    // The name contains the characters that separate and end the parameters of a link. Unescaped,
    // it would add an `id=9` of its own and cut off the rest; escaped it reads `A%26id=9%23`, and
    // the real id stays at the end.
    Object.assign(currentWorld().shops[0] ?? {}, { shop_name: 'A&id=9#', nickname: 'A&id=9#' });
    answerHost('WeChat', 'shareWebpage', async () => ({ errCode: 0 }));
    await watch();
    next(getUserCertification, { after: new Promise((resolve) => setTimeout(resolve, 300)) });
    await press('分享');
    await press('微信好友');
    await screen.findByText(/分享了直播间/);
    const [card] = hostCalls.find(({ method }) => method === 'shareWebpage')?.args ?? [];
    expect(card).toMatchObject({
      title: 'Velquor直播-拾光名品',
      webpageUrl: expect.stringMatching(/username=A%26id=9%23&invite_code=\w+&id=1$/),
    });
  });

  test('keeps a refused edit, and has the saved one reviewed', async () => {
    await renderScreen('LiveApplyPage', { id: 11 });
    await fireEvent.changeText(await screen.findByLabelText('直播介绍'), '春季专场');
    await press('返回');
    await press('继续填写');
    // Refuses the first save. The second one is pressed without typing again, so the text found in
    // the record shows that the form kept it.
    next(updateLiveRoomInfo, { code: 140001, message: '排期已满' });
    await press('保存');
    await screen.findByText('排期已满');
    await press('保存');
    await waitFor(() => expect(room(11).desc).toBe('春季专场'));
    // Lets the time for the review go by in the simulated world; then the session must count as
    // announced again.
    passTime();
    expect(room(11).broad_status).toBe(1);
  });

  test('cannot save a session that has not loaded', async () => {
    next(getLiveDetail, 'unreachable');
    await renderScreen('LiveApplyPage', { id: 11 });
    await screen.findByText('重新加载');
    expect(screen.queryByText('保存')).toBeNull();
  });

  test('adds goods with a price; a refusal is no success', async () => {
    room(12).offered = [];
    await renderScreen('AddLiveGoodsPage', { liveId: 12 });
    const rows = await screen.findAllByTestId('stock');
    // Takes the first row that is not sold out.
    await userEvent.press(rows.find((row) => !within(row).queryByText('已售罄')) as never);
    await fireEvent.changeText(await screen.findByLabelText('售价(元)'), '8800');
    next(addLiveGoods, { code: 140001, message: '请稍后再试' });
    await press('添加并上架');
    await screen.findByText('请稍后再试');
    await press('添加并上架');
    await screen.findByText('添加成功！');
    // A single offer shows that the refused attempt added nothing. The 8,800 yuan typed in are
    // 880,000 cents, and status 1 means on sale, as the button promised.
    expect(room(12).offered).toMatchObject([{ sort: 1, status: 1, goods: { peer_price: 880_000 } }]);
  });

  test('sorts and filters its stock, and adds several at once', async () => {
    room(12).offered = [];
    await renderScreen('AddLiveGoodsPage', { liveId: 12 });
    await press('批量添加');
    await userEvent.press((await screen.findAllByTestId('stock')).at(-1) as never);
    await press('取消');
    // A new list ends the marks of the old one, whose prices may be old too.
    await press('默认排序');
    await press('按同行价');
    await press('筛选');
    await press('箱包');
    await press('确定');
    const bags = currentWorld().goods.filter(({ shop_id, category_id }) => shop_id === 101 && category_id === 1);
    await press('批量添加');
    const rows = (await screen.findAllByTestId('stock')).filter((row) => !within(row).queryByText('已售罄'));
    for (const row of rows.slice(0, 2)) await userEvent.press(row);
    // The number on the button must count the two rows marked just now. A mark left over from the
    // list before would make it 3.
    await press('确认添加（2）');
    await press('仅添加');
    await screen.findByText('添加成功！');
    // Works out the expected goods from the world: bags of the own shop that are in stock, dearest
    // first. Both added offers must carry these prices and, as they were added without being put
    // on sale, status 0.
    const dearest = bags
      .filter(({ available_stock_num }) => available_stock_num > 0)
      .map(({ peer_price }) => peer_price)
      .sort((one, other) => other - one);
    expect(room(12).offered).toMatchObject(
      dearest.slice(0, 2).map((peer_price) => ({ status: 0, goods: { peer_price, category_id: 1 } })),
    );
  });

  test('sends the goods that it adds back whole, with the fields that hold nothing but without a hidden price', async () => {
    // The empty cargo number has to travel as `null` and not be dropped. The other row's price of
    // `-` means that it is hidden; it must be left out, as it is no amount.
    const row = { id: 9, stock_code: 'VQ9', goods_title: '无货号的包', peer_price: 100, cargo_number: null };
    const hidden = { id: 8, stock_code: 'VQ8', goods_title: '看不到价格的包' };
    next(getGoodsList, { code: 0, data: { data: [row, { ...hidden, peer_price: '-' }], last_page: 1 } });
    await renderScreen('AddLiveGoodsPage', { liveId: 12 });
    await press('批量添加');
    await press(/无货号的包/);
    await press(/看不到价格的包/);
    await press('确认添加（2）');
    const requests = jest.spyOn(globalThis, 'fetch');
    await press('仅添加');
    const [, init] = requests.mock.calls.find(([url]) => String(url).includes('live-goods/add')) ?? [];
    expect(JSON.parse(String(init?.body)).goods_stock).toEqual([
      { ...row, sel: true, status: 0 },
      { ...hidden, sel: true, status: 0 },
    ]);
    requests.mockRestore();
  });

  test('renumbers goods, and takes all off sale and back on', async () => {
    // Reads one field of all offers in the room's own order, so a change can be compared as a
    // whole.
    const column = (key: 'sort' | 'status') => room(12).offered.map((offer) => offer[key]);
    await renderScreen('LiveGoodsListPage', { liveId: 12 });
    await pressIn('goods 1', '改序号');
    await fireEvent.changeText(await screen.findByLabelText('序号'), '3');
    await press('确定修改');
    // The numbers are swapped and not shifted: 1, 2, 3 becomes 3, 2, 1, whereas closing the gap
    // would give 3, 1, 2.
    await waitFor(() => expect(column('sort')).toEqual([3, 2, 1]));
    // The order matters: taking everything off sale (status 9) fills the tab from which the second
    // round puts it back on sale (status 1).
    for (const [tab, action, status] of [
      ['出售中', '全部下架', 9],
      ['待上架', '全部上架', 1],
    ] as const) {
      await pressFirst(tab);
      await press(action);
      await screen.findByText(/所有商品？/);
      // The page and the question share the label; the last one belongs to the question and
      // confirms it.
      await userEvent.press(screen.getAllByText(action).at(-1) as never);
      await screen.findByText('暂无商品');
      expect(column('status')).toEqual([status, status, status]);
    }
  });

  test('waits for the rows after a change, and loses no change that is confirmed meanwhile', async () => {
    const { promise, resolve } = Promise.withResolvers<void>();
    await renderScreen('LiveGoodsListPage', { liveId: 12 });
    await pressIn('goods 1', '删除');
    // Set after the page has loaded, so it holds back the loading that follows the first deletion.
    // The second deletion is then confirmed while the rows are still on their way, and it must go
    // out all the same: three offers become two and then one.
    next(getLiveGoodsList, { after: promise });
    await press('确定删除');
    await waitFor(() => expect(room(12).offered).toHaveLength(2));
    await pressIn('goods 2', '删除');
    expect(screen.getByLabelText('加载中')).toBeOnTheScreen();
    await press('确定删除');
    await waitFor(() => expect(room(12).offered).toHaveLength(1));
    await act(async () => resolve());
    await waitFor(() => expect(screen.queryByLabelText('加载中')).toBeNull());
    expect(screen.getAllByTestId(/^goods /)).toHaveLength(1);
  });

  test('takes an authentication back', async () => {
    const listing = listingOf(currentWorld(), room(12).offered[0]?.goods as never);
    // Starts with the service switched on, so that pressing the option takes it away and sends 0.
    listing.service = 1;
    await renderScreen('LiveGoodsListPage', { liveId: 12 });
    await pressIn('goods 1', '改价');
    await pressFirst('赠送图片鉴定');
    await press('确定');
    await waitFor(() => expect(listing.service).toBe(0));
  });

  test('asks for the orders of each tab as the list of all orders does', async () => {
    const requests = watchRequests();
    await renderScreen('LiveOrderListPage', { liveId: 13 });
    for (const tab of ['待付款', '待发货', '待收货']) await pressFirst(tab);
    await waitFor(() => expect(requests(orderListInside)).toHaveLength(4));
    // The first tab loads on opening, which makes four requests with the three presses. Two tabs
    // send their status as a list and the last one as a plain value; the empty object accepts any
    // first request.
    expect(requests(orderListInside)).toMatchObject([{}, { 'status[]': '0' }, { 'status[]': '1' }, { status: '2' }]);
  });

  test('changes the price of an unpaid order', async () => {
    await renderScreen('LiveOrderListPage', { liveId: 13 });
    await press('修改价格');
    await fireEvent.changeText(await screen.findByLabelText('售价(元)'), '5000');
    await press('确定');
    // The list shows 50 yuan less than the 5,000 typed in, while the order itself keeps the full
    // price as 500,000 cents. Both are checked, as they are different figures.
    await screen.findByText('¥4,950');
    expect(sampleOrder(currentWorld(), 'soldUnpaid').unit_price).toBe(500_000);
  });

  test.each([
    ['a price', ['修改价格', '确定']],
    ['a cancellation', ['取消订单', '确定取消']],
  ])('whose buyer was faster than %s sees what has become of the order', async (_, [open = '', confirm = '']) => {
    await renderScreen('LiveOrderListPage', { liveId: 13 });
    await press(open);
    await screen.findByText(confirm);
    // The payment arrives when the question is already open, so the confirmation is refused. The
    // question must close and the row must be loaded again with what can be done for a paid order.
    sampleOrder(currentWorld(), 'soldUnpaid').status = 2;
    await press(confirm);
    await waitFor(() => expect(screen.getAllByText('修改物流信息')).toHaveLength(2));
    expect(screen.queryByText(confirm)).toBeNull();
  });
});

// In each case `open` brings the screen to where the taps can send the change, `count` reads the
// world, and `change` is the difference that one sending makes: 1 for goods added, -1 for a
// session deleted. A change made twice would show as another difference where `count` adds up
// rows.
testSending([
  {
    name: 'adding goods to a room',
    async open() {
      room(12).offered = [];
      await renderScreen('AddLiveGoodsPage', { liveId: 12 });
      const rows = await screen.findAllByTestId('stock');
      await userEvent.press(rows.find((row) => !within(row).queryByText('已售罄')) as never);
      await fireEvent.changeText(await screen.findByLabelText('售价(元)'), '8800');
    },
    taps: ['添加并上架'],
    edit: () => setPrice('8900'),
    isHarmless: true,
    endpoint: addLiveGoods,
    count: () => ({ offered: room(12).offered.length }),
    change: { offered: 1 },
    done: '添加成功！',
  },
  {
    name: 'changing a live price',
    async open() {
      await renderScreen('LiveGoodsListPage', { liveId: 12 });
      await pressIn('goods 1', '改价');
      await setPrice('9001');
    },
    taps: ['确定'],
    edit: () => setPrice('9002'),
    isHarmless: true,
    endpoint: updateLiveGoodsPrice,
    // A new price adds no record, so the test is turned into a number: 0 before, and 1 once the
    // price is 900,100 cents. The edited 9,002 yuan would not count.
    count: () => ({ dearer: Number(room(12).offered[0]?.goods.peer_price === 900_100) }),
    change: { dearer: 1 },
    done: '¥9,001',
  },
  {
    name: 'changing the price of a live order',
    async open() {
      await renderScreen('LiveOrderListPage', { liveId: 13 });
      await press('修改价格');
      await setPrice('5000');
    },
    taps: ['确定'],
    edit: () => setPrice('5001'),
    isHarmless: true,
    endpoint: updateLiveOrderPrice,
    count: () => ({ changed: Number(sampleOrder(currentWorld(), 'soldUnpaid').unit_price === 500_000) }),
    change: { changed: 1 },
    // The price alone is not enough: the dialog's field must be gone as well. The list shows 4,950
    // for the 5,000 typed in.
    done: () => !screen.queryByLabelText('售价(元)') && Boolean(screen.queryByText('¥4,950')),
  },
  {
    name: 'cancelling a live order',
    open: () => renderScreen('LiveOrderListPage', { liveId: 13 }),
    taps: ['取消订单', '确定取消'],
    isHarmless: true,
    endpoint: closeOrderInside,
    count: () => ({ closed: Number(sampleOrder(currentWorld(), 'soldUnpaid').status === 5) }),
    change: { closed: 1 },
    done: '已关闭',
  },
  {
    name: 'deleting a session',
    open: () => renderScreen('MyLiveListPage'),
    taps: ['删除', '确定删除'],
    isHarmless: true,
    endpoint: deleteLive,
    count: () => ({ sessions: rooms(currentWorld()).length }),
    change: { sessions: -1 },
    // The row of session 13 shows that the list is there. Without it, an empty or loading list
    // would pass for a successful deletion of session 16.
    done: () => Boolean(screen.queryByTestId('session 13')) && !screen.queryByTestId('session 16'),
  },
  {
    name: 'ending a session from the list',
    open: () => renderScreen('MyLiveListPage'),
    taps: ['结束直播', '结束直播'],
    isHarmless: true,
    endpoint: closeLive,
    count: () => ({ ended: Number(room(13).broad_status === -1) }),
    change: { ended: 1 },
    // Here too the row must still stand, as an ended session stays in the list and loses just the
    // button that ends it.
    done: () => Boolean(screen.queryByTestId('session 13')) && !screen.queryByText('结束直播'),
  },
]);
