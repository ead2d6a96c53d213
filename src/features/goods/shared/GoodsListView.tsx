/*
 * Connects the shared goods list to its sort bar and draws its rows. The list brings the pager,
 * the marks, the price flag and the action for opening goods; this view adds only which row layout
 * is current. A screen can fix the layout, which also takes the switch button away.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { scaleSizeW } from '@/core/screen';
import type { ErpGoodsRecord } from '@/erp/common/api';
import { GoodsCard, GoodsLine, type GoodsRowProps, GoodsTile } from '@/erp/common/goodsList/GoodsRows';
import { PagedList } from '@/ui/list/PagedList';
import { GoodsListSort } from './GoodsListSort';
import type { GoodsList } from './useGoodsList';

interface GoodsListViewProps {
  list: GoodsList;
  /** A tap chooses a row and doesn't open it. */
  isSelecting: boolean;
  /** The one look of the rows; left out, the user switches between three. */
  Row?: (props: GoodsRowProps) => ReactNode;
  /** Below each row, inside its card. */
  renderFooter?: (goods: ErpGoodsRecord, isNarrow: boolean) => ReactNode;
}

/**
 * The order is the cycle of the layout button: card, tile, line, then card again, as (2 + 1) % 3
 * is 0.
 */
const templates = [GoodsCard, GoodsTile, GoodsLine];

/** The rows of `useGoodsList` under their sort bar. */
export function GoodsListView({ list, isSelecting, Row: FixedRow, renderFooter }: GoodsListViewProps) {
  const { pager, sortBar, selection, hidePrice, open } = list;
  const [canSeeCost] = usePermission('is_show_cost');
  const [template, setTemplate] = useState(0);
  // A fixed row wins over the user's choice. The last fallback covers an index without an entry.
  const Row = FixedRow ?? templates[template] ?? GoodsCard;
  const isGrid = Row === GoodsTile;
  // A tap has one meaning at a time: while selecting it toggles the mark, otherwise it opens the
  // goods.
  const press = isSelecting ? ({ id }: ErpGoodsRecord) => selection.toggleItem(id) : open;
  // A new `key` makes React build the list anew at each switch, so the column count is fixed for
  // the life of one list and no row of the old layout is reused. `isChosen` is undefined outside
  // selecting, which rows can tell from false, a row that could be marked but isn't.
  return (
    <GoodsListSort
      {...sortBar}
      onSwitchLayout={FixedRow ? undefined : () => setTemplate((template + 1) % templates.length)}
    >
      <PagedList
        key={template}
        recycles
        pager={pager}
        numColumns={isGrid ? 2 : 1}
        contentContainerStyle={isGrid ? styles.grid : undefined}
        renderItem={({ item }) => (
          <Row
            goods={item}
            hidePrice={hidePrice}
            canSeeCost={canSeeCost}
            isChosen={isSelecting ? selection.has(item.id) : undefined}
            footer={renderFooter?.(item, isGrid)}
            onPress={press}
          />
        )}
      />
    </GoodsListSort>
  );
}

const styles = StyleSheet.create({ grid: { paddingHorizontal: scaleSizeW(14) } });
