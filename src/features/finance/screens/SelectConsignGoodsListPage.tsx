/*
 * Lets the user mark several consignment lines of one customer and hands the marked rows back to
 * the page that asked for them. `useSearchedList` loads the rows for the keyword and filter, and
 * leaves out goods named in `goods_ids`. Marks are kept as row objects in `marked`; `chosen`
 * narrows them to rows still in the list, and the count, the select-all box and the confirm button
 * all work from `chosen`. `handBack` wraps the route's `callback` and is called only with at least
 * one row.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { cardStyles, NumberLine } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { textStyles } from '@/ui/theme';
import { consignPaymentList } from '../api';
import { MoneyFilter2 } from '../filters';
import { DueTag } from '../labels';
import { ConsignGoods, ConsignSum } from '../settlement/cards';
import { type ConsignSettleRecord, paymentStatus } from '../types';

/** Chooses further lines of one customer for the settlement form. */
export default function SelectConsignGoodsListPage({ route }: ScreenProps<'SelectConsignGoodsListPage'>) {
  // Every param may be missing. `goods_ids` falls back to an empty array so that `keep` can call
  // `includes` on it and then drops nothing.
  const { c_id, goods_ids = [], callback, selectData } = route.params ?? {};
  const handBack = useHandBack(callback);
  const [canSeeCost] = usePermission('is_show_cost');
  // Holds the row objects themselves, and `includes` compares them by identity: an equal row in a
  // new object counts as unmarked.
  const [marked, setMarked] = useState<ConsignSettleRecord[]>([]);
  // `status` and `c_id` come after the filter, so no filter choice can widen the list to another
  // customer. `goods_ids` isn't part of the request; `keep` tests the rows instead. It goes by
  // goods and not by order: with `goods_ids` [7], each line with `goods_id` 7 is dropped, whatever
  // its `order_no`.
  const { pager, search, drawer } = useSearchedList<ConsignSettleRecord>({
    idOf: ({ order_no }) => order_no,
    keep: ({ goods_id }) => !goods_ids.includes(goods_id),
    ask: (paging, filter, keyword = '') => consignPaymentList({ ...paging, ...filter, keyword, status: 1, c_id }),
  });
  // A reload brings new rows, and so drops the marks.
  const chosen = pager.rows.filter((row) => marked.includes(row));
  // The first test keeps the box unticked on an empty list, where 0 === 0 would otherwise count as
  // all. "All" means the rows loaded so far: 20 chosen of 20 gives true, but once `pager.rows`
  // holds 40 the same 20 give false.
  const hasAll = chosen.length > 0 && chosen.length === pager.rows.length;
  // Builds the new marks from `chosen`, not from `marked`, so marks on rows that have left the
  // list are cleared away at the next tap. The order of tapping is lost: `chosen` is filtered from
  // `pager.rows` and so follows the list.
  const toggle = (row: ConsignSettleRecord) =>
    setMarked(chosen.includes(row) ? chosen.filter((other) => other !== row) : [...chosen, row]);

  // A tap changes `marked` but not the rows, so the list gets `marked` as `extraData` to know that
  // its items must be drawn again. Select-all sets the marks to the loaded rows, or to none when
  // all are chosen. Confirming with nothing chosen shows a toast and stays on the page.
  return (
    <PageFrame title="选择结款商品">
      <SearchView {...search} placeholder="商品名称、编码" />
      <PagedList
        pager={pager}
        extraData={marked}
        renderItem={({ item }) => (
          <Touch
            accessibilityRole="checkbox"
            aria-checked={marked.includes(item)}
            style={cardStyles.card}
            onPress={() => toggle(item)}
          >
            <NumberLine label="编码:" number={item.goods_code || item.goods_stock_code}>
              <DueTag isDue={item.status === paymentStatus.due} verb="打款" />
            </NumberLine>
            <View style={styles.row}>
              <CheckMark isChecked={marked.includes(item)} />
              <View style={styles.wide}>
                <ConsignGoods item={item} canSeeCost={canSeeCost} place="picker" />
              </View>
            </View>
            <ConsignSum isDue item={item} />
          </Touch>
        )}
      />
      <BottomBar style={styles.row}>
        <Touch
          accessibilityRole="checkbox"
          aria-checked={hasAll}
          hitSlop={scaleSizeW(20)}
          style={cardStyles.line}
          onPress={() => setMarked(hasAll ? [] : pager.rows)}
        >
          <CheckMark isChecked={hasAll} />
          <Text style={textStyles.value}>全选</Text>
        </Touch>
        <Text style={[textStyles.caption, styles.wide]}>已选{chosen.length}条</Text>
        <MainButton
          title="确认选择"
          style={styles.confirm}
          onPress={() => (chosen.length > 0 ? handBack(chosen) : ToastBox.show('请选择商品'))}
        />
      </BottomBar>
      <MoneyFilter2 {...drawer} selectData={selectData} />
    </PageFrame>
  );
}

/**
 * `wide` takes the width that is left: beside the check mark it stretches the goods block, and in
 * the bottom bar it pushes the confirm button to the far edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  wide: { flex: 1 },
  confirm: { width: scaleSizeW(260) },
});
