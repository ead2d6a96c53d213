import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { afterSaleTypes, refundStatus, refundWays, saleStatus } from '@/core/codes/sales';
import { withoutBlanks } from '@/core/format/input';
import { cleanYuan, yuanText, yuanToFen } from '@/core/format/price';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { AreaRow, FormBar, FormScroll, RowCard } from '@/erp/common/form/FormParts';
import { InputRow } from '@/erp/common/form/InputRow';
import { InputView } from '@/erp/common/form/InputView';
import { InputView3 } from '@/erp/common/form/InputView3';
import {
  AmountText,
  Divider,
  GoodsBlock,
  Line,
  Note,
  NumberLine,
  OrderCard,
  WarehouseNote,
} from '@/erp/common/order/OrderBlocks';
import { Stepper } from '@/ui/form/Stepper';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { refundCreate, saleOrderDetail } from '../api';
import { EscMoneyModal } from '../components/OptionWheel';
import { paidFor, piecesToReturn } from '../rules';
import type { NewAfterSale, RefundAccountType, SaleOrder } from '../types';

type Choices = Pick<NewAfterSale, 'order_type' | 'refund_status' | 'order_way'>;

/** The place of a text is its code. */
const choices: [key: keyof Choices, label: string, texts: string[]][] = [
  ['order_type', '售后类型', ['仅退款', '退货退款']],
  ['refund_status', '退款状态', ['待退款', '已退款']],
  ['order_way', '退款方式', ['财务退款单', '自行确认退款']],
];

const bankCard = 3;

/** Opens an after-sale on a sale order: how many pieces, how much money, and who pays it. */
export default function StartAfterSalePage({ route }: ScreenProps<'StartAfterSalePage'>) {
  const { order_no = '', callback } = route.params ?? {};
  const page = usePage();
  const [chosen, setChosen] = useSetState<Choices>({
    order_type: afterSaleTypes.refundOnly,
    refund_status: refundStatus.due,
    order_way: refundWays.byFinance,
  });
  const [form, setForm] = useSetState({ refund_num: 1, remark: '', holder: '', account: '', bank: '' });
  const [typedAmount, setTypedAmount] = useState<string>();
  const [accountType, setAccountType] = useState({ valueId: 1, name: '微信' });
  const [isChoosing, setIsChoosing] = useState(false);
  const send = useSendOnce(order_no);
  const order = useRecord({
    ask: () => saleOrderDetail({ order_no }),
    of: [order_no],
    onLoaded(loaded) {
      setForm({ refund_num: piecesToReturn(loaded) });
      setChosen({
        order_type:
          loaded.order_status === saleStatus.shipped ? afterSaleTypes.returnAndRefund : afterSaleTypes.refundOnly,
      });
    },
  });
  const most = piecesToReturn(order.data ?? {});
  const amount = typedAmount ?? (order.data ? yuanText(paidFor(form.refund_num, order.data)) : '');
  const needsAccount = chosen.order_way === refundWays.byFinance && chosen.refund_status === refundStatus.due;

  const submit = () => {
    const refund_money = yuanToFen(amount);
    if (most <= 0) return ToastBox.show('可售后数量为0');
    if (refund_money === null) return ToastBox.show('请输入退款金额');
    const account = needsAccount && {
      refund_account_type: accountType.valueId as RefundAccountType,
      refund_username: form.holder || undefined,
      refund_account: form.account || undefined,
      refund_bank_name: (accountType.valueId === bankCard && form.bank) || undefined,
    };
    const { refund_num, remark } = form;
    return send({
      call: () => refundCreate({ order_no, refund_num, refund_money, remark, ...chosen, ...account, loading: true }),
      lookIn: '订单详情的售后记录',
      onDone() {
        closePage(page);
        callback?.();
      },
    });
  };

  const textRow = (key: 'holder' | 'account' | 'bank', label: string) => (
    <InputView
      showLine
      mode={3}
      label={label}
      placeholder={`请输入${label}`}
      clean={key === 'account' ? withoutBlanks : undefined}
      value={form[key]}
      onChangeText={(text) => setForm({ [key]: text })}
    />
  );

  return (
    <PageFrame isForm title="发起售后">
      <RecordView record={order}>
        <FormScroll>
          {order.data && <SoldCard order={order.data} />}
          <RowCard>
            <InputRow required showLine label="售后数量">
              <Stepper value={form.refund_num} max={most} onChange={(refund_num) => setForm({ refund_num })} />
            </InputRow>
            <InputView
              required
              showLine
              mode={3}
              label="退款金额(¥)"
              placeholder="请输入退款金额"
              keyboardType="decimal-pad"
              maxLength={11}
              value={amount}
              onChangeText={(text) => setTypedAmount(cleanYuan(text))}
            />
            {choices.map(([key, label, texts]) => (
              <InputView3
                key={key}
                showLine
                label={label}
                tabs={texts}
                tabSel={chosen[key]}
                onTapSel={(code) => setChosen({ [key]: code })}
              />
            ))}
          </RowCard>
          {needsAccount && (
            <RowCard>
              <InputView
                showLine
                mode={2}
                label="账户类型"
                value={accountType.name}
                onTapMore={() => setIsChoosing(true)}
              />
              {textRow('holder', '收款人')}
              {textRow('account', '收款账号')}
              {accountType.valueId === bankCard && textRow('bank', '开户银行')}
            </RowCard>
          )}
          <RowCard>
            <AreaRow label="售后备注" value={form.remark} onChangeText={(remark) => setForm({ remark })} />
          </RowCard>
        </FormScroll>
        <FormBar>
          <MainButton title="确认售后" onPress={submit} />
        </FormBar>
      </RecordView>
      <EscMoneyModal
        visible={isChoosing}
        valueId={accountType.valueId}
        handleCancel={() => setIsChoosing(false)}
        handleConfirm={(choice) => {
          setAccountType(choice);
          setIsChoosing(false);
        }}
      />
    </PageFrame>
  );
}

const SoldCard = ({ order }: { order: SaleOrder }) => (
  <OrderCard>
    <NumberLine number={order.order_no} state={ErpUtil.getStatus(order.order_status)} />
    <GoodsBlock goods={order} count={order.goods_num} aside={<WarehouseNote text={order.warehouse?.name} />} />
    <Line>
      <Note text={`${order.sale_users?.staff_name ?? ''} ${order.sales_time ?? ''}`} />
      <AmountText words="合计" fen={order.order_reality_price} />
    </Line>
    <Divider />
    <Line style={styles.counts}>
      <Note text={`总数：${order.goods_num ?? 0}`} />
      <Note text={`已售后：${order.refund_num ?? 0}`} />
      <Note color={colors.text} text={`可售后：${piecesToReturn(order)}`} />
    </Line>
  </OrderCard>
);

const styles = StyleSheet.create({ counts: { justifyContent: 'flex-end' } });
