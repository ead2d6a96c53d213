/*
 * Answers calls about certification, invitations and sharing: share texts and pictures, QR codes,
 * short links and course pages. The sharing answers are put together from settings, picture names
 * and the given parameters. Accepting an invitation is different: it can pass the user as a
 * merchant, which the certification answer draws on afterwards.
 */
import {
  getUserCertification,
  inviteCertification,
  requestGetShortLink,
  requestShopCurrencyShareQrcode,
  xetRefresh,
  xetShareH5,
} from '@/core/api';
import { randomText } from '@/core/request/signature';
import {
  activityDetail,
  requestActivityRankInfo,
  requestShopActivityRankCheck,
  xetShareImage,
} from '@/features/web/api';
import { answer, Refusal } from './answer';
import { courseOf } from './h5/courses';
import { mainAccountOf } from './mine/records';
import { pictureUrl } from './pictures';
import { settings } from './settings';
import { ownerIdOf, standingOf, userOf } from './standing';
import { passAs } from './verification/records';

/** Each member's own code for inviting others. */
const codeOf = (userId: number) => `VQ${8800 + userId}`;

/** Tells of the main account, for its staff too; `getBaseMsg` tells of the user. */
answer(getUserCertification, (_, { world, session }) => ({
  ...userOf(world, ownerIdOf({ world, session })).certifications,
  ...mainAccountOf({ world, session }),
  invite_code: codeOf(session.userId),
  is_franchisee: standingOf(world, ownerIdOf({ world, session })).is_franchisees,
  site_name: standingOf(world, ownerIdOf({ world, session })).is_franchisees ? 'Quor 成都检测站' : '',
}));

answer(inviteCertification, ({ invite_code }, { world, session }) => {
  // Codes are not stored but worked out for each user and compared: user 12 has VQ8812. A change
  // to `codeOf` makes codes already handed out invalid.
  const host = world.users.find(({ id }) => codeOf(id) === invite_code);
  if (!host || host.id === session.userId) throw new Refusal(40501, '邀请码无效');
  // The code of a verified peer vouches for one who has shown the real name.
  if (host.certifications.is_merchant && userOf(world, session.userId).certifications.is_real_people) {
    passAs(world, session.userId, 'merchant');
  }
  // Looked up again because `passAs` may just have changed it. A user who was a merchant before
  // gets through with any other member's valid code. Otherwise the message tells which side falls
  // short: the user's real name or the host's own standing.
  if (!userOf(world, session.userId).certifications.is_merchant) {
    throw new Refusal(140003, host.certifications.is_merchant ? '请先完成实名认证' : '邀请人还不是认证同行');
  }
  return { result: true };
});

// The type follows from whether the id is odd or even: 7 gives 1 and 8 gives 0.
answer(activityDetail, ({ activity_id }) => ({
  activity_type: Number(activity_id) % 2,
  share_sub_title: '一口价，每日十点上新',
  share_image: pictureUrl('banner/trade.jpg'),
}));

answer(requestShopActivityRankCheck, () => null);
answer(requestActivityRankInfo, () => ({
  share_url: pictureUrl('banner/trade.jpg'),
  head_url: '',
  share_paperwork: '本月门店荣誉榜，看看谁是第一名',
}));

answer(requestShopCurrencyShareQrcode, ({ query_page, code_params }) => {
  // The page with its query is encoded once more as a whole, so that its own `?` and `&` stay
  // inside `text`: `a?id=5` travels as `a%3Fid%3D5`.
  const text = `${query_page}?${new URLSearchParams(code_params as Record<string, string>)}`;
  return { qrcode_url: `${settings.baseUrl}h5/code.png?text=${encodeURIComponent(text)}` };
});
answer(requestGetShortLink, ({ page_url }) => {
  // Paths are expected without a leading slash; '/pages/index' is refused.
  if (!page_url.startsWith('pages/')) throw new Refusal(40502, '页面不存在');
  return { link: `${settings.shortLinkPrefix}${randomText(6)}` };
});

/**
 * Takes the first value whatever its key is called, so the id has to come first where several are
 * given. Without any value it falls back to '1'.
 */
const idOf = (given: object) => String(Object.values(given)[0] ?? '1');

answer(xetShareH5, (given) => {
  const img_url = pictureUrl('banner/school.jpg');
  // A page that names no course is shared as the school's own.
  if (Object.keys(given).length === 0) {
    return { url: `${settings.htmlUrl}/pages/handbook/index`, img_url, introduction: '开店、鉴定、养护，随时查阅。' };
  }
  return {
    url: `${settings.htmlUrl}/pages/content/index?id=${idOf(given)}`,
    img_url,
    introduction: courseOf(idOf(given)).introduction,
  };
});
answer(xetShareImage, (given) => ({ file_path: `${settings.baseUrl}h5/poster.jpg?id=${idOf(given)}` }));
// The key stays the same for a user, while the value is drawn anew on each call.
answer(xetRefresh, (_, { session }) => ({ token_key: `user${session.userId}`, token_value: randomText(24) }));
