import { next } from '@platform/answer';
import { recycleBin } from '@platform/goods/records';
import { currentWorld } from '@platform/server';
import { moveStock } from '@platform/stock';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';
import { getBaseMsg } from '@/core/api';
import { erpGoodsDetail } from '@/erp/common/api';
import { tradeBatchSync } from '@/features/listings/api';
import { checkGoodsIsChecking } from '@/features/stockChecks/api';
import { answerHost, hostCalls } from '@/host/hostModule';
import {
  batchUpdateGoodsStatus,
  erpDelGoods,
  erpUpdateGoods,
  getGoodsPoster,
  requestGoodsRedeem,
  requestPermanentDelete,
} from '../api';
import { goodsWith, row, seesToast, tap, watch } from '../testing';

async function open(id: number, as?: 'trainee') {
  await renderScreen('ErpGoodsDetail', { id }, { as });
  await screen.findByText(row(id));
}
const opened = (name: string, params: object) => waitFor(() => expect(shownScreen()).toMatchObject({ name, params }));
const callbackOf = () => (shownScreen()?.params as { callback: (chosen: unknown) => void } | undefined)?.callback;
const noType = '该商品无商品类型，请去编辑商品补充信息';
const noRight = '暂无此功能权限，请联系管理员开通权限';

test.each(
  [
    [400, '商品移库', '商品总库存为0，不可移库'],
    [300, '入库退货', '该商品库存已空，无法退货'],
    [300, '商品锁单', '商品可售库存为0，不可预定'],
    [300, '销售开单', '可售库存不足'],
    [600, '商品移库', noType],
    [600, '销售开单', noType],
    [100, '销售开单', noRight, 'trainee'],
    [100, '编辑', noRight, 'trainee'],
    [100, '下架', '暂无上下架权限，请联系管理员添加', 'trainee'],
    [100, '位置', '暂无商品位置编辑权限', 'trainee'],
    [100, '去鉴定', '员工不能进行图片鉴定！', 'trainee'],
  ].map(
    ([id, button, text, as]) =>
      ({ id, button, text, as }) as { id: number; button: string; text: string; as?: 'trainee' },
  ),
)('$button is refused for $id: $text', async ({ id, button, text, as }) => {
  await open(id, as);
  await tap(button);
  await seesToast(text);
  expect(shownScreen()?.name).toBe('ErpGoodsDetail');
});

test.each([
  [100, ['销售开单']],
  [800, ['更多', '同步贸易']],
])('staff hear why they cannot sell %i, which lies in a warehouse of others: %j', async (id, taps) => {
  const { staff, warehouses } = currentWorld();
  for (const member of staff) if (member.id === 12) member.role_ids = [2];
  for (const warehouse of warehouses) warehouse.staff_ids = warehouse.staff_ids.filter((one) => one !== 12);
  for (const stock of goodsWith(id).goods_warehouse_stocks) stock.warehouse_id = 2;
  await open(id, 'trainee');
  await tap(...taps);
  await seesToast('您不可见该商品所在的仓库，请联系管理员');
  expect(shownScreen()?.name).toBe('ErpGoodsDetail');
});

test.each(['入库退货', '商品锁单', '销售开单'])(
  '%s says when a colleague has just sold the last piece',
  async (button) => {
    await open(100);
    moveStock({ world: currentWorld() }, { entry: '销售开单' }, [
      { goods_id: 100, warehouse_id: 2, count: 1, from: 'sellable', to: 'sold' },
    ]);
    await tap(button);
    await seesToast('可售库存为0，该商品不能选择！');
  },
);

test.each(['入库退货', '修改库存', '编辑', '销售开单'])('%s waits for a running stock check', async (button) => {
  await open(200);
  next(checkGoodsIsChecking, { code: 41501, message: '盘点中' });
  await tap(button);
  await seesToast('盘点中');
  expect(shownScreen()?.name).toBe('ErpGoodsDetail');
});

test.each([
  [300, '商品移库', 'ErpBuildMoveStockPage'],
  [100, '入库退货', 'BuildInQuitePage'],
  [100, '商品锁单', 'PreGoodsPage'],
  [100, '销售开单', 'OpenOrderPage'],
  [200, '修改库存', 'UpdateStock'],
])('for %i, %s opens %s at once', async (id, button, name) => {
  await open(id);
  await tap(button);
  await opened(name, { id });
});

