/*
 * Shows the bail of the shop or of the buyer with its balance and the records of its changes, and
 * starts paying more or asking it back. The outer component settles which of the two is shown;
 * `Bail` loads that one and guards both buttons. The shop's bail is asked back in a sheet on this
 * page, the buyer's on a page of its own. Amounts are in fen throughout and are turned into yuan
 * just for display and typing.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { currentShopId, knownShopId } from '@/core/account/session';
import { phoneHide } from '@/core/format/input';
import { fenToYuan, formatPrice, typedFen } from '@/core/format/price';
import { ownerOnly, verifyGate } from '@/core/gates';
import { openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { getMineAllInformation } from '@/features/mine/api';
import { specialPageRead } from '@/features/trade/api';
import { CodeSheet } from '@/features/wallet/shared/CodeSheet';
import {
  AllLine,
  AmountField,
  type MoneyMark,
  MoneyRow,
  moneyFooter,
  moneyList,
  TintedFrame,
} from '@/features/wallet/shared/money';
import { keepAmount, staffText } from '@/features/wallet/shared/rules';
import { useCodeForm } from '@/features/wallet/shared/useCodeForm';
import { useReceivingCard } from '@/features/wallet/shared/useReceivingCard';
import { CodeRow } from '@/features/wallet/shared/WalletVerifyCode';
import { useStore } from '@/store/store';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { card as whiteCard } from '@/ui/styles';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { applyReturnBail, checkReturn, getAccountInfo, getBailRecord } from '../api';
import { bailChange, bailChannels, returnStatus } from '../codes';
import { staffCantPay } from '../rules';
import type { BailChannel, BailRecord } from '../types';

/**
 * Titles of the rows. A `change_type` that isn't listed gets an empty title where the row is
 * drawn.
 */
const changeNames: Record<number, string> = {
  [bailChange.paid]: '缴纳',
  [bailChange.added]: '新增',
  [bailChange.bounced]: '退回失败新增',
  [bailChange.returned]: '退回',
  [bailChange.deducted]: '扣除',
  [bailChange.deductedToo]: '扣除',
};

/**
 * Picks the one mark a record can carry; the first rule that fits wins. A request under review or
 * done comes before the reasons, so a returned record reads "待审核" first and, if it is refused
 * later, "审核拒绝" with its reason.
 */
function markOf({ change_type, change_reason, order }: BailRecord): MoneyMark | undefined {
  // A mark that opens a reason makes no sense without one, so an empty or missing text gives no
  // mark at all.
  const because = (title: string, content?: string) =>
    content ? { text: title, color: colors.danger, reason: { title, content } } : undefined;
  if (order?.order_status === returnStatus.underReview) return { text: '待审核', color: colors.warning };
  if (order?.order_status === returnStatus.done && order.order_type === 1) return { text: '退回成功' };
  if (change_type === bailChange.deducted || change_type === bailChange.deductedToo)
    return because('扣除原因', change_reason);
  if (change_type === bailChange.added) return because('新增原因', change_reason);
  return order?.order_status === returnStatus.refused && change_type === bailChange.returned
    ? because('审核拒绝', order.fail_reason)
    : undefined;
}

const tabs: { id: BailChannel; title: string }[] = [
  { id: bailChannels.shop, title: '店铺保证金' },
  { id: bailChannels.buyer, title: '买家保证金' },
];

const whyVerify = '完成学员认证或同行认证后，即可开通店铺并缴纳店铺保证金';

/** The shop's bail and the buyer's, each under its tab; who has no shop begins with the latter. */
export default function MyBail({ route }: ScreenProps<'MyBail'>) {
  // Undefined until the route or the check below has named a channel; meanwhile the tabs are there
  // but no bail is loaded.
  const [channel, setChannel] = useState(route.params?.channel);
  useAsyncEffect(async () => {
    const own = (await knownShopId()) ? bailChannels.shop : bailChannels.buyer;
    // The check for a shop takes time. A channel from the route, or a tab tapped in the meantime,
    // is kept; the default fills in only where nothing was chosen.
    setChannel((chosen) => chosen ?? own);
  }, []);
  useAsyncEffect(() => dataOf(specialPageRead({ special_message_type: 6 })), []);
  // The channel is also the key of `Bail`, so changing the tab mounts a new one. Balance, records
  // and an open sheet of one bail can't turn up under the other.
  return (
    <TintedFrame title="我的保证金">
      <TopTabs
        tabs={tabs}
        shouldBind
        tabId={channel}
        tabClick={({ id }) => setChannel(id)}
        backgroundColor="transparent"
        activeColor={colors.inverse}
        fontActiveColor={colors.inverse}
        unActiveColor={colors.inverse}
        mainStyle={styles.tabs}
      />
      {channel && <Bail key={channel} channel={channel} />}
    </TintedFrame>
  );
}

