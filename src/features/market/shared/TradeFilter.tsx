/*
 * Translates between the filter record that a list queries with and the selection that the drawer
 * edits. On opening, the record becomes the selection; edits then stay in local state until the
 * user confirms, when the result is turned back into a record for the owner. Cancelling just calls
 * `onClose`, so the owner's record stays as it was.
 */
import { useState } from 'react';
import { FilterDrawer } from '@/erp/common/filter/FilterDrawer';
import type { FilterConfig, FilterDrawerResult, FilterOption, FilterSelection } from '@/erp/common/filter/types';
import type { TradeFilterRecord } from '../types';

export interface TradeFilterProps {
  visible: boolean;
  /** What is marked each time it opens. */
  record: TradeFilterRecord;
  categoryList: FilterOption[];
  /** The owner then hides the drawer. */
  handleConfirm: (record: TradeFilterRecord) => void;
  onClose: () => void;
}

/**
 * These keys have the same name in the record and in the drawer. The price is handled apart, being
 * two fields in the record and one pair in the drawer.
 */
const choices = ['category_id', 'brand_id', 'series_id', 'degree'] as const;

/**
 * The record counts in fen and the drawer shows whole yuan: 12345 becomes "123", and an open end
 * becomes an empty field.
 */
const yuanText = (fen?: number) => (fen === undefined ? '' : String(Math.round(fen / 100)));

/** The record as the drawer marks it; of what `known` has marked the names are kept. */
function selectionOf(record: TradeFilterRecord, known: FilterSelection): FilterSelection {
  const selection: FilterSelection = { price: [yuanText(record.peer_price_start), yuanText(record.peer_price_end)] };
  for (const key of choices) {
    // A missing id or 0 leaves the key unmarked. The record holds no names, so an option marked
    // before is reused if its id is the same; otherwise the mark has an empty name.
    const id = record[key];
    const held = known[key] as FilterOption | null | undefined;
    if (id) selection[key] = held?.id === id ? held : { id, name: '', ...(key === 'brand_id' && { brand_id: id }) };
  }
  return selection;
}

/**
 * Keeps numbers alone: category 5 with a price of [10000, undefined] gives `category_id` and
 * `peer_price_start`, without a `peer_price_end`. A key left in as undefined would count as a
 * condition in `useMarketList`, which goes by the names of the keys.
 */
function recordOf({ price, ...result }: FilterDrawerResult): TradeFilterRecord {
  const [peer_price_start, peer_price_end] = Array.isArray(price) ? price : [];
  const fields = Object.entries({ ...result, peer_price_start, peer_price_end });
  return Object.fromEntries(fields.filter(([, value]) => typeof value === 'number'));
}

/** The drawer that narrows a goods list of the market. */
export function TradeFilter({ visible, record, categoryList, handleConfirm, onClose }: TradeFilterProps) {
  const [selected, setSelected] = useState<FilterSelection>({});
  const [wasVisible, setWasVisible] = useState(false);
  // Fills the selection during render, at the change to visible, so the drawer doesn't first show
  // the old marks. `wasVisible` must be set here too, or the condition would stay true and render
  // without end. Later changes of `record` don't touch an open drawer.
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setSelected(selectionOf(record, selected));
  }
  // The keys must match those in `choices` and `price`, or a section would open without its mark.
  const config: FilterConfig = [
    { title: '类目', key: 'category_id', options: categoryList },
    { title: '品牌', key: 'brand_id', type: 'brand' },
    { title: '系列', key: 'series_id', type: 'series' },
    { title: '选择成色', key: 'degree', type: 'degree' },
    { title: '同行价区间（元）', key: 'price', type: 'inputRange' },
  ];
  return (
    <FilterDrawer
      noErpBrand
      visible={visible}
      config={config}
      selected={selected}
      setSelected={(partial) => setSelected((current) => ({ ...current, ...partial }))}
      resetSelected={() => setSelected({})}
      handleConfirm={(result) => handleConfirm(recordOf(result))}
      handleCancel={onClose}
    />
  );
}
