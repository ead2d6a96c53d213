import { StyleSheet, Text, View } from 'react-native';
import { stockStatus } from '@/core/codes/goods';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomView2 } from '@/ui/bottom/BottomView';
import { CheckMark } from '@/ui/form/CheckMark';
import { PagedList } from '@/ui/list/PagedList';
import { useMarks } from '@/ui/list/useMarks';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { type ErpGoodsRecord, workbenchGoodsList } from '../../api';
import { SearchView } from '../../list/SearchView';
import { SortedList, useGoodsSort } from '../../list/SortedList';
import { useSearchedList } from '../../list/useSearchedList';
import { GoodsFilter2 } from '../filters';
import { SelectGoodsItemView } from '../SelectGoodsItemView';
import { useHandBack } from '../useHandBack';

/** The most goods of one form, with those that it holds already. */
const most = 100;

/** Ticks any number of the goods in stock and hands them to the form that asked. */
export default function SelectGoodsListPage({ route }: ScreenProps<'SelectGoodsListPage'>) {
  const { title = '选择商品', w_id, request_params, callback, ...given } = route.params ?? {};
  const { goods_w_ids = [], filter_goods_id = [] } = given;
  const handBack = useHandBack(callback);
  const sort = useGoodsSort();
  const { pager, search, drawer } = useSearchedList<ErpGoodsRecord>({
    ask: (paging, filter, keyword) =>
      workbenchGoodsList({
        ...paging,
        goods_status: stockStatus.sellableAndLocked,
        ...filter,
        ...request_params,
        keyword,
        ...sort.fields,
        w_id: w_id || undefined,
        filter_goods_id: filter_goods_id.join() || undefined,
      }),
    keep: ({ stock_code }) => !w_id || !goods_w_ids.includes(`${stock_code}-${w_id}`),
  });

  const { rows } = pager;
  const marks = useMarks(pager);
  const ticked = rows.filter(({ id }) => marks.has(id));
  const isAll = rows.length > 0 && ticked.length === rows.length;

  const hasRoom = (count: number) => {
    const fits = goods_w_ids.length + count <= most;
    if (!fits) ToastBox.show('移库商品超出100个上限');
    return fits;
  };
  const toggle = (id: number) => {
    if (marks.has(id) || hasRoom(ticked.length + 1)) marks.toggleItem(id);
  };
  const toggleAll = () => {
    if (isAll || hasRoom(rows.length)) marks.setValue(isAll ? [] : rows.map(({ id }) => id));
  };
  const confirm = () => (ticked.length > 0 ? handBack(ticked) : ToastBox.show('请选择商品'));

  return (
    <PageFrame title={title}>
      <SearchView {...search} placeholder="搜索商品" />
      <SortedList sort={sort} onSorted={pager.reload}>
        <PagedList
          recycles
          pager={pager}
          renderItem={({ item }) => (
            <SelectGoodsItemView item={item} isChecked={marks.has(item.id)} onTapCheck={() => toggle(item.id)} />
          )}
        />
      </SortedList>
      <BottomView2
        visible={!sort.isOpen}
        child={
          <View style={styles.bar}>
            <Touch accessibilityRole="checkbox" aria-checked={isAll} style={styles.all} onPress={toggleAll}>
              <CheckMark isChecked={isAll} />
              <Text style={styles.text}>全选</Text>
            </Touch>
            <Text style={styles.text}>
              已选<Text style={styles.count}>{ticked.length}</Text>条
            </Text>
            <MainButton title="确认选择" style={styles.button} onPress={confirm} />
          </View>
        }
      />
      <GoodsFilter2 {...drawer} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  all: { height: scaleSizeW(84), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  text: textStyles.value,
  count: { color: colors.accent, fontWeight: 'bold' },
  button: { width: scaleSizeW(260), height: scaleSizeW(84), marginLeft: 'auto' },
});
