import { type ReactNode, useEffect } from 'react';
import type { Right } from '@/core/account/permission';
import { getBrandListAction, getSeriesListTrade } from '@/core/api';
import { GoodClassArray } from '@/core/constants';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { getWarehouseList, type StaffRecord, type Warehouse } from '../../api';
import { dialShapes, watchMovements } from '../../codes/erpGoodsConstants';
import { SearchView5 } from '../../list/SearchView';
import { AddButton } from '../../pick/AddButton';
import { useHandBack } from '../../pick/useHandBack';
import { BrandIndexList, SeriesIndexList } from '../IndexLists';
import { askCategories, askStaff, askStyles, wholeLevel } from '../requests';
import type { PickedRows, PickerOptions } from '../routes';
import { NameRow, RowList, SeriesRow, StaffCard, WarehouseCard } from '../rows';
import { type RowsReply, useSearchedRows } from '../useSearchedRows';

interface Kind<T> {
  name: string;
  ask: (options: PickerOptions, keyword?: string) => RowsReply<T>;
  draw: (rows: T[], choose: (row: unknown) => void, options: PickerOptions) => ReactNode;
  /** The form for one that isn't in the list yet, and what staff need for it. */
  add?: { screen: RouteName; right: Right };
}

const kind = <T,>(one: Kind<T>) => one as Kind<unknown>;

const listOf =
  <T,>(renderRow: (row: T) => ReactNode, isBare = false) =>
  (rows: T[], choose: (row: T) => void) => <RowList {...{ rows, renderRow, isBare }} onPress={choose} />;

const nameRow = ({ name }: { name: string }) => <NameRow name={name} />;

const fixed = (name: string, list: { id: number | string; name: string }[]) =>
  kind({
    name,
    ask: async (_, keyword = '') => ({
      code: 0,
      data: list.filter((row) => row.name.includes(keyword)).map((row) => ({ name: row.name, value: row.id })),
    }),
    draw: listOf(nameRow, true),
  });

const everyBrand = { page: 1, per_page: 10000, is_merchant_valuation: 1, weighted_type: 2, is_unknown: 1 };

const kinds: Record<keyof PickedRows, Kind<unknown>> = {
  4: kind({
    name: '品牌',
    ask: ({ requestParams, c_id }, search) =>
      getBrandListAction({ ...(requestParams ?? { ...everyBrand, category_id: c_id }), search }),
    draw: (brands, choose, { hotLine }) => <BrandIndexList brands={brands} hotLine={hotLine} handleSelect={choose} />,
  }),
  5: kind({
    name: '系列',
    ask: ({ requestParams, c_id, id }, search) =>
      getSeriesListTrade({ ...(requestParams ?? { ...wholeLevel, category_id: c_id, brand_id: id, pid: 0 }), search }),
    draw: (series, choose) => <SeriesIndexList series={series} handleSelect={choose} />,
  }),
  6: kind({ name: '款式', ask: askStyles, draw: listOf((row) => <SeriesRow row={row} />) }),
  8: fixed('成色', GoodClassArray),
  9: fixed('机芯类型', watchMovements),
  10: fixed('表盘形状', dialShapes),
  12: kind({ name: '类目', ask: askCategories, draw: listOf(nameRow) }),
  staff: kind({
    name: '员工',
    ask: (_, keyword) => askStaff(keyword),
    draw: listOf((staff: StaffRecord) => <StaffCard staff={staff} />),
    add: { screen: 'EmpAddPage', right: 'shop_staff_permission' },
  }),
  warehouse: kind({
    name: '仓库',
    ask: (_, keyword) => getWarehouseList({ per_page: 9999, page: 1, status: 1, is_all: 1, keyword }),
    draw: listOf((warehouse: Warehouse) => <WarehouseCard warehouse={warehouse} />),
    add: { screen: 'ErpBuildStockPage', right: 'warehouse_manage' },
  }),
};

/** Gives one value back to the screen that asked for it: of the catalogue, of the staff, or a warehouse. */
export default function CenterIdenSelect({ route }: ScreenProps<'selectGoodsCat'>) {
  const { type = 4, callBack, ...options } = route.params ?? {};
  const { customBack, close } = options as PickerOptions;
  const { name, ask, draw, add } = kinds[type] ?? kinds[4];
  const { rows, search } = useSearchedRows((keyword) => ask(options, keyword));
  useEffect(() => () => close?.(), [close]);

  const tell = (row: unknown) => (callBack as ((kind: unknown, item: unknown) => void) | undefined)?.(type, row);
  const handBack = useHandBack(tell);

  return (
    <PageFrame title={`选择${name}`} rightView={add && <AddButton title={`新增${name}`} {...add} />}>
      <SearchView5 {...search} />
      <RecordView record={rows}>{(found) => draw(found, customBack ? tell : handBack, options)}</RecordView>
    </PageFrame>
  );
}
