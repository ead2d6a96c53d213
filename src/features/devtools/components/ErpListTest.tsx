/*
 * Lines up the list widgets on one page: search bars, tab bars, count badges, footers, folding
 * text and a sort panel. The search bars share one text and the two plain tab bars one index, so
 * acting on one shows in its siblings. The sort button toggles the panel, and a choice there
 * updates the button's label and closes the panel.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ExpandLineText } from '@/erp/common/list/ExpandLineText';
import { GoodsNumView } from '@/erp/common/list/GoodsNumView';
import { SearchView, SearchView2, SearchView3, SearchView4, SearchView5 } from '@/erp/common/list/SearchView';
import { SortView } from '@/erp/common/list/SortView';
import { TabView, TabView2, TabView3 } from '@/erp/common/list/TabView';
import { FlatFooterView1, FlatFooterView2 } from '@/ui/list/FlatFooterView';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/**
 * Seven labels for the first tab bar; the second takes the first four, so indexes 0 to 3 mean the
 * same in both.
 */
const states = ['全部', '待付款', '待发货', '已发货', '已关闭', '售后中', '售后完成'];
/**
 * The ids do not follow the order: 已上架 stands second but has id 2. The selection is therefore kept
 * as an id, not as a position.
 */
const shelves = [
  { id: 0, name: '全部' },
  { id: 2, name: '已上架' },
  { id: 1, name: '未上架' },
];
const sorts = ['最新入库', '最早入库', '最新创建', '最早创建'];
/**
 * Long enough to need folding at two lines. Its first 11 characters, 客户要求送货前电话联系, end just before
 * the first comma and serve as the short text.
 */
const remark =
  '客户要求送货前电话联系，周一至周五仅上午在店；商品需附专柜小票与防尘袋，若包装破损请先拍照留存，再与开单员工确认是否继续发货。';

/** Search bars, tabs, counts, footers, the sort panel and the text that unfolds. */
export function ErpListTest() {
  const [text, setText] = useState('');
  const [tab, setTab] = useState(1);
  // An id from shelves, so the page starts on 已上架.
  const [shelf, setShelf] = useState(2);
  // Holds the label itself, which must match an entry of sorts for the panel to find the selected
  // one.
  const [sort, setSort] = useState('最新入库');
  const [isSorting, setIsSorting] = useState(false);
  // Spread into each search bar, so typing, clearing or the sample scan code in one changes the
  // text in all of them.
  const search = {
    value: text,
    onChangeText: setText,
    onTapSearch: () => ToastBox.show(`搜索：${text}`),
    onTapClear: () => setText(''),
    onTapFilter: () => ToastBox.show('筛选'),
  };
  return (
    <View style={styles.page}>
      <SearchView {...search} onTapScan={() => setText('VQ100100')} />
      <SearchView {...search} hideScan />
      <SearchView2 {...search} placeholder="员工搜索" />
      <SearchView3 {...search} placeholder="客户搜索" />
      <SearchView4 {...search} />
      <SearchView5 {...search} placeholder="搜索商品" />
      <TabView tabs={states} tabIndex={tab} onTap={setTab} />
      <TabView2 tabs={states.slice(0, 4)} tabIndex={tab} onTap={setTab} />
      <TabView3 tabs={shelves} tabIndex={shelf} tabNum={[0, 128, 6]} onTap={({ id }) => setShelf(id)} />
      <View style={styles.body}>
        <Touch style={styles.sort} onPress={() => setIsSorting(!isSorting)}>
          <Text>{sort}</Text>
        </Touch>
        <View style={styles.list}>
          <View style={styles.card}>
            <View style={styles.row}>
              <Text>3 件商品</Text>
              <GoodsNumView num={3} />
            </View>
            <View style={styles.row}>
              <Text>120 件商品</Text>
              <GoodsNumView num={120} />
            </View>
          </View>
          <View style={styles.card}>
            <ExpandLineText numberOfLines={2}>{remark}</ExpandLineText>
            <ExpandLineText>{remark.slice(0, 11)}</ExpandLineText>
          </View>
          <FlatFooterView2 />
          <FlatFooterView1 />
          <SortView
            visible={isSorting}
            listData={sorts}
            sortSel={sort}
            onTapSe={(next) => {
              // Choosing closes the panel as well; onTapHide closes it and leaves the sort as it
              // was.
              setSort(next);
              setIsSorting(false);
            }}
            onTapHide={() => setIsSorting(false)}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: scaleSizeW(8) },
  body: { flex: 1 },
  sort: {
    height: scaleSizeW(80),
    justifyContent: 'center',
    paddingHorizontal: scaleSizeW(28),
    backgroundColor: colors.card,
  },
  list: { flex: 1, gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { gap: scaleSizeW(20), padding: scaleSizeW(28), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  row: { flexDirection: 'row', alignItems: 'center' },
});
