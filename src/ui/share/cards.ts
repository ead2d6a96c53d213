import { buildSettings } from '@/core/config';

/** What a shared page looks like in a chat. */
export interface ShareItem {
  title?: string;
  /** The thumbnail's address. */
  icon?: string;
  introduction?: string;
}

/** The app's own picture, for cards of what has none. */
export const brandIcon = `${buildSettings.brandLogo}?x-oss-process=style/list-img`;

/** As much of a text as fits on a card. */
export const cutText = (text = '') => [...text].slice(0, 30).join('');

export const webCard = (webpageUrl: string, { title = '', icon = '', introduction }: ShareItem) => ({
  webpageUrl,
  title,
  thumbImageUrl: icon,
  description: introduction,
});

/** What is known about the address of a shared H5 page. */
export interface ShareCard extends Required<ShareItem> {
  url: string;
  /** The kind of page, for the page that shows a poster. */
  type?: number;
  /** May it be shared? */
  flag: boolean;
}

type Rule = [part: string, card: Partial<ShareCard>];

/** The card of the first rule whose part the address contains. */
function findCard(rules: Rule[], url: string | undefined, title: string): ShareCard | undefined {
  const [, card] = rules.find(([part]) => url?.includes(part)) ?? [];
  return url && card
    ? { title, introduction: '', url, icon: buildSettings.courseIcon, flag: true, ...card }
    : undefined;
}

/** The card of a page of the own H5 site that has one: coupons, the handbook, activities. */
export const hasActionH = (url: string | undefined, title: string, extra: Omit<ShareItem, 'title'> = {}) =>
  findCard(
    [
      ['/pages/coupon/index', { introduction: '分享了一张优惠券给你，点击领取>>>', icon: buildSettings.couponIcon }],
      ['/pages/handbook/index', { title: '学员手册', introduction: '点击查看Velquor手册' }],
      ['/pages/handbook/detail', { introduction: `点击查看【${title}】使用指南` }],
      ['/pages/handbook/search', { title: '', flag: false }],
      [
        '/pages/activity/index',
        {
          introduction: extra.introduction || 'Velquor|二奢一站式服务',
          icon: extra.icon || brandIcon,
        },
      ],
    ],
    url,
    title,
  );

/** The card of a page of the course platform. */
export const hasAction = (url: string | undefined, title: string, icon?: string) =>
  findCard(
    [
      [buildSettings.courseBookPage, { title: '内部教材', type: 6 }],
      [buildSettings.courseExamPage, { title: '学员试题', type: 7 }],
      [buildSettings.courseCertificatePage, { title: '考证预约', type: 8 }],
      [buildSettings.courseTeacherPage, { type: 9 }],
      [buildSettings.courseShortLink, { type: 11 }],
      // The pages above are decorated ones too.
      ['/decorate/page', { type: 10, icon: icon || buildSettings.courseIcon }],
    ],
    url,
    title,
  );
