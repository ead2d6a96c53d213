/*
 * Runs the estimate screens against a simulated platform: a test renders a screen, presses and
 * types as a user would, then checks the display, the current route or the platform's records.
 * Those records live in `currentWorld()`, and some tests change them to play the estimator's part.
 * `next` sets the answer of one endpoint in advance. `orderAgain` and `takeFurtherPhoto` bring a
 * form to the point of sending and also serve as starting points for the shared sending tests.
 */
import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { estimates, photoRequest, sampleEstimate } from '@platform/estimates/records';
import { currentWorld } from '@platform/server';
import { leaveApp, renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { goBack } from '@/core/navigation/navigation';
import type { AppRoutes } from '@/core/navigation/routes';
import { resetTapClock } from '@/core/tap';
import { getStylePrices } from '@/features/recognition/api';
import { getPriceEstimatePayInfo, priceEstimateListData, submitAddRecord, submitPriceEstimateOrder } from './api';
import { fprocess } from './form/rules';

/**
 * Looks the record up in the current world at each call and returns the live object, so a test
 * that alters it changes what the screens load next. The state's type is taken from
 * `sampleEstimate`, which keeps misspelt states from compiling.
 */
const sample = (state: Parameters<typeof sampleEstimate>[1]) => sampleEstimate(currentWorld(), state);

/**
 * Opens a new form filled from an earlier order. Waiting for the year code makes sure that the
 * earlier data has arrived before a test presses anything.
 */
async function orderAgain() {
  await renderScreen('NewPriceEstimateView', {
    category_id: 1,
    c_id: 1,
    brand_id: 259,
    orderId: sample('official').id,
  });
  await screen.findByText('B刻 2023');
}

test('an estimate begun from an earlier one is ordered, paid and answered', async () => {
  await orderAgain();
  await press('提交估价');
  await press('去付款');
  await userEvent.press(await screen.findByRole('checkbox'));
  await press('去支付');
  await screen.findByText('待估价');
  // The order stays at '待估价' until the clock moves on. The last record is then the one just
  // ordered, and its status 3 is `estimateStatus.done`.
  passTime(10);
  expect(estimates(currentWorld()).at(-1)).toMatchObject({
    status: 3,
    valuation_merchant: {
      type: 2,
      degree: 980,
      official_color_name: '37 金棕',
      official_size_name: '25',
      year_code_id: { id: 2023 },
    },
  });
  // After the restart the result is opened by id alone, so it can't lean on what the earlier
  // screens held.
  await leaveApp('restart');
  await renderScreen('PriceEstimateResultView', { orderNum: estimates(currentWorld()).at(-1)?.id ?? 0 });
  await press('估价告知书');
  await screen.findByText('Velquor 估价告知书');
});

test('without a category the chooser asks for one, and offers the brand with official tables', async () => {
  await renderScreen('ValuationSelectBrand');
  await press('箱包');
  // Waits until the chosen category has taken this brand off the list, so that the next press
  // meets the narrowed list.
  await waitFor(() => expect(screen.queryByText('HALVERN/赫尔文')).toBeNull());
  resetTapClock();
  await press('OSTRELLE/奥瑟莉');
  await screen.findByText('年份刻印', { exact: false });
  expect(shownScreen()?.params).toMatchObject({ brand_id: 259, category_id: 1, c_id: 1 });
});

test('who lacks a card hears so before the photos, and takes the one that new users are given', async () => {
  // Not awaited yet, because the card answer on the next line has to be set while the screen is
  // still opening.
  const opening = renderScreen('NewPriceEstimateView', { category_id: 1, c_id: 1, brand_id: 101 }, { as: 'newcomer' });
  // The count is null rather than 0, and the form must still read it as "您有0张". Taking the card
  // later raises the figure to 1.
  next(getPriceEstimatePayInfo, { code: 0, data: { card_num: 1, valuation_card_num: null } });
  await opening;
  await screen.findByText('需1张估价卡，您有0张，暂时无法付款');
  await press('免费领取');
  await screen.findByText('专家估价1次');
  // Picks the third '领取' on the screen, so a different order of the offers would make the test
  // take another card. The cast is needed because an indexed element may be undefined.
  await userEvent.press(screen.getAllByText('领取')[2] as never);
  await press('稍后再说');
  resetTapClock();
  await press('返回');
  await screen.findByText('需1张估价卡，您有1张');
});

test('a second item from the same form is an order of its own', async () => {
  await renderScreen('PriceEstimateView');
  await press('箱包');
  resetTapClock();
  await press('正面整体');
  await waitFor(() => expect(shownScreen()?.name).toBe('IdentificationView'));
  // No camera is used: the test takes the `fetchData` callback from the route's parameters and
  // hands back the slots with an image in each. `act` lets the resulting state changes finish
  // before the next step.
  const camera = shownScreen()?.params as AppRoutes['IdentificationView'];
  const taken = camera?.data?.map((slot) => ({ ...slot, image: 'https://a/1' })) ?? [];
  await act(async () => camera?.fetchData?.(taken, 0, []));
  resetTapClock();
  await press(/^品牌\*/);
  await waitFor(() => expect(shownScreen()?.name).toBe('selectGoodsCat'));
  // The brand is chosen the same way, by calling the picker's `callBack` and then going back as
  // the picker would.
  const picker = shownScreen()?.params as { callBack: (type: number, brand: object) => void };
  await act(async () => {
    picker.callBack(4, { id: 101, name: 'CORVELLE' });
    goBack();
  });
  await press(/^98新/);
  await type(/^请描述瑕疵/, '有划痕');
  // Both rounds send the same form, to which `goBack` returns. The count must reach `before + 1`
  // and then `before + 2`, so the second order may not be mistaken for a repeat of the first.
  const before = estimates(currentWorld()).length;
  for (const count of [1, 2]) {
    resetTapClock();
    await press('提交估价');
    await userEvent.press(await screen.findByRole('checkbox', { name: /同意/ }));
    await press('去支付');
    await waitFor(() => expect(shownScreen()?.name).toBe('PriceEstimateResultView'));
    expect(estimates(currentWorld())).toHaveLength(before + count);
    await act(async () => goBack());
  }
});

// Both values stand for an order without a usable configuration, and the form must still get as
// far as its photo section.
test.each(['', -1] as const)('an earlier order with "%s" for its configuration leads to a form', async (c_id) => {
  await renderScreen('NewPriceEstimateView', { category_id: 1, c_id, brand_id: 101, orderId: sample('range').id });
  await screen.findByText('添加照片');
});

test('the detail shows what the estimator has asked for last', async () => {
  await renderScreen('PriceEstimateResultView', { orderNum: sample('asked').id });
  await screen.findByText(/^估价师留言：请补拍品牌标识/);
  await press('去补图');
  // Puts the new request at the front, matching the newest-first order of the records. The detail
  // must load again on return to show it, as the earlier message was already on screen.
  sample('asked').supplements.unshift({ ...photoRequest(''), remark: '请再拍内衬' });
  resetTapClock();
  await press('返回');
  await screen.findByText('估价师留言：请再拍内衬');
});

test('the first form is left when its category sheet is closed', async () => {
  await renderScreen('PriceEstimateView');
  await press('关闭');
  await waitFor(() => expect(shownScreen()?.name).not.toBe('PriceEstimateView'));
});

test('colour and size go with the main photo', async () => {
  await orderAgain();
  await press('删除正面整体');
  // '37 金棕' is the official colour taken over from the earlier order. It has to vanish together
  // with the photo, and the form must then refuse to be sent.
  expect(screen.queryByText('37 金棕')).toBeNull();
  await press('提交估价');
  await screen.findByText('请完善商品图片');
});

// Each row gives a state, a text that must appear and one that must not. The first is awaited
// before the second is looked for, since on a page that is still loading the absence would prove
// nothing.
test.each([
  ['range', /^￥\d+~￥\d+$/, '去补图'],
  ['refused', '无法估价', /回收专员$/],
  ['asked', '去补图', '估价告知书'],
  ['closed', '已关闭', /^￥|复核/],
] as const)('the detail of an order that is %s', async (state, shown, hidden) => {
  await renderScreen('PriceEstimateResultView', { orderNum: sample(state).id });
  await screen.findByText(shown);
  expect(screen.queryByText(hidden)).toBeNull();
});

test("a tap beside the specialist's card closes it", async () => {
  await renderScreen('PriceEstimateResultView', { orderNum: sample('range').id });
  await press(/回收专员$/);
  await screen.findByText('Velquor回收专员');
  await userEvent.press(screen.getByTestId('mask'));
  await waitFor(() => expect(screen.queryByText('Velquor回收专员')).toBeNull());
});

test('the main photo is half of the progress', () => {
  const slots = (taken: number) =>
    [1, 2, 3, 4, 5].map((id) => ({ id, name: '', image: id <= taken ? 'a' : undefined }));
  // The first photo gives 0.5 and the next three add 0.13 each: 0.63, 0.76, 0.89. A further 0.13
  // would make 1.02, so the fifth photo must end at exactly 1.
  expect([0, 1, 2, 3, 4, 5].map((taken) => fprocess(slots(taken)))).toEqual([0, 0.5, 0.63, 0.76, 0.89, 1]);
});

/**
 * Leaves the form with one photo that has not been sent, which is what makes going back ask a
 * question and gives the sending test something to send.
 */
async function takeFurtherPhoto() {
  await renderScreen('AddPhoto', { order_num: sample('asked').order_number });
  resetTapClock();
  await press('添加照片');
  await waitFor(() => expect(shownScreen()?.name).toBe('IdentificationView'));
  const camera = shownScreen()?.params as AppRoutes['IdentificationView'];
  await act(async () => camera?.fetchData?.([{ name: '其他', image: 'https://a/1' }], 0, []));
}

test('further photos are thrown away only after a question', async () => {
  await takeFurtherPhoto();
  await press('返回');
  await screen.findByText('离开后不会保留已填写的内容，确定离开吗？');
});

test('a grade that the platform has no price for costs "- -", not 0', async () => {
  // The only level in this answer has a grade but no price, so choosing that grade must show a
  // placeholder instead of counting the missing price as 0.
  next(getStylePrices, { code: 0, data: { detail: { id: 1, title: '链条包' }, level: [{ level: 980 }] } });
  await renderScreen('PriceEstimateResultView', { orderNum: sample('waiting').id });
  await press('选择成色');
  await press('98新/A级');
  await screen.findByText('- -');
});

test('an item changed after a lost answer is estimated as it stands', async () => {
  await orderAgain();
  // The first attempt gets no answer, so the form can't know whether an order exists. The text is
  // changed afterwards, and the last record must contain it: repeating the first request unchanged
  // would fail this test.
  next(submitPriceEstimateOrder, 'lost');
  await press('提交估价');
  await press('我知道了');
  await type(/^请描述瑕疵/, '有划痕');
  await press('提交估价');
  await press('已查看，继续提交');
  await waitFor(() => expect(shownScreen()?.name).toBe('PriceEstimateResultView'));
  expect(estimates(currentWorld()).at(-1)?.valuation_merchant.illustrate).toMatch('有划痕');
});

testSending([
  {
    name: 'ordering an estimate',
    open: orderAgain,
    taps: ['提交估价'],
    endpoint: submitPriceEstimateOrder,
    // Counts all orders and those of brand 259 separately, so an order saved under another brand
    // would raise only the first number. As a function it reads the world when called, not when
    // this file loads.
    count: () => ({
      orders: estimates(currentWorld()).length,
      ofBrand: estimates(currentWorld()).filter((one) => one.valuation_merchant.brand_id === 259).length,
    }),
    change: { orders: 1, ofBrand: 1 },
    // Success is a change of route here, while the case below names the text that reports it.
    done: () => shownScreen()?.name === 'PriceEstimateResultView',
    edit: () => type(/^请描述瑕疵/, '有划痕'),
  },
  {
    name: 'sending further photos',
    open: takeFurtherPhoto,
    taps: ['提交补图'],
    endpoint: submitAddRecord,
    count: () => ({ records: sample('asked').supplements.length }),
    change: { records: 1 },
    done: '补图成功',
    edit: () => type('想对估价师说的话（选填）', '有划痕'),
    like: { photos: ['https://a/2'] },
  },
]);

test('all orders that want more photos stand under their tab', async () => {
  // Status 7 is `wantsPhotosAgain`, set before rendering so that the list loads it. It must stand
  // under the same tab as status 6.
  Object.assign(sample('asked'), { status: 7 });
  await renderScreen('PriceEstimateListView');
  await userEvent.press(await screen.findByRole('tab', { name: '待补图' }));
  // Waits for the list to shrink to the single matching order; checking at once could still meet
  // the rows of the previous tab.
  await waitFor(() => expect(screen.getAllByText('再次估价')).toHaveLength(1));
  expect(screen.getByText('去补图')).toBeOnTheScreen();
});

test('a time chip of the list can be taken off, and "重置" counts at once', async () => {
  const asked = watchRequests();
  await renderScreen('PriceEstimateListView');
  // Opens the filter, presses the given names and returns the `start_time` of the request that
  // follows. It waits for the panel to close before counting, and exactly one new request is
  // allowed for each round.
  const startAfter = async (...taps: string[]) => {
    const before = asked(priceEstimateListData).length;
    resetTapClock();
    for (const name of ['筛选', ...taps]) await press(name);
    await waitFor(() => expect(screen.queryByText('重置')).toBeNull());
    expect(asked(priceEstimateListData)).toHaveLength(before + 1);
    return asked(priceEstimateListData).at(-1)?.start_time;
  };
  // The first page must have loaded before anything is counted, or its own request could be taken
  // for the filter's.
  await screen.findAllByText('再次估价');
  expect(await startAfter('近3天', '确定')).toMatch(/ 00:00:00$/);
  // The same chip pressed again is switched off, so no start is sent. '重置' below does the same
  // without '确定'.
  expect(await startAfter('近3天', '确定')).toBeUndefined();
  expect(await startAfter('近7天', '确定')).toBeDefined();
  expect(await startAfter('重置')).toBeUndefined();
});
