/*
 * Draws two choosing sheets, one for the pickup time and one for the courier, with the same radio
 * row for their options. Neither keeps the choice: `value` comes from the caller and each tap goes
 * out through `onChange`. Choosing an hour or a courier also closes the sheet, while choosing a
 * day leaves it open so that an hour can follow.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { courierNames } from '../codes';
import { dayNames, daysAt, type PickupTime, switchDay, timeList } from './rules';

interface SheetProps<T> {
  visible: boolean;
  value: T;
  onChange: (value: T) => void;
  onClose: () => void;
}

/** When the courier is to come: a day at the left, its hours at the right. */
export function TimeSheet({ visible, hour, value, onChange, onClose }: SheetProps<PickupTime> & { hour: number }) {
  const slots = timeList(value.day, hour);
  // Matched by the text of the time, as the slots are listed anew on each render. It is -1 when
  // the chosen time isn't in the list, and then no row is marked. The list opens two rows above
  // the chosen one: position 5 scrolls by 3 rows, and -1 to 2 stay at the top. The ScrollView has
  // the day as its key, so a new day mounts a new list with its own starting offset.
  const position = slots.findIndex(({ time }) => time === value.slot?.time);
  return (
    <CustomModal visible={visible} title="期望上门时间" clickMaskClose onRequestClose={onClose}>
      <View style={styles.columns}>
        <View style={styles.days}>
          {daysAt(hour).map((day) => (
            <Touch
              key={day}
              accessibilityRole="tab"
              aria-selected={day === value.day}
              style={[styles.row, day === value.day && styles.chosenDay]}
              onPress={() => onChange(switchDay(day, hour))}
            >
              <Text style={[styles.text, day === value.day && styles.chosen]}>{dayNames[day]}</Text>
            </Touch>
          ))}
        </View>
        <ScrollView key={value.day} contentOffset={{ x: 0, y: Math.max(0, position - 2) * rowHeight }}>
          {slots.map((slot, index) => (
            <Option
              key={slot.time}
              text={slot.time}
              isChosen={index === position}
              onPress={() => {
                // The whole value is replaced, so the day has to go along with the slot.
                onChange({ day: value.day, slot });
                onClose();
              }}
            />
          ))}
        </ScrollView>
      </View>
    </CustomModal>
  );
}

/**
 * The code is the index in courierNames: 0 is the first courier, undefined none.
 */
export const CourierSheet = ({ visible, value, onChange, onClose }: SheetProps<number | undefined>) => (
  <CustomModal visible={visible} title="选择快递公司" onRequestClose={onClose}>
    <View style={styles.couriers}>
      {courierNames.map((name, code) => (
        <Option
          key={name}
          icon="truck"
          text={name}
          isChosen={code === value}
          onPress={() => {
            onChange(code);
            onClose();
          }}
        />
      ))}
    </View>
  </CustomModal>
);

const Option = (props: { icon?: IconName; text: string; isChosen: boolean; onPress: () => void }) => (
  <Touch accessibilityRole="radio" aria-checked={props.isChosen} style={styles.row} onPress={props.onPress}>
    {props.icon && <Icon name={props.icon} size={40} color={colors.body} />}
    <Text style={[styles.text, props.isChosen && styles.chosen]}>{props.text}</Text>
    {props.isChosen && <Icon name="check" size={36} color={colors.accent} />}
  </Touch>
);

/**
 * Row style and scroll offset both use this height; if they differed, the list would open at the
 * wrong hour. It must stand above `styles`, which reads it while the module loads.
 */
const rowHeight = scaleSizeW(96);

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', height: rowHeight * 6.5, marginTop: scaleSizeW(32) },
  days: { width: scaleSizeW(220), backgroundColor: colors.page },
  couriers: { paddingVertical: scaleSizeW(32) },
  row: {
    height: rowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(40),
  },
  chosenDay: { backgroundColor: colors.card },
  text: { ...textStyles.value, flex: 1 },
  chosen: { color: colors.accent, fontWeight: 'bold' },
});
