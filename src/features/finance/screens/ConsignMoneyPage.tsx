/*
 * Builds one settlement for a single customer and sends it. It starts from the goods in the route
 * parameters, takes more lines from the picking page, and keeps an amount and an error message on
 * each line. `submit` checks the goods, the vouchers and the amounts in that order, then sends all
 * lines in one request. `mark` serves both the empty amounts found here and the errors that the
 * reply reports by order number. On success the page hands back to its opener, whose callback can
 * load its list again.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { asRefusal, isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useToday } from '@/core/useToday';
import { getStaffList, type StaffRecord } from '@/erp/common/api';
import { DateModal } from '@/erp/common/filter/DateModal';
import { GoodsOperateView2 } from '@/erp/common/form/GoodsOperateView';
import { InputArea } from '@/erp/common/form/InputArea';
import { InputView } from '@/erp/common/form/InputView';
import { Caption, cardStyles, Sum } from '@/erp/common/list/cardParts';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { useKeyboardShown } from '@/erp/common/useKeyboardShown';
import { GoodsItemView3 } from '@/features/warehouses/shared/GoodsItemView3';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { consignPayment } from '../api';
import { RequiredLabel } from '../labels';
import { fenOf, type Line, lineOf, piecesOf, totalsOf } from '../settlement/lines';
import { useVouchers } from '../useVouchers';

/**
 * Checked twice in `add`: before the picking page opens, and again when its rows come back.
 */
const mostLines = 20;
const tooMany = () => ToastBox.show(`一次最多选择${mostLines}个商品！`);

