/*
 * Lists the states in which each bid screen can be opened with sample data, and prepares the
 * params for them. Order screens get an order_no looked up in the stage's world.
 */
import { sampleBid } from '@platform/bids/records';
import type { Samples, Stage } from '@test/samples';
import { bidMerchantJoin, getBidOrderDetail } from './api';

/**
 * The lookup waits until params is called, because the world is known only from the stage.
 */
const order = (state: Parameters<typeof sampleBid>[1]) => ({
  params: ({ world }: Stage) => ({ order_no: sampleBid(world, state).order_no }),
});
const brand = { id: 101, name: 'CORVELLE/珂薇尔' };
const category = { category_configure_id: 1, id: 1, name: '箱包' };

export const samples: Samples = {
  BidCaseDetail: { completed: order('completed') },
  AddBid: {
    bag: { params: { brand, category } },
    official: { params: { brand: { id: 259, name: 'OSTRELLE/奥瑟莉' }, category } },
  },
  BidOrderDetail: { bidding: order('bidding'), completed: order('completed'), closed: order('closed') },
  AllBids: {
    six: {
      // AllBids takes a list, so the completed order is fetched first and its bids are handed
      // over.
      params: async (stage) => ({
        bidList: (await stage.ask(getBidOrderDetail, order('completed').params(stage))).bidding_records ?? [],
      }),
    },
  },
  MerchantBidList: { waiting: {}, quoted: { tap: ['已出价'] } },
  MerchantBidQuote: { waiting: order('toQuote'), quoted: order('quoted') },
  BidMerchantJoin: {
    form: { as: 'newcomer' },
    reviewed: {
      as: 'newcomer',
      // Sends an application before the screen opens, so that it finds one on loading; the route
      // itself takes no params.
      async params({ ask }) {
        await ask(bidMerchantJoin, { category_ids: [1, 157], shop_phone: '13800000013', shop_wechat_code: 'xiachu' });
        return undefined;
      },
    },
  },
};
