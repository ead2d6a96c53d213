/*
 * Shows the sum an order owes and lets the user choose between the care balance and the wallets.
 * The balance is loaded when the sheet appears and decides which way is marked at first.
 * Confirming only passes the chosen way to `onPay`; the caller carries out the payment, reports
 * progress through `isBusy` and takes the sheet away.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import { getMyBalance } from '../api';
import { carePayTypes } from '../codes';
import type { NurseOrder, NursePayType } from '../types';
import { CarePayWays } from './CarePayWays';
import { amountDue } from './OrderItem';

interface PayModalProps {
  detail: NurseOrder;
  isBusy: boolean;
  onPay: (payType: NursePayType) => unknown;
  handleClose: () => void;
}

/** Asks how what an order owes now is to be paid. It is there only while it is open. */
export function PayModal({ detail, isBusy, onPay, handleClose }: PayModalProps) {
  const page = usePage();
  const account = useRecord({ ask: () => getMyBalance() });
  useOthersPaid(account.reload);
  // Undefined until the balance has loaded or the user has chosen; `payType` falls back to the
  // balance for that time.
  const [marked, mark] = useState<NursePayType>();
  const payType = marked ?? carePayTypes.balance;
  // Follows `detail`, so a corrected order changes the sum while the mark stays as it is.
  const due = amountDue(detail);
  // False while the balance is still unknown. An exact match is enough: 5000 covers 5000, 4999
  // doesn't. It is worked out on each render, so a topped-up balance can be chosen once it has
  // been reloaded.
  const isShort = account.hasLoaded && (account.data?.balance ?? 0) < due;
  // Only the first balance chooses: the mark must not move under the finger when money comes in.
  if (!marked && account.hasLoaded) mark(isShort ? carePayTypes.wechat : carePayTypes.balance);

  return (
    <CustomModal visible loading={isBusy} onRequestClose={handleClose}>
      <View style={styles.body}>
        <View style={styles.head}>
          <Price fen={due} size={64} format={formatPrice} />
          <Text style={textStyles.caption}>待支付金额</Text>
        </View>
        <View>
          <SectionTitle title="支付方式" />
          <CarePayWays
            balance={account.data?.balance}
            value={payType}
            onChange={(code) =>
              code === carePayTypes.balance && isShort ? ToastBox.show('养护余额不足，请前往充值') : mark(code)
            }
            onRecharge={() => {
              // The sheet shows for as long as the caller keeps it, so it has to be closed here or
              // it would stay open while the user tops up.
              handleClose();
              skipPage(page, 'ConservationRecharge');
            }}
          />
        </View>
        <MainButton title="确认付款" disabled={isBusy} onPress={() => onPay(payType)} />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  body: { gap: scaleSizeW(32), padding: scaleSizeW(32) },
  head: { alignItems: 'center', gap: scaleSizeW(8), paddingTop: scaleSizeW(32) },
});
