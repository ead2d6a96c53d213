import type { ReviewKind } from '@/features/home/types';
import { daysAgo } from '../clock';
import { records } from '../records';

export interface Review {
  id: number;
  /** The reviewed shop. */
  shop_id: number;
  /** Who wrote it. */
  user_id: number;
  type: ReviewKind;
  content: string;
  label: string[];
  created_at: string;
}

const samples: [shop_id: number, user_id: number, type: ReviewKind, content: string, label: string[]][] = [
  [101, 6, 10, '合作好几次了，成色和描述一致，当天就发货。', ['描述相符', '发货很快']],
  [101, 7, 10, '老板很懂中古，价格公道。', ['价格实在', '专业靠谱']],
  [101, 12, 10, '', ['沟通顺畅']],
  [101, 8, 30, '五金的划痕照片里没拍到，沟通后退了差价。', []],
  [101, 16, 10, '包装仔细，附件齐全。', ['包装仔细']],
  [102, 7, 10, '表的走时和保卡都核对过，放心。', ['专业靠谱']],
  [102, 8, 10, '到店验的货，很爽快。', ['沟通顺畅', '货品保真']],
  [103, 1, 10, '上新快，同行价有优势。', ['价格实在']],
];

/** The latest stand first; a user reviews a shop once. */
export const reviews = records((): Review[] =>
  samples.map(([shop_id, user_id, type, content, label], place) => ({
    id: samples.length - place,
    shop_id,
    user_id,
    type,
    content,
    label,
    created_at: daysAgo(place * 3 + 1),
  })),
);

/** Gifts that wait for their user; a verification that passes adds one. */
export const waitingGifts = records((): { user_id: number; kind: 'student' | 'merchant' }[] => [
  { user_id: 7, kind: 'merchant' },
  { user_id: 7, kind: 'student' },
]);

/** Users who have yet to take the rights of a new user. */
export const newUsers = records(() => new Set([13]));
