import { mineInfoAction } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { together } from '@/core/request/together';
import { useRecord } from '@/ui/page/useRecord';
import { getFindList } from '../api';
import { requestStatus } from '../codes';
import { boothSize } from './rules';

/** The way to a new request; who has no place left for one is shown the full booth before filling in the form. */
export function usePublish() {
  const page = usePage();
  const [mine, requests] =
    useRecord({
      ask: () => together(mineInfoAction(), getFindList({ page: 1, per_page: 20, status: requestStatus.open })),
      focus: true,
      isQuiet: true,
    }).data ?? [];
  const isFull = requests?.data?.length === boothSize(mine?.is_member);
  return () => skipPage(page, isFull ? 'CtcFindWindow' : 'CtcSelectBrand');
}
