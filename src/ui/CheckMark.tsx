import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from './Icon';

/** The round mark of a row that can be chosen; the row is the button. */
export const CheckMark = ({ isChecked }: { isChecked: boolean }) => (
  <View style={[styles.mark, isChecked && styles.checked]}>
    {isChecked && <Icon name="check" size={26} color="#ffffff" strokeWidth={3.5} />}
  </View>
);

const styles = StyleSheet.create({
  mark: {
    width: scaleSizeW(40),
    height: scaleSizeW(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: scaleSizeW(2),
    borderColor: '#C5CAD5',
    borderRadius: scaleSizeW(20),
  },
  checked: { borderColor: '#028BFE', backgroundColor: '#028BFE' },
});
