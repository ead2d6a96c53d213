import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import type { SettlePriceField } from '@/erp/common/codes/types';
import { TabView, TabView2 } from '@/erp/common/list/TabView';
import { usePriceBases } from '@/erp/common/usePriceBases';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { type StateTab, tabLabel } from '../rules';
import type { Counts } from '../types';

interface StateTabsProps {
  tabs: readonly StateTab[];
  tabIndex: number;
  counts?: Counts;
  onTap: (index: number) => void;
}

/** Tabs with their counts; they scroll sideways when they don't fit. */
export function StateTabs({ tabs, counts, ...props }: StateTabsProps) {
  const labels = tabs.map((tab) => tabLabel(tab, counts));
  const Tabs = tabs.length > 5 || labels.join('').length > 25 ? TabView : TabView2;
  return <Tabs {...props} tabs={labels} />;
}

type Button = ComponentProps<typeof MainButton>;

const wide = (button: Button, index: number) => <MainButton key={index} {...button} style={styles.wide} />;

interface TotalBarProps extends Pick<ComponentProps<typeof Price>, 'format'> {
  count: number;
  fen: number;
  buttons: Button[];
}

/** Below a form of goods: how many they are, what they come to, and the way on. */
export const TotalBar = ({ count, buttons, ...total }: TotalBarProps) => (
  <BottomBar style={styles.total}>
    <View style={styles.sums}>
      <Text style={textStyles.label}>共 {count} 件</Text>
      <Text style={textStyles.label}>
        合计 <Price {...total} size={36} />
      </Text>
    </View>
    <View style={styles.row}>{buttons.map(wide)}</View>
  </BottomBar>
);

export const NoticeBand = ({ text }: { text: string }) => (
  <View style={styles.notice}>
    <Icon name="info" size={28} color={colors.warning} />
    <Text style={styles.noticeText}>{text}</Text>
  </View>
);

export function BasisChips({ value, onChoose }: { value?: string; onChoose: (field: SettlePriceField) => void }) {
  const { bases } = usePriceBases();
  return (
    <View style={styles.row}>
      {bases.map(({ id, name }) => (
        <Chip
          key={id}
          role="radio"
          text={name}
          isChosen={id === value}
          style={styles.wide}
          onPress={() => onChoose(id)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(16) },
  wide: { flex: 1 },
  total: { gap: scaleSizeW(14) },
  sums: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.warningSoft,
  },
  noticeText: { ...textStyles.caption, flex: 1, color: colors.warning },
});
