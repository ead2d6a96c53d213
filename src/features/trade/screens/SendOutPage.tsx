/*
 * Collects what a shipment needs and sends it once the checks pass. The order is loaded first, and
 * the form is kept in local state: a waybill with its photos, which count only while shipping by
 * courier is chosen, and a code, which is asked for only when the goods had been inspected. A
 * press on the button runs the checks in order, builds one request from these parts and hands it
 * to `useSendOnce`. On success the caller's `callback` runs before the page gives way to the
 * order.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { checkNumberTen } from '@/core/format/input';
import { uploadImagesInside } from '@/core/media/picker';
import { closePage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { OrderCard } from '@/erp/common/order/OrderBlocks';
import { useKeyboardShown } from '@/erp/common/useKeyboardShown';
import { getVipServicePrice } from '@/features/identify/api';
import { identFee, identServices } from '@/features/identify/shared/identFee';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip, chipRow } from '@/ui/form/Chip';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { disabledLook } from '@/ui/styles';
import { Price } from '@/ui/text/Price';
import { usePictures } from '@/ui/upload/usePictures';
import { useSendOnce } from '@/ui/useSendOnce';
import { detectionGetTrace, orderDetailInside, sendOutInside } from '../api';
import { CopyLink, IdentStrip, NoteBar, Receiver } from '../order/blocks';
import { GoodsCard } from '../order/sections';
import { receiverText, rowOf } from '../rules';
import { CodeCard, CourierCards, FieldCard, ProofUploadUi } from '../shipping/fields';
import { blankWaybill, traceField, waybillFault } from '../shipping/rules';
import { deliveryTypes, identPayers } from '../types';

/**
 * Limits the picker, and also takes the add tile away once nine photos are there.
 */
const mostProofs = 9;

