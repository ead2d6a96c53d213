/*
 * Takes an amount and a receiving card, then sends the withdrawal after an SMS code. The limits
 * are loaded first, and the typed text is turned into an amount that is checked against them.
 * `goOn` runs those checks and opens the sheet; `confirm`, called from the sheet, makes the
 * request. Amounts are reckoned in fen and divided by 100 where they are shown, while the input
 * field holds yuan as text.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { phoneHide } from '@/core/format/input';
import { typedFen } from '@/core/format/price';
import { ownerOnly } from '@/core/gates/account';
import { closePage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { disabledLook, card as whiteCard } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';
import { balanceWithdraw, getAccountSet, getBalanceDetail } from '../api';
import { CodeSheet } from '../shared/CodeSheet';
import { AllLine, AmountField } from '../shared/money';
import { higherFeeFrom, keepAmount, settingOf, staffText } from '../shared/rules';
import { useCodeForm } from '../shared/useCodeForm';
import { useReceivingCard } from '../shared/useReceivingCard';
import { CodeRow } from '../shared/WalletVerifyCode';

/** Sends some or all of the balance to one of the user's bank cards. */
export default function Withdraw() {
  const page = usePage();
  const { card, cardText, cardRow } = useReceivingCard();
  // Yuan as typed, after `keepAmount` has trimmed it. With a balance of 12345 fen, '1.234' is kept
  // as '1.23', and '200' becomes '123.45' because 20000 fen is more than there is.
  const [price, setPrice] = useState('');
  const [isConfirming, setConfirming] = useState(false);
  const { code, send, row } = useCodeForm();
  const limits = useRecord({
    ask: () => together(getAccountSet(), getBalanceDetail()),
    // A setting that is missing or not a number falls back to 0, so a missing minimum holds
    // nothing back, whereas a missing `withdraw_count` leaves no withdrawals and blocks the form.
    read: ([settings, detail]) => ({
      balance: detail?.balance ?? 0,
      left: detail?.withdraw_count ?? 0,
      least: settingOf(settings, 'withdraw_amount_min') ?? 0,
      allowed: settingOf(settings, 'month_withdraw_count') ?? 0,
      feeMin: settingOf(settings, 'withdraw_fee_min') ?? 0,
      feeMax: settingOf(settings, 'withdraw_fee_max') ?? 0,
    }),
  });
  // The sheet below stands outside the RecordView and renders before the limits have arrived,
  // hence a second set of defaults. Its fee line shows `feeMin` below 5,000,000 fen and `feeMax`
  // from exactly that amount on.
  const { balance = 0, left = 0, least = 0, allowed = 0, feeMin = 0, feeMax = 0 } = limits.data ?? {};
  const amount = typedFen(price);
  // Decides the button's look as well as whether `goOn` may open the sheet. The button is dimmed
  // but not disabled, so a tap can still say what is wrong.
  const isReady = amount > 0 && amount >= least && left > 0;

  async function goOn() {
    if (!(await ownerOnly(staffText))) return;
    // An empty field gets no message about the minimum. With a minimum of 10000 fen, '50' gives
    // 5000 and is refused with a text that names 100 yuan.
    if (price && amount < least) return ToastBox.show(`提现失败，最小提现金额为${least / 100}元`);
    if (left < 1) return ToastBox.show(`提现失败，每月最多可提现${allowed}次`);
    // Catches what has no message of its own, such as an empty field or a zero amount while
    // withdrawals are left.
    if (!isReady) return;
    // The amount field may still hold the keyboard open, and the sheet brings a code field of its
    // own.
    Keyboard.dismiss();
    setConfirming(true);
  }

  function confirm() {
    // `goOn` doesn't ask for a card, so the sheet can open without one and show 未选择. The check
    // here keeps the request from going out, and the sheet stays open.
    if (!card) return ToastBox.show('请选择到账银行卡');
    const { primaryAccount, bankName } = card;
    return send({
      // The fee isn't part of the request; the sheet merely displays it.
      call: () => balanceWithdraw({ amount, primaryAccount, verifyCode: code, bank_name: bankName, loading: true }),
      lookIn: '提现记录',
      onDone() {
        setConfirming(false);
        ToastBox.show('提现成功');
        closePage(page);
      },
      // Another phone may have withdrawn meanwhile.
      onRefused: () => limits.reload(),
    });
  }

  return (
    <PageFrame title="提现" isForm isBank goBank={() => skipPage(page, 'MyBank')}>
      <RecordView record={limits}>
        <FormBody>
          <FormCard>
            {cardRow}
            <Text style={styles.note}>提交提现申请后，通常会在3个工作日内到账</Text>
          </FormCard>
          <View style={styles.amount}>
            <Text style={textStyles.value}>提现金额(元)</Text>
            <AmountField
              value={price}
              placeholder="请输入提现金额"
              onChange={(text) => setPrice(keepAmount(text, balance))}
            />
            <AllLine
              text={`当前可提现金额：${balance / 100}元`}
              button="全部提现"
              onPress={() => setPrice(String(balance / 100))}
            />
          </View>
          <Text style={styles.rules}>
            {`1、用户每月可提现${allowed}次，最小提现金额为${least / 100}元，提现50000元以内时，每笔需扣除${feeMin / 100}元手续费，提现大于等于50000元时，每笔需扣除${feeMax / 100}元手续费。\n`}
            2、部分银行卡可能有收款限额导致提现失败，如有限额可联系所属银行解除限额或绑定多张银行卡分多笔提现避免限额。
          </Text>
        </FormBody>
        <BottomBar>
          <MainButton title="提现" style={!isReady && disabledLook} onPress={goOn} />
        </BottomBar>
      </RecordView>
      <CodeSheet
        visible={isConfirming}
        title="提现确认"
        confirmText="确认提现"
        canConfirm={code !== ''}
        handleClose={() => setConfirming(false)}
        handleConfirm={confirm}
      >
        <Price fen={amount} size={72} kind="plain" style={styles.sum} />
        <View style={styles.facts}>
          <FactRow label="到账银行" value={cardText ?? '未选择'} />
          <FactRow label="手续费" value={`${(amount < higherFeeFrom ? feeMin : feeMax) / 100}元`} />
        </View>
        <Text style={styles.note}>验证码将发送至银行预留手机号 {phoneHide(card?.mobile)}</Text>
        <CodeRow {...row} type="balance" phone={card?.mobile} />
      </CodeSheet>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  note: { ...textStyles.caption, paddingBottom: scaleSizeW(24) },
  amount: { ...whiteCard, marginTop: 0, padding: scaleSizeW(28) },
  rules: { ...textStyles.caption, margin: scaleSizeW(32), lineHeight: scaleSizeW(40) },
  sum: { alignSelf: 'center' },
  facts: { gap: scaleSizeW(12), marginVertical: scaleSizeW(32) },
});
