import { next } from '@platform/answer';
import { renderScreen } from '@test/render';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { emit } from '@/core/emitter';
import { erpBrandAllList } from '../api';
import { DateModal } from './DateModal';
import { makeFilter } from './makeFilter';
import { quickPeriod } from './quickDates';
import { rangeFields, toResult } from './result';
import type { FilterConfig } from './types';

/** The first one of that name: a chip may stand in several sections. */
const press = async (name: string) => fireEvent.press((await screen.findAllByRole('button', { name }))[0] as never);
const type = (name: string, text: string) => fireEvent.changeText(screen.getByLabelText(name), text);
const isShown = (text: string) => screen.queryByText(text) !== null;

/** Confirms, reads what the list was handed, and opens the drawer again. */
async function confirm() {
  await fireEvent.press(screen.getAllByRole('button', { name: '确定' }).at(-1) as never);
  const result = JSON.parse(String((await screen.findByText(/^\{/)).props.children));
  await press('筛选');
  return result;
}

async function openDrawer() {
  await renderScreen('ErpWidgets');
  await press('筛选');
}

test('brands follow the category and series the brand; a second tap takes a choice back', async () => {
  await openDrawer();
  expect(isShown('品牌')).toBe(false);
  await press('箱包');
  await press('珂薇尔');
  await press('云拱');
  expect(await confirm()).toEqual({ category_id: 1, brand_id: 101, erp_brand_id: null, series_id: 1001 });

  await press('云栖工坊');
  expect(isShown('系列')).toBe(false);
  expect(await confirm()).toEqual({ category_id: 1, brand_id: null, erp_brand_id: 1 });

  await press('腕表');
  await screen.findByText('赫尔文');
  expect(isShown('珂薇尔')).toBe(false);
  expect(await confirm()).toEqual({ category_id: 157 });
  await press('腕表');
  expect(await confirm()).toEqual({});
});

test('a brand without a Chinese name goes by its other name', async () => {
  next(erpBrandAllList, { code: 0, data: [{ brand_id: 7, chinese_brand_name: null, name: 'PENMARQ' }] });
  await openDrawer();
  await press('箱包');
  await press('PENMARQ');
  expect(await confirm()).toMatchObject({ brand_id: 7 });
});

test('brands that come too late, or not at all, are never offered under another category', async () => {
  let answer = () => {};
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  next(erpBrandAllList, { after: late });
  await openDrawer();
  await press('箱包');
  await press('腕表');
  await screen.findByText('赫尔文');
  answer();
  // The series are asked for after the brands, so the late brands have come by then.
  await press('赫尔文');
  await screen.findByText('深域');
  expect(isShown('珂薇尔')).toBe(false);

  next(erpBrandAllList, { code: 50000, message: '服务器繁忙' });
  await press('首饰');
  expect(isShown('赫尔文')).toBe(false);
});

test('what lies below brands on their way can be pressed once they are there, or refused', async () => {
  const late = Promise.withResolvers<void>();
  next(erpBrandAllList, { after: late.promise }, { code: 50000, message: '服务器繁忙' });
  await openDrawer();
  expect(await screen.findByText('成色')).toBeOnTheScreen();
  await press('箱包');
  expect(isShown('成色')).toBe(false);
  late.resolve();
  await screen.findByText('珂薇尔');
  expect(isShown('成色')).toBe(true);
  await press('首饰');
  expect(await screen.findByText('成色')).toBeOnTheScreen();
});

test('brands that got no answer come when the line is back', async () => {
  next(erpBrandAllList, 'lost');
  await openDrawer();
  await press('箱包');
  await screen.findByText(/^网络异常/);
  expect(isShown('品牌')).toBe(false);
  await act(async () => emit('lineBack'));
  expect(await screen.findByText('珂薇尔')).toBeOnTheScreen();
});

test('what a list marks from the start stays until a reset', async () => {
  await renderScreen('ErpWidgets');
  await screen.unmount();
  const OrderFilter = makeFilter(
    [
      { title: '开单人员', key: 'staff_id', type: 'shopStaffList' },
      { title: '开单仓库', key: 'w_id', type: 'warehouse' },
    ],
    { boolShopList: true },
  );
  const handleConfirm = jest.fn();
  const selectData = { staff_id: { id: 11, name: '林小满' }, order_status: { id: 2, name: '待发货' } };
  await render(<OrderFilter visible selectData={selectData} handleConfirm={handleConfirm} handleCancel={() => {}} />);
  await screen.findByRole('button', { name: '林小满', selected: true });
  await press('确定');
  await press('重置');
  await press('湖滨门店');
  await press('确定');
  expect(handleConfirm.mock.calls).toEqual([[{ staff_id: 11, order_status: 2 }], [{ w_id: 2 }]]);
});

test('amounts are whole yuan in any order, people keep the order of choosing', async () => {
  await openDrawer();
  await type('零售价最低价格', '020');
  await type('零售价最高价格', '8');
  await type('零售价最高价格', '8.5');
  await fireEvent.press(screen.getAllByText('选择人员，可多选')[0] as never);
  for (const name of [/唐可/, /林小满/, /唐可/, /何家乐/]) {
    await fireEvent.press(await screen.findByRole('checkbox', { name }));
  }
  await fireEvent.press(screen.getAllByRole('button', { name: '确定' })[0] as never);
  expect(await confirm()).toEqual({ retail_price: [800, 2000], staff_ids: '11,12' });
  expect(screen.getByLabelText('零售价最低价格')).toHaveDisplayValue('8');

  await press('林小满');
  await press('何家乐');
  expect(await confirm()).toMatchObject({ staff_ids: '' });
  await press('重置');
  expect(await confirm()).toEqual({});
});

test.each([
  [
    'the pledge "other" and all sub-shops',
    { goods_type: { id: 0, name: '其他' }, shop: { name: '全部' } },
    { goods_type: 0, shop: null },
  ],
  ['one bound only', { price: ['5', ''] }, { price: [500, ''] }],
  ['zero', { price: ['0', ''] }, { price: [0, ''] }],
  ['a key that no section shows', { category_id: { id: 157, name: '腕表' } }, { category_id: 157 }],
  ['days, and what was cleared', { start: '2026-03-01', end: '', degree: null }, { start: '2026-03-01' }],
])('%s become request fields', (_, selected, result) => {
  const config: FilterConfig = [null, { title: '价格', key: 'price', type: 'inputRange' }];
  expect(toResult(config, selected as never)).toEqual(result);
});

test('the ends of an amount section go out under two names', () => {
  expect(rangeFields([0, ''], 'price_start', 'price_end')).toEqual({ price_start: 0, price_end: null });
  expect(rangeFields(undefined, 'price_start', 'price_end')).toEqual({});
});

describe('days', () => {
  beforeEach(() => jest.useFakeTimers({ now: new Date('2024-03-15T09:00:00') }));
  afterEach(() => jest.useRealTimers());

  test.each([
    ['lastMonth', '2024-02-01', '2024-02-29'],
    ['thisWeek', '2024-03-10', '2024-03-16'],
    ['threeDays', '2024-03-12', '2024-03-15'],
  ])('%s is from %s to %s', (id, ...period) => {
    expect(quickPeriod(id)).toEqual(period);
  });

  test('the wheels keep to days that exist and are allowed, and a cancel turns them back', async () => {
    const handleConfirm = jest.fn();
    const modal = (props: object) => (
      <DateModal visible date="2024-02-29" handleConfirm={handleConfirm} handleCancel={() => {}} {...props} />
    );
    await render(modal({}));
    const choose = (text: string) => fireEvent.press(screen.getByText(text));
    await choose('2023年');
    await choose('确认');
    await choose('取消');
    await choose('确认');
    await choose('2024年');
    await choose('3月');
    expect(isShown('16日')).toBe(false);
    await choose('确认');
    expect(handleConfirm.mock.calls.flat()).toEqual(['2023-02-28', '2024-02-29', '2024-03-15']);
    expect(isShown('2025年')).toBe(false);
    await screen.rerender(modal({ notMaxDate: true }));
    expect(isShown('2025年')).toBe(true);
  });
});
