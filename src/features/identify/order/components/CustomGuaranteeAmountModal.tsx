/*
 * Asks for an amount in a dialog and turns it into a guarantee through `customGuarantee`. The
 * typed text and the prompt for a missing amount live here, while the caller decides on visibility
 * and keeps the chosen guarantee. Confirming reports the choice first and closes afterwards.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Dialog } from '@/ui/dialog/Dialog';
import { Input } from '@/ui/form/Input';
import { colors } from '@/ui/theme';
import { customGuarantee, type GuaranteeTier } from '../guarantee';

interface CustomGuaranteeAmountModalProps {
  visible: boolean;
  /**
   * Follows both a cancel and a successful confirm.
   */
  onClose: () => void;
  /**
   * Runs for a cancel, before `onClose`, so the caller can drop an earlier choice.
   */
  onCancel: () => void;
  onChosen: (chosen: GuaranteeTier) => void;
}

/** Asks up to which amount the platform shall stand in. */
export function CustomGuaranteeAmountModal({ visible, onClose, onCancel, onChosen }: CustomGuaranteeAmountModalProps) {
  const [text, setText] = useState('');
  const [isMissing, setIsMissing] = useState(false);
  // The component can stay mounted while hidden, so without this reset the next opening would show
  // the old text and prompt.
  const close = () => {
    setText('');
    setIsMissing(false);
    onClose();
  };
  const confirm = () => {
    // 0 or text that is no number, such as 12a, shows the prompt and keeps the dialog open.
    if (!Number(text)) return setIsMissing(true);
    const { chosen, notice } = customGuarantee(Number(text));
    // A notice doesn't stop the choice: it is shown and the guarantee is still handed over.
    if (notice) ToastBox.show(notice);
    onChosen(chosen);
    close();
  };
  return (
    <Dialog
      visible={visible}
      title="自定义兜底金额"
      cancelText="取消"
      confirmText="确定"
      onCancel={() => {
        onCancel();
        close();
      }}
      onConfirm={confirm}
    >
      <Input
        autoFocus
        keyboardType="number-pad"
        maxLength={7}
        placeholder="2000 - 300000 元"
        style={styles.field}
        value={text}
        onChangeText={setText}
      />
      {isMissing && <Text style={styles.prompt}>请输入自定义兜底金额</Text>}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  field: {
    width: scaleSizeW(480),
    height: scaleSizeW(88),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(12),
    color: colors.text,
    fontSize: scaleSizeW(32),
    backgroundColor: colors.page,
  },
  prompt: { marginTop: scaleSizeW(12), color: colors.danger, fontSize: scaleSizeW(24) },
});
