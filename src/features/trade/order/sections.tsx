import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { tradeStatus } from '@/core/codes/trade';
import { buildSettings } from '@/core/config';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { AmountText, Divider, Line, OrderCard } from '@/erp/common/order/OrderBlocks';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { TextLink } from '@/ui/text/TextLink';
import { cardTextHeight, colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { queryLogisticInfo, updateCommercialAddress } from '../api';
import { addressLine, amountShown, isShipped, receiverText, rowOf } from '../rules';
import { ExpressDialog } from '../shared/ExpressDialog';
import { deliveryTypes, type TradeOrder, type TradeOrderAddress } from '../types';
import { ContactLink, CopyLink, GoodsLine, IdentStrip, Receiver, ShopLine } from './blocks';
import { identOf } from './identOf';
import { OrderButtons } from './OrderButtons';
import { PriceExplainDialog } from './PriceExplainDialog';
import { contractIm } from './useOrderActions';

interface SectionProps {
  order: TradeOrder;
  isSale: boolean;
}

interface DeliveryProps extends SectionProps {
  /** How often the order has been loaded. */
  loads: number;
  onChanged: () => unknown;
}

/** Where the parcel is, or, before it is on its way, where it has to go. */
export function Delivery({ order, isSale, loads, onChanged }: DeliveryProps) {
  const page = usePage();
  const sendOnce = useSendOnce(order.order_no);
  const address = order.merchant_goods_order_address;
  if (isShipped(order) && address?.deliver_type !== deliveryTypes.courier) {
    return (
      <OrderCard>
        <Text style={styles.strong}>商品已发货</Text>
      </OrderCard>
    );
  }
  if (!address) return null;
  if (isShipped(order)) return <Logistics address={address} isSale={isSale} loads={loads} />;

  if (isSale && rowOf(order)?.ident_type_detection) {
    const { phone, province, city, area: county, address: detail } = buildSettings.inspectionCentre;
    const centre = { receiver: 'Quor检测', phone, province, city, county, detail };
    return (
      <OrderCard>
        <Receiver address={centre}>
          <CopyLink text={addressLine(centre)} />
        </Receiver>
      </OrderCard>
    );
  }

  const fetchAddress = ({ id: address_id }: { id: number }) =>
    sendOnce({
      call: () => updateCommercialAddress({ address_id, order_no: order.order_no }),
      lookIn: '订单详情的收货地址',
      isEdit: true,
      form: address_id,
      onDone: onChanged,
    });
  const change = () =>
    askUser({
      title: '提示',
      content: '修改地址前请务必联系卖家协商，协商一致修改方可生效！',
      confirmText: '确定修改',
      confirmColor: colors.accent,
      handleConfirm: () => openPage(page, 'AddressListView', { fetchAddress }),
    });

  return (
    <OrderCard>
      <Receiver address={address} limit={10}>
        {isSale ? (
          <CopyLink text={receiverText(address)} />
        ) : (
          order.status <= tradeStatus.toShip && <TextLink text="修改" onPress={change} />
        )}
      </Receiver>
    </OrderCard>
  );
}

function Logistics({ address, isSale, loads }: { address: TradeOrderAddress; isSale: boolean; loads: number }) {
  const { company, company_code, express_id, phone, delivery_time } = address;
  const [visible, setVisible] = useState(false);
  const trace = useRecord({
    ask: () => queryLogisticInfo({ shipping_code: company_code, tracking_code: express_id, phone }),
    of: [company_code, express_id],
    renewOn: loads,
    isQuiet: true,
  });
  const steps = trace.data?.data;
  // Only the courier knows whether the parcel still waits.
  const waits = isSettled(trace) ? [{ time: delivery_time, context: '商品已发货，正在等待揽收' }] : [];
  const data = [...(Array.isArray(steps) ? steps : []), ...waits];

  return (
    <OrderCard>
      <Touch label={`查看物流 ${data[0]?.context ?? ''}`} disabled={data.length === 0} onPress={() => setVisible(true)}>
        <Line>
          <Icon name="truck" size={36} color={colors.accent} />
          <View style={styles.step}>
            <Text numberOfLines={2} style={styles.strong}>
              {data[0]?.context}
            </Text>
            <Text style={textStyles.caption}>{data[0]?.time}</Text>
          </View>
          <Icon name="chevron-right" size={32} color={colors.hint} />
        </Line>
      </Touch>
      <Divider />
      <Receiver address={address}>{isSale && <CopyLink text={receiverText(address)} />}</Receiver>
      <ExpressDialog
        obj={{ visible, expressData: { data, nu: express_id }, vqo_ship_inf: { company } }}
        update={() => setVisible(false)}
      />
    </OrderCard>
  );
}

/** The other party and the goods, each a link; the children follow in the same card. */
export function GoodsCard({ order, isSale, children }: SectionProps & { children?: ReactNode }) {
  const page = usePage();
  const row = rowOf(order);
  const shop = isSale ? order.buy_user_shop : order.sell_user_shop;
  return (
    <OrderCard>
      {shop && (
        <ShopLine shop={shop}>
          <ContactLink text={isSale ? '联系买家' : '联系卖家'} onPress={() => contractIm(page, order, isSale)} />
        </ShopLine>
      )}
      {row && (
        <Touch onPress={() => skipPage(page, 'MyGoodsDetailView', { stock_code: row.stock_code })}>
          <GoodsLine goods={row.merchant_goods_stock} fen={row.unit_price} count={row.goods_num} />
        </Touch>
      )}
      {children}
    </OrderCard>
  );
}

/** The fee of the authentication for whoever pays it, the amount, and the way to refunds. */
export function Amounts({ order, isSale }: SectionProps) {
  const page = usePage();
  const [isExplained, setIsExplained] = useState(false);
  const ident = identOf(order);
  const fee = ident?.fee ? <Price fen={ident.fee} size={26} prefix={isSale && !order.is_physical ? '-' : ''} /> : '';
  const showRefunds = () => skipPage(page, 'AfterSalePage', { orderDetail: order });

  return (
    <>
      {ident && <IdentStrip {...ident} end={ident.isBought === isSale ? ident.payer : fee} />}
      <Divider />
      <View style={styles.amount}>
        <AmountText {...amountShown(order, isSale, '需付款')} />
        {isSale && (
          <Touch label="价格说明" hitSlop={scaleSizeW(26)} onPress={() => setIsExplained(true)}>
            <Icon name="circle-question-mark" size={28} color={colors.caption} />
          </Touch>
        )}
      </View>
      {Boolean(order.merchant_goods_order_refund?.length) && (
        <OrderButtons buttons={[{ title: '已售后', onPress: showRefunds }]} />
      )}
      <PriceExplainDialog visible={isExplained} close={() => setIsExplained(false)} />
    </>
  );
}

export function OrderInfo({ order, isSale }: SectionProps) {
  const page = usePage();
  const { order_no, status, merchant_goods_order_address: address } = order;
  const row = rowOf(order);
  const proof = address?.delivery_img;
  const times = {
    下单时间: row?.order_time,
    支付时间: status >= tradeStatus.toShip && row?.pay_time,
    发货时间: status >= tradeStatus.shipped && address?.delivery_time,
    交易成功时间: (status === tradeStatus.received || status === tradeStatus.settled) && address?.receive_time,
  };
  return (
    <OrderCard>
      <SectionTitle title="订单信息" />
      <View>
        <FactRow
          label="订单编号"
          value={
            <Line>
              <Text style={textStyles.value}>{order_no}</Text>
              <CopyLink text={order_no} />
            </Line>
          }
        />
        <FactRow label="运费" value={isSale && row?.ident_type_detection ? '寄付' : '默认到付'} />
        {Object.entries(times).map(([label, time]) =>
          time ? <FactRow key={label} label={label} value={time} /> : null,
        )}
        {proof ? (
          <FactRow label="发货凭证" value="查看凭证" onPress={() => skipPage(page, 'SelectProofPage', { proof })} />
        ) : null}
      </View>
    </OrderCard>
  );
}

const styles = StyleSheet.create({
  strong: { ...textStyles.value, fontWeight: '600' },
  // Room for the longest step, which comes late.
  step: { flex: 1, justifyContent: 'center', gap: scaleSizeW(8), minHeight: cardTextHeight(120) },
  amount: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', gap: scaleSizeW(10) },
});
