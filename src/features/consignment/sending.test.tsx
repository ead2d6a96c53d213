/*
 * Plays the consignment flows of shop and desk through their screens and checks what each does to
 * the simulated server's records. Each case given to `testSending` opens a screen, names the taps
 * that send and the endpoint they reach, and lists the expected `change` in the figures of
 * `count`. `edit` alters the form, and `like` gives field values that differ from those the case
 * sends. A separate test covers scanning a parcel label whose stored number may be written
 * differently.
 */
import { consignments } from '@platform/consignment/records';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { scan } from '@test/scan';
import { testSending } from '@test/sending';
import { type } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { delay, sumBy } from 'es-toolkit';
import { playSystem } from '@/host/platform';
import * as api from './api';
import { addVoucher, pickGoods, tap } from './testing';

beforeEach(() => {
  playSystem('ios');
});

/**
 * A function rather than a constant, so that each call reads the world as it is at that moment.
 */
const books = () => consignments(currentWorld());
const goodsOf = (shopId: number) => currentWorld().goods.filter(({ shop_id }) => shop_id === shopId);
/**
 * Sums of `status` show progress: an order going from 0 to 1 adds 1 to `orderSteps` without
 * changing `orders`. `waybills` counts only the exact numbers SF1 and JD1, so SF2 or a number with
 * more digits isn't taken for the one typed here. Shop 101 is the sending side, 107 the desk.
 */
const count = () => ({
  orders: books().orders.length,
  orderSteps: sumBy(books().orders, ({ status }) => status),
  lines: books().lines.length,
  waybills: [...books().orders, ...books().returns].filter(({ tracking_number }) =>
    /^(SF|JD)1$/.test(tracking_number ?? ''),
  ).length,
  atPeerPrice: books().lines.filter(({ goods, settle_price }) => goods.id === 100 && settle_price === goods.peer_price)
    .length,
  returnLines: sumBy(books().returns, ({ lines }) => lines.length),
  returns: books().returns.length,
  returnSteps: sumBy(books().returns, ({ status }) => status),
  transfers: books().transfers.length,
  asNamed: books().transfers.filter(({ name }) => name === '同城调货').length,
  sellable: sumBy(goodsOf(101), (goods) => goods.available_stock_num),
  travelling: sumBy(goodsOf(101), (goods) => goods.on_way_num),
  atDesk: sumBy(goodsOf(107), (goods) => goods.available_stock_num),
});

const desk = { as: 'desk' } as const;
/** The desk's buttons stay off for half a second after an answer. */
const rest = () => act(() => delay(550));

