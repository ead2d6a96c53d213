/*
 * Holds three colours and a hook that asks for articles only when it is given parameters; an
 * answer without data reads as an empty list.
 */
import { useRecord } from '@/ui/page/useRecord';
import { getOrvaneList } from '../api';

export const gold = '#E8C48A';
export const night = '#0C0C0E';
export const panel = '#1A1A1A';

/** Up to 200 articles of a tab or a block. */
export const useOrvaneList = (params?: { is_enjoy_vip: number } | { ids?: string }, onLoaded?: () => void) =>
  useRecord({
    ask: params && (() => getOrvaneList({ page: 1, per_page: 200, ...params })),
    of: [params],
    read: ({ data }) => data ?? [],
    blank: [],
    onLoaded,
  });
