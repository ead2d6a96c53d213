import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { currentWorld } from '@platform/server';
import { stockChecks } from '@platform/stockChecks/records';
import { staysOn } from '@test/phone/awake';
import { renderScreen, shownScreen } from '@test/render';
import { scan } from '@test/scan';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { goPage } from '@/core/navigation/navigation';
import { succeed } from '@/core/request/succeed';
import { resetTapClock } from '@/core/tap';
import { erpDelGoods } from '@/features/goods/api';
import {
  checkGoodsIsChecking,
  checkStockCode,
  checkStockGoods,
  checkStockGoodsLoss,
  notCompleteStockDetail,
  saveStockCheck,
  saveStockWarning,
  stockCheckDetail,
} from './api';
import { timeOn, wheelsFrom } from './checks/endTime';

const checkOf = (id: number) => stockChecks(currentWorld()).find((check) => check.id === id);
const uncounted = (id: number) => checkOf(id)?.rows.filter(({ counted }) => !counted) ?? [];
const open = async (name: string | RegExp) => {
  resetTapClock();
  await press(name);
};
const pressFirst = async (name: string) => fireEvent.press((await screen.findAllByText(name))[0] as never);

test.each([
  [new Date(2025, 2, 31), new Date(2025, 3, 30, 9, 30)],
  [new Date(2025, 0, 31), new Date(2025, 1, 28, 9, 30)],
])('the 31st of the month after %s is its last day', (today, time) =>
  expect(timeOn(wheelsFrom(today), [0, 1, 0, 9, 2])).toEqual(time),
);

test('a new check needs a checker, and takes the goods of its scope', async () => {
  await renderScreen('AddStockCheck');
  await press('确认创建');
  expect(await screen.findByText('请添加盘点人')).toBeOnTheScreen();
  await open('添加盘点人');
  await press('唐可');
  await press(/^(确定|确认)/);
  await waitFor(() => expect(shownScreen()?.name).toBe('AddStockCheck'));
  await press('其他');
  await press('选择时间');
  await press('确定');
  await press('确认创建');
  expect(await screen.findByText('盘点结束时间不能小于当前时间')).toBeOnTheScreen();
  await press(/^移除20/);
  await press('确认创建');
  await waitFor(() => expect(checkOf(4)).toMatchObject({ checker_ids: [15], check_type: 0, end_time: '' }));
  expect(checkOf(4)?.rows.length).toBeGreaterThan(0);
  await act(async () => goPage('StockCheckList'));
  expect(await screen.findByText('盘点人：唐可')).toBeOnTheScreen();
});

testSending([
  {
    name: 'starting a check',
    async open() {
      await renderScreen('StockCheckList');
      await act(async () => goPage('AddStockCheck'));
      await open('添加盘点人');
      await press('唐可');
      await press(/^(确定|确认)/);
      await waitFor(() => expect(shownScreen()?.name).toBe('AddStockCheck'));
      await press('其他');
    },
    taps: ['确认创建'],
    endpoint: saveStockCheck,
    count: () => ({ checks: stockChecks(currentWorld()).length, byTang: Number(checkOf(4)?.checker_ids[0] === 15) }),
    change: { checks: 1, byTang: 1 },
    done: () => shownScreen()?.name === 'StockCheckList',
    edit: () => type('请输入盘点名称', '二'),
  },
]);

test('a check that is sent again is not started twice', async () => {
  await renderScreen('StockCheckList');
  const start = () => act(() => succeed(saveStockCheck({ check_type: 0, check_staff_ids: '1', warehouse_ids: '3' })));
  expect([Boolean(await start()), Boolean(await start()), checkOf(5)]).toEqual([true, false, undefined]);
});

test('rows are counted by hand, even or as a loss, and leave the list', async () => {
  await renderScreen('StockCheckingList', { id: 2, check_type: 0 });
  const [first, second, third] = uncounted(2);
  await pressFirst('盘平');
  await press('确定');
  expect(await screen.findByText('已盘点 4')).toBeOnTheScreen();
  await pressFirst('盘亏');
  await press('未找到');
  await press('借出未还');
  await press('确定');
  expect(await screen.findByText('已盘点 5')).toBeOnTheScreen();
  await pressFirst('盘亏');
  await type('请输入盘亏原因', '王姐处');
  await press('借出未还');
  await press('确定');
  expect(await screen.findByText('已盘点 6')).toBeOnTheScreen();
  expect(third?.counted?.remark).toBe('王姐处，借出未还');
  expect(first?.counted).toMatchObject({ exist_num: first?.stock_num, not_exist_num: 0 });
  expect(second?.counted).toMatchObject({ not_exist_num: 1, remark: '借出未还' });
  expect(screen.queryByText(second?.goods.stock_code ?? '')).toBeNull();
});

test('a row opens for counting only once it is known who counts, and the list comes without that', async () => {
  jest.useFakeTimers();
  const late = Promise.withResolvers<void>();
  next(stockCheckDetail, { after: late.promise });
  await renderScreen('StockCheckingList', { id: 2, check_type: 0 });
  await act(() => jest.advanceTimersByTimeAsync(5000));
  const { stock_code = '' } = uncounted(2)[0]?.goods ?? {};
  await open(new RegExp(stock_code));
  expect(await screen.findByText('正在获取盘点信息，请稍后再试')).toBeOnTheScreen();
  await act(async () => late.resolve());
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await open(new RegExp(stock_code));
  await waitFor(() => expect(shownScreen()?.name).toBe('CheckGoodsDetail'));
  expect(await screen.findByRole('button', { name: '盘平' })).toBeOnTheScreen();
});

