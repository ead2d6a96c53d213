/*
 * Drives the customer and staff pickers through their screens against a simulated server. Most
 * tests open a picker, narrow its list and check both what the callback receives and which screen
 * is left showing. Some change the customers in currentWorld or queue a failing answer with next,
 * which has to happen before the list is asked for.
 */
import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { goBack } from '@/core/navigation/navigation';
import { ToastBox } from '@/core/toast';
import { getStaffList } from '../api';

const press = async (text: string) => fireEvent.press(await screen.findByText(text));
const isShown = (text: string) => screen.queryByText(text) !== null;
const search = (placeholder: string, text: string) =>
  userEvent.type(screen.getByPlaceholderText(placeholder), text, { submitEditing: true });

test('a customer is found by name and handed over once, however often it is tapped', async () => {
  const callback = jest.fn();
  await renderScreen('SelectCustomPage', { callback });
  await screen.findByText('苏婉清');
  await search('客户搜索', '万象');
  await waitFor(() => expect(isShown('苏婉清')).toBe(false));
  expect(screen.getByText('寄卖客户')).toBeOnTheScreen();
  // Taken from the row beforehand, so that both calls below reach the same handler within one act,
  // before the screen has a chance to render again.
  const { onClick } = screen.getByRole('button', { name: /万象寄卖行/ }).props;
  // The screen can be tapped until it has slid away.
  await act(async () => {
    onClick({});
    onClick({});
  });
  expect(callback.mock.calls).toEqual([[expect.objectContaining({ id: 11, name: '万象寄卖行', type: 1 })]]);
  expect(shownScreen()?.name).not.toBe('SelectCustomPage');
});

test('the filter finds customers by their next birthday', async () => {
  // Days from today to the next birthday. 30天内生日 must find 0 and 20 but not 40, and 今天 only 0.
  const birthdays = { 苏婉清: 0, 程野: 20, 方以宁: 40 };
  for (const customer of currentWorld().customers) {
    const days = birthdays[customer.name as keyof typeof birthdays];
    // Month and day carry no year, so the test also works when 20 days ahead lies in the next
    // year. Everybody else gets an empty birthday and can't turn up by chance.
    customer.birthday = days === undefined ? '' : dayjs().add(days, 'day').format('MM-DD');
  }
  await renderScreen('SelectCustomPage');
  await press('筛选');
  for (const [chip, found] of [
    ['30天内生日', [true, true, false]],
    ['今天', [true, false, false]],
  ] as const) {
    await press(chip);
    await press('确定');
    await waitFor(() => expect(Object.keys(birthdays).map(isShown)).toEqual(found));
    // Opens the drawer again for the next round.
    await press('筛选');
  }
});

test('a missing customer is added on the way, by those who may', async () => {
  await renderScreen('SelectCustomPage');
  await press('新增客户');
  await waitFor(() => expect(shownScreen()?.name).toBe('BuildCustomPage'));
  const [customer] = currentWorld().customers;
  // Put into the world directly, since the form is never filled in; calling its callback and going
  // back stands for saving.
  if (customer) currentWorld().customers.unshift({ ...customer, id: 999, name: '新来的客户' });
  const form = shownScreen()?.params as { callback: (saved: object) => void } | undefined;
  await act(async () => {
    form?.callback({ name: '新来的客户' });
    goBack();
  });
  expect(await screen.findByText('新来的客户')).toBeOnTheScreen();
});

test('staff without the right stay where they are', async () => {
  await renderScreen('ErpSelectEmpSingleListPage', undefined, { as: 'trainee' });
  await press('新增员工');
  await waitFor(() => expect(ToastBox.toast?.text).toBe('暂无此功能权限，请联系管理员开通权限'));
  expect(shownScreen()?.name).toBe('ErpSelectEmpSingleListPage');
  // He has left the shop.
  expect(isShown('罗一帆')).toBe(false);
});

test('a search among the staff forgets nobody who is chosen', async () => {
  const callback = jest.fn();
  // Nobody in the list has id 14, so it never counts: 林小满 and 唐可 make the 2 on the button,
  // although three ids are chosen by then.
  await renderScreen('ErpSelectEmpListPage', { ids: [11, 14], callback });
  expect(await screen.findByRole('checkbox', { name: /林小满/ })).toBeChecked();
  await search('员工搜索', '唐');
  expect(isShown('林小满')).toBe(false);
  await press('唐可');
  await press('确认选择（2）');
  expect(callback.mock.calls[0][0].map(({ staff_name }: { staff_name: string }) => staff_name)).toEqual([
    '林小满',
    '唐可',
  ]);
});

test('staff who could not be loaded are no empty choice', async () => {
  // Fails the first request only, so 重新加载 succeeds and the choice of id 11 is still there to be
  // counted.
  next(getStaffList, 'unreachable');
  await renderScreen('ErpSelectEmpListPage', { ids: [11] });
  await screen.findByText('重新加载');
  expect(screen.queryByText(/确认选择/)).toBeNull();
  await press('重新加载');
  expect(await screen.findByText('确认选择（1）')).toBeOnTheScreen();
});
