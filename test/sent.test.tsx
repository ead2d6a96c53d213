/*
 * Takes the steps of a user on a screen and compares what goes out to one endpoint with the fields
 * that a row names. The runner opens the row's place, then sentBy() records fetch while it takes
 * the steps, and gives back the matching requests as plain objects. Two tables go this way: the
 * first with the usual login, the second as a trainee whose role has lost the rights to cost and
 * peer prices. The rights have to be changed before the screen opens.
 */
import { currentWorld } from '@platform/server';
import { erpGoodsList2 } from '@/erp/common/api';
import { bidPrice } from '@/features/bids/api';
import { findPublish, quoteEdit } from '@/features/buyRequests/api';
import { createNurseOrderPay } from '@/features/care/api';
import * as consignment from '@/features/consignment/api';
import { remindOrder } from '@/features/estimates/api';
import { meetingPayOrder } from '@/features/exhibitions/api';
import { consignPaymentList } from '@/features/finance/api';
import { payOrderDetection } from '@/features/inspection/api';
import { tradeUpdateService } from '@/features/listings/api';
import { editKDRecordAction, recordRefundAction } from '@/features/liteSales/api';
import { oneKeyUploadGoods } from '@/features/liteStock/api';
import { updateLiveOrderPrice } from '@/features/live/api';
import { preGoods } from '@/features/locks/api';
import { requestXianYuAutoSyncSetting } from '@/features/marketplace/api';
import { applyReturnBail } from '@/features/merchant/api';
import { createSaleOrder, salesOrderList } from '@/features/sales/api';
import { inOutBatchCreate } from '@/features/sellerReturns/api';
import { getSmsXyd, updateExpressInside } from '@/features/trade/api';
import { getAccountSms } from '@/features/wallet/api';
import { stockAlbum } from '@/features/wallet/testing';
import { open, type Place, type Step, take } from './quick';

// Amounts, grades and codes as they leave the phone, for forms whose own tests don't compare them.

const photo = ['添加图片', '相册'];
/**
 * Finds goods by their code and takes all that the search leaves. The rows that spread this in
 * expect a list of exactly one item, so the search has to narrow it down to that one before
 * everything is selected.
 */
const pick: Step[] = [['编码、商品名、客户名、内码', 'VQ100100'], '搜索', '全选', '确认', '确定'];
const card = '6228480322187654321';

/**
 * Typed amounts mostly leave as whole hundredths: '19.99' as 1999, '4.35' as 435. Both fall just
 * short when multiplied by 100 in floating point (1998.99… and 434.99…), so cutting off instead of
 * rounding would show. Sums have to agree too: in the first row 1999 + 2_320_000 = 2_321_999. Some
 * endpoints take an amount as text, and the comparison tells '130000' from 130000, so keep the
 * quotes where they stand.
 */
