import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Input } from '@/ui/form/Input';
import { Icon } from '@/ui/Icon';
import { SmallWait } from '@/ui/page/Skeleton';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { Chips } from './Chips';
import { PeriodFields } from './PeriodFields';
import { quickPeriod } from './quickDates';
import { StaffSliderModal } from './StaffSliderModal';
import type { FilterDrawerConfigItem, FilterOption, FilterSelection } from './types';

/** What the drawer hands to a section of any kind. */
export interface SectionProps {
  item: FilterDrawerConfigItem;
  selected: FilterSelection;
  setSelected: (partial: FilterSelection) => void;
  isUnfolded: boolean;
  onUnfold: () => void;
  /** The quick period that is marked. */
  quick?: FilterOption;
  setQuick: (option?: FilterOption) => void;
}

const Title = ({ title, children }: { title: string; children?: ReactNode }) => (
  <View style={styles.head}>
    <Text style={styles.title}>{title}</Text>
    {children}
  </View>
);

const shortCount = 6;

interface ChipRowsProps extends Pick<SectionProps, 'isUnfolded' | 'onUnfold'> {
  title: string;
  options?: FilterOption[] | null;
  chosen?: FilterOption | null;
  onPress: (option: FilterOption) => void;
}

/** Chips under a title that names the chosen one; more than six unfold, and without any there is no title either. */
function ChipRows({ title, options, chosen, isUnfolded, onUnfold, onPress }: ChipRowsProps) {
  if (!options?.length) return null;
  const isLong = options.length > shortCount;
  return (
    <>
      <Title title={title}>
        <Touch
          label={isLong ? `${isUnfolded ? '收起' : '展开'}${title}` : undefined}
          disabled={!isLong}
          style={styles.right}
          onPress={onUnfold}
        >
          <Text numberOfLines={1} style={styles.chosen}>
            {chosen && (chosen.name || options.find(({ id }) => id === chosen.id)?.name)}
          </Text>
          {isLong && <Icon name={isUnfolded ? 'chevron-up' : 'chevron-down'} size={32} color={colors.caption} />}
        </Touch>
      </Title>
      <Chips
        options={isUnfolded ? options : options.slice(0, shortCount)}
        isChosen={({ id }) => Boolean(chosen) && id === chosen?.id}
        onPress={onPress}
      />
    </>
  );
}

export function ChipSection({ item, selected, setSelected, isUnfolded, onUnfold }: SectionProps) {
  const key = String(item.key);
  const chosen = selected[key] as FilterOption | null | undefined;
  const press = (option: FilterOption) => {
    setSelected({ [key]: chosen && option.id === chosen.id ? null : option });
    item.callback?.(key, option);
  };
  return (
    <ChipRows
      title={item.title}
      options={item.hiddenId ? item.options?.filter(({ id }) => id !== item.hiddenId) : item.options}
      chosen={chosen}
      isUnfolded={isUnfolded}
      onUnfold={onUnfold}
      onPress={press}
    />
  );
}

/** Keeps the room of the chips that are on their way. */
export const AwaitedSection = ({ item }: SectionProps) => (
  <>
    <Title title={item.title} />
    <SmallWait style={styles.awaited} />
  </>
);

/** People or positions, chosen in a sheet of their own. */
export function StaffSection({ item, selected, setSelected }: SectionProps) {
  const [isOpen, setIsOpen] = useState(false);
  const key = String(item.key);
  const chosen = (selected[key] ?? []) as FilterOption[];
  const hasAny = chosen.length > 0;
  const opener = (
    <Touch style={hasAny ? styles.right : styles.field} onPress={() => setIsOpen(true)}>
      <Text style={styles.hint}>{item.title === '商品位置' ? '选择位置，可多选' : '选择人员，可多选'}</Text>
      <Icon name="chevron-right" size={28} color={colors.caption} />
    </Touch>
  );
  return (
    <>
      <Title title={item.title}>{hasAny && opener}</Title>
      {!hasAny && opener}
      <Chips
        options={chosen}
        isChosen={() => true}
        onPress={(removed) => setSelected({ [key]: chosen.filter((one) => one !== removed) })}
      />
      <StaffSliderModal
        visible={isOpen}
        value={chosen}
        staffTitle={item.staffTitle ?? ''}
        handleConfirm={(list) => {
          setSelected({ [key]: list });
          setIsOpen(false);
        }}
        handleCancel={() => setIsOpen(false)}
      />
    </>
  );
}

