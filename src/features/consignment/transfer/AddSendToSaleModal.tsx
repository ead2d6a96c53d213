import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ToastBox } from '@/core/toast';
import { Dialog } from '@/ui/dialog/Dialog';
import { CustomInput } from '@/ui/form/CustomInput';
import { useSendOnce } from '@/ui/useSendOnce';
import { saveSendToSale } from '../api';
import { fieldStyles, nameField } from '../parts/fields';
import { cleanName } from '../rules';
import type { SendToSaleOrder } from '../types';

interface AddSendToSaleModalProps {
  visible: boolean;
  onClose: () => void;
  handleConfirm: (created?: SendToSaleOrder) => void;
}

/** Names a new transfer; it stays open with the name until the transfer is made. */
export function AddSendToSaleModal({ visible, onClose, handleConfirm }: AddSendToSaleModalProps) {
  const send = useSendOnce<SendToSaleOrder>();
  const [typed, setTyped] = useState('');
  if (!visible && typed) setTyped('');

  const create = () => {
    const name = cleanName(typed);
    if (!name) return ToastBox.showTop('请输入寄卖传送名称');
    return send({
      call: () => saveSendToSale({ name, loading: true }),
      lookIn: '寄卖传送列表',
      onDone: (created) => {
        onClose();
        handleConfirm(created);
      },
    });
  };

  return (
    <Dialog
      isView
      visible={visible}
      title="创建寄卖传送"
      cancelText="取消"
      confirmText="确定"
      onCancel={onClose}
      onConfirm={create}
    >
      <View style={[fieldStyles.box, styles.wide]}>
        <CustomInput
          {...nameField(typed, setTyped)}
          placeholder="输入寄卖传送名称，10字符"
          containerStyle={fieldStyles.grow}
          style={fieldStyles.input}
        />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({ wide: { alignSelf: 'stretch' } });
