/*
 * Builds the chats and notices with which a fresh sample world starts; the records modules call
 * the two exported functions and keep what they return. Both work from ages, in minutes for
 * messages and in days for notices, which are turned into times relative to the platform's clock.
 * Rows stand from oldest to newest, because ids follow their position and readers of the records
 * rely on that order.
 */
import { formatPrice, getLevel } from '@/core/format/price';
import type { MessageBody } from '@/features/chat/types';
import { daysAgo, now } from '../clock';
import { settings } from '../settings';
import { isOnMarket } from '../stock';
import type { World } from '../world';
import type { Notice, StoredMessage } from './records';

const smallTalk = [
  '这周有新到的货吗？',
  '有几只，晚点发图给你',
  '成色怎么样？',
  '都是95新以上，附件齐全',
  '好，给我留一只',
  '没问题',
];

/**
 * Makes a card from the first item that the shop has on the market. Without `bid` it is a goods
 * card at the peer price; with one, a product card that shows the bid next to that price. A
 * `peer_price` of 1,200,000 is 12,000 yuan, and a bid of 0.95 gives 11,400. If the shop has no
 * such item, the title and picture stay undefined and the price is that of 0.
 */
function cardOf(world: World, shopId: number, bid?: number): MessageBody {
  const goods = world.goods.find((one) => one.shop_id === shopId && isOnMarket(one));
  const shared = { title: goods?.goods_title, stockCode: goods?.stock_code };
  const picture = goods?.front_pic.split(',')[0];
  const yuan = (goods?.peer_price ?? 0) / 100;
  const price = formatPrice(yuan);
  return {
    type: 'card',
    card: bid
      ? { ...shared, cmd: 'product_card', img: picture, price: formatPrice(Math.round(yuan * bid)), peerPrice: price }
      : { ...shared, cmd: 'goods_card', fontPic: picture, degree: getLevel(goods?.degree), price },
  };
}

/** The owner of the first shop has a chat of 2,000 messages, and three that wait for an answer. */
export function sampleMessages(world: World) {
  type Row = [minutesAgo: number, from: number, to: number, body: string | MessageBody];
  // Six messages at a time lie 3 minutes apart, and 203 minutes separate one group from the next.
  // The ages fall from 76,600 minutes at index 0 to 4,003 at index 1999, so the whole chat is
  // older than the rows after it.
  const longChat = Array.from({ length: 2000 }, (_, index): Row => {
    const text = smallTalk[index % smallTalk.length] ?? '';
    return [
      4000 + (2000 - index) * 3 + (333 - Math.floor(index / 6)) * 200,
      index % 2 ? 1 : 7,
      index % 2 ? 7 : 1,
      text,
    ];
  });
  const seen: Row[] = [
    ...longChat,
    [1600, 3, 2, '请问店里周末营业吗？'],
    [1590, 2, 3, '营业的，10点到21点，欢迎来看货'],
    [1500, 1, 6, cardOf(world, 102)],
    [1499, 1, 6, '陈姐，这只还在吗？客人想看细节图'],
    [1490, 6, 1, '在的，保卡和盒子都齐'],
    [1480, 1, 6, cardOf(world, 102, 0.95)],
  ];
  const unseen: Row[] = [
    [180, 1, 8, '昨天那批配饰已经寄出，记得查收'],
    [42, 3, 1, '老板你好，旧包可以拿到店里估价吗？'],
    [12, 6, 1, '这个价可以，你直接下单吧'],
    [11, 6, 1, '下午四点前拍，今天就能发顺丰'],
  ];
  // Ids run from 1 without gaps, since the chat state takes the number of messages as its first
  // cursor and the next message gets the id after it.
  const messages = [...seen, ...unseen].map(
    ([minutes, from, to, body], index): StoredMessage => ({
      id: index + 1,
      client_id: `sample-${index}`,
      from: `velquor_${from}`,
      to: `velquor_${to}`,
      is_group: false,
      body: typeof body === 'string' ? { type: 'text', text: body } : body,
      time: now() - minutes * 60_000,
    }),
  );
  // Later entries overwrite earlier ones under the same "reader peer" key, which leaves the newest
  // id seen. User 1 has read user 7 up to 1999, the last message of the long chat that came from
  // 7. The unseen rows are left out and so count as unread.
  const read = new Map(messages.slice(0, seen.length).map(({ id, from, to }) => [`${to} ${from}`, id]));
  return { messages, read };
}

const leadsTo = (address_url: string, setup?: object) => JSON.stringify({ official: { address_url }, setup });

type NoticeRow = [days: number, kind: number, title: string, content: string, target: string];

/** What the reviewer has written to the student, the franchisee and the dealer. */
const verdicts: Record<number, NoticeRow[]> = {
  5: [
    [18, 1, '学员认证已通过', '您的学员证书已通过审核。', leadsTo('StudentIdentifyStatuePage')],
    [16, 1, '还上过其他课程？', '补充申报后，课程会显示在您的信用档案中。', leadsTo('StudentLessonIdentityPage')],
  ],
  7: [[18, 1, '加盟商认证已通过', '您的加盟商身份已通过审核。', leadsTo('FranchiseeIdentifyStatuePage')]],
  8: [
    [18, 1, '商家认证已通过', '您的商家身份已通过审核。', leadsTo('BusIdentifyStatuePage', { statue: 1 })],
    [16, 1, '学员认证未通过', '点击查看原因，核对后可重新填写。', leadsTo('StudentIdentifyStatuePage')],
  ],
};

export function sampleNotices(world: World): Notice[] {
  const rows: NoticeRow[] = [
    [20, 1, '欢迎加入Velquor', '鉴定、查价、进销存和同行贸易都在这里。遇到问题，随时联系服务专家。', leadsTo('')],
    [12, 1, '按分类查看通知', '系统、交易、鉴定和活动消息各有一栏，点击查看。', leadsTo('Notice')],
    [9, 3, '鉴定小贴士', '拍摄时保持光线充足、对焦清晰，刻印和走线拍得越清楚，出结果越快。', leadsTo('')],
    [5, 2, '看看您的出价', '商家出价有新进展时会在这里通知您，点击查看全部出价。', leadsTo('MyBid', { type: 1 })],
    [
      3,
      5,
      '回收师交流圈',
      '本周大家都在聊箱包行情和翻新五金，来看看吧。',
      JSON.stringify({ address_url: 'WebView', url: `${settings.htmlUrl}/pages/share/community` }),
    ],
    [0.2, 1, '本周热帖', '近期箱包行情，哪些在涨？同行们的看法都在这里。', leadsTo('CommunityDetail', { id: 1 })],
  ];
  // Sorts by falling age, so the newest notice comes last and `noticesOf` can simply reverse the
  // rows. The ids hold for up to ten notices per user: user 8 has eight, with ids 80 to 87. An
  // eleventh would run into the ids of the next user.
  return world.users.flatMap((user) =>
    [...rows, ...(verdicts[user.id] ?? [])]
      .sort(([one], [other]) => other - one)
      .map(([days, message_type, title, content, redirect_params], index) => ({
        id: user.id * 10 + index,
        user_id: user.id,
        message_type,
        title,
        content,
        redirect_params,
        created_at: daysAgo(days),
        is_read: days < 1 ? 0 : 1,
      })),
  );
}
