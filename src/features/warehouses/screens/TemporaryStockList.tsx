/*
 * Shows the temporary warehouses as a searchable grid of two columns. It has two uses, set by
 * page_type: as a picker, a press marks a tile and the bottom button passes the marked warehouse
 * to the callback; otherwise a press opens its goods list and the button adds a new one. Adding
 * and deleting change the loaded rows directly, without fetching the list again.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { FigureRow } from '@/erp/common/list/FigureRow';
import { SearchView2 } from '@/erp/common/list/SearchView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { CheckMark } from '@/ui/form/CheckMark';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { useMarks } from '@/ui/list/useMarks';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { delTemporaryStock, saveTemporaryStock, temporaryStockList } from '../api';
import { NameDialog } from '../components/NameDialog';
import type { TemporaryWarehouse } from '../types';

/** The shop's temporary warehouses, to open one or to choose one. */
export default function TemporaryStockList({ route }: ScreenProps<'TemporaryStockList'>) {
  // With goBack left out or true, confirm leaves this page open after the callback; an explicit
  // false makes it close the page.
  const { page_type, confirmTitle = '确认', callback, goBack } = route.params ?? {};
  const isPicker = page_type === 'select';
  const page = usePage();
  const [isAdding, setIsAdding] = useState(false);
  const { pager, search } = useSearchedList<TemporaryWarehouse>({
    perPage: 20,
    distance: 0.1,
    focus: 'quiet',
    failed: 'again',
    // The second argument, the filter conditions, is ignored: paging and the keyword are all that
    // this list sends.
    ask: (paging, _, keyword) => temporaryStockList({ ...paging, keyword }),
  });
  // Used by the picker alone. Each press replaces the whole set with one id, so no more than one
  // warehouse is marked.
  const marks = useMarks(pager);

  const send = useSendOnce();
  // The row is dropped in onDone and not on the press, so it stays in the grid while the request
  // is under way.
  const remove = (id: number) =>
    send({ call: () => delTemporaryStock({ id, loading: true }), isHarmless: true, onDone: () => pager.drop(id) });
  // The goods list knows the warehouse by other parameter names: id travels as
  // temporary_warehouse_id and name as its page title.
  const open = ({ id, name, settlement_field }: TemporaryWarehouse) =>
    skipPage(page, 'TemporaryGoodsList', { page_title: name, settlement_field, temporary_warehouse_id: id });
  const confirm = () => {
    // The callback needs the whole warehouse and not just its id, so the mark is looked up among
    // the loaded rows. A marked warehouse that is no longer among them, after a new search for
    // instance, counts as not chosen and leads to the toast.
    const chosen = pager.rows.find(({ id }) => marks.has(id));
    if (!chosen) return ToastBox.show('请选择临时仓');
    // The callback receives its warehouse before the page may close.
    callback?.(chosen);
    if (goBack === false) closePage(page);
  };

  // The tile is not accessible as a whole, because an accessible parent would merge its children
  // into one element and a screen reader could not reach the delete button inside. The name dialog
  // is mounted just while adding, so each opening starts afresh, and a saved warehouse is put in
  // front of the rows.
  return (
    <PageFrame title="临时仓">
      <SearchView2 {...search} placeholder="临时仓名称、编号搜索" />
      <PagedList
        pager={pager}
        numColumns={2}
        contentContainerStyle={styles.grid}
        renderItem={({ item }) => (
          <Touch
            accessible={false}
            accessibilityRole="none"
            style={styles.tile}
            onPress={() => (isPicker ? marks.setValue([item.id]) : open(item))}
          >
            <View style={cardStyles.line}>
              {isPicker && <CheckMark isChecked={marks.has(item.id)} />}
              <Text numberOfLines={1} style={styles.name}>
                {item.name}
              </Text>
            </View>
            <Caption>编号：{item.code}</Caption>
            <FigureRow
              figures={[
                ['商品总数', item.goods_stock_num],
                ['售出数', item.sale_num],
              ]}
            />
            <Caption>创建人：{item.staff_name}</Caption>
            <View style={cardStyles.line}>
              <Text numberOfLines={1} style={styles.time}>
                {item.created_at}
              </Text>
              <Touch
                label={`删除${item.name}`}
                hitSlop={scaleSizeW(24)}
                onPress={() =>
                  askUser({ title: '删除', content: '是否确认删除该临时仓？', handleConfirm: () => remove(item.id) })
                }
              >
                <Icon name="trash" size={32} color={colors.caption} />
              </Touch>
            </View>
          </Touch>
        )}
      />
      <ButtonBar
        buttons={[
          isPicker
            ? { title: confirmTitle, onPress: confirm }
            : { title: '新增临时仓', onPress: () => setIsAdding(true) },
        ]}
      />
      {isAdding && (
        <NameDialog<TemporaryWarehouse>
          title="添加临时仓"
          emptyText="请输入临时仓名称"
          lookIn="临时仓列表"
          save={saveTemporaryStock}
          onSaved={(added) => pager.setRows((rows) => [added, ...rows])}
          onClose={() => setIsAdding(false)}
        />
      )}
    </PageFrame>
  );
}

/**
 * The sideways spacing adds up across two styles: 14 from the grid and 10 from the tile give 24 at
 * the screen's edge, while two neighbouring tiles are 10 + 10 = 20 apart, all before scaling.
 */
const styles = StyleSheet.create({
  grid: { paddingHorizontal: scaleSizeW(14) },
  tile: { ...card, gap: scaleSizeW(12), marginHorizontal: scaleSizeW(10), padding: scaleSizeW(20) },
  name: { ...textStyles.value, flex: 1, fontWeight: 'bold' },
  time: { ...textStyles.caption, flex: 1, fontSize: scaleSizeW(22) },
});
