/*
 * Plays a user on the goods list screens and checks what is sent, shown and stored. The simulated
 * server answers from the current world, which a test may cut down with `only` or bypass with
 * answers queued by `next`. `watch` gives access to the requests that an endpoint received, in
 * order, so `.at(-1)` is the latest. Most steps wait for a text or a toast before the next one,
 * since the lists load asynchronously.
 */
import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { sampleGoods } from '@platform/world';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { pullDown, scrollToEnd } from '@test/scroll';
import { press, type } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { emit } from '@/core/emitter';
import { goBack, goPage } from '@/core/navigation/navigation';
import { erpGoodsList } from '@/erp/common/api';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { getScene, requestPledgeGoodsCount, warehouseGoodsCount } from '../api';
import { goodsWith, row, seesToast, tap, watch } from '../testing';

/**
 * `current_page` stays 1 even in an answer that serves as the second page; `last_page` above 1
 * announces that more follows.
 */
const onePage = (data: object[], last_page = 1) => ({ code: 0, data: { data, current_page: 1, last_page } });
/**
 * Call it before the screen is rendered, as it changes the world and not a list already loaded.
 * The goods keep the world's order, whatever the order of the ids.
 */
const only = (...ids: number[]) => {
  const world = currentWorld();
  world.goods = world.goods.filter(({ id }) => ids.includes(id));
};
const gone = (text: string) => waitFor(() => expect(screen.queryByText(text)).toBeNull());
/**
 * The sort 最新入库, with which the list starts: `sort_type` 1, downwards.
 */
const newest = { sort_type: '1', sort_rule: '2' };
const onShelf = { page: '1', per_page: '20', goods_status_v2: '2', ...newest };

