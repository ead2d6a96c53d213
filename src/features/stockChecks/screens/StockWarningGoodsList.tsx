import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { isHiddenPrice, numberToTenThousands, toThousands } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { degreeObj } from '@/erp/common/codes/erpGoodsConstants';
import { type FilterRef, makeFilter } from '@/erp/common/filter/makeFilter';
import { CountStrip } from '@/erp/common/goodsList/CountStrip';
import { allCategories, goodsSections as sections } from '@/erp/common/goodsList/filters';
import { Caption, cardStyles, GoodsBlock } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView } from '@/erp/common/list/TabView';
import { useCounts } from '@/erp/common/list/useCounts';
import { GoodsListSort } from '@/features/goods/shared/GoodsListSort';
import { useGoodsList } from '@/features/goods/shared/useGoodsList';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { erpWarningGoodsList, type WarningTotals } from '../api';
import type { Named, StagnantGoods } from '../types';

const FilterStockWarning = makeFilter<{ categories: Named[] }>(
  ({ categories }) => [
    sections.stockType,
    sections.type,
    sections.source,
    { ...sections.category, options: categories },
    sections.brand,
    sections.degree,
    ...sections.prices,
    { title: '回收人员', key: 'staff_id', type: 'staff' },
    sections.paid,
  ],
  { start: { category_id: allCategories } },
);

function costText(fen = 0) {
  const yuan = Math.trunc(fen / 100);
  return yuan < 10_000 ? toThousands(yuan) : numberToTenThousands(yuan);
}

/** The goods that one alert catches. */
export default function StockWarningGoodsList({ route }: ScreenProps<'StockWarningGoodsList'>) {
  const { records_id, reminder_days = '', category_list = [] } = route.params ?? {};
  const page = usePage();
  const categories = [allCategories, ...category_list];
  const drawer = useRef<FilterRef>(null);
  const [canSeeCost] = usePermission('is_show_cost');
  const [totals, recount] = useCounts<WarningTotals>();
  const list = useGoodsList({
    ask: (paging, { category_id, ...conditions }) => {
      const call = erpWarningGoodsList({ ...conditions, category_id: category_id || undefined, records_id, ...paging });
      recount(call);
      return call;
    },
  });
  const { pager } = list;
  // The tabs show the category, and the filter's button whether anything else narrows the list.
  const { category_id, ...filter } = list.search.filter;
  useComeBack(() => void pager.refresh());

  const chooseTab = (index: number) => {
    const chosen = categories[index] ?? allCategories;
    list.setFilter(({ brand_id, erp_brand_id, ...others }) => ({ ...others, category_id: chosen.id }));
    drawer.current?.setSelected({ category_id: chosen, brand_id: null });
    list.restart();
  };

  return (
    <PageFrame title={`${reminder_days}日店铺预警商品`}>
      <CountStrip
        counts={totals}
        cells={[
          ['商品总数量', toThousands(totals?.stock_num ?? 0)],
          canSeeCost && ['商品总成本', costText(totals?.sum_cost_price)],
        ]}
      />
      <SearchView {...list.search} filter={filter} placeholder="编码、商品名、客户名、内码" />
      <TabView
        tabs={categories.map(({ name }) => name)}
        tabIndex={categories.findIndex(({ id }) => id === Number(category_id ?? 0))}
        onTap={chooseTab}
      />
      <GoodsListSort {...list.sortBar}>
        <PagedList
          recycles
          pager={pager}
          renderItem={({ item }) => (
            <GoodsCard
              item={item}
              canSeeCost={canSeeCost}
              hidePrice={list.hidePrice}
              onPress={() => skipPage(page, 'ErpGoodsDetail', { id: item.id, delGoods: () => pager.drop(item.id) })}
            />
          )}
        />
      </GoodsListSort>
      <FilterStockWarning {...list.drawer} ref={drawer} categories={categories} />
    </PageFrame>
  );
}

const prices = [
  ['成本：', 'cost_price'],
  ['同行：', 'peer_price'],
  ['代理：', 'agent_price'],
  ['零售：', 'retail_price'],
] as const;

interface GoodsCardProps {
  item: StagnantGoods;
  canSeeCost: boolean;
  hidePrice: boolean;
  onPress: () => void;
}

const GoodsCard = ({ item, canSeeCost, hidePrice, onPress }: GoodsCardProps) => (
  <Touch style={cardStyles.card} onPress={onPress}>
    <View style={cardStyles.line}>
      <Caption>入库时间：{item.in_stock_time}</Caption>
      <View style={cardStyles.end}>
        <Icon name="clock" size={28} color={colors.warning} />
        <Text style={styles.stagnant}>{item.stagnant_content}</Text>
      </View>
    </View>
    <GoodsBlock
      pictures={item.front_pic}
      title={item.goods_title}
      badge={!item.available_stock_num && item.locked_stock_num > 0 && <Text style={styles.locked}>库存锁定</Text>}
    >
      <View style={cardStyles.line}>
        <Tag text={item.category?.name} />
        <Tag text={degreeObj[item.degree ?? 0]} tone="grey" />
      </View>
    </GoodsBlock>
    <View style={styles.prices}>
      {prices.slice(canSeeCost ? 0 : 1).map(([label, field]) => (
        <Text key={field} style={styles.price}>
          {label}
          <Text style={field === 'retail_price' ? styles.retail : styles.amount}>
            <Text style={styles.sign}>￥</Text>
            {hidePrice || isHiddenPrice(item[field]) ? '****' : toThousands(Number(item[field] ?? 0) / 100)}
          </Text>
        </Text>
      ))}
    </View>
  </Touch>
);

const styles = StyleSheet.create({
  stagnant: { ...textStyles.caption, color: colors.warning },
  locked: {
    marginTop: 'auto',
    paddingVertical: scaleSizeW(4),
    zIndex: 1,
    backgroundColor: colors.mask,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    textAlign: 'center',
  },
  prices: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(8) },
  price: { ...textStyles.caption, width: '50%' },
  amount: { color: colors.text, fontSize: scaleSizeW(26) },
  retail: { color: colors.price, fontSize: scaleSizeW(26), fontWeight: 'bold' },
  sign: { fontSize: scaleSizeW(22) },
});
