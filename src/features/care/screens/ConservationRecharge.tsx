import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { openPage, skipPage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk, refusalText } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { cardStyles } from '@/erp/common/list/cardParts';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { PayWayRows, walletOf } from '@/ui/pay/PayWayRows';
import { useOthersPaid, usePayment } from '@/ui/pay/usePayment';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { createDeposit, getDepositSku, getMyBalance } from '../api';

/** The user tops the care balance up by one of the offered amounts. */
export default function ConservationRecharge() {
  const page = usePage();
  const options = useRecord({ ask: () => getDepositSku() });
  const account = useRecord({ ask: () => getMyBalance(), isQuiet: true });
  useOthersPaid(account.reload);
  const [chosenId, setChosenId] = useState<number>();
  const [pay_type, setPayType] = useState(1);
  const config_id = chosenId ?? options.data?.[0]?.id;

  const { submit, pay, isBusy, isUnsure } = usePayment(page, {
    onPaid: () => swapPage(page, 'PayResult', { type: 'success' }),
    onUnpaid: () => openPage(page, 'PayResult', { type: 'error' }),
    showOrder: () => swapPage(page, 'BalanceRecord'),
  });

  const recharge = () =>
    submit(async () => {
      if (config_id === undefined) return ToastBox.show('请选择充值金额');
      const reply = await createDeposit({ config_id, pay_type }).catch(() => undefined);
      if (!isOk(reply)) return ToastBox.show(refusalText(reply) || '支付失败');
      await pay({ order: undefined, way: walletOf(pay_type), body: reply.data?.body });
    });

  return (
    <PageFrame title="养护余额充值" rightTitle="余额记录" rightAction={() => skipPage(page, 'BalanceRecord')}>
      <ScrollView contentContainerStyle={cardStyles.page}>
        <View style={card}>
          <FactRow label="当前余额" value={<Price fen={account.data?.balance} kind="plain" size={36} />} />
        </View>
        <View style={cardStyles.card}>
          <SectionTitle title="充值金额" />
          <RecordView isSmall record={options}>
            {(all) => (
              <View style={styles.tiles}>
                {all.map(({ id, recharge_amount, gift_amount }) => (
                  <Touch
                    key={id}
                    accessibilityRole="radio"
                    aria-checked={id === config_id}
                    style={[styles.tile, id === config_id && styles.chosen]}
                    onPress={() => setChosenId(id)}
                  >
                    <Price fen={recharge_amount} kind="plain" size={44} format={String} />
                    <Text style={styles.gift}>送¥{(gift_amount ?? 0) / 100}</Text>
                    {id === config_id && (
                      <View style={styles.mark}>
                        <CheckMark isChecked size={32} />
                      </View>
                    )}
                  </Touch>
                ))}
              </View>
            )}
          </RecordView>
        </View>
        {options.hasLoaded && (
          <View style={card}>
            <SectionTitle title="支付方式" />
            <PayWayRows value={pay_type} onChange={setPayType} />
          </View>
        )}
      </ScrollView>
      <BottomBar>
        <MainButton title={isUnsure ? '查看余额记录' : '立即充值'} disabled={isBusy} onPress={recharge} />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: scaleSizeW(20) },
  tile: {
    width: '48.5%',
    alignItems: 'center',
    paddingVertical: scaleSizeW(28),
    borderWidth: 1,
    borderColor: colors.field,
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  chosen: { borderColor: colors.accent, backgroundColor: colors.accentSoft },
  gift: { ...textStyles.caption, color: colors.warning },
  mark: { position: 'absolute', top: scaleSizeW(12), right: scaleSizeW(12) },
});
