import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useBossAdmin } from '@/core/account/permission';
import { saleSources } from '@/core/constants';
import { goBack } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { goodsTypeOptions } from '@/erp/common/codes/erpGoodsConstants';
import { makeFilter } from '@/erp/common/filter/makeFilter';
import { useStore } from '@/store/store';
import { hasFilter } from '@/ui/form/hasFilter';
import { Icon } from '@/ui/Icon';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { statisticsRecoveryList, statisticsSaleList, statisticsSaleWayList, workStatistics } from '../api';
import { perspectives } from '../codes';
import { DataCard } from '../figures/DataCard';
import { RankingCard, type RankingColumn } from '../figures/RankingCard';
import { useFigures } from '../figures/useFigures';
import { CustomPageTop } from '../frame/CustomPageTop';
import { DateRange, usePeriod } from '../frame/DateRange';
import type { Period, StatisticsFilter } from '../types';

const otherWays = 7;
const saleWays = [...saleSources.filter(({ id }) => id !== otherWays), { id: 6, name: 'Quor贸易' }].sort(
  (one, other) => one.id - other.id,
);

const OrderFilter6 = makeFilter([
  { title: '商品类型', key: 'goods_type', options: goodsTypeOptions },
  { title: '类目', key: 'category_id', type: 'category' },
  { title: '品牌', key: 'brand_id', type: 'brand' },
  {
    title: '锁单时间',
    subtitle: '仅对销售数据筛选，其他数据不影响',
    key: ['lock_start_time', 'lock_end_time'],
    type: 'select_time_list',
    options: [
      { id: 'yesterday', name: '昨天' },
      { id: 'today', name: '今天' },
      { id: 'sevenDays', name: '近七天' },
      { id: 'thisWeek', name: '本周' },
      { id: 'lastMonth', name: '上月' },
      { id: 'month', name: '本月' },
    ],
  },
  { title: '销售途径', key: 'order_source', options: saleWays },
]);

const noFilter = {
  brand_id: null,
  category_id: null,
  erp_brand_id: null,
  goods_type: null,
  lock_end_time: null,
  lock_start_time: null,
};

const staff: RankingColumn = { key: 'staff_name', title: '员工' };
const sales: RankingColumn = { key: 'sale_money', title: '销售额 (元)', isMoney: true };
const profit: RankingColumn = { key: 'profit', title: '毛利 (元)', isMoney: true };

/** The figures of a period, and who sold and bought most in it. */
export function ErpStatistic() {
  const params: { period?: Period } | undefined = useRoute().params;
  const [range, setRange] = usePeriod(params?.period);
  const [filterData, setFilter] = useState<StatisticsFilter>(noFilter);
  const [isFiltering, setFiltering] = useState(false);
  const isPersonal = useStore((state) => state.perspective === perspectives.personal);
  const money = useBossAdmin() ? [sales, profit] : [sales];
  const summary = useFigures(workStatistics, {}, range, filterData);
  const choice = { range, filterData };

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <CustomPageTop title="数据分析" goBack={() => goBack(Number.POSITIVE_INFINITY)} />
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.choices}>
          <DateRange period={range} onChange={setRange} />
          <Touch style={styles.filter} onPress={() => setFiltering(true)}>
            {hasFilter(filterData) && <Icon name="funnel" size={26} color={colors.inverse} fill={colors.inverse} />}
            <Text style={styles.filterText}>筛选</Text>
            <Icon name="chevron-down" size={28} color={colors.inverse} />
          </Touch>
        </View>
        <DataCard record={summary} />
        <RankingCard
          {...choice}
          title="销售排行"
          request={statisticsSaleList}
          moreNumber={5}
          column={[staff, { key: 'sale_num', title: '销售量' }, ...money]}
        />
        <RankingCard
          {...choice}
          title="回收排行"
          request={statisticsRecoveryList}
          moreNumber={5}
          column={[
            staff,
            { key: 'recovery_num', title: '回收量' },
            { key: 'recovery_money', title: '回收额 (元)', isMoney: true },
          ]}
        />
        <RankingCard
          {...choice}
          title={isPersonal ? '个人销售途径排行' : '销售途径排行'}
          request={statisticsSaleWayList}
          moreNumber={10}
          column={[{ key: 'order_source', title: '销售途径' }, { key: 'sale_num', title: '销量' }, ...money]}
        />
      </ScrollView>
      <OrderFilter6
        visible={isFiltering}
        handleCancel={() => setFiltering(false)}
        handleConfirm={(result) => {
          setFilter(result);
          setFiltering(false);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: scaleSizeW(48) },
  choices: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: scaleSizeW(32) },
  filter: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6), paddingLeft: scaleSizeW(24) },
  filterText: { ...textStyles.value, color: colors.inverse },
});
