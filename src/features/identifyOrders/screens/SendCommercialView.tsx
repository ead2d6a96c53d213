/*
 * Takes the courier and tracking number of the parcel the user sends in, or corrects them on an
 * order already sent. A senderid in the route decides between the two modes, which share the form
 * and its checks but differ in the call, the return address and where they lead. Both hand send a
 * way to look the parcel up in the order, along with the entered values. A first sending ends on
 * the order's page, a correction closes this one.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { identKinds } from '@/core/codes/identification';
import { buildSettings } from '@/core/config';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { useAddresses } from '@/features/address/shared/useAddresses';
import { showOrderInstead } from '@/features/identify/shared/showOrderInstead';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { getRealOrderDetail, postMyCommodity, updateIdentityLogisticinfo } from '../api';
import { orderLayout } from '../shared/OrderParts';
import { ContactCard, CourierRow, logisticlist, postalOf, TrackingRow, WayChoice } from '../shared/parcel';

/**
 * The only way of sending that submitAction accepts; the other can be chosen, but gets a message
 * instead of a request.
 */
const ownCourier = 0;

/** The user sends the item in and says by which parcel, or corrects that parcel's number. */
export default function SendCommercialView({ route }: ScreenProps<'SendCommercialView'>) {
  const { order_id: id = 0, type = 1, senderid, logisticcode, logisticOrderNo = '' } = route.params ?? {};
  const page = usePage();
  // Presence alone counts: 0 and -1 mark a correction just as a real id does, and the value isn't
  // used for anything else.
  const isUpdate = senderid !== undefined;
  const receiver = type === identKinds.listing ? buildSettings.ccicReceiver : buildSettings.inspectionCentre;
  const [sendway, setSendway] = useState(ownCourier);
  // A courier code is taken over only if the list has it. Otherwise the field starts empty, and a
  // correction may be submitted that way.
  const [code, setCode] = useState(logisticlist.find((courier) => courier.code === logisticcode)?.code ?? '');
  const [number, setNumber] = useState(logisticOrderNo);
  const { chosen, usual, choose } = useAddresses<'sender'>();
  // Only a correction loads the order, for its return address. Until that arrives sender is
  // undefined and the address card is left out.
  const known = useRecord({ ask: isUpdate ? () => getRealOrderDetail({ id }) : undefined, isQuiet: true }).data;
  // A corrected parcel returns where the order says, which may be none of the usual addresses.
  const sender = isUpdate ? known?.send_back : (chosen.sender ?? usual[0]);
  const send = useSendOnce(id);

  // The checks stop at the first problem, with one message each. The courier is required only for
  // a first sending, the number in both modes, and spaces around it are cut off before it is
  // tested or sent.
  function submitAction() {
    const shipment_number = number.trim();
    if (sendway !== ownCourier) return ToastBox.show('暂不支持上门取件');
    if (!isUpdate && !code) return ToastBox.show('请选择快递公司');
    if (!shipment_number) return ToastBox.show('请扫描或点击输入快递单号');
    // Tells whether the order already holds this parcel. The number must match the trimmed entry;
    // the courier is compared only if one was chosen. A failed lookup that gives no order counts
    // as not found.
    const find = async () => {
      const order = await dataOf(getRealOrderDetail({ id }));
      return order?.send_out_shipment_number === shipment_number && (!code || order.send_out_code === code);
    };
    // Shared by both modes, so that each is checked against the same lookup and the same entered
    // values.
    const proof = { find, form: [code, shipment_number, sender] };
    if (isUpdate) {
      // The message comes before closing, because the user leaves the form right after it.
      const onDone = () => {
        ToastBox.show('修改成功');
        closePage(page);
      };
      return send({
        call: () => updateIdentityLogisticinfo({ id, type: 1, code, shipment_number }),
        lookIn: '鉴定订单的物流信息',
        isEdit: true,
        ...proof,
        onDone,
      });
    }
    // Tested only here, since a correction sends no address and must not fail for want of one.
    if (!sender) return ToastBox.show('请选择回寄地址');
    return send({
      call: () => postMyCommodity({ id, code, shipment_number, platform: postalOf(receiver), user: postalOf(sender) }),
      lookIn: '鉴定订单',
      ...proof,
      // Leads to the order that was just sent, in place of this form.
      onDone: () => showOrderInstead(page, 'RealIdentificationDetailView', { order_id: id }),
    });
  }

  // Sends and stores nothing. Courier and number live only in this component's state, so what was
  // typed is gone once the page closes.
  const sendAfterAction = () =>
    askUser({
      title: '稍后发货',
      content: '订单已保留，您可以在鉴定订单的“待发货”中填写快递单号。',
      cancelText: '继续填写',
      confirmText: '我知道了',
      handleConfirm: () => closePage(page),
    });

  // In a correction the return address can be seen but not changed, as onChoose is undefined. A
  // first sending shows the card even while it is empty, because that is where the address is
  // chosen.
  return (
    <PageFrame isForm title={isUpdate ? '修改物流单号' : '去发货'}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={orderLayout.content}>
        <ContactCard title="寄往" contact={receiver} copied="收货信息已复制" />
        <WayChoice
          ways={[
            [ownCourier, '自行寄出'],
            [1, '上门取件'],
          ]}
          value={sendway}
          onChange={setSendway}
        />
        {sendway === ownCourier && (
          <View style={orderLayout.lines}>
            <CourierRow code={code} onChange={setCode} />
            <TrackingRow value={number} onChange={setNumber} />
          </View>
        )}
        {(sender || !isUpdate) && (
          <ContactCard title="回寄地址" contact={sender} onChoose={isUpdate ? undefined : () => choose('sender')} />
        )}
      </ScrollView>
      <BottomBar style={orderLayout.buttons}>
        {!isUpdate && (
          <MainButton kind="outlined" title="稍后发货" style={orderLayout.wide} onPress={sendAfterAction} />
        )}
        <MainButton title={isUpdate ? '确认修改' : '确认发货'} style={orderLayout.wide} onPress={submitAction} />
      </BottomBar>
    </PageFrame>
  );
}
