/*
 * Answers the queries behind the school's home: entry tabs, dictionary entries, banners, sections
 * and broadcasts. A tab query carries a data_type, which picks a builder from a table; the
 * builders share one entry shape and make their list anew for each call. Brands are gathered from
 * the contents, so a brand without a content has no entry. Links are either the name of a view or
 * the full address of a web page.
 */
import { uniq } from 'es-toolkit';
import {
  getBannerGroups,
  getBusinessConfig,
  getDezuVLiveList,
  getDictionaryNew,
  getStudyBanner,
  getSXYTabList,
} from '@/features/school/api';
import type { SchoolEntry } from '@/features/school/types';
import { answer, page } from '../answer';
import { pictureUrl } from '../pictures';
import { settings } from '../settings';
import type { World } from '../world';
import { contents, dictionary, schoolPicture } from './contents';
import { schoolLives } from './lives';
import { brandsOf } from './rows';

/**
 * The path is given without a leading slash, and it may carry its own query.
 */
const site = (path: string) => `${settings.htmlUrl}/pages/${path}`;

/**
 * The id in the link is what the dictionary page looks up as entry. The same short text serves for
 * sharing and as the introduction.
 */
const dictionaryEntries = (): SchoolEntry[] =>
  dictionary.map(({ id, name, about }) => ({
    id,
    name,
    cover_link: schoolPicture(`entry-${id}`),
    link: site(`school/dictionary?entry=${id}`),
    share_desc: about,
    introduce: about,
  }));

/**
 * Several contents share a brand, and uniq keeps one of each by identity, in the order in which
 * the contents first bring it up. The entry shows the Chinese name, while the texts use the other
 * one.
 */
const brandEntries = (world: World): SchoolEntry[] =>
  uniq(contents.flatMap((content) => brandsOf(world, content))).map(({ id, name, chinese_brand_name, logo }) => ({
    id,
    name: chinese_brand_name,
    brand_id: String(id),
    cover_link: logo,
    link: site(`school/brand?brand=${id}`),
    share_desc: `${name} 的鉴定与养护课程`,
    introduce: `${name} 是二级市场上流通最快的品牌之一。这里汇集了它各个年代的工艺特征、常见仿品的破绽和养护要点。`,
  }));

/**
 * Gives the brand entries the field names of this list and marks the first as selected. Without
 * brands the list is empty and nothing is selected.
 */
const hotBrands = (world: World) => ({
  title: '热门品牌',
  list: brandEntries(world).map(({ cover_link, name, link }, place) => ({
    icon: cover_link,
    title: name,
    url: link,
    selected: place === 0,
  })),
});

function topEntries(world: World): SchoolEntry[] {
  // The third value is a view name or, when made by site, a full address. The fourth holds what
  // goes along with the link and is left out where there is nothing to hand over.
  const rows: [name: string, icon: string, link: string, setup?: object][] = [
    ['全部课程', 'graduation-cap', 'SxyCourse', { id: 1 }],
    ['Orvane', 'crown', 'OrvaneMoreView'],
    ['名师讲堂', 'users-round', 'AllTeachersView', { type: 1 }],
    ['品牌课堂', 'gem', 'AllTeachersView', { type: 3 }],
    ['鉴定字典', 'book-open', 'DictionaryView', { type: 2 }],
    ['热门品牌', 'flame', 'AllHotBrandsView', { infos: hotBrands(world) }],
    ['二奢智库', 'library', 'KnowledgeLibraryPage'],
    ['限时免费', 'gift', 'FreeDirection'],
    ['学员手册', 'notebook-pen', 'HandBook', { url: site('handbook/index') }],
    ['学习进度', 'chart-line', 'StudyProgressList'],
    ['课程套餐', 'package', 'SpecialDetailView', { id: 1 }],
    ['线下实操', 'microscope', site('content/goods-offline')],
    ['市场游学', 'map-pin', site('content/index?id=12')],
    ['选择班期', 'calendar-check', 'ChooseLesson'],
    ['腕表课', 'watch', 'SpecialDetailView', { id: 2 }],
  ];
  // Ids follow the place, starting at 1, so an entry put in between renumbers those after it.
  return rows.map(([name, cover_link, link, setup], place) => ({ id: place + 1, name, cover_link, link, setup }));
}

/**
 * A function, so that it fits the table of builders below.
 */
const banners = (): SchoolEntry[] => [
  { id: 1, cover_link: pictureUrl('banner/school.jpg'), link: 'SpecialDetailView', setup: { id: 2 } },
  { id: 2, cover_link: pictureUrl('banner/member.jpg'), link: 'OpenVip' },
];

/**
 * The keys are the data_type values that the tab query sends. Builders that need no world simply
 * leave the argument out.
 */
const entries: Record<number, (world: World) => SchoolEntry[]> = {
  4: topEntries,
  5: dictionaryEntries,
  6: banners,
  7: brandEntries,
};

// A missing or unknown data_type finds no builder and gives an empty list instead of an error.
answer(getSXYTabList, ({ data_type }, { world }) => entries[Number(data_type)]?.(world) ?? []);
// ids is a comma-separated text, such as the dictionary_ids of the knowledge library. Whole ids
// are compared, so 5 does not match 58. The result keeps the dictionary's order, not that of the
// request, and without ids nothing matches.
answer(getDictionaryNew, ({ ids, ...paging }) =>
  page(
    dictionaryEntries().filter(({ id }) => String(ids).split(',').includes(String(id))),
    paging,
  ),
);

// The list goes out in the order of the ids; sort_value does not follow it.
answer(getBusinessConfig, () => [
  { id: 1, type: 'free', name: '限时免费', sort_value: 10 },
  { id: 2, type: 'truth', name: '精品课程', sort_value: 40 },
  { id: 3, type: 'example', name: '养护经典案例', sort_value: 30 },
  { id: 4, type: 'gold', name: 'Orvane 智库', sort_value: 20 },
  { id: 5, type: 'days', name: '每日一课', sort_value: 50 },
]);

answer(getDezuVLiveList, (_, { world }) => ({ data: schoolLives(world) }));
answer(getStudyBanner, () =>
  [1, 2].map((id) => ({ promotions_id: id, promotions: { entrance_img_url: schoolPicture(`gift-${id}`) } })),
);
// Both ids have to be courses, type 4, because the link goes to the index page, the one that
// linkTo in site.ts picks for courses.
answer(getBannerGroups, () => [
  {
    id: 1,
    list: [718, 721].map((id) => ({ image: schoolPicture(`cover-${id}`), url: site(`content/index?id=${id}`) })),
  },
]);
