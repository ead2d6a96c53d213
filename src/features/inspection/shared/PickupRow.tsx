/*
 * Shows the chosen pickup time in a form row and lets the user change it in a sheet with days on
 * one side and slots on the other. The choice itself belongs to the parent and comes back through
 * `onChange`; only the visibility of the sheet and the hour of its opening are kept here. That
 * hour feeds the day and slot rules of `pickup.ts`, so both columns are worked out from the same
 * moment. Picking a day leaves the sheet open, while picking a slot closes it.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ChoiceRow } from '@/ui/form/FormRow';
import { Icon } from '@/ui/Icon';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { dayNames, daysAt, type Pickup, pickupLeft, pickupOn, type Slot, timeList } from './pickup';

interface PickupRowProps {
  value: Pickup;
  onChange: (pickup: Pickup) => void;
  isRequired?: boolean;
  placeholder: string;
}

/** The line of a form that says when the courier comes, with its sheet of days and hours. */
export function PickupRow({ value, onChange, ...row }: PickupRowProps) {
  const [showTimeMask, setShowTimeMask] = useState(false);
  // The 0 is a placeholder that `open` replaces with the current hour. The hour then stays fixed
  // until the next opening, so the lists don't shift under the user.
  const [hour, setHour] = useState(0);
  const { timeType, slot } = value;
  const slots = timeList(timeType, hour);
  // -1 when no slot is chosen or the chosen one isn't in this day's list; the scroll offset then
  // clamps to 0. At position 5 the list starts 3 rows down, which leaves two rows above the chosen
  // one.
  const position = slots.findIndex((one) => one.value === slot?.value);
  // Rechecks the old choice before the sheet shows. At 20:00 a choice for today becomes tomorrow
  // with no slot, because `daysAt(20)` is `[2, 3]`; the parent hears of this even if the user then
  // picks nothing.
  const open = () => {
    setHour(new Date().getHours());
    onChange(pickupLeft(value));
    setShowTimeMask(true);
  };
  // Hands on the very object from `timeList`. `pickupFields` recognises the within-the-hour slot
  // by identity, so a copy of it would be sent as an appointment.
  const doChooseActiveA = (chosen: Slot) => {
    onChange({ timeType, slot: chosen });
    setShowTimeMask(false);
  };
  return (
    <>
      <ChoiceRow {...row} label="上门时间" value={slot ? `${dayNames[timeType]} ${slot.time}` : ''} onPress={open} />
      <CustomModal
        visible={showTimeMask}
        title="期望上门时间"
        style={styles.sheet}
        onRequestClose={() => setShowTimeMask(false)}
      >
        <View style={styles.columns}>
          <View accessibilityRole="tablist" style={styles.days}>
            {daysAt(hour).map((day) => (
              <Touch
                key={day}
                accessibilityRole="tab"
                aria-selected={day === timeType}
                style={[styles.row, day === timeType && styles.today]}
                onPress={() => day !== timeType && onChange(pickupOn(day, hour))}
              >
                <Text style={day === timeType ? styles.chosen : textStyles.value}>{dayNames[day]}</Text>
              </Touch>
            ))}
          </View>
          <ScrollView
            key={timeType}
            accessibilityRole="radiogroup"
            contentOffset={{ x: 0, y: Math.max(0, position - 2) * rowHeight }}
          >
            {slots.map((one) => (
              <Touch
                key={one.value}
                accessibilityRole="radio"
                aria-checked={one.value === slot?.value}
                style={styles.row}
                onPress={() => doChooseActiveA(one)}
              >
                <Text style={one.value === slot?.value ? styles.chosen : textStyles.value}>{one.time}</Text>
                {one.value === slot?.value && <Icon name="check" size={32} color={colors.accent} />}
              </Touch>
            ))}
          </ScrollView>
        </View>
      </CustomModal>
    </>
  );
}

/**
 * Shared by the row style and the scroll offset: the offset lands on a row's edge only while both
 * use the same height.
 */
const rowHeight = scaleSizeW(92);

const styles = StyleSheet.create({
  sheet: { height: scaleSizeW(682) },
  columns: { flex: 1, flexDirection: 'row', marginTop: scaleSizeW(24) },
  days: { width: scaleSizeW(220), backgroundColor: colors.field },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: rowHeight,
    paddingHorizontal: scaleSizeW(48),
  },
  today: { backgroundColor: colors.card },
  chosen: { ...textStyles.value, color: colors.accent, fontWeight: 'bold' },
});
