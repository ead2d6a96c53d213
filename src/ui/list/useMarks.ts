import { useState } from 'react';
import { useSelectionSet } from '@/core/useSelectionSet';
import type { Pager } from './pager';

/** The ids of a list's marked rows, in the order of marking. A mark goes with its row, and all go with a new list. */
export function useMarks<T extends { id: number }>({ rows, starts }: Pager<T>) {
  const marks = useSelectionSet();
  const [markedIn, setMarkedIn] = useState(starts);
  if (markedIn !== starts) {
    setMarkedIn(starts);
    marks.clearSet();
  }
  const ids = new Set(rows.map(({ id }) => id));
  return Object.assign(new Set([...marks].filter((id) => ids.has(id))), marks);
}
