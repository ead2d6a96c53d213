import { AppConfig } from '@/core/config';
import type { Content, ContentItem, StudyRecord } from '../types';

const kinds: Record<number, string> = { 1: '图文', 2: '音频', 3: '视频', 4: '课程', 5: '线下课', 6: '线下课商品' };

export const getContentType = (type = 0) => kinds[type] ?? '未知';

/** For lists that know only what can be studied on the phone. */
export const onlineKind = (type = 0) => (type >= 1 && type <= 4 ? getContentType(type) : '-');

/** The page of a course (kind 4), or of one piece of content. */
export const contentUrl = (kind: number | undefined, id: number | string) =>
  `${AppConfig.htmlUrl}/pages/content/${kind === 4 ? 'index' : 'content'}?id=${id}`;

/** What belongs to a course opens inside of it. */
export const studyUrl = ({ special_column_id, goods_id }: Pick<StudyRecord, 'special_column_id' | 'goods_id'>) =>
  special_column_id ? `${contentUrl(4, special_column_id)}&detail_id=${goods_id}` : contentUrl(undefined, goods_id);

export const contentItemOf = (row: Content): ContentItem => ({
  ...row,
  title: row.name,
  goods_type: row.type,
  image: row.cover_img_url_new || row.cover_img_url,
  url: contentUrl(row.type, row.id),
});