/** The seller ships a paid trade order, with a waybill and photos or without. */
export default function SendOutPage({ route }: ScreenProps<'SendOutPage'>) {
  const { order_no = '', callback, fromDetail } = route.params ?? {};
  const page = usePage();
  // Choosing to ship without a waybill hides the waybill and the photos but leaves them in the
  // state, so switching back finds them again. Meanwhile `parcelFault` and `parcel` leave them
  // out.
  const [hasWaybill, setHasWaybill] = useState(true);
  const [waybill, changeWaybill] = useSetState(blankWaybill);
  const [code, setCode] = useState('');
  const proofs = usePictures({
    max: mostProofs,
    pick: (source, onPicked, left) => uploadImagesInside(source, left, 0.5, onPicked),
  });
  const isTyping = useKeyboardShown();
  const send = useSendOnce(order_no);

  // The buyer may have changed the address during a chat.
  const record = useRecord({ ask: order_no ? () => orderDetailInside({ order_no }) : undefined, focus: true });
  // Needed only for the fee shown when the photo authentication isn't paid by the buyer; the form
  // doesn't wait for it.
  const prices = useRecord({ ask: () => getVipServicePrice({ service_id: identServices.image }), isQuiet: true }).data;
  const isInspected = record.data?.is_physical === 1;
  const address = record.data?.merchant_goods_order_address;
  const identPayer = rowOf(record.data)?.ident_service_type;
  // False without a waybill, otherwise the first complaint, or false when there is none. A number
  // of seven characters already fails in `waybillFault`, which wants at least 8, before the photos
  // are looked at. The button merely looks disabled then: it can still be pressed, and that is how
  // the seller gets to read the reason.
  const parcelFault = hasWaybill && (waybillFault(waybill) || (proofs.urls.length === 0 && '请添加凭证！'));

  async function takeScanned(scanned: string) {
    if (!scanned) return ToastBox.show('未识别出鉴定编码！');
    // A text that is no link is taken over as it is; `sendOutGoods` checks its form later.
    if (!scanned.startsWith('http')) return setCode(scanned);
    // The marker has to occur exactly once. A link with one marker splits into two parts and
    // passes; without it the second part is undefined, and with two of them there is a third part.
    const [, serial_string, more] = scanned.split('?xlh=');
    if (serial_string === undefined || more !== undefined) return ToastBox.show('该溯源码不符合格式！');
    // The server exchanges the part from the link for the plain code. When no code comes back, or
    // one that `checkNumberTen` refuses, `code` keeps the value it had.
    const plain = (await succeed(detectionGetTrace({ serial_string, is_ciphertext: 1 })))?.data?.serial_string;
    if (plain && checkNumberTen(plain)) setCode(plain);
    else if (plain) ToastBox.show('扫码结果不匹配，请选择正确溯源码信息！');
  }

  function sendOutGoods() {
    if (parcelFault) return ToastBox.show(parcelFault);
    if (isInspected && !code) return ToastBox.show('请输入溯源码或鉴定编码!');
    // Two kinds pass: a code that starts with JC, sent as `appraisal_code`, and one that
    // `checkNumberTen` accepts, sent as `serial_string`.
    if (isInspected && !traceField(code)) return ToastBox.show('请输入正确的溯源码或鉴定编码!');
    // Without a waybill this is false, and spreading false adds no fields, so a number typed
    // earlier isn't sent along.
    const parcel = hasWaybill && { ...waybill, delivery_img: proofs.urls.join(',') };
    return send({
      call: () =>
        sendOutInside({
          order_no,
          deliver_type: hasWaybill ? deliveryTypes.courier : deliveryTypes.noWaybill,
          ...parcel,
          ...traceField(code),
          loading: true,
        }),
      lookIn: '订单详情',
      form: [parcel, code],
      // Reads the order anew and compares its waybill number with the one in the form. Without a
      // waybill there is no number to recognise the shipment by, so the answer is false.
      async find() {
        const order = await dataOf(orderDetailInside({ order_no }));
        return hasWaybill && order?.merchant_goods_order_address?.express_id === waybill.express_id;
      },
      successToast: '发货成功！',
      onDone() {
        callback?.();
        // Coming from the order's own page, closing is enough; otherwise this page is swapped for
        // the order's page.
        if (fromDetail) closePage(page);
        else swapPage(page, 'OrderDetailInsidePage', { order_no });
      },
    });
  }

  return (
    <PageFrame isForm title="去发货">
      <RecordView record={record}>
        {(order) => (
          <>
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
              <NoteBar isSale />
              {address && (
                <OrderCard>
                  <Receiver address={address}>
                    <CopyLink text={receiverText(address)} />
                  </Receiver>
                </OrderCard>
              )}
              <GoodsCard order={order} isSale>
                {Boolean(identPayer) && (
                  <IdentStrip
                    label="图片鉴定"
                    openType={1}
                    end={
                      identPayer === identPayers.buyer ? (
                        '买家购买'
                      ) : (
                        <Price fen={identFee(prices, 'image')} size={26} prefix="-" />
                      )
                    }
                  />
                )}
              </GoodsCard>
              <FieldCard title="发货类型">
                <View style={chipRow}>
                  <Chip role="radio" text="物流发货" isChosen={hasWaybill} onPress={() => setHasWaybill(true)} />
                  <Chip role="radio" text="无单发货" isChosen={!hasWaybill} onPress={() => setHasWaybill(false)} />
                </View>
              </FieldCard>
              {hasWaybill && (
                <>
                  <CourierCards waybill={waybill} onChange={changeWaybill} />
                  <FieldCard title="添加凭证" hint="（请上传带有防盗扣、内码等信息的商品图片）">
                    <ProofUploadUi
                      imgList={proofs.urls}
                      isEdit={proofs.urls.length < mostProofs}
                      handleUpload={proofs.add}
                      handleDelete={proofs.remove}
                    />
                  </FieldCard>
                </>
              )}
              {isInspected && <CodeCard title="溯源码" value={code} onChange={setCode} onScanned={takeScanned} />}
            </ScrollView>
            {!isTyping && (
              <BottomBar>
                <MainButton title="确定" style={Boolean(parcelFault) && disabledLook} onPress={sendOutGoods} />
              </BottomBar>
            )}
          </>
        )}
      </RecordView>
      {proofs.overlay}
      {proofs.busy && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(24) },
});
