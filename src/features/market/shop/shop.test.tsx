/*
 * Tests the shop page against the platform's simulated server: which shop the parameters lead to,
 * what remains without reviews or without a shop, and which buttons each kind of viewer gets. Most
 * tests open the page directly with renderScreen; those that must prepare the world or sign in
 * first call startAs, make their changes and then use renderApp.
 */
import { next } from '@platform/answer';
import { posts } from '@platform/community/records';
import { currentWorld } from '@platform/server';
import { renderApp, renderScreen, shownScreen, startAs } from '@test/render';
import { press } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { emit } from '@/core/emitter';
import { publishPost } from '@/features/community/api';
import { requestShopEvaluateList } from '@/features/shopSettings/api';
import type { ShopDetailParams } from '../types';

// The first two rows share user 6 but expect different names, which shows that `shopId` wins over
// `userId`. The second also shows that empty texts count as not given.
test.each<[ShopDetailParams, string]>([
  [{ shopId: 103, userId: 6 }, '南巷奢品'],
  [{ userId: 6, shopId: '', isSelf: '' }, '拾光名品'],
  [{ isSelf: true }, '云栖中古'],
])('%j leads to %s', async (params, name) => {
  await renderScreen('ShopDetailPage', params);
  expect(await screen.findByRole('header', { name })).toBeOnTheScreen();
});

test('a shop is there without its reviews, which come when the line is back', async () => {
  next(requestShopEvaluateList, 'unreachable');
  await renderScreen('ShopDetailPage', { shopId: 101 });
  await screen.findByRole('header', { name: '云栖中古' });
  // Matches a review's text or the count in the title. findByText fails on several matches, so
  // exactly one of them may be on the screen at the end.
  const praise = /觉得TA靠谱|条好评/;
  expect(screen.queryByText(praise)).toBeNull();
  await act(async () => emit('lineBack'));
  expect(await screen.findByText(praise)).toBeOnTheScreen();
});

test('of a user without a shop there are the posts', async () => {
  await renderScreen('ShopDetailPage', { userId: 3 });
  expect(await screen.findByText('该用户无店铺信息')).toBeOnTheScreen();
  expect(await screen.findByRole('header', { name: '动态' })).toBeOnTheScreen();
});

test('a member of the staff finds the own posts behind the own name, not the shop', async () => {
  await startAs('staff');
  await publishPost({ type: 1, category_id: 1, content: '今天轮到我看店' });
  // The post published just above is taken to have the highest id, which saves reading it from the
  // answer.
  await renderApp('CommunityDetail', { id: Math.max(...posts(currentWorld()).map(({ id }) => id)) });
  await press('林小满');
  expect(await screen.findByRole('header', { name: '动态' })).toBeOnTheScreen();
  expect(await screen.findByText('今天轮到我看店')).toBeOnTheScreen();
});

// The second column only serves the test's title. Staff get an empty list in their own shop, as
// editing also needs the owner.
test.each([
  ['owner', 'the own shop', 101, ['编辑店铺']],
  ['staff', 'the own shop', 101, []],
  ['owner', 'another shop', 104, ['点评店铺']],
] as const)('the %s in %s (%i) is offered %j', async (as, _, shopId, offered) => {
  await renderScreen('ShopDetailPage', { shopId }, { as });
  await screen.findByText('同行点评');
  // The anchors keep out longer texts that merely contain these words; join puts a title together
  // from its pieces.
  const buttons = () => screen.queryAllByText(/^(编辑|点评)店铺$/).map(({ children }) => children.join(''));
  // The buttons also wait for the session to be read, which may end after the reviews' heading is
  // shown.
  await waitFor(() => expect(buttons()).toEqual(offered));
});

test('who works for another shop reviews the own one no more than its owner does', async () => {
  await startAs('staff');
  const own = currentWorld().shops.find(({ id }) => id === 104);
  // Changes the record in the simulated world itself, so it has to happen before the page asks for
  // the shop.
  if (own) own.user_id = 2;
  await renderApp('ShopDetailPage', { shopId: 104 });
  await screen.findByText('同行点评');
  expect(screen.queryByText('点评店铺')).toBeNull();
});

test('a visitor reviews a shop once, and writes to its owner', async () => {
  await renderScreen('ShopDetailPage', { shopId: 104 });
  await press('点评店铺');
  await press(/提交/);
  // The count and the missing button come from two separate requests after the submit, so each is
  // waited for.
  expect(await screen.findByText('1条好评')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('点评店铺')).toBeNull());
  await press('联系店主');
  await waitFor(() => expect(shownScreen()).toMatchObject({ name: 'ChatView', params: { convId: 'velquor_8' } }));
});
