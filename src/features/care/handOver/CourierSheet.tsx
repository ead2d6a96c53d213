/*
 * Draws a sheet with one radio row for each entry of courierNames and reports the tapped row by
 * its position in that list. The choice is not kept here: the caller passes it in as `value` and
 * stores what `onChange` delivers. A tap reports the choice and then closes the sheet, so there is
 * no separate confirm step.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { courierNames } from '../codes';

interface CourierSheetProps {
  visible: boolean;
  /**
   * A position in courierNames, so 0 is a real choice; only undefined means that none is marked.
   */
  value?: number;
  onChange: (value: number) => void;
  onClose: () => void;
}

export const CourierSheet = ({ visible, value, onChange, onClose }: CourierSheetProps) => (
  <CustomModal visible={visible} title="选择快递公司" onRequestClose={onClose}>
    <View style={styles.couriers}>
      {courierNames.map((name, code) => (
        <Touch
          key={name}
          accessibilityRole="radio"
          aria-checked={code === value}
          style={styles.row}
          onPress={() => {
            onChange(code);
            onClose();
          }}
        >
          <Icon name="truck" size={40} color={colors.body} />
          <Text style={[styles.text, code === value && styles.chosen]}>{name}</Text>
          {code === value && <Icon name="check" size={36} color={colors.accent} />}
        </Touch>
      ))}
    </View>
  </CustomModal>
);

const styles = StyleSheet.create({
  couriers: { paddingVertical: scaleSizeW(32) },
  row: {
    height: scaleSizeW(96),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(40),
  },
  text: { ...textStyles.value, flex: 1 },
  chosen: { color: colors.accent, fontWeight: 'bold' },
});
