import { omit } from 'es-toolkit/object/omit';
import { useState } from 'react';
import { brandName, getBrandListAction, getColorList, getMaterialListTrade, getSizeList } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { together } from '@/core/request/together';
import { FilterDrawer } from '@/erp/common/filter/FilterDrawer';
import type { FilterConfig, FilterDrawerResult, FilterOption, FilterSelection } from '@/erp/common/filter/types';
import { getCtcSeries } from '@/features/buyRequests/api';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import type { TradeFilterRecord } from '../types';

interface TradeFilterProps {
  visible: boolean;
  /** What is marked each time it opens. */
  record: TradeFilterRecord;
  categoryList: FilterOption[];
  /** The drawer offers brands without a category, all styles of a brand, and sizes, colours and materials of bags. */
  hasAttributes?: boolean;
  /** The owner then hides the drawer. */
  handleConfirm: (record: TradeFilterRecord) => void;
  onClose: () => void;
}

/** The catalogue's entry for goods of an unknown brand. */
const unknownBrand = 299;
const highestPrice = 20_000_000 * 100;

const attributes = [
  { title: '尺寸', key: 'size_classification_id' },
  { title: '颜色', key: 'color_classification_id' },
  { title: '材质', key: 'material_classification_id' },
] as const;
const choices = ['category_id', 'brand_id', 'series_id', 'degree', ...attributes.map(({ key }) => key)] as const;

function askAttributes() {
  const asked = { category_id: categoryIds.bags, page: 1, per_page: 100 };
  return together(getSizeList(asked), getColorList(asked), getMaterialListTrade(asked));
}

const wholeYuan = (fen?: number) => (fen === undefined ? '' : String(Math.round(fen / 100)));

/** The record as the drawer marks it; of what `known` has marked the names are kept. */
function selectionOf(record: TradeFilterRecord, known: FilterSelection): FilterSelection {
  const selection: FilterSelection = { price: [wholeYuan(record.peer_price_start), wholeYuan(record.peer_price_end)] };
  for (const key of choices) {
    const id = record[key];
    const held = known[key] as FilterOption | null | undefined;
    if (id) selection[key] = held?.id === id ? held : { id, name: '', ...(key === 'brand_id' && { brand_id: id }) };
  }
  return selection;
}

function recordOf({ price, ...result }: FilterDrawerResult): TradeFilterRecord {
  const [peer_price_start, peer_price_end] = Array.isArray(price)
    ? price.map((fen) => fen && Math.min(fen, highestPrice))
    : [];
  const fields = Object.entries({ ...result, peer_price_start, peer_price_end });
  return Object.fromEntries(fields.filter(([, value]) => typeof value === 'number'));
}

/** The drawer that narrows a goods list of the market. */
export function TradeFilter(props: TradeFilterProps) {
  const { visible, record, categoryList, hasAttributes, handleConfirm, onClose } = props;
  const [selected, setSelected] = useState<FilterSelection>({});
  const [wasVisible, setWasVisible] = useState(false);
  const [wasOpened, setWasOpened] = useState(false);
  if (visible !== wasVisible) {
    setWasOpened(true);
    setWasVisible(visible);
    if (visible) setSelected(selectionOf(record, selected));
  }
  const category_id = Number((selected.category_id as FilterOption | null | undefined)?.id) || undefined;
  const isOfBags = hasAttributes && category_id === categoryIds.bags;
  const brands = useRecord({
    ask: hasAttributes && wasOpened ? () => getBrandListAction({ per_page: 100, page: 1, category_id }) : undefined,
    of: [category_id],
    read: ({ data }) => data?.map(({ id, ...brand }) => ({ id, brand_id: id, name: brandName(brand) })),
    isQuiet: true,
  });
  const lists = useRecord({ ask: isOfBags ? askAttributes : undefined, of: [isOfBags], isQuiet: true });
  const brand_id = hasAttributes && (selected.brand_id as FilterOption | null | undefined)?.brand_id;
  const styles = useRecord({
    ask: brand_id ? () => getCtcSeries({ page: 1, per_page: 200, brand_id }) : undefined,
    of: [brand_id],
    read: ({ data }) => data,
    isQuiet: true,
  });
  const shown = (result: FilterDrawerResult) =>
    isOfBags
      ? result
      : omit(
          result,
          attributes.map(({ key }) => key),
        );
  const config: FilterConfig = [
    { title: '类目', key: 'category_id', options: categoryList },
    {
      title: '品牌',
      key: 'brand_id',
      type: 'brand',
      hiddenId: unknownBrand,
      options: hasAttributes ? (brands.data ?? []) : null,
      isAwaited: !isSettled(brands),
    },
    {
      title: '系列',
      key: 'series_id',
      ...(hasAttributes ? { options: styles.data, isAwaited: !isSettled(styles) } : { type: 'series' }),
    },
    { title: '选择成色', key: 'degree', type: 'degree' },
    { title: '同行价区间（元）', key: 'price', type: 'inputRange' },
    ...attributes.map((section, place) => ({
      ...section,
      options: lists.data?.[place]?.data,
      isAwaited: !isSettled(lists),
    })),
  ];
  return (
    <FilterDrawer
      noErpBrand
      visible={visible}
      config={config}
      selected={selected}
      setSelected={(partial) => setSelected((current) => ({ ...current, ...partial }))}
      resetSelected={() => setSelected({})}
      handleConfirm={(result) => handleConfirm(recordOf(shown(result)))}
      handleCancel={onClose}
    />
  );
}
