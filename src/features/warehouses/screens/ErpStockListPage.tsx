import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { getStockList, type Warehouse } from '@/erp/common/api';
import { cardStyles, OpeningCard } from '@/erp/common/list/cardParts';
import { SearchView2 } from '@/erp/common/list/SearchView';
import { TabView2 } from '@/erp/common/list/TabView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';

const tabs = ['已启用', '已停用'];
const defaultWarehouse = 1;

/** The shop's warehouses with their figures; a tap opens the goods of one. */
export default function ErpStockListPage() {
  const page = usePage();
  const [canMove] = usePermission('warehouse_move');
  const [tab, setTab] = useState(0);
  const { pager, search } = useSearchedList<Warehouse>({
    focus: 'quiet',
    ask: (paging, _, keyword) => getStockList({ ...paging, status: tab ? 2 : 1, keyword }),
  });

  const changeTab = (index: number) => {
    setTab(index);
    pager.reload();
  };
  const edit = (stockId?: number) =>
    stockId === defaultWarehouse
      ? ToastBox.show('默认仓库，不可编辑、删除')
      : skipPage(page, 'ErpBuildStockPage', { stockId, callback: () => pager.reload() });

  return (
    <PageFrame
      title="仓库管理"
      rightTitle="批量移库"
      rightAction={() => (canMove ? skipPage(page, 'ErpMoveGoodsPage') : noPermissionToast())}
    >
      <SearchView2 {...search} placeholder="编码、名称" />
      <TabView2 tabs={tabs} tabIndex={tab} onTap={changeTab} />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <StockItemView
            item={item}
            onTapDetail={() => skipPage(page, 'ErpStockGoodsListPage', { stockId: item.id, title: item.name })}
            onTapEdit={() => edit(item.id)}
            onTapTransit={() => skipPage(page, 'WearhouseTransit', { w_id: item.id, w_name: item.name })}
          />
        )}
      />
      <ButtonBar buttons={[{ title: '+ 新增仓库', onPress: () => edit() }]} />
    </PageFrame>
  );
}

type StockItemProps = { item: Warehouse } & Record<'onTapDetail' | 'onTapEdit' | 'onTapTransit', () => void>;

function StockItemView({ item, onTapDetail, onTapEdit, onTapTransit }: StockItemProps) {
  const isDefault = item.id === defaultWarehouse;
  const counter = (label: string, value?: number, onPress?: () => void) => (
    <Touch label={`${item.name}${label} ${value ?? 0}`} style={styles.counter} onPress={onPress ?? onTapDetail}>
      <Text style={[textStyles.title, onPress && styles.blue]}>{value ?? 0}</Text>
      <Text style={[textStyles.caption, onPress && styles.blue]}>{label}</Text>
    </Touch>
  );
  return (
    <OpeningCard onPress={onTapDetail}>
      <View style={cardStyles.line}>
        <Icon name="warehouse" size={36} color={colors.accent} />
        <Text numberOfLines={1} style={[textStyles.title, styles.wide]}>
          {item.name}
        </Text>
        <Tag text={item.code} tone={isDefault ? 'accent' : 'grey'} />
      </View>
      <View style={cardStyles.foot}>
        {counter('库存数', item.goods_count)}
        {counter('在途数', item.on_way_num, onTapTransit)}
        {counter('本月入库', item.month_in_num)}
        {counter('本月出库', item.month_out_num)}
      </View>
      <View style={cardStyles.line}>
        <Text numberOfLines={2} style={[textStyles.caption, styles.wide]}>
          备注：{item.memo || '无'}
        </Text>
        <Text style={textStyles.caption}>可见员工：{isDefault ? '所有人' : (item.staff_count ?? 0)}</Text>
      </View>
      <View style={cardStyles.end}>
        <MainButton isSmall kind="outlined" title="详情" onPress={onTapDetail} />
        <MainButton isSmall kind="outlined" title="编辑" onPress={onTapEdit} />
      </View>
    </OpeningCard>
  );
}

const styles = StyleSheet.create({
  wide: { flex: 1 },
  counter: { flex: 1, alignItems: 'center', gap: scaleSizeW(4) },
  blue: { color: colors.accent },
});
