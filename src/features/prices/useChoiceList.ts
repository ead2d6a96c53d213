import { useState } from 'react';
import type { PageParams, PagerOptions, Reload } from '@/ui/list/pager';
import { type UsePagerOptions, usePager } from '@/ui/list/usePager';

interface Options<T, C> extends Omit<UsePagerOptions<T>, 'ask'> {
  ask: (paging: PageParams, choice: C) => ReturnType<PagerOptions<T>['ask']>;
}

/** A list under tabs or chips. When a switch fails, `choice` goes back to that of the rows that are still shown. */
export function useChoiceList<T, C extends object>(start: C, { ask, ...options }: Options<T, C>) {
  const [wanted, setWanted] = useState<C>();
  const pager = usePager<T, { choice: C }>({
    ...options,
    restores: true,
    ask: ({ choice = start, ...paging }) => ask(paging, choice),
  });
  const choice = wanted ?? pager.fields.choice ?? start;
  // Taken out of the pager, which changes with every page: long rows of chips are then drawn anew only for a choice.
  const { reload } = pager;

  async function choose(changes: Partial<C>, how: Pick<Reload, 'spinner'> = {}) {
    const next = { ...choice, ...changes };
    setWanted(next);
    await reload({ ...how, fields: { choice: next }, toTop: false });
    setWanted((latest) => (latest === next ? undefined : latest));
  }

  return { pager, choice, choose };
}
