/*
 * Asks for a transfer's name in a dialog and creates the transfer on the server. The typed name is
 * local state; `create` refuses an empty one and otherwise sends it through `useSendOnce`. When
 * that is done, the dialog is closed and the parent gets the created transfer.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withoutBreaks } from '@/core/format/input';
import { ToastBox } from '@/core/toast';
import { Dialog } from '@/ui/dialog/Dialog';
import { CustomInput } from '@/ui/form/CustomInput';
import { useSendOnce } from '@/ui/useSendOnce';
import { saveSendToSale } from '../api';
import { fieldStyles } from '../parts/fields';
import type { SendToSaleOrder } from '../types';

interface AddSendToSaleModalProps {
  visible: boolean;
  onClose: () => void;
  handleConfirm: (created?: SendToSaleOrder) => void;
}

/** Names a new transfer; it stays open with the name until the transfer is made. */
export function AddSendToSaleModal({ visible, onClose, handleConfirm }: AddSendToSaleModalProps) {
  const send = useSendOnce<SendToSaleOrder>();
  const [name, setName] = useState('');
  // Clears the name while rendering hidden, so the next opening starts empty. The check for a name
  // is needed: setting state on every hidden render would loop.
  if (!visible && name) setName('');

  const create = () => {
    if (!name) return ToastBox.showTop('请输入寄卖传送名称');
    return send({
      call: () => saveSendToSale({ name, loading: true }),
      lookIn: '寄卖传送列表',
      // Closing comes before the parent's handler, so whatever that opens doesn't meet this dialog
      // still showing.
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
          placeholder="输入寄卖传送名称，10字符"
          maxLength={10}
          clean={withoutBreaks}
          value={name}
          containerStyle={fieldStyles.grow}
          style={fieldStyles.input}
          onChangeText={setName}
        />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({ wide: { alignSelf: 'stretch' } });
