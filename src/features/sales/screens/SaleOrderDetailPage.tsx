import { useRef } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { afterSaleStatus, saleStatus } from '@/core/codes/sales';
import { useLockFn } from '@/core/lock';
import { oneKeySave } from '@/core/media/album';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { DetailFrame, StateBlock, scrolledCards } from '@/erp/common/order/DetailFrame';
import { GoodsBlock, OrderCard, ReceiverBlock, WarehouseNote } from '@/erp/common/order/OrderBlocks';
import type { ReceiverAddress } from '@/erp/common/order/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { Icon, type IconName } from '@/ui/Icon';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import { closeSaleOrder, editSaleAddress, saleOrderDetail, salesDelete } from '../api';
import { isGone, orderIs } from '../checks';
import { AfterSaleRows, PriceCard, SaleCards, ShipmentCard } from '../orders/DetailCards';
import { useOrderActions } from '../orders/useOrderActions';
import { isCourier, piecesToReturn, receiverOf } from '../rules';
import { SaleOrderExpressModal, type SaleOrderExpressModalRef } from '../shared/SaleOrderExpressModal';
import { channels, type SaleOrder } from '../types';

const tags = ['order_delete', 'order_sale_return', 'order_sale_create'] as const;

/** One sale order, with all that can still be done to it. */
export default function SaleOrderDetailPage({ route }: ScreenProps<'SaleOrderDetailPage'>) {
  const { order_no = '' } = route.params ?? {};
  const page = usePage();
  const record = useRecord({ ask: () => saleOrderDetail({ order_no }), of: [order_no], focus: true });
  const [rights] = usePermission(tags);
  const trace = useRef<SaleOrderExpressModalRef>(null);
  const sendDelete = useSendOrRenew(record.reload);
  const sendClose = useSendOrRenew(record.reload);
  const sendAddress = useSendOnce(order_no);
  // A receiver that didn't reach the server stands in the form when that is opened again.
  const unsavedAddress = useRef<ReceiverAddress>(undefined);

  const callback = () => {
    record.reload();
    route.params?.callback?.();
  };
  const { ship } = useOrderActions(callback);
  const withRight = (tag: (typeof tags)[number], action: () => void) => () =>
    rights[tag] ? action() : noPermissionToast();
  const leave = (successToast?: string) => {
    if (successToast) ToastBox.show(successToast);
    route.params?.callback?.();
    closePage(page);
  };

  const remove = withRight('order_delete', () => {
    if (record.data?.refund?.some(({ order_status }) => order_status !== afterSaleStatus.closed)) {
      return ToastBox.show('该订单有未关闭的售后，请先取消或删除售后单');
    }
    askUser({
      content: '订单删除将会恢复库存，是否确认删除？',
      confirmText: '确认删除',
      confirmColor: colors.danger,
      handleConfirm: () =>
        sendDelete({
          call: () => salesDelete({ order_no, loading: true }),
          isHarmless: true,
          find: () => isGone('order', order_no),
          onDone: () => leave('删除成功！'),
        }),
    });
  });

  const cancel = withRight('order_sale_create', () =>
    askUser({
      content: '取消订单后会恢复可售库存，确认取消订单吗？',
      confirmText: '确定取消',
      confirmColor: colors.accent,
      handleConfirm: () =>
        sendClose({
          call: () => closeSaleOrder({ order_no, loading: true }),
          isHarmless: true,
          find: () => orderIs(order_no, ({ order_status }) => order_status === saleStatus.closed),
          onDone: () => leave('取消成功！'),
        }),
    }),
  );
  const edit = withRight('order_sale_create', () => skipPage(page, 'OpenOrderPage', { order_no, callback }));
  const startAfterSale = withRight('order_sale_return', () =>
    skipPage(page, 'StartAfterSalePage', { order_no, callback }),
  );
  const showAfterSale = (number: string) =>
    withRight('order_sale_return', () =>
      skipPage(page, 'AfterSalesDetailPage', {
        order_no: number,
        callback: (isOrderGone) => (isOrderGone ? leave() : callback()),
      }),
    )();

  const changeAddress = (order: SaleOrder) =>
    skipPage(page, 'InputAddressPage', {
      address: unsavedAddress.current ?? receiverOf(order),
      callback(address) {
        unsavedAddress.current = address;
        sendAddress({
          call: () => editSaleAddress({ order_no, ...address }),
          lookIn: '订单详情的收货地址',
          isEdit: true,
          form: address,
          onDone() {
            unsavedAddress.current = undefined;
            callback();
          },
        });
      },
    });

  const savePictures = useLockFn(async (urls: string[]) => {
    const release = holdSpinner();
    ToastBox.show(await oneKeySave(urls.map((url) => ({ url }))).catch((text: string) => text));
    release();
  });

  const receiverAction = (order: SaleOrder) =>
    order.order_status === saleStatus.toShip ? (
      <TextLink icon="square-pen" text="修改地址" onPress={() => changeAddress(order)} />
    ) : (
      isCourier(order.express_type) && (
        <TextLink icon="truck" text="查看物流" onPress={() => trace.current?.getExpressData(order_no)} />
      )
    );

  function actionsOf(order: SaleOrder) {
    const status = order.order_status;
    // An order of the trade market is changed through its trade order.
    const isOpen = status < saleStatus.closed && order.order_source !== channels.trade;
    const actions: (Action | false)[] = [
      isOpen && status < saleStatus.shipped && { text: '取消订单', icon: 'circle-x', onPress: cancel },
      isOpen && { text: '编辑订单', icon: 'square-pen', onPress: edit },
      isOpen && piecesToReturn(order) > 0 && { text: '发起售后', icon: 'undo-2', onPress: startAfterSale },
      status === saleStatus.toShip && { text: '去发货', icon: 'truck', onPress: () => ship(order) },
    ];
    return actions.filter((action) => action !== false);
  }

  return (
    <DetailFrame
      title="订单详情"
      remove={record.data?.order_status === saleStatus.shipped ? { text: '删除订单', onPress: remove } : undefined}
    >
      <RecordView record={record}>
        {(order) => (
          <>
            <ScrollView contentContainerStyle={scrolledCards}>
              <StateBlock
                state={ErpUtil.getStatus(order.order_status)}
                tag={order.sale_type === 1 ? '不在库开单' : undefined}
                number={order.order_no}
              />
              <OrderCard onPress={() => skipPage(page, 'ErpGoodsDetail', { id: order.goods_id })}>
                <GoodsBlock goods={order} count={order.goods_num}>
                  <WarehouseNote text={`仓库: ${order.warehouse?.name ?? ''}`} />
                </GoodsBlock>
                <AfterSaleRows order={order} onOpen={showAfterSale} />
              </OrderCard>
              <OrderCard>
                <ReceiverBlock receiver={order} action={receiverAction(order)} />
              </OrderCard>
              <PriceCard order={order} />
              {order.order_status !== saleStatus.toShip && <ShipmentCard order={order} />}
              <SaleCards order={order} onSavePictures={savePictures} />
            </ScrollView>
            <ActionBar actions={actionsOf(order)} />
          </>
        )}
      </RecordView>
      <SaleOrderExpressModal ref={trace} />
    </DetailFrame>
  );
}

interface Action {
  text: string;
  icon: IconName;
  onPress: () => void;
}

const ActionBar = ({ actions }: { actions: Action[] }) =>
  actions.length > 0 && (
    <BottomBar style={styles.bar}>
      {actions.map(({ text, icon, onPress }) => (
        <Touch key={text} style={styles.action} onPress={onPress}>
          <Icon name={icon} size={40} color={colors.text} />
          <Text style={styles.label}>{text}</Text>
        </Touch>
      ))}
    </BottomBar>
  );

const styles = StyleSheet.create({
  bar: { flexDirection: 'row' },
  action: { flex: 1, height: scaleSizeW(88), alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(6) },
  label: { ...textStyles.caption, color: colors.body },
});
