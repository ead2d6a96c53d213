import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';

type Actions = Record<string, () => unknown>;

/** One full-width button for each action. */
export const ButtonColumn = ({ actions }: { actions: Actions }) => (
  <View style={styles.column}>
    {Object.entries(actions).map(([title, action]) => (
      <MainButton key={title} title={title} onPress={action} />
    ))}
  </View>
);

interface TestFrameProps {
  title: string;
  actions: Actions;
  children?: ReactNode;
  /** Covers the page. */
  overlay?: ReactNode;
}

/** A test page: its buttons, and below them what they work on. */
export const TestFrame = ({ title, actions, children, overlay }: TestFrameProps) => (
  <PageFrame title={title}>
    <ScrollView>
      <ButtonColumn actions={actions} />
      {children}
    </ScrollView>
    {overlay}
  </PageFrame>
);

const styles = StyleSheet.create({ column: { gap: scaleSizeW(24), padding: scaleSizeW(24) } });
