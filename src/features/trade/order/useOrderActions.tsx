import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { inspectionResults } from '@/core/codes/inspection';
import { cancelSources, photoResults, tradeStatus } from '@/core/codes/trade';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { isInFront, skipChat, skipPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { isBrandAbleIdent, toIdentifyChooseSerialCallback } from '@/features/identify/shared/IdentHelper';
import { chatCardOf } from '@/features/market/shared/goods';
import { askUser } from '@/ui/dialog/askUser';
import { Dialog } from '@/ui/dialog/Dialog';
import { CustomInput } from '@/ui/form/CustomInput';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { closeOrderInside, delayReceiveGoodsInside, platformDeliver, receiveGoodsInside, submitAppeal } from '../api';
import { hasTraceReport, inspectionOf, inspectionResult, type Offer, paidOrder, photoResult, rowOf } from '../rules';
import { canBePaid, openShipping } from '../shared/shipping';
import type { TradeOrder } from '../types';

/** Opens the chat with the other party, with the order's goods to offer. */
export function contractIm(page: PageRef, order: TradeOrder, isSale: boolean) {
  const user = isSale ? order.buy_user : order.sell_user;
  const goods = rowOf(order)?.merchant_goods_stock;
  if (user && goods) skipChat(page, user.id, chatCardOf({ ...goods, id: 0 }));
}

interface Question {
  content: string;
  confirmText: string;
  /** Gets the reason that was typed, where `asksReason`. */
  send: (reason: string) => Promise<Reply<unknown>>;
  asksReason?: boolean;
  /** The question stays when the server says no. */
  staysOpen?: boolean;
  done?: string;
  onDone?: () => unknown;
}

interface OrderActionOptions {
  isSale: boolean;
  isDetail?: boolean;
  /** The order may have changed. */
  onChanged: () => unknown;
  onPay: (order: TradeOrder) => unknown;
}

/** What the buttons of an order do, on its card and in its detail. The screen draws `overlay`. */
export function useOrderActions({ isSale, isDetail, onChanged, onPay }: OrderActionOptions) {
  const page = usePage();
  const [question, setQuestion] = useState<Question>();
  const [showsQuestion, setShowsQuestion] = useState(false);
  const [reason, setReason] = useState('');
  const send = useSendOnce();
  const callback = () => void onChanged();

  function ask(next: Question) {
    setQuestion(next);
    setShowsQuestion(true);
  }

  async function confirm() {
    if (!question) return;
    if (question.asksReason && !reason.trim()) return ToastBox.showTop('请填写申诉原因');
    await send({
      call: () =>
        question.send(reason.trim()).finally(() => {
          if (!question.staysOpen) setShowsQuestion(false);
          // The order is loaded anew after a failure too: the answer may have been lost, or the other side was faster.
          onChanged();
        }),
      isHarmless: true,
      onDone() {
        setShowsQuestion(false);
        if (question.done) ToastBox.show(question.done);
        question.onDone?.();
      },
    });
  }

  const ship = useLockFn(async (order: TradeOrder) => {
    if (!(await hasPermisson('order_sale_delivery'))) return noPermissionToast();
    if (await canBePaid(page)) openShipping(page, order, { callback, fromDetail: isDetail });
  });

  const receipt = ({ order_no }: TradeOrder) => ({
    send: () => receiveGoodsInside({ order_no, loading: true }),
    done: '确认收货成功！',
  });

  function authenticate(order: TradeOrder) {
    const goods = rowOf(order)?.merchant_goods_stock;
    if (!goods) return;
    const { brand_id: id, category_id, stock_code } = goods;
    return toIdentifyChooseSerialCallback(page, { id, category_id, order_sn: order.order_no, stock_code }, callback);
  }

  /** The receipt pays the seller for good, so it is asked for only where the authentication can follow. */
  const receiveToAuthenticate = useLockFn(async (order: TradeOrder) => {
    const goods = rowOf(order)?.merchant_goods_stock;
    if (!goods || !(await isBrandAbleIdent(goods.brand_id, goods.category_id)) || !isInFront(page)) return;
    ask({
      ...receipt(order),
      content: '图片鉴定需先确认收货，确认收货后3天内，如对商品有异议，可联系客服处理，是否确认收货并前往鉴定。',
      confirmText: '确认收货并鉴定',
      onDone: () => authenticate(order),
    });
  });

  function cancel(order: TradeOrder) {
    const bail = !isSale && order.status === tradeStatus.unpaid && order.rush_bail;
    const party = isDetail && !bail ? (isSale ? cancelSources.seller : cancelSources.buyer) : undefined;
    const source = inspectionResult(order) === inspectionResults.undecided ? cancelSources.undecidedInspection : party;
    ask({
      content: bail
        ? `当前订单为直播抢购订单，取消订单将扣除${formatPrice(fenToYuan(bail))}元保证金`
        : '是否确认取消订单！',
      confirmText: '确认取消',
      staysOpen: true,
      send: () => closeOrderInside({ id: order.id, source, loading: true }),
    });
  }

  const sendOn = ({ id }: TradeOrder, confirmText: string, content: string) =>
    ask({ content, confirmText, staysOpen: isDetail, send: () => platformDeliver({ id, loading: true }) });

  const showTransfer = ({ order_no, merchant_goods_order_transfer: transfer }: TradeOrder, cantEdit: boolean) =>
    skipPage(page, 'CompanyPayView', {
      orderNo: order_no,
      cantEdit,
      files: transfer?.payment_doc,
      failureReason: transfer?.audit_reason,
    });

  function showPhotoResult(order: TradeOrder) {
    const order_num = rowOf(order)?.order_jd_has_merchant_goods_stock?.order_num ?? '';
    const isOut = photoResult(order) === photoResults.genuine || photoResult(order) === photoResults.notGenuine;
    if (isOut && isSale) skipPage(page, 'IdentificationFinalResultViewNew', { order_num, fromInside: true });
    else skipPage(page, 'IdentificationResultView', { order_num, fromInside: true, isSale });
  }

  function showReport(order: TradeOrder) {
    const params = { order_no: rowOf(order)?.merchant_goods_order_detection?.order_no_jc ?? '', type: 'merchat' };
    if (hasTraceReport(order)) return skipPage(page, 'IdenReport', params);
    if (isDetail) return skipPage(page, 'NewIdentificationFinalResultView', params);
    const name = isSale ? 'QORealIdentificationDetailView' : 'NewIdentificationFinalResultView';
    skipPage(page, name, { ...params, order_id: inspectionOf(order)?.id, fromInside: true });
  }

  const actions: Record<Offer, (order: TradeOrder) => unknown> = {
    修改物流信息: ({ order_no }) => skipPage(page, 'UpdateExpressPage', { order_no, callback }),
    取消订单: (order) => unlessPaying(paidOrder(order), onChanged, () => cancel(order)),
    去发货: ship,
    发货鉴定: ship,
    查看支付失败原因: (order) => showTransfer(order, true),
    修改支付凭证: (order) => showTransfer(order, false),
    去付款: onPay,
    确认收货: (order) =>
      ask({
        ...receipt(order),
        content: '确认收货后，我们会将货款支付给卖家，如对商品有异议请先联系客服处理！',
        confirmText: '确认收货',
      }),
    延迟收货: ({ order_no }) =>
      ask({
        content: '自动确认收货的时间将延迟3天，是否确认？',
        confirmText: '确认延迟',
        send: () => delayReceiveGoodsInside({ order_no, loading: true }),
        done: '自动确认收货时间已延迟3天！',
      }),
    确认平台发货: (order) =>
      sendOn(order, '确认平台发货', '请核实商品信息，如确认无误，请点击确认，我们将尽快为您安排发货'),
    继续购买: (order) => sendOn(order, '继续购买', '该商品未能得出鉴定结论，继续购买后平台将为您安排发货'),
    申诉: ({ order_no }) =>
      ask({
        content: '如对购买的商品有争议，可提交申诉并联系卖家进行沟通，提交申诉后平台客服将会介入处理',
        confirmText: '提交申诉',
        asksReason: true,
        send: (appeal_reason) => submitAppeal({ order_no, appeal_reason, loading: true }),
        done: '提交申诉成功！',
      }),
    查看申诉: ({ appeal_reason }) => showNotice('申诉内容', appeal_reason),
    去鉴定: (order) => (order.status === tradeStatus.received ? authenticate(order) : receiveToAuthenticate(order)),
    鉴定信息: showPhotoResult,
    验货报告: showReport,
  };

  const overlay = (
    <Dialog
      visible={showsQuestion}
      title={question?.asksReason ? undefined : '提示'}
      cancelText="取消"
      confirmText={question?.confirmText}
      confirmStyle={styles.confirm}
      onCancel={() => setShowsQuestion(false)}
      onConfirm={confirm}
    >
      {question?.asksReason ? (
        <View style={styles.appeal}>
          <Text style={textStyles.label}>{question.content}</Text>
          <CustomInput
            multiline
            maxLength={100}
            placeholder="请输入申诉原因"
            value={reason}
            containerStyle={styles.field}
            style={styles.reason}
            onChangeText={setReason}
          />
        </View>
      ) : (
        question?.content
      )}
    </Dialog>
  );

  return { actions, overlay };
}

export type OrderActions = ReturnType<typeof useOrderActions>['actions'];

export const showNotice = (title: string, content?: string) =>
  askUser({
    title,
    content,
    hideCancel: true,
    confirmText: '我知道了',
    confirmColor: colors.warning,
    handleConfirm: () => undefined,
  });

const styles = StyleSheet.create({
  confirm: { color: colors.accent },
  appeal: { alignSelf: 'stretch', padding: scaleSizeW(16) },
  field: {
    marginTop: scaleSizeW(24),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  reason: {
    ...textStyles.value,
    height: scaleSizeW(200),
    textAlignVertical: 'top',
  },
});
