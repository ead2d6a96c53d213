import { type EndpointOptions, get, type Page, type Paging, post } from '@/core/request/endpoint';
import type {
  ChatMessage,
  ChatUser,
  Conversation,
  MessageBody,
  NoticeCategory,
  NoticeMessage,
  PeerShop,
} from './types';

/** Whose chats are read: an owner may name one of the staff. Left out, the own. */
type Reader = { username?: string };

export interface ChatHistory {
  self: ChatUser;
  peer: ChatUser;
  /** The oldest first. */
  messages: ChatMessage[];
  has_older: boolean;
  /** The other side has seen all messages up to this one. */
  peer_read_id: number;
  is_read_only: boolean;
}

const conversations = (options?: EndpointOptions) => get<Reader, Conversation[]>('api/v1/im/conversations', options);
export const getConversations = conversations();
/** Those of one of the staff, asked for every few seconds. */
export const watchConversations = conversations({ isRepeated: true });

const history = (options?: EndpointOptions) =>
  get<Reader & { peer: string; before?: number; after?: number }, ChatHistory>('api/v1/im/history', options);
/** The newest messages, those `before` one, or all `after` one. */
export const getChatHistory = history();
/** What has come since, without the user's doing. */
export const getNewMessages = history({ isUnasked: true });
export const readChat = post<{ peer: string; until: number }>('api/v1/im/read');
export const sendMessage = post<
  Reader & { to: string; is_group?: boolean; client_id: string; body: MessageBody },
  ChatMessage
>('api/v1/im/send');
export const joinGroup = post<{ group_id: string }>('api/v1/im/join-group');
export const quitGroup = post<{ group_id: string }>('api/v1/im/quit-group');
export const enterService = post<{ staff_id: number | string; user_info: string }>('api/v1/im/enter-service');
/** Answers when there is news, or after a while. It lies beside the API, and its answers lack the envelope. */
export const newsPath = 'im/news';

export const getShopInfoByHXID = get<{ username: string }, PeerShop>('api/v1/im/shop-info');

type Reminder = { message_id: number; username: string; shop_username: string; stock_code?: string };
export const checkIfCanSendSMS = post<Reminder, { result?: boolean }>('api/v1/im/sms-check');
export const querySMSCount = get<object, { remain_num?: number }>('api/v1/im/sms-count');
export const sendSMSTip = post<Reminder, { result?: boolean }>('api/v1/im/sms-send');

export const getNotice = get<object, NoticeCategory[]>('api/v1/message/category');
export const getNoticeList = get<Paging & { message_type?: number }, Page<NoticeMessage>>('api/v1/message/list');
export const readMessage = post<{ message_id: number }>('api/v1/message/read');
export const allRead = post('api/v1/message/all-read');
