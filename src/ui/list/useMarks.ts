import { useState } from 'react';
import { useSelectionSet } from '@/core/useSelectionSet';

/**
 * The ids of a list's marked rows, in the order of marking. A mark goes with its row, and all go with a new list. Give
 * only the rows that may be marked.
 */
export function useMarks({ rows, starts = 0 }: { rows: readonly { id: number }[]; starts?: number }) {
  const marks = useSelectionSet();
  const [markedIn, setMarkedIn] = useState(starts);
  if (markedIn !== starts) {
    setMarkedIn(starts);
    marks.clearSet();
  }
  const ids = new Set(rows.map(({ id }) => id));
  return Object.assign(new Set([...marks].filter((id) => ids.has(id))), marks);
}
