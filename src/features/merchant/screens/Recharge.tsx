/*
 * Takes a bail payment in one of several modes, which the route's `type` picks. The mode decides
 * whose bail is paid, whether the server's settings supply a starting amount, and whether there is
 * a minimum. What the user types replaces the starting amount; the sum is then held in fen,
 * checked, turned into a bill on the server, and handed to the payment hook, whose callbacks
 * choose the page that follows.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { typedFen } from '@/core/format/price';
import { ownerOnly } from '@/core/gates/account';
import { closePage, goPage, openPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { getAccountSet } from '@/features/wallet/api';
import { AmountField } from '@/features/wallet/shared/money';
import { keepAmount, settingOf } from '@/features/wallet/shared/rules';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { PayWayRows, walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { disabledLook } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { rechargeBail } from '../api';
import { bailChannels } from '../codes';
import { staffCantPay } from '../rules';

/** Pays the shop's bail or the buyer's. */
export default function Recharge({ route }: ScreenProps<'Recharge'>) {
  const type = route.params?.type;
  const isSettlingIn = type === 'open';
  const isFixed = type === 'first';
  // With `first`, or with no type at all, the bail is the buyer's.
  const channel = isSettlingIn || type === 'other' ? bailChannels.shop : bailChannels.buyer;
  const page = usePage();
  const [typed, setTyped] = useState<string>();
  const [pay_type, setPayType] = useState(1);
  /** The amount that the mode starts with, in fen. */
  const preset = useRecord({
    ask: isSettlingIn || isFixed ? () => getAccountSet() : undefined,
    // Both settings are in fen; in the modes that ask for neither, the field starts empty.
    read: (settings) => settingOf(settings, isFixed ? 'buy_recharge_bond' : 'recharge_bond'),
  });

  // `??` rather than `||` lets a field that the user has cleared stay empty instead of springing
  // back to the preset. A preset of 500000 fen shows as "5000".
  const price = typed ?? (preset.data === undefined ? '' : String(preset.data / 100));
  const amount = typedFen(price);
  const least = isSettlingIn ? (preset.data ?? 0) : 0;
  const tooLittle = `店铺入驻最低需缴纳保证金${least / 100}元`;
  // Outside settling in `least` is 0, so the first condition is what refuses an empty field there.
  const isReady = amount > 0 && amount >= least;

  const { submit, pay, isBusy, isUnsure } = usePayment(page, {
    // Settling in was started from another page, and the count of 2 closes that one along with
    // this.
    onPaid: () => (isSettlingIn ? closePage(page, { count: 2 }) : swapPage(page, 'PayResult', { type: 'success' })),
    onUnpaid: () => openPage(page, 'PayResult', { type: 'error' }),
    showOrder() {
      closePage(page);
      goPage('MyBail', { channel });
    },
  });

  const confirm = () =>
    submit(async () => {
      if (!(await ownerOnly(staffCantPay))) return;
      // The button is merely dimmed while the amount is not ready, so a press still gets here and
      // learns why. With a minimum of 500000 fen, typing 100 gives 10000 fen and the text naming
      // 5000元.
      if (!isReady) return ToastBox.show(least > 0 ? tooLittle : '请输入缴纳金额');
      // Without a successful answer there is no bill, and the payment is not started.
      const bill = await succeed(rechargeBail({ amount, pay_type, channel, loading: true }));
      if (bill) await pay({ order: undefined, way: walletOf(pay_type), body: bill.data?.body });
    });

  return (
    <PageFrame isForm title="缴纳保证金">
      <RecordView record={preset}>
        <FormBody>
          <FormCard>
            <View style={styles.amount}>
              <Text style={textStyles.value}>充值金额(元)</Text>
              <AmountField
                value={price}
                placeholder="请输入充值金额"
                onChange={isFixed ? undefined : (text) => setTyped(keepAmount(text))}
              />
              {price !== '' && amount < least && <Text style={styles.warning}>{tooLittle}</Text>}
            </View>
          </FormCard>
          <FormCard>
            <PayWayRows value={pay_type} onChange={setPayType} />
          </FormCard>
        </FormBody>
        <BottomBar>
          <MainButton
            title={isUnsure ? '查看保证金' : '确认支付'}
            disabled={isBusy}
            style={!isReady && disabledLook}
            onPress={confirm}
          />
        </BottomBar>
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  amount: { paddingTop: scaleSizeW(28), paddingBottom: scaleSizeW(20) },
  warning: { ...textStyles.caption, color: colors.danger },
});
