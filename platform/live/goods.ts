/*
 * Answers the calls about the goods offered in a live room: what each side sees, adding, removing,
 * pricing, sorting and explaining goods, and whether a viewer may buy. An offer belongs to its
 * room but points to the shop's shared goods, so a price set here changes the goods themselves
 * while the offer remembers both prices. Changing calls start with openRoom, which refuses rooms
 * that are over. Status then goes through setStatus and terms through setTerms, and these keep the
 * market listing and the explained goods in step.
 */
import {
  determinIfCanBuyLiveGoods,
  explainGoodsApi,
  getLiveRoomGoodsBrandsApi,
  getLiveRoomGoodsListApi,
  type LiveGoodsRow,
  upOrDownLiveGoodsApi,
} from '@/core/api';
import { type ListingSwitch, listingStatus } from '@/core/codes/goods';
import { isOneOf } from '@/core/codes/isOneOf';
import { liveStatus } from '@/core/codes/live';
import type { AddedGoods } from '@/features/live/api';
import * as api from '@/features/live/api';
import { noticeTypes } from '@/features/live/codes';
import { answer, type Call, page, refuseUnless } from '../answer';
import { writeHistory } from '../history';
import { listingOf, putOnMarket, tradeGoods } from '../market/records';
import { found, hasWord } from '../records';
import { isOnMarket, ownGoods, stockMoved } from '../stock';
import type { World } from '../world';
import type { Goods } from '../world/goods';
import {
  currentGoodsOf,
  endPrices,
  isRoomAdmin,
  mayWatch,
  ownRoom,
  pushNotice,
  type Room,
  type RoomGoods,
  roomOf,
  rooms,
  tieListings,
} from './records';

/**
 * Works out what to show without changing the stored status. Goods without stock are sold whatever
 * the offer says, and an offer on sale whose goods have left the market shows as taken off. Once
 * the goods are listed again, the stored onSale shows through.
 */
const statusOf = ({ goods, status }: RoomGoods) =>
  goods.available_stock_num === 0
    ? listingStatus.sold
    : status === listingStatus.onSale && !isOnMarket(goods)
      ? listingStatus.takenOff
      : status;

function rowOf(world: World, room: Room, offer: RoomGoods): LiveGoodsRow {
  const { goods, sort, priced } = offer;
  const { id, stock_code, front_pic, goods_title, degree, available_stock_num, brand_id, category_id } = goods;
  // Afterwards the shop still reads here what the room asked for them.
  const peer_price = room.broad_status === liveStatus.ended && priced ? priced.live : goods.peer_price;
  const { service, is_physical } = listingOf(world, goods);
  return {
    ...{ id, stock_code, front_pic, goods_title, degree, peer_price, available_stock_num, brand_id, category_id },
    sort,
    status: statusOf(offer),
    is_explain: Number(room.explained === goods),
    ident_type: Number(service === 1),
    ident_type_detection: Number(service === 2),
    is_physical,
  };
}

/**
 * The filter makes a new array, so sorting it does not reorder room.offered itself.
 */
const search = (room: Room, title?: string) =>
  room.offered.filter(({ goods }) => hasWord(title, goods.goods_title)).sort((one, other) => one.sort - other.sort);

/** The shop's side (1) sees all goods, viewers only what was put on sale. */
function visible(call: Call, roomId: number, side: number, title?: string) {
  const room = roomOf(call.world, roomId);
  refuseUnless(mayWatch(call, room), '无法查看该直播间');
  // Asking as side 1 is not enough: the caller must also be an admin of the room, or is treated as
  // a viewer. Viewers still see sold-out goods if the offer was on sale, because statusOf then
  // gives sold, not takenOff.
  const seesAll = side === 1 && isRoomAdmin(call, room);
  return {
    room,
    offers: search(room, title).filter(
      (offer) => seesAll || (offer.status === listingStatus.onSale && statusOf(offer) !== listingStatus.takenOff),
    ),
  };
}

const brandOf = ({ goods }: RoomGoods) => ({ id: goods.brand_id, chinese_brand_name: goods.brand.name });

answer(getLiveRoomGoodsBrandsApi, ({ live_broadcast_id, type }, call) => {
  const brands = visible(call, live_broadcast_id, type).offers.map(brandOf);
  // Keyed by brand id, so a brand shared by several offers comes back once.
  return [...new Map(brands.map((brand) => [brand.id, brand])).values()];
});

answer(getLiveRoomGoodsListApi, ({ live_broadcast_id, source, goods_title, brand_name, ...paging }, call) => {
  const { room, offers } = visible(call, live_broadcast_id, source, goods_title);
  // The brand name must match exactly, unlike the title, which is searched by word.
  const wanted = offers.filter((offer) => !brand_name || brandOf(offer).chinese_brand_name === brand_name);
  return page(
    wanted.map((offer) => rowOf(call.world, room, offer)),
    paging,
  );
});

