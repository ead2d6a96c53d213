/*
 * Draws a care order as a card: its goods with their care projects and prices, and in the list
 * also number, status and amount. Before the order exists and on the detail page only the goods
 * are drawn. Each line can open the page of its return parcel, for which the traces are handed in
 * or asked for on the tap. `amountDue` is shared with the payment code, so the card and the pay
 * sheet name the same sum.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { Caption, cardStyles, GoodsBlock, NumberLine, OpeningCard } from '@/erp/common/list/cardParts';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { careStatus, categoryName, courierOfNumber, ORDER_STATUS, ORDER_TYPE, statusOrder } from '../codes';
import type { NurseOrder, NurseOrderGoods } from '../types';
import { parcelsOf, type TracingEntry, traceParcels } from './parcels';

/**
 * Every status of statusOrder starts out as a warning and the entries below replace some of them,
 * so the spread has to stay first.
 */
export const ORDER_STATUS_COLOR: Record<number, string> = {
  ...Object.fromEntries(statusOrder.map((status) => [status, colors.warning])),
  [careStatus.inCare]: colors.accent,
  [careStatus.toSendBack]: colors.success,
  [careStatus.completed]: colors.caption,
  [careStatus.closed]: colors.caption,
};

interface OrderItemProps {
  item: NurseOrder;
  /** The order doesn't exist yet: only its lines are shown, each with a way to take it out. */
  isCreate?: boolean;
  /**
   * Gets the id of the goods line, not of the order; without it no delete link is drawn.
   */
  handleDelete?: (id: number) => void;
  /** The detail shows only the lines, too. */
  isDetail?: boolean;
  /**
   * When this is left out, a tap on the parcel link asks for the traces.
   */
  tracingList?: TracingEntry[];
  /** The action row. */
  children?: ReactNode;
}

/** The card of a care order; in the list a tap opens it. */
export function OrderItem({ children, ...props }: OrderItemProps) {
  // `children` is split off so that the action row isn't passed down to each goods line. It is
  // drawn only in the list form, since the other two return earlier.
  const { item, isCreate, isDetail } = props;
  const page = usePage();
  const lines = item.order_goods?.length ? (
    item.order_goods.map((project, index) => (
      <View key={project.id} style={index > 0 && styles.ruled}>
        <ProjectItem {...props} project={project} />
      </View>
    ))
  ) : (
    <GoodsBlock pictures={item.nurse_goods_photo} title={`预约养护 ${item.goods_num ?? 1} 件`}>
      <Caption>养护项目与费用待养护师确认</Caption>
    </GoodsBlock>
  );
  if (isCreate || isDetail) return <View style={cardStyles.card}>{lines}</View>;

  const isDue = item.status === careStatus.unpaid || item.status === careStatus.balanceDue;
  // In fen. With 5000 before and 12000 after the care, an unpaid order shows 5000, one with a
  // balance due 12000, and any other the total of 17000. The row is left out when the total is 0.
  const total = (item.before_pay_amount ?? 0) + (item.after_pay_amount ?? 0);
  return (
    <OpeningCard onPress={() => skipPage(page, 'ConservationOrderDetail', { id: item.id })}>
      <NumberLine label="订单号：" number={item.order_no}>
        <Text style={[styles.status, { color: ORDER_STATUS_COLOR[item.status] }]}>{ORDER_STATUS[item.status]}</Text>
      </NumberLine>
      {lines}
      <View style={cardStyles.line}>
        <Tag text={ORDER_TYPE[item.order_type]} tone="grey" />
        {total > 0 && (
          <View style={cardStyles.end}>
            <Text style={textStyles.caption}>{isDue ? '需付款' : '合计'}</Text>
            <Price fen={isDue ? amountDue(item) : total} kind={isDue ? 'main' : 'plain'} />
          </View>
        )}
      </View>
      {children}
    </OpeningCard>
  );
}

/**
 * In fen, 0 if the amount is missing. Every status but `unpaid` reads the later payment, so the
 * result is a debt only while the order is unpaid or has a balance due.
 */
export const amountDue = (order: NurseOrder) =>
  (order.status === careStatus.unpaid ? order.before_pay_amount : order.after_pay_amount) ?? 0;

function ProjectItem({
  project,
  item,
  isCreate,
  handleDelete,
  tracingList,
}: OrderItemProps & { project: NurseOrderGoods }) {
  const page = usePage();
  const { express_no, front_pic, return_at } = project;
  // The project's name is in nurse_name before the order exists and in `name` afterwards.
  const ordered = (project.level ?? []).map((one) => ({
    name: isCreate ? one.nurse_name : one.name,
    fen: one.b_end_price,
  }));
  // Work added to the order, taken only where is_serivcer is exactly 0. Empty name parts are
  // dropped so that no separator is left hanging. These lines must follow the ordered ones,
  // because the tag for additions goes by position: with two ordered projects it starts at index
  // 2. If nothing was ordered, no line is tagged.
  const added = (project.work_order?.vqo_work_order_nurse ?? [])
    .filter(({ is_serivcer }) => is_serivcer === 0)
    .map((one) => ({
      name: [one.nurse_name, one.nurse_sub_name].filter(Boolean).join(' · '),
      fen: one.nurse_sub_amount,
    }));

  const showParcel = useLockFn(async () => {
    // Only the detail has asked the couriers already.
    const traced = tracingList ?? (await dataOf(traceParcels(parcelsOf(item)).finally(holdSpinner())));
    // The page opens even if no trace matches this line's number; `list` is then undefined.
    // send_type 2 marks a parcel on its way back, as in parcelsOf.
    openPage(page, 'PackageDetail', {
      obj: {
        express_no,
        list: traced?.find((entry) => entry.express_no === express_no)?.list,
        express_type: courierOfNumber(express_no),
        send_type: 2,
        front_pic,
        return_at,
        delivery_at: item.delivery_at,
        status: item.status,
      },
    });
  });

  return (
    <GoodsBlock pictures={front_pic} title={`${categoryName(project.category_id) ?? '商品'}养护`}>
      {[...ordered, ...added].map(({ name, fen }, index) => (
        <View key={`${index} ${name}`} style={cardStyles.line}>
          <Caption>{name}</Caption>
          {ordered.length > 0 && index >= ordered.length && <Tag text="加项" tone="warning" />}
          <Price fen={fen} kind="plain" size={26} style={styles.end} />
        </View>
      ))}
      {handleDelete && <Link text="删除" color={colors.danger} onPress={() => handleDelete(project.id)} />}
      {express_no ? <Link text="查看回寄物流" color={colors.accent} onPress={showParcel} /> : null}
    </GoodsBlock>
  );
}

/**
 * The automatic left margin pushes the link to the right edge, and hitSlop widens the touch area
 * around its small text.
 */
const Link = ({ text, color, onPress }: { text: string; color: string; onPress: () => void }) => (
  <Touch hitSlop={scaleSizeW(24)} style={styles.end} onPress={onPress}>
    <Text style={[textStyles.caption, { color }]}>{text}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  status: { fontSize: scaleSizeW(26), fontWeight: '600' },
  ruled: { paddingTop: scaleSizeW(20), borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  end: { marginLeft: 'auto' },
});
