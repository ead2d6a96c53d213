import { memo, type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { KeyboardAvoidingView, Modal, type ModalProps, Platform, StyleSheet, View } from 'react-native';
import { onBackKey } from '@/core/navigation/backKey';
import { useInFront } from '@/core/navigation/useInFront';
import { isSpinning, subscribeSpinner } from '@/core/request/spinner';
import { holdTaps } from '@/host/holdTaps';
import { Copied } from '../image/copied';
import { Load } from '../page/Load';
import { ReadingCover } from '../upload/ReadingCover';
import { useLatest } from '../useLatest';
import { StackedModal } from './StackedModal';
import { ToastOutlet } from './ToastOutlet';
import { IsShown } from './useAutoFocus';
import { useTurnedOn } from './useTurnedOn';

interface WindowProps {
  visible: boolean;
  /** The back key; without it an open window stays. */
  onRequestClose?: () => void;
  animationType?: ModalProps['animationType'];
  children: ReactNode;
}

/**
 * While a window fades out it keeps its last look, whatever its owner has cleared by then. A copy of the screen below
 * doesn't hold it.
 */
const Content = memo(
  ({ children }: { isOpen: boolean; children: ReactNode }) => <Copied value={false}>{children}</Copied>,
  (_, next) => !next.isOpen,
);
Content.displayName = 'Content';

/** The app's spinner lies below all windows, so a window shows it too once something in it sends a request. */
function WindowSpinner() {
  if (!useTurnedOn(subscribeSpinner, isSpinning)) return null;
  return (
    <View aria-hidden style={styles.spinner}>
      <Load />
    </View>
  );
}

/** The transparent window over the whole screen under all dialogs, sheets and viewers. */
export function Window({ visible: isWanted, onRequestClose, animationType = 'fade', children }: WindowProps) {
  // Each opening makes a new window: in a browser the newest then lies above all others.
  const [opening, setOpening] = useState({ visible: false, count: 0 });
  const [shown, setShown] = useState(0);
  // iOS presents nothing from a covered screen, and Android takes that screen's windows away without a word.
  const visible = useInFront() && isWanted;
  if (opening.visible !== visible) setOpening({ visible, count: opening.count + Number(visible) });

  // A sheet slides away before its window closes, and holds the taps from then on.
  const fades = animationType !== 'none';
  useLayoutEffect(() => {
    if (!visible) return;
    holdTaps();
    return () => {
      if (fades) holdTaps();
    };
  }, [visible, fades]);

  const goBack = useLatest(onRequestClose);
  useEffect(() => {
    if (!visible) return;
    return onBackKey(() => {
      goBack.current?.();
      return true;
    });
  }, [visible, goBack]);

  if (opening.count === 0) return null;
  const Frame = Platform.OS === 'ios' ? StackedModal : Modal;
  return (
    <Frame
      key={opening.count}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      visible={visible}
      animationType={animationType}
      onRequestClose={onRequestClose}
      onShow={() => setShown(opening.count)}
    >
      {/* A browser moves the focus into the window. On this view it marks no button. */}
      <KeyboardAvoidingView behavior="padding" tabIndex={-1} style={styles.window}>
        <IsShown value={shown === opening.count}>
          <Content isOpen={visible}>{children}</Content>
        </IsShown>
      </KeyboardAvoidingView>
      {visible && (
        <>
          <WindowSpinner />
          <ReadingCover />
          <ToastOutlet />
        </>
      )}
    </Frame>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1 },
  spinner: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
