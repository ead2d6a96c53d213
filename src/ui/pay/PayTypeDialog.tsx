/*
 * Lets the buyer pick a wallet for an amount due and keeps no state itself: the caller owns one
 * `PayTypeObj` and gets a changed copy through `update` when a row is chosen or the sheet closes.
 * Confirming calls `onTapPay` without arguments, so the caller takes the wallet and the order from
 * its own object.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '../MainButton';
import { CustomModal } from '../sheet/CustomModal';
import { colors, textStyles } from '../theme';
import { PayWayRows } from './PayWayRows';

export interface PayTypeObj {
  visible: boolean;
  /** 1 WeChat Pay, 2 Alipay. */
  payType: number;
  /** In fen. */
  money: number;
  /**
   * Not drawn; it only travels along in the copies given to `update`.
   */
  orderNum: string;
}

interface PayTypeDialogProps {
  obj: PayTypeObj;
  update: (obj: PayTypeObj) => void;
  /** The sheet has closed by then. */
  onTapPay: () => unknown;
}

/** Asks with which wallet a waiting order is to be paid. */
export function PayTypeDialog({ obj, update, onTapPay }: PayTypeDialogProps) {
  const close = () => update({ ...obj, visible: false });
  // The amount is shown in yuan: 1250 fen reach `formatPrice` as 12.5.
  return (
    <CustomModal visible={obj.visible} title="请选择支付方式" clickMaskClose={false} onRequestClose={close}>
      <View style={styles.body}>
        <PayWayRows value={obj.payType} onChange={(payType) => update({ ...obj, payType })} />
        <View style={styles.bar}>
          <Text style={styles.due}>
            应付:<Text style={styles.amount}>¥{formatPrice(obj.money / 100)}</Text>
          </Text>
          <MainButton
            title="确认支付"
            style={styles.button}
            onPress={() => {
              // This copies the `obj` of the current render, so the chosen `payType` survives the
              // closing.
              close();
              return onTapPay();
            }}
          />
        </View>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  body: { gap: scaleSizeW(40), padding: scaleSizeW(32) },
  bar: { flexDirection: 'row', alignItems: 'center' },
  due: { ...textStyles.value, flex: 1 },
  amount: { color: colors.price, fontSize: scaleSizeW(40), fontWeight: 'bold' },
  button: { width: scaleSizeW(280) },
});