/** One bail with its changes; more can be paid, and it can be asked back. */
function Bail({ channel }: { channel: BailChannel }) {
  const isBuyers = channel === bailChannels.buyer;
  const page = usePage();
  const [isReturning, setReturning] = useState(false);
  // The two balances come from different endpoints and under different names: `user_bond` with the
  // user's own data, `bond` with the shop's account. An answer without the field counts as 0.
  const info = useRecord<{ bond?: number; user_bond?: number }, number>({
    ask: () => (isBuyers ? getMineAllInformation() : getAccountInfo()),
    read: ({ bond, user_bond }) => (isBuyers ? user_bond : bond) ?? 0,
    blank: 0,
    focus: true,
  });
  const pager = usePager({
    ask: (paging) => getBailRecord({ ...paging, channel }),
    perPage: 20,
    distance: 0.2,
    focus: 'quiet',
  });
  const bond = info.data ?? 0;

  // Balance and records are loaded together, since a change of one nearly always shows in the
  // other.
  function getAll() {
    info.reload();
    pager.pull();
  }
  // For payments that are reported after the user has come here; without it the old balance would
  // stay until the next pull or focus.
  useOthersPaid(() => Promise.all([info.reload(), pager.refresh()]));

  // The guards run from the cheapest to the one that asks the server: owner, balance, then whether
  // the bail may be returned at present. Only then does the sheet or the form open, so nobody
  // fills it in for nothing.
  async function askBack() {
    if (!(await ownerOnly(staffText))) return;
    if (bond <= 0) return ToastBox.show('当前无可退回保证金');
    // The channel is sent for the buyer's bail alone; for the shop's the spread of `false` adds
    // nothing.
    if (!(await succeed(checkReturn({ ...(isBuyers && { channel }), loading: true }), page))) return;
    // Hands over the balance as the amount to return: the buyer's bail goes back whole, while the
    // sheet for the shop's takes a part as well.
    if (isBuyers) return openPage(page, 'BuyerRefund', { price: bond });
    Keyboard.dismiss();
    setReturning(true);
  }

  // Also without a success: after a lost answer the records tell whether the bail was asked back.
  function closeSheet() {
    setReturning(false);
    // Loads again only if the sheet was open, so a further call after closing costs no requests.
    if (isReturning) getAll();
  }

  // Staff are stopped first. For the shop's bail a user without a shop is led to settling in, or
  // to being verified before that; the buyer's bail needs no shop.
  async function payMore() {
    if (!(await ownerOnly(staffCantPay))) return;
    if (!isBuyers && !(await currentShopId())) {
      // Settling in opens the shop and binds the account that the bail goes back to. Only verified users may sell.
      if (await verifyGate(page, { ask: 'dialog', message: whyVerify })) openPage(page, 'SettleIn');
      return;
    }
    if (!isBuyers) return openPage(page, 'Recharge', { type: 'other' });
    // A balance of 0 doesn't mean a first payment: after paying 500 and getting 500 back the
    // records still hold two rows. Such a user goes straight to paying, without the agreement.
    const hasPaidBefore = bond > 0 || pager.rows.length > 0;
    // Neither page gets params here; for `Recharge` that means more of the buyer's bail.
    openPage(page, hasPaidBefore ? 'Recharge' : 'FirstRecharge');
  }

  // A plus is put before gains, so 50,000 fen reads +500. Losses get no sign here because the
  // negative number brings its own.
  return (
    <>
      <View style={styles.head}>
        <Text style={textStyles.label}>保证金余额（元）</Text>
        <RecordView isSmall record={info}>
          <Text style={styles.bond}>{formatPrice(bond / 100)}</Text>
          <View style={styles.buttons}>
            <MainButton kind="outlined" title="退回" style={styles.grow} onPress={askBack} />
            <MainButton title="缴纳" style={styles.grow} onPress={payMore} />
          </View>
        </RecordView>
      </View>
      <View style={moneyList}>
        <SectionTitle title="保证金变更记录" style={styles.title} />
        <PagedList
          pager={pager}
          onRefresh={getAll}
          footer={moneyFooter}
          empty={<EmptyUi3 url="receipt-text" msg="暂无数据" top={60} />}
          renderItem={({ item }) => (
            <MoneyRow
              title={changeNames[item.change_type] ?? ''}
              amount={`${item.change > 0 ? '+' : ''}${fenToYuan(item.change)}`}
              time={item.created_at}
              mark={markOf(item)}
            />
          )}
        />
      </View>
      <BailReturnSheet visible={isReturning} bond={bond} handleClose={closeSheet} />
    </>
  );
}