/** A lower and an upper amount in whole yuan. */
export function RangeSection({ item, selected, setSelected }: SectionProps) {
  const key = String(item.key);
  const [min, max] = (selected[key] ?? ['', '']) as [string, string];
  const type = (text: string, set: (amount: string) => [string, string]) => {
    // Anything but digits is refused: the field stays as it was.
    if (/^\d*$/.test(text)) setSelected({ [key]: set(text && String(Number(text))) });
  };
  const field = (placeholder: string, value: string, set: (amount: string) => [string, string]) => (
    <Input
      value={value}
      placeholder={placeholder}
      accessibilityLabel={`${item.title}${placeholder}`}
      keyboardType="number-pad"
      maxLength={10}
      style={[styles.field, styles.amount]}
      onChangeText={(text) => type(text, set)}
    />
  );
  return (
    <>
      <Title title={item.title} />
      <View style={styles.ends}>
        {field('最低价格', min, (amount) => [amount, max])}
        <View style={styles.dash} />
        {field('最高价格', max, (amount) => [min, amount])}
      </View>
    </>
  );
}

/** Two days under quick options that fill them. */
export function QuickDateSection({ item, selected, setSelected, quick, setQuick }: SectionProps) {
  const [startKey = '', endKey = ''] = item.key;
  const press = (option: FilterOption) => {
    setQuick(option);
    const [start, end] = quickPeriod(option.id) ?? [];
    if (start) setSelected({ [startKey]: start, [endKey]: end });
  };
  return (
    <>
      <Title title={item.title}>
        <Text style={styles.hint}>{item.subtitle}</Text>
      </Title>
      <Chips options={item.options ?? []} isChosen={({ id }) => id === quick?.id} onPress={press} />
      <PeriodFields
        start={selected[startKey] as string}
        end={selected[endKey] as string}
        onChange={(date, end) => {
          setSelected({ [end === 'start' ? startKey : endKey]: date });
          setQuick(undefined);
        }}
      />
    </>
  );
}

/** Two days under quick options, for owners that keep the days themselves. */
export function DateRangeSection({ item, selected, isUnfolded, onUnfold }: SectionProps) {
  const [start = '', end = ''] = item.key;
  return (
    <>
      <ChipRows
        title={item.title || '销售时间'}
        options={item.options}
        chosen={item.op_value}
        isUnfolded={isUnfolded}
        onUnfold={onUnfold}
        onPress={(option) => item.onOptionChange?.(option)}
      />
      <PeriodFields
        start={selected[start] as string}
        end={selected[end] as string}
        onChange={(value, type) => item.onChange?.({ value, type })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: scaleSizeW(24),
    minHeight: scaleSizeW(80),
    marginTop: scaleSizeW(12),
  },
  title: { ...textStyles.value, fontWeight: 'bold' },
  // Two rows.
  awaited: { height: scaleSizeW(144) },
  right: {
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    alignItems: 'center',
    gap: scaleSizeW(8),
    minHeight: scaleSizeW(80),
  },
  chosen: { flexShrink: 1, color: colors.accent, fontSize: scaleSizeW(26) },
  hint: { color: colors.caption, fontSize: scaleSizeW(26) },
  ends: { flexDirection: 'row', alignItems: 'center' },
  dash: { width: scaleSizeW(20), height: 1, marginHorizontal: scaleSizeW(12), backgroundColor: colors.hint },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: scaleSizeW(80),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  amount: { ...textStyles.value, flex: 1, minWidth: 0, paddingVertical: 0, textAlign: 'center' },
});
