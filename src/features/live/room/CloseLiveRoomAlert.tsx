import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useEverySecond } from '@/core/navigation/useInFront';
import { Dialog } from '@/ui/dialog/Dialog';
import { colors } from '@/ui/theme';
import { DialogClose } from './DialogClose';

interface CloseLiveRoomAlertProps {
  handleClose: () => void;
  handleLeave: () => void;
  handleConfirm: () => unknown;
}

const warning = '关闭后本场直播将无法继续；暂时离开可稍后从“我的直播”继续直播';

/** Asks the host before the broadcast ends; closing it for good can be chosen after five seconds. */
export function CloseLiveRoomAlert({ handleClose, handleLeave, handleConfirm }: CloseLiveRoomAlertProps) {
  const [left, setLeft] = useState(5);
  const isWaiting = left > 0;
  useEverySecond(() => setLeft((seconds) => seconds - 1), isWaiting);
  return (
    <Dialog
      visible
      title="结束直播"
      cancelText="暂时离开"
      confirmText={isWaiting ? `关闭直播(${left}S)` : '关闭直播'}
      confirmStyle={isWaiting && styles.off}
      corner={<DialogClose onPress={handleClose} />}
      onBack={handleClose}
      onCancel={handleLeave}
      onConfirm={() => isWaiting || handleConfirm()}
    >
      {warning}
    </Dialog>
  );
}

const styles = StyleSheet.create({ off: { color: colors.caption } });
