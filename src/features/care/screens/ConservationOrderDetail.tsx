import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { emit } from '@/core/emitter';
import { commaList } from '@/core/format/text';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useSignal } from '@/core/useSignal';
import { cardStyles } from '@/erp/common/list/cardParts';
import { fullAddress } from '@/features/address/shared/fullAddress';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon } from '@/ui/Icon';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { PullDown } from '@/ui/list/PullDown';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { copyText } from '@/ui/share/link';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getNurseOrderDetail } from '../api';
import { careStatus, careTypes, EXPRESS_STATE, isUnpaid, largePhoto, ORDER_STATUS, ORDER_TYPE } from '../codes';
import { OrderButtons } from '../orders/OrderButtons';
import { ORDER_STATUS_COLOR, OrderItem } from '../orders/OrderItem';
import { contactsOf, nameAndPhone, parcelsOf, type TracingEntry, traceParcels } from '../orders/parcels';
import { useOrderActions } from '../orders/useOrderActions';
import type { NurseOrder } from '../types';

/** One care order: where its parcels are, what is done to each item, and what is still due. */
export default function ConservationOrderDetail({ route }: ScreenProps<'ConservationOrderDetail'>) {
  const id = route.params?.id;
  const order = useRecord({ ask: id ? () => getNurseOrderDetail({ id }) : undefined, of: [id], focus: true });
  const isDue = isUnpaid(order.data?.status);
  // The server may hear of a payment later than the app does.
  useWatch(order, isDue);
  const parcels = order.data ? parcelsOf(order.data) : [];
  const tracing = useRecord({
    ask: parcels.length > 0 ? () => traceParcels(parcels) : undefined,
    of: [parcels],
    // What is still to be paid has no parcel on its way, and is loaded every few seconds.
    renewOn: isDue ? undefined : order.loads,
  });
  const actions = useOrderActions(() => {
    order.reload();
    emit('refreshConservationOrder');
  });
  useSignal('refreshConservationDetail', order.reload);

  return (
    <PageFrame title="订单详情">
      <RecordView record={order}>
        {(data) => (
          <>
            <ScrollView
              contentContainerStyle={cardStyles.page}
              refreshControl={<PullDown refreshing={order.pulling} onRefresh={order.pull} />}
            >
              <View style={cardStyles.card}>
                <Text style={[styles.status, { color: ORDER_STATUS_COLOR[data.status] }]}>
                  {ORDER_STATUS[data.status]}
                </Text>
                <RecordView isSmall record={tracing} empty={null} failureText="物流信息加载失败">
                  {(entries) => entries.map((entry) => <ParcelRow key={entry.express_no} entry={entry} order={data} />)}
                </RecordView>
              </View>
              <OrderItem isDetail item={data} tracingList={tracing.data} />
              <Facts order={data} />
            </ScrollView>
            <BottomBar>
              <OrderButtons isLarge item={data} actions={actions} />
            </BottomBar>
          </>
        )}
      </RecordView>
      {actions.overlay}
    </PageFrame>
  );
}

function ParcelRow({ entry, order }: { entry: TracingEntry; order: NurseOrder }) {
  const page = usePage();
  const { express_no, list, express_type, send_type, front_pic, return_at, state, context } = entry;
  const { nurse_goods_photo, delivery_at, status } = order;
  const obj = {
    express_no,
    list,
    express_type,
    send_type,
    front_pic,
    nurse_goods_photo,
    return_at,
    delivery_at,
    status,
  };
  return (
    <Touch style={cardStyles.foot} onPress={() => skipPage(page, 'PackageDetail', { obj })}>
      {state != null && (
        <>
          <Icon name="package" size={32} color={colors.accent} />
          <Text style={styles.state}>{EXPRESS_STATE[state]}</Text>
        </>
      )}
      <Text numberOfLines={1} style={styles.summary}>
        {context}
      </Text>
      <Icon name="chevron-right" size={28} color={colors.hint} />
    </Touch>
  );
}

function Facts({ order }: { order: NurseOrder }) {
  const { user, platform } = contactsOf(order);
  const { before_total_amount, discount_amount, before_pay_amount, after_pay_amount, order_no } = order;
  const amounts = [
    { label: '项目总价', fen: before_total_amount },
    { label: '会员优惠', fen: discount_amount, prefix: '-' },
    { label: '下单金额', fen: before_pay_amount, isDue: order.status === careStatus.unpaid },
    { label: '尾款', fen: after_pay_amount, isDue: order.status === careStatus.balanceDue },
  ].filter(({ fen }) => fen);
  const photos = order.order_type === careTypes.booked ? commaList(order.nurse_goods_photo) : [];
  return (
    <>
      {amounts.length > 0 && (
        <View style={card}>
          {amounts.map(({ label, isDue, ...price }) => (
            <FactRow key={label} label={label} value={<Price {...price} size={28} kind={isDue ? 'main' : 'plain'} />} />
          ))}
        </View>
      )}
      {photos.length > 0 && (
        <View style={cardStyles.card}>
          <SectionTitle title="预约信息" note={`共${order.goods_num ?? 1}件`} />
          <PhotoGrid urls={photos} columns={5} largeOf={largePhoto} />
          {order.nurse_remark ? <Text style={textStyles.label}>{order.nurse_remark}</Text> : null}
        </View>
      )}
      <View style={card}>
        <FactRow label="订单号" value={order_no} icon="copy" onPress={() => copyText(order_no, '复制成功')} />
        <FactRow label="下单方式" value={ORDER_TYPE[order.order_type]} />
        {user && <FactRow label="取件地址" value={`${nameAndPhone(user)}\n${fullAddress(user)}`} />}
        <FactRow label="养护中心" value={`${nameAndPhone(platform)}\n${fullAddress(platform)}`} />
        {order.express_no ? <FactRow label="寄出单号" value={order.express_no} /> : null}
        {order.return_name ? (
          <FactRow label="回寄给" value={nameAndPhone({ name: order.return_name, phone: order.return_phone })} />
        ) : null}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  status: { fontSize: scaleSizeW(40), fontWeight: 'bold' },
  state: { ...textStyles.value, color: colors.accent },
  summary: { ...textStyles.caption, flex: 1 },
});