answer(api.getLiveGoodsList, ({ live_broadcast_id, status, goods_title, ...paging }, call) => {
  const room = ownRoom(call, live_broadcast_id);
  // Goods on sale and sold goods have tabs of their own; all others, waiting or taken off, share
  // tab 2. A missing or zero status shows everything.
  const tabOf = (offer: RoomGoods) =>
    isOneOf(statusOf(offer), [listingStatus.onSale, listingStatus.sold]) ? statusOf(offer) : 2;
  const wanted = search(room, goods_title).filter((offer) => !status || tabOf(offer) === status);
  return page(
    wanted.map((offer) => rowOf(call.world, room, offer)),
    paging,
  );
});

function openRoom(call: Call, roomId: number) {
  const room = ownRoom(call, roomId);
  // Relies on the order of the numbers: inReview and every state above it can still be changed,
  // the states below it cannot.
  refuseUnless(room.broad_status >= liveStatus.inReview, '直播已结束，无法修改商品');
  return room;
}

/**
 * Gives undefined for goods the room does not offer, for callers that can go on without; offerOf
 * refuses instead.
 */
const findOffer = (room: Room, code: string) => room.offered.find(({ goods }) => goods.stock_code === code);
const offerOf = (room: Room, code: string) => found(findOffer(room, code), '该商品不在直播间');

/** What a room sells is bought through the market, so it is listed there too. */
function setStatus(call: Call, room: Room, offer: RoomGoods, status: ListingSwitch) {
  if (status === listingStatus.onSale && !isOnMarket(offer.goods)) putOnMarket(call, offer.goods);
  // Goods taken off must not stay the explained ones. tieListings runs last, when the offer
  // already has its new status.
  if (status === listingStatus.takenOff && room.explained === offer.goods) room.explained = undefined;
  offer.status = status;
  tieListings(call.world, room);
}

function tellChange(world: World, goods: Goods) {
  // Only rooms that are explaining these goods at the moment get the notice.
  for (const room of rooms(world))
    if (room.explained === goods) pushNotice(world, room, noticeTypes.goodsChanged, currentGoodsOf(goods));
}
// A sale on the market or in the shop counts too, and so does a return.
stockMoved.on(({ goods }, world) => tellChange(world, goods));

type Terms = Omit<AddedGoods, 'status'>;

/**
 * Refuses a missing price, 0, fractions and numbers given as text, although the type leaves the
 * price optional.
 */
const checkPrice = ({ peer_price }: Terms) =>
  refuseUnless(Number.isInteger(peer_price) && Number(peer_price) > 0, '请先填写商品价格');

function setTerms(call: Call, offer: RoomGoods, { peer_price, ident_type, ident_type_detection }: Terms) {
  const { goods, priced } = offer;
  // A missing or unchanged price leaves the goods, their history and the remembered prices alone.
  // The history entry is written before the price changes.
  if (peer_price && peer_price !== goods.peer_price) {
    writeHistory(call, goods, { entry: '直播改价' }, []);
    // usual keeps the price from before the first change in the room: going from 1000 to 900 and
    // then 800 leaves usual at 1000 and live at 800.
    offer.priced = { usual: priced?.usual ?? goods.peer_price, live: peer_price };
    goods.peer_price = peer_price;
  }
  // Set on each call, not only when a service is named: terms that name neither reset it to 0.
  // ident_type wins over ident_type_detection.
  listingOf(call.world, goods).service = ident_type === 1 ? 1 : ident_type_detection === 1 ? 2 : 0;
  tellChange(call.world, goods);
}

answer(api.addLiveGoods, ({ live_broadcast_id, goods_stock }, call) => {
  const room = openRoom(call, live_broadcast_id);
  const added = goods_stock.map((terms) => ({ terms, goods: ownGoods(call, { stock_code: terms.stock_code }) }));
  // All goods are checked before the first is added, so one bad entry leaves the room as it was.
  for (const { terms, goods } of added) {
    checkPrice(terms);
    refuseUnless(goods.available_stock_num > 0, `${goods.goods_title} 已售罄`);
  }
  for (const { terms, goods } of added) {
    const known = findOffer(room, goods.stock_code);
    // Goods already in the room keep their place and status and only get the new terms. Others go
    // to the end: after sorts 1, 2 and 5 comes 6, and in an empty room the 0 makes it 1.
    const offer = known ?? {
      goods,
      sort: Math.max(0, ...room.offered.map(({ sort }) => sort)) + 1,
      status: listingStatus.waiting,
    };
    // Pushed at once, so that the next round sees its sort number and also finds goods that are
    // named twice in one request.
    if (!known) room.offered.push(offer);
    setTerms(call, offer, terms);
    // Comes after setTerms, so the goods already have their room price and service when they go to
    // the market. Any other status in the request is ignored.
    if (terms.status === listingStatus.onSale) setStatus(call, room, offer, listingStatus.onSale);
  }
  pushNotice(call.world, room, noticeTypes.goodsReset, {});
});

