/*
 * Builds the JSON bodies that are sent into a room, and defines the entries that its chat shows.
 * The constructors go through `bodyOf`, so a receiver can tell the kinds apart by `type`. Goods
 * travel inside a message as `LiveGoodsInfo`, which `toGoodsInfo` makes from a server row. Nothing
 * here sends or stores anything.
 */
import dayjs from 'dayjs';
import type { LiveGoodsRow } from '@/core/api';
import { listingStatus } from '@/core/codes/goods';
import { type EntryType, messageTypes } from '../codes';
import type { LiveGoodsInfo } from '../types';

type Text = string | undefined;
type Count = number | undefined;

/**
 * `JSON.stringify` drops undefined fields, so optional values that are missing don't appear in the
 * body at all. `fields` is spread last, so a field named `type` would replace the message's own.
 */
const bodyOf = (name: keyof typeof messageTypes, fields?: object) =>
  JSON.stringify({ type: messageTypes[name], ...fields });

export const constructBuyGoodsCustomMsg = (goodsName: string) => bodyOf('purchase', { goodsName });
export const constructConcernCustomMsg = () => bodyOf('follow');
export const constructShareCustomMsg = () => bodyOf('share');
/**
 * The stock number is written twice, beside the other fields and within `goods_info`. Without
 * `goods_info` both are absent.
 */
export const constructTeachGoodsCustomMsg = (
  stock_code: string,
  image_url: Text,
  degree: Count,
  title: Text,
  price: Count,
  goods_info?: LiveGoodsInfo,
) =>
  bodyOf('explain', {
    stock_code,
    image_url,
    degree,
    title,
    price,
    available_stock_num: goods_info?.available_stock_num,
    goods_info,
  });
export const constructCancelTeachGoodsCustomMsg = (stock_code: string) => bodyOf('stopExplaining', { stock_code });
export const constructDownGoodsCustomMsg = (stock_code: string) => bodyOf('offSale', { stock_code });
export const constructQiuJiangJieCustomMsg = (
  goods_name: string,
  goods_pic: Text,
  user_role: number,
  goods_info: LiveGoodsInfo,
) => bodyOf('wish', { goods_name, goods_pic, user_role, goods_info });
export const constructUpGoodsCustomMsg = (stock_code: string) => bodyOf('onSale', { stock_code });
/**
 * `isLaterKey` reads only the first 19 characters of such a key, the time down to the second. Of
 * two keys from the same second, neither is later.
 */
export const constructPlayerOnlineMsg = (key: string) => bodyOf('hostOnline', { key });
export const constructModifyGoods = (stock_code: string, image_url: Text, degree: Count, title: Text, price: Count) =>
  bodyOf('goodsChanged', { stock_code, image_url, degree, title, price });
/**
 * `goods_name` carries the whole sentence here: with `sort` 3 and a bid of '50' it is
 * '3号商品出价50，老板卖不卖'.
 */
export const constructBargainCustomMsg = (bid: string, goods_info: LiveGoodsInfo, user_role: number) =>
  bodyOf('bid', { goods_name: bidText(goods_info, bid), goods_pic: goods_info.pic_url, user_role, goods_info });

export const askText = ({ sort }: LiveGoodsInfo) => `求讲解${sort}号商品`;
export const bidText = ({ sort }: LiveGoodsInfo, bid: string) => `${sort}号商品出价${bid}，老板卖不卖`;

/** Tells host devices apart: when the page was opened, and a random tail. */
export const makeOnlineKey = () => `${dayjs().format('YYYY-MM-DD HH:mm:ss')}${Math.random() * 10_000}`;

/** Only a device that was opened in a later second takes over. */
export const isLaterKey = (key: string, own: string) =>
  /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d/.test(key) && dayjs(key.slice(0, 19)).isAfter(own.slice(0, 19));

interface Speaker {
  uid: string;
  username?: string;
  role?: number;
}

export interface GoodsCard {
  title: string;
  url?: string;
  goods_info?: Pick<LiveGoodsInfo, 'stock_code' | 'sort'>;
}

export type LiveChatEntry =
  | { type: EntryType<'welcome'>; message: string }
  | ({ type: EntryType<'line'>; message: string } & Speaker)
  | ({ type: EntryType<'wish' | 'bid'>; message: GoodsCard } & Speaker)
  | { type: EntryType<'follow' | 'share'>; user?: string; userID: string };

/**
 * Picks by shape: an entry needs `uid` to count as spoken. Follows and shares carry `userID`
 * instead and drop out, as does the welcome.
 */
export type SpokenEntry = Extract<LiveChatEntry, Speaker>;
/**
 * The other entries with a `message` hold a string there, so only wishes and bids remain.
 */
export type CardEntry = Extract<LiveChatEntry, { message: GoodsCard }>;

/**
 * `words` is a comma-separated list. An empty list splits into one empty string, and
 * `includes('')` is true for every text, so the check on `word` is what keeps an empty list from
 * flagging everything.
 */
export const hasSensitiveWord = (text: string, words: string | undefined) =>
  String(words ?? '')
    .split(',')
    .some((word) => word && text.includes(word));

/**
 * `front_pic` may list several pictures, of which the first is taken. `saled` is written as "not
 * more than 0" so that a missing stock number, which becomes NaN, counts as sold out as well.
 */
export const toGoodsInfo = (row: LiveGoodsRow): LiveGoodsInfo => ({
  id: row.id,
  stock_code: row.stock_code,
  pic_url: row.front_pic?.split(',')[0],
  goods_name: row.goods_title,
  degree: row.degree,
  price: row.peer_price,
  playing: row.is_explain === 1,
  issale: row.status === listingStatus.onSale,
  count: 1,
  available_stock_num: row.available_stock_num,
  saled: !(Number(row.available_stock_num) > 0),
  sort: row.sort,
  ident_type: row.ident_type,
  ident_type_detection: row.ident_type_detection,
  is_physical: row.is_physical,
  brand_id: row.brand_id,
  category_id: row.category_id,
});
