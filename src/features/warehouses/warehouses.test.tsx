import { next } from '@platform/answer';
import { locks } from '@platform/locks/records';
import { currentWorld } from '@platform/server';
import { temporaries } from '@platform/warehouses/records';
import { leaveApp, renderScreen, shownScreen } from '@test/render';
import { scan } from '@test/scan';
import { pullDown } from '@test/scroll';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { SessionStore } from '@/core/account/session';
import { formatPrice } from '@/core/format/price';
import { goBack } from '@/core/navigation/navigation';
import { StorageUtil } from '@/core/storage';
import { erpGoodsDetail, goodsLocationList } from '@/erp/common/api';
import { fill, goodsOf, tap } from '@/features/sales/testing';
import { createInOrOutStockOrder, detailStock, transferStockBuild } from './api';
import { editedStock } from './stockEdit';

test('staff see only their own warehouses', async () => {
  await renderScreen('ErpStockListPage', undefined, { as: 'trainee' });
  await screen.findByText('湖滨门店');
  expect(screen.queryByText('城西仓')).toBeNull();
});

test('a warehouse is saved only once it has loaded, and keeps its state and remark', async () => {
  await renderScreen('ErpStockListPage');
  await tap('已停用');
  await screen.findByText('展会专柜');
  next(detailStock, 'unreachable');
  await tap('编辑');
  await screen.findByText('重新加载');
  expect(screen.queryByText('确认修改')).toBeNull();
  await tap('重新加载');
  await fill('仓库名称', '春季展会');
  await tap('确认修改', '确定');
  await screen.findByText('春季展会');
  expect(currentWorld().warehouses[3]).toMatchObject({ name: '春季展会', status: 2, memo: '去年秋季展会使用' });
});

test('a refused move says why on its row; the next takes the locks along', async () => {
  await renderScreen('ErpBuildMoveStockPage', { id: 300 });
  await tap(/^目标仓库 /, '选择默认仓库');
  await screen.findByText('移库仓库不能和目标仓库相同，请重新选择');
  next(transferStockBuild, {
    code: 0,
    data: { status: false, error: [{ goods_code: 'VQ100300', err_msg: '正在盘点' }] },
  });
  await tap(/^目标仓库 /, '选择城西仓', '确认移库', '确定');
  await screen.findByText('正在盘点');
  await tap('确认移库', '确定');
  await screen.findByText('创建成功！');
  expect(locks(currentWorld()).find(({ goods_id }) => goods_id === 300)?.w_id).toBe(3);
});

test('a move that was opened for goods in a hidden warehouse takes others', async () => {
  const hidden = currentWorld().goods.find((goods) => goods.shop_id === 101 && goods.warehouse.id === 3);
  await renderScreen('ErpBuildMoveStockPage', { id: hidden?.id }, { as: 'trainee' });
  await screen.findByText('可售库存为0，该商品不能选择！');
  await tap(/^移库仓库 /, '选择湖滨门店', '添加商品');
  await screen.findByText('选择移库商品');
});

test('scanned goods stay on the phone until their order is sent, and are then on their way', async () => {
  const draft = async () => (await StorageUtil.get<Record<string, unknown[]>>('WearhouseOutGoodsList'))?.[2];
  await renderScreen('ErpStockListPage');
  await tap('湖滨门店', '出库');
  for (const told of ['添加成功', '请勿重复添加']) {
    await tap('扫码添加');
    await scan('VQ100100');
    await screen.findByText(told);
  }
  expect(await draft()).toHaveLength(1);
  await tap(/^申请人 /, /林小满/, '确认出库', '确定');
  await screen.findByText('出库成功');
  expect([await draft(), goodsOf(100)?.on_way_num]).toEqual([[], 1]);
});

