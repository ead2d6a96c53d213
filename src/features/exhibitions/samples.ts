/*
 * Supplies the parameters and taps that bring each exhibition screen into a state worth showing.
 * Where fixed parameters aren't enough, order looks up an order number in the stage's world, and
 * choiceOf asks for the goods and builds the choice with the same rules as the real page.
 */
import { sampleOrder } from '@platform/exhibitions/records';
import type { Samples, Stage } from '@test/samples';
import { getExpositionDetail } from './api';
import { chooseOption, firstSelection } from './goods/rules';

/**
 * A function rather than a value, because the number is known only once there is a world.
 */
const order = (name: Parameters<typeof sampleOrder>[1]) => ({
  params: ({ world }: Stage) => ({ order_num: sampleOrder(world, name).order_num }),
});

const choiceOf = (id: number) => ({
  async params({ ask }: Stage) {
    const goods = await ask(getExpositionDetail, { id });
    const { skus, subskus } = firstSelection(goods);
    // The first option that can be chosen; a booth if one is free, since firstSelection lists
    // booths before dates.
    const free = subskus.find(({ enabled }) => enabled);
    const { title, sub_title: desc, exh_type: type, front_pic } = goods;
    // With nothing free the options are dropped altogether.
    const options = free ? chooseOption(subskus, free) : [];
    const image = front_pic?.split(',')[0];
    // The first variant is enough, as firstSelection never selects a later one.
    return { id, title, desc, type, image, exhibitionname: title, skus: skus.slice(0, 1), subskus: options };
  },
});

/**
 * The outer keys are route names, the inner ones name the states; an empty object opens the screen
 * without parameters.
 */
export const samples: Samples = {
  ExpositionHomeView: { home: {}, orders: { params: { tab: 1 } }, notInvited: { params: { invite_id: 2 } } },
  ExpositionDetailView: {
    ticket: { params: { id: 1 } },
    booth: { params: { id: 2 }, tap: ['立即购买'] },
    contact: { params: { id: 4 }, tap: ['联系商家'] },
    poster: { params: { id: 1 }, tap: ['分享', '海报下载'] },
  },
  ExhibitionPayView: { ticket: choiceOf(1), booth: choiceOf(2) },
  PayPage: { ticket: choiceOf(1) },
  PayStatusPage: { lacksPeople: { params: { status: 0, isExh: true, isEnough: false } } },
  OrderListPage: { all: {}, paying: { as: 'owner', tap: ['去支付'] } },
  OrderDetailPage: {
    usable: order('tickets'),
    unpaid: order('unpaid'),
    code: { ...order('running'), tap: ['核销码（可用）'] },
    refunded: order('refunded'),
  },
  MineExhibitionListView: { current: {}, ended: { tap: ['已结束', '核销码（已核销）'] } },
  ExhibitionAddUserListView: { picker: { params: { maxCount: 2, choosedUsers: [{ id: 1 }] } } },
  ExhibitionAddUserView: { edit: { params: { id: 1 } }, invited: { params: { invite_id: 3 } } },
  ExhibitionRecommandPersonListView: { chosen: { params: { user: { id: 2 } } } },
};
