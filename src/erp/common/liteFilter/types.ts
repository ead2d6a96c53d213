/** What the filter panel hands back. */
export type GoodsFilter = Partial<Record<'category_id' | 'brand_id' | 'degree', number>>;

export interface FilterItem {
  id: number;
  name: string;
  selected?: boolean;
  /** Folds and unfolds its section. */
  more?: boolean;
}

export interface FilterSection {
  name: string;
  key: keyof GoodsFilter;
  /** Shows all its items. */
  all: boolean;
  list: FilterItem[];
}