const rows: [what: string, place: Place, steps: Step[], endpoint: { path: string }, sent: object][] = [
  [
    "a seller's return that is refunded at once",
    'BuildInQuitePage',
    [/^退货原因 /, '鉴定不通过', ['需退金额', '19.99'], '已退款', ...photo, '确定提交', '确定提交'],
    inOutBatchCreate,
    {
      is_refunded: 1,
      refund_amount: 2_321_999,
      goods_list: [{ refund_amount_c: 1999 }, { refund_amount_c: 2_320_000 }],
    },
  ],
  [
    'a sale whose prices follow the customer and the pieces, but for a typed one',
    'OpenOrderPage',
    [/^开单客户 /, '苏婉清', '增加', ['成交价', '25000'], /^销售途径 /, '微信', '确认', '确定开单', '确定开单'],
    createSaleOrder,
    { goods_data: [{ order_reality_price: '2500000' }, { goods_num: 2, order_reality_price: '6100000' }] },
  ],
  [
    'a lock whose total follows the customer and the pieces',
    'PreGoodsPage',
    [/^锁单客户 /, '玲珑名品', '增加数量', ['总定金', '19.99'], '确定提交', '确定锁单'],
    preGoods,
    {
      goods_data: [
        { before_money: 1999, after_money: 2_678_001 },
        { goods_num: 2, reality_price: 5_360_000 },
      ],
    },
  ],
  [
    'a buy request',
    'CtcFindPublish',
    [...photo, ['请输入价格（元）', '19.99'], /^成色/, /^99新/, '3天内', '7天', '确认发布'],
    findPublish,
    {
      expected_price: 1999,
      degree: 990,
      expected_delivery_day: 3,
      purchase_validity_day: 7,
      brand_id: 101,
      series_id: 1,
    },
  ],
  [
    'a changed quote',
    'CtcQuote',
    [['请输入价格（元）', '19.99'], '7天内', '提交报价'],
    quoteEdit,
    { quote_price: 1999, degree: 980, expected_delivery_day: 7 },
  ],
  [
    "the bank's code for an order, whose amount is in yuan",
    'OrderCreateInsidePage',
    ['余额支付', '提交订单'],
    getSmsXyd,
    { tradeType: 9, mobile: '13800000001', amount: '59000' },
  ],
  [
    "the bank's code for a new card",
    'AddBank',
    [['请输入银行卡卡号', card], ['请输入该银行卡预留手机号', '13900000009'], '获取验证码'],
    getAccountSms,
    { tradeType: '4', mobile: '13900000009', cardNo: card, cardName: '沈知远', idNo: '330102199003070001' },
  ],
  [
    'a send-out order',
    'GoodsDeliveryCreate',
    [['请输入10个字符', '冬季'], '+ 添加商品', ...pick, ['输入结算价', '880'], '创建并发货'],
    consignment.createConsignmentOrder,
    { goods: [{ goods_id: 100, settle_price: 88_000 }] },
  ],
  [
    'goods added to a send-out order, at their peer price',
    'DeliveryGoodsList',
    ['操作', '添加商品', ...pick],
    consignment.addConsignmentGoods,
    { goods: [{ goods_id: 100, settle_price: 2_480_000 }] },
  ],
  [
    'a changed line of a send-out order',
    'DeliveryGoodsEdit',
    [['请输入结算价', '880'], /^保存|^确/],
    consignment.editConsignmentGoods,
    { settle_price: 88_000 },
  ],
  [
    'a changed sale of the lite workbench',
    'ModifyStockOrderView',
    [['请输入退款金额', '19.99'], ['请输入总成本价', '4.35'], /^保存|^确/],
    editKDRecordAction,
    { goods_data: [{ refund_price: 1999, cost_price: 435 }] },
  ],
  [
    "a merchant's bid",
    'MerchantBidQuote',
    [['最低价', '1000'], ['最高价', '1200'], '提交出价'],
    bidPrice,
    { bid_price: 100_000, max_bid_price: 120_000 },
  ],
  [
    'a goods item of the simple book, listed from its row',
    'MyStockGoodsListView',
    ['上架', ['请输入售价', '1300'], '确认上架'],
    oneKeyUploadGoods,
    { peer_price: '130000', status: 1 },
  ],
  [
    'an authentication given with a listed goods item, and its fee',
    'QuorGoodsListPage',
    ['鉴定服务', '图片鉴定', '确定'],
    tradeUpdateService,
    { appraisal: 1990 },
  ],
  [
    'a rule of the marketplace',
    'SetSyncShopRules:fresh',
    ['减价', ['金额', '50'], [/最低/, '100'], [/最高/, '900'], '开启自动同步', '确定'],
    requestXianYuAutoSyncSetting,
    { price: -5000, price_min: 10_000, price_max: 90_000 },
  ],
  [
    'a changed waybill',
    'UpdateExpressPage',
    [[/单号/, 'SF123456789'], /^确|^提交|^保存/],
    updateExpressInside,
    { order_no: 'MY800011', express_id: 'SF123456789', company_code: 'shunfengkuaiyun' },
  ],
  ['a reminder, which can be sent once', 'PriceEstimateListView', ['催单', '已催单'], remindOrder, {}],
  // The amount is the one that the sheet proposes, or a step names it, since it has to stand there.
  [
    'an exhibition order, paid from the list',
    'OrderListPage',
    ['去支付', '应付:¥856', '确认支付'],
    meetingPayOrder,
    { pay_type: 1 },
  ],
  [
    'an exhibition order, paid on its page',
    'OrderDetailPage:unpaid',
    ['去支付', '应付:¥856', '确认支付'],
    meetingPayOrder,
    { pay_type: 1 },
  ],
  [
    'the balance of a care order',
    'ConservationOrderDetail:balanceDue',
    ['去支付', '¥179.1', '支付宝支付', '确认付款'],
    createNurseOrderPay,
    { pay_type: 6 },
  ],
  [
    'a test of an item',
    'QORealIdentificationDetailView:unpaid',
    ['去付款', '微信支付', '¥79.00', '立即支付'],
    payOrderDetection,
    { payment_paid: 7900 },
  ],
  [
    'the whole bail, asked back',
    'MyBail:back',
    ['退回', '全部退回', ['请输入验证码', '123456'], '确认退回'],
    applyReturnBail,
    { amount: 500_000 },
  ],
  [
    'a sale taken back from the list',
    'StockOrderListView',
    ['今年', '今天', '退货', ['请输入退货原因', '有色差'], '确认退货'],
    recordRefundAction,
    { refund_data: [{ refund_price: 2_090_000 }] },
  ],
  [
    'an authentication that is given with a live order, at the same price',
    'LiveOrderListPage',
    ['修改价格', '赠送实物鉴定', '确定'],
    updateLiveOrderPrice,
    { peer_price: 20_280_000, ident_type_detection: 1 },
  ],
  // What is offered belongs to one customer.
  ['further goods to settle with a customer', 'ConsignMoneyPage', ['添加商品'], consignPaymentList, { c_id: '5' }],
  [
    'what a customer can get back',
    'SalesReturnDetail',
    ['操作', '添加商品'],
    consignment.selectGoodsApi,
    { c_id: '18' },
  ],
  ['what a customer has sold', 'CustomDetailPage', ['商品明细'], erpGoodsList2, { c_id: '2' }],
  ['what a customer has bought', 'CustomDetailPage', ['订单明细'], salesOrderList, { c_id: '2' }],
];

