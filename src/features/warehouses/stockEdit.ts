/** What is entered for one warehouse. */
export interface StockEdit {
  isTakingAway: boolean;
  text: string;
}

export const noEdit: StockEdit = { isTakingAway: false, text: '' };

const mostPieces = 9999;

/** The edit after a change of its text or mode: never below 0 pieces, never above the most. */
export function editedStock(edit: StockEdit, change: Partial<StockEdit>, available: number): StockEdit {
  const next = { ...edit, ...change };
  if (!/^\d{0,4}$/.test(next.text)) return edit;
  const limit = next.isTakingAway ? available : Math.max(0, mostPieces - available);
  return Number(next.text) > limit ? { ...next, text: String(limit) } : next;
}

export const differenceOf = ({ isTakingAway, text }: StockEdit) => Number(text) * (isTakingAway ? -1 : 1);
