/*
 * Collects a price basis, a direction and an amount in a dialog and passes them on as one signed
 * setting. The price fields edit local form state, and confirming sends that state through
 * `priceSettingOf`, which gives nothing for an incomplete form, so a toast shows instead. The
 * component never hides itself: the caller does that through `visible`.
 */
import { usePermission } from '@/core/account/permission';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { Dialog } from '@/ui/dialog/Dialog';
import { colors } from '@/ui/theme';
import { PriceFields } from '../rule/fields';
import { incompletePrice, type PriceForm, priceSettingOf } from '../rule/form';
import type { PriceSetting } from '../types';

interface SyncPriceSettingDialogProps {
  visible: boolean;
  /** 1: the goods are listed already and get a new price. */
  isSync?: number;
  handleClose: () => void;
  handleConfirm: (setting: PriceSetting) => unknown;
}

/** Asks how the marketplace prices of a batch are made. What was confirmed stays, for another try. */
export function SyncPriceSettingDialog({ visible, isSync, handleClose, handleConfirm }: SyncPriceSettingDialogProps) {
  const [maySeePeer] = usePermission('goods_peer_price');
  const [form, setForm, reset] = useSetState<PriceForm>({ price_type: 1, priceSizeType: 1, price: '0' });
  // Forgets the input before closing, so the next opening starts at basis 1, a raise, and 0.
  const cancel = () => {
    reset();
    handleClose();
  };
  const confirm = () => {
    // An amount of 300 with the lowering direction becomes a price of -30000 fen.
    const setting = priceSettingOf(form, maySeePeer);
    return setting ? handleConfirm(setting) : ToastBox.show(incompletePrice);
  };
  return (
    <Dialog
      visible={visible}
      title={isSync === 1 ? '修改闲鱼售价' : '设置闲鱼售价'}
      cancelText="取消"
      confirmText="确定"
      boxStyle={{ width: scaleSizeW(640) }}
      bodyStyle={{ paddingHorizontal: scaleSizeW(40) }}
      confirmStyle={{ color: colors.accent }}
      onCancel={cancel}
      onConfirm={confirm}
    >
      <PriceFields form={form} maySeePeer={maySeePeer} onChange={setForm} />
    </Dialog>
  );
}
