/*
 * Loads the order, fills the form with the courier and number it was sent with, and sends the
 * changed waybill back. One `waybill` state feeds the cards, the check and the request. On success
 * `callback` runs first, then the page closes.
 */
import { ScrollView } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { disabledLook } from '@/ui/styles';
import { useSendOnce } from '@/ui/useSendOnce';
import { orderDetailInside, updateExpressInside } from '../api';
import { CourierCards } from '../shipping/fields';
import { blankWaybill, waybillFault } from '../shipping/rules';

/** The seller corrects the courier or the number of a parcel that is on its way. */
export default function UpdateExpressPage({ route }: ScreenProps<'UpdateExpressPage'>) {
  const { order_no = '', callback } = route.params ?? {};
  const page = usePage();
  const [waybill, changeWaybill] = useSetState(blankWaybill);
  const record = useRecord({
    ask: order_no ? () => orderDetailInside({ order_no }) : undefined,
    // All three fields are overwritten, so an order without an address ends up with no courier
    // rather than with the one from `blankWaybill`, and `waybillFault` then asks for it.
    // `CourierCards` decides only when it mounts whether the courier is one of the usual ones, so
    // the stored courier has to be in the state by then.
    onLoaded: ({ merchant_goods_order_address: sent }) =>
      changeWaybill({
        company: sent?.company ?? '',
        company_code: sent?.company_code ?? '',
        express_id: sent?.express_id ?? '',
      }),
  });
  // An empty text means that the waybill is fine. Otherwise the button looks disabled, yet a press
  // still shows this text.
  const fault = waybillFault(waybill);

  const send = useSendOnce(order_no);
  const updateExpress = () => {
    if (fault) return ToastBox.show(fault);
    return send({
      call: () => updateExpressInside({ order_no, ...waybill, loading: true }),
      lookIn: '订单详情的物流信息',
      isEdit: true,
      form: waybill,
      successToast: '修改成功！',
      onDone() {
        callback?.();
        closePage(page);
      },
    });
  };

  return (
    <PageFrame isForm title="修改物流">
      <RecordView record={record}>
        {() => (
          <>
            <ScrollView keyboardShouldPersistTaps="handled">
              <CourierCards waybill={waybill} onChange={changeWaybill} />
            </ScrollView>
            <BottomBar>
              <MainButton title="确定" style={Boolean(fault) && disabledLook} onPress={updateExpress} />
            </BottomBar>
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}
