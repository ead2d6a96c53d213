/*
 * Collects what is needed to send an item to the testing centre and submits it once it is
 * complete. The shipment details and the order are loaded together, because the order may hold an
 * earlier return address. HandOver keeps the photos, the chosen way, the pickup time and the
 * tracking number in state, and its wayIn turns the chosen way into request fields or into a
 * message. After a successful submission the caller's callback runs and the order's detail screen
 * takes over.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { buildSettings } from '@/core/config';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { dataOf } from '@/core/request/outcome';
import { isUnanswered } from '@/core/request/request';
import { together } from '@/core/request/together';
import { ToastBox } from '@/core/toast';
import { useAddresses } from '@/features/address/shared/useAddresses';
import { showOrderInstead } from '@/features/identify/shared/showOrderInstead';
import { OrderItem, orderLayout } from '@/features/identifyOrders/shared/OrderParts';
import { ContactCard, CourierRow, postalOf, TrackingRow, WayChoice } from '@/features/identifyOrders/shared/parcel';
import type { PostalContact } from '@/features/identifyOrders/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { useSendOnce } from '@/ui/useSendOnce';
import { getDetectionOrderDetail, getDetectionShipmentDetail, postDetectionShipCustomer } from '../api';
import { SendImageUploadUi, useItemPhotos } from '../handover/SendImageUploadUi';
import { isTrackingNumber } from '../order/states';
import { PickupRow } from '../shared/PickupRow';
import { earliestPickup, pickupFields, pickupLeft } from '../shared/pickup';
import type { DetectionOrder, ShipmentStart } from '../types';

const doorPickup = 1;

type Params = NonNullable<ScreenProps<'QOSendCommercialView'>['route']['params']>;

/** After a cancelled pickup the order still knows where it was to return to. Who is refused it may send the item still. */
async function askOrder(id: number): Promise<Reply<DetectionOrder | undefined>> {
  // Held in a variable because the same promise is used again below, without asking the server
  // twice.
  const call = getDetectionOrderDetail({ id });
  // Turns a rejection into a plain value, so that it can be examined instead of thrown.
  const outcome = await call.catch((refusal: unknown) => refusal);
  // With no answer, the original promise is returned and its failure fails the whole load, so the
  // user isn't shown a form that silently lacks the earlier return address. An answer, even a
  // refusal, is wrapped as a success whose data may be undefined.
  return isUnanswered(outcome) ? call : { code: 0, data: await dataOf(call) };
}

/** The user hands an item over to the testing centre: its photos, how it gets there, and where it returns to. */
export default function QOSendCommercialView({ route: { params } }: ScreenProps<'QOSendCommercialView'>) {
  const id = params?.order_id;
  const record = useRecord({
    ask: id ? () => together(getDetectionShipmentDetail({ id }), askOrder(id)) : undefined,
    focus: true,
  });
  return (
    <PageFrame isForm title="去发货">
      <RecordView record={record}>
        {([known, order]) => params && <HandOver known={known} before={order?.return} {...params} />}
      </RecordView>
    </PageFrame>
  );
}

interface HandOverProps extends Params {
  known: ShipmentStart;
  /** Where the item was to return to. */
  before?: PostalContact;
}

/**
 * Mounted only after both requests have been answered, so the known photos can serve as starting
 * values.
 */
