/*
 * Loads the shop's goods positions, lists them, and lets a new one be added. A screen calls
 * usePositions once and hands the same record to both PositionList and AddLocationModal. The list
 * draws from that record and pulls it anew; the dialog changes it in place after a save, so no
 * reload is needed to show the new row. Ids stay unique there: uniqBy keeps the first of two equal
 * ids, so an entry already listed stays as it is.
 */
import { uniqBy } from 'es-toolkit/array/uniqBy';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { type GoodsPosition, goodsLocationList } from '@/erp/common/api';
import { Caption } from '@/erp/common/list/cardParts';
import { scrolledCards } from '@/erp/common/order/DetailFrame';
import { CheckMark } from '@/ui/form/CheckMark';
import { Icon } from '@/ui/Icon';
import { EmptyUrlUi } from '@/ui/list/EmptyUi';
import { PullDown } from '@/ui/list/PullDown';
import { RecordView } from '@/ui/page/RecordView';
import { type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { saveGoodsPosition } from '../api';
import { NameDialog } from '../components/NameDialog';

/**
 * Asks without conditions, so the entry with id 0 may be among the rows; `isRealOnly` is what
 * leaves it out later.
 */
export const usePositions = (focus = false) => useRecord({ ask: () => goodsLocationList({}), blank: [], focus });

interface PositionListProps {
  positions: LoadedRecord<GoodsPosition[]>;
  /** Leaves out the entry for goods without a position. */
  isRealOnly?: boolean;
  /** Undefined: the row has no mark. */
  isChosen?: (position: GoodsPosition) => boolean | undefined;
  /**
   * Draws a chevron at the end of the row; pressing works the same with or without it.
   */
  hasArrows: boolean;
  onPress: (position: GoodsPosition) => void;
}

/** The shop's positions, each with how many goods lie on it. */
export function PositionList({ positions, isRealOnly, isChosen, hasArrows, onPress }: PositionListProps) {
  // Id 0 stands for goods without a position. With ids 0, 1 and 2, `isRealOnly` leaves 1 and 2;
  // without it all three stay. The empty notice below goes by these filtered rows, so a lone entry
  // 0 that is left out counts as an empty list.
  const rows = (positions.data ?? []).filter(({ id }) => id !== 0 || !isRealOnly);
  return (
    <View style={styles.fill}>
      <RecordView record={positions}>
        <ScrollView
          contentContainerStyle={scrolledCards}
          refreshControl={<PullDown refreshing={positions.pulling} onRefresh={positions.pull} />}
        >
          {rows.map((position) => {
            // Three outcomes: true draws a checked mark, false an unchecked one, and undefined
            // none at all. That is why the test below compares with undefined instead of taking
            // false as "no mark".
            const isChecked = isChosen?.(position);
            return (
              <Touch key={position.id} aria-selected={isChecked} style={styles.row} onPress={() => onPress(position)}>
                {isChecked !== undefined && <CheckMark isChecked={isChecked} />}
                <View style={styles.texts}>
                  <Text style={textStyles.title}>{position.name}</Text>
                  <Caption>总计 {position.goods_count ?? 0} 件商品</Caption>
                </View>
                {hasArrows && <Icon name="chevron-right" size={32} color={colors.hint} />}
              </Touch>
            );
          })}
          {rows.length === 0 && EmptyUrlUi()}
        </ScrollView>
      </RecordView>
    </View>
  );
}

/** Creates a position and appends it to the list. */
export const AddLocationModal = ({
  positions,
  onClose,
}: Pick<PositionListProps, 'positions'> & { onClose: () => void }) => (
  <NameDialog
    title="添加商品位置"
    emptyText="请输入位置名称"
    lookIn="商品位置列表"
    save={saveGoodsPosition}
    onSaved={(position) => positions.change((rows) => uniqBy([...rows, position], ({ id }) => id))}
    onClose={onClose}
  />
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  texts: { flex: 1, gap: scaleSizeW(8) },
});
