import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getToday } from '@/core/format/date';
import { joinRecords } from '@/core/joinRecords';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { DateModal } from '@/erp/common/filter/DateModal';
import { Overlay } from '@/ui/dialog/Overlay';
import { Chip, chipRow } from '@/ui/form/Chip';
import { whileTyping } from '@/ui/form/whileTyping';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { SaleQuery } from '../types';
import { orderTypes, periods, timeParam } from './rules';
import { useStaff } from './useStaff';

interface Option {
  name: string;
  /** The days of a period are taken at each request: the book may stay open over New Year. */
  query: SaleQuery | (() => SaleQuery);
}

/** The chosen option of each group, by its title. */
type Choices = Record<string, Option | undefined>;

const time = '开单时间';
const custom = '自定义';
const timeOptions = () => periods.map((period) => ({ name: period.name, query: () => timeParam(period) }));

export const thisYear = (): Choices => ({ [time]: timeOptions().at(-1) });
export const queryOf = (choices: Choices): SaleQuery =>
  joinRecords(
    Object.values(choices).map((option) => (typeof option?.query === 'function' ? option.query() : option?.query)),
  );

const sorts = [
  { name: '开单时间升序', query: { sort_by: 'sales_time', sort: 'asc' } },
  { name: '开单时间降序', query: { sort_by: 'sales_time', sort: 'desc' } },
  { name: '退货时间升序', query: { sort_by: 'refund_time', sort: 'asc' } },
  { name: '退货时间降序', query: { sort_by: 'refund_time', sort: 'desc' } },
];

const keyOf = (option?: Option) => JSON.stringify(option);

interface FilterBarProps {
  choices: Choices;
  onChange: (choices: Choices) => void;
  /** The list, which an open panel covers. */
  children: ReactNode;
}

/** The five filters of the sale book; a second tap on an option takes it back. */
export function FilterBar({ choices, onChange, children }: FilterBarProps) {
  const [open, setOpen] = useState<string>();
  const [isCustom, setIsCustom] = useState(false);
  const [range, setRange] = useState(() => ({ start_at: getToday(), end_at: getToday() }));
  const [picking, setPicking] = useState<keyof typeof range>();
  const groups: Record<string, Option[]> = {
    [time]: timeOptions(),
    订单状态: ['已售出', '已退货'].map((name, index) => ({ name, query: { status: index + 1 } })),
    时间排序: sorts,
    订单类型: orderTypes.map(({ id, name }) => ({ name, query: { order_type: id } })),
    开单员工: useStaff().map(({ id, name }) => ({ name: name.slice(0, 4), query: { employee_id: id } })),
  };

  const toggle = (title: string) => {
    setIsCustom(choices[time]?.name === custom);
    setOpen(open === title ? undefined : title);
  };
  const choose = (title: string, option: Option) => {
    const isTakenBack = title !== time && keyOf(choices[title]) === keyOf(option);
    setOpen(undefined);
    onChange({ ...choices, [title]: isTakenBack ? undefined : option });
  };
  const setDay = (day: string) => {
    const next = { ...range, ...(picking && { [picking]: day }) };
    if (next.start_at > next.end_at) return ToastBox.show('开始时间需小于结束时间');
    setRange(next);
    setPicking(undefined);
  };

  return (
    <>
      <View style={styles.bar}>
        {Object.keys(groups).map((title) => {
          const color = choices[title] || open === title ? colors.accent : colors.body;
          return (
            <Touch key={title} aria-expanded={open === title} style={styles.entry} onPress={() => toggle(title)}>
              <Text numberOfLines={1} style={[styles.name, { color }]}>
                {choices[title]?.name ?? title}
              </Text>
              <Icon name={open === title ? 'chevron-up' : 'chevron-down'} size={24} color={color} />
            </Touch>
          );
        })}
      </View>
      <View style={styles.rest}>
        {children}
        {open && (
          <Overlay onClose={() => setOpen(undefined)}>
            <ScrollView {...whileTyping} style={styles.panel} contentContainerStyle={styles.options}>
              {groups[open]?.map((option) => (
                <Chip
                  key={keyOf(option)}
                  role="radio"
                  text={option.name}
                  isChosen={keyOf(choices[open]) === keyOf(option) && !(open === time && isCustom)}
                  onPress={() => choose(open, option)}
                />
              ))}
              {groups[open]?.length === 0 && <Text style={textStyles.caption}>暂无可选员工</Text>}
              {open === time && !isCustom && <Chip role="radio" text={custom} onPress={() => setIsCustom(true)} />}
              {open === time && isCustom && (
                <View style={styles.range}>
                  <Text style={textStyles.label}>{custom}</Text>
                  <Chip text={range.start_at} onPress={() => setPicking('start_at')} />
                  <Text style={textStyles.label}>至</Text>
                  <Chip text={range.end_at} onPress={() => setPicking('end_at')} />
                  <MainButton isSmall title="确定" onPress={() => choose(time, { name: custom, query: range })} />
                </View>
              )}
            </ScrollView>
          </Overlay>
        )}
      </View>
      <DateModal
        notMaxDate
        visible={picking !== undefined}
        date={picking && range[picking]}
        handleConfirm={setDay}
        handleCancel={() => setPicking(undefined)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  entry: { flexShrink: 1, height: scaleSizeW(80), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(2) },
  name: { flexShrink: 1, fontSize: scaleSizeW(26) },
  rest: { flex: 1 },
  panel: { flexGrow: 0, maxHeight: '80%', backgroundColor: colors.card },
  options: { ...chipRow, padding: scaleSizeW(24) },
  range: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
