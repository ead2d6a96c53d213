import { next } from '@platform/answer';
import { noticesOf } from '@platform/chat/records';
import { daysAgo } from '@platform/clock';
import type { SampleAccount } from '@platform/login';
import { collections, footprints, listingOf, offers, takeOffMarket } from '@platform/market/records';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { sumBy } from 'es-toolkit/math/sumBy';
import { determinIfCanBuyLiveGoods } from '@/core/api';
import { buildSettings } from '@/core/config';
import { formatFullTime } from '@/core/format/time';
import * as sizes from '@/core/media/size';
import { goBack } from '@/core/navigation/navigation';
import { isSpinning } from '@/core/request/spinner';
import { hostCalls } from '@/host/hostModule';
import { collectGoodsAction, getMoreProduct, tradeOffer } from '../api';
import { plainGoods } from '../testing';
import type { GoodsDetailViewParams } from '../types';
import { ActivityView } from './ActivityView';

async function openGoods(as?: SampleAccount, params?: Partial<GoodsDetailViewParams>) {
  await renderScreen('MyGoodsDetailView', { stock_code: plainGoods().stock_code, ...params }, { as });
  await screen.findByText('商品信息');
}
const expectScreen = (name: string, params?: object) =>
  waitFor(() => expect(shownScreen()).toMatchObject({ name, ...(params && { params }) }));

afterEach(() => jest.restoreAllMocks());

testSending([
  {
    name: 'an offer',
    async open() {
      await openGoods();
      await press('议价');
      await type('输入出价', '1234.5');
    },
    taps: ['提交出价'],
    edit: () => type('输入出价', '9'),
    endpoint: tradeOffer,
    count: () => ({
      offers: offers(currentWorld()).length,
      fen: sumBy(offers(currentWorld()), (one) => one.report_price),
    }),
    change: { offers: 1, fen: 123_450 },
    done: '出价成功',
    // It ends in a chat, which sends the offer's card each time it is opened so.
    isOwnView: true,
  },
  {
    name: 'collecting',
    open: () => openGoods('dealer'),
    taps: ['收藏'],
    isHarmless: true,
    endpoint: collectGoodsAction,
    count: () => ({ collected: collections(currentWorld()).length }),
    change: { collected: 1 },
    done: '已收藏',
  },
]);

test('an offer needs an amount, goes out in fen, and reaches the chat in yuan', async () => {
  await openGoods();
  await press('议价');
  await type('输入出价', '0');
  await press('提交出价');
  expect(screen.getByText('请输入您的出价')).toBeOnTheScreen();
  await type('输入出价', '.5');
  await press('提交出价');
  const isProduct = { cmd: 'product_card', price: '0.5', stockCode: plainGoods().stock_code, name: '拾光名品' };
  await expectScreen('ChatView', { convId: 'velquor_6', isProduct });
  await act(() => goBack());
  await press('议价');
  await screen.findByText('您的最高出价 ¥0.5');
  expect(offers(currentWorld())[0]).toMatchObject({ report_price: 50, user_id: 1 });
  expect(noticesOf(currentWorld(), 6)[0]).toMatchObject({
    content: expect.stringContaining('出价 ¥0.5'),
    redirect_params: expect.stringContaining('MyBid'),
  });
  await screen.unmount();
  await renderScreen('MyBid', { type: 2 }, { as: 'peer' });
  expect(await screen.findByText(/^对方出价.*0\.50$/)).toBeOnTheScreen();
});

test.each<[SampleAccount, string, string]>([
  ['trainee', '议价', '暂无权限'],
  ['peer', '议价', '不能对自己发布的商品进行议价~'],
  ['dealer', '议价', '您已经出价5次了，不能再出价了~'],
  ['staff', '立即购买', '暂无此功能权限，请联系管理员开通权限'],
])('the %s taps %s and reads why not', async (as, button, refusal) => {
  const offer = { user_id: 8, goods_id: plainGoods().id, report_price: 100, created_at: daysAgo(1) };
  offers(currentWorld()).push(...[91, 92, 93, 94, 95].map((id) => ({ ...offer, id })));
  await openGoods(as);
  await press(button);
  expect(await screen.findByText(refusal)).toBeOnTheScreen();
});

test.each<[SampleAccount, string, string, (() => object)?]>([
  ['owner', '立即购买', 'OrderCreateInsidePage', () => ({ stock_code: plainGoods().stock_code })],
  ['buyer', '立即购买', 'NameIdentifyPage'],
  ['owner', '联系卖家', 'ChatView', () => ({ goodsInfo: { cmd: 'goods_card', stockCode: plainGoods().stock_code } })],
  ['owner', '销售开单', 'NoWearhouseOpenOrder', () => ({ extra: { title: plainGoods().goods_title } })],
  ['peer', '库存详情', 'ErpGoodsDetail', () => ({ id: plainGoods().id })],
])('the %s taps %s and gets to %s', async (...[as, button, name, params]) => {
  await openGoods(as);
  await press(button);
  await expectScreen(name, params?.());
});

