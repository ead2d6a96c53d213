/*
 * Gives a form one field for a tracking number and the styles that go with it. Typed and scanned
 * text both pass through `waybillNumber`, so the caller gets the same form from either way. The
 * value itself stays with the caller.
 */
import { StyleSheet, View } from 'react-native';
import { waybillNumber } from '@/core/format/input';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { CustomInput } from '@/ui/form/CustomInput';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/** A tracking number, typed or scanned. */
export function TrackingField({ value, onChange }: { value: string; onChange: (text: string) => void }) {
  const page = usePage();
  // The scanner answers through `callBack`, outside the input and its `clean`, so the code has to
  // be cleaned here before it replaces the whole value.
  const scan = () =>
    skipPage(page, 'ScanQRCode', { title: '请扫描快递单号', callBack: ({ code }) => onChange(waybillNumber(code)) });
  return (
    <View style={fieldStyles.box}>
      <Touch label="扫描快递单号" hitSlop={scaleSizeW(20)} onPress={scan}>
        <Icon name="scan-line" size={40} color={colors.accent} />
      </Touch>
      <CustomInput
        value={value}
        placeholder="请扫描或点击输入快递单号"
        autoCapitalize="none"
        autoCorrect={false}
        clean={waybillNumber}
        containerStyle={fieldStyles.grow}
        style={fieldStyles.input}
        onChangeText={onChange}
      />
    </View>
  );
}

/**
 * Exported so that other fields can share the look; a change here reaches them too.
 */
export const fieldStyles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  grow: { flex: 1 },
  input: { ...textStyles.value, height: scaleSizeW(88) },
  /** The content of a sheet with fields. */
  sheet: { gap: scaleSizeW(20), padding: scaleSizeW(32) },
});
