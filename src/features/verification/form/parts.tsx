import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { usePreview } from '@/ui/image/usePreview';
import { MainButton } from '@/ui/MainButton';
import { copyText } from '@/ui/share/link';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { look } from './styles';

export const creditPicture = (name: string) => `${buildSettings.creditPictures}${name}.png`;

/** The scrolling column of a verification screen. */
export const Body = ({ children }: { children: ReactNode }) => (
  <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
    {children}
  </ScrollView>
);

export const Section = ({ title, children }: { title?: string; children?: ReactNode }) => (
  <View style={styles.card}>
    {Boolean(title) && <Text style={textStyles.title}>{title}</Text>}
    {children}
  </View>
);

/** The name of a field that must be filled in; `children` stand at the right. */
export const Required = ({ label, children }: { label: string; children?: ReactNode }) => (
  <View style={look.row}>
    <Text style={[textStyles.value, look.wide]}>
      {label}
      <Text style={styles.star}>*</Text>
    </Text>
    {children}
  </View>
);

export function ExampleLink({ pictures }: { pictures: string[] }) {
  const { showPreview, preview } = usePreview();
  return (
    <>
      <TextLink isLarge text="查看示例" onPress={() => showPreview(pictures.map(creditPicture), 0)} />
      {preview}
    </>
  );
}

export const LabelValueUi = (label: string, value?: string) => <FactRow label={label} value={value} />;

export const LabelValueUi2 = (label: string, value: string) => (
  <View style={look.row}>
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
  <View style={look.row}>
    <Text style={textStyles.label}>{label}</Text>
    <Text style={[textStyles.title, look.wide]}>{text}</Text>
    <TextLink isLarge text={action} onPress={() => copyText(text, '复制成功！')} />
  </View>
);

/** The customer service's QR code, which a tap enlarges. */
export function ServiceCode({ label = '客服二维码：' }: { label?: string }) {
  const { showPreview, preview } = usePreview();
  return (
    <View style={look.row}>
      <Text style={[look.text, look.wide]}>{label}</Text>
      <Touch label="查看客服二维码" onPress={() => showPreview([buildSettings.verifyServiceCode], 0)}>
        <ImageCustom url={buildSettings.verifyServiceCode} style={styles.code} />
      </Touch>
      {preview}
    </View>
  );
}

interface BottomButtonProps {
  title: string;
  onPress: () => unknown;
  /** Looks switched off, but still answers a tap. */
  isGrey?: boolean;
}

export const BottomButton = ({ isGrey, ...button }: BottomButtonProps) => (
  <BottomBar>
    <MainButton {...button} style={isGrey && look.grey} />
  </BottomBar>
);

export const UnderReviewButton = () => (
  <BottomButton isGrey title="审核中" onPress={() => ToastBox.show('当前审核中，不能进行操作！')} />
);

const styles = StyleSheet.create({
  body: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(20), marginTop: 0, marginHorizontal: 0 },
  star: { color: colors.danger },
  strong: { ...textStyles.value, color: colors.warning, fontWeight: 'bold' },
  code: { width: scaleSizeW(200), height: scaleSizeW(200) },
});
