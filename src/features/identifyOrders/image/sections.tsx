import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { toThousands } from '@/core/format/price';
import { publishGate } from '@/core/gates/publish';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Line } from '@/erp/common/order/OrderBlocks';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { card, thread } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { photoOrderStatus } from '../codes';
import { NumberRow, OrderItem, orderLayout, Yuan } from '../shared/OrderParts';
import type { AuthenOrder } from '../types';
import { pointPhotos } from './pointPhotos';
import { commentsOf, itemOf, paymentLine, showresult, slotsOf, userPicturesOf } from './rules';

/** The item; once it is judged, the way to the opinion letter. */
export function GoodsSection({ order }: { order: AuthenOrder }) {
  const page = usePage();
  const hasLetter = showresult(order);
  const getFinalResult = () => skipPage(page, 'IdentificationFinalResultView', { order_num: order.order_num, type: 0 });
  return (
    <View style={orderLayout.card}>
      <View style={layout.row}>
        <Icon name="gem" size={32} color={colors.accent} />
        <Text style={textStyles.label}>Velquor专业鉴定业务平台</Text>
      </View>
      <Touch disabled={!hasLetter} onPress={getFinalResult}>
        <OrderItem {...itemOf(order)} stamp={hasLetter ? order.ident_photo?.result : undefined} />
      </Touch>
      {hasLetter && <MainButton title="查看鉴定意见书" onPress={getFinalResult} />}
    </View>
  );
}

export const OrderSection = ({ order }: { order: AuthenOrder }) => (
  <View style={card}>
    <NumberRow number={order.order_num} />
    <FactRow label="下单时间" value={order.created_at} />
    <FactRow label="服务内容" value="专家图片鉴定" />
    <FactRow
      label="鉴定费"
      value={<Price fen={order.appraisal} sign="￥" kind="plain" size={28} format={toThousands} />}
    />
    {order.status !== photoOrderStatus.unpaid && order.status !== photoOrderStatus.closed && (
      <FactRow {...paymentLine(order)} />
    )}
    {Boolean(order.is_insured) && (
      <FactRow label="兜底金额" value={<Price fen={order.insured_amount} sign="￥" kind="plain" size={28} />} />
    )}
    {/* With a guarantee the wallet has paid another sum than the fee. */}
    {order.is_insured && order.payment_at ? (
      <FactRow label="实付款" value={<Yuan isMain fen={order.paid_amount} />} />
    ) : null}
  </View>
);

export function PublishSection() {
  const page = usePage();
  async function goEdit() {
    if ((await publishGate(page).catch(() => 'open')) !== 'account') return openPage(page, 'PutInGoods');
    askUser({
      content: '暂未绑定收款账户，请先前往绑定收款账户',
      confirmText: '前往绑定',
      handleConfirm: () => openPage(page, 'Setting'),
    });
  }
  return (
    <View style={[card, layout.row]}>
      <Icon name="shopping-bag" size={56} color={colors.accent} strokeWidth={1.6} />
      <View style={orderLayout.wide}>
        <Text style={textStyles.value}>去贸易市场快速出货</Text>
        <Text style={textStyles.caption}>让更多同行找到你</Text>
      </View>
      <MainButton isSmall title="去发布" onPress={goEdit} />
    </View>
  );
}

/** What the user has sent, and the way to all that was said since. */
export function SubmissionSection({ order }: { order: AuthenOrder }) {
  const [showRecord, setShowRecord] = useState(false);
  const remark = order.ident_photo?.remark;
  const entries = [
    { title: '下单付款', time: order.payment_at, images: userPicturesOf(order), remarks: remark },
    ...commentsOf(order).map((turn) => ({
      title: turn.ask === 1 ? '补图提交' : '待补图',
      time: turn.created_at,
      images: slotsOf(turn),
      remarks: turn.remark,
    })),
  ];
  return (
    <View style={orderLayout.card}>
      <SectionTitle
        title="我的发布记录"
        more="鉴定记录"
        onMore={order.payment_at ? () => setShowRecord(true) : undefined}
      />
      <View style={layout.row}>
        <Avatar url={order.users?.avatar} size={64} />
        <View>
          <Text style={textStyles.value}>{order.users?.nickname}</Text>
          <Text style={textStyles.caption}>{order.created_at}</Text>
        </View>
      </View>
      {Boolean(remark) && <Text style={textStyles.label}>{remark}</Text>}
      <PhotoGrid {...pointPhotos(userPicturesOf(order))} />
      <CustomModal
        visible={showRecord}
        title="鉴定记录"
        style={styles.sheet}
        onRequestClose={() => setShowRecord(false)}
      >
        <ScrollView contentContainerStyle={styles.timeline}>
          {entries.map(({ title, time, images, remarks }, index) => (
            <View key={index} style={styles.entry}>
              <View style={styles.rail}>
                <View style={styles.dot} />
                {index < entries.length - 1 && <View style={styles.connector} />}
              </View>
              <View style={styles.said}>
                <Line>
                  <Text style={styles.step}>{title}</Text>
                  <Text style={textStyles.caption}>{time}</Text>
                </Line>
                <PhotoGrid {...pointPhotos(images)} />
                {Boolean(remarks) && <Text style={textStyles.label}>备注:{remarks}</Text>}
              </View>
            </View>
          ))}
        </ScrollView>
      </CustomModal>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { height: '75%' },
  timeline: { padding: scaleSizeW(32) },
  entry: { flexDirection: 'row', gap: scaleSizeW(20) },
  rail: { alignItems: 'center' },
  dot: {
    width: scaleSizeW(18),
    height: scaleSizeW(18),
    marginVertical: scaleSizeW(10),
    borderRadius: scaleSizeW(9),
    backgroundColor: colors.accent,
  },
  connector: thread,
  said: { flex: 1, gap: scaleSizeW(16), paddingBottom: scaleSizeW(36) },
  step: { ...textStyles.value, color: colors.accent, fontWeight: 'bold' },
});
