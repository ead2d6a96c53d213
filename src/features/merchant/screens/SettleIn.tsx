/*
 * Presents online trade to a merchant and leads through its two steps, binding a receiving account
 * and paying the shop's bail. One account record from the server decides for both steps whether a
 * check mark or a button stands there. Each button passes a gate for the account's owner before it
 * opens the page that does the work, and the record is asked for again on return, so that a
 * finished step shows as done.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { ownerOnly } from '@/core/gates/account';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { staffText } from '@/features/wallet/shared/rules';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { card, disabledLook } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getAccountInfo } from '../api';
import { staffCantPay } from '../rules';

/**
 * The paragraphs serve as their own list keys, so no two of them may be the same.
 */
const introduction = [
  '1、Velquor站内贸易功能正式上线，卖家可通过绑定收款账户和缴纳店铺保证金开通店铺线上贸易功能。开通成功后，新发布的商品买家可在线上直接完成交易。',
  '2、开通站内贸易的商家发布的商品将获得贸易板块优先展示资格，帮助商家快速出货。',
];

/** The two steps that open a shop for online trade. */
export default function SettleIn() {
  const page = usePage();
  const info = useRecord({ ask: () => getAccountInfo(), blank: {}, focus: true });
  // Passing the reload on lets a payment that is settled outside this page update the second step.
  useOthersPaid(info.reload);
  // A missing field counts as unbound just as 0 does, so before the answer has come the second
  // step is dimmed.
  const isBound = Boolean(info.data?.is_open_account);

  const bind = async () => (await ownerOnly(staffText)) && openPage(page, 'BindAccount');
  // Binding is checked before ownership, so an unbound shop gets the hint whoever presses. The
  // button is dimmed but not disabled, or the hint could not appear. The type `open` makes the
  // payment page take its starting amount and minimum from the settings.
  async function payBail() {
    if (!isBound) ToastBox.show('请先绑定收款账户');
    else if (await ownerOnly(staffCantPay)) openPage(page, 'Recharge', { type: 'open' });
  }
  // The address is joined without a slash, so `websiteUrl` has to end in one.
  const openTerms = () => skipPage(page, 'WebView', { url: `${buildSettings.websiteUrl}accountServe.html` });

  return (
    <PageFrame title="商家入驻">
      <ScrollView>
        <View style={styles.banner}>
          <View style={styles.grow}>
            <Text style={styles.slogan}>开通线上贸易</Text>
            <Text style={styles.promise}>平台担保交易 · 商品优先展示</Text>
          </View>
          <Icon name="store" size={136} color={colors.inverse} strokeWidth={1.2} />
        </View>
        <View style={styles.card}>
          <SectionTitle title="功能介绍" />
          {introduction.map((text) => (
            <Text key={text} style={styles.paragraph}>
              {text}
            </Text>
          ))}
        </View>
        <View style={styles.card}>
          <SectionTitle title="开通流程" />
          <RecordView isSmall record={info}>
            <Step name="第一步" text=" 收绑定款账户">
              {isBound ? <Done /> : <MainButton isSmall title="去绑定" onPress={bind} />}
            </Step>
            <Step name="第二步" text=" 缴纳店铺保证金">
              {/* The bail may have been paid before the account was bound, or without an answer from the wallet. */}
              {info.data?.is_join ? (
                <Done />
              ) : (
                <MainButton isSmall title="去缴纳" style={!isBound && disabledLook} onPress={payBail} />
              )}
            </Step>
          </RecordView>
        </View>
        <Text style={styles.terms}>
          开通即代表您阅读并同意
          <Text accessibilityRole="link" style={styles.link} onPress={openTerms}>
            《商家服务承诺协议》
          </Text>
        </Text>
      </ScrollView>
    </PageFrame>
  );
}

/**
 * A fragment instead of a view makes the icon and the text direct children of the step's row,
 * whose gap and alignment then apply to them.
 */
const Done = () => (
  <>
    <Icon name="circle-check" size={32} color={colors.success} />
    <Text style={styles.done}>已完成</Text>
  </>
);

/**
 * The label grows to fill the row and pushes the children to its right end. The nested text would
 * inherit the bold weight, which is why its own style sets it back to normal.
 */
const Step = ({ name, text, children }: { name: string; text: string; children: ReactNode }) => (
  <View style={styles.step}>
    <Text style={[styles.name, styles.grow]}>
      {name}
      <Text style={styles.what}>{text}</Text>
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  banner: {
    ...card,
    flexDirection: 'row',
    alignItems: 'center',
    padding: scaleSizeW(40),
    backgroundColor: colors.accent,
  },
  grow: { flex: 1, gap: scaleSizeW(12) },
  slogan: { ...textStyles.title, color: colors.inverse, fontSize: scaleSizeW(48) },
  promise: { ...textStyles.value, color: colors.inverse },
  card: { ...card, gap: scaleSizeW(20) },
  paragraph: { ...textStyles.label, lineHeight: scaleSizeW(44) },
  step: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8), height: scaleSizeW(80) },
  name: { ...textStyles.value, fontWeight: 'bold' },
  what: { color: colors.caption, fontWeight: 'normal' },
  done: { ...textStyles.value, color: colors.success },
  terms: { ...textStyles.caption, margin: scaleSizeW(32), textAlign: 'center' },
  link: { color: colors.accent },
});
