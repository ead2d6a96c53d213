import type { Reply } from '@/core/request/endpoint';
import { useStore } from '@/store/store';
import { useRecord } from '@/ui/page/useRecord';
import type { FiguresQuery, Period, StatisticsFilter } from '../types';

/** Figures of a period in the chosen perspective; loaded again when either changes, and on coming back. */
export function useFigures<R>(
  request: (query: FiguresQuery) => Promise<Reply<R>>,
  blank: NoInfer<R>,
  [start_time, end_time]: Period,
  filter?: StatisticsFilter,
) {
  const show_type = useStore((state) => state.perspective);
  const query = { ...filter, show_type, start_time, end_time };
  return useRecord({ ask: () => request(query), of: [query], blank, focus: true });
}
