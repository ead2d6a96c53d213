export interface GoodsCard {
  cmd: 'goods_card';
  title?: string;
  stockCode?: string;
  fontPic?: string;
  /** The grade as a text. */
  degree?: string;
  /** In yuan, as it is shown. */
  price?: string;
}

/** Goods with the price that the sender has just bid. */
export interface ProductCard {
  cmd: 'product_card';
  title?: string;
  stockCode?: string;
  img?: string;
  price?: string;
  peerPrice?: string;
  /** Of the shop. */
  name?: string;
}

interface TradeCard {
  cmd: 'Trade';
  order_no: string;
}

export type IMGoodsCard = GoodsCard | ProductCard | TradeCard;

export interface ChatRouteParams {
  /** The other side's user name in the chat service. */
  convId: string;
  chatType?: number;
  /** A `GoodsCard`, offered for sending. */
  goodsInfo?: object | null;
  /** A `ProductCard`, sent by itself a second after the chat opens. */
  isProduct?: object;
  cantChat?: boolean;
  isTrust?: boolean;
}

export interface SMSTipEvent {
  messageId: number;
  sender: string;
  to: string;
  stockCode?: string;
}

/** An authentication order, as it is shown and sent to customer service. */
export interface ServiceOrderCard {
  order_id?: string | number;
  status?: string | number;
  image?: string;
  brand_name?: string;
  category_name?: string;
  shape?: string;
  nick_name?: string;
  phone?: string;
  brand_id?: string | number;
  category_id?: string | number;
}

export interface ServiceParams {
  /** JSON text: a list of `key`, `value` and optionally `hidden`, `label`, `index`. */
  userInfo?: string;
  /** The agent or group that should take the chat. */
  staffId?: number | string;
  orderInfo?: ServiceOrderCard | '' | null;
  /** The topic: "isIdent", "isSchool" or "isvip". */
  type?: string;
}

export type MessageBody =
  | { type: 'text'; text: string }
  | { type: 'card'; card: IMGoodsCard }
  | { type: 'order'; order: ServiceOrderCard }
  /** Whatever the members of a group have agreed on. */
  | { type: 'custom'; data: string };

export interface ChatUser {
  username: string;
  nickname: string;
  avatar: string;
}

/** Customer service, as the other side of a chat. */
export const serviceName = 'service';

export interface ChatMessage {
  /** Rises with time. */
  id: number;
  /** Made by the sender: a message that is sent twice arrives once. */
  client_id: string;
  from: ChatUser;
  /** A user name, or the id of a group. */
  to: string;
  is_group: boolean;
  body: MessageBody;
  /** In milliseconds. */
  time: number;
}

export interface Conversation {
  peer: ChatUser;
  last: ChatMessage;
  unread: number;
}

/** What the chat service reports when something has changed for its user. */
export interface ChatNews {
  cursor: number;
  /** All that came since the last report, those of joined groups too. */
  messages: ChatMessage[];
  unread: number;
  service_unread: number;
}

export interface NoticeMessage {
  id: number;
  title?: string;
  content?: string;
  image?: string;
  created_at?: string;
  message_type?: number;
  user_message_relation?: { is_read?: number } | null;
  /** JSON text: where the notice leads. */
  redirect_params?: string | null;
}

export interface NoticeCategory {
  message_type: number;
  name?: string;
  image?: string;
  count?: number;
}

/** How to reach the other side of a chat; `shop_id` is 0 without a shop. */
export interface PeerShop {
  shop_id?: number;
  avatar?: string;
  phone?: string;
  shop_wechat_code?: string;
  shop_wechat_qrcode?: string;
}
