import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CustomInput } from '@/ui/form/CustomInput';
import { Icon } from '@/ui/Icon';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { look } from './styles';

/** A line to type into, with a cross that empties it. */
export const InputClearUi = (
  placeholder: string,
  value: string,
  onChangeText: (text: string) => void,
  onClear = () => onChangeText(''),
  maxLength?: number,
) => (
  <View style={styles.row}>
    <CustomInput
      placeholder={placeholder}
      value={value}
      maxLength={maxLength}
      autoCapitalize="none"
      autoCorrect={false}
      containerStyle={look.wide}
      style={styles.text}
      onChangeText={onChangeText}
    />
    {value !== '' && (
      <Touch label="清空" hitSlop={scaleSizeW(22)} onPress={onClear}>
        <Icon name="circle-x" size={34} color={colors.inverse} fill={colors.hint} />
      </Touch>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { ...layout.row, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.line },
  text: { ...textStyles.value, height: scaleSizeW(76), fontSize: scaleSizeW(32) },
});
