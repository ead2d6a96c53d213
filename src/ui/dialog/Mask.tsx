import { StyleSheet } from 'react-native';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { Dialog } from './Dialog';

interface MaskProps {
  show: boolean;
  title?: string;
  message?: string;
  confirmTx?: string;
  handleCancel: () => void;
  handleConfirm: () => unknown;
}

/** A compact tip with two buttons and a close icon. */
export const Mask = ({ show, title, message, confirmTx, handleCancel, handleConfirm }: MaskProps) => (
  <Dialog
    look="tip"
    visible={show}
    title={title}
    cancelText="取消"
    confirmText={confirmTx || '确定'}
    onCancel={handleCancel}
    onConfirm={handleConfirm}
    corner={
      <Touch label="关闭" style={styles.close} onPress={handleCancel}>
        <Icon name="x" color="#999999" />
      </Touch>
    }
  >
    {message}
  </Dialog>
);

const styles = StyleSheet.create({
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