answer(api.delLiveGoods, ({ live_broadcast_id, stock_code }, call) => {
  const room = openRoom(call, live_broadcast_id);
  const offer = offerOf(room, stock_code);
  // Taken off first, which also stops the explaining. endPrices gets the offer itself, as it can
  // no longer be found in the room by then.
  setStatus(call, room, offer, listingStatus.takenOff);
  room.offered = room.offered.filter((one) => one !== offer);
  endPrices(call, [offer]);
  pushNotice(call.world, room, noticeTypes.goodsReset, {});
});

answer(api.updateLiveGoodsStatus, ({ live_broadcast_id, stock_code, status }, call) => {
  const room = openRoom(call, live_broadcast_id);
  // Without a stock_code the switch goes to all offers of the room except the sold ones.
  const offers = stock_code
    ? [offerOf(room, stock_code)]
    : room.offered.filter((offer) => statusOf(offer) !== listingStatus.sold);
  for (const offer of offers) setStatus(call, room, offer, status);
  pushNotice(call.world, room, noticeTypes.goodsReset, {});
});

answer(upOrDownLiveGoodsApi, ({ live_broadcast_id, stock_code, status }, call) => {
  const room = openRoom(call, live_broadcast_id);
  setStatus(call, room, offerOf(room, stock_code), status);
  return { result: true };
});

answer(api.updateGoodsSort, ({ live_broadcast_id, stock_code, sort }, call) => {
  const room = openRoom(call, live_broadcast_id);
  // Allows 1 to 9999 without leading zeros, whether sent as number or text.
  refuseUnless(/^[1-9]\d{0,3}$/.test(String(sort)), '请输入1到9999之间的序号');
  const offer = offerOf(room, stock_code);
  // Swaps places so that no two offers share a number: moving an offer from 3 to 1 sends the
  // holder of 1 to 3. A free number is simply taken, and an offer's own number changes nothing.
  const holder = room.offered.find((one) => one.sort === Number(sort));
  if (holder) holder.sort = offer.sort;
  offer.sort = Number(sort);
});

answer(api.updateLiveGoodsPrice, ({ live_broadcast_id, ...terms }, call) => {
  checkPrice(terms);
  setTerms(call, offerOf(openRoom(call, live_broadcast_id), terms.stock_code), terms);
});

answer(explainGoodsApi, ({ live_broadcast_id, stock_code, is_explain }, call) => {
  const room = openRoom(call, live_broadcast_id);
  const offer = offerOf(room, stock_code);
  // A room explains one goods item at a time, so a new one replaces the last, and explain_count
  // rises with each start. Switching off clears it only if this item is the one being explained,
  // so a late call does not stop its successor.
  if (is_explain) {
    refuseUnless(statusOf(offer) === listingStatus.onSale, '请先上架该商品');
    room.explained = offer.goods;
    room.explain_count += 1;
  } else if (room.explained === offer.goods) room.explained = undefined;
  return { result: true };
});

answer(api.getCommercialDetailV2, ({ stock_code }, call) => {
  const goods = tradeGoods(call, stock_code);
  // Goods that have left the market can still be opened if at least one piece was sold.
  refuseUnless(goods.is_sync_trade === 1 || goods.sold_num > 0, '商品已下架');
  return currentGoodsOf(goods);
});

answer(determinIfCanBuyLiveGoods, ({ stock_code, live_broadcast_id }, call) => {
  const room = roomOf(call.world, live_broadcast_id);
  // The reasons are given as an answer, not as a refusal, and the first that applies is the one
  // told.
  const no = (message: string) => ({ result: false, message });
  if (room.broad_status !== liveStatus.onAir) return no('直播已结束');
  if (room.shop_id === call.session.shopId) return no('主播或管理员不可购买');
  if (!mayWatch(call, room)) return no('无法在该直播间购买');
  // Goods the room does not offer count as on sale here, which leaves the decision to the market
  // check below.
  if ((findOffer(room, stock_code)?.status ?? listingStatus.onSale) !== listingStatus.onSale) return no('商品已下架');
  return isOnMarket(tradeGoods(call, stock_code)) ? { result: true } : no('商品已售出');
});
