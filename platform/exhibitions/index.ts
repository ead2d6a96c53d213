/*
 * Answers the requests for the exhibition's banner, introduction, videos, goods, poster, share
 * link, referrers and suggestions. Goods pass through `shownGoods` on each request, so their stock
 * and booths reflect the orders of that world at that moment. Importing `./orders` matters for its
 * side effect: it registers the order handlers and, through its own import of `./people`, those
 * for attendees and invitations.
 */
import * as api from '@/features/exhibitions/api';
import { answer, page } from '../answer';
import { pictureUrl } from '../pictures';
import { byId } from '../records';
import { settings } from '../settings';
import { sampleVideo } from '../videos';
import { exhibitionGoods, referrers, shareUrl } from './catalogue';
import { exhibitions, suggestions } from './records';
import { shownGoods } from './shown';
import './orders';

answer(api.getHomeBannerList, () => [
  { cover_link: pictureUrl('banner/exhibition.jpg'), link: 'ExpositionDetailView', setup: { id: 1 } },
]);

answer(api.getExhibitionIntro, (_, { world }) => {
  const { name, actual_start_time, end_time } = exhibitions(world).onSale;
  const summary = '百家展商，箱包、腕表、首饰现货交易';
  // The first ten characters are the date; the time of day is dropped.
  const days = `${actual_start_time.slice(0, 10)} 至 ${end_time.slice(0, 10)}`;
  return { name, summary, detail: `<p>${days}，杭州会展中心 3 号馆。${summary}，仅限受邀同行参加。</p>` };
});

answer(api.getExpositionVideoList, (paging) => {
  const cover_image = pictureUrl('banner/exhibition.jpg');
  return page([{ id: 1, title: '往届回顾：深圳站现场', cover_image, url: sampleVideo }], paging);
});

answer(api.getExpositionGoodsList, (paging, { world }) =>
  page(
    exhibitionGoods.map((goods) => shownGoods(world, goods)),
    paging,
  ),
);

answer(api.getExpositionDetail, ({ id }, { world }) => shownGoods(world, byId(exhibitionGoods, id, '商品不存在')));

// `Number` keeps free text out of the link: an id that isn't numeric becomes NaN.
answer(api.getExpositionPort, ({ id }) => ({
  file_path: `${settings.baseUrl}h5/exhibition-poster.jpg?id=${Number(id)}`,
}));
answer(api.getExpositionShareURL, ({ id }) => ({ result: shareUrl(id) }));
answer(api.exhibitionRecommandPeopleList, () => referrers);

answer(api.exhibitionMakeSuggestion, ({ phone, desc }, { world, session }) => {
  suggestions(world).push({ user_id: session.userId, phone, desc });
  return { result: true };
});
