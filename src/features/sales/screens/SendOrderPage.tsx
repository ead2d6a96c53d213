import { useState } from 'react';
import { checkInputNumber, waybillNumber } from '@/core/format/input';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { FormBar, FormScroll, PicturesRow, RowCard } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import { DetailFrame } from '@/erp/common/order/DetailFrame';
import { Divider, GoodsBlock, OrderCard, ReceiverBlock, WarehouseNote } from '@/erp/common/order/OrderBlocks';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { MainButton } from '@/ui/MainButton';
import { useSoonSettled } from '@/ui/page/Below';
import { Load } from '@/ui/page/Load';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { TextLink } from '@/ui/text/TextLink';
import { useSendOnce } from '@/ui/useSendOnce';
import { saleOrderDetail, salesSendOrder } from '../api';
import { orderIs } from '../checks';
import { SendTypeModal } from '../components/OptionWheel';
import { isCourier, piecesToShip } from '../rules';

/** Keyboards offer the whole number. */
const phoneTail = (text: string) => checkInputNumber(text).replace(/^\d{7}(?=\d{4}$)/, '');

/** Records how a sale order has left the shop. */
export default function SendOrderPage({ route }: ScreenProps<'SendOrderPage'>) {
  const { order_no = '', callback } = route.params ?? {};
  const page = usePage();
  const order = useRecord({ ask: () => saleOrderDetail({ order_no }), of: [order_no] });
  const isReady = useSoonSettled(order);
  const [way, setWay] = useState({ valueId: 1, name: '顺丰' });
  const [form, setForm] = useSetState({ express_no: '', express_send_phone: '', imgList: [] as string[] });
  const [showSendType, setShowSendType] = useState(false);
  const [showLoad, setShowLoad] = useState(false);
  const send = useSendOnce(order_no);
  const goBack = useLeaveQuestion();
  const express_type = way.valueId;

  const scan = () =>
    skipPage(page, 'ScanQRCode', {
      islogisticOrderNo: true,
      callBack: ({ code }) => setForm({ express_no: waybillNumber(code) }),
    });

  const submit = () => {
    if (isCourier(express_type) && !form.express_no.trim()) return ToastBox.show('请输入物流单号！');
    const shipment = {
      express_type,
      express_no: isCourier(express_type) ? form.express_no : undefined,
      express_send_phone: (express_type === 1 && form.express_send_phone) || undefined,
      express_image: form.imgList.join() || undefined,
    };
    return send({
      call: () => salesSendOrder({ order_no, ...shipment, loading: true }),
      lookIn: '订单详情',
      form: shipment,
      // Only a waybill or pictures tell this shipment from a colleague's; a hand-over without pictures has neither.
      find: () =>
        orderIs(order_no, ({ express_no, express_image }) =>
          shipment.express_no
            ? express_no === shipment.express_no
            : form.imgList.length > 0 && express_image === shipment.express_image,
        ),
      onDone() {
        callback?.();
        closePage(page);
      },
    });
  };

  return (
    <DetailFrame title="订单发货" goBack={goBack}>
      <FormScroll>
        <OrderCard>
          <RecordView isSmall record={order}>
            {(data) => (
              <>
                <GoodsBlock goods={data} count={piecesToShip(data)}>
                  <WarehouseNote text={`仓库: ${data.warehouse?.name ?? ''}`} />
                </GoodsBlock>
                <Divider />
                <ReceiverBlock
                  receiver={data}
                  action={<TextLink icon="copy" text="复制地址" onPress={() => copyText(ErpUtil.getAddress(data))} />}
                />
              </>
            )}
          </RecordView>
        </OrderCard>
        {isReady && (
          <RowCard>
            <InputView
              required
              showLine
              mode={2}
              label="发货方式"
              value={way.name}
              onTapMore={() => setShowSendType(true)}
            />
            {isCourier(express_type) && (
              <InputView
                required
                showLine
                mode={express_type === 1 ? 4 : 3}
                label="物流单号"
                placeholder="请输入物流单号"
                clean={waybillNumber}
                value={form.express_no}
                onChangeText={(express_no) => setForm({ express_no })}
                onTapMore={scan}
              />
            )}
            {express_type === 1 && (
              <InputView
                showLine
                mode={3}
                label="寄件人手机尾号"
                placeholder="顺丰需尾号才能查询物流信息"
                keyboardType="number-pad"
                maxLength={4}
                clean={phoneTail}
                value={form.express_send_phone}
                onChangeText={(express_send_phone) => setForm({ express_send_phone })}
              />
            )}
            <PicturesRow
              label="发货留底图"
              max={3}
              urls={form.imgList}
              onChange={(imgList) => setForm({ imgList })}
              onUploading={setShowLoad}
            />
          </RowCard>
        )}
      </FormScroll>
      <FormBar>
        <MainButton title="确认发货" disabled={showLoad || !isReady} onPress={submit} />
      </FormBar>
      <SendTypeModal
        visible={showSendType}
        valueId={express_type}
        handleCancel={() => setShowSendType(false)}
        handleConfirm={(choice) => {
          setWay(choice);
          setShowSendType(false);
        }}
      />
      {showLoad && <Load />}
    </DetailFrame>
  );
}
