import { hasPermisson, noPermissionToast, type Right } from '@/core/account/permission';
import { frontPage, goPage, openPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import type { SettlePriceField } from './types';

/** The prices that a settlement can start from. */
export const priceArr: { id: SettlePriceField; name: string }[] = [
  { id: 'cost_price', name: '成本价' },
  { id: 'peer_price', name: '同行价' },
  { id: 'agent_price', name: '代理价' },
  { id: 'retail_price', name: '零售价' },
];

export const priceObj = Object.fromEntries(priceArr.map((price) => [price.id, price]));

/** What each function of the workbench opens, by its tag. */
export const permissionRoute: Record<string, { press: () => void }> = {};

function registerFunction(tag: string, screen: RouteName, right: Right, params?: object) {
  const press = async () => {
    const page = frontPage();
    if (await hasPermisson(right)) openPage(page, screen, params);
    else noPermissionToast();
  };
  permissionRoute[tag] = { press };
}

/** For these, staff need the right of the same name. */
const functions: Partial<Record<Right, RouteName>> = {
  goods: 'ErpGoodsList',
  warehouse_goods_list: 'WarehouseGoodsList',
  warehouse_manage: 'ErpStockListPage',
  warehouse_move: 'ErpMoveGoodsPage',
  goods_reserve: 'PreGoodsList',
  goods_in_return: 'InQuitGoodsListPage',
  order_sale: 'SaleOrderListPage',
  order_sale_delivery: 'SendOrderListPage',
  order_sale_return: 'AfterSalesOrderListPage',
  customer_manage: 'CustomListPage',
  finance_recover_payment: 'RecycleMoneyListPage',
  shop_setting: 'ShopMainSettingPage',
  shop_staff_permission: 'EmpManagerPage',
  live: 'MyLiveListPage',
  // The desk of a consignment shop, which only its owner and administrators see.
  sales_goods_in: 'SalesGoodsIn',
  sales_goods: 'SalesGoods',
  sales_customer: 'SalesCustomer',
  sales_return: 'SalesReturn',
};
for (const [tag, screen] of Object.entries(functions)) registerFunction(tag, screen, tag as Right);
registerFunction('pledge_goods', 'PledgeGoodsList', 'warehouse_goods_list');
registerFunction('recycle_goods', 'RecycleGoodsList', 'goods_delete');
registerFunction('stock_warning', 'StockWarningList', 'warehouse_manage');
registerFunction('finance_refund', 'QuitMoneyListPage', 'finance_recover_payment');
registerFunction('finance_consign', 'ConsignMoneyListPage', 'finance_recover_payment');
registerFunction('finance_bills', 'ConsignBillListPage', 'finance_recover_payment');
registerFunction('finance_transfer', 'RecycleTransferList', 'finance_recover_payment');
registerFunction('sales_channel_quor_trade', 'QuorGoodsListPage', 'sales_channel_quor_trade', { source: 'work-bench' });
registerFunction('send_to_sale', 'SendToSale', 'goods_edit');
registerFunction('xianyu_shops', 'XianyuShopList', 'goods_on_sale_off');
registerFunction('xianyu_goods', 'ErpXianYuGoodsList', 'goods_on_sale_off');
// Stock checks need no right, as anybody in the shop can be named to count.
permissionRoute.stock_check = { press: () => goPage('StockCheckList') };
// A seller looks up where goods lie, and sells out of a temporary warehouse; only changes ask for a right.
permissionRoute.goods_position = { press: () => goPage('GoodsLocationList') };
permissionRoute.temporary_warehouse = { press: () => goPage('TemporaryStockList') };
permissionRoute.sale_goods_share = { press: () => goPage('ErpGoodsList', { page_status: 'share_select' }) };

const deskFunction = (front_end_tag: string, permission_name: string) => ({
  id: front_end_tag,
  permission_name,
  front_end_tag,
  is_sales: true,
});

/** The desk's functions as a group of the workbench's function list. */
export const consignmentSales = {
  id: 'consignment_sales',
  permission_name: '寄卖管理',
  front_end_tag: 'consignment_sales',
  children: [
    deskFunction('sales_goods_in', '寄卖入库'),
    deskFunction('sales_goods', '寄卖商品'),
    deskFunction('sales_customer', '寄卖客户'),
    deskFunction('sales_return', '寄卖退回'),
  ],
};
