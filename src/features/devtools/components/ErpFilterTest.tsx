/*
 * Tries out the filter drawer with many kinds of sections and prints the confirmed result as JSON.
 * The drawer keeps its own selection, and this component reaches into it through a ref: the
 * category tabs and the quick periods call `setSelected` to change it from outside. The quick
 * period lives here and goes to the drawer as a prop, from which the section list is built.
 * Confirming stores the result and closes the drawer, while cancelling only closes it.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { getLastDay, getToday } from '@/core/format/date';
import { scaleSizeW } from '@/core/screen';
import { goodsTypeOptions } from '@/erp/common/codes/erpGoodsConstants';
import { type FilterRef, makeFilter } from '@/erp/common/filter/makeFilter';
import type { FilterDrawerResult, FilterOption } from '@/erp/common/filter/types';
import { SearchView3 } from '@/erp/common/list/SearchView';
import { TabView } from '@/erp/common/list/TabView';
import { textStyles } from '@/ui/theme';

/**
 * The extra props that `GoodsFilter` takes besides its usual ones; the function that builds the
 * sections reads them for the sales period.
 */
interface Period {
  quick?: FilterOption | null;
  onQuick: (option: FilterOption) => void;
  onDay: (change: { value: string; type: 'start' | 'end' }) => void;
}

/** All kinds of sections. */
const GoodsFilter = makeFilter<Period>(
  ({ quick, onQuick, onDay }) => [
    { title: '商品类型', key: 'goods_type', options: goodsTypeOptions },
    { title: '类目', key: 'category_id', type: 'category' },
    { title: '品牌', key: 'brand_id', type: 'brand' },
    { title: '系列', key: 'series_id', type: 'series' },
    { title: '成色', key: 'degree', type: 'degree' },
    { title: '零售价', key: 'retail_price', type: 'inputRange' },
    {
      title: '入库时间',
      key: ['start_time', 'end_time'],
      type: 'select_time_list',
      subtitle: '默认近一年',
      options: [
        { id: 'yesterday', name: '昨天' },
        { id: 'today', name: '今天' },
        { id: 'sevenDays', name: '近七天' },
        { id: 'thisWeek', name: '本周' },
        { id: 'lastMonth', name: '上月' },
        { id: 'month', name: '本月' },
      ],
    },
    {
      title: '销售时间',
      key: ['sales_time_start', 'sales_time_end'],
      type: 'dateRange',
      options: [
        { id: 0, name: '今天' },
        { id: 6, name: '近七天' },
      ],
      op_value: quick,
      onOptionChange: onQuick,
      onChange: onDay,
    },
    { title: '商品位置', key: 'position_id', type: 'staff', staffTitle: '选择位置' },
    { title: '回收人员', key: 'staff_ids', type: 'staff', staffTitle: '选择回收人员' },
    { title: '寄卖客户', key: 'shop_id', type: 'staff', staffTitle: '选择客户' },
    { title: '渠道店铺', key: 'sub_shop_id', type: 'shopList' },
    { title: '开单人员', key: 'staff_id', type: 'shopStaffList' },
  ],
  { boolShopList: true },
);

/**
 * Each entry also serves as the option handed to the drawer, so it needs both `id` and `name`.
 */
const tabs = [
  { id: 0, name: '全部' },
  { id: categoryIds.bags, name: '箱包' },
  { id: categoryIds.watches, name: '腕表' },
  { id: categoryIds.jewellery, name: '首饰' },
];

/** The drawer under a search bar and category tabs, and what it hands back. */
export function ErpFilterTest() {
  const filter = useRef<FilterRef>(null);
  const [isOpen, setIsOpen] = useState(false);
  const [tab, setTab] = useState(0);
  const [text, setText] = useState('');
  // Null once a day has been picked by hand or the drawer was reset, so no quick period is marked
  // then.
  const [quick, setQuick] = useState<FilterOption | null>();
  const [result, setResult] = useState<FilterDrawerResult>();

  const chooseTab = (index: number) => {
    setTab(index);
    // Passes the whole option, not just its id, under the key of the drawer's category section.
    filter.current?.setSelected({ category_id: tabs[index] });
  };
  const chooseQuick = (option: FilterOption) => {
    setQuick(option);
    // The option's id is the number of days to go back: 0 for today alone, 6 for the seven days
    // that end today. Both ends are set together, so no half of an older period remains.
    filter.current?.setSelected({ sales_time_start: getLastDay(Number(option.id)), sales_time_end: getToday() });
  };
  return (
    <>
      <SearchView3
        value={text}
        placeholder="搜索商品"
        onChangeText={setText}
        onTapClear={() => setText('')}
        onTapFilter={() => setIsOpen(true)}
      />
      <TabView tabs={tabs.map(({ name }) => name)} tabIndex={tab} onTap={chooseTab} />
      <ScrollView contentContainerStyle={styles.result}>
        <Text style={styles.text}>{result ? JSON.stringify(result, null, 2) : '点“筛选”打开抽屉'}</Text>
      </ScrollView>
      <GoodsFilter
        ref={filter}
        visible={isOpen}
        quick={quick}
        onQuick={chooseQuick}
        onDay={({ value, type }) => {
          // A day picked by hand no longer matches the quick period, so its mark goes.
          setQuick(null);
          // `type` completes the field name: 'start' gives `sales_time_start`, and the other end
          // keeps its value.
          filter.current?.setSelected({ [`sales_time_${type}`]: value });
        }}
        handleConfirm={(next) => {
          // Only a confirmed selection is printed; until the first one, a hint stands in its
          // place.
          setResult(next);
          setIsOpen(false);
        }}
        handleCancel={() => setIsOpen(false)}
        handleReset={() => setQuick(null)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  result: { padding: scaleSizeW(28) },
  text: { ...textStyles.label, lineHeight: scaleSizeW(42) },
});