test('pieces in several warehouses are moved from the one that is chosen', async () => {
  await open(200);
  await tap('商品移库');
  await opened('StockSelectReturn', { id: 200, multiple: false });
  const [, stock] = goodsWith(200).goods_warehouse_stocks;
  await press('勾选湖滨门店');
  await press('确认选择');
  await opened('ErpBuildMoveStockPage', { id: 200, stock });
});

test('a position that is chosen is stored', async () => {
  await open(100);
  await tap('位置');
  await opened('SelectGoodsLocation', { default_id: goodsWith(100).position_id });
  await act(async () => callbackOf()?.(5));
  await seesToast('操作成功');
  expect(goodsWith(100).position_id).toBe(5);
});

test('labels get yuan, and a hidden price stays hidden', async () => {
  await open(100, 'trainee');
  expect(screen.queryByText('成本价')).toBeNull();
  await tap('打印');
  await opened('PrintLabel', { printParams: { retail_price: 28200, peer_price: '-', stock_code: 'VQ100100' } });
});

test('an edit shows in the detail and in its log', async () => {
  await open(100);
  await tap('编辑');
  await fireEvent.changeText(await screen.findByLabelText('零售价'), '19.99');
  await tap('保存');
  expect(await screen.findByText('¥19.99')).toBeOnTheScreen();
  await tap('操作记录');
  expect(await screen.findByText('操作：编辑商品')).toBeOnTheScreen();
});

test('an edit begins with what the server holds, whatever the detail still shows', async () => {
  await open(100);
  goodsWith(100).retail_price = 1999;
  await tap('编辑');
  expect(await screen.findByLabelText('零售价')).toHaveProp('value', '19.99');
});

test('a copy out of the bin begins with one piece', async () => {
  next(erpGoodsDetail, { code: 0, data: { ...goodsWith(400), cost_price: 1999 } });
  await renderScreen('ErpGoodsDetail', { id: 400, delete_status: 1 });
  await tap('复制商品', '确定');
  await opened('Inbound', { type: 'copy', detail: { available_stock_num: 1, cost_price: 19.99 } });
});

test.each([
  [800, ['同步贸易', '复制商品', '删除商品']],
  [100, ['复制商品', '删除商品']],
  [400, ['复制商品', '删除商品']],
  [500, ['删除商品']],
])('the menu of %i is %j', async (id, entries) => {
  await open(id);
  await tap('更多');
  expect(['同步贸易', '复制商品', '删除商品'].filter((entry) => screen.queryByText(entry))).toEqual(entries);
});

test('goods of an unverified owner, or without a peer price, stay off the trade market', async () => {
  goodsWith(800).peer_price = 0;
  await renderScreen('ErpGoodsDetail', { id: 800 });
  await tap('更多');
  next(getBaseMsg, { code: 0, data: { is_merchant: 0 } });
  await tap('同步贸易');
  await screen.findByText(/仅同行或学员支持将商品同步至贸易/);
  await tap('更多', '同步贸易');
  await seesToast('同行价为0不可同步');
});

test('the detail shows a sync that one of two warehouses has refused', async () => {
  const [stock] = goodsWith(800).goods_warehouse_stocks;
  if (stock) goodsWith(800).goods_warehouse_stocks.push({ ...stock, id: 99_999, warehouse_id: 2 });
  next(tradeBatchSync, { after: Promise.resolve() }, { code: 41501, message: '盘点中' });
  await open(800);
  await tap('更多', '同步贸易', '确定');
  await seesToast('盘点中');
  expect(await screen.findByText(/已同步贸易/)).toBeOnTheScreen();
});

test('the inbound tab names the warehouse that holds the goods, and leads to their movements', async () => {
  const { goods_warehouse_stocks: stocks } = goodsWith(500);
  const [held] = stocks;
  if (held) stocks.unshift({ ...held, warehouse_id: 1, warehouse_name: '默认仓库', available_stock_num: 0 });
  await open(500);
  await tap('入库信息');
  expect(screen.getByText(held?.warehouse_name ?? '')).toBeOnTheScreen();
  expect(await screen.findByText('仓库：城西仓')).toBeOnTheScreen();
  expect(screen.getByText('质押到期时间')).toBeOnTheScreen();
  await tap('全部');
  await opened('GoodsMoveRecord', { goods_detail: { goods_code: 'SP100500' } });
});