/** Pays one customer for consigned goods that have been sold. */
export default function ConsignMoneyPage({ route }: ScreenProps<'ConsignMoneyPage'>) {
  const { goods, callback } = route.params ?? {};
  const page = usePage();
  const handBack = useHandBack<void>(callback);
  const isTyping = useKeyboardShown();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const vouchers = useVouchers(3);
  // Only the first line starts with an amount, taken from its cost price; `lineOf` gets none for
  // lines added later. The route parameters count on the first render alone.
  const [lines, setLines] = useState(goods ? [lineOf(goods, goods.cost_price)] : []);
  const [pickedStaff, setStaff] = useState<StaffRecord>();
  const today = useToday();
  // The default stands in while nothing has been chosen, so the day follows `today` until `setDay`
  // is called.
  const [day = today, setDay] = useState<string>();
  const [isChoosingDay, setIsChoosingDay] = useState(false);
  const [memo, setMemo] = useState('');
  const owner = useRecord({
    ask: () => getStaffList({ page: 1, per_page: 100 }),
    // If several members are marked as default, the last one wins; if none is, there is no owner.
    read: (members) => members.findLast(({ is_default }) => is_default === 1),
  }).data;
  // A picked member takes precedence, even when the default arrives later. While neither is there
  // the field shows its placeholder.
  const staff = pickedStaff ?? owner;
  const send = useSendOnce();
  const totals = totalsOf(lines);
  // Depends on there being more than one line: the page opens with one, which alone isn't work to
  // lose.
  const goBack = useLeaveQuestion(lines.length > 1);

  const add = () => {
    if (lines.length >= mostLines) return tooMany();
    skipPage(page, 'SelectConsignGoodsListPage', {
      c_id: goods?.c_id,
      goods_ids: lines.map(({ goods_id }) => goods_id),
      // Rows that don't fit are refused as a whole, not cut to size: 17 lines and 3 rows make 20
      // and are added, while 18 and 3 make 21 and leave the lines as they were.
      callback: (rows) =>
        lines.length + rows.length > mostLines ? tooMany() : setLines([...lines, ...rows.map((row) => lineOf(row))]),
    });
  };

  /** Puts messages on lines and scrolls to the first of them; false when there is none. */
  const mark = (errorOf: (line: Line) => string | undefined) => {
    // `findIndex` goes by truthiness, so an empty message counts as no error.
    const first = lines.findIndex(errorOf);
    if (first < 0) return false;
    // Works on the current lines, so edits made while a request was under way are kept. A line
    // without a new message keeps the one it had.
    setLines((current) => current.map((line) => ({ ...line, error: errorOf(line) ?? line.error })));
    // The offset is reckoned from fixed heights, not measured: for the third line, index 2, it is
    // 272 + 640 = 912 before scaling. It has to be adjusted if the layout above the lines or the
    // height of a row changes.
    scroller.current?.scrollTo({ y: scaleSizeW(272 + 320 * first) });
    return true;
  };

  const submit = () => {
    // `goods` can outlive its own line, as deleting that line leaves the route parameters alone;
    // the customer stays the same, and the count catches the case of no lines.
    if (!goods || totals.total_num === 0) return ToastBox.show('请选择商品');
    const fault = vouchers.fault('请添加退款凭证！');
    if (fault) return ToastBox.show(fault);
    // Runs last of the checks, because it changes the lines and scrolls; an earlier fault leaves
    // the form as it is.
    if (mark(({ amount }) => (amount ? undefined : '请输入结款金额!'))) return;
    const settle = async () => {
      const reply = await consignPayment({
        ...totals,
        staff_id: staff?.id ?? '',
        c_id: goods.c_id,
        payment_time: day,
        memo: memo || undefined,
        payment_voucher: vouchers.joined,
        goods: lines.map((line) => ({
          order_no: line.order_no,
          id: line.goods_id,
          stock_code: line.goods_stock_code,
          actual_amount: fenOf(line),
          num: piecesOf(line),
        })),
        loading: true,
      });
      // A successful request isn't yet a settlement: the reply's own status must be 1 too. A
      // failed request is returned unchanged for `send` to deal with.
      if (!isOk(reply) || reply.data?.status === 1) return reply;
      // Order numbers are compared as text, so 12 and "12" match whichever type either side uses.
      const isMarked = mark(
        (line) => reply.data?.error?.find(({ order_no }) => String(order_no) === String(line.order_no))?.message,
      );
      // Makes a refusal of a reply that did arrive, so that it isn't taken for success. The
      // message is left empty when lines were marked, since they show the reasons themselves;
      // otherwise a general one is given.
      return asRefusal({ ...reply, message: isMarked ? '' : '结款未完成，请返回列表刷新后重试' });
    };
    return send({ call: settle, lookIn: '结款明细', onDone: () => handBack() });
  };

  // Finds the line by identity, so `edited` must be an object from the current lines and not a
  // copy. Typing also clears that line's error.
  const edit = (edited: Line, amount: string) =>
    setLines(lines.map((line) => (line === edited ? { ...line, amount, error: '' } : line)));

  // The bottom bar gives way while the keyboard is shown. Deleting a line goes by identity as
  // well, and the customer can't be changed here, as all lines are paid to the same one.
  return (
    <PageFrame isForm title="寄卖结款" goBack={goBack}>
      <ScrollView ref={scroller} keyboardShouldPersistTaps="handled" contentContainerStyle={cardStyles.page}>
        <View style={styles.rows}>
          <InputView
            required
            showLine
            mode={2}
            label="结款员工"
            placeholder="请选择"
            value={staff?.staff_name}
            onTapMore={() => skipPage(page, 'ErpSelectEmpSingleListPage', { callback: setStaff })}
          />
          <InputView required mode={1} label="结款客户" value={goods?.c_id === 1 ? '默认客户' : goods?.c_name} />
        </View>
        <View style={cardStyles.card}>
          <SectionTitle title="结款商品" />
          <Caption>温馨提示：仅支持选择同一客户商品结款</Caption>
          {lines.map((line) => (
            <GoodsItemView3
              key={line.order_no}
              item={line}
              onChangePrice={(text) => edit(line, text)}
              onTapDel={() => setLines(lines.filter((other) => other !== line))}
            />
          ))}
          {lines.length === 0 && <EmptyUi3 msg="暂无商品信息" top={24} />}
          <GoodsOperateView2 hide={!goods} onTapSelect={add} />
        </View>
        <View style={styles.rows}>
          <SectionTitle title="结款信息" style={styles.heading} />
          <InputView required showLine mode={2} label="结款时间" value={day} onTapMore={() => setIsChoosingDay(true)} />
          <View style={styles.proof}>
            <RequiredLabel text="结款凭证" />
            {vouchers.strip}
            <Text style={textStyles.label}>结款备注</Text>
            <InputArea placeholder="请输入备注" value={memo} onChangeText={setMemo} />
          </View>
        </View>
      </ScrollView>
      {!isTyping && (
        <BottomBar style={cardStyles.line}>
          <Text style={[textStyles.value, styles.total]}>
            共{totals.total_num}件 合计 <Sum fen={totals.total_actual_amount} sign="¥" size={36} />
          </Text>
          <MainButton title="确定提交" style={styles.submit} onPress={submit} />
        </BottomBar>
      )}
      <DateModal
        visible={isChoosingDay}
        date={day}
        handleCancel={() => setIsChoosingDay(false)}
        handleConfirm={(chosen) => {
          // The day changes only on confirming; cancelling closes the dialog and leaves it as it
          // was.
          setDay(chosen);
          setIsChoosingDay(false);
        }}
      />
    </PageFrame>
  );
}

/**
 * `rows` drops the card's padding so that its input rows reach the edges; `heading` and `proof`
 * therefore bring their own spacing.
 */
const styles = StyleSheet.create({
  rows: { ...card, padding: 0 },
  heading: { marginTop: scaleSizeW(24), marginHorizontal: scaleSizeW(28) },
  proof: { gap: scaleSizeW(24), padding: scaleSizeW(28) },
  total: { flex: 1 },
  submit: { width: scaleSizeW(260) },
});
