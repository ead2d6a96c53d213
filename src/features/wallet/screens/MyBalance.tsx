import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { fenToYuan, priceText } from '@/core/format/price';
import { ownerOnly } from '@/core/gates/account';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import type { PageParams } from '@/ui/list/pager';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card, disabledLook } from '@/ui/styles';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { getBalanceDetail, getBalanceList, getBalanceRecord } from '../api';
import { type MoneyMark, MoneyRow, moneyFooter, moneyList, TintedFrame, WarningBar } from '../shared/money';
import { staffText } from '../shared/rules';
import { type BalanceBill, type WithdrawRecord, withdrawalStatus } from '../types';

const tabs = [
  { id: 1, title: '账单' },
  { id: 2, title: '提现记录' },
];

const paging = { perPage: 20, distance: 0.1, focus: 'quiet', spinner: { first: false } } as const;

/** The bill tells only how many rows it has. */
async function askBills(params: PageParams) {
  const reply = await getBalanceList(params);
  if (!reply) return undefined;
  const { detailList = [], totalRecords = 0 } = (isOk(reply) && reply.data) || {};
  const last_page = Math.ceil(totalRecords / params.per_page);
  return { ...reply, data: { data: detailList, current_page: params.page, last_page } };
}

/** Movements have no id, and many no order number. */
const billId = ({ tradeTime, transAmount, remark, payOrderNo }: BalanceBill) =>
  [tradeTime, transAmount, remark, payOrderNo].join(' ');

/** The balance with its bill and its withdrawals. */
export default function MyBalance() {
  const page = usePage();
  const [tab, setTab] = useState(1);
  const [isBoss, setBoss] = useState(true);
  const detail = useRecord({ ask: () => getBalanceDetail(), focus: true });
  const bills = usePager({ ask: askBills, idOf: billId, ...paging });
  const withdrawals = usePager({ ask: (params) => getBalanceRecord(params), ...paging });
  const { balance = 0, take_home_price, frozen_amount } = detail.data ?? {};
  useAsyncEffect(async () => setBoss(await SessionStore.isBoss()), []);

  function refresh() {
    detail.reload();
    bills.pull();
    withdrawals.pull();
  }

  async function withdraw() {
    if (!(await ownerOnly(staffText))) return;
    if (balance > 0) openPage(page, 'Withdraw');
    else if (detail.failure) detail.reload();
    else if (detail.data || !detail.loading) ToastBox.show('暂无可提现余额');
  }

  const figures = (
    <View style={styles.figures}>
      <Text style={styles.balance}>¥ {priceText(fenToYuan(balance))}</Text>
      <View style={styles.columns}>
        <Figure name="待结算金额" fen={take_home_price} />
        <View style={styles.divider} />
        <Figure name="提现中" fen={frozen_amount} />
      </View>
    </View>
  );
  const list = {
    footer: moneyFooter,
    onRefresh: refresh,
    empty: <EmptyUi3 url="receipt-text" msg="暂无数据" top={60} />,
  };

  return (
    <TintedFrame title="余额">
      <View style={styles.head}>
        <WarningBar text="*买家确认收货7天后，订单资金将结算为余额" />
        <RecordView isSmall record={detail} empty={figures}>
          {figures}
        </RecordView>
      </View>
      <View style={moneyList}>
        <TopTabs tabs={tabs} tabClick={({ id }) => setTab(id)} />
        {tab === 1 && <PagedList {...list} pager={bills} renderItem={({ item }) => <BillRow bill={item} />} />}
        {tab === 2 && (
          <PagedList {...list} pager={withdrawals} renderItem={({ item }) => <WithdrawalRow {...item} />} />
        )}
      </View>
      <BottomBar>
        <MainButton title="提现" style={!(isBoss && balance > 0) && disabledLook} onPress={withdraw} />
      </BottomBar>
    </TintedFrame>
  );
}

const Figure = ({ name, fen }: { name: string; fen?: number }) => (
  <View style={styles.column}>
    <Text style={textStyles.title}>¥ {priceText(fenToYuan(fen))}</Text>
    <Text style={textStyles.caption}>{name}</Text>
  </View>
);

const BillRow = ({ bill: { remark, transAmount, tradeTime, payOrderNo } }: { bill: BalanceBill }) => (
  <MoneyRow
    title={remark}
    amount={`${Number(transAmount) > 0 ? '+' : ''}${transAmount ?? ''}`}
    time={tradeTime}
    mark={payOrderNo ? { text: `订单编号：${payOrderNo}` } : undefined}
  />
);

function WithdrawalRow({ amount, created_at, status, fail_reason }: WithdrawRecord) {
  const marks: Record<number, MoneyMark> = {
    [withdrawalStatus.inReview]: { text: '待审核', color: colors.warning },
    [withdrawalStatus.paidOut]: { text: '提现成功' },
    [withdrawalStatus.failed]: {
      text: '提现失败',
      color: colors.danger,
      reason: { title: '失败原因', content: fail_reason },
    },
  };
  const sign = status === withdrawalStatus.failed ? '+' : '-';
  return <MoneyRow title="提现" amount={`${sign}${fenToYuan(amount)}`} time={created_at} mark={marks[status]} />;
}

const styles = StyleSheet.create({
  head: { ...card, overflow: 'hidden', minHeight: scaleSizeW(330), marginTop: scaleSizeW(8), padding: 0 },
  figures: { alignItems: 'center', gap: scaleSizeW(24), paddingVertical: scaleSizeW(32) },
  balance: { ...textStyles.title, fontSize: scaleSizeW(64) },
  columns: { flexDirection: 'row', alignItems: 'center' },
  column: { width: scaleSizeW(340), alignItems: 'center', gap: scaleSizeW(6) },
  divider: { width: 1, height: scaleSizeW(56), backgroundColor: colors.line },
});
