import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { afterModal } from '../dialog/StackedModal';
import { useInsets } from '../page/useInsets';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { SlidingPanel } from './SlidingPanel';

export interface ActionSheetRef {
  /** Opens the sheet; only the newest callback hears which option was pressed. */
  onShowCustomActionSheet: (callback: (index: number) => void) => void;
}

interface ActionSheetProps {
  ref?: Ref<ActionSheetRef>;
  title?: string;
  /** The first one cancels. */
  options: string[];
}

/** A short list of actions to choose from, opened through its reference. */
export function ActionSheet({ ref, title, options }: ActionSheetProps) {
  const { bottom } = useInsets();
  const [isOpen, setIsOpen] = useState(false);
  const question = useRef<{ callback: (index: number) => void; answer: number }>(null);

  useImperativeHandle(ref, () => ({
    onShowCustomActionSheet(callback) {
      question.current = { callback, answer: 0 };
      setIsOpen(true);
    },
  }));

  // The callback waits until the sheet is gone: cameras and albums can't open over a window that is closing.
  const finish = () => {
    const asked = question.current;
    question.current = null;
    setIsOpen(false);
    if (asked) afterModal(() => asked.callback(asked.answer));
  };

  return (
    <SlidingPanel visible={isOpen} onRequestClose={finish} style={styles.sheet}>
      {(close) => {
        const choose = (answer: number) => {
          if (question.current) question.current.answer = answer;
          close();
        };
        const [cancel, ...actions] = options;
        return (
          <>
            {title && <Text style={styles.title}>{title}</Text>}
            {actions.map((action, index) => (
              <Touch key={action} style={styles.option} onPress={() => choose(index + 1)}>
                <Text style={styles.text}>{action}</Text>
              </Touch>
            ))}
            <View style={styles.gap} />
            <Touch style={[styles.option, styles.cancel, { marginBottom: bottom }]} onPress={() => choose(0)}>
              <Text style={styles.text}>{cancel}</Text>
            </Touch>
          </>
        );
      }}
    </SlidingPanel>
  );
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: scaleSizeW(24), borderTopRightRadius: scaleSizeW(24), overflow: 'hidden' },
  title: {
    paddingVertical: scaleSizeW(32),
    color: colors.caption,
    fontSize: scaleSizeW(26),
    textAlign: 'center',
  },
  option: {
    height: scaleSizeW(108),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderTopColor: '#F1F1F1',
  },
  text: { color: colors.text, fontSize: scaleSizeW(32) },
  gap: { height: scaleSizeW(16), backgroundColor: colors.page },
  cancel: { borderTopWidth: 0 },
});