test('goods that may have left already are offered again with a warning, and those entered since stay', async () => {
  const open = () => renderScreen('WearhouseOutStock', { w_id: 2 });
  await open();
  await tap('扫码添加');
  await scan('VQ100100');
  await tap(/^申请人 /, /林小满/);
  next(createInOrOutStockOrder, 'lost');
  await tap('确认出库', '确定', '我知道了', '扫码添加');
  await scan('VQ100700');
  await leaveApp('restart');
  await open();
  await screen.findByText(/^上次提交的商品可能已经生效，请先到商品详情的流转记录（出库）查看/);
  await tap('清空');
  await waitFor(() => expect(screen.queryByText(/VQ100100/)).toBeNull());
  expect(screen.getByText(/VQ100700/)).toBeOnTheScreen();
  await leaveApp('restart');
  await open();
  await screen.findByText(/VQ100700/);
  expect(screen.queryByText('信息带入')).toBeNull();
});

test('who works for two shops finds in each the order left there', async () => {
  const work = async (staffId: number) => {
    const staff = await SessionStore.getStaffInfo();
    if (staff) await SessionStore.saveStaffInfo({ ...staff, id: staffId });
    await leaveApp('restart');
    await renderScreen('WearhouseOutStock', { w_id: 2 });
  };
  await renderScreen('WearhouseOutStock', { w_id: 2 }, { as: 'staff' });
  await tap('扫码添加');
  await scan('VQ100100');
  await screen.findByText('添加成功');
  await work(16);
  await screen.findByText('暂无商品信息');
  await tap('清空', '确定');
  await work(11);
  expect(await screen.findByText(/VQ100100/)).toBeOnTheScreen();
});

test.each([
  [30, false, '12', { text: '12345' }, '12'],
  [30, false, '12', { text: '-1' }, '12'],
  [30, true, '', { text: '50' }, '30'],
  [9990, false, '', { text: '20' }, '9'],
  [10_000, false, '', { text: '5' }, '0'],
  [9000, true, '5000', { isTakingAway: false }, '999'],
  [30, false, '50', { isTakingAway: true }, '30'],
])(
  'a stock edit stays in bounds: %i pieces, taking away %s, "%s", then %j',
  (available, isTakingAway, text, change, kept) => {
    expect(editedStock({ isTakingAway, text }, change, available).text).toBe(kept);
  },
);

test('a warehouse that never held the goods starts from no pieces', async () => {
  const stock_distribution = [{ warehouse_id: 3, warehouse_name: '城西仓', available_stock_num: null }];
  next(erpGoodsDetail, { code: 0, data: { id: 200, stock_distribution } });
  await renderScreen('UpdateStock', { id: 200 });
  await fill('城西仓数量', '5');
  await screen.findByText('5');
  await tap('减库存');
  expect(screen.getByLabelText('城西仓数量').props.value).toBe('0');
});

test('a position is created and filled by a scan; an unknown code only closes the scanner', async () => {
  await renderScreen('GoodsLocationList');
  await tap('添加位置');
  await fill('添加商品位置', '\n');
  await tap('确定');
  await screen.findByText('请输入位置名称');
  await fill('添加商品位置', '二楼\n展柜');
  await tap('确定', '二楼展柜', '扫码添加');
  await scan('NONE');
  await waitFor(() => expect(shownScreen()?.name).toBe('ErpLocationGoodsList'));
  await tap('扫码添加');
  await scan('VQ100200');
  await tap('添加至位置');
  await screen.findByText('总数：8');
  await tap('批量操作', '批量删除', '全选');
  await screen.findByText('已选 8 件');
  await tap('删除', '确定');
  await screen.findByText('删除成功');
  expect(goodsOf(200)?.position_id).toBeUndefined();
});

test('a new position shows once, also if the list is read again meanwhile', async () => {
  await renderScreen('GoodsLocationList');
  const late = Promise.withResolvers<void>();
  next(goodsLocationList, { after: late.promise });
  await pullDown(await screen.findByText('未设置位置'));
  await tap('添加位置');
  await fill('添加商品位置', '二楼展柜');
  await tap('确定');
  await screen.findByText('二楼展柜');
  Object.assign(currentWorld().positions[0] ?? {}, { name: '旧展柜' });
  await act(async () => late.resolve());
  await screen.findByText('旧展柜');
  expect(screen.getAllByText('二楼展柜')).toHaveLength(1);
});

