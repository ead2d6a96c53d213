/*
 * Checks, for four screens whose lists come whole, that a new search leaves the rows found before
 * on screen beside a single loading text, which goes once the answer is let through.
 */
import { next } from '@platform/answer';
import { act } from '@testing-library/react-native';
import { getBrandListAction } from '@/core/api';
import { erpBrandAllList } from '@/erp/common/api';
import { xetAlreadyOrder } from '@/features/courses/api';
import { all, type Name, open, type Place, settle, take } from './quick';

/** Lists that come whole, and what stands in them. */
const lists: [place: Place, search: Parameters<typeof next>[0], found: Name][] = [
  ['selectGoodsCat', getBrandListAction, /HALVERN/],
  ['ValuationSelectBrand', getBrandListAction, /OSTRELLE/],
  ['SelectBrandListPage', erpBrandAllList, '全选'],
  ['XetOrderBuyFinishPage', xetAlreadyOrder, '赠送内容'],
];

test.each(lists)('%s shows that it searches while what was found before still stands', async (place, search, found) => {
  await open(place);
  expect(all('加载中')).toEqual([]);
  const answer = Promise.withResolvers<void>();
  // Holds the answer back until resolve() is called below, so the moment in between lasts long
  // enough to be looked at. It has to be set before the tap that searches.
  next(search, { after: answer.promise });
  await take(['搜索']);
  expect(all(found)).not.toEqual([]);
  expect(all('加载中')).toHaveLength(1);
  await act(async () => answer.resolve());
  await settle();
  expect(all('加载中')).toEqual([]);
});