testSending([
  {
    name: 'creating a send-out order',
    // The code narrows the picker to one piece, hence one line and one piece less to sell.
    // `atPeerPrice` rises only if goods 100 is stored at its peer price.
    async open() {
      await renderScreen('GoodsDeliveryCreate');
      await type('请输入10个字符', '冬季');
      await pickGoods('+ 添加商品', 'VQ100100');
    },
    taps: ['创建并发货'],
    endpoint: api.createConsignmentOrder,
    count,
    change: { orders: 1, lines: 1, atPeerPrice: 1, sellable: -1 },
    // Success shows as a change of screen here, so `done` is a function instead of the text of a
    // message.
    done: () => shownScreen()?.name === 'ConsignmentSend',
    edit: () => type('请输入10个字符', '二'),
  },
  {
    name: 'shipping it',
    // Shipping moves the order one step and puts two pieces on their way; `sellable` isn't in the
    // list, as creating an order is what lowers it.
    async open() {
      await renderScreen('ConsignmentSend', { id: 5 });
      await type('请扫描或点击输入快递单号', 'SF1');
    },
    taps: ['确认发货', '确认'],
    endpoint: api.sendConsignment,
    count,
    change: { orderSteps: 1, waybills: 1, travelling: 2 },
    done: '发货成功',
    edit: () => type('请扫描或点击输入快递单号', '0'),
    like: { tracking_number: 'SF2' },
  },
  {
    name: 'signing for the scanned parcel',
    // The scan comes first, since the voucher is added on what the scanned number opens.
    async open() {
      await renderScreen('SalesGoodsIn', undefined, desk);
      await tap('扫码签收');
      await scan('SF138002604');
      await addVoucher();
    },
    taps: ['签收凭证', rest, '确认签收', '确定'],
    endpoint: api.salesReceiveApi,
    count,
    change: { orderSteps: 1 },
    done: '签收成功',
    like: { sign_voucher: 'https://a/theirs.jpg' },
  },
  {
    name: 'storing an order',
    open: () => renderScreen('SalesGoodsInDetail', { id: 3 }, desk),
    taps: ['签收凭证', rest, '确认入库', '确定'],
    endpoint: api.salesStorageApi,
    count,
    change: { orderSteps: 1, atDesk: 2 },
    done: '操作成功',
    isHarmless: true,
  },
  {
    name: 'writing a return',
    // Without a code the picker takes all it offers, here two pieces: two return lines, and two
    // fewer at the desk.
    async open() {
      await renderScreen('SalesReturn', undefined, desk);
      await tap('新增退回');
      await tap('拾光名品');
      await pickGoods('添加商品');
    },
    taps: ['确认提交', '确定'],
    endpoint: api.salesReturnCreateApi,
    count,
    change: { returns: 1, returnLines: 2, atDesk: -2 },
    done: () => shownScreen()?.name === 'SalesReturn',
    edit: () => tap('移除'),
  },
  {
    name: 'confirming a return',
    // From 0 (`toConfirm`) to 1 (`toShip`) is the one step counted; no goods move yet.
    open: () => renderScreen('ConsignmentRefundGoodsList', { id: 3 }),
    taps: ['确认无误', '确定'],
    endpoint: api.consignmentReturnConfirm,
    count,
    change: { returnSteps: 1 },
    done: '确认成功',
    isHarmless: true,
  },
  {
    name: 'shipping a return',
    // A piece coming back turns from travelling into sellable for the shop, so the two figures
    // change by 1 in opposite directions.
    async open() {
      await renderScreen('SalesReturnDetail', { id: 2 }, desk);
      await addVoucher();
      await type('请扫描或点击输入快递单号', 'JD1');
    },
    taps: ['退回凭证', rest, '确认发货'],
    endpoint: api.salesReturnSendApi,
    count,
    change: { returnSteps: 1, waybills: 1, sellable: 1, travelling: -1 },
    done: '发货成功',
    edit: () => type('请扫描或点击输入快递单号', '0'),
    like: { tracking_number: 'JD2' },
  },
  {
    name: 'creating a transfer',
    // `asNamed` checks that the typed name was stored, which `transfers` alone wouldn't show.
    async open() {
      await renderScreen('SendToSale');
      await tap('创建寄卖传送');
      await type('输入寄卖传送名称，10字符', '同城调货');
    },
    taps: ['确定'],
    endpoint: api.saveSendToSale,
    count,
    change: { transfers: 1, asNamed: 1 },
    done: '创建成功',
    edit: () => type('输入寄卖传送名称，10字符', '二'),
  },
  {
    name: 'receiving a transfer',
    open: () => renderScreen('SendToSaleGoods', { transfer_id: 3, transfer_type: 1, transfer_status: 1 }),
    taps: ['核对无误，确认入库', '确定'],
    endpoint: api.receiveConfirm,
    count,
    change: { sellable: 2 },
    done: '确认入库成功',
    isHarmless: true,
  },
]);

// The scanned label carries the suffix "-1-1-" in both runs, while the order's number is stored
// once without and once with it; both must lead to the same order.
test.each(['JDVB12345678901', 'JDVB12345678901-1-1-'])(
  'a label of 京东 opens the order shipped as %s',
  async (stored) => {
    // Status 1 is `toSign`, an order that is shipped but not yet signed for.
    const order = books().orders.find(({ status }) => status === 1);
    Object.assign(order ?? {}, { tracking_number: stored });
    await renderScreen('SalesGoodsIn', undefined, desk);
    await tap('扫码签收');
    await scan('JDVB12345678901-1-1-');
    // The absence of the message is checked only after the detail has opened; before that it would
    // hold even if the search were still running.
    await waitFor(() => expect(shownScreen()).toMatchObject({ name: 'SalesGoodsInDetail', params: { id: order?.id } }));
    expect(screen.queryByText('未找到该物流单号对应的寄出单')).toBeNull();
  },
);
