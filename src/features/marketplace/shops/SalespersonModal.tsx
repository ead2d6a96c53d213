import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ToastBox } from '@/core/toast';
import { MainButton } from '@/ui/MainButton';
import { colors, textStyles } from '@/ui/theme';
import { type Option, SelectModal } from '../SelectModal';

interface SalespersonModalProps {
  visible: boolean;
  id?: number;
  list: Option[];
  handleCancel: () => void;
  /** The owner closes the sheet. */
  handleConfirm: (id: number) => unknown;
}

/** Chooses who is named on the sale orders that a marketplace shop's orders open. */
export function SalespersonModal({ id, handleCancel, handleConfirm, ...sheet }: SalespersonModalProps) {
  const [choice, setChoice] = useState({ instead: id, id });
  const chosen = choice.instead === id ? choice.id : id;
  const close = () => {
    setChoice({ instead: id, id });
    handleCancel();
  };
  return (
    <SelectModal
      {...sheet}
      title="设置闲鱼开单销售"
      id={chosen}
      onChoose={(next) => setChoice({ instead: id, id: next })}
      handleCancel={close}
    >
      <MainButton title="确定" onPress={() => (chosen ? handleConfirm(chosen) : ToastBox.show('请选择开单销售'))} />
      <Text style={styles.note}>当前闲鱼店铺产生订单后会自动在ERP开单并关联闲鱼开单销售</Text>
    </SelectModal>
  );
}

const styles = StyleSheet.create({ note: { ...textStyles.caption, color: colors.danger, textAlign: 'center' } });
