/*
 * Holds the workbench's pages as plain data, in groups of titled links to routes. The short rows
 * are expanded by `group`, which fills in the mark where a row has none. Typing the target as
 * `RouteName` makes the compiler reject a route that doesn't exist.
 */
import type { RouteName } from '@/core/navigation/routes';
/** -1 not marked, 0 a list, 1 a form that opens an order. */
export type PageKind = -1 | 0 | 1;

/**
 * The group and its rows carry separate marks, and neither is derived from the other.
 */
interface Group {
  name: string;
  status: PageKind;
  list: { title: string; url: RouteName; status: PageKind }[];
}

/**
 * Turns `['入库成功', 'GoodsOk']` into `{ title: '入库成功', url: 'GoodsOk', status: -1 }`. The default
 * replaces only a missing mark, so an explicit 0 is kept. Rows don't inherit: 'Quor贸易' is marked 0
 * while its rows stay at -1.
 */
const group = (
  name: string,
  rows: [title: string, url: RouteName, status?: PageKind][],
  status: PageKind = -1,
): Group => ({
  name,
  status,
  list: rows.map(([title, url, kind = -1]) => ({ title, url, status: kind })),
});

/**
 * Neither title nor `url` is unique: 'ErpPrintPage' stands in two groups, and
 * 'AfterSalesDetailPage' twice in one under the same title. A list key therefore needs the
 * position as well.
 */
export const workbenchPages = [
  group('erp优化', [
    ['入库成功', 'GoodsOk'],
    ['打印机', 'ErpPrintPage'],
    ['打印机2', 'ConnectPrinter'],
  ]),
  group('店铺管理', [
    ['店铺设置', 'ShopMainSettingPage'],
    ['打印机', 'ErpPrintPage'],
    ['打印机2', 'ConnectPrinter'],
    ['选择品牌', 'SelectBrandPage'],
  ]),
  group('通用页面', [
    ['员工选择（多选）', 'ErpSelectEmpListPage', 0],
    ['员工选择（单选）', 'ErpSelectEmpSingleListPage', 0],
    ['客户选择', 'SelectCustomPage', 0],
    ['客户列表', 'CustomListPage', 0],
    ['选择商品(多选)', 'SelectGoodsListPage', 0],
    ['选择商品(单选)', 'SelectGoodsSingleListPage', 0],
    ['商品选择仓库库存', 'SelectGoodsStockPage', 0],
  ]),
  group('商品预定', [
    ['预定商品（列表）', 'PreGoodsList', 0],
    ['预定详情', 'PreDetailPage'],
    ['预定商品', 'PreGoodsPage', 1],
  ]),
  group('入库退货', [
    ['入库退货', 'InQuitGoodsListPage'],
    ['入库退货详情', 'InQuitDetailPage'],
    ['新建入库退货', 'BuildInQuitePage', 1],
  ]),
  group('订单管理', [
    ['erp开单', 'OpenOrderPage', 1],
    ['地址输入', 'InputAddressPage'],
    ['销售订单列表', 'SaleOrderListPage', 0],
    ['订单发货列表', 'SendOrderListPage', 0],
    ['订单选择列表', 'SelectOrderListPage', 0],
    ['销售开单结果', 'SaleOrderStatusPage'],
  ]),
  group('售后订单', [
    ['售后订单列表', 'AfterSalesOrderListPage', 0],
    ['售后订单详情', 'AfterSalesDetailPage'],
    ['售后订单详情', 'AfterSalesDetailPage'],
    ['开启售后', 'StartAfterSalePage'],
  ]),
  group('仓库管理', [
    ['仓库管理', 'ErpStockListPage', 0],
    ['新增仓库', 'ErpBuildStockPage'],
    ['新建移库', 'ErpBuildMoveStockPage', 1],
    ['批量移库', 'ErpMoveGoodsPage'],
    ['仓库商品列表', 'ErpStockGoodsListPage', 0],
    ['仓库选择', 'ErpSelectStockPage', 0],
  ]),
  group('客户管理', [
    ['客户详情（列表）', 'CustomListPage'],
    ['新增客户', 'BuildCustomPage', 0],
    ['客户订单明细', 'CustomOrderListPage'],
    ['客户回收明细', 'CustomRecycleListPage'],
    ['新增账户', 'BuildAccountPage'],
  ]),
  group('财务管理', [
    ['回收打款列表', 'RecycleMoneyListPage'],
    ['寄卖结款商品列表', 'ConsignMoneyListPage'],
    ['售后退款列表', 'QuitMoneyListPage'],
    ['结款单列表', 'ConsignBillListPage'],
    ['结款单详情', 'ConsignOrderDetailPage'],
    ['寄卖结款', 'ConsignMoneyPage', 1],
    ['选择结款商品', 'SelectConsignGoodsListPage'],
  ]),
  group(
    'Quor贸易',
    [
      ['Quor贸易商品列表', 'QuorGoodsListPage'],
      ['商品同步列表', 'SyncGoodsListPage'],
      ['商品同步状态', 'SyncStatusPage'],
    ],
    0,
  ),
];
