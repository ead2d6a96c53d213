import type { RouteName } from '@/core/navigation/routes';
import { open, type Place, type Step, take } from './quick';
import { shownScreen } from './render';

/** An order's number begins with its date, which moves with the clock of the tests. */
const ending = (digits: string) => expect.stringMatching(new RegExp(`${digits}$`));

/**
 * Taps that hand on the record that is then changed, paid for or published, and what the next screen gets of it. Of
 * several buttons with one name the last is tapped.
 */
const taps: [place: Place, taps: Step[], opened: RouteName, params: object][] = [
  ['SaleOrderDetailPage', ['编辑订单'], 'OpenOrderPage', { order_no: ending('0046') }],
  ['SaleOrderDetailPage', ['发起售后'], 'StartAfterSalePage', { order_no: ending('0046') }],
  ['SaleOrderListPage', ['去发货'], 'SendOrderPage', { order_no: ending('0039') }],
  ['SelectOrderListPage', [/XS.*0038/], 'StartAfterSalePage', { order_no: ending('0038') }],
  ['PreDetailPage', ['编辑'], 'PreGoodsPage', { type: 'edit', order_no: 'SD100001', id: 200 }],
  ['PreGoodsList', ['去开单'], 'OpenOrderPage', { order_no: 'SD100005', is_pre: true }],
  ['TemporaryGoodsDetail', ['临时仓开单'], 'OpenOrderPage', { id: 200, temporary_warehouse_id: 1 }],
  ['TemporaryGoodsDetail', ['编辑'], 'TemporaryEditGoods', { goods_id: 200, temporary_warehouse_id: 1 }],
  ['StockGoodsDetailView', ['编辑'], 'PutInGoods', { stock_code: 'VQ100255' }],
  ['StockGoodsDetailView', ['开单'], 'CreateStockOrderView', { stock_code: 'VQ100255' }],
  ['StockOrderListView', ['今年', '今天', '编辑'], 'ModifyStockOrderView', { id: 62 }],
  ['StockDistributionPage', ['修改库存'], 'UpdateStock', { id: 200 }],
  ['StockCheckingList', [/VQ100300/], 'CheckGoodsDetail', { id: 2005 }],
  ['ErpStockListPage', ['编辑'], 'ErpBuildStockPage', { stockId: 3 }],
  ['ErpStockGoodsListPage', ['出库'], 'WearhouseOutStock', { w_id: 2 }],
  ['ConsignMoneyListPage', ['去结款'], 'ConsignMoneyPage', { goods: { order_no: 'JM10072301' } }],
  ['GoodsDeliveryList', ['寄出发货'], 'ConsignmentSend', { id: 5 }],
  ['DeliveryGoodsDetail', ['编辑'], 'DeliveryGoodsEdit', { id: 9000014 }],
  ['SendToSaleGoodsDetail', ['编辑'], 'SendToSaleEditGoods', { goods_id: 2026, transfer_id: 4 }],
  ['MyGoodsDetailView', ['立即购买'], 'OrderCreateInsidePage', { stock_code: 'VQ101400' }],
  ['LivePlayerListView', ['抢购'], 'OrderCreateInsidePage', { liveId: 1, stock_code: 'VQ100602' }],
  ['LivePlayerListView', ['直播商品', '抢购'], 'OrderCreateInsidePage', { liveId: 1, stock_code: 'VQ103602' }],
  ['OrderListInsidePage', ['去付款'], 'OrderDetailInsidePage', { order_no: 'MY800019', isPay: true }],
  ['OrderListInsidePage', ['修改支付凭证'], 'CompanyPayView', { orderNo: 'MY800016' }],
  ['OrderListInsidePage:sold', ['去发货'], 'SendOutPage', { order_no: 'MY900001' }],
  ['OrderListInsidePage:sold', ['修改物流信息'], 'UpdateExpressPage', { order_no: 'MY800011' }],
  ['LiveOrderListPage', ['修改物流信息'], 'UpdateExpressPage', { order_no: 'MY800011' }],
  ['MyLiveListPage', ['编辑'], 'LiveApplyPage', { id: 11 }],
  ['MyLiveListPage', ['开始直播'], 'LivePusherPageView', { roomID: 12 }],
  ['LiveGoodsListPage', ['添加商品'], 'AddLiveGoodsPage', { liveId: 12 }],
  ['CombineListView', ['去付款'], 'IdentificationConfirmView', { data: { order_jd: { order_num: ending('4009') } } }],
  ['CombineListView:items', ['去发货'], 'SendCommercialView', { order_id: 4018, type: 2 }],
  ['IdentificationResultView:asked', ['去补图'], 'IdentificationAddPhotoView', { order_num: ending('4007') }],
  ['RealIdentificationDetailView:unpaid', ['去付款'], 'IdentificationConfirmView', { orderId: 4019 }],
  ['IdentificationPayDoneView:item', ['去发货'], 'SendCommercialView', { order_id: 5001 }],
  ['QoCombineListView', ['去发货'], 'QOSendCommercialView', { order_id: 6010 }],
  ['QoCombineListView', ['去付款'], 'QORealIdentificationDetailView', { order_id: 6011, isShowPay: true }],
  ['QORealIdentificationDetailView:toSend', ['去发货'], 'QOSendCommercialView', { order_id: 6010 }],
  ['PriceEstimateListView', ['去补图'], 'AddPhoto', { order_num: ending('3007') }],
  ['MerchantBidList', ['去出价'], 'MerchantBidQuote', { order_no: ending('7006') }],
  ['CtcSelectSeries', ['菱格相机包'], 'CtcFindPublish', { brand_id: 101, series_id: 10012 }],
  ['CtcFindSku', ['去报价'], 'CtcQuote', { item: { id: 3 } }],
  ['CtcQuoteDetail', ['修改报价'], 'CtcQuote', { item: { id: 5 }, data: { id: 5001 } }],
  ['XianyuShopDetail', ['自动同步设置'], 'SetSyncShopRules', { authorize_id: 1 }],
  ['XianyuShopList', ['去续期'], 'XianyuPayPage', { authorize_id: 3 }],
  ['SaleIdenCardList', [/^开店首选/], 'OrderPayment', { item: { id: 3 } }],
  ['OpenVip', [/^月卡/, /立即续费/], 'CouponPayPage', { information: { id: 2 } }],
  ['ConservationHome', [/^腕表抛光/], 'ConservationCreateOrder', { category_id: 157, defaultSelectedIds: [211] }],
  ['MineExhibitionListView', ['录入人脸'], 'ExhibitionAddUserView', { id: 4 }],
  ['ExhibitionAddUserListView', ['编辑'], 'ExhibitionAddUserView', { id: 4 }],
  [
    'OrderDetailPage',
    ['绑定参会人', '填写本人信息'],
    'ExhibitionAddUserView',
    { orderNum: 'ZH26000006', recordID: 603 },
  ],
  ['XetOrderBuyFinishPage', ['赠送内容'], 'GivePage', { item: { id: 100 } }],
  ['AddressListView', ['修改沈若琳的地址'], 'AddAddressView', { id: 3 }],
  ['CustomDetailPage', ['编辑'], 'BuildCustomPage', { data: { id: 2 } }],
  ['EmpManagerPage', ['编辑：何家乐'], 'EmpAddPage', { emp: { id: 12 } }],
  ['RoleManage', [/^仓管/], 'EmpAddRole', { id: 3 }],
  ['MyBank', [/^中国工商银行/], 'SetBank', { data: { id: 1 } }],
];

for (const [place, steps, name, params] of taps) {
  test(`on ${place}, ${steps.join(', ')} hands its record to ${name}`, async () => {
    await open(place);
    await take(steps);
    expect(shownScreen()).toMatchObject({ name, params });
  });
}
