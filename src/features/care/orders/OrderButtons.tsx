/*
 * Picks the buttons of a care order from its state and hands the taps to `actions`, which talks to
 * the server. Customer service can be reached in every state. Only the button for sending the
 * goods opens its page from here.
 */
import { StyleSheet, View } from 'react-native';
import { isOneOf } from '@/core/codes/isOneOf';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { careStatus, careTypes } from '../codes';
import type { NurseOrder } from '../types';
import type { OrderActions } from './useOrderActions';

interface OrderButtonsProps {
  item: NurseOrder;
  actions: OrderActions;
  /** For the bar of the detail. */
  isLarge?: boolean;
}

/** What can be done with a care order in its state. */
export function OrderButtons({ item, actions, isLarge = false }: OrderButtonsProps) {
  const page = usePage();
  const { id, order_no, status, order_type, refund_status, express_no } = item;
  // Each of these three states allows cancelling unless refund_status is 1. A balance due can be
  // paid whatever the order type, an unpaid order only if its type is `chosen`. In toHandOver a
  // tracking number decides between cancelling the shipment and arranging one.
  const { unpaid, toHandOver, balanceDue } = careStatus;
  const look = { isSmall: !isLarge, style: isLarge && styles.large };
  // `checkedId` is shared by the orders of a screen, so the comparison keeps the busy title and
  // the disabled state to the one order being checked.
  const isChecking = actions.checkedId === id;
  return (
    <View style={styles.row}>
      {isOneOf(status, [unpaid, toHandOver, balanceDue]) && refund_status !== 1 && (
        <MainButton {...look} kind="outlined" title="取消订单" onPress={() => actions.cancelOrder(item)} />
      )}
      <MainButton {...look} kind="outlined" title="联系客服" onPress={actions.contact} />
      {(status === balanceDue || (status === unpaid && order_type === careTypes.chosen)) && (
        <MainButton
          {...look}
          title={isChecking ? '支付中...' : '去支付'}
          disabled={isChecking}
          onPress={() => actions.checkAndPay(item)}
        />
      )}
      {status === toHandOver &&
        (express_no ? (
          <MainButton {...look} title="取消寄件" onPress={() => actions.cancelShipment(item)} />
        ) : (
          <MainButton
            {...look}
            title="去发货"
            onPress={() => skipPage(page, 'AppointmentMaintenance', { order_no, id })}
          />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end', gap: scaleSizeW(16) },
  large: { flex: 1 },
});
