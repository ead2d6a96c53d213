import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { yuanToFen } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Dialog } from '@/ui/dialog/Dialog';
import { Input } from '@/ui/form/Input';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { requestGoodsRedeem } from '../api';

interface RedeemShopModalProps {
  visible: boolean;
  id: number;
  onClose: () => void;
  /** The goods item has been redeemed. */
  onConfirm: () => void;
}

/** Asks what the owner of a pledge pays to get it back. */
export function RedeemShopModal({ visible, id, onClose, onConfirm }: RedeemShopModalProps) {
  const [price, setPrice] = useState('');
  if (!visible && price) setPrice('');

  const send = useSendOnce(id);
  const redeem = () => {
    if (!price) return ToastBox.showTop('请输入赎回价');
    const redeem_price = String(yuanToFen(Number(price)));
    onClose();
    send({
      call: () => requestGoodsRedeem({ id, redeem_price, loading: true }),
      lookIn: '商品详情的赎回价',
      isEdit: true,
      form: redeem_price,
      successToast: '赎回成功',
      onDone: onConfirm,
    });
  };

  return (
    <Dialog
      look="plain"
      visible={visible}
      title="赎回商品"
      cancelText="取消"
      confirmText="确认赎回"
      onCancel={onClose}
      onConfirm={redeem}
    >
      <Input
        value={price}
        placeholder="请输入赎回价"
        keyboardType="decimal-pad"
        maxLength={12}
        style={styles.input}
        onChangeText={(text) => /^(\d+\.?\d{0,2})?$/.test(text) && setPrice(text)}
        onBlur={() => price && setPrice(String(Number(price)))}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  input: {
    ...textStyles.value,
    width: scaleSizeW(500),
    height: scaleSizeW(88),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
});
