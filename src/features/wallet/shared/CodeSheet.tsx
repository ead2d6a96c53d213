/*
 * Frames a confirmation in a modal sheet: the caller's content on top, one confirming button
 * below. It keeps no state, so the caller decides when it shows and when the button is live.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';

interface CodeSheetProps {
  visible: boolean;
  title: string;
  confirmText: string;
  canConfirm: boolean;
  handleClose: () => void;
  /**
   * The result goes unused here, so a handler may return a promise or nothing.
   */
  handleConfirm: () => unknown;
  children: ReactNode;
}

/** The sheet in which money is sent to a bank card. */
export const CodeSheet = ({ visible, title, children, ...props }: CodeSheetProps) => (
  <CustomModal isForm visible={visible} title={title} onRequestClose={props.handleClose}>
    <View style={styles.content}>
      {children}
      <MainButton
        title={props.confirmText}
        disabled={!props.canConfirm}
        style={styles.button}
        onPress={props.handleConfirm}
      />
    </View>
  </CustomModal>
);

const styles = StyleSheet.create({
  content: { padding: scaleSizeW(32) },
  button: { marginTop: scaleSizeW(32) },
});
