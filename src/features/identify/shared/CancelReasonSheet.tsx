import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { RadioRow } from '@/ui/form/RadioRow';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';

const reasons = ['价格有点贵', '误操作下单', '暂时不需要', '其他'] as const;

interface CancelReasonSheetProps {
  visible: boolean;
  onClose: () => void;
  onConfirm: (reason: string) => unknown;
}

/** Asks why an order is cancelled. */
export function CancelReasonSheet({ visible, onClose, onConfirm }: CancelReasonSheetProps) {
  const [chosen, setChosen] = useState<string>(reasons[0]);
  return (
    <CustomModal visible={visible} title="订单取消" onRequestClose={onClose}>
      <View accessibilityRole="radiogroup" style={styles.rows}>
        {reasons.map((title) => (
          <RadioRow key={title} title={title} isChosen={title === chosen} onPress={() => setChosen(title)} />
        ))}
      </View>
      <View style={styles.buttons}>
        <MainButton title="暂不取消" kind="outlined" style={styles.button} onPress={onClose} />
        <MainButton title="确认取消" style={styles.button} onPress={() => onConfirm(chosen)} />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  rows: { marginTop: scaleSizeW(24), paddingHorizontal: scaleSizeW(32) },
  buttons: { flexDirection: 'row', gap: scaleSizeW(24), padding: scaleSizeW(32) },
  button: { flex: 1 },
});
