import { next } from '@platform/answer';
import { purchasesOf } from '@platform/finance/records';
import { currentWorld } from '@platform/server';
import { playPhotos } from '@test/phone/imagePicker';
import { leaveApp, renderScreen, shownScreen } from '@test/render';
import { paramsOf } from '@test/samples';
import { testSending } from '@test/sending';
import { pause, press, type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { sumBy } from 'es-toolkit/math/sumBy';
import { SessionStore } from '@/core/account/session';
import { getBaseMsg } from '@/core/api';
import { nativeEmitter } from '@/core/emitter';
import { getToday } from '@/core/format/date';
import { goBack, goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { type ErpGoodsRecord, erpGoodsDetail, getStaffList } from '@/erp/common/api';
import type { DataCell } from '@/erp/common/form/DataCell';
import { getVipServicePrice } from '@/features/identify/api';
import { getAiSummary } from '@/features/prices/api';
import { answerHost } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { erpAddGoods } from '../api';
import type { InboundParams } from '../routes';
import { samples } from '../samples';
import { getErpGoodsInfo, saveErpGoodsInfo } from './draft';
import { editPicture, hasEditor } from './editPicture';

const sample = async (name: string) => (await paramsOf(samples.Inbound?.[name] ?? {})) as InboundParams;
const goodsOf = (wanted: number) => currentWorld().goods.find(({ id }) => id === wanted);
const newest = () => currentWorld().goods.at(-1);
const fill = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

async function open(params: InboundParams) {
  await renderScreen('Inbound', params);
  await screen.findByLabelText(/^回收人员 (?!请选择)/);
}

async function choose(field: RegExp, option: string | RegExp) {
  resetTapClock();
  await press(field);
  await press(option);
}

async function chooseCustomer() {
  resetTapClock();
  await press(/^客户 /);
  expect(shownScreen()).toMatchObject({ name: 'InBoundSelectView', params: { with_account: true } });
  await act(async () => {
    const { callback } = (shownScreen()?.params ?? {}) as { callback: (...chosen: unknown[]) => void };
    // It was a bank card once.
    callback(currentWorld().customers[1], {
      type: 1,
      account_name: '苏',
      account_number: 'wx_su',
      bank_name: '招商银行',
    });
    goBack();
  });
}

async function pick(count: number) {
  playPhotos(Array.from({ length: count }, () => ({})));
  await press('添加商品图片');
  await press('相册');
}

test('a photographed bag is recognised, completed, booked in unpaid and offered on the market', async () => {
  await open({ type: 'in', goods_type: 1 });
  await press('仅入库');
  expect(await screen.findByText('请上传商品图片')).toBeOnTheScreen();
  expect(screen.getAllByText('必填项未填')).toHaveLength(4);

  await type('请输入商品标题（必填）', '我的包');
  await pick(2);
  await screen.findByText(/^AI识别到/);
  next(getAiSummary, { code: 0, data: {} });
  await press(/^\S+ \S+ .*包 \S+$/);
  await screen.findByText('回收参考价');
  await press('带入商品信息');
  await press('清除带入');
  expect(screen.getByDisplayValue('我的包')).toBeOnTheScreen();
  await press('AI识款');
  await press(/^\S+ \S+ .*包 \S+$/);
  await press('带入商品信息');
  await choose(/^成色 /, '98新/A级');
  await press('生成打款单');
  expect(await screen.findByText('成本未填不可生成打款单')).toBeOnTheScreen();
  await type('请输入成本价', '12000.5');
  await press('生成打款单');
  await fill('成本价', '');
  expect(screen.getByRole('radio', { name: '已打款' })).toBeChecked();
  await fill('成本价', '12000.5');
  await press('散客');
  await choose(/^入库仓库 /, '城西仓');
  await choose(/^回收人员 /, '唐可');
  await chooseCustomer();
  expect(screen.getByText('微信')).toBeOnTheScreen();

  await press('同步至贸易售卖');
  await fill('同行价', '0.5');
  await press('入库并上架');
  expect(await screen.findByText('同行价为空不支持同步至贸易售卖')).toBeOnTheScreen();
  await fill('同行价', '15000');
  await press('入库并上架');
  await fireEvent(await screen.findByLabelText('图片鉴定'), 'valueChange', true);
  await press('确认入库并同步');

  expect(await screen.findByText('已同步Quor贸易')).toBeOnTheScreen();
  expect(screen.getByText(`商品编码：${newest()?.stock_code}`)).toBeOnTheScreen();
  expect(newest()).toMatchObject({
    degree: 980,
    cost_price: 1200050,
    recover_status: 1,
    payee: { account_number: 'wx_su' },
    staff: { staff_name: '唐可' },
    warehouse: { name: '城西仓' },
    available_stock_num: 1,
    is_sync_trade: 1,
    ai_goods_id: expect.any(Number),
  });
  expect(await getErpGoodsInfo()).toEqual({});
});

testSending([
  {
    name: 'booking a goods item in',
    async open() {
      await open(await sample('watch'));
      await fill('成本价', '8000');
    },
    edit: () => fill('成本价', '9000'),
    taps: ['仅入库'],
    endpoint: erpAddGoods,
    count: () => ({
      goods: currentWorld().goods.length,
      costFen: sumBy(currentWorld().goods, (goods) => goods.cost_price ?? 0),
    }),
    change: { goods: 1, costFen: 800_000 },
    done: () => shownScreen()?.name === 'GoodsOk',
  },
]);

test('an unpaid goods item waits in finance, for the account and the cost that its last edit names', async () => {
  await open(await sample('watch'));
  await fill('成本价', '8000');
  await press('生成打款单');
  await press('仅入库');
  await screen.findByText('继续入库');
  const id = newest()?.id;
  const owed = () => purchasesOf(currentWorld(), 101).filter(({ goods }) => goods.id === id);
  expect(owed()).toMatchObject([{ pieces: 1, payee: { account_number: '6225880012345678' } }]);

  const stored = (await erpGoodsDetail({ id }))?.data as ErpGoodsRecord;
  const detail = { ...stored, cost_price: 7654, peer_price: 21800, account_number: '6225880087654321' };
  await act(async () => goPage('Inbound', { type: 'edit', id, detail }));
  await press('保存');
  await screen.findByText('修改成功');
  expect(owed()).toMatchObject([{ payee: { account_number: '6225880087654321' } }]);
  await act(async () => goPage('RecycleMoneyListPage'));
  expect((await screen.findAllByText(/7,?654/))[0]).toBeOnTheScreen();
});

test('an unverified owner is asked to verify before goods go to the market', async () => {
  next(getBaseMsg, { code: 0, data: { is_merchant: 0 } });
  await open(await sample('watch'));
  await press('同步至贸易售卖');
  await press('入库并上架');
  expect(await screen.findByText(/^仅同行或学员支持将商品同步至贸易/)).toBeOnTheScreen();
  expect(screen.queryByText('确认入库并同步')).toBeNull();
});

test('an unsent form comes back to its writer, and to nobody else', async () => {
  const reopen = async () => {
    await act(async () => goBack());
    await act(async () => goPage('Inbound', { type: 'in' }));
  };
  await open({ type: 'in', goods_type: 1 });
  await type('请输入商品标题（必填）', '旧包');
  await reopen();
  // A photo that has been sent meanwhile changes the form too, and with it the stored draft.
  await screen.findByText('信息带入');
  await type('请输入商品标题（必填）', '新包');
  await waitFor(async () => expect(await getErpGoodsInfo()).toMatchObject({ goods_title: '新包' }));
  await press('带入');
  expect(await screen.findByDisplayValue('旧包')).toBeOnTheScreen();
  await reopen();
  await press('清空');
  await waitFor(async () => expect(await getErpGoodsInfo()).toEqual({}));

  await saveErpGoodsInfo({ customer: { customer_name: '苏婉清' } });
  await SessionStore.saveUserID(999);
  expect(await getErpGoodsInfo()).toEqual({});
});

test('on a slow line the form has its brand before the staff are known, and keeps what is typed by then', async () => {
  next(getStaffList, { after: new Promise(() => undefined) });
  await renderScreen('Inbound', { type: 'in', defaultValue: { brand: { id: 101, name: 'CORVELLE' } } });
  await screen.findByLabelText('品牌 CORVELLE');
  await type('请输入商品标题（必填）', '旧包');
  await press('返回');
  await act(async () => goPage('Inbound', { type: 'in' }));
  await press('带入');
  expect(await screen.findByDisplayValue('旧包')).toBeOnTheScreen();
});

test('a form that no draft keeps is left only after a question, or booked in with a word', async () => {
  await renderScreen('Inbound', { type: 'trade', goods_type: 1 });
  await type('请输入商品标题（必填）', '旧包');
  await press('返回');
  await press('继续填写');
  expect(screen.getByDisplayValue('旧包')).toBeOnTheScreen();

  await pick(1);
  await screen.findByLabelText('商品图片1');
  await choose(/^品牌 /, 'CORVELLE/珂薇尔');
  await choose(/^入库仓库 /, '默认仓库');
  await choose(/^回收人员 /, '唐可');
  await press('散客');
  await chooseCustomer();
  await press('仅入库');
  expect(await screen.findByText('入库成功')).toBeOnTheScreen();
  expect(newest()?.goods_title).toBe('旧包');
  expect(shownScreen()?.name).not.toBe('GoodsOk');
});

test('a half-written form outlasts the copy of another goods item', async () => {
  await open({ type: 'in', goods_type: 1 });
  await type('请输入商品标题（必填）', '半个');
  await act(async () => goBack());
  await act(async () => goPage('Inbound', await sample('copy')));
  await type('请输入商品标题（必填）', '二');
  await press('回收');
  await choose(/^入库仓库 /, '默认仓库');
  await press('仅入库');
  await screen.findByText('继续入库');
  expect(await getErpGoodsInfo()).toMatchObject({ goods_title: '半个' });
});

test.each([
  ['by the back button', () => press('返回')],
  ['for a notification', () => act(async () => nativeEmitter.emit('pushIM', { id: 'velquor_6' }))],
])('a copy that was given up %s is not offered to the next form', async (_, leave) => {
  await renderScreen('Tabbar');
  await act(async () => goPage('Inbound', await sample('copy')));
  await type('请输入商品标题（必填）', '二');
  await waitFor(async () => expect(await getErpGoodsInfo()).not.toEqual({}));
  await leave();
  await press('离开');
  await waitFor(async () => expect(await getErpGoodsInfo()).toEqual({}));
});

test('goods without a customer can be edited, and are booked in anew only with one', async () => {
  const params = await sample('edit');
  const detail = { ...params.detail, customer: undefined, customer_name: undefined };
  await open({ ...params, detail });
  await press('保存');
  await screen.findByText('修改成功');
  await act(async () => goPage('Inbound', { type: 'copy', detail }));
  await press('回收');
  await choose(/^入库仓库 /, '默认仓库');
  await press('仅入库');
  expect(await screen.findByText('必填项未填')).toBeOnTheScreen();
});

test('staff see the fees of their shop, which is a member', async () => {
  await renderScreen('Inbound', await sample('watch'), { as: 'staff' });
  await press('同步至贸易售卖');
  await press('入库并上架');
  await screen.findByText('实物鉴定');
  expect(screen.getByText(/^¥?79$/)).toBeOnTheScreen();
});

test.each(['form', 'server'])(
  'the %s refuses goods that cost less than the authentication given with them',
  async (by) => {
    if (by === 'server') next(getVipServicePrice, { code: 0, data: [] });
    else next(erpAddGoods, 'lost');
    await open(await sample('watch'));
    const known = currentWorld().goods.length;
    await fill('同行价', '50');
    await press('同步至贸易售卖');
    await press('入库并上架');
    await fireEvent(await screen.findByLabelText('实物鉴定'), 'valueChange', true);
    await press('确认入库并同步');
    expect(await screen.findByText('售价需大于鉴定费，请重新设置')).toBeOnTheScreen();
    expect(currentWorld().goods).toHaveLength(known);
  },
);

test('a form that may be booked in already says so when it is offered again, and the next one does not', async () => {
  await open(await sample('watch'));
  await fill('成本价', '8000');
  next(erpAddGoods, { status: 504 });
  await press('仅入库');
  await press('我知道了');
  await leaveApp('restart');
  await renderScreen('Inbound', { type: 'in' });
  expect(await screen.findByText(/^上次提交的商品可能已经入库，请先到商品列表查看/)).toBeOnTheScreen();
  await press('清空');
  await fill('成本价', '500');
  await leaveApp('restart');
  await renderScreen('Inbound', { type: 'in' });
  expect(await screen.findByText(/^检测到上次有未提交的商品信息/)).toBeOnTheScreen();
});

test('an edit keeps all that was not touched, also a price that the editor may not see', async () => {
  const { updated_at: _, ...before } = structuredClone(goodsOf(200)) ?? {};
  const { detail } = await sample('copy');
  const renderList = jest.fn();
  await open({ type: 'edit', id: 200, detail: { ...detail, cost_price: '-' }, renderList });
  expect(screen.queryByPlaceholderText('请输入成本价')).toBeNull();
  await fill('零售价', '99.9');
  await press('保存');
  expect(await screen.findByText('修改成功')).toBeOnTheScreen();
  expect(goodsOf(200)).toMatchObject({ ...before, retail_price: 9990 });
  expect(renderList).toHaveBeenCalledTimes(1);
});

test.each([
  ['the day of its goods', '2024-02-29 10:00:00', '2024-02-29'],
  ['today when there is none', undefined, getToday()],
])('the wheels of an edit begin at %s, also after another day was given up', async (_, in_stock_time, day) => {
  const params = await sample('edit');
  await open({ ...params, detail: { ...params.detail, in_stock_time } });
  await press(/^回收时间/);
  await press('2023年');
  await press('取消');
  await pause();
  await press(/^回收时间/);
  await press('确认');
  await pause();
  expect(screen.getByLabelText(`回收时间 ${day}`)).toBeOnTheScreen();
});

test('an unpaid goods item keeps a cost; as a copy it gets another type', async () => {
  const params = await sample('edit');
  await open({ ...params, detail: { ...params.detail, is_recover: 1, cost_price: 12345678.5 } });
  const cost = () => screen.getByLabelText('成本价');
  // A stored cost that is too high can be shortened bit by bit.
  await fill('成本价', '12345678');
  expect(cost()).toHaveDisplayValue('12345678');
  await fireEvent(cost(), 'focus');
  for (const [typed = '', shown = ''] of [
    ['¥22,000.00', '22000.00'],
    ['0.5', '0.5'],
    // Too high: any part of it would be another amount.
    ['12345678', ''],
  ]) {
    await fill('成本价', '');
    expect(await screen.findByText('回收打款单未打款，成本价最小为1')).toBeOnTheScreen();
    await fireEvent(cost(), 'blur');
    expect(cost()).toHaveDisplayValue('1');
    await fireEvent(cost(), 'focus');
    expect(cost()).toHaveDisplayValue('');
    await fill('成本价', typed);
    expect(cost()).toHaveDisplayValue(shown);
  }
  // The least cost isn't sent before the field has shown it.
  await press('保存');
  await fireEvent(cost(), 'blur');
  expect(cost()).toHaveDisplayValue('1');

  await press('复制重新入库');
  await press('确认');
  await press('质押');
  expect(screen.queryByText('入库并上架')).toBeNull();
  await choose(/^入库仓库 /, '默认仓库');
  await press('仅入库');
  await screen.findByText('继续入库');
  expect(screen.queryByText('打印标签')).toBeNull();
  expect([goodsOf(100)?.goods_type, newest()?.goods_type, newest()?.cost_price]).toEqual([1, 3, 100]);
});

test('standard goods and consignment exclude each other, in either order', async () => {
  await open({ type: 'in', goods_type: 2 });
  await choose(/^入库类型 /, '标品');
  expect(await screen.findByText('标品不支持寄卖，请修改入库类型')).toBeOnTheScreen();
  expect(screen.getByLabelText('入库类型 非标品')).toBeOnTheScreen();
  await press('回收');
  await choose(/^入库类型 /, '标品');
  await press('寄卖');
  expect(screen.getByRole('radio', { name: '回收' })).toBeChecked();
});

test('another category clears the brand after a question, and nine pictures are the most', async () => {
  await open(await sample('watch'));
  await screen.findByLabelText('品牌 HALVERN/赫尔文');
  await press('服装');
  await press('确认');
  expect(screen.getByLabelText('品牌 请选择品牌')).toBeOnTheScreen();
  expect(screen.queryByText('AI识款')).toBeNull();
  await pick(9);
  expect(await screen.findByText('最多只能上传9张图片')).toBeOnTheScreen();
  expect(screen.getAllByLabelText(/^商品图片\d/)).toHaveLength(9);
});

test('typing draws its own field again, and no other', async () => {
  await open(await sample('edit'));
  const drawn = jest.spyOn(require('@/erp/common/form/DataCell') as { DataCell: typeof DataCell }, 'DataCell');
  await fill('代理价', '12');
  expect([...new Set(drawn.mock.calls.map(([{ name }]) => name))]).toEqual(['代理价']);
  drawn.mockRestore();
});

test.each([
  ['ios', '2.4.8', false],
  ['ios', '2.10.0', true],
  ['android', '1.8.5', false],
  ['android', '1.8.6', true],
] as const)('the picture editor on %s %s: %s', async (system, version, isThere) => {
  playSystem(system);
  answerHost(system === 'ios' ? 'RNVersionHelper' : 'RNToolsManager', 'fetchAppVersion', (done) =>
    done(version, version),
  );
  expect(await hasEditor()).toBe(isThere);
});

test('an edited picture can be sent, also when the phone tells its plain path', async () => {
  answerHost('RnCropHelper', 'open', async () => '/cache/手袋 1.png');
  const path = 'file:///cache/%E6%89%8B%E8%A2%8B%201.png';
  expect(await editPicture('https://example.com/a.jpg')).toEqual({ path, mime: 'image/png', size: 0 });
});

test('staff cannot start an authentication from the success screen', async () => {
  await renderScreen('GoodsOk', { stock_code: 'VQ1' }, { as: 'staff' });
  await press('图片鉴定，为您保驾护航');
  expect(await screen.findByText('员工不能进行图片鉴定！')).toBeOnTheScreen();
});
