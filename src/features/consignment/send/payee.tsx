/*
 * Makes sure that a default payee account exists and shows it to the user before goods are
 * shipped. `checkDefaultAccount` fetches the account, and `confirmPayee` shows such an account in
 * a dialog whose confirmation runs the caller's action. `AccountFacts` draws the account's rows
 * and can be used without the dialog.
 */
import { StyleSheet, Text, View } from 'react-native';
import { goPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { askUser } from '@/ui/dialog/askUser';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { getConsignmentAccountList } from '../api';
import type { ConsignmentPayeeAccount } from '../types';

/** The account that the chain pays to, which the server lists first; without one the user is sent to set it. */
export async function checkDefaultAccount(page: PageRef) {
  // One row is enough because the default comes first. A failed request ends in undefined without
  // the dialog below, so a failure isn't mistaken for a missing account.
  const reply = await succeed(getConsignmentAccountList({ page: 1, per_page: 1, loading: true }), page);
  if (!reply) return undefined;
  const first = reply.data?.data?.[0];
  // A first row that isn't the default counts as having none, as does an empty list.
  if (first?.is_default) return first;
  askUser({
    title: '收款账号',
    confirmText: '去设置',
    isView: true,
    content: () => (
      <Text style={styles.question}>
        请先在右上角设置默认收款账号，后续寄卖商品售出结款将会<Text style={styles.red}>打款至默认收款帐户</Text>
      </Text>
    ),
    handleConfirm: () => goPage('ConsignmentAccount'),
  });
  // The caller gets undefined at once, while the dialog is still open, and must not go on
  // shipping.
  return undefined;
}

/**
 * Type 0 is a bank card and has a bank row; any other type is labelled as Alipay.
 */
export const AccountFacts = ({ account }: { account: ConsignmentPayeeAccount }) => (
  <View>
    <FactRow label="账户类型" value={account.account_type_text} />
    <FactRow label="账户姓名" value={account.account_name} />
    {account.account_type === 0 && <FactRow label="开户行" value={account.bank_name} />}
    <FactRow label={account.account_type === 0 ? '银行卡号' : '支付宝号'} value={account.account_number} />
  </View>
);

/** Shows where the money will go before the goods leave. */
export const confirmPayee = (account: ConsignmentPayeeAccount, handleConfirm: () => unknown) =>
  askUser({
    title: '确认发货',
    confirmText: '确认',
    isView: true,
    content: () => (
      <View style={styles.facts}>
        <AccountFacts account={account} />
        <Text style={[textStyles.caption, styles.red]}>
          请确认默认收款账号是否有更换，后续打款都会按认收款账号打款，若有更换请及时在系统上更新
        </Text>
      </View>
    ),
    handleConfirm,
  });

const styles = StyleSheet.create({
  question: { ...textStyles.label, paddingHorizontal: scaleSizeW(20), lineHeight: scaleSizeW(44) },
  facts: { paddingHorizontal: scaleSizeW(16), alignSelf: 'stretch', gap: scaleSizeW(12) },
  red: { color: colors.danger },
});
