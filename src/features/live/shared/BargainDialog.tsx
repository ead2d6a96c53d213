/*
 * Asks for a bid on the goods passed in and hands it to the caller as the typed string. The caller
 * owns whether the dialog is open, through `goods`; the typed text lives here, so it outlasts a
 * close as long as the component stays mounted.
 */
import { useState } from 'react';
import { Keyboard, Text, View } from 'react-native';
import { ToastBox } from '@/core/toast';
import { Dialog } from '@/ui/dialog/Dialog';
import { Price } from '@/ui/text/Price';
import { dialogForm, NumberField } from '../goods/dialogForm';
import type { LiveGoodsInfo } from '../types';

interface BargainDialogProps {
  /** The dialog is open while there are goods. */
  goods?: Pick<LiveGoodsInfo, 'price'>;
  handleCancel: () => void;
  handleConfirm: (amount: string) => void;
}

/** A viewer names a price; what was typed stays after a cancel. */
export function BargainDialog({ goods, handleCancel, handleConfirm }: BargainDialogProps) {
  const [bid, setBid] = useState('');
  function confirm() {
    Keyboard.dismiss();
    // An empty field ends here with the dialog still open; "0" is a non-empty string and goes on.
    if (!bid) return ToastBox.showTop('请输入');
    handleConfirm(bid);
    // Without this the next goods would open with the bid just sent.
    setBid('');
  }
  return (
    <Dialog
      visible={Boolean(goods)}
      title="砍价"
      cancelText="取消"
      confirmText="确认出价"
      confirmStyle={dialogForm.confirm}
      bodyStyle={dialogForm.body}
      onCancel={handleCancel}
      onConfirm={confirm}
    >
      <View style={dialogForm.row}>
        <Text style={dialogForm.label}>商品当前售价</Text>
        <Price fen={goods?.price} />
      </View>
      <NumberField label="出价" value={bid} onChangeText={(text) => setBid(text.replace(/\D+/, ''))} />
    </Dialog>
  );
}