describe('the goods on sale', () => {
  test('the tab decides the category and drops the brand; the drawer replaces the preset', async () => {
    const sent = watch();
    // Compares the whole request, so a filter that should have been dropped makes it fail as well.
    const asked = (fields: object) => waitFor(() => expect(sent(erpGoodsList).at(-1)).toEqual(fields));
    await renderScreen('ErpGoodsList', { filterData: { category_id: 157, brand_id: 1, recover_status: 1 } });
    // The preset category 157 is missing here because the open tab decides; brand and payment
    // state go out as strings.
    await asked({ ...onShelf, brand_id: '1', recover_status: '1' });

    await tap('首饰');
    await asked({ ...onShelf, category_id: '159', recover_status: '1' });

    await tap('筛选', '否');
    const [min, max] = [/最低价格/, /最高价格/].map((name) => screen.getAllByPlaceholderText(name)[0]);
    await act(async () => min?.props.onChangeText('300'));
    await act(async () => max?.props.onChangeText('100'));
    await tap('确定');
    // 300 was typed as the lowest price and 100 as the highest. They go out in fen and in the
    // right order: 100 × 100 = 10000 and 300 × 100 = 30000. The preset `recover_status` is gone.
    const filter = { is_photo_identification: '0', min_retail_price: '10000', max_retail_price: '30000' };
    await asked({ ...onShelf, ...filter, category_id: '159' });

    await tap('价格排序', '同行价从低到高');
    await asked({ ...onShelf, ...filter, category_id: '159', sort_type: '3', sort_rule: '1' });
    // The arrival menu shows its group title again, since the sort in force now belongs to the
    // price group.
    expect(screen.getByText('入库排序')).toBeOnTheScreen();
  });

  test('a photo search goes without word and filter, outlasts a sort and ends with a word', async () => {
    playSystem('ios');
    playPhotos([{}]);
    const sent = watch();
    await renderScreen('ErpGoodsList', { filterData: { source: 1 } });
    // The word is typed but not yet searched for, so it must not turn up in the photo search.
    await type('编码、商品名、内码', '云拱');
    await tap('图搜', '相册');
    const search_img_url = expect.stringMatching(/vqk-icon\/erp-img-search\/.+\?x-oss-process=style\/img-search$/);
    // A photo search asks for 10 rows a page instead of 20, and carries neither `keyword` nor
    // `source`.
    const byPhoto = { ...onShelf, per_page: '10', search_img_url };
    await waitFor(() => expect(sent(erpGoodsList).at(-1)).toEqual(byPhoto));
    await tap('最新入库', '最早入库');
    await waitFor(() => expect(sent(erpGoodsList).at(-1)).toEqual({ ...byPhoto, sort_rule: '1' }));
    // The word still stands in its field and the filter was only set aside: both return, the photo
    // goes, and the chosen sort stays.
    await tap('搜索');
    await waitFor(() =>
      expect(sent(erpGoodsList).at(-1)).toEqual({ ...onShelf, sort_rule: '1', source: '1', keyword: '云拱' }),
    );
  });

  test('a later page keeps the choice and adds a repeated row once; a refresh empties the choice', async () => {
    // Goods 100 comes on both pages, as happens when a new row pushes others down between two
    // requests.
    next(erpGoodsList, onePage([goodsWith(100)], 2), onePage([goodsWith(100), goodsWith(200)], 2));
    await renderScreen('ErpGoodsList', { page_status: 'print_select' });
    await tap('批量打印');
    await seesToast('请选择商品');
    await tap(row(100));
    await scrollToEnd(screen.getByText(row(100)));
    await screen.findByText(row(200));
    expect(screen.getAllByText(row(100))).toHaveLength(1);
    expect(screen.getByText('已选 1')).toBeOnTheScreen();
    await pullDown(screen.getByText(row(100)));
    expect(await screen.findByText('已选 0')).toBeOnTheScreen();
  });

  test('a hundred labels are printed at once, not more', async () => {
    // One more than the limit, all on a single page, so that 全选 reaches them.
    next(erpGoodsList, onePage(currentWorld().goods.slice(0, 101)));
    await renderScreen('ErpGoodsList');
    await screen.findByText(row(100));
    // The first 批量打印 is the menu entry that begins the mode, the second is the button of the bar.
    await tap('操作', '批量打印', '全选', '批量打印');
    await seesToast('批量最多只能打印100个商品');
    // A tap on a chosen row takes it out: 101 − 1 = 100, which is allowed.
    await tap(row(100), '批量打印');
    expect(shownScreen()).toMatchObject({ name: 'PrintLabel', params: { print_list: { length: 100 } } });
  });

  test('labels can be printed at once after a tap on all', async () => {
    only(100, 200);
    await renderScreen('ErpGoodsList', { page_status: 'print_select' });
    // The rows have to be there first, or 全选 would have nothing to choose.
    await screen.findByText(row(200));
    await press('全选');
    await press('批量打印');
    expect(shownScreen()).toMatchObject({ name: 'PrintLabel', params: { print_list: { length: 2 } } });
  });

  test('a share sends the goods in the order of choosing, each time with the picture of the first', async () => {
    only(100, 200);
    answerHost('WeChat', 'shareMiniProgram', async () => undefined);
    const sent = watch();
    // A function, because the calls are counted again after the second share.
    const cards = () => hostCalls.filter(({ method }) => method === 'shareMiniProgram').map(({ args }) => args[0]);
    await renderScreen('ErpGoodsList', { page_status: 'share_select' });
    // Row 200 is tapped before row 100. The first try to share stops at the missing price kind and
    // sends no card.
    await tap(row(200), row(100), '分享', '微信好友');
    await seesToast('请选择展示价格');
    await tap('同行价', '微信好友');
    await waitFor(() => expect(cards()).toHaveLength(1));
    // `goods_ids` follows the taps, not the list. One request in all shows that the refused try
    // asked for no scene.
    expect(sent(getScene)).toEqual([
      { share_type: 3, code_params: { category_id: '0', show_price: 2, day: 7, goods_ids: '200,100' } },
    ]);
    // The first sheet must be gone, or the next tap could hit its button instead of the new one.
    await gone('微信好友');
    // This tap takes 200 out, so 100 is now first and the card's picture has to change. The price
    // kind still holds from before.
    await tap(row(200), '分享', '微信好友');
    await waitFor(() => expect(cards()).toHaveLength(2));
    const [first, second] = cards() as { thumbImageUrl: string; path: string }[];
    expect(first?.path).toMatch(/^\/pages\/shop\/shop-home\?from=goods_share&scene=\w+$/);
    expect(second?.thumbImageUrl).not.toBe(first?.thumbImageUrl);
  });

  test('the row that was opened is read again, or removed, wherever it stands by then', async () => {
    only(100, 700);
    await renderScreen('ErpGoodsList');
    await tap(row(700), '下架', '确定');
    await seesToast('下架成功');
    await act(async () => goBack());
    expect(await screen.findByText('未上架')).toBeOnTheScreen();

    await tap(row(100));
    // A new row enters the list while the detail of 100 is open. Removing by the old position
    // could then hit the wrong row, hence the check that 399 is still shown.
    sampleGoods(currentWorld(), 399, { days: 0, offered: 'shelf' });
    await act(async () => emit('erpGoodsListRefresh'));
    await tap('更多', '删除商品', '确定');
    await seesToast('删除成功');
    expect(await screen.findByText(row(399))).toBeOnTheScreen();
    await gone(row(100));
  });

  test('the menu shares the whole shop', async () => {
    await renderScreen('ErpGoodsList');
    await tap('操作', '小程序店铺');
    expect(await screen.findByText('分享小程序')).toBeOnTheScreen();
  });

  test('hidden prices stay hidden in the next list', async () => {
    only(100, 500);
    await renderScreen('ErpGoodsList');
    // Proves that a price was on screen, so that its absence after the tap means something.
    await screen.findByText('¥28,200');
    await tap('价格隐藏');
    expect(screen.queryByText(/¥/)).toBeNull();
    await act(async () => goPage('WarehouseGoodsList'));
    // Without this wait the check below would pass on a list that is still empty.
    await screen.findByText(row(500));
    expect(screen.queryByText(/¥/)).toBeNull();
  });
});

