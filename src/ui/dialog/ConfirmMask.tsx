import type { StyleProp, TextStyle } from 'react-native';
import { Dialog } from './Dialog';

interface ConfirmMaskProps {
  visible: boolean;
  /** The whole question. */
  title: string;
  cancelText?: string;
  confirmText?: string;
  cancelTextStyle?: StyleProp<TextStyle>;
  confirmTextStyle?: StyleProp<TextStyle>;
  handleClose: () => void;
  handleConfirm: () => unknown;
}

/** A question in one short text. */
export const ConfirmMask = (props: ConfirmMaskProps) => (
  <Dialog
    look="message"
    visible={props.visible}
    cancelText={props.cancelText || '取消'}
    confirmText={props.confirmText || '确认'}
    cancelStyle={props.cancelTextStyle}
    confirmStyle={props.confirmTextStyle}
    onCancel={props.handleClose}
    onConfirm={props.handleConfirm}
  >
    {props.title}
  </Dialog>
);
