import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '@/ui/form/CheckMark';
import { usePreview } from '@/ui/image/usePreview';
import { layout } from '@/ui/page/layout';
import { copyText } from '@/ui/share/link';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { type CreditPicture, creditPicture } from './creditPicture';
import { look } from './styles';

/** The name of a field that must be filled in; `children` stand at the right. */
export const Required = ({ label, children }: { label: string; children?: ReactNode }) => (
  <View style={layout.row}>
    <Text style={[textStyles.value, look.wide]}>
      {label}
      <Text style={styles.star}>*</Text>
    </Text>
    {children}
  </View>
);

export function ExampleLink({ pictures }: { pictures: CreditPicture[] }) {
  const { showPreview, overlay } = usePreview();
  return (
    <>
      <TextLink isLarge text="查看示例" onPress={() => showPreview(pictures.map(creditPicture), 0)} />
      {overlay}
    </>
  );
}

export const LabelValueUi = (label: string, value?: string) => <FactRow label={label} value={value} />;

export const LabelValueUi2 = (label: string, value: string) => (
  <View style={layout.row}>
    <Text style={[textStyles.title, look.wide]}>{label}</Text>
    <Text style={styles.strong}>{value}</Text>
  </View>
);

export const RadioUi = (onChange: (selected: boolean) => void, selected: boolean, label?: string) => (
  <Touch
    label={label}
    accessibilityRole="radio"
    aria-checked={selected}
    hitSlop={scaleSizeW(22)}
    onPress={() => onChange(!selected)}
  >
    <CheckMark isChecked={selected} />
  </Touch>
);

export const CopyRow = ({ label, text = '', action = '复制' }: { label: string; text?: string; action?: string }) => (
  <View style={layout.row}>
    <Text style={textStyles.label}>{label}</Text>
    <Text style={[textStyles.title, look.wide]}>{text}</Text>
    <TextLink isLarge text={action} onPress={() => copyText(text, '复制成功！')} />
  </View>
);

const styles = StyleSheet.create({
  star: { color: colors.danger },
  strong: { ...textStyles.value, color: colors.warning, fontWeight: 'bold' },
});