describe('pictures', () => {
  const calls = (name: string) => hostCalls.filter(({ method }) => method === name).map(({ args }) => args[0]);
  beforeEach(() => {
    answerHost('RNFiles', 'download', async (url: string) => !url.includes('broken') && `ph:${url}`);
  });

  test('a poster is asked for again after a failure, and then kept', async () => {
    const sent = watch();
    await open(100);
    next(getGoodsPoster, { code: 140099 });
    await tap('下载转发', '海报下载');
    await seesToast('海报生成失败！');
    await tap('海报下载');
    await screen.findByLabelText('海报');
    await tap('取消', '海报下载');
    await screen.findByLabelText('海报');
    await tap('海报下载');
    await seesToast('海报保存成功！');
    expect(sent(getGoodsPoster)).toHaveLength(2);
    expect(screen.queryByText('朋友圈')).toBeNull();
  });

  test('saving all stops at the first failure, and otherwise copies the selling point', async () => {
    Object.assign(goodsWith(100), { front_pic: 'a', replenish_pic: 'b,,c' });
    await open(100);
    await tap('保存全部');
    await seesToast('下载成功, 卖点已复制');
    expect(calls('download')).toEqual(['a', 'b', 'c'].map((name) => `${name}?x-oss-process=style/download-img`));
    answerHost('RNFiles', 'saveToAlbum', async () => false);
    await tap('保存全部');
    await seesToast('下载失败');
    expect(calls('download')).toHaveLength(4);
  });

  test('nine pictures at most are forwarded, and only when all are saved', async () => {
    const images = [...'12345678', 'broken', 'tenth'];
    await renderScreen('ErpGoodsShare', { goods_title: '名称', word_description: '描述', images });
    await tap('图片10');
    await seesToast('图片最多可选择9张');
    await tap('商品描述', '下载转发');
    await seesToast('保存图片失败，请开启相册权限重试');
    expect(setStringAsync).toHaveBeenLastCalledWith('描述');
    expect(screen.queryByText('去转发')).toBeNull();
    await tap('图片9', '下载转发', '去转发');
    await waitFor(() => expect(calls('openWXApp')).toHaveLength(1));
  });

  test('a text for the moments is given up only after a question', async () => {
    await renderScreen('ErpGoodsShare', { goods_title: '名称', word_description: '描述', images: [] });
    await type('请输入转发文案', '，今晚特价');
    await tap('取消', '继续填写');
    expect(shownScreen()?.name).toBe('ErpGoodsShare');
    await tap('商品描述', '返回');
    expect(shownScreen()?.name).toBe('起点');
  });
});

const binned = () => ({ binned: recycleBin(currentWorld()).length });

testSending([
  {
    name: 'deleting',
    open: () => open(100),
    taps: ['更多', '删除商品', '确定'],
    isHarmless: true,
    endpoint: erpDelGoods,
    count: binned,
    change: { binned: 1 },
    done: '删除成功',
  },
  {
    name: 'deleting for good',
    open: async () => {
      await renderScreen('RecycleGoodsList');
      await tap('永久删除', row(171), row(471));
    },
    taps: ['确认', '确定'],
    isHarmless: true,
    endpoint: requestPermanentDelete,
    count: binned,
    change: { binned: -2 },
    done: '删除成功',
  },
  {
    name: 'redeeming',
    open: () => open(500),
    taps: ['赎回', () => type('请输入赎回价', '100'), '确认赎回'],
    isHarmless: true,
    endpoint: requestGoodsRedeem,
    count: () => ({ pieces: goodsWith(500).stock_num }),
    change: { pieces: -1 },
    done: '赎回成功',
  },
  {
    name: 'taking off the shelf',
    open: () => open(100),
    taps: ['下架', '确定'],
    isHarmless: true,
    endpoint: batchUpdateGoodsStatus,
    count: () => ({ state: goodsWith(100).goods_status_v2 }),
    change: { state: -1 },
    done: '下架成功',
  },
  {
    name: 'syncing to the trade market',
    open: () => open(800),
    taps: ['更多', '同步贸易', '确定'],
    isHarmless: true,
    endpoint: tradeBatchSync,
    count: () => ({ channels: goodsWith(800).sales_channel.length }),
    change: { channels: 1 },
    done: '同步成功！',
  },
  {
    name: 'giving old goods a type',
    isOwnView: true,
    open: async () => {
      await renderScreen('BatchUpdate');
      await tap('我已知晓', row(600));
    },
    taps: ['更新商品类型', '你回收同行或散客的商品', '确认更新'],
    edit: () => tap(row(1171)),
    isHarmless: true,
    endpoint: erpUpdateGoods,
    count: () => ({ type: goodsWith(600).goods_type }),
    change: { type: 2 },
    done: '更新成功',
  },
]);
