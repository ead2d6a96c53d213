/*
 * Plays user stories against the simulated platform, calling the app's own API functions and then
 * looking at what other calls or the records show. Most stories sign in as a sample account and
 * get `ask` for requests and `world` for the data behind them. They often change `world` directly
 * to set a scene, and move the clock with `passTime` before reading again. The stories at the end
 * that need no sample account request the web pages themselves, with a session of their own where
 * the reader matters.
 */
import { paramsOf, type Stage } from '@test/samples';
import { getLiveRoomListApi, getMyShopDetail, getUserIMInfo, mineInfoAction } from '@/core/api';
import { erpGoodsList } from '@/erp/common/api';
import { getShopInfoByHXID } from '@/features/chat/api';
import { getCouponListCon } from '@/features/courses/api';
import { submitAuthenticationData } from '@/features/identify/api';
import { submitAuthenOrder } from '@/features/identify/order/api';
import { getAuthenOrderDetail } from '@/features/identifyOrders/api';
import { createOrderDetection, getDetectionOrderDetail, payOrderDetection } from '@/features/inspection/api';
import { editKDRecordAction, recordGoodsDetail } from '@/features/liteSales/api';
import { publishGoodsv3 } from '@/features/liteStock/api';
import { addLiveGoods, closeLive, getLiveGoodsList, updateLiveGoodsPrice } from '@/features/live/api';
import { getShopDetail, getShopGoodsList } from '@/features/market/api';
import { editNickNameAction } from '@/features/mine/api';
import { hasGaps } from '@/features/mine/settings/rules';
import { getPriceData } from '@/features/prices/api';
import { closeSaleOrder } from '@/features/sales/api';
import { requestShopDetailNew, requestShopEvaluateList, requestShopSaveNew } from '@/features/shopSettings/api';
import { getPurchaseFindList } from '@/features/sources/api';
import { saveRole } from '@/features/staff/api';
import {
  createOrderInside,
  orderDetailInside,
  platformDeliver,
  queryLogisticInfo,
  receiveGoodsInside,
  submitAppeal,
  uploadPaymentInfo,
} from '@/features/trade/api';
import { workStatistics } from '@/features/workbench/api';
import { daysAgo, passTime } from './clock';
import { takeOut } from './goods/records';
import { h5 } from './h5';
import type { SampleAccount } from './login';
import { amountIn, escrow } from './money';
import { pricedStyles } from './prices/records';
import { openSale, sampleSale } from './sales/records';
import { openSession } from './sessions';
import { settings } from './settings';
import { openShop } from './shops';
import { extendMembership, userOf } from './standing';
import { moveStock } from './stock';
import { sampleOrder as sampleTrade } from './trade/records';
import { bills } from './wallets';
import { type Goods, sampleGoods } from './world';

/**
 * The story runs as the `params` callback of `paramsOf`, and its result becomes undefined because
 * no params are wanted. Tests return this call, so the runner can wait for the steps and see them
 * fail.
 */
const playing = (as: SampleAccount, steps: (stage: Stage) => Promise<void>) =>
  paramsOf({ as, params: (stage) => steps(stage).then(() => undefined) });

test('whoever books goods in without a shop gets one, with the goods in it', () =>
  playing('buyer', async ({ ask, world }) => {
    // Shows that the buyer starts without a shop; otherwise the shop found below could have been
    // there before.
    await expect(ask(getMyShopDetail, {})).rejects.toThrow('您还没有店铺');
    const goods = { category_id: 1, goods_title: '旧包', front_pic: 'a.jpg', cargo_number: 'A1', peer_price: 5000 };
    const { stock_code } = await ask(publishGoodsv3, { ...goods, status: 0 } as never);
    const { id } = await ask(getMyShopDetail, {});
    // The goods are looked up by the stock code just given out, which ties the new shop to this
    // very booking.
    expect(world.goods.find((one) => one.stock_code === stock_code)?.shop_id).toBe(id);
    expect((await ask(mineInfoAction, {})).shop?.id).toBe(id);
  }));

