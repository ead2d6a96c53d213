/*
 * Declares the requests for goods that change hands for sale: a shop sending goods to the chain,
 * the chain's desk handling them, shops passing goods to one another, and a private consignor
 * looking up goods and income. `get` and `post` turn a path and its types into an endpoint that a
 * screen calls later with its parameters. Small path helpers hold the common prefix of the first
 * three groups. Shop and desk share the same order, line and return types, so a change to one of
 * those touches both sides.
 */
import { type EndpointOptions, get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { GoodsPage, GoodsQuery } from '@/erp/common/api';
import type { SettlePriceField } from '@/erp/common/codes/types';
import type { FilterValue } from '@/erp/common/filter/types';
import type {
  ConsignmentOrder,
  ConsignmentOrderGoods,
  ConsignmentPayeeAccount,
  ConsignmentReturnOrder,
  ConsignmentShipToAddress,
  ConsignorGoods,
  ConsignorStatistics,
  Counts,
  FlowLogEntry,
  GoodsCounts,
  LogisticsTraceEntry,
  PayeeFields,
  SendToSaleItem,
  SendToSaleItemDetail,
  SendToSaleOrder,
} from './types';

type Id = { id: number };
/**
 * Makes the named filters optional, so a filter that isn't chosen can be left out of the request
 * altogether.
 */
type Filtered<K extends string> = Partial<Record<K, FilterValue>>;
type ByState = Paging & { status?: number };
type OfOrder = { consignment_id: number };
/**
 * `settle_price` is in fen: 880 yuan typed for a new order is stored as 88000.
 */
export type PricedGoods = { goods_id: number; settle_price: number };
export type LineQuery = ByState &
  Partial<OfOrder> &
  Filtered<'category_id' | 'brand_id' | 'erp_brand_id' | 'shop_id'> & { keyword?: string };

// The shop that sends goods to the chain

const shop = (path: string) => `api/v1/erp/consignment/${path}`;

export const getConsignmentAccountList = get<Paging, Page<ConsignmentPayeeAccount>>(shop('account-list'));
export const addConsignmentAccount = post<PayeeFields>(shop('account-add'));
export const editConsignmentAccount = post<Id & PayeeFields>(shop('account-edit'));
export const delConsignmentAccount = post<Id>(shop('account-delete'));
export const setDefaultConsignmentAccount = post<Id>(shop('account-default'));

export const getConsignmentList = get<ByState, Page<ConsignmentOrder>>(shop('list'));
/**
 * Takes the same query as the list, paging included; the orders screen sends `page` and `per_page`
 * here too.
 */
export const getConsignmentListCount = get<ByState, Counts>(shop('count'));
export const getConsignmentDetail = get<Id, ConsignmentOrder>(shop('detail'));
/**
 * `ship_now` can only be 0, so an order is created unsent and goes out later through
 * `sendConsignment`. The answer holds just the new order's `id`.
 */
export const createConsignmentOrder = post<
  { name: string; settle_price_field: SettlePriceField; goods: PricedGoods[]; ship_now: 0 },
  Id
>(shop('create'));
export const deleteConsignmentOrder = post<Id>(shop('delete'));
export const consignmentExpressConfig = get<object, ConsignmentShipToAddress>(shop('express-config'));
export const sendConsignment = post<Id & { tracking_number: string; express_company: string; plessa_mobile?: string }>(
  shop('send'),
);
/**
 * The trace comes wrapped in `data`, which may be absent. `consignmentReturnExpressInquiry`
 * answers with the bare list instead, so the two can't be read alike.
 */
export const consignmentExpressInquiry = get<Id, { data?: LogisticsTraceEntry[] }>(shop('express'));

/** With `consignment_id` all lines of that order, without it a page of the goods that the chain holds. */
export const getConsignmentGoodsList = get<LineQuery, ConsignmentOrderGoods[] | Page<ConsignmentOrderGoods>>(
  shop('goods-list'),
);
/**
 * Shares `LineQuery` with the list, so the same filters can be passed to both and the counts fit
 * what is listed.
 */
export const getConsignmentGoodsListCount = get<LineQuery, GoodsCounts>(shop('goods-count'));
export const getConsignmentGoodsDetail = get<Id, ConsignmentOrderGoods>(shop('goods-detail'));
/**
 * The size of a page is called `page_size` here, not `per_page`, which is why the type is written
 * out.
 */
export const getConsignmentGoodsFlowLog = get<
  { goods_id: number; page: number; page_size: number },
  { data?: FlowLogEntry[] }
>(shop('goods-flow'));
export const addConsignmentGoods = post<OfOrder & { goods: PricedGoods[] }>(shop('goods-add'));
export const batchDeleteConsignmentGoods = post<OfOrder & { ids: number[] }>(shop('goods-delete'));
/**
 * Entries are named by `id` here, while creating an order and adding to it take `goods_id`. Both
 * are numbers, so the compiler would not notice a mix-up of the values.
 */
export const batchEditConsignmentGoodsPrice = post<OfOrder & { goods: (Id & { settle_price: number })[] }>(
  shop('goods-prices'),
);
/**
 * Takes the `id` of the order line, not of the goods item. The new title belongs to the line, and
 * a stored order refuses the change.
 */
export const editConsignmentGoods = post<Id & { goods_title: string; settle_price: number }>(shop('goods-edit'));

export const getConsignmentReturnList = get<ByState, Page<ConsignmentReturnOrder>>(shop('return-list'));
export const getConsignmentReturnListCount = get<object, Counts>(shop('return-count'));
export const getConsignmentReturnDetail = get<Id, ConsignmentReturnOrder>(shop('return-detail'));
export const consignmentReturnConfirm = post<Id>(shop('return-confirm'));
export const consignmentReturnExpressInquiry = get<Id, LogisticsTraceEntry[]>(shop('return-express'));

// The chain's desk

const desk = (path: string) => `api/v1/consignment-desk/${path}`;

export type GoodsInQuery = ByState & Filtered<'start_time' | 'end_time' | 'shop_id'> & { keyword?: string };
export const salesGoodsListApi = get<GoodsInQuery, Page<ConsignmentOrder>>(desk('order-list'));
export const salesGoodsCountApi = get<GoodsInQuery, Counts>(desk('order-count'));
/**
 * Builds the same lookup for two endpoints, so that path and types stay equal and only the options
 * differ.
 */
const orderOfParcel = (options?: EndpointOptions) =>
  get<{ tracking_number: string }, ConsignmentOrder>(desk('order-by-parcel'), options);
export const salesLogisticsApi = orderOfParcel();
/** The order may be known by the whole text of its label instead. */
export const tryOrderOfParcel = orderOfParcel({ isUnasked: true });
export const salesDetailApi = get<Id, ConsignmentOrder>(desk('order-detail'));
/**
 * Signing for the parcel needs a voucher. Taking the goods into stock is a separate call,
 * `salesStorageApi`, which needs the order's `id` alone.
 */
export const salesReceiveApi = post<Id & { sign_voucher: string }>(desk('order-sign'));
/**
 * The list is called `id` here and the order `consignment_id`, whereas the shop's own deletion
 * calls its list `ids`.
 */
export const salesDeleteApi = post<OfOrder & { id: number[] }>(desk('order-goods-delete'));
export const salesStorageApi = post<Id>(desk('order-store'));

type StockQuery = LineQuery & { source: 'psa_shop' };
/** Without `page` it answers all lines. */
export const salesStockListApi = get<StockQuery, Page<ConsignmentOrderGoods>>(desk('stock-list'));
/**
 * Even `source` may be left out here, though the list requires it. The stock screen sends `source`
 * but no `status`, so that the counts cover the other tabs too.
 */
export const salesStockCountApi = get<Partial<StockQuery>, GoodsCounts>(desk('stock-count'));
export const getDeskGoodsDetail = get<Id, ConsignmentOrderGoods>(desk('stock-detail'));
export const getBindInternalStaffApi = get<object, (Id & { realname: string })[]>(desk('staff'));

/**
 * Uses the common goods query and page, as `sendToSaleSelectGoods` does, so code written for one
 * fits the other.
 */
export const selectGoodsApi = get<GoodsQuery, GoodsPage>(desk('returnable-goods'));
export const salesReturnListApi = get<ByState & { plessa_stock_code?: string }, Page<ConsignmentReturnOrder>>(
  desk('return-list'),
);
export const salesReturnCountApi = get<object, Counts>(desk('return-count'));
export const salesReturnDetailApi = get<Id, ConsignmentReturnOrder>(desk('return-detail'));
/**
 * `goods_id` is a list in spite of its singular name, here and where goods are added to a return
 * or taken out of it.
 */
export const salesReturnCreateApi = post<{ goods_id: number[]; shop_id: number }>(desk('return-create'));
export const salesReturnAddApi = post<Id & { goods_id: number[] }>(desk('return-goods-add'));
export const salesReturnDeleteApi = post<Id & { goods_id: number[] }>(desk('return-goods-delete'));
/**
 * Gives up the whole return, though its path says delete. `salesReturnDeleteApi` takes single
 * goods out and leaves the return standing.
 */
export const salesReturnCancelApi = post<Id>(desk('return-delete'));
export const salesReturnSendApi = post<Id & { return_voucher: string; tracking_number: string }>(desk('return-send'));
/**
 * Replaces the number alone; the voucher was handed in with `salesReturnSendApi`.
 */
export const updateTrackingNumberApi = post<Id & { tracking_number: string }>(desk('return-tracking-number'));
/** The way of the parcel in which goods go back to the shop that gave them. */
export const salesReturnLogisticsApi = get<Id, LogisticsTraceEntry[]>(desk('return-logistics'));

// From one shop to another

const transfer = (path: string) => `api/v1/erp/send-to-sale/${path}`;

/**
 * Calls on a transfer's goods, its confirmation and its price basis name it `transfer_id`; loading
 * its detail or deleting it takes plain `id`.
 */
type OfTransfer = { transfer_id: number };
/** `goods_ids` are joined by commas. */
type TransferGoods = OfTransfer & { goods_ids: string };

/** `type` 0: those the shop has sent, 1: received. */
export const sentTosaleList = get<Paging & { type: number }, Page<SendToSaleOrder>>(transfer('list'));
export const sentTosaleDetail = get<Id, SendToSaleOrder>(transfer('detail'));
/**
 * A transfer starts with nothing but a name. Its goods follow through `addSendToSaleGoods`, which
 * needs the id from this answer.
 */
export const saveSendToSale = post<{ name: string }, SendToSaleOrder>(transfer('save'));
export const delSendToSale = post<Id>(transfer('delete'));
/**
 * The receiver has its own paths for deleting a transfer and its goods, apart from the sender's
 * `delSendToSale` and `delSendGoods`.
 */
export const receiveDel = post<Id>(transfer('receiver-delete'));
/**
 * A code can be taken once; a second shop that enters it is refused.
 */
export const receiveExtractionCode = post<{ extract_code: string }>(transfer('extract'));
export const receiveConfirm = post<OfTransfer>(transfer('confirm'));
/**
 * Sends the name of the price that settlement goes by, not an amount.
 */
export const changeSalePrice = post<OfTransfer & { settle_price_field: SettlePriceField }>(transfer('price-field'));
export const sendToSaleSelectGoods = get<GoodsQuery, GoodsPage>(transfer('selectable-goods'));
export const sendToSaleGoods = get<
  Paging & OfTransfer & Filtered<'category_id' | 'transfer_status'> & { keyword?: string },
  Page<SendToSaleItem>
>(transfer('goods-list'));
export const sendToSaleGoodsDetail = get<OfTransfer & { transfer_detail_id: number }, SendToSaleItemDetail>(
  transfer('goods-detail'),
);
/**
 * Goods 1726 and 1776 go as the text '1726,1776', and a single one as '1726'.
 */
export const addSendToSaleGoods = post<TransferGoods>(transfer('goods-add'));
export const delSendGoods = post<TransferGoods>(transfer('goods-delete'));
export const receiveDeleteGoods = post<TransferGoods>(transfer('receiver-goods-delete'));
/** `settle_price` is fen, written with two decimals. */
export const editSendGoods = post<OfTransfer & { goods_id: number; goods_title: string; settle_price: string }>(
  transfer('goods-edit'),
);

// A private consignor

type Consignor = { phone: string };
/**
 * `phone` is required throughout this group, as it tells whose goods are meant. A user who asks
 * about another person's income is refused.
 */
type ConsignorQuery = Consignor & ByState & { goods_title?: string };

export const consignGoodsList = get<ConsignorQuery, Page<ConsignorGoods>>('api/v1/consign/goods-list');
export const consignCount = get<Consignor, ConsignorStatistics>('api/v1/consign/count');
export const consignIncomeStatistics = get<Consignor, ConsignorStatistics>('api/v1/consign/income');
/**
 * Has the same types as the three calls above but another path, so swapping the two sets would
 * pass the compiler.
 */
export const getConsignorList = get<ConsignorQuery, Page<ConsignorGoods>>('api/v1/consignment/list');
export const getConsignmentCount = get<Consignor, ConsignorStatistics>('api/v1/consignment/count');
export const getConsignmentIncome = get<Consignor, ConsignorStatistics>('api/v1/consignment/income');
