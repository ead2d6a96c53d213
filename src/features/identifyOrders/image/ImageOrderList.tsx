import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useCounts } from '@/erp/common/list/useCounts';
import { Line, OrderCard } from '@/erp/common/order/OrderBlocks';
import { Dialog } from '@/ui/dialog/Dialog';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { useListWatch } from '@/ui/page/useWatch';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { colors, textStyles } from '@/ui/theme';
import { getAuthenOrderDetail, getAuthenOrderListData, imageIdenRefundAction } from '../api';
import { photoOrderStatus } from '../codes';
import {
  OrderFoot,
  OrderHead,
  OrderItem,
  orderLayout,
  orderPaging,
  PaidText,
  StatusTabs,
  Yuan,
} from '../shared/OrderParts';
import { useReloadOn } from '../shared/useReloadOn';
import type { AuthenRow, OrderFilter } from '../types';
import { authenStates, isUnpaid, itemOf, paymentOf, resultImage, verdictTexts } from './rules';

const tabs = [
  { name: '全部', status: 0 },
  { name: '待鉴定', status: photoOrderStatus.waiting },
  { name: '鉴定中', status: photoOrderStatus.inWork },
  { name: '待补图', status: photoOrderStatus.wantsPhotos },
  { name: '已完成', status: photoOrderStatus.finished },
];

const refundQuestion = '退款后鉴定将终止，确定申请退款吗？';

/** The user's orders by photos under their states. */
export function ImageOrderList({ filterData, tabIndex }: { filterData?: OrderFilter; tabIndex?: 1 | 2 }) {
  const [type, setType] = useState(0);
  /** The number of the order whose refund is asked about. */
  const [refundOf, setRefundOf] = useState<string>();
  const [isRefunded, setRefunded] = useState(false);
  const [isRefunding, setRefunding] = useState(false);
  const scope = tabIndex === 2 ? ({ is_franchisee: 1 } as const) : {};
  const [wantsPhotos, recount] = useCounts<{ total?: number }>();
  const orders = usePager({
    ...orderPaging,
    ask(paging) {
      const counted = { page: 1, per_page: 1, type: photoOrderStatus.wantsPhotos, ...scope };
      if (paging.page === 1) recount(getAuthenOrderListData(counted));
      return getAuthenOrderListData({ ...paging, type, ...filterData, ...scope });
    },
  });
  useOthersPaid(orders.refresh);
  useListWatch(
    orders,
    orders.rows.some((order) => isUnpaid(order.status)),
  );
  useReloadOn(JSON.stringify([type, filterData, tabIndex]), orders.reload);

  const doRefund = useLockFn(async (order_num: string) => {
    setRefunding(true);
    const reply = await succeed(imageIdenRefundAction({ order_num }));
    setRefunding(false);
    if (reply && reply.data?.result !== true) return ToastBox.show(reply.message);
    if (reply) {
      setRefundOf(undefined);
      setRefunded(true);
    }
    // The list loads again after a refusal or a lost answer too, as the order has moved on.
    orders.reload();
  });

  return (
    <>
      <StatusTabs
        tabs={tabs}
        current={type}
        badge={{ status: photoOrderStatus.wantsPhotos, count: wantsPhotos?.total }}
        onChange={setType}
      />
      <PagedList
        pager={orders}
        footer={null}
        contentContainerStyle={orderLayout.content}
        renderItem={({ item }) => <ImageOrderCard order={item} onRefund={() => setRefundOf(item.order_num)} />}
      />
      <Dialog
        visible={Boolean(refundOf)}
        title="申请退款"
        cancelText="取消"
        confirmText="确认退款"
        onCancel={() => isRefunding || setRefundOf(undefined)}
        onConfirm={() => refundOf && doRefund(refundOf)}
      >
        {refundQuestion}
      </Dialog>
      <CustomModal visible={isRefunded} onRequestClose={() => setRefunded(false)}>
        <View style={styles.done}>
          <Icon name="circle-check" size={120} color={colors.success} strokeWidth={1.6} />
          <Text style={textStyles.title}>退款成功</Text>
          <Text style={textStyles.label}>退款成功，支付金额将按照原支付方式退回</Text>
          <MainButton title="我知道了" style={styles.known} onPress={() => setRefunded(false)} />
        </View>
      </CustomModal>
      {isRefunding && <Load />}
    </>
  );
}

function ImageOrderCard({ order, onRefund }: { order: AuthenRow; onRefund: () => void }) {
  const page = usePage();
  const { order_num, status, ident_photo } = order;
  const mayPay = isUnpaid(status);
  const wantsPhotos = status === photoOrderStatus.wantsPhotos;
  const canRefund = wantsPhotos || status === photoOrderStatus.waiting;
  const goDetail = () => skipPage(page, 'IdentificationResultView', { order_num });
  // Only the whole order tells which guarantee was chosen for it.
  const payAction = useLockFn(async () => {
    const reply = await succeed(getAuthenOrderDetail({ order_num, loading: true }));
    if (reply?.data) openPage(page, 'IdentificationConfirmView', paymentOf(reply.data));
  });
  const outcome =
    status === photoOrderStatus.finished
      ? (verdictTexts[ident_photo?.result] ?? '无')
      : status === photoOrderStatus.inWork && ident_photo?.is_complementary_image
        ? '已补图'
        : '';
  return (
    <OrderCard onPress={goDetail}>
      <OrderHead number={order_num} state={authenStates[status]} isUrgent={mayPay || wantsPhotos} />
      <OrderItem {...itemOf(order)} note="专家图片鉴定" stamp={resultImage(order)}>
        <Yuan fen={order.appraisal} />
      </OrderItem>
      {status !== photoOrderStatus.closed && (
        <Line>
          {status !== photoOrderStatus.unpaid && <Text style={textStyles.caption}>使用积分 {order.points}</Text>}
          <PaidText words={mayPay ? '应付款' : '实付款'} fen={order.paid_amount} />
        </Line>
      )}
      {(outcome || mayPay || canRefund) && (
        <OrderFoot>
          {Boolean(outcome) && <Text style={textStyles.value}>{outcome}</Text>}
          {canRefund && <MainButton isSmall kind="outlined" title="申请退款" onPress={onRefund} />}
          {wantsPhotos && <MainButton isSmall title="去补图" onPress={goDetail} />}
          {mayPay && <MainButton isSmall title="去付款" onPress={payAction} />}
        </OrderFoot>
      )}
    </OrderCard>
  );
}

const styles = StyleSheet.create({
  done: { alignItems: 'center', gap: scaleSizeW(20), padding: scaleSizeW(32), paddingTop: scaleSizeW(64) },
  known: { alignSelf: 'stretch', marginTop: scaleSizeW(32) },
});
