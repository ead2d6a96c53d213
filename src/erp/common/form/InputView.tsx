/*
 * Draws one labelled value of a form, where `mode` decides between a text field, plain text and a
 * label alone. The content is built once as an `InputRow`; rows that aren't typed in are then
 * wrapped in a `Touch`, so that the whole row reacts to a press.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Input } from '@/ui/form/Input';
import { Icon } from '@/ui/Icon';
import { Picture, type PictureName } from '@/ui/image/Picture';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { InputRow, type InputRowProps } from './InputRow';

interface InputViewProps
  extends InputRowProps,
    Pick<ComponentProps<typeof Input>, 'onChangeText' | 'editable' | 'maxLength' | 'keyboardType' | 'clean'> {
  /** 1 a fixed value, 2 one that is chosen elsewhere, 3 a typed one, 4 a typed one that can also be scanned. */
  mode?: 1 | 2 | 3 | 4;
  /**
   * In a field, null and undefined become '' and 0 is shown as "0". As plain text, 0 counts as
   * empty and gives way to the placeholder in grey.
   */
  value?: number | string | null;
  placeholder?: string;
  onTapMore?: () => void;
  /** On the button of mode 4. */
  moreImage?: PictureName;
}

/** A row of a workbench form with one value. */
export function InputView(props: InputViewProps) {
  const { label, mode, value, placeholder = '', onTapMore, editable = true, moreImage = 'scan-line' } = props;
  // With `editable` false, modes 3 and 4 fall back to plain text. The scan button depends on the
  // mode alone, so mode 4 keeps it even then.
  const isTyped = (mode === 3 || mode === 4) && editable;
  const row = (
    <InputRow label={label} required={props.required} showLine={props.showLine}>
      {isTyped && (
        <Input
          value={String(value ?? '')}
          placeholder={placeholder}
          accessibilityLabel={label}
          maxLength={props.maxLength ?? 100}
          keyboardType={props.keyboardType}
          clean={props.clean}
          style={[styles.value, styles.field]}
          onChangeText={props.onChangeText}
        />
      )}
      {mode && !isTyped && (
        <View style={styles.area}>
          <Text numberOfLines={1} style={[styles.value, !value && styles.empty]}>
            {value || placeholder}
          </Text>
          {mode === 2 && <Icon name="chevron-right" size={28} color={colors.hint} />}
        </View>
      )}
      {mode === 4 && (
        <Touch label={`扫码填写${label}`} style={styles.more} onPress={onTapMore}>
          <Picture name={moreImage} size={40} style={styles.picture} />
        </Touch>
      )}
    </InputRow>
  );
  // A typed row stays unwrapped so that presses reach the field itself, and without a mode there
  // is nothing to open.
  if (!mode || isTyped) return row;
  return (
    <Touch label={`${label} ${value || placeholder}`} disabled={!onTapMore} onPress={onTapMore}>
      {row}
    </Touch>
  );
}

/**
 * The scan button is 80 wide around a picture of 40, which leaves 20 free at either side. The
 * right margin of -20 takes back the outer part, so the picture ends flush with the row.
 */
const styles = StyleSheet.create({
  area: {
    flex: 1,
    height: '100%',
    flexDirection: 'row',
    justifyContent: 'flex-end',
    alignItems: 'center',
    gap: scaleSizeW(4),
    marginLeft: scaleSizeW(24),
  },
  value: { ...textStyles.value, flexShrink: 1, fontWeight: '500', textAlign: 'right' },
  empty: { color: colors.caption, fontWeight: 'normal' },
  field: { flex: 1, minWidth: 0, height: '100%', marginLeft: scaleSizeW(24), paddingVertical: 0 },
  more: {
    width: scaleSizeW(80),
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: scaleSizeW(-20),
  },
  picture: { width: scaleSizeW(40), height: scaleSizeW(40) },
});
