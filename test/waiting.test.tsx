/*
 * Checks that a tap which needs an answer shows one spinner and leaves the screen's content
 * standing until that answer comes.
 */
import { next } from '@platform/answer';
import { act } from '@testing-library/react-native';
import { getBrandListAction, getMyShopDetail } from '@/core/api';
import { erpBrandAllList } from '@/erp/common/api';
import { xetAlreadyOrder } from '@/features/courses/api';
import { all, type Name, open, type Place, settle, take } from './quick';

/** Taps after which the screen stays as it is until the answer comes, and what stands on it meanwhile. */
const taps: [place: Place, tap: Name, asked: Parameters<typeof next>[0], stays: Name][] = [
  ['selectGoodsCat', '搜索', getBrandListAction, /HALVERN/],
  ['ValuationSelectBrand', '搜索', getBrandListAction, /OSTRELLE/],
  ['SelectBrandListPage', '搜索', erpBrandAllList, '全选'],
  ['XetOrderBuyFinishPage', '搜索', xetAlreadyOrder, '赠送内容'],
  ['IdentificationResultView', '去发布', getMyShopDetail, '我的发布记录'],
];

test.each(taps)('on %s, "%s" shows that it waits', async (place, tap, asked, stays) => {
  await open(place);
  // Without this, a spinner left from opening could pass for the one that the tap brings.
  expect(all('加载中')).toEqual([]);
  const answer = Promise.withResolvers<void>();
  // Set after the screen has opened, so that a request made while opening can't use up the held
  // answer. It stays back until the test resolves the promise.
  next(asked, { after: answer.promise });
  await take([tap]);
  expect(all(stays)).not.toEqual([]);
  expect(all('加载中')).toHaveLength(1);
  await act(async () => answer.resolve());
  await settle();
  expect(all('加载中')).toEqual([]);
});
