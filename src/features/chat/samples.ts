/*
 * Describes the states in which the chat screens can be shown as samples: route parameters,
 * sometimes a role, and taps to make after opening. Parameters that need records are functions,
 * which build them from the stage's world.
 */
import type { Samples, Stage } from '@test/samples';

const withOrder = ({ world }: Stage) => ({
  orderInfo: {
    order_id: 'JD2026030100018',
    status: '鉴定中',
    image: world.goods[0]?.front_pic.split(',')[0],
    brand_name: world.goods[0]?.brand.name,
    category_name: '箱包',
    shape: '图片鉴定',
    nick_name: '沈知远',
    phone: '13800000001',
  },
});

/**
 * Takes the first goods of shop 104 and the first of its comma-separated pictures. Should the
 * world hold none, title, stockCode and fontPic are undefined, and the card still has its fixed
 * fields.
 */
const withGoods = ({ world }: Stage) => {
  const goods = world.goods.find(({ shop_id }) => shop_id === 104);
  const { goods_title: title, stock_code: stockCode } = goods ?? {};
  const goodsInfo = {
    cmd: 'goods_card',
    title,
    stockCode,
    fontPic: goods?.front_pic.split(',')[0],
    degree: '95新/B级',
    price: '12,800',
  } as const;
  return { convId: 'velquor_8', goodsInfo };
};

export const samples: Samples = {
  ChatView: {
    cards: { params: { convId: 'velquor_6' } },
    offer: { params: withGoods },
    long: { params: { convId: 'velquor_7' } },
    reminder: { params: { convId: 'velquor_8' }, tap: ['短信提醒对方'] },
    readOnly: { params: { convId: 'velquor_3', cantChat: true } },
    empty: { params: { convId: 'velquor_5' } },
  },
  ConversationListView: { chats: { params: { showBack: true } }, none: { as: 'student' } },
  NoticeList: { all: { params: { type: 0 } } },
  ServicePage: {
    order: { params: withOrder },
    sent: { params: withOrder, tap: ['发送订单'] },
    report: { tap: ['更多', '举报'], androidOnly: true },
  },
};