interface BailReturnSheetProps {
  visible: boolean;
  /** In fen. */
  bond: number;
  /**
   * Called when the user closes the sheet and also after a successful request.
   */
  handleClose: () => void;
}

/**
 * Asks for the amount, the receiving card and a code, and sends the return of the shop's bail. It
 * stays mounted while hidden, so what was typed survives closing unless it is cleared.
 */
function BailReturnSheet({ visible, bond, handleClose }: BailReturnSheetProps) {
  const phone = useStore((state) => state.phone);
  const { card, cardRow } = useReceivingCard();
  const [price, setPrice] = useState('');
  const { code, send, row } = useCodeForm();
  // The field holds yuan as text; this is the same amount in fen, which is what the request takes.
  const amount = typedFen(price);

  function confirm() {
    // The card isn't part of `canConfirm`, so the button can be pressed without one and this
    // message says what is missing.
    if (!card) return ToastBox.show('请选择到账银行卡');
    const to = { bank_card: card.primaryAccount, bank_name: card.bankName };
    return send({
      call: () => applyReturnBail({ amount, verifyCode: code, ...to, loading: true }),
      lookIn: '保证金变更记录',
      // Closes first, which loads balance and records again, then empties the amount so that the
      // next opening doesn't start with the old one.
      onDone() {
        handleClose();
        setPrice('');
      },
    });
  }

  // Typing passes through `keepAmount` with the balance as its limit: 99999 typed against a bail
  // of 5,000 yuan ends up as 5,000. The button for the whole sum writes the balance in yuan,
  // 500,000 fen becoming "5000".
  return (
    <CodeSheet
      visible={visible}
      title="退回保证金"
      confirmText="确认退回"
      canConfirm={amount > 0 && code !== ''}
      handleClose={handleClose}
      handleConfirm={confirm}
    >
      <AmountField value={price} placeholder="请输入退回金额" onChange={(text) => setPrice(keepAmount(text, bond))} />
      <AllLine text={`可退回金额：${bond / 100}元`} button="全部退回" onPress={() => setPrice(String(bond / 100))} />
      <View style={styles.rows}>
        {cardRow}
        <CodeRow {...row} type="bail" phone={phone} />
      </View>
      <Text style={textStyles.caption}>验证码将发送至登录手机号 {phoneHide(phone)}</Text>
    </CodeSheet>
  );
}

/**
 * Where a shared style is spread in, the entries after it win, so the balance keeps the title's
 * look at a larger size.
 */
const styles = StyleSheet.create({
  tabs: { marginBottom: scaleSizeW(16) },
  head: { ...whiteCard, alignItems: 'center', gap: scaleSizeW(12), marginTop: scaleSizeW(8), padding: scaleSizeW(32) },
  bond: { ...textStyles.title, fontSize: scaleSizeW(64) },
  buttons: { flexDirection: 'row', alignSelf: 'stretch', gap: scaleSizeW(24), marginTop: scaleSizeW(16) },
  grow: { flex: 1 },
  title: { margin: scaleSizeW(24), marginBottom: scaleSizeW(8) },
  rows: { marginTop: scaleSizeW(24) },
});
