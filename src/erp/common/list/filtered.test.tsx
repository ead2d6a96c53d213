/*
 * Checks when a list's conditions count as narrowing, first on `hasFilter` alone, then on whole
 * screens by the state of their 筛选 button. Each screen must show that button selected while a
 * condition holds, and unselected once it is undone in the drawer.
 */
import { renderScreen } from '@test/render';
import { press } from '@test/user';
import { screen, waitFor } from '@testing-library/react-native';
import type { RouteName } from '@/core/navigation/routes';
import { hasFilter } from '@/ui/form/hasFilter';

// Blank values, empty arrays and pairs of blanks don't count, but one filled end of a price range
// does. Zero depends on the field: `category_id: 0` narrows nothing, `goods_type: 0` does.
test.each<[object | undefined, boolean]>([
  [undefined, false],
  [{ brand_id: null, keyword: '', staff_id: undefined }, false],
  [{ peer_price: ['', ''], colours: [] }, false],
  [{ peer_price: ['', 30000] }, true],
  [{ category_id: 0 }, false],
  [{ category_id: 1 }, true],
  [{ goods_type: 0 }, true],
])('%j narrows a list: %s', (conditions, expected) => expect(hasFilter(conditions)).toBe(expected));

const person = { id: 11, name: '林小满' };
const presetPerson = { filterData: { staff_id: '11' }, selectData: { staff_id: [person] } };

// An empty `set` means the route params alone must mark the button.
test.each<[RouteName, object | undefined, set: string[], undone: string]>([
  ['SelectCustomPage', undefined, ['筛选', '今天', '确定'], '重置'],
  ['AfterSalesOrderListPage', { staffInfo: person }, [], '林小满'],
  ['WarehouseGoodsList', presetPerson, [], '林小满'],
  ['RecycleTransferList', undefined, ['筛选', '箱包', '确定'], '重置'],
  ['StockWarningGoodsList', { records_id: 1 }, ['筛选', '回收', '确定'], '重置'],
])('%s marks its filter for as long as that narrows the list', async (name, params, set, undone) => {
  await renderScreen(name, params as never);
  const button = () => screen.getByRole('button', { name: '筛选' });
  for (const step of set) await press(step);
  await waitFor(() => expect(button()).toBeSelected());
  // The drawer is opened anew here, as 确定 closed it or it was never open.
  for (const step of ['筛选', undone, '确定']) await press(step);
  await waitFor(() => expect(button()).not.toBeSelected());
});
