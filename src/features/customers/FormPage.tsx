import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { cardStyles } from '@/erp/common/list/cardParts';
import { useKeyboardShown } from '@/erp/common/useKeyboardShown';
import { BottomView } from '@/ui/bottom/BottomView';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';

interface FormPageProps {
  title: string;
  button: string;
  goBack?: () => unknown;
  onSubmit: () => unknown;
  children: ReactNode;
}

export function FormPage({ title, button, goBack, onSubmit, children }: FormPageProps) {
  const isTyping = useKeyboardShown();
  return (
    <PageFrame isForm title={title} goBack={goBack}>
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
  block: { ...card, padding: 0 },
});
