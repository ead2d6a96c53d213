import { type Ref, useImperativeHandle } from 'react';
import { getColorList, getMaterialListTrade, getSeriesListTrade } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { useSetState } from '@/core/useSetState';
import { categoryObj, dialShapes, watchMovements } from '@/erp/common/codes/erpGoodsConstants';
import { FilterDrawer } from '@/erp/common/filter/FilterDrawer';
import type { FilterProps, FilterRef } from '@/erp/common/filter/makeFilter';
import type { FilterOption, FilterSelection } from '@/erp/common/filter/types';
import { useOptions } from './useOptions';

export interface LibraryFilterProps extends Pick<FilterProps, 'visible' | 'handleCancel' | 'handleConfirm'> {
  ref?: Ref<Pick<FilterRef, 'setSelected'>>;
}

/** The conditions of the product library; which there are depends on the category. */
export function SpuFilter({ ref, categoryId, ...drawer }: LibraryFilterProps & { categoryId: number | null }) {
  const [selected, merge, resetSelected] = useSetState<FilterSelection>({
    category_id: categoryId ? { id: categoryId, name: categoryObj[categoryId]?.name ?? '' } : null,
  });
  // A series belongs to its brand.
  const setSelected = (partial: FilterSelection) =>
    merge({ ...('brand_id' in partial && { p_series_id: null }), ...partial });
  useImperativeHandle(ref, () => ({ setSelected }));

  const held = (key: string) => selected[key] as FilterOption | null | undefined;
  const category = Number(categoryId ?? held('category_id')?.id) || null;
  const dictionary = (category_id: number) => ({ page: 1, per_page: 100, category_id });
  const series = useOptions(held('brand_id')?.brand_id, (brand_id) =>
    getSeriesListTrade({ page: 1, per_page: 1000, brand_id, pid: 0 }),
  );
  const colours = useOptions((category === categoryIds.bags || category === categoryIds.shoes) && category, (id) =>
    getColorList(dictionary(id)),
  );
  const materials = useOptions(category === categoryIds.bags && category, (id) => getMaterialListTrade(dictionary(id)));
  const isWatch = category === categoryIds.watches;

  return (
    <FilterDrawer
      {...drawer}
      {...{ selected, setSelected, resetSelected }}
      config={[
        category ? null : { title: '类目', key: 'category_id', type: 'category' },
        { title: '品牌', key: 'brand_id', type: 'brand' },
        {
          title: '系列',
          key: 'p_series_id',
          options: series.map(({ id, name, other_name }) => ({
            id,
            name: other_name ? `${name}/${other_name}` : name,
          })),
        },
        { title: '材质', key: 'material_classification_id', options: materials },
        { title: '颜色', key: 'color_classification_id', options: colours },
        isWatch ? { title: '机芯类型', key: 'watch_movement', options: watchMovements } : null,
        isWatch ? { title: '表盘形状', key: 'watch_shape', options: dialShapes } : null,
      ]}
    />
  );
}
