import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CustomModal } from '../sheet/CustomModal';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';
import { usePressLock } from '../usePressLock';

interface PickSheetProps {
  visible: boolean;
  title?: string;
  confirmText?: string;
  onConfirm: () => unknown;
  /** Called at the end of every close, also after a choice, so it may only hide the sheet. */
  onCancel: () => void;
  children: ReactNode;
}

/** The sheet around wheels, with its two buttons in the head. */
export function PickSheet({ visible, title, confirmText = '确认', onConfirm, onCancel, children }: PickSheetProps) {
  // While the sheet slides away its button can still be reached.
  const confirm = usePressLock(onConfirm, () => visible);
  return (
    <CustomModal visible={visible} showClose={false} onRequestClose={onCancel}>
      <View style={styles.head}>
        <Touch style={styles.button} onPress={onCancel}>
          <Text style={styles.cancel}>取消</Text>
        </Touch>
        <Text style={styles.title}>{title}</Text>
        <Touch style={styles.button} onPress={confirm}>
          <Text style={styles.confirm}>{confirmText}</Text>
        </Touch>
      </View>
      {children}
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', height: scaleSizeW(104) },
  button: { minWidth: scaleSizeW(120), padding: scaleSizeW(28) },
  cancel: { color: colors.caption, fontSize: scaleSizeW(30) },
  title: textStyles.title,
  confirm: { color: colors.accent, fontSize: scaleSizeW(30), fontWeight: '600', textAlign: 'right' },
});