test('who has said where they are stays there, and so does the shop of their first goods', () =>
  playing('buyer', async ({ ask }) => {
    const place = { province: '江苏省', city: '苏州市', area: '姑苏区' };
    // The place is saved before there is a shop, so the shop opened by the first goods has to take
    // it from the user.
    await ask(editNickNameAction, place);
    expect(await ask(mineInfoAction, {})).toMatchObject(place);
    const goods = { category_id: 1, goods_title: '旧包', front_pic: 'a.jpg', cargo_number: 'A1', peer_price: 5000 };
    await ask(publishGoodsv3, { ...goods, status: 0 } as never);
    // The profile is read a second time because opening the shop must not overwrite the place.
    expect(await ask(mineInfoAction, {})).toMatchObject(place);
    expect((await ask(requestShopDetailNew, {})).physical_store).toMatchObject(place);
  }));

test('an unpaid authentication costs what its owner would pay now, and a paid one what was paid', () =>
  playing('buyer', async ({ ask, world }) => {
    const { id } = await ask(createOrderDetection, { c_id: 1, b_id: 101, pay_type: 2 });
    const form = { appraisal_classify_id: 10010, service_id: 1 as const, photos: '[]', form_token: 'form' };
    const { order_num } = (await ask(submitAuthenticationData, form)).order_jd;
    // Asks for both orders afresh at each call: first the price of the inspection, then the price
    // and the paid amount of the authentication by photos.
    const costs = async () => {
      const { appraisal, paid_amount } = await ask(getAuthenOrderDetail, { order_num });
      return [(await ask(getDetectionOrderDetail, { id })).payment_paid, appraisal, paid_amount];
    };
    expect(await costs()).toEqual([9900, 2990, 2990]);
    // Both orders are still unpaid, so membership lowers them at once: 9900 to 7900 and 2990 to
    // 1990.
    extendMembership(world, 3, 1);
    expect(await costs()).toEqual([7900, 1990, 1990]);
    await ask(payOrderDetection, { id, pay_type: 2 });
    await ask(submitAuthenOrder, { order_num, pay_type: 2 });
    // Paying leaves bills that the story settles itself. Their amounts then prove that the
    // member's price was charged, not just shown.
    for (const bill of bills(world)) bill.settle();
    expect(bills(world).map(({ amount }) => amount)).toEqual([7900, 1990]);
    // Two days on, the figures have to be what was paid, whatever the owner would pay by then.
    passTime(2 * 24 * 3600);
    expect(await costs()).toEqual([7900, 1990, 1990]);
  }));

test('the price check names what a piece was sold for, and counts no locked goods among the deals', () =>
  playing('owner', async ({ ask, world }) => {
    const goods = sampleGoods(world, 199, { pieces: [[1, 2, 0]], offered: 'trade' });
    const { series, color_classification } = goods.erp_goods_attribute;
    // A style is found by series and colour together; the series alone could match several.
    const style = pricedStyles(world).find(
      (one) => one.series_id === series.id && one.color_classification.id === color_classification.id,
    );
    const query = { spu_id: style?.id ?? 0, transaction_status: 2, sort_type: 3, page: 1, per_page: 100 } as const;
    // Keeps just the rows of this item, as pairs of price and sale status, so that other goods of
    // the same style don't disturb the comparison.
    const shown = async () =>
      (await ask(getPriceData, query)).data
        .filter(({ merchant_goods_stock }) => merchant_goods_stock?.stock_code === goods.stock_code)
        .map(({ price, merchant_goods_sale_status }) => [price, merchant_goods_sale_status]);
    expect(await shown()).toEqual([[goods.retail_price, 1]]);
    // Locks both pieces. Nothing is sellable and nothing is sold yet, so the item has to vanish
    // from the list.
    moveStock({ world }, { entry: '锁单' }, [{ goods_id: goods.id, count: 2, from: 'sellable', to: 'locked' }]);
    expect(await shown()).toEqual([]);
    // The sale is entered with its total, but the price check shows one piece: 3,500,000 for 2
    // gives 1,750,000.
    openSale({ world }, { goods, goods_num: 2, from: 'locked', order_source: 1, order_reality_price: 3_500_000 });
    expect(await shown()).toEqual([[1_750_000, 2]]);
  }));

