import type { PageParams } from '@/ui/list/pager';
import { getStaffList } from '../api';

async function ask(paging: PageParams, _?: unknown, keyword?: string) {
  const reply = await getStaffList({ ...paging, is_enable: 1, keyword });
  return reply && { ...reply, data: { data: reply.data } };
}

/** Everybody who still works for the shop, as a list that comes at once. */
export const enabledStaff = { ask, perPage: 100, end: 'once', spinner: { pull: true } } as const;
