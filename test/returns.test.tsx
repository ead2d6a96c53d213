import { next } from '@platform/answer';
import { act, screen } from '@testing-library/react-native';
import { getMyShopDetail } from '@/core/api';
import { emit, nativeEmitter } from '@/core/emitter';
import { goBack, goPage } from '@/core/navigation/navigation';
import { getCustomerList, workbenchGoodsList } from '@/erp/common/api';
import { getBidOrderList, getBidPriceList } from '@/features/bids/api';
import {
  getMyBalance,
  getNurseOrderBadge,
  getNurseOrderDetail,
  getNurseOrderList,
  getNurseOrderLogistics,
} from '@/features/care/api';
import { salesGoodsListApi, sentTosaleDetail } from '@/features/consignment/api';
import { canSelectCourse, xetOrderList } from '@/features/courses/api';
import { meetingOrderDetail, meetingOrderList } from '@/features/exhibitions/api';
import { getAuthenOrderListData, getRealOrderList } from '@/features/identifyOrders/api';
import { getDetectionOrderList } from '@/features/inspection/api';
import { getShopGoodsList, getTradeGoodsList } from '@/features/market/api';
import { requestXianYuShopList } from '@/features/marketplace/api';
import { getPriceData, getStyleDetail } from '@/features/prices/api';
import { saleOrderDetail } from '@/features/sales/api';
import { getBrowseProgress } from '@/features/school/api';
import { getFTradeGoodsList, getPlessaGoodsList } from '@/features/sources/api';
import { erpStockWarningList } from '@/features/stockChecks/api';
import { orderCountInside, orderDetailInside, orderListInside } from '@/features/trade/api';
import { open, type Place, settle, take } from './quick';
import { renderScreen } from './render';
import { watchRequests } from './requests';

const goodsIn = () => emit('erpGoodsListRefresh');
const paid = () => nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode: 0 });

/** Leaves the screen for another one, and comes back. */
async function visit(meanwhile?: () => void) {
  for (const step of [() => goPage('AboutPage'), meanwhile, goBack]) {
    await act(async () => step?.());
    await settle();
  }
}

/** What has changed on other screens is asked anew on the return, once; other lists wait for a pull. */
const returns: [place: Place, endpoint: { path: string }, requests: number, meanwhile?: () => void][] = [
  ['MerchantBidList', getBidPriceList, 1],
  ['PriceEstimateListView:bids', getBidOrderList, 1],
  ['CheckPriceDetail', getStyleDetail, 1],
  ['CheckPriceDetail', getPriceData, 1, paid],
  ['ErpTab', getMyShopDetail, 1],
  ['ErpTab:mine', getShopGoodsList, 1],
  ['StudyProgressList', getBrowseProgress, 1],
  ['PayResultPage:offline', canSelectCourse, 1],
  ['SaleOrderDetailPage', saleOrderDetail, 1],
  ['SendToSaleGoods', sentTosaleDetail, 1],
  ['ConservationOrderDetail:onItsWay', getNurseOrderLogistics, 1],
  ['Tabbar:market', getTradeGoodsList, 0],
  ['Tabbar:market', getTradeGoodsList, 1, goodsIn],
  ['Tabbar:market', getTradeGoodsList, 1, paid],
  ['ShopDetailPage', getShopGoodsList, 1, paid],
  ['StudentStock', getPlessaGoodsList, 1, paid],
  ['PurchaseLeasePage', getTradeGoodsList, 2, paid],
  ['XianyuShopDetail', requestXianYuShopList, 2, paid],
  ['ConservationHome', getMyBalance, 2, paid],
  ['SubmitOrder', getMyBalance, 2, paid],
  ['ConservationRecharge', getMyBalance, 1, paid],
  ['FShopHome', getFTradeGoodsList, 1],
  ['SyncGoodsListPage', workbenchGoodsList, 1],
  ['StockWarningList', erpStockWarningList, 0],
  ['CustomListPage', getCustomerList, 0],
  ['SalesGoodsIn', salesGoodsListApi, 0],
];

for (const [place, endpoint, requests, meanwhile] of returns) {
  test(`back on ${place}${meanwhile ? ` after ${meanwhile.name}` : ''}, its rows are asked ${requests} times`, async () => {
    await open(place);
    const asked = watchRequests();
    await visit(meanwhile);
    expect(asked(endpoint)).toHaveLength(requests);
  });
}

test('after a payment elsewhere a balance is asked for a few times more, as it can’t tell that it is old', async () => {
  await open('ConservationHome');
  const asked = watchRequests();
  await visit(paid);
  for (let look = 0; look < 10; look += 1) await act(() => jest.advanceTimersByTimeAsync(6000));
  // At once, on the return, and five times while the user looks on.
  expect(asked(getMyBalance)).toHaveLength(7);
});

test('the row that was ticked before the visit is still ticked', async () => {
  const callback = jest.fn();
  await renderScreen('TemporaryStockList', { page_type: 'select', callback });
  await settle();
  await take([/^编号：/]);
  await visit();
  await take(['确认']);
  expect(callback).toHaveBeenCalledTimes(1);
});

test.each<[Place, sheet: string, field: string]>([
  ['ConsignmentAccount', '新增收款账号', '请输入账户姓名'],
  ['StockOrderDetailView', '退货', '请输入退货原因'],
  ['PutInGoods', '入库并上架', '请输入售价'],
])('what was typed into a sheet of %s is still there after a notice was read', async (place, sheet, field) => {
  await open(place);
  await take([sheet, [field, '7']]);
  await visit();
  expect(screen.getByPlaceholderText(field)).toHaveProp('value', '7');
});

/** The phone hears of a payment before the server does. */
const unpaid: [place: Place, endpoint: { path: string }][] = [
  ['OrderListPage', meetingOrderList],
  ['OrderDetailPage:unpaid', meetingOrderDetail],
  ['MyLesson:orders', xetOrderList],
  ['CombineListView:photos', getAuthenOrderListData],
  ['CombineListView:items', getRealOrderList],
  ['QoCombineListView', getDetectionOrderList],
  ['OrderListInsidePage', orderListInside],
  ['OrderListInsidePage', orderCountInside],
  ['OrderDetailInsidePage:unpaid', orderDetailInside],
  ['LiveOrderListPage', orderListInside],
  ['Order', getNurseOrderList],
  ['Order', getNurseOrderBadge],
  ['ConservationOrderDetail:unpaid', getNurseOrderDetail],
  ['ConservationOrderDetail:balanceDue', getNurseOrderDetail],
];

for (const [place, endpoint] of unpaid) {
  test(`${place} goes on asking for an order that isn't paid: ${endpoint.path}`, async () => {
    await open(place);
    const asked = watchRequests();
    await act(() => jest.advanceTimersByTimeAsync(7000));
    expect(asked(endpoint).length).toBeGreaterThan(0);
    // What has arrived long ago isn't traced each time.
    expect(asked(getNurseOrderLogistics)).toHaveLength(0);
  });
}

test.each<[string, answer: Parameters<typeof next>[1], seconds: number]>([
  ['waits for a slow answer', { after: new Promise(() => undefined) }, 19],
  ['ends when the server refuses', { code: 40001, message: '订单服务维护中' }, 90],
])('a list that watches for a payment %s', async (_, answer, seconds) => {
  await open('OrderListPage');
  const asked = watchRequests();
  next(meetingOrderList, answer);
  for (let second = 0; second < seconds; second++) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(asked(meetingOrderList)).toHaveLength(1);
});
