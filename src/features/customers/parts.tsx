import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { cardStyles } from '@/erp/common/list/cardParts';
import { useKeyboardShown } from '@/erp/common/useKeyboardShown';
import { BottomView } from '@/ui/bottom/BottomView';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/image/Picture';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { colors } from '@/ui/theme';

/** Blue for a man, rose for everybody else. */
export function GenderAvatar({ gender, size = 80 }: { gender?: number; size?: number }) {
  const [color, backgroundColor] = gender === 1 ? [colors.accent, colors.accentSoft] : ['#F0609A', '#FEEDF4'];
  const side = scaleSizeW(size);
  return (
    <View style={[styles.avatar, { width: side, height: side, borderRadius: side / 2, backgroundColor }]}>
      <Icon name="user-round" size={size * 0.55} color={color} />
    </View>
  );
}

export function AccountIcon({ type, size = 36 }: { type?: number; size?: number }) {
  const icon = ErpUtil.getPayImage(type);
  return icon ? <Picture {...icon} size={size} /> : null;
}

interface FormPageProps {
  title: string;
  button: string;
  onSubmit: () => unknown;
  children: ReactNode;
}

export function FormPage({ title, button, onSubmit, children }: FormPageProps) {
  const isTyping = useKeyboardShown();
  return (
    <PageFrame isForm title={title}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={cardStyles.page}>
        {children}
      </ScrollView>
      <BottomView visible={!isTyping} msg={button} onTap={onSubmit} />
    </PageFrame>
  );
}

/** A card of form rows, which bring their own margins. */
export const Block = ({ children }: { children: ReactNode }) => <View style={styles.block}>{children}</View>;

const styles = StyleSheet.create({
  avatar: { alignItems: 'center', justifyContent: 'center' },
  block: { ...card, padding: 0 },
});
