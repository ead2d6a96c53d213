import type { Samples } from '@test/samples';

export const samples: Samples = {
  Community: {
    prices: { params: { id: 1 } },
    exhibition: { params: { id: 12 } },
    videos: { params: { id: '14' } },
    service: { params: { id: 2 }, tap: ['联系客服'] },
  },
  CommunityDetail: {
    pictures: { params: { id: 1 } },
    three: { params: { id: 2 } },
    own: { params: { id: 3 }, tap: ['更多'] },
    voted: { params: { id: 4 }, tap: ['#腕表'] },
    video: { params: { id: 5 }, waits: true },
    goods: { params: { id: 6 } },
    withheld: { params: { id: 7 } },
    takenDown: { params: { id: 9 } },
    deleted: { params: { id: 999 } },
    writing: { params: { id: 3 }, tap: ['说点什么...'] },
    replies: { params: { id: 1, isReview: true }, tap: ['查看2条回复'] },
  },
  CommunityMessage: { all: { params: { tabId: 0 } }, none: { as: 'buyer' } },
  PublishPost: {
    pictures: {},
    video: { tap: ['视频'] },
    vote: { tap: ['投票'] },
    exhibition: { params: { category_id: 12 } },
  },
  SubmitSuccessAndInvite: { published: { params: { post_id: 3 } } },
  Invite: { friends: { params: { post_id: 3 }, tap: ['我的好友'] } },
  SearchFriend: { found: { params: { post_id: 3 }, tap: ['搜索'] } },
};
