import { ownPicture } from '@/core/links/hosts';
import { type ChatMessage, type MessageBody, serviceName } from '../types';

type Fields = Record<string, unknown>;

const unsupported: MessageBody = { type: 'custom', data: '' };

const cardFields = new Map<unknown, string[]>([
  ['goods_card', ['cmd', 'title', 'stockCode', 'fontPic', 'degree', 'price']],
  ['product_card', ['cmd', 'title', 'stockCode', 'img', 'price', 'peerPrice', 'name']],
  ['Trade', ['cmd', 'order_no']],
]);
const orderFields = ['order_id', 'status', 'image', 'brand_name', 'category_name', 'shape', 'nick_name', 'phone'];

const pictureFields = ['fontPic', 'img', 'image'];

const recordOf = (value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Fields) : undefined;

/**
 * These fields of a record as texts, without the pictures of foreign hosts; nothing when one of them holds anything
 * but a text or a number.
 */
function textsOf(record: Fields | undefined, keys: string[] | undefined) {
  if (!record || !keys) return undefined;
  const given = keys.filter((key) => record[key] !== undefined && record[key] !== null);
  if (given.some((key) => !['string', 'number'].includes(typeof record[key]))) return undefined;
  const textOf = (key: string) => {
    const text = String(record[key]);
    return pictureFields.includes(key) ? ownPicture(text) : text;
  };
  return Object.fromEntries(given.map((key) => [key, textOf(key)]));
}

/** Bodies come from other phones: what doesn't have the right shape becomes a message that can't be shown. */
function readBody(given: unknown, isWithService: boolean): MessageBody {
  const body = recordOf(given) ?? {};
  if (body.type === 'text' && typeof body.text === 'string') return { type: 'text', text: body.text };
  if (body.type === 'custom' && typeof body.data === 'string') return { type: 'custom', data: body.data };
  // Only customer service chats have these cards: from a user, one would pass for the platform's word on the goods.
  if (body.type === 'order' && isWithService) {
    const order = textsOf(recordOf(body.order), orderFields);
    if (order) return { type: 'order', order };
  }
  if (body.type === 'card') {
    const sent = recordOf(body.card);
    const card = textsOf(sent, cardFields.get(sent?.cmd));
    // The card shows `order_no` in a line of the platform's own, so a number that holds other words is refused.
    if (card && (card.cmd !== 'Trade' || /^[\w-]+$/.test(card.order_no ?? '')))
      return { type: 'card', card } as unknown as MessageBody;
  }
  return unsupported;
}

/** Every message that arrives passes here before anything looks into it. */
export const received = (message: ChatMessage): ChatMessage => ({
  ...message,
  client_id: typeof message.client_id === 'string' ? message.client_id : '',
  body: readBody(message.body, !message.is_group && [message.from?.username, message.to].includes(serviceName)),
});
