import { mineInfoAction } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { together } from '@/core/request/together';
import { useRecord } from '@/ui/page/useRecord';
import { getFindList } from '../api';
import { requestStatus } from '../codes';
import { boothSize } from './rules';

const askBooth = (loading: boolean) =>
  together(mineInfoAction(), getFindList({ page: 1, per_page: 20, status: requestStatus.open, loading }));

/** The way to a new request; who has no place left for one is shown the full booth before filling in the form. */
export function usePublish() {
  const page = usePage();
  const booth = useRecord({ ask: () => askBooth(false), focus: true, isQuiet: true }).data;
  return useLockFn(async () => {
    // A tap may come before the booth has.
    const [mine, requests] = booth ?? (await dataOf(askBooth(true))) ?? [];
    const isFull = requests?.data?.length === boothSize(mine?.is_member);
    openPage(page, isFull ? 'CtcFindWindow' : 'CtcSelectBrand');
  });
}
