/*
 * Answers the market's home page from two fixed tables of banners and entries, in the order in
 * which they stand.
 */
import { getTradeHome } from '@/features/market/api';
import { answer } from '../answer';
import { pictureUrl } from '../pictures';
import { hasRight } from '../standing';

const banners = [
  ['identify', '专家在线鉴定', 'IdentifyADView'],
  ['live', '腕表专场直播', 'LivePlayerListView', { selectedRoomID: 1 }],
  ['consign', '闲置寄卖', 'ConsignSaleServePage'],
] as const;

const entries = [
  ['校友云仓', 'StudentStock', 'cap'],
  ['加盟货链通', 'FinStock', 'store'],
  ['求购找货', 'CtcFind', 'search'],
  ['我的议价', 'MyBid', 'tag'],
  ['浏览足迹', 'MyFoot', 'clock'],
] as const;

// Without the bargaining right the MyBid entry is left out. The filter runs before the numbering,
// so ids have no gap: MyFoot then gets 4 instead of 5.
answer(getTradeHome, (_, call) => ({
  banners: banners.map(([picture, title, url, extra], place) => ({
    id: place + 1,
    title,
    url,
    extra,
    image: pictureUrl(`banner/${picture}.jpg`),
  })),
  entries: entries
    .filter(([, url]) => url !== 'MyBid' || hasRight(call, 'trade_bargaining'))
    .map(([title, url, symbol], place) => ({
      id: place + 1,
      title,
      url,
      image: pictureUrl(`entry/${symbol}.png`),
    })),
}));
