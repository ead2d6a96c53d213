/*
 * Shows one parcel of a testing order: its number, the first entry of its trace, and a sheet with
 * the whole trace. The order status settles the direction once, and the number, courier, phone and
 * title follow from it. One trace record feeds both the card and the sheet. An inbound parcel of
 * delivery type 2 also lets the user enter another number, which is checked here before it goes to
 * the parent through onNumber.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { inspectionStatus } from '@/core/codes/inspection';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Line } from '@/erp/common/order/OrderBlocks';
import { orderLayout } from '@/features/identifyOrders/shared/OrderParts';
import { ParcelSteps, TrackingRow } from '@/features/identifyOrders/shared/parcel';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { getDetectionExpress } from '../api';
import type { DetectionOrder } from '../types';
import { isTrackingNumber } from './states';

interface ParcelCardProps {
  order: DetectionOrder;
  /** How often the order has been loaded. */
  loads: number;
  /** Sends another number for the parcel on its way in. */
  onNumber: (shipment_number: string) => unknown;
}

/** The parcel that is on its way in, or back to the user, with its trace. */
export function ParcelCard({ order, loads, onNumber }: ParcelCardProps) {
  // Any status other than onItsWay is read as the return trip, and the return fields are shown for
  // it.
  const isBack = order.order_status !== inspectionStatus.onItsWay;
  // Number, courier and phone are picked as one set so that the trace query never mixes the two
  // directions. A missing return or user leaves the phone undefined.
  const [tracking_code, shipping_code, phone] = isBack
    ? [order.return_tracking_number, order.return_express_company, order.return?.phone]
    : [order.tracking_number, order.express_company, order.user?.phone];
  // The query takes both a number and a phone; if either is missing, ask is undefined and there is
  // nothing to request.
  const trace = useRecord({
    ask: tracking_code && phone ? () => getDetectionExpress({ tracking_code, shipping_code, phone }) : undefined,
    of: [tracking_code],
    renewOn: loads,
    isQuiet: true,
  });
  const [logisticshow, setLogisticshow] = useState(false);
  const [codeshow, setCodeshow] = useState(false);
  const [logisticOrderNo, setNumber] = useState('');
  // Until a trace has arrived the fallback is an empty list, so latest is undefined and its row is
  // left out.
  const [latest] = trace.data?.data ?? [];
  const isOwnCourier = !isBack && order.delivery_type === 2;

  // Trimming comes first, so a number made of spaces counts as empty. The sheet closes before the
  // checks, while the typed text stays in state for the next opening. Eleven characters with a
  // space on each side are trimmed to 11 and reach onNumber; ten characters end in a toast.
  function submitCode() {
    const number = logisticOrderNo.trim();
    setCodeshow(false);
    if (!number) return ToastBox.show('请扫描或点击输入物流单号');
    return isTrackingNumber(number) ? onNumber(number) : ToastBox.show('请填写正确的物流单号');
  }

  return (
    <View style={orderLayout.card}>
      <SectionTitle
        title={isBack ? '回寄物流' : isOwnCourier ? '寄出物流' : '顺丰速运'}
        more="查看物流"
        onMore={() => setLogisticshow(true)}
      />
      <Line>
        <Text style={textStyles.value}>{tracking_code}</Text>
        {isOwnCourier && <TextLink text="修改单号" onPress={() => setCodeshow(true)} />}
      </Line>
      {latest && (
        <Touch style={orderLayout.buttons} onPress={() => setLogisticshow(true)}>
          <Icon name="truck" size={40} color={colors.accent} />
          <View style={orderLayout.wide}>
            <Text numberOfLines={2} style={textStyles.label}>
              {latest.context}
            </Text>
            <Text style={textStyles.caption}>{latest.time}</Text>
          </View>
        </Touch>
      )}
      <ParcelSteps visible={logisticshow} number={tracking_code} trace={trace} onClose={() => setLogisticshow(false)} />
      <CustomModal visible={codeshow} title="修改单号" onRequestClose={() => setCodeshow(false)}>
        <View style={styles.form}>
          <TrackingRow value={logisticOrderNo} onChange={setNumber} />
          <MainButton title="确认修改" onPress={submitCode} />
        </View>
      </CustomModal>
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: scaleSizeW(32), padding: scaleSizeW(32) } });
