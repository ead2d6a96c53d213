import { next } from '@platform/answer';
import { bumps } from '@platform/listings/records';
import { listingOf } from '@platform/market/records';
import { currentWorld } from '@platform/server';
import { sampleGoods } from '@platform/world';
import { renderScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { screen, waitFor } from '@testing-library/react-native';
import { sumBy } from 'es-toolkit/math/sumBy';
import { getBaseMsg } from '@/core/api';
import { blingGoods, tradeUpdateService } from './api';

const sees = (text: string | RegExp) => screen.findAllByText(text);
const synced = () => currentWorld().goods.filter(({ shop_id, is_sync_trade }) => shop_id === 101 && is_sync_trade);

/** Lists a goods item, and searches the page for it. */
async function openListed(peer_price = 500_000) {
  const there = currentWorld().goods.find(({ id }) => id === 4117);
  const goods = Object.assign(there ?? sampleGoods(currentWorld(), 4117, { offered: 'trade' }), { peer_price });
  listingOf(currentWorld(), goods).service = 0;
  await renderScreen('QuorGoodsListPage');
  await type('编码、名称', goods.stock_code);
  await press('搜索');
  await waitFor(() => expect(screen.getAllByText('鉴定服务')).toHaveLength(1));
  return goods;
}

test('five bumps a day, and a deletion takes only its own goods', async () => {
  const goods = await openListed();
  for (const told of [1, 2, 3, 4, 5].map((use) => new RegExp(`（${use}/5）`)).concat(/次数已用完/)) {
    await press('擦亮');
    await sees(told);
    await press('我知道了');
  }
  const others = synced().filter((one) => one !== goods);
  await press('删除');
  await press('确定');
  await sees('删除成功！');
  expect(synced()).toEqual(others);
});

test('a service must leave something of the price, and a refused one is not shown', async () => {
  const goods = await openListed(7900);
  await press('鉴定服务');
  await press('实物鉴定');
  await press('确定');
  await sees('价格不小于等于0，请重新设置');
  next(tradeUpdateService, { code: 140099, message: '稍后再试' });
  await press('图片鉴定');
  await sees('¥58.51');
  await press('确定');
  await sees('稍后再试');
  expect(screen.queryByText('服务:')).toBeNull();
  await press('确定');
  await sees('服务:');
  expect(listingOf(currentWorld(), goods).service).toBe(1);
});

test('the batch sheet needs a choice, and removes everything', async () => {
  await renderScreen('QuorGoodsListPage');
  await press('批量操作');
  await press('确认');
  await sees('请选择！');
  await press('全部删除');
  await press('确认');
  await press('确定');
  await sees('删除成功！');
  expect(synced()).toEqual([]);
});

test('picked goods go to the market once the seller is verified', async () => {
  const goods = sampleGoods(currentWorld(), 4117, { days: 0 });
  const callback = jest.fn();
  await renderScreen('SyncGoodsListPage', { callback });
  await press('同步至贸易售卖');
  await sees('请选择商品');
  const before = synced();
  await press(`编码：${goods.stock_code}`);
  next(getBaseMsg, { code: 0, data: { is_merchant: 0 } });
  await press('同步至贸易售卖');
  await sees('仅同行或学员支持将商品同步至贸易，完成认证后即可同步');
  await press('关闭');
  await press('同步至贸易售卖');
  await sees('确认将1个商品同步至Quor贸易售卖？');
  await press('确定');
  await sees('同步1条');
  expect(synced()).toEqual([...before, goods]);
  expect(callback).toHaveBeenCalledWith(1);
});

testSending([
  {
    name: 'bumping a listing',
    isOwnView: true,
    open: () => openListed(),
    taps: ['擦亮'],
    endpoint: blingGoods,
    count: () => ({
      bumps: bumps(currentWorld()).length,
      ofGoods: bumps(currentWorld()).filter(({ goods_id }) => goods_id === 4117).length,
    }),
    change: { bumps: 1, ofGoods: 1 },
    done: '擦亮成功',
  },
  {
    name: 'giving an authentication',
    isOwnView: true,
    async open() {
      await openListed();
      await press('鉴定服务');
    },
    taps: ['图片鉴定', '确定'],
    edit: () => press('实物鉴定'),
    isHarmless: true,
    endpoint: tradeUpdateService,
    count: () => ({
      service: sumBy(currentWorld().goods, (goods) =>
        goods.id === 4117 ? listingOf(currentWorld(), goods).service : 0,
      ),
    }),
    change: { service: 1 },
    done: '服务:',
  },
]);
