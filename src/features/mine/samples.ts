import { pictureUrl } from '@platform/pictures';
import type { Samples } from '@test/samples';

export const samples: Samples = {
  Setting: { owner: {}, staff: { as: 'staff' }, buyer: { as: 'buyer' } },
  MineScoreView: { usual: {}, empty: { as: 'buyer', tap: ['积分说明'] } },
  MineNickNameView: {
    nickname: { params: { type: 1, nickname: '沈知远' } },
    introduction: { params: { type: 2, inc: '做中古包十二年，只收自己看得懂的' } },
  },
  ActivityRules: { usual: { params: () => ({ imageUrl: pictureUrl('chain/activity.png') }) } },
  MyCollectPage: { usual: {}, empty: { as: 'newcomer' } },
  MyFollowPage: {
    follows: {},
    fans: { params: { tabType: 1 }, hollow: true },
    empty: { as: 'newcomer', params: { tabType: 1 } },
  },
};
