import { saasStaffList } from '@/features/staff/api';
import { useRecord } from '@/ui/page/useRecord';

/** The shop's staff as options; none when they can't be read. */
export const useStaff = () =>
  useRecord({
    ask: () => saasStaffList({ page: 1, per_page: 1000 }),
    read: ({ data = [] }) => data.map(({ id, staff_name = '' }) => ({ id, name: staff_name })),
    isQuiet: true,
  }).data ?? [];