/** What the phone sends to the endpoint while the steps are taken. */
async function sentBy(steps: Step[], { path }: { path: string }) {
  // The spy passes calls on to the fetch in place, so steps that wait for an answer still get one.
  // Recording starts here, after the screen has opened, as only what the steps cause is of
  // interest.
  const requests = jest.spyOn(globalThis, 'fetch');
  await take(steps);
  // Only the end of the path is compared, so the server's base address doesn't matter. A request
  // without a body gives its query instead, whose values are texts: an id of 5 has to be expected
  // as '5'.
  return requests.mock.calls
    .filter(([address]) => new URL(String(address)).pathname.endsWith(path))
    .map(([address, init]) =>
      init?.body ? JSON.parse(String(init.body)) : Object.fromEntries(new URL(String(address)).searchParams),
    );
}

test.each(rows)('%s', async (_, place, steps, endpoint, sent) => {
  // The steps in `photo` choose from the album, so it needs its pictures first. Rows without a
  // photo aren't told apart.
  stockAlbum();
  await open(place);
  // Fields that a row leaves out are ignored, but arrays must have the same length. So exactly one
  // request may go out, and a `goods_data` with one entry stands for one line of goods.
  expect(await sentBy(steps, endpoint)).toMatchObject([sent]);
});

/**
 * The lock chooses this customer before the price is typed, the sale afterwards; the typed 5000
 * has to go out as 500000 in both.
 */
const peer = '玲珑名品';

/** For staff with every right but to see cost and peer prices: what they typed goes out, and no hidden price as 0. */
const unseen: typeof rows = [
  [
    'a lock for a peer, of one piece more',
    'PreGoodsPage',
    [/^移除/, /^锁单客户 /, peer, '确定提交', ['成交总价', '5000'], '增加数量', '确定提交'],
    preGoods,
    { goods_data: [{ reality_price: 500_000 }] },
  ],
  [
    "a seller's return",
    'BuildInQuitePage',
    [/^移除/, /^退货原因 /, '鉴定不通过', ['需退金额', '19.99'], '增加数量', '确定提交'],
    inOutBatchCreate,
    { goods_list: [{ refund_amount_c: 1999 }] },
  ],
  [
    'a sale to a peer, chosen after the price was typed',
    'OpenOrderPage',
    ['删除商品', ['成交价', '5000'], /^开单客户 /, peer, /^销售途径 /, '微信', '确认', '确定开单'],
    createSaleOrder,
    { goods_data: [{ order_reality_price: '500000' }] },
  ],
];

// The lock presses its submit button twice, the first time before a price is typed. As one request
// is expected in all, that first press must send nothing. Adding a piece afterwards must leave the
// typed total at 500_000.
test.each(unseen)('without seeing the price: %s', async (_, place, steps, endpoint, sent) => {
  const { roles, permissions, staff } = currentWorld();
  // Rights are the children of the permission groups. The pattern fits anywhere in a tag, so
  // longer tags that contain one of the two names are dropped as well.
  const seen = permissions
    .flatMap(({ children }) => children)
    .filter((right) => !/(cost|peer)_price/.test(right.front_end_tag));
  // Changes the platform's own record in place. If no role had this id, the empty object would
  // take the change and the test would run on with unchanged rights, without an error here.
  Object.assign(roles.find(({ id }) => id === 2) ?? {}, { permission_ids: seen.map(({ id }) => id) });
  // Replaces the whole list of roles, so that no other role brings the dropped rights back. It
  // relies on 'trainee' below logging in as this member of staff.
  Object.assign(staff.find(({ id }) => id === 12) ?? {}, { role_ids: [2] });
  await open(place, 'trainee');
  expect(await sentBy(steps, endpoint)).toMatchObject([sent]);
});
