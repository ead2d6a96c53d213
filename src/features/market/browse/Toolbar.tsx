import { omit } from 'es-toolkit/object/omit';
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { scaleSizeW } from '@/core/screen';
import { FilterButton } from '@/ui/form/FilterButton';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { TabLayout } from '@/ui/tabs/TabLayout';
import { colors, textStyles } from '@/ui/theme';
import { type MarketChoice, type MarketListState, type Sort, sortOptions } from '../shared/useMarketList';
import type { TradeFilterRecord } from '../types';

interface ToolbarProps {
  list: MarketListState;
  onChoose: (change: Partial<MarketChoice>) => void;
  /** Opens the filter drawer with these conditions. */
  onFilter: (start: TradeFilterRecord) => void;
  /** Opens the menu of orders; without it a switch sorts, and the chosen tab, tapped again, keeps the filter. */
  onSort?: () => void;
  isSorting: boolean;
}

/** The category tabs of a market list, and how its goods are sorted and narrowed. */
export function Toolbar({ list, onChoose, onFilter, onSort, isSorting }: ToolbarProps) {
  const { filter, sort, isShops } = list;
  const tabs = [{ id: 0, name: '全部' }, ...list.categories];
  const chooseTab = (index: number) => {
    const category_id = tabs[index]?.id || undefined;
    if (!onSort && category_id === filter.category_id) onChoose({});
    else onChoose({ filter: category_id ? { category_id } : {} });
  };
  return (
    <>
      {TabLayout(tabs, filter.category_id ?? 0, chooseTab)}
      {!isShops && (
        <View style={styles.row}>
          {onSort ? (
            <Control
              title={sortOptions.find(({ value }) => value === sort)?.title}
              isSet={sort !== ''}
              isOpen={isSorting}
              onPress={onSort}
            />
          ) : (
            <SortSwitch sort={sort} onChange={(value) => onChoose({ sort: value })} />
          )}
          {/* This category has no brands. */}
          {onSort && filter.category_id !== categoryIds.other && (
            <Control
              title="品牌筛选"
              isSet={Boolean(filter.brand_id)}
              onPress={() => onFilter({ ...filter, category_id: filter.category_id ?? categoryIds.bags })}
            />
          )}
          <FilterButton
            filter={omit(filter, ['category_id'])}
            style={styles.control}
            onPress={() => onFilter(filter)}
          />
        </View>
      )}
    </>
  );
}

const priceOrders = {
  '': ['价格排序', 'arrow-up-down'],
  asc: ['价格升序', 'arrow-up'],
  desc: ['价格降序', 'arrow-down'],
} as const;

function SortSwitch({ sort, onChange }: { sort: Sort; onChange: (sort: Sort) => void }) {
  const [title, icon] = priceOrders[sort];
  const colorOf = (isSet: boolean) => (isSet ? colors.accent : colors.text);
  return (
    <>
      <Touch style={styles.control} onPress={() => onChange('')}>
        <Text style={[textStyles.value, { color: colorOf(!sort) }]}>默认排序</Text>
      </Touch>
      <Touch repeats style={styles.control} onPress={() => onChange(sort === 'asc' ? 'desc' : 'asc')}>
        <Text style={[textStyles.value, { color: colorOf(sort !== '') }]}>{title}</Text>
        <Icon name={icon} size={28} color={colorOf(sort !== '')} />
      </Touch>
    </>
  );
}

interface ControlProps {
  title?: string;
  isSet: boolean;
  isOpen?: boolean;
  onPress: () => void;
}

function Control({ title, isSet, isOpen, onPress }: ControlProps) {
  const color = isSet || isOpen ? colors.accent : colors.text;
  return (
    <Touch style={styles.control} onPress={onPress}>
      <Text style={[textStyles.value, { color }]}>{title}</Text>
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={28} color={color} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  control: {
    flex: 1,
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
  },
});