function HandOver({ known, before, order_id: id, type, callback, logisticOrderNo = '' }: HandOverProps) {
  const page = usePage();
  const photos = useItemPhotos(known.positive_overall_image, known.other_images);
  const [delivery_type, setDeliveryType] = useState<1 | 2>(doorPickup);
  // Passed as a function so that the clock is read once, on mounting, and not on each render.
  const [pickup, setPickup] = useState(() => earliestPickup(new Date().getHours()));
  const [code, setCode] = useState('');
  // A number given by the route is filled in already, but the courier must still be chosen, since
  // code starts empty.
  const [number, setNumber] = useState(logisticOrderNo);
  const { book, chosen, usual, choose } = useAddresses<'user' | 'sender'>();
  // The book may have been corrected since the server named its entry.
  const user = chosen.user ?? book.data?.find((entry) => entry.id === known.address?.id) ?? known.address;
  // Despite its name, this is the address the item returns to. The user's choice wins, then the
  // address from the order, then the first usual one; with none of them it is undefined, and
  // submitAction asks for it.
  const sender = chosen.sender ?? before ?? usual[0];
  const receiver = buildSettings.inspectionCentre;
  const send = useSendOnce(id);

  /** The fields of the chosen way, or what is wrong with it. */
  function wayIn() {
    // The pickup address matters in this branch only; someone who posts the item isn't asked for
    // it.
    if (delivery_type === doorPickup) {
      // The chosen time is checked again at this moment, because a slot may have passed while the
      // form was open. If no slot is left, the result is the message.
      const { timeType, slot } = pickupLeft(pickup);
      return user && slot ? { user: postalOf(user), ...pickupFields(timeType, slot) } : '请将取件信息填写完整';
    }
    // Trimmed before both the check and the request, so " 123 " is tested and sent as "123", and a
    // number of blanks counts as missing.
    const shipment_number = number.trim();
    if (!code) return '请选择快递公司';
    if (!shipment_number) return '请扫描或点击输入快递单号';
    return isTrackingNumber(shipment_number) ? { shipment_number, code } : '请填写正确的快递单号';
  }

  // Messages come in a fixed order: the main photo, then the way of sending, then the return
  // address. Only the first problem is shown, and nothing is sent until all are solved.
  function submitAction() {
    const [positive_overall_image] = photos.positive.urls;
    const other_images = photos.other.urls;
    const way = wayIn();
    // React calls pickupLeft with the current choice, so the row on screen drops whatever wayIn
    // has just found to be no longer available. This happens even if another check stops the
    // submission.
    setPickup(pickupLeft);
    if (!positive_overall_image) return ToastBox.show('请上传鉴定商品实物图');
    // A string from wayIn is a message and an object is a set of fields, so this test also narrows
    // the type for the spread below.
    if (typeof way === 'string') return ToastBox.show(way);
    if (!sender) return ToastBox.show('请选择回寄地址');
    const ends = { platform: postalOf(receiver), return: postalOf(sender) };
    // Further photos are left out when there are none, instead of being sent as an empty list. The
    // fields of the chosen way are spread last and differ by way: address and pickup time, or
    // courier code and number.
    return send({
      call: () =>
        postDetectionShipCustomer({
          id,
          delivery_type,
          positive_overall_image,
          ...(other_images.length > 0 && { other_images }),
          ...ends,
          ...way,
          loading: true,
        }),
      lookIn: '检测订单',
      // The callback comes first, so whoever opened this screen hears of the hand-over before the
      // detail screen replaces it.
      onDone() {
        callback?.();
        showOrderInstead(page, 'QORealIdentificationDetailView', { order_id: id, type });
      },
    });
  }

  // Switching the way only swaps the middle section. Its values live in HandOver's state, so a
  // number typed in survives a look at the pickup option. The loading overlay shows while either
  // group of photos is busy.
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={orderLayout.content}>
        <View style={orderLayout.card}>
          <OrderItem
            image={known.brand?.logo}
            brand={known.brand?.name}
            category={known.category}
            note="实物鉴定服务"
          />
          <SectionTitle title="商品实物图" note="用于签收时核对" />
          <SendImageUploadUi {...photos} />
        </View>
        <WayChoice<1 | 2>
          ways={[
            [doorPickup, '上门取件'],
            [2, '自行寄出'],
          ]}
          value={delivery_type}
          onChange={setDeliveryType}
        />
        {delivery_type === doorPickup ? (
          <>
            <ContactCard title="取件地址" contact={user} onChoose={() => choose('user')} />
            <View style={orderLayout.lines}>
              <PickupRow isRequired placeholder="请选择" value={pickup} onChange={setPickup} />
            </View>
          </>
        ) : (
          <View style={orderLayout.lines}>
            <CourierRow code={code} onChange={setCode} />
            <TrackingRow value={number} onChange={setNumber} />
          </View>
        )}
        <ContactCard title="寄往" contact={receiver} copied="收货信息已复制" />
        <ContactCard title="回寄地址" contact={sender} onChoose={() => choose('sender')} />
      </ScrollView>
      <BottomBar>
        <MainButton title="确认发货" onPress={submitAction} />
      </BottomBar>
      {(photos.positive.busy || photos.other.busy) && <Load />}
    </>
  );
}