test.each<[who: string, SampleAccount, offered: string, withheld: string]>([
  ['who has no shop', 'buyer', '下载转发', '销售开单'],
  ['the seller', 'peer', '库存详情', '联系卖家'],
])('%s (%s) is offered %s, but not %s', async (_, as, offered, withheld) => {
  await openGoods(as);
  await screen.findByText(offered);
  await act(async () => undefined);
  expect(screen.queryByText(withheld)).toBeNull();
});

test.each<[SampleAccount, string]>([
  ['owner', 'download-img'],
  ['dealer', 'pre-mark'],
])('the %s downloads pictures in the style %s', async (as, style) => {
  await openGoods(as);
  await press('下载转发');
  await screen.findByText(/^选择转发图片\(\d\/9\)$/);
  expect(shownScreen()?.params).toMatchObject({
    images: expect.arrayContaining([`${plainGoods().front_pic}?x-oss-process=style/${style}`]),
  });
});

test('from a live room buying asks the room first, and the room hears once that the page has closed', async () => {
  const whenBack = jest.fn();
  await openGoods('owner', { live_broadcast_id: 1, whenBack, notShowBid: 1 });
  expect(screen.queryByText('议价')).toBeNull();
  next(determinIfCanBuyLiveGoods, { code: 0, data: { result: false, message: '主播不能购买' } });
  await press('立即购买');
  await screen.findByText('主播不能购买');
  await press('立即购买');
  await expectScreen('OrderCreateInsidePage', { liveId: 1 });
  await act(async () => goBack());
  expect(whenBack).not.toHaveBeenCalled();
  await press('直播中');
  await waitFor(() => expect(whenBack).toHaveBeenCalledTimes(1));
});

test('who may not buy in a live room may not do so on the goods page that it opens', async () => {
  await openGoods('buyer', { live_broadcast_id: 1 });
  await press('立即购买');
  await screen.findByText(/完成同行认证或学员认证后/);
  expect(shownScreen()?.name).toBe('MyGoodsDetailView');
});

test('a visit counts once and leaves a footprint; goods taken down meanwhile show as gone', async () => {
  const world = currentWorld();
  const goods = plainGoods();
  const { views } = listingOf(world, goods);
  await openGoods('dealer');
  await press('立即购买');
  await expectScreen('OrderCreateInsidePage');
  takeOffMarket({ world }, goods);
  await act(async () => goBack());
  expect(await screen.findByText('商品不存在或已删除')).toBeOnTheScreen();
  expect(listingOf(world, goods).views).toBe(views + 1);
  expect(footprints(world)[0]).toMatchObject({ user_id: 8, goods_id: goods.id });
});

test('franchise goods go out as a card of the mini-program, cut to five by four', async () => {
  jest.spyOn(sizes, 'getSize').mockResolvedValue({ width: 1000, height: 1000 });
  await openGoods('owner', { is_france: 1 });
  await press('分享');
  await press('微信好友');
  const { stock_code, front_pic } = plainGoods();
  await waitFor(() =>
    expect(hostCalls.find(({ method }) => method === 'shareMiniProgram')?.args[0]).toMatchObject({
      userName: buildSettings.shopSetUpMiniProgram,
      path: `pages/index/check?scene=id%3D${stock_code}%26t%3D2%26uid%3D1`,
      thumbImageUrl: `${front_pic}?x-oss-process=image/crop,x_0,y_100,w_1000,h_800`,
    }),
  );
});

test('a timed sale tells once when it begins and once when it is over', async () => {
  jest.useFakeTimers();
  const onTimeEnd = jest.fn();
  const at = (seconds: number) => formatFullTime(Date.now() + seconds * 1000);
  const config = { id: 1, active_start_time: at(5), active_end_time: at(20) };
  const data = { id: 1, stock_code: 'VQ1', peer_price: 123_456, merchant_goods_active_config: config };
  await render(<ActivityView data={data} onTimeEnd={onTimeEnd} />);
  expect(screen.getByText('1,234.56')).toBeOnTheScreen();
  const toldAfter = async (seconds: number) => {
    await act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
    return onTimeEnd.mock.calls.length;
  };
  expect([await toldAfter(3), await toldAfter(10), await toldAfter(10), await toldAfter(90)]).toEqual([0, 1, 2, 2]);
  jest.useRealTimers();
});

test('received offers lead to a chat with the bidder', async () => {
  await renderScreen('MyBid', { type: 2 });
  await press('联系买家');
  await expectScreen('ChatView', { convId: 'velquor_8', goodsInfo: { cmd: 'goods_card' } });
});

test('slow similar goods leave the detail free', async () => {
  const asked = watchRequests();
  let release = () => {};
  const opening = openGoods();
  next(getMoreProduct, {
    after: new Promise<void>((resolve) => {
      release = resolve;
    }),
  });
  await opening;
  await waitFor(() => expect(asked(getMoreProduct)).toHaveLength(1));
  await waitFor(() => expect(isSpinning()).toBe(false));
  await act(async () => release());
  await screen.findByText('更多相似商品');
});
