/*
 * Covers the parts around a paged list: the search bar, the two tab bars and the hook that joins
 * conditions to requests. The bar and the tabs are driven by props alone, so the tests rerender
 * them with new props; the hook runs inside a real navigator with a mocked `ask`.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard, Text } from 'react-native';
import { SearchView } from './SearchView';
import { TabView2, TabView3 } from './TabView';
import { useSearchedList } from './useSearchedList';

test('a search bar reports everything and changes nothing itself', async () => {
  const calls: unknown[] = [];
  // Logs a string argument itself and otherwise the handler's name, so a typed text shows up as
  // 'VQ12' while a press, which may pass an event, shows up as 'search'.
  const report = (name: string) => (given?: unknown) => calls.push(typeof given === 'string' ? given : name);
  const bar = (value: string) => (
    <SearchView
      value={value}
      onChangeText={report('text')}
      onTapSearch={report('search')}
      onTapClear={report('clear')}
      onTapScan={report('scan')}
      onTapFilter={report('filter')}
    />
  );
  await render(bar(''));
  // With an empty value there is nothing to clear, so the button must be absent.
  expect(screen.queryByRole('button', { name: '清空' })).toBeNull();
  await screen.rerender(bar('VQ1'));
  const field = screen.getByPlaceholderText('请输入订单号');
  await fireEvent.changeText(field, 'VQ12');
  await fireEvent(field, 'submitEditing');
  // Spied on only after the submit, so the count below covers just the four presses.
  const hideKeyboard = jest.spyOn(Keyboard, 'dismiss');
  for (const name of ['清空', '搜索', '扫码', '筛选']) await fireEvent.press(screen.getByRole('button', { name }));
  // 'search' comes twice: from the keyboard's submit and from the button.
  expect(calls).toEqual(['VQ12', 'search', 'clear', 'search', 'scan', 'filter']);
  // The owner never passed 'VQ12' back as `value`, so the field still shows 'VQ1'.
  expect(field).toHaveDisplayValue('VQ1');
  expect(hideKeyboard).toHaveBeenCalledTimes(1);
});

test('tabs know their current one by place or by id, and counts stand at their places', async () => {
  const texts = { tabs: ['全部', '待付款'], tabIndex: '1', onTap: () => {} };
  await render(<TabView2 {...texts} />);
  expect(screen.getByRole('tab', { name: '待付款' })).toBeSelected();
  await screen.rerender(<TabView3 {...texts} tabNum={[]} />);
  // The same '1' that meant the second place to `TabView2` matches nothing here, since plain texts
  // have no id.
  expect(screen.getByRole('tab', { name: '待付款' })).not.toBeSelected();

  const all = { id: 0, name: '全部' };
  // Ids and places differ on purpose: id 2 stands at place 1, and id 1 at place 2, so mixing them
  // up would mark the wrong tab.
  const offered = { id: 2, name: '已上架' };
  const hidden = { id: 1, name: '未上架' };
  const records = { tabs: [all, offered, hidden], tabIndex: offered.id, onTap: jest.fn() };
  // The 3 belongs to place 1, a zero stays unwritten, and the third tab has no count.
  await screen.rerender(<TabView3 {...records} tabNum={[0, 3]} />);
  expect(screen.getByRole('tab', { name: /已上架\s*3/ })).toBeSelected();
  expect(screen.queryByText('0')).toBeNull();
  await fireEvent.press(screen.getByRole('tab', { name: '未上架' }));
  expect(records.onTap).toHaveBeenCalledWith(hidden);
});

const ask = jest.fn(async () => ({ code: 0, data: { data: [], last_page: 1 } }));
const start = { staff_id: { id: 11, name: '林小满' }, order_source: null };
const StaffOrders = () => <Text>{JSON.stringify(useSearchedList({ start, ask }).drawer.selectData)}</Text>;
const Stack = createNativeStackNavigator();

test('a list opens with the conditions it was given, and its drawer marks them', async () => {
  await render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="StaffOrders" component={StaffOrders} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // The chosen person is sent as the bare id, the null condition is dropped, and the empty search
  // text becomes undefined.
  expect(ask).toHaveBeenCalledWith(expect.objectContaining({ page: 1 }), { staff_id: 11 }, undefined);
  expect(screen.getByText(JSON.stringify(start))).toBeOnTheScreen();
});
