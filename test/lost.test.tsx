import { next } from '@platform/answer';
import { erpDelGoods } from '@/features/goods/api';
import { deleteCustomShopBrand } from '@/features/inbound/api';
import { tradeBatchDelete } from '@/features/listings/api';
import { updateGoodsStatus } from '@/features/liteStock/api';
import { requestShopEvaluateDelete } from '@/features/shopSettings/api';
import { deleteSyncSetting } from '@/features/sources/api';
import { deleteEmp } from '@/features/staff/api';
import { completeStockCheck, delStockWarning } from '@/features/stockChecks/api';
import { delGoodsPosition, delTemporaryStock, temporaryGoodsDelete } from '@/features/warehouses/api';
import { all, type Name, open, type Place, type Step, take } from './quick';

/** What the server deletes or moves, and what can no longer be read then, although its answer was lost. */
const endings: [place: Place, steps: Step[], endpoint: Parameters<typeof next>[0], gone: Name][] = [
  ['ErpCustomBrandManage', ['删除云栖工坊', '确定'], deleteCustomShopBrand, '云栖工坊'],
  ['EmpManagerPage', ['删除：罗一帆', '确认'], deleteEmp, '删除：罗一帆'],
  ['GoodsLocationList:deleting', ['全选', '删除', '确定'], delGoodsPosition, '橱窗 A1'],
  ['TemporaryStockList', ['删除周末直播专场', '确定'], delTemporaryStock, '周末直播专场'],
  ['TemporaryGoodsList', ['操作', '全选', '移除', '确定'], temporaryGoodsDelete, '复制VQ100200'],
  ['ErpGoodsDetail:inbound', ['更多', '删除商品', '确定'], erpDelGoods, '入库信息'],
  ['MyStockGoodsListView', ['删除', '确定'], updateGoodsStatus, /36 毫米日历腕表 黑色/],
  ['QuorGoodsListPage', ['删除', '确定'], tradeBatchDelete, /VQ104700/],
  ['StockWarningList', ['删除预警', '确定'], delStockWarning, /入库超过90日/],
  ['StockCheckList', ['完成盘点', '确定'], completeStockCheck, '箱包月度盘点'],
  ['reviewRecordList', ['删除', '确定'], requestShopEvaluateDelete, '删除'],
  ['FShopUpdateSetting', ['删除', '删除'], deleteSyncSetting, '加价 20%'],
];

for (const [place, steps, endpoint, gone] of endings) {
  test(`${place} no longer shows what is gone, although the answer was lost`, async () => {
    await open(place);
    const before = all(gone).length;
    next(endpoint, 'lost');
    await take(steps);
    expect([before, all(gone).length]).toEqual([1, 0]);
  });
}