test('a received order stays open for an appeal', () =>
  playing('owner', async ({ ask, world }) => {
    const order = sampleTrade(world, 'handed');
    // Clears any reason that the sample brings along, so the one read below can only come from
    // this appeal.
    order.appeal_reason = undefined;
    const { order_no } = order;
    await ask(receiveGoodsInside, { order_no });
    passTime(2 * 24 * 3600);
    await ask(submitAppeal, { order_no, appeal_reason: '少了防尘袋' });
    expect((await ask(orderDetailInside, { order_no })).appeal_reason).toBe('少了防尘袋');
    // The status is read after one more day, so that a change brought about by time alone would
    // show.
    passTime(24 * 3600);
    expect((await ask(orderDetailInside, { order_no })).status).toBe(4);
  }));

test('a shop that has just opened has reviewed nobody yet', () =>
  playing('liteSeller', async ({ ask, world }) => {
    const opened = openShop(world, userOf(world, 3), { category_ids: [1] });
    const { data } = await ask(requestShopEvaluateList, { shop_id: 102, page: 1, per_page: 50 });
    // The list names the shops that wrote the reviews. It is asked of shop 102, and the first 50
    // entries are what this covers.
    expect(data.map(({ shop }) => shop?.id)).not.toContain(opened.id);
  }));

test("a peer's question reaches the receptionist, whose chat leads to the shop", () =>
  playing('peer', async ({ ask, world }) => {
    const receptionist = { username: 'velquor_2' };
    expect(await ask(getUserIMInfo, { user_id: 1 })).toEqual(receptionist);
    expect((await ask(getShopInfoByHXID, receptionist)).shop_id).toBe(101);
    // With nobody on the staff taking chats, the question goes to the account whose number was
    // asked for, 1 instead of 2.
    for (const one of world.staff) one.is_chat = 0;
    expect(await ask(getUserIMInfo, { user_id: 1 })).toEqual({ username: 'velquor_1' });
  }));

test('a transfer for goods that their seller has deleted meanwhile goes back', () =>
  playing('owner', async ({ ask, world }) => {
    const [item] = (await ask(getShopGoodsList, { shop_id: 102 })).data;
    const wish = { stock_code: [{ stock_code: item?.stock_code ?? '', num: 1 }], address_id: 1 };
    const { order_no } = await ask(createOrderInside, wish);
    await ask(uploadPaymentInfo, { order_no, payment_doc: 'a.jpg' });
    // The goods go after the transfer was reported but before time moves on, so the order has
    // money under way and nothing to deliver.
    takeOut(world, world.goods.find(({ id }) => id === item?.id) as Goods);
    passTime();
    const order = await ask(orderDetailInside, { order_no });
    // Status and escrow are checked together: an order that ended with money left in its escrow
    // would fail here.
    expect([order.status, amountIn(world, escrow(order_no))]).toEqual([5, 0]);
  }));

test('an order can be closed after its goods were deleted for good', () =>
  playing('owner', async ({ ask, world }) => {
    const { order_no, goods } = sampleSale(world, 'toShip');
    // The sale keeps its own reference to the goods, so closing it has to work without finding
    // them in the shop's list.
    takeOut(world, goods);
    await ask(closeSaleOrder, { order_no });
    expect(sampleSale(world, 'toShip').order_status).toBe(4);
  }));

test('a wanted style leads to the goods that were counted', () =>
  playing('owner', async ({ ask }) => {
    const wanted = (await ask(getPurchaseFindList, { page: 1, per_page: 100 })).data;
    // At least one count has to be above 0, or the loop could pass by comparing nothing but zeros.
    expect(wanted.some(({ erp_goods_count = 0 }) => erp_goods_count > 0)).toBe(true);
    // No default is applied here, unlike above, so a style without a count fails against the total
    // of the list.
    for (const { spu_id, erp_goods_count } of wanted) {
      expect((await ask(erpGoodsList, { spu_id, page: 1 } as never)).total).toBe(erp_goods_count);
    }
  }));

test('an order that the simple book saves unchanged keeps its receiver', () =>
  playing('owner', async ({ ask, world }) => {
    const sale = sampleSale(world, 'toShip');
    // The four texts are copied before the edit, because `sale` is the stored record and changes
    // with it.
    const receiver = [sale.express_name, sale.express_phone, sale.express_area, sale.express_address];
    // Takes out `detail`, `staff` and `deal_price`, and sends the rest back as it came. The goods
    // go along as `goods_data` instead.
    const { detail, staff, deal_price, ...record } = await ask(recordGoodsDetail, { id: sale.id });
    const goods_data = [{ stock_code: detail?.[0]?.stock_code, cost_price: 100, refund_price: 0 }];
    await ask(editKDRecordAction, { ...record, goods_data } as never);
    expect([sale.express_name, sale.express_phone, sale.express_area, sale.express_address]).toEqual(receiver);
  }));