test('whoever is named to count reaches the check, without a right over warehouses', async () => {
  checkOf(2)?.checker_ids.push(12);
  await renderScreen('ErpTab', { screen: '全部功能' }, { as: 'trainee' });
  await open('库存盘点');
  await open('箱包月度盘点');
  await pressFirst('盘平');
  await press('确定');
  expect(await screen.findByText('已盘点 4')).toBeOnTheScreen();
});

test('a scanned code opens its row in the place of the scanner', async () => {
  await renderScreen('StockCheckingList', { id: 2, check_type: 0 });
  const row = uncounted(2)[2];
  await open('扫码');
  await scan(row?.goods.stock_code ?? '');
  await screen.findByText(/^应盘数量/);
  await press('盘平');
  await press('确定');
  await waitFor(() => expect(shownScreen()?.name).toBe('StockCheckingList'));
  expect(row?.counted).toBeDefined();
});

test('a scanned code without a row to count closes the scanner, which would read no other one', async () => {
  next(checkStockCode, { code: 0, data: {} });
  await renderScreen('StockCheckingList', { id: 2, check_type: 0 });
  await open('扫码');
  await scan('VQ1');
  await screen.findByText('没有找到待盘点的商品');
  expect(shownScreen()?.name).toBe('StockCheckingList');
});

test('the scanner counts single pieces at once and leaves standard goods to their detail', async () => {
  await renderScreen('ErpStockCheckScan', { warehouse_check_id: 3, callback: jest.fn() });
  const [single, standard] = uncounted(3).map(({ goods }) => goods.stock_code) as [string, string];
  await scan(single, standard);
  expect(await screen.findByText(`编码：${single}盘平成功`)).toBeOnTheScreen();
  expect(staysOn()).toBe(true);
  await scan(single);
  expect(await screen.findByText('该商品已盘点')).toBeOnTheScreen();
  await scan(standard);
  await waitFor(() => expect(shownScreen()?.name).toBe('CheckGoodsDetail'));
  expect(uncounted(3)).toHaveLength(1);
});

test('a scanned row whose detail names no number of pieces is counted with that of the list', async () => {
  const row = uncounted(3)[1];
  const stock_code = row?.goods.stock_code ?? '';
  next(notCompleteStockDetail, { code: 0, data: { stock_code } });
  await renderScreen('ErpStockCheckScan', { warehouse_check_id: 3, callback: jest.fn() });
  await scan(stock_code);
  await open('盘平');
  await open('确定');
  await waitFor(() => expect(row?.counted).toMatchObject({ exist_num: row?.stock_num, not_exist_num: 0 }));
});

test.each([
  ['a finished check', { status: 1 }],
  ["somebody else's check", { checker_ids: [15] }],
])('%s offers no marks and takes none', async (_, state) => {
  Object.assign(checkOf(2) ?? {}, state);
  await renderScreen('StockCheckingList', { id: 2, check_type: 0 });
  await screen.findByText(/^盘点(中|完成)$/);
  await screen.findAllByText(/^总数/);
  expect(screen.queryByText('盘平')).toBeNull();
  const { id = 0, stock_num = 0 } = uncounted(2)[0] ?? {};
  const row = { warehouse_check_detail_id: id };
  expect(await succeed(checkStockGoods({ ...row, exist_num: stock_num }))).toBeUndefined();
  expect(
    await succeed(checkStockGoodsLoss({ ...row, exist_num: 0, not_exist_num: stock_num, remark: '' })),
  ).toBeUndefined();
});

test('goods are held until the end time of their check', async () => {
  await renderScreen('StockCheckList');
  const isFree = async (id: number) =>
    Boolean(await succeed(checkGoodsIsChecking({ goods_ids: uncounted(id)[0]?.goods.id ?? 0 })));
  expect([await isFree(2), await isFree(3)]).toEqual([true, false]);
  await expect(erpDelGoods({ id: uncounted(3)[0]?.goods.id ?? 0 })).rejects.toMatch('盘点中');
  passTime(3 * 24 * 3600);
  expect(await isFree(3)).toBe(true);
});

test('an alert with days of its own is added, and deleted again', async () => {
  await renderScreen('StockWarningList');
  await open('新增预警');
  await press('确认添加');
  expect(await screen.findByText('请选择预警时间')).toBeOnTheScreen();
  await press('30日');
  await type('请输入', '04x5');
  await press('确认添加');
  expect(await screen.findByText('入库超过45日提醒')).toBeOnTheScreen();
  await pressFirst('删除预警');
  await press('确定');
  await waitFor(() => expect(screen.getAllByText('删除预警')).toHaveLength(2));
});

test('the days of an alert are corrected by their first digit', async () => {
  await renderScreen('StockWarningAdd');
  const days = await screen.findByPlaceholderText('请输入');
  for (const text of ['10', '0', '40', '105', '05', '0', '', '30']) {
    await fireEvent.changeText(days, text);
    expect(days).toHaveProp('value', text);
  }
});

test('an alert that was saved unheard stands in the list to which the user is sent', async () => {
  await renderScreen('StockWarningList');
  await open('新增预警');
  await type('请输入', '45');
  next(saveStockWarning, 'lost');
  await press('确认添加');
  await press('我知道了');
  await press('返回');
  await press('离开');
  expect(await screen.findByText('入库超过45日提醒')).toBeOnTheScreen();
});