test('goods go to another temporary warehouse, never with more pieces than there are', async () => {
  await renderScreen('TemporaryGoodsList', { temporary_warehouse_id: 1 });
  const [source, , target] = temporaries(currentWorld());
  target?.lines.set(200, { count: 6 });
  await screen.findByText('数量 4');
  await tap('操作', '选择VQ100200', '转移商品', '周末直播专场', '确认转移');
  await screen.findByText('不能选择所在临时仓');
  await tap('春节备货', '确认转移', '确定');
  await screen.findByText(/已自动调整为最大库存数量/);
  expect([shownScreen()?.name, source?.lines.has(200), target?.lines.get(200)?.count]).toEqual([
    'TemporaryGoodsList',
    false,
    8,
  ]);
});

test('a cost that the list masks shows in the detail only after a tap', async () => {
  await renderScreen('TemporaryGoodsList', { temporary_warehouse_id: 1 });
  const cost = `¥${formatPrice((goodsOf(200)?.cost_price ?? 0) / 100)}`;
  await tap('仅显示结算价', goodsOf(200)?.goods_title ?? '');
  await screen.findByText('成本价');
  expect(screen.getAllByText('******')).toHaveLength(1);
  await tap('成本价');
  expect(screen.getByText(cost)).toBeOnTheScreen();
});

test('a pledge that lies in a temporary warehouse is not sold from there', async () => {
  temporaries(currentWorld())[0]?.lines.set(500, { count: 1 });
  await renderScreen('TemporaryGoodsDetail', { id: 500, temporary_warehouse_id: 1 });
  await tap('临时仓开单');
  await screen.findByText('质押商品不可开单！');
  expect(shownScreen()?.name).toBe('TemporaryGoodsDetail');
});

test('a count in a temporary warehouse is capped, and its name holds only there', async () => {
  await renderScreen('TemporaryGoodsDetail', { id: 200, temporary_warehouse_id: 1 });
  await tap('编辑');
  await fill('请输入商品名称', '直播专享');
  await fill('临时仓库存数', '12');
  await screen.findByText('临时仓库存数不能超过真实库存数');
  await tap('保存');
  await screen.findByText('直播专享');
  expect(temporaries(currentWorld())[0]?.lines.get(200)?.count).toBe(8);
  expect(goodsOf(200)?.goods_title).not.toBe('直播专享');
});

test('a count in a temporary warehouse is corrected by its first digit', async () => {
  await renderScreen('TemporaryEditGoods', {
    goods_id: 200,
    temporary_warehouse_id: 1,
    stock_num: 50,
    temp_warehouse_stock_num: 10,
  });
  const count = await screen.findByLabelText('临时仓库存数');
  for (const text of ['0', '20', '05', '0', '', '5', '0', '30']) {
    await fireEvent.changeText(count, text);
    expect(count).toHaveProp('value', text);
  }
});

test('an edit in a temporary warehouse begins with what a colleague has left there, if anything', async () => {
  await renderScreen('TemporaryGoodsDetail', { id: 200, temporary_warehouse_id: 1 });
  await screen.findByText('编辑');
  const line = temporaries(currentWorld())[0]?.lines.get(200);
  Object.assign(line ?? {}, { count: 1 });
  await tap('编辑');
  expect(await screen.findByLabelText('临时仓库存数')).toHaveDisplayValue('1');
  await act(async () => goBack());
  await screen.findByText('编辑');
  Object.assign(line ?? {}, { count: 0 });
  await tap('编辑');
  await screen.findByText('本仓售罄');
  expect(shownScreen()?.name).toBe('TemporaryGoodsDetail');
});
