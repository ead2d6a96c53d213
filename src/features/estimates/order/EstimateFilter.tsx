/*
 * Wraps the shared filter drawer with the fields for estimates. The draft selection lives here
 * until the drawer confirms it, and only then goes to the caller. Brands depend on the category:
 * choosing one starts the request, and the brand section appears once its list has come. The quick
 * period is held beside the selection, so each handler that touches the dates has to keep the two
 * in step.
 */
import { useState } from 'react';
import { brandName } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { FilterDrawer } from '@/erp/common/filter/FilterDrawer';
import type { FilterProps } from '@/erp/common/filter/makeFilter';
import { quickPeriod } from '@/erp/common/filter/quickDates';
import type { FilterOption, FilterSelection } from '@/erp/common/filter/types';
import { orderTime } from '@/features/bids/shared/FilterBid';
import { getDetectionBrandList } from '@/features/inspection/api';
import { useRecord } from '@/ui/page/useRecord';

const categories = [
  { id: categoryIds.bags, name: '箱包' },
  { id: categoryIds.watches, name: '腕表' },
  { id: categoryIds.jewellery, name: '首饰' },
  { id: categoryIds.clothes, name: '服装' },
  { id: categoryIds.shoes, name: '鞋靴' },
  { id: categoryIds.accessories, name: '配饰' },
];

/** Narrows the estimates by time, category and brand; "重置" counts at once. */
export function EstimateFilter({ visible, handleConfirm, handleCancel }: FilterProps) {
  const [selected, setSelected, reset] = useSetState<FilterSelection>({});
  const [quick, setQuick] = useState<FilterOption>();
  // Without a category this is NaN, which is falsy: no brands are requested, and the dependency
  // below becomes 0, because NaN would be a poor value to compare.
  const c_id = Number((selected.category_id as FilterOption | null | undefined)?.id);
  const brands = useRecord({
    ask: c_id ? () => getDetectionBrandList({ page: 1, per_page: 200, c_id }) : undefined,
    of: [c_id || 0],
    read: ({ data }) => data?.map(({ id, ...brand }) => ({ id, name: brandName(brand) })),
  });
  return (
    <FilterDrawer
      noErpBrand
      visible={visible}
      config={[
        {
          ...orderTime,
          key: ['start', 'end'],
          type: 'dateRange',
          op_value: quick,
          // Tapping the chosen quick period again clears it: `chosen` becomes undefined, the
          // fallback `[]` leaves `start` and `end` undefined, and both are written to the
          // selection.
          onOptionChange(option) {
            const chosen = option.id === quick?.id ? undefined : option;
            const [start, end] = (chosen && quickPeriod(chosen.id)) ?? [];
            setQuick(chosen);
            setSelected({ start, end });
          },
          // A date picked by hand no longer matches a quick period, so that mark goes. `type` is
          // the field to write, `start` or `end`.
          onChange({ value, type }) {
            setQuick(undefined);
            setSelected({ [type]: value });
          },
        },
        { title: '类目', key: 'category_id', options: categories },
        brands.data ? { title: '品牌', key: 'brand_id', options: brands.data } : null,
      ]}
      selected={selected}
      setSelected={setSelected}
      resetSelected={reset}
      handleReset={() => {
        // The quick period is not part of `selected`, so it needs its own reset. The empty result
        // goes straight to the caller's `handleConfirm`, past the date check below.
        setQuick(undefined);
        handleConfirm({});
      }}
      handleCancel={handleCancel}
      handleConfirm={(result) => {
        // Only a range with both ends can be refused; one with an open end, or with equal ends,
        // passes. A refused range never reaches the caller's `handleConfirm`.
        if (!(result.start && result.end && result.start > result.end)) return handleConfirm(result);
        handleCancel();
        ToastBox.show('开始时间不能晚于结束时间');
      }}
    />
  );
}