test("figures by one of the shop's own brands are those of its goods", () =>
  playing('owner', async ({ ask, world }) => {
    const sale = sampleSale(world, 'toShip');
    // Marks the goods of this one sale with brand 1, so the figure for that brand has to equal the
    // pieces of this sale.
    Object.assign(sale.goods, { erp_brand_id: 1 });
    // The first 10 characters of a time text are its date. The 400 days make the period wide
    // enough to take in the sample sale.
    const period = { show_type: 2, start_time: daysAgo(400).slice(0, 10), end_time: daysAgo(0).slice(0, 10) } as const;
    expect((await ask(workStatistics, { ...period, erp_brand_id: 1 })).orders_sale_num).toBe(sale.goods_num);
  }));

test('a profile is complete once its form is filled in', () =>
  playing('liteSeller', async ({ ask }) => {
    const { user, physical_store, category, ...profile } = await ask(requestShopDetailNew, {});
    // The shop is read with its address nested in `physical_store` but saved as one flat form, so
    // the address fields are spread into it.
    const form = { ...profile, ...physical_store, introduction: user?.introduction ?? '', video_url: '' };
    await ask(requestShopSaveNew, { ...form, shop_wechat_qrcode: 'a.png', image: 'b.jpg' } as never);
    // The shop is read again, so the rule judges what was stored and not the form that was sent.
    expect(hasGaps(await ask(requestShopDetailNew, {}))).toBe(false);
  }));

test('after a room that has ended come those on air, then the next to begin', () =>
  playing('owner', async ({ ask }) => {
    const rooms = await ask(getLiveRoomListApi, { show_hidden: 3 });
    expect(rooms.slice(0, 3).map(({ broad_status }) => broad_status)).toEqual([-1, 2, 2]);
    const coming = rooms.slice(3).map(({ broad_start_time }) => broad_start_time);
    // With fewer than two rooms to come, the order below would prove nothing.
    expect(coming.length).toBeGreaterThan(1);
    // `sort` works in place, so it gets a copy; otherwise the list would be compared with itself
    // and pass in any order.
    expect(coming).toEqual([...coming].sort());
  }));

test('a live price holds for the session, and a price set in the stock meanwhile stays', () =>
  playing('owner', async ({ ask, world }) => {
    // Takes the first two goods of shop 101 with pieces available, in the order of the records.
    const [bag, watch] = world.goods.filter(
      ({ shop_id, available_stock_num }) => shop_id === 101 && available_stock_num,
    );
    if (!bag || !watch) throw new Error('two goods are needed');
    const usual = bag.peer_price;
    const goods_stock = [bag, watch].map(({ stock_code }) => ({ stock_code, peer_price: 700_000, status: 1 as const }));
    await ask(addLiveGoods, { live_broadcast_id: 13, goods_stock });
    // The bag goes from its usual price to 700,000 and then to 600,000, while the watch stays at
    // 700,000 in the session.
    await ask(updateLiveGoodsPrice, { live_broadcast_id: 13, stock_code: bag.stock_code, peer_price: 600_000 });
    // Stands for an edit in the stock during the session: the price no longer equals the 700,000
    // that the session set.
    watch.peer_price = 650_000;
    expect(bag.peer_price).toBe(600_000);
    await ask(closeLive, { id: 13 });
    // Closing gives the bag its usual price again, but leaves the watch at 650,000, because that
    // price didn't come from the session.
    expect([bag.peer_price, watch.peer_price]).toEqual([usual, 650_000]);
    const { data } = await ask(getLiveGoodsList, { live_broadcast_id: 13, status: 0, page: 1, per_page: 20 });
    // The room keeps its own record of the price, so its list still shows 600,000 after the stock
    // price went back.
    expect(data.find(({ stock_code }) => stock_code === bag.stock_code)?.peer_price).toBe(600_000);

    const terms = { stock_code: bag.stock_code, peer_price: 500_000, status: 0 as const };
    await ask(addLiveGoods, { live_broadcast_id: 12, goods_stock: [terms] });
    // Nobody closes room 12. Nine hours pass and the rooms are listed, and by then the bag has to
    // be back at its usual price.
    passTime(9 * 3600);
    await ask(getLiveRoomListApi, {});
    expect(bag.peer_price).toBe(usual);
  }));

