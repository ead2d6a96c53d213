import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { cleanYuan, yuanToFen } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { PicturesRow } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import { SheetButtons } from '@/erp/common/form/SheetButtons';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import { refundReceive, refundRefund } from '../api';
import { afterSaleIs } from '../checks';

/** What has been entered stays for another try at the same after-sale, and for no other. */
function useVoucher() {
  const [voucher, setVoucher] = useSetState({ visible: false, order_no: '', amount: '', pictures: [] as string[] });
  return {
    ...voucher,
    setVoucher,
    open: (order_no: string) =>
      setVoucher((last) => ({
        visible: true,
        ...(last.order_no !== order_no && { order_no, amount: '', pictures: [] }),
      })),
    hide: () => setVoucher({ visible: false }),
  };
}

interface VoucherSheetProps {
  voucher: ReturnType<typeof useVoucher>;
  title: string;
  /** Over the pictures. */
  label: string;
  onConfirm: () => unknown;
  children?: ReactNode;
}

function VoucherSheet({ voucher, title, label, onConfirm, children }: VoucherSheetProps) {
  const [isUploading, setIsUploading] = useState(false);
  return (
    <CustomModal visible={voucher.visible} title={title} loading={isUploading} onRequestClose={voucher.hide}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.fields}>
        {children}
        <PicturesRow
          key={voucher.order_no}
          required
          label={label}
          max={3}
          urls={voucher.pictures}
          onChange={(pictures) => voucher.setVoucher({ pictures })}
          onUploading={setIsUploading}
        />
      </ScrollView>
      <SheetButtons confirmText="确定" onCancel={voucher.hide} onConfirm={onConfirm} />
    </CustomModal>
  );
}

interface SheetProps<R> {
  ref?: Ref<R>;
  /** The server has taken it. */
  receiveSuc: () => void;
  /** A colleague may have been first. */
  onRefused: () => unknown;
}

export interface QuitOkModalRef {
  setVisible: (afterSale: { order_no: string }) => void;
}

/** Records a refund that the shop's staff have paid themselves, with its vouchers. */
export function QuitOkModal({ ref, receiveSuc, onRefused }: SheetProps<QuitOkModalRef>) {
  const voucher = useVoucher();
  const { order_no, amount, pictures } = voucher;
  const send = useSendOrRenew(onRefused, order_no);
  useImperativeHandle(ref, () => ({ setVisible: (afterSale) => voucher.open(afterSale.order_no) }));

  const confirm = () => {
    const refund_money = yuanToFen(amount);
    if (!refund_money) return ToastBox.showTop('请输入退款金额');
    if (pictures.length === 0) return ToastBox.showTop('请选择收货图片');
    voucher.hide();
    return send({
      call: () => refundRefund({ order_no, refund_money, refund_image: pictures.join(), loading: true }),
      lookIn: '售后单详情',
      form: [refund_money, pictures],
      find: () =>
        afterSaleIs(
          order_no,
          (now) => now.refund_image === pictures.join() && now.reality_refund_money === refund_money,
        ),
      onDone: receiveSuc,
    });
  };

  return (
    <VoucherSheet voucher={voucher} title="确认退款" label="退款凭证" onConfirm={confirm}>
      <InputView
        required
        showLine
        mode={3}
        label="退款金额(¥)"
        placeholder="请输入"
        keyboardType="decimal-pad"
        maxLength={10}
        value={amount}
        onChangeText={(text) => voucher.setVoucher({ amount: cleanYuan(text) })}
      />
    </VoucherSheet>
  );
}

export interface ReceiveOkModalRef {
  setVisible: (order_no: string) => void;
}

/** Records that the returned goods have arrived, with photos of them. */
export function ReceiveOkModal({ ref, receiveSuc, onRefused }: SheetProps<ReceiveOkModalRef>) {
  const voucher = useVoucher();
  const { order_no, pictures } = voucher;
  const send = useSendOrRenew(onRefused, order_no);
  useImperativeHandle(ref, () => ({ setVisible: voucher.open }));

  const confirm = () => {
    if (pictures.length === 0) return ToastBox.showTop('请选择收货图片');
    voucher.hide();
    return send({
      call: () => refundReceive({ order_no, receive_image: pictures.join(), loading: true }),
      lookIn: '售后单详情的收货图',
      form: pictures,
      find: () => afterSaleIs(order_no, ({ receive_image }) => receive_image === pictures.join()),
      onDone: receiveSuc,
    });
  };

  return <VoucherSheet voucher={voucher} title="确认收货" label="收货图" onConfirm={confirm} />;
}

const styles = StyleSheet.create({ fields: { minHeight: scaleSizeW(400), paddingTop: scaleSizeW(16) } });
