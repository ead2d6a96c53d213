import { getTradeHome } from '@/features/market/api';
import { answer } from '../answer';
import { pictureUrl } from '../pictures';
import { hasRight } from '../standing';

const banners = [
  ['identify', '专家在线鉴定', 'IdentifyADView'],
  ['live', '腕表专场直播', 'LivePlayerListView', { selectedRoomID: 1 }],
  ['consign', '闲置寄卖', 'ConsignSaleServePage'],
] as const;

/** Each with the kind of thing that its picture shows. */
const entries = [
  ['校友云仓', 'StudentStock', '链条包'],
  ['加盟货盘', 'FinStock', '潜水腕表'],
  ['求购找货', 'CtcFind', '戒指'],
  ['我的议价', 'MyBid', '高跟鞋'],
  ['浏览足迹', 'MyFoot', '丝巾'],
] as const;

answer(getTradeHome, (_, call) => ({
  banners: banners.map(([picture, title, url, extra], place) => ({
    id: place + 1,
    title,
    url,
    extra,
    image: pictureUrl(`banner/${picture}.svg`),
  })),
  entries: entries
    .filter(([, url]) => url !== 'MyBid' || hasRight(call, 'trade_bargaining'))
    .map(([title, url, kind], place) => ({
      id: place + 1,
      title,
      url,
      image: call.world.goods.find(({ child_category }) => child_category.name === kind)?.front_pic,
    })),
}));
