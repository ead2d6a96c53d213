import type { ChatMessage, MessageBody } from '../types';

type Fields = Record<string, unknown>;

const unsupported: MessageBody = { type: 'custom', data: '' };

const cardFields = new Map<unknown, string[]>([
  ['goods_card', ['cmd', 'title', 'stockCode', 'fontPic', 'degree', 'price']],
  ['product_card', ['cmd', 'title', 'stockCode', 'img', 'price', 'peerPrice', 'name']],
  ['Trade', ['cmd', 'order_no']],
]);
const orderFields = ['order_id', 'status', 'image', 'brand_name', 'category_name', 'shape', 'nick_name', 'phone'];

const recordOf = (value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Fields) : undefined;

/** These fields of a record as texts; nothing when one of them holds anything but a text or a number. */
function textsOf(record: Fields | undefined, keys: string[] | undefined) {
  if (!record || !keys) return undefined;
  const given = keys.filter((key) => record[key] !== undefined && record[key] !== null);
  if (given.some((key) => !['string', 'number'].includes(typeof record[key]))) return undefined;
  return Object.fromEntries(given.map((key) => [key, String(record[key])]));
}

/** Bodies come from other phones: what doesn't have the right shape becomes a message that can't be shown. */
export function readBody(given: unknown): MessageBody {
  const body = recordOf(given) ?? {};
  if (body.type === 'text' && typeof body.text === 'string') return { type: 'text', text: body.text };
  if (body.type === 'custom' && typeof body.data === 'string') return { type: 'custom', data: body.data };
  if (body.type === 'order') {
    const order = textsOf(recordOf(body.order), orderFields);
    if (order) return { type: 'order', order };
  }
  if (body.type === 'card') {
    const sent = recordOf(body.card);
    const card = textsOf(sent, cardFields.get(sent?.cmd));
    if (card && (card.cmd !== 'Trade' || card.order_no)) return { type: 'card', card } as unknown as MessageBody;
  }
  return unsupported;
}

/** Every message that arrives passes here before anything looks into it. */
export const received = (message: ChatMessage): ChatMessage => ({
  ...message,
  client_id: typeof message.client_id === 'string' ? message.client_id : '',
  body: readBody(message.body),
});
