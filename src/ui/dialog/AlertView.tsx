import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Dialog } from './Dialog';

interface AlertButton {
  text: string;
  onPress?: () => unknown;
  style?: StyleProp<TextStyle>;
}

interface AlertViewProps {
  visible: boolean;
  title?: string;
  message?: string | (() => ReactNode);
  cancel?: AlertButton;
  confirm?: AlertButton;
}

/** A titled alert; without a cancel button the back key leaves it open. */
export const AlertView = ({ visible, title, message, cancel, confirm }: AlertViewProps) => (
  <Dialog
    look="alert"
    visible={visible}
    title={title}
    cancelText={cancel?.text}
    confirmText={confirm?.text}
    confirmStyle={confirm?.style}
    onCancel={cancel?.onPress}
    onConfirm={confirm?.onPress}
  >
    {typeof message === 'function' ? message() : message}
  </Dialog>
);
