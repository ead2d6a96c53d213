/*
 * Tests the buy request screens and their input rules against a simulated platform. A test opens a
 * screen by its route name, presses the texts a user would see, and then checks either the screen
 * or the platform's records, which `currentWorld()` gives direct access to. Records are altered
 * before the screen is rendered, and an answer prescribed with `next` is set before the call it is
 * meant for.
 */
import { next } from '@platform/answer';
import { buyRequests } from '@platform/buyRequests/records';
import { currentWorld } from '@platform/server';
import { playPhotos } from '@test/phone/imagePicker';
import { drawnPictures } from '@test/pictures';
import { renderScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { sumBy } from 'es-toolkit';
import { openCustomUrl } from '@/core/links';
import { frontPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { tap } from '@/features/sales/testing';
import { fill } from '@/features/wallet/testing';
import { answerHost, hostCalls } from '@/host/hostModule';
import { brandIcon } from '@/ui/share/cards';
import { findPublish, getFindDetailList, getFindList, getQuotePhone, quotePublish } from './api';
import { priceInput, readStyle } from './request/rules';

/**
 * Hands out the platform's own quote objects, not copies, so a test can change one before
 * rendering and read the result after sending. An unknown request gives an empty list.
 */
const quotesOn = (id: number) => buyRequests(currentWorld()).find((request) => request.id === id)?.quotes ?? [];

// Surplus decimals are cut off rather than rounded, and a foreign character or a second point ends
// the number: "1a2" keeps 1, not 12. Trailing zeros stay, so that "0.50" can be typed.
test.each([
  ['12.345', '12.34'],
  ['05', '5'],
  ['0.50', '0.50'],
  ['.5', '0.5'],
  ['1a2', '1'],
  ['1.2.3', '1.2'],
])('the price "%s" is kept as "%s"', (typed, kept) => expect(priceInput(typed)).toBe(kept));

// In turn: a broken percent escape, valid JSON that is no object, an object without a series, and
// no parameter at all.
test.each(['%7B%', 'null', '{}', undefined])('the link %p names no style', (item) =>
  expect(readStyle(item)).toBeUndefined(),
);

test('a link shows no picture of another host, and breaks on no odd value', () => {
  // The count is deliberately an object where a number belongs; it has to come out as 0 instead of
  // reaching the page.
  const linked = (picture?: string) =>
    readStyle(JSON.stringify({ series_id: 5, cumulative_series_count: {}, series: { series: picture } }));
  // A series of the simulated platform supplies a picture address that must be kept.
  const [own] = currentWorld().series;
  expect(linked(own?.series)?.series?.series).toBe(own?.series);
  expect(linked('https://a.example/1.jpg')).toMatchObject({ cumulative_series_count: 0, series: { series: '' } });
});

test.each([
  ['CtcFind', undefined, '今日求购'],
  ['CtcFindWindow', undefined, /^期望求购价/],
  ['CtcFindDetail', { w_t_b_id: 4 }, '立即联系'],
] as const)(
  '%s loads no picture of a host that the author of a request or a quote names',
  async (name, params, text) => {
    // Each image field gets a foreign address in front of its own one, and the own one is marked
    // with "#own" to be recognised among the drawn pictures.
    for (const request of buyRequests(currentWorld()))
      for (const one of [request, ...request.quotes]) one.image = `https://spy.example/1.jpg,${one.image}#own`;
    await renderScreen(name, params);
    await screen.findAllByText(text);
    // Waiting for an own picture first proves that pictures were drawn; on a page still empty the
    // check below would pass without meaning anything.
    await waitFor(() => expect(drawnPictures().join()).toContain('#own'));
    expect(drawnPictures().join()).not.toContain('spy.example');
  },
);

// The first address carries `{"series_id":5}` in percent encoding. The second has "[object
// Object]" for its pictures, and the page must open in spite of it.
test.each([
  ['CtcFindSku?item=%7B%22series_id%22%3A5%7D', '求购列表'],
  ['CheckPriceDetail?id=5040&imgs=[object Object]', '行情详情'],
  ['RealIdentityADView?type=1', '我要鉴定'],
])('the shared page of %s leads back to it', async (address, text) => {
  // The tab bar comes first because the link is opened from the page in front.
  await renderScreen('Tabbar');
  await act(() => openCustomUrl(frontPage(), `tosvi://${address}`));
  expect(await screen.findByText(text)).toBeOnTheScreen();
});

test('a page of buy requests is sent to a friend with a picture', async () => {
  await renderScreen('CtcFind');
  await press('分享');
  await press('微信好友');
  // Sharing ends in a call to the native host, so the test waits for that call instead of a change
  // on the screen.
  await waitFor(() => expect(hostCalls.some(({ method }) => method === 'shareWebpage')).toBe(true));
  expect(hostCalls.at(-1)?.args[0]).toMatchObject({ title: '求购找货', thumbImageUrl: brandIcon });
});

test('an edited quote goes out in whole fen', async () => {
  await renderScreen('CtcQuoteList');
  await userEvent.press((await screen.findAllByText('查看详情'))[0] ?? screen.getByText('查看详情'));
  resetTapClock();
  await press('修改报价');
  await screen.findByText('提交报价');
  await userEvent.clear(screen.getByPlaceholderText('请输入价格（元）'));
  await type('请输入价格（元）', '19.99');
  await press('提交报价');
  await screen.findByText('¥19.99');
  // 19.99 * 100 is 1998.9999999999998 in floating point, so cutting off the fraction would store
  // 1998.
  expect(quotesOn(5).find(({ user_id }) => user_id === 1)?.quote_price).toBe(1999);
});

test('after three lookups no further one is offered', async () => {
  // Two of the three lookups are marked as used, which leaves the one that the dialog announces.
  // After it the button must be gone from the whole page, also for quotes not looked up.
  for (const quote of quotesOn(4).slice(0, 2)) quote.is_see = 1;
  await renderScreen('CtcFindDetail', { w_t_b_id: 4 });
  await userEvent.press((await screen.findAllByText('获取电话'))[0] ?? screen.getByText('获取电话'));
  await screen.findByText(/现剩余1次/);
  await press('确定');
  await screen.findByText('13800000012');
  expect(screen.queryByText('获取电话')).toBeNull();
});

test('a lookup whose answer was lost counts once', async () => {
  await renderScreen('CtcFindDetail', { w_t_b_id: 4 });
  // The platform counts the lookup but its answer never arrives. The row then finds the number by
  // reading the quotes again, and the next dialog still offers 2 of 3, which it would not after a
  // second counted lookup.
  next(getQuotePhone, 'lost');
  await press('获取电话');
  await press('确定');
  await screen.findByText('联系电话');
  await press('获取电话');
  expect(await screen.findByText(/现剩余2次/)).toBeOnTheScreen();
});

test('a quote of somebody without a name is asked about in words', async () => {
  // The quote has neither a shop name nor a user name, so the question has to fall back on "该用户".
  next(getFindDetailList, { code: 0, data: { data: [{ id: 1, user_id: 99 }], last_page: 1 } });
  await renderScreen('CtcFindDetail', { w_t_b_id: 4 });
  await press('获取电话');
  expect(await screen.findByText('确认获取「该用户」的联系方式吗？')).toBeOnTheScreen();
});

test('the wanted styles are those of the brand that was chosen by its letter', async () => {
  await renderScreen('CtcFind');
  // The style must be seen before the brand is chosen; otherwise its absence later could just mean
  // that the list had not loaded.
  await screen.findByText(/^玛梵图 编织云朵包$/);
  await press('全部品牌');
  await press('OSTRELLE/奥瑟莉');
  await waitFor(() => expect(screen.queryByText(/^玛梵图 编织云朵包$/)).toBeNull());
  expect(screen.getByText('奥瑟莉')).toBeOnTheScreen();
});

const price = '请输入价格（元）';

/**
 * Fills in what the request form and the quote form have in common. The photo is prepared before
 * the album is opened, and the price follows only once the photo is shown.
 */
async function fillTerms() {
  playPhotos([{}]);
  await tap('添加图片', '相册');
  await screen.findByLabelText('商品图片1');
  await fill(price, '19.99');
}

/**
 * Totals over the records of all users, so a sending that was carried out twice shows wherever it
 * landed: `offered` would grow by 3998 instead of 1999.
 */
function count() {
  const requests = buyRequests(currentWorld());
  const quotes = requests.flatMap((request) => request.quotes);
  return {
    lookups: quotes.filter(({ is_see }) => is_see).length,
    offered: sumBy(requests, (request) => request.expected_price),
    quoted: sumBy(quotes, (quote) => quote.quote_price),
  };
}

// Runs the shared sending checks on three actions. `open` brings the screen to the point just
// before `taps`, and `change` names the totals from `count` that one sending moves, and by how
// much.
testSending([
  {
    name: 'looking up a phone number',
    open: () => renderScreen('CtcFindDetail', { w_t_b_id: 1 }),
    taps: ['获取电话', '确定'],
    endpoint: getQuotePhone,
    count,
    change: { lookups: 1 },
    done: '13800000006',
    isHarmless: true,
  },
  {
    name: 'publishing a request',
    async open() {
      await renderScreen('CtcFindPublish', { brand_id: 101, series_id: 1 });
      await fillTerms();
      // Publishing needs two more choices than quoting: the condition, and a validity that is
      // changed from 3 to 7 days.
      await tap(/^成色/, /^99新/, '3天内', '7天');
    },
    taps: ['确认发布'],
    endpoint: findPublish,
    count,
    change: { offered: 1999 },
    done: '发布成功',
    edit: () => fill(price, '500'),
    like: { image: 'https://a/theirs.jpg' },
  },
  {
    name: 'quoting',
    async open() {
      // Looks for a request that user 1, who is signed in here, has neither made nor already
      // quoted on.
      const item = buyRequests(currentWorld()).find(({ user_id, quotes }) =>
        [{ user_id }, ...quotes].every((one) => one.user_id !== 1),
      );
      await renderScreen('CtcQuote', { item: item as never });
      await fillTerms();
    },
    taps: ['提交报价'],
    endpoint: quotePublish,
    count,
    change: { quoted: 1999 },
    done: '报价成功',
    // 500 yuan are the 50,000 fen of the quote in `like`.
    edit: () => fill(price, '500'),
    like: { quote_price: 50_000 },
  },
]);

test('photos and terms are thrown away only after a question', async () => {
  await renderScreen('CtcFindPublish', { brand_id: 101, series_id: 1 });
  await fillTerms();
  await press('返回');
  await press('继续填写');
  expect(screen.getByPlaceholderText(price)).toHaveDisplayValue('19.99');
});

test.each([
  ['CtcFind', 'before it has come'],
  ['CtcFind', 'afterwards'],
  ['CtcFindList', 'afterwards'],
] as const)('a full booth opens from %s in the place of the form, for a tap %s', async (name, when) => {
  // Fills the booth with four copies of the last request, each under an id of its own and all
  // owned by user 3, as whom the screen is then opened.
  const all = buyRequests(currentWorld());
  const running = all.slice(-1).map((request) => ({ ...request, user_id: 3 }));
  for (const id of [101, 102, 103, 104]) all.push(...running.map((request) => ({ ...request, id })));
  // A promise that never resolves keeps the list of own requests from arriving, so the tap happens
  // while their number is still unknown.
  if (when === 'before it has come') next(getFindList, { after: new Promise(() => {}) });
  await renderScreen(name, undefined, { as: 'buyer' });
  await screen.findAllByText(name === 'CtcFind' ? /^求购数：/ : '求购中');
  await press('发布求购');
  expect(await screen.findByText('开通会员获得更多展位')).toBeOnTheScreen();
});

test('a quote waits for the photo that is on its way', async () => {
  playPhotos([{}]);
  let arrive = (_isStored: boolean) => {};
  answerHost(
    'AliyunOSS',
    'upload',
    () =>
      new Promise((resolve) => {
        arrive = resolve;
      }),
  );
  const quote = quotesOn(5).find(({ user_id }) => user_id === 1);
  // Read before the edit, because `quote` is the live record and its image changes with it.
  const before = quote?.image;
  await renderScreen('CtcQuoteList');
  await userEvent.press((await screen.findAllByText('查看详情'))[0] as never);
  resetTapClock();
  for (const name of ['修改报价', '添加图片', '相册']) await press(name);
  await screen.findByLabelText('加载中');
  // Pressed while the upload is still pending. The quote must wait, and only the press after the
  // photo has arrived leads to "修改成功".
  await press('提交报价');
  await act(async () => arrive(true));
  resetTapClock();
  await press('提交报价');
  await screen.findByText('修改成功');
  // The old photos stay in front and the new one follows after a comma.
  expect(quote?.image).toMatch(`${before},`);
});
