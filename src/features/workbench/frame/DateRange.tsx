/*
 * Keeps the period for which figures are asked and draws the control that changes it. A tap on the
 * dates opens a sheet, which edits a draft of its own and passes a period on when the user
 * confirms or taps a quick chip. Cancelling the sheet drops the draft, so the next opening starts
 * from the period in use. The caller holds the state through `usePeriod` and hands it to
 * `DateRange`.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatDate, getLastDay, getToday } from '@/core/format/date';
import { scaleSizeW } from '@/core/screen';
import { useToday } from '@/core/useToday';
import { Chip } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { DateWheel } from '@/ui/picker/DateWheel';
import { PickSheet } from '@/ui/picker/PickSheet';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import type { Period } from '../types';

/** The first day of each quick period, which ends today; weeks begin on Monday. */
const quickStarts = {
  本日: getToday,
  // `day()` runs from 0 for Sunday to 6 for Saturday, so this counts the days since Monday: Monday
  // gives (1 + 6) % 7 = 0, Wednesday 2 and Sunday 6.
  本周: () => getLastDay((dayjs().day() + 6) % 7),
  本月: () => formatDate(dayjs().startOf('month')),
};

const ends = [
  { id: 0, title: '开始日期' },
  { id: 1, title: '结束日期' },
];

/** The period of the figures: without a `first` one today, also once a new day has begun, until the user chooses. */
export function usePeriod(first?: Period) {
  const today = useToday();
  const [chosen, setChosen] = useState(first);
  // Today to today is stored as no choice at all, so that the period moves along with `today`;
  // stored as dates it would stay on the old day after midnight.
  const choose = (period: Period) => setChosen(period.every((day) => day === getToday()) ? undefined : period);
  return [chosen ?? ([today, today] satisfies Period), choose] as const;
}

/** The period of the figures, in white on the header's blue; a tap changes it. */
export function DateRange({ period, onChange }: { period: Period; onChange: (period: Period) => void }) {
  const [isOpen, setOpen] = useState(false);
  const days = period.join(' ~ ').replaceAll('-', '/');
  return (
    <>
      <Touch label={`选择日期区间 ${days}`} style={styles.trigger} onPress={() => setOpen(true)}>
        <Icon name="calendar-days" size={32} color={colors.inverse} />
        <Text style={styles.days}>{days}</Text>
        <Icon name="chevron-down" size={28} color={colors.inverse} />
      </Touch>
      <DateRangeModal
        visible={isOpen}
        date={period}
        handleCancel={() => setOpen(false)}
        handleConfirm={(chosen) => {
          setOpen(false);
          onChange(chosen);
        }}
      />
    </>
  );
}

interface DateRangeModalProps {
  visible: boolean;
  date: Period;
  /** Called when the sheet has closed, also after a choice. */
  handleCancel: () => void;
  handleConfirm: (period: Period) => void;
}

/** Chooses a period within the last year. */
function DateRangeModal({ visible, date, handleCancel, handleConfirm }: DateRangeModalProps) {
  // Undefined until a wheel is turned; until then the sheet follows `date`.
  const [edited, setEdited] = useState<Period>();
  // The `id` of the tab in `ends`: 0 edits the first day, 1 the last. As the wheel's key it also
  // mounts a new wheel for the other day.
  const [end, setEnd] = useState(0);
  // While editing, `from` may lie after `to`; confirming swaps them, so `handleConfirm` receives
  // the earlier day first.
  const [from, to] = edited ?? date;
  const today = dayjs().startOf('day');

  // The draft must be cleared here after a confirmed choice too, or it would hide a later `date`.
  const cancel = () => {
    setEnd(0);
    setEdited(undefined);
    handleCancel();
  };

  return (
    <PickSheet
      visible={visible}
      title="选择日期区间"
      confirmText="确认"
      onConfirm={() => handleConfirm(from > to ? [to, from] : [from, to])}
      onCancel={cancel}
    >
      <View style={styles.chips}>
        {Object.entries(quickStarts).map(([name, start]) => (
          <Chip key={name} text={name} style={styles.chip} onPress={() => handleConfirm([start(), getToday()])} />
        ))}
      </View>
      <TopTabs shouldBind tabs={ends} tabId={end} tabClick={({ id }) => setEnd(id)} />
      <DateWheel
        key={end}
        date={end ? to : from}
        first={today.subtract(1, 'year')}
        last={today}
        onChange={(day) => setEdited(end ? [from, day] : [day, to])}
      />
    </PickSheet>
  );
}

const styles = StyleSheet.create({
  trigger: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(10),
    height: scaleSizeW(80),
  },
  days: { ...textStyles.value, color: colors.inverse, fontWeight: 'bold' },
  chips: {
    flexDirection: 'row',
    gap: scaleSizeW(20),
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(32),
  },
  chip: { flex: 1 },
});
