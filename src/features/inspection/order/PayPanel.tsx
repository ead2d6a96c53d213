/*
 * Lets the user choose how to pay for an unpaid order and passes the choice on through onPay. The
 * terms for the order's category and brand are loaded first, because they decide which way is
 * preselected and whether cards can be chosen. The way in force then sets both the price shown and
 * what the button sends.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { twoPlaces } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { SmallWait } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Price } from '@/ui/text/Price';
import { getDetectionOrderConfirm } from '../api';
import type { DetectionOrder, DetectionPayType } from '../types';
import { byCards, DetectionPayWays, firstPayway } from './DetectionPayWays';

interface PayPanelProps {
  order: DetectionOrder;
  visible: boolean;
  onClose: () => void;
  /**
   * Called only once a way is set; without one the button shows a toast instead.
   */
  onPay: (way: DetectionPayType) => unknown;
}

/** The sheet in which an unpaid order is paid. */
export function PayPanel({ order: { category_id, brand_id, payment_paid }, visible, onClose, onPay }: PayPanelProps) {
  // Visibility goes in as 0 or 1, which ties the renewal of the terms to the opening and closing
  // of the sheet.
  const record = useRecord({
    ask: () => getDetectionOrderConfirm({ c_id: category_id, b_id: brand_id }),
    renewOn: Number(visible),
  });
  const [chosen, setChosen] = useState<DetectionPayType>();
  // A tap by the user wins over the default. With 5 cards at hand and 3 needed, the default is
  // byCards and the price reads 0. With 2 at hand there is no default, and payment_paid is shown.
  const payway = chosen ?? firstPayway(record.data);
  return (
    <CustomModal visible={visible} title="支付方式" onRequestClose={onClose}>
      <View style={styles.content}>
        <Price fen={payway === byCards ? 0 : payment_paid} size={60} format={twoPlaces} style={styles.amount} />
        <RecordView isSmall record={record} waiting={<SmallWait style={styles.ways} />}>
          {(terms) => (
            <>
              <DetectionPayWays terms={terms} value={payway} onChange={setChosen} />
              <MainButton title="立即支付" onPress={() => (payway ? onPay(payway) : ToastBox.show('请选择支付方式'))} />
            </>
          )}
        </RecordView>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(24), padding: scaleSizeW(32) },
  amount: { textAlign: 'center' },
  // As high as the three ways and the button.
  ways: { height: scaleSizeW(400) },
});