describe('the warehouse', () => {
  test('the figures follow the conditions, and staff without the right see no cost', async () => {
    only(100, 200, 800);
    await renderScreen('WarehouseGoodsList', undefined, { as: 'trainee' });
    expect(await screen.findByText('10件')).toBeOnTheScreen();
    await userEvent.press(screen.getByRole('tab', { name: '已上架' }));
    expect(await screen.findByText('9件')).toBeOnTheScreen();
    // With the menu open, a missing 批量更新 means that it isn't offered, not just that it is out of
    // sight.
    await tap('操作');
    expect(screen.queryByText(/成本/)).toBeNull();
    expect(screen.queryByText('批量更新')).toBeNull();
  });

  test('as a picker it hands back the goods in the order of choosing, and counts nothing', async () => {
    only(100, 200, 300);
    // Already at the position that the picker fills, so `filter_position_id` must keep it out of
    // the list.
    goodsWith(300).position_id = 99;
    const sent = watch();
    const onSelect = jest.fn();
    const params = { page_type: 'select', confirmText: '添加至位置', filter_position_id: 99, onSelect };
    await renderScreen('WarehouseGoodsList', params);
    await tap(row(200), row(100));
    expect(screen.queryByText(row(300))).toBeNull();
    await tap('添加至位置', '确定');
    // One call, with ids and records both in the order of the taps; of the records only the ids
    // are compared.
    expect(onSelect.mock.calls).toMatchObject([
      [
        [200, 100],
        [{ id: 200 }, { id: 100 }],
      ],
    ]);
    expect(shownScreen()?.name).not.toBe('WarehouseGoodsList');
    expect(sent(warehouseGoodsCount)).toEqual([]);
  });

  test('old goods get their source, and leave the tab that waits for one', async () => {
    await renderScreen('WarehouseGoodsList');
    await screen.findAllByText(/编码：/);
    await tap('操作', '批量更新', '我已知晓', '更新商品类型');
    await seesToast('请选择需要更新的商品');
    // Confirming without a picked card brings the toast and sends nothing, so the row is still
    // there for the next step.
    await tap('待更新来源', row(1171), '更新商品来源', '确认更新');
    await seesToast('请选择一个商品来源');
    await tap('散客', '确认更新');
    await gone(row(1171));
    // 散客 has the id 2. The update carries the source alone, so `goods_type` still reads -1.
    expect(goodsWith(1171)).toMatchObject({ source: 2, goods_type: -1 });
  });
});

test('a pledge that is redeemed in its detail leaves the running ones', async () => {
  only(500);
  // A date far ahead, so that the pledge counts as running on whatever day the test runs.
  goodsWith(500).pledge_time = '2999-01-01';
  const sent = watch();
  await renderScreen('PledgeGoodsList', { filterData: { goods_type: 1 } });
  await tap(row(500), '赎回', '确认赎回');
  await seesToast('请输入赎回价');
  // The letter is dropped and the third decimal cut, not rounded: 0.29 yuan are 29 fen, where
  // rounding would give 30.
  await type('请输入赎回价', 'x0.299');
  await tap('确认赎回');
  await seesToast('赎回成功');
  expect(goodsWith(500)).toMatchObject({ redeem_price: 29, stock_num: 0 });
  await act(async () => goBack());
  await gone(row(500));
  // The figures above the list must be asked for again after the redemption, not just on opening.
  expect(sent(requestPledgeGoodsCount)).toHaveLength(2);
  await tap('已赎回');
  expect(await screen.findByText(row(500))).toBeOnTheScreen();
});

test('nothing is deleted for good without the right, neither in the bin nor in the detail', async () => {
  await renderScreen('RecycleGoodsList', undefined, { as: 'staff' });
  await tap('永久删除');
  await seesToast('暂无此功能权限，请联系管理员开通权限');
  // Choosing never began: the right is checked on the first tap, before any goods can be picked.
  expect(screen.queryByText('全选')).toBeNull();
  await tap(row(171));
  await screen.findByText('复制商品');
  await tap('永久删除');
  expect(screen.queryByText('删除后数据不可恢复，是否确认删除')).toBeNull();
});

// Each row holds the params of the result page, the button to tap and the screen it must lead to.
// Below the result page lie the recycle list and, under that, the warehouse, so the expected name
// tells how far back the button goes.
test.each([
  [{ num: 12 }, '回到Quor贸易', 'WarehouseGoodsList'],
  [{ sync_type: 'batchSync' }, '回到Quor贸易', 'RecycleGoodsList'],
  [{ sync_type: 'batchSync' }, '返回', 'WarehouseGoodsList'],
  [{}, '继续同步', 'RecycleGoodsList'],
])('after the sync %j, %s leads to %s', async (params, button, name) => {
  await renderScreen('WarehouseGoodsList');
  await screen.findByText('仓库商品');
  await act(async () => goPage('RecycleGoodsList'));
  await act(async () => goPage('SyncStatusPage', params));
  await screen.findByText('同步结果');
  // None of the rows passes `source` "work-bench", so that way out must not be offered.
  expect(screen.queryByText('回到工作台')).toBeNull();
  await tap(button);
  expect(shownScreen()?.name).toBe(name);
});