test('who manages the staff saves roles, but not their own', () =>
  playing('staff', async ({ ask, world }) => {
    // Without an id a new role is added at the end of the list, under the shop of whoever saves
    // it.
    await ask(saveRole, { role_name: '全能', permission_ids: [101] });
    expect(world.roles.at(-1)).toMatchObject({ shop_id: 101, role_name: '全能' });
    // Role 2 is the one this account holds. The permissions are the same as above, so the refusal
    // comes from the role being its own.
    const own = { id: 2, role_name: '甲', permission_ids: [101] };
    await expect(ask(saveRole, own)).rejects.toThrow('不能修改自己的角色');
  }));

test('a shop has one level, beside its reviews and on its own page', () =>
  playing('owner', async ({ ask }) => {
    const { data } = await ask(requestShopEvaluateList, { type: 0, shop_id: 101 } as never);
    // An empty list would skip the loop and pass without comparing anything.
    expect(data.length).toBeGreaterThan(0);
    for (const { shop, ware_count } of data) {
      // What is compared is the number of goods: the one beside the review and the one on the
      // shop's page.
      expect((await ask(getShopDetail, { shop_id: Number(shop?.id) })).goods_num).toBe(ware_count);
    }
  }));

test('newcomers find the coupon that they are promised, and use it at a checkout', () =>
  playing('buyer', async ({ ask }) => {
    // The inner address has slashes and may have a query of its own, so it is encoded to arrive as
    // a single value.
    const shown = async (at: string) => (await (await h5.request(`/page?at=${encodeURIComponent(at)}`)).json()).body;
    // The coupon's address is taken from the newcomers' page, so the story also fails if that page
    // no longer links to it.
    const [, link = ''] = /href="#(\/pages\/coupon[^"]*)"/.exec(await shown('/pages/school/newcomer')) ?? [];
    expect(await shown(link)).toContain('data-claim');
    const usable = async () => (await ask(getCouponListCon, { goods_id: 12 })).can_use?.length ?? 0;
    const before = await usable();
    // The web page doesn't share the session behind `ask`, so it gets a token of its own for user
    // 3, without a shop.
    const Authorization = `Bearer ${openSession({ userId: 3, shopId: 0, staff: null }).token}`;
    await h5.request('/coupon', { method: 'POST', headers: { Authorization } });
    // The gain is measured against the count before, so coupons that the buyer already had don't
    // matter.
    expect(await usable()).toBe(before + 1);
  }));

test('goods that the testing centre has passed set out from there', () =>
  playing('owner', async ({ ask, world }) => {
    const { id, address } = sampleTrade(world, 'passed');
    await ask(platformDeliver, { id });
    // The trade book writes waybills into this same address object, so the number is read after
    // the delivery and not before.
    const parcel = { tracking_code: address.express_id ?? '', phone: address.phone };
    const { data = [] } = await ask(queryLogisticInfo, parcel);
    // The last entry is taken as the start of the journey, and it has to name the centre's city.
    expect(data.at(-1)?.context).toContain(settings.inspectionCentre.city);
  }));

test.each([
  ['鉴定字典', settings.dictionaryPage],
  ['养护服务', `${settings.courseShop}/p/decorate/page/${settings.courseCarePageId}`],
])('the entry %s opens a page about it', async (title, address) => {
  // The page's own path is what follows the `#` in the full address.
  const at = encodeURIComponent(address.split('#')[1] ?? '');
  expect((await (await h5.request(`/page?at=${at}`)).json()).title).toBe(title);
});

test('a course is offered until its reader has bought it', async () => {
  const offerTo = async (userId: number) => {
    const { token } = openSession({ userId, shopId: 0, staff: null });
    const headers = { Authorization: `Bearer ${token}` };
    const at = encodeURIComponent('/pages/content/index?id=3');
    return (await (await h5.request(`/page?at=${at}`, { headers })).json()).body.includes('立即购买');
  };
  // User 3 still sees the button to buy course 3; user 1, who has it already, doesn't.
  expect([await offerTo(3), await offerTo(1)]).toEqual([true, false]);
});
