import { ToastBox } from '@/core/toast';
import { holdTaps } from '@/host/holdTaps';

/** An order comes to another amount than its checkout has shown: the second of two quick taps doesn't pay that unseen. */
export function tellNewAmount() {
  ToastBox.show('订单金额有变化，请核对后再支付');
  holdTaps(600);
}
