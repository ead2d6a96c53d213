import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { succeed } from '@/core/request/succeed';
import { resetTapClock } from '@/core/tap';
import { getCustomerList } from '@/erp/common/api';
import { getCustomerListCount, saveCustomer } from './api';
import { accountFaultOf, faultOf, fieldsOf, formOf } from './rules';

const open = async (name: string | RegExp) => {
  resetTapClock();
  await press(name);
};
const customer = (id: number) => currentWorld().customers.find((one) => one.id === id);
const filled = { ...formOf(), name: '林', gender: 1, type: 2 };

test.each([
  [{ name: ' ', gender: 0 }, '请输入名字'],
  [{ gender: 0, type: 0 }, '请选择性别'],
  [{ type: 0 }, '请选择客户类型'],
  [{ phone: '1390000000' }, '请输入正确的手机号'],
  [{ phone: '12900000000' }, undefined],
])('a form with %j says %s', (fields, fault) => expect(faultOf({ ...filled, ...fields })).toBe(fault));

test.each([
  [{ type: 1 }, '请输入账号姓名'],
  [{ type: 2, account_name: '林' }, '请输入手机号'],
  [{ type: 3 }, '请输入银行卡号'],
  [{ type: 3, account_name: '林', account_number: '1' }, '银行名称'],
])('an account with %j says %s', (account, fault) => expect(accountFaultOf(account)).toBe(fault));

test.each([
  ['1990-05-20', { year: '1990', birthday: '2024-05-20' }],
  ['02-29', { year: '', birthday: '2024-02-29' }],
  ['', {}],
])('the birthday "%s" travels as %j', (birth, sent) =>
  expect(fieldsOf({ ...filled, birth })).toEqual({ name: '林', gender: 1, type: 2, phone: '', account: [], ...sent }),
);

test('totals that never came are unknown, not 0, until another try brings them', async () => {
  next(getCustomerList, 'unreachable');
  next(getCustomerListCount, 'unreachable');
  await renderScreen('CustomListPage');
  expect(await screen.findAllByText('--')).toHaveLength(3);
  await press('重新加载');
  expect(await screen.findByText('苏婉清')).toBeOnTheScreen();
  expect(screen.queryByText('--')).toBeNull();
});

test('an edit empties the remark, adds an account once and shows on the detail', async () => {
  await renderScreen('CustomDetailPage', { id: 2 });
  await screen.findByText('编辑');
  Object.assign(customer(2) ?? {}, { name: '苏婉' });
  await press('编辑');
  await fireEvent.changeText(await screen.findByPlaceholderText('请输入客户备注'), '');
  for (const _ of ['new', 'again']) {
    await open('添加账户');
    await press('支付宝');
    await fireEvent.changeText(screen.getByLabelText('账户姓名'), '苏婉清');
    await fireEvent.changeText(screen.getByLabelText('收款帐号'), 'su.wanqing @example-trading.com ');
    await press('确定');
  }
  expect(await screen.findByText('该账户已存在')).toBeOnTheScreen();
  await press('确认提交');
  await waitFor(() => expect(shownScreen()?.name).toBe('CustomDetailPage'));
  expect(await screen.findByText('su.wanqing@example-trading.com')).toBeOnTheScreen();
  expect(customer(2)).toMatchObject({
    name: '苏婉',
    memo: '',
    year: '1990',
    birthday: '05-20',
    account: [{ id: 2 }, { type: 2 }],
  });
});

test.each([
  ['BuildCustomPage', '请输入名字'],
  ['AddStockCheck', '请输入盘点名称'],
] as const)('what was entered on %s is left only after a question', async (name, field) => {
  await renderScreen(name);
  await type(field, '周');
  await press('返回');
  expect(await screen.findByText('离开后不会保留已填写的内容，确定离开吗？')).toBeOnTheScreen();
});

test('a birthday without a year is cut to the length of its month', async () => {
  await renderScreen('BuildCustomPage', { data: { id: 2, name: '苏', phone: '', type: 2, birthday: '02-31' } });
  await press('02-31');
  await press('确认');
  expect(await screen.findByText('02-29')).toBeOnTheScreen();
});

test.each([
  ['玲珑名品', true, /^6222/, expect.objectContaining({ type: 3 })],
  ['玲珑名品', true, '不选账户', null],
  ['玲珑名品', false, undefined, null],
  ['宋执', true, undefined, null],
])('picking %s, account asked: %s, then %s', async (name, with_account, answer, account) => {
  const callback = jest.fn();
  await renderScreen('InBoundSelectView', { with_account, callback });
  await press(name);
  if (answer) await press(answer);
  await waitFor(() => expect(shownScreen()?.name).not.toBe('InBoundSelectView'));
  expect(callback.mock.calls).toEqual([[expect.objectContaining({ name }), account]]);
  expect(callback.mock.calls[0][0]).not.toHaveProperty('account');
});

test('a customer who is added after a search was emptied shows in the picker', async () => {
  await renderScreen('InBoundSelectView');
  await screen.findByText('宋执');
  await type('客户搜索', '玲珑');
  await press('搜索');
  await waitFor(() => expect(screen.queryByText('宋执')).toBeNull());
  await open('清空');
  await open('新增客户');
  await screen.findByText('确认提交');
  await act(() => succeed(saveCustomer(fieldsOf({ ...filled, name: '新客' }))));
  await open('返回');
  await screen.findByText('新客');
});

testSending([
  {
    name: 'adding a customer',
    async open() {
      await renderScreen('BuildCustomPage');
      await type('请输入名字', '林');
      await type('请输入手机号', '13700000001');
      await press('女');
      await press('会员');
    },
    taps: ['确认提交'],
    edit: () => type('请输入名字', '小满'),
    endpoint: saveCustomer,
    count: () => ({
      customers: currentWorld().customers.length,
      asFilled: currentWorld().customers.filter((one) => one.name === '林' && one.phone === '13700000001').length,
    }),
    change: { customers: 1, asFilled: 1 },
    done: () => shownScreen()?.name !== 'BuildCustomPage',
  },
]);

test('a customer without a phone is not added twice, but a namesake who can be told apart is', async () => {
  await renderScreen('CustomListPage');
  const add = async (wechat = '') => Boolean(await act(() => succeed(saveCustomer(fieldsOf({ ...filled, wechat })))));
  expect([await add(), await add(), await add('lin88')]).toEqual([true, false, true]);
});
