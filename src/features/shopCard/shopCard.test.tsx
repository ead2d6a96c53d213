/*
 * Checks shop sharing and reviewing, partly on rendered screens against a simulated platform and
 * partly on plain functions. `next` prepares the answer of an endpoint, so it has to come before
 * the press or render that sends the request. What users would see, what the platform has stored
 * and what reaches the WeChat host serve as evidence.
 */
import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { reviews } from '@platform/shopSettings/records';
import { renderScreen, startAs } from '@test/render';
import { watchRequests } from '@test/requests';
import { press, type } from '@test/user';
import { render, screen, waitFor } from '@testing-library/react-native';
import { getStsToken } from '@/core/api';
import { ToastBox } from '@/core/toast';
import { getMyCommunityInfo } from '@/features/community/api';
import { getShopDetail } from '@/features/market/api';
import { erpShopInfo } from '@/features/shopSettings/api';
import { answerHost } from '@/host/hostModule';
import { getShopShareQrcode } from './api';
import { codeParams, problemOf, type ShareChoices, tapCategory } from './applet/choices';
import { ShopEvaluateDialog } from './shared/ShopEvaluateDialog';
import { shareTitle } from './shared/shareTitle';
import { UserGradeContent } from './shared/UserGradeContent';

test('the level follows the number of goods', async () => {
  // Both sides of the limits 30, 100, 300 and 500: 29 is still bronze, 30 already silver.
  const counts = [29, 30, 99, 100, 299, 300, 499, 500];
  await render(
    <>
      {counts.map((num) => (
        <UserGradeContent key={num} num={num} />
      ))}
      <UserGradeContent boolBlack num={0} />
    </>,
  );
  // The first two characters are the level's name without "店铺". The ninth badge has no goods and
  // is black gold through `boolBlack` alone.
  const levels = screen.getAllByText(/店铺$/).map(({ children }) => String(children).slice(0, 2));
  expect(levels.join(' ')).toBe('青铜 白银 白银 黄金 黄金 铂金 铂金 黑金 黑金');
});

test('a bad review needs words and loses its labels', async () => {
  await startAs('dealer');
  const onSubmit = jest.fn();
  await render(<ShopEvaluateDialog visible shop_id={101} user_id={1} onClose={() => undefined} onSubmit={onSubmit} />);
  // Ticked before the verdict changes, so the empty `label` at the end proves that the switch
  // cleared it.
  await press('发货很快');
  await press('不靠谱');
  // A single space, which the check trims to nothing. The field is found by the placeholder that a
  // bad review gives it.
  await type('请说明遇到的问题', ' ');
  await press('提交评价');
  expect(ToastBox.toast?.text).toBe('请输入评价内容');
  await type('请说明遇到的问题', '慢');
  await press('提交评价');
  await waitFor(() => expect(onSubmit).toHaveBeenCalledTimes(1));
  // 30 is the bad kind. The stored `user_id` 8 is not the owner's 1 given to the dialog, which is
  // used just for following.
  expect(reviews(currentWorld()).at(-1)).toMatchObject({ shop_id: 101, user_id: 8, type: 30, label: [] });
});

// Fans appear for the owner alone, as the profile belongs to the viewer. In the third case the
// answers carry a name but no counts, and those figures are missing from the card.
test.each([
  ['owner', undefined, ['在售商品', '粉丝', '好评']],
  ['staff', undefined, ['在售商品', '好评']],
  ['owner', { name: '云栖中古' }, ['好评']],
] as const)('on the card that the %s shares, where the server tells %p, stand %p', async (as, data, figures) => {
  // The card is drawn until its picture has gone up.
  next(getStsToken, { after: new Promise(() => undefined) });
  await renderScreen('Tabbar', undefined, { as });
  const asked = watchRequests();
  if (data) for (const endpoint of [getMyCommunityInfo, getShopDetail]) next(endpoint, { code: 0, data });
  await press('分享店铺');
  // The upload token is asked for once the picture is being made; as its answer never comes, the
  // card stays drawn for the queries below.
  await waitFor(() => expect(asked(getStsToken)).toHaveLength(1));
  // The card sits in an `aria-hidden` view, which queries skip by default.
  const hidden = { includeHiddenElements: true };
  expect(['在售商品', '粉丝', '好评'].filter((name) => screen.queryByText(name, hidden))).toEqual(figures);
});

test('a long name is cut in the title of a share', () => {
  // The part before the first space is the name: seven characters are cut to six plus dots, six
  // stay whole.
  expect(['一二三四五六七', '一二三四五六'].map((name) => shareTitle(name).split(' ')[0])).toEqual([
    '一二三四五六...',
    '一二三四五六',
  ]);
});

test('the choices of a share become its parameters', () => {
  // 0 stands for all categories: tapping it again clears it, and tapping it beside others replaces
  // them.
  expect([tapCategory([0], 0), tapCategory([1], 0), tapCategory([1, 157], 1)]).toEqual([[], [0], [157]]);
  // Tapping one category while all are chosen leaves the others, here without 157.
  expect(tapCategory([0], 157)).toEqual([1, 158, 159, 160, 161, 180]);
  const brands = [
    { id: 3, brand_id: 3 },
    { id: 9, erp_brand_id: 9 },
    { id: 1, brand_id: 1 },
  ].map((ids) => ids as unknown as ShareChoices['brands'][number]);
  // Mode 2 shares by brand, so the empty categories are no problem and yield no `category_id`.
  // Brands with an `erp_brand_id` go into a list of their own, and the order 3, 1 is kept.
  const choices: ShareChoices = { mode: 2, categories: [], brands, show_price: 1, day: 7 };
  expect(codeParams(choices, 'key')).toEqual({
    show_price: 1,
    day: 7,
    encryption_id: 'key',
    brand_ids: '3,1',
    erp_brand_ids: '9',
  });
  // The same choices fail in mode 1 for want of a category, and in mode 2 once the brands are
  // gone.
  expect([choices, { ...choices, mode: 1 as const }, { ...choices, brands: [] }].map(problemOf)).toEqual([
    '',
    '至少选择一种商品类目',
    '至少选择一种商品品牌',
  ]);
});

test("the shop's goods go out as a card once a price is chosen; a shop without goods can't share", async () => {
  const share = jest.fn();
  answerHost('WeChat', 'shareMiniProgram', share);
  // Without `shop_goods_image` the check gives the tip and drops the sheet. The second press gets
  // an answer with goods.
  next(getShopShareQrcode, { code: 0, data: { shop_name: '云栖中古' } });
  await renderScreen('ErpTab');
  await press('分享小程序');
  await screen.findByText('该店铺下没有商品，无法分享');
  await press('确定');
  await press('分享小程序');
  await press('发给微信好友');
  await screen.findByText('请选择展示价格');
  await press('确定');
  await press('同行价');
  await press('发给微信好友');
  const path = expect.stringMatching(/^\/pages\/shop\/shop-home\?from=app_share&scene=\w{12}$/);
  await waitFor(() => expect(share).toHaveBeenCalledWith(expect.objectContaining({ title: '云栖中古', path })));
});

test('staff who may not change the shop are not led into its settings', async () => {
  // Neither phone nor WeChat code is set, which brings up the notice with its link.
  next(erpShopInfo, { code: 0, data: { encryption_id: '101' } });
  await renderScreen('ErpGoodsList', undefined, { as: 'staff' });
  await press('操作');
  await press('小程序店铺');
  await press('去完善');
  await screen.findByText('暂无此功能权限，请联系管理员开通权限');
  // The link is still there because the refusal comes before the sheet would be hidden.
  expect(screen.getByText('去完善')).toBeOnTheScreen();
});
