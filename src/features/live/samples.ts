/*
 * Gives ready-made openings of the live screens, grouped by screen name and then by sample name. A
 * sample can carry the route params, the labels to tap and the kind of account to use; an empty
 * one adds nothing to the bare screen.
 */
import type { Samples } from '@test/samples';

/**
 * Lets the player samples differ in little more than the room: watch(2) gives { selectedRoomID: 2
 * }.
 */
const watch = (selectedRoomID: number) => ({ selectedRoomID });
/**
 * Shared by pushing, goods, more and muted, so a change here reaches all four.
 */
const onAir = { roomID: 13, is_pusher: true, continuePlay: true };

/**
 * The tap texts repeat labels that the screens show, such as 改价 in the goods list, so a label
 * reworded there has to be reworded here too.
 */
export const samples: Samples = {
  MyLiveListPage: { all: {}, refusal: { tap: ['拒绝原因'] }, none: { as: 'newcomer' } },
  LiveApplyPage: { new: {}, time: { tap: ['请选择开播时间'] }, edit: { params: { id: 11 }, hollow: true } },
  LiveDataPage: { ended: { params: { id: 14 } } },
  LiveListPage: { browse: {}, pick: { params: { filterObj: { value: 1 }, callBack: () => undefined } } },
  LiveFeeIntroPage: { live: { params: { type: 2 } }, price: { params: { type: 0 } } },
  LiveGoodsListPage: { all: { params: { liveId: 12 } }, price: { params: { liveId: 12 }, tap: ['改价'] } },
  LivePusherPageView: {
    preset: { params: { roomID: 12, is_pusher: true } },
    beauty: { params: { roomID: 12, is_pusher: true }, tap: ['美颜'] },
    pushing: { params: onAir },
    goods: { params: onAir, tap: ['直播商品'] },
    more: { params: onAir, tap: ['更多'] },
    muted: { params: onAir, tap: ['更多', '禁言与拉黑', '禁言列表'] },
  },
  LivePlayerListView: {
    watching: { params: watch(1) },
    goods: { params: watch(1), tap: ['直播商品'] },
    shop: { params: watch(1), tap: ['拾光名品'] },
    poster: { params: watch(1), tap: ['分享', '海报下载'] },
    announced: { params: watch(2) },
    ended: { params: watch(3) },
    private: { as: 'buyer', params: watch(7) },
  },
  AddLiveGoodsPage: { single: { params: { liveId: 12 } }, batch: { params: { liveId: 12 }, tap: ['批量添加'] } },
  AddGoodsSearchPage: { start: { params: { liveId: 12 } } },
  LiveOrderListPage: {
    all: { params: { liveId: 13 } },
    bought: { as: 'peer', params: { liveId: 13, isSale: false } },
    price: { params: { liveId: 13 }, tap: ['修改价格'] },
  },
  LivePrePage: { announced: { params: { id: 2 } } },
};
