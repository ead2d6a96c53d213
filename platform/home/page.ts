/*
 * Registers the answers behind the home screen: its navigation entries, banners, courses, update
 * check and gifts. The handlers share two per-world stores, `newUsers` and `waitingGifts`.
 * New-user membership decides both the first banner and the pop-up flags, while the gift check and
 * the gift draw work on the same list, so a drawn gift is gone from the next check.
 */
import { range, uniqBy } from 'es-toolkit';
import { getIdenDictList, getVajraList, isNewUserPop } from '@/core/api';
import { drawUserProfile, getHomeBanners, identityCheckUserNew, isUpdateVersion } from '@/features/home/api';
import { gifts } from '@/features/home/start/gifts';
import { answer, page } from '../answer';
import { courseOf } from '../h5/courses';
import { changePoints } from '../mine/records';
import { pictureUrl } from '../pictures';
import { found } from '../records';
import { settings } from '../settings';
import { newUsers, waitingGifts } from './records';

const entries: Record<number, [title: string, icon: string, link: string][]> = {
  1: [
    ['在线鉴定', 'shield-check', 'IdentifyADView'],
    ['查行情', 'trending-up', 'CheckPriceHome'],
    ['同行出价', 'gavel', 'BidCaseList'],
    ['求购', 'package-search', 'CtcFindList'],
    ['直播', 'radio', 'LiveListPage'],
    ['校友云仓', 'graduation-cap', 'StudentStock'],
    ['加盟货链通', 'store', 'FinStock'],
    ['Plessa货源', 'gem', 'PlessaGoods'],
    ['展会', 'ticket', 'ExpositionHomeView'],
    ['商品库', 'library', 'GoodsStockPage'],
    ['水洗标识款', 'tag', 'ChanelCamera'],
    ['拍照查价', 'scan-search', 'PriceQueryMiddlePage'],
    ['商家报价', 'coins', 'MerchantBidList'],
    ['报价入驻', 'badge-check', 'BidMerchantJoin'],
    ['定向采购', 'truck', 'PurchaseFindList'],
    ['租赁', 'handshake', 'PurchaseLeasePage'],
    ['开通会员', 'crown', 'OpenVip'],
  ],
  3: [['商家鉴定', 'store', '/pages/identification/merchant']],
};

// A position without an entry list gets an empty one. Both platforms receive the same link.
answer(getVajraList, ({ position }) =>
  (entries[position] ?? []).map(([title, icon, link]) => ({ title, icon, ios_link: link, android_link: link })),
);

answer(getHomeBanners, (_, { world, session }) => {
  // Ids are given by place after this list is built, so they depend on the user: `identify` has id
  // 1 for most users but id 2 for a new one, whose `newcomer` banner comes first.
  const banners = [
    ...(newUsers(world).has(session.userId) ? [['newcomer', 'NewRights']] : []),
    ['identify', 'IdentifyADView'],
    ['trade', 'PurchaseTabGoodsList'],
    ['school', `${settings.htmlUrl}/pages/content/index?id=1`],
    ['member', 'OpenVip'],
    ['exhibition', 'ExpositionHomeView'],
  ];
  return banners.map(([picture, url], place) => ({ id: place + 1, image: pictureUrl(`banner/${picture}.jpg`), url }));
});

answer(getIdenDictList, (paging) => {
  // The end of `range` is exclusive, so this asks for courses 1 to 9. Names are made unique before
  // paging, which keeps a repeated course from taking up places on a page.
  const rows = range(1, 10).map((id) => {
    const course = courseOf(String(id));
    return { id, name: course.name, cover_img_url: course.cover };
  });
  return page(
    uniqBy(rows, ({ name }) => name),
    paging,
  );
});

answer(isNewUserPop, (_, { world, session }) => {
  const isNew = newUsers(world).has(session.userId);
  return { is_new: isNew, need_pop: isNew };
});

answer(isUpdateVersion, () => ({ is_update: 0, is_force: 0 }));

answer(identityCheckUserNew, (_, { world, session }) => {
  const kinds = waitingGifts(world).flatMap(({ user_id, kind }) => (user_id === session.userId ? kind : []));
  return { student: kinds.includes('student'), merchant: kinds.includes('merchant') };
});

answer(drawUserProfile, ({ type }, { world, session }) => {
  const all = waitingGifts(world);
  const wanted = type === 2 ? 'merchant' : 'student';
  const gift = all.find(({ user_id, kind }) => user_id === session.userId && kind === wanted);
  // One entry is removed and then the points are added. A second waiting gift of the same kind
  // would stay in the list for another draw.
  all.splice(all.indexOf(found(gift, '福利已领取')), 1);
  changePoints(world, session.userId, gifts[wanted].points, '认证福利');
  return null;
});
