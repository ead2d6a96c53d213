import { pick } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ExpressDialog, type ExpressObj } from '@/features/trade/shared/ExpressDialog';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { ColorPalette } from '@/ui/colors';
import { askUser } from '@/ui/dialog/askUser';
import { MainButton } from '@/ui/MainButton';
import { PayWayRows } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';
import { cancelOfflineOrder, expressDetail, getNewPayInfo, xetCancelOrder, xetPayOrder } from '../api';
import type { CourseOrder } from '../types';

/** Pays, cancels and traces the orders of a list. Draw `sheets` on the screen. */
export function useOrderActions(isOffline: boolean, onRefresh: () => unknown) {
  const page = usePage();
  const [sheet, setSheet] = useState<{ visible: boolean; payType: number; order?: CourseOrder }>({
    visible: false,
    payType: 1,
  });
  const [expressObj, setExpressObj] = useState<ExpressObj>({ visible: false });
  const { submit, pay } = usePayment(page, {
    onPaid: onRefresh,
    onUnpaid: () =>
      askUser({
        title: '支付失败',
        content: sheet.payType === 2 ? '支付未成功，请前重试' : '支付未成功，请重试',
        hideCancel: true,
        confirmColor: ColorPalette.color_FF7F09,
        handleConfirm: () => undefined,
      }),
    reload: onRefresh,
  });
  const hide = () => setSheet((last) => ({ ...last, visible: false }));

  const onTapPay = () =>
    submit(async () => {
      const { order, payType } = sheet;
      if (!order) return;
      hide();
      const fields = { order_num: order.order_num, pay_type: payType, loading: true };
      const delivery =
        order.vqo_ship_inf && pick(order.vqo_ship_inf, ['receiver', 'phone', 'province', 'city', 'county', 'detail']);
      const reply = await succeed(isOffline ? getNewPayInfo(fields) : xetPayOrder({ ...fields, ...delivery }));
      if (reply) await pay({ way: payType === 2 ? 'alipay' : 'wechat', body: reply.data?.body });
    });

  const cancel = (order_id: number) =>
    submit(async () => {
      await succeed((isOffline ? cancelOfflineOrder : xetCancelOrder)({ order_id, loading: true }));
      // Also after a failure: the answer may have been lost, or the order paid meanwhile.
      onRefresh();
    });

  return {
    showPay: (order: CourseOrder) => setSheet({ visible: true, payType: order.pay_type === 2 ? 2 : 1, order }),
    showCancel: ({ id }: CourseOrder) =>
      askUser({
        title: '提示',
        content: '是否取消本次付款',
        cancelText: '晚点考虑',
        confirmText: '确认',
        confirmColor: ColorPalette.color_blue,
        handleConfirm: () => cancel(id),
      }),
    async expressData({ order_num, vqo_ship_inf }: CourseOrder) {
      const reply = await succeed(expressDetail({ order_num, loading: true }));
      if (reply) setExpressObj({ visible: true, expressData: reply.data, vqo_ship_inf });
    },
    sheets: (
      <>
        <CustomModal style={styles.sheet} visible={sheet.visible} title="请选择支付方式" onRequestClose={hide}>
          <View style={styles.ways}>
            <PayWayRows value={sheet.payType} onChange={(payType) => setSheet({ ...sheet, payType })} />
          </View>
          <BottomBar style={styles.bar}>
            <Text style={styles.sum}>
              应付:
              <Price fen={sheet.order?.goods_original_total_price ?? 0} size={40} />
            </Text>
            <MainButton title="确认支付" style={styles.pay} onPress={onTapPay} />
          </BottomBar>
        </CustomModal>
        <ExpressDialog obj={expressObj} update={setExpressObj} />
      </>
    ),
  };
}

const styles = StyleSheet.create({
  sheet: { paddingBottom: 0 },
  ways: { padding: scaleSizeW(32) },
  bar: { flexDirection: 'row', alignItems: 'center' },
  sum: { ...textStyles.value, flex: 1 },
  pay: { width: scaleSizeW(280) },
});
