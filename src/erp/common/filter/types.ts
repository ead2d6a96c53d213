/** A chip, and what a section holds once it is chosen; lists that the drawer loads bring fields of their own. */
export interface FilterOption {
  id?: number | string | null;
  name: string;
  brand_id?: number | null;
  /** Set for a brand that the shop has added itself. */
  erp_brand_id?: number | null;
  type?: string;
}

/** What a section holds: an option, people or positions, two amounts in whole yuan, or a day. */
export type FilterHeld = FilterOption | FilterOption[] | [min: string, max: string] | string | null;
export type FilterSelection = Record<string, FilterHeld | undefined>;

/** Types of their own, and those of chips whose options the drawer has itself. */
export type FilterType =
  | 'staff'
  | 'inputRange'
  | 'select_time_list'
  | 'dateRange'
  | 'category'
  | 'brand'
  | 'series'
  | 'degree'
  | 'warehouse'
  | 'shopList'
  | 'shopStaffList';

/** One section of the drawer. */
export interface FilterDrawerConfigItem {
  title: string;
  /** The key that it reads and writes; two of them for a period. */
  key: string | [start: string, end: string];
  /** Left out: chips of which one can be chosen. */
  type?: FilterType;
  options?: FilterOption[] | null;
  /** The owner is still loading them. */
  isAwaited?: boolean;
  /** An option that is never offered. */
  hiddenId?: number;
  /** Says for "staff" what the sheet is called and lists. */
  staffTitle?: string;
  /** Beside the title of "select_time_list". */
  subtitle?: string;
  /** After each tap on a chip. */
  callback?: (key: string, option: FilterOption) => void;

  // A "dateRange" leaves its days and its quick options to the owner.
  op_value?: FilterOption | null;
  onOptionChange?: (option: FilterOption) => void;
  onChange?: (change: { value: string; type: 'start' | 'end' }) => void;
}

/** Null entries switch a section off in its place. */
export type FilterConfig = (FilterDrawerConfigItem | null)[];

export type FilterValue = number | string | null | [min: number | '', max: number | ''];
/** What was chosen, as request fields; amounts in fen. */
export type FilterDrawerResult = Record<string, FilterValue>;
