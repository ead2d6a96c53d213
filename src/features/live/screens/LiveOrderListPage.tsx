/*
 * Lists the orders of one session for its seller or its buyer, as isSale says, with the buttons
 * that fit the side and the status. The pager supplies the rows, and a watch is told whether an
 * unpaid order is among them. Cancelling goes through a check for payments and a question, while a
 * change of price goes through a dialog tied to one unpaid order. The helpers at the end turn an
 * order into the amount, the service tags and the option that the rows and the dialog show.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { awaitedBy, cancelSources, tradeStatus } from '@/core/codes/trade';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { TabView2 } from '@/erp/common/list/TabView';
import { closeOrderInside, orderListInside } from '@/features/trade/api';
import type { TradeOrder, TradeOrderRow } from '@/features/trade/types';
import { askUser } from '@/ui/dialog/askUser';
import { Avatar } from '@/ui/image/Avatar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useListWatch } from '@/ui/page/useWatch';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { PayNote } from '@/ui/pay/PayNote';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { updateLiveOrderPrice } from '../api';
import { GoodsPriceDialog } from '../goods/GoodsPriceDialog';
import { GoodsPicture, GoodsTags, goodsRow } from '../goods/marks';
import { usePriceChange } from '../goods/usePriceChange';
import { useRowChange } from '../goods/useRowChange';

/**
 * A status without an entry is shown as 已关闭 by the row.
 */
const states = {
  [tradeStatus.unpaid]: '待付款',
  [tradeStatus.toShip]: '待发货',
  [tradeStatus.shipped]: '待收货',
  [tradeStatus.received]: '交易成功',
  [tradeStatus.settled]: '订单完成',
  [tradeStatus.closed]: '已关闭',
  [tradeStatus.atCentre]: '鉴定中',
};
/** Which of them the server takes as a list is its own rule. */
const tabs = [
  { name: '全部' },
  { name: '待付款', status: [tradeStatus.unpaid] },
  { name: '待发货', status: [tradeStatus.toShip] },
  { name: '待收货', status: tradeStatus.shipped },
];

/** The orders of one session: the shop changes a price or corrects a waybill, either side cancels. */
export default function LiveOrderListPage({ route }: ScreenProps<'LiveOrderListPage'>) {
  // A route that doesn't say otherwise opens the seller's view.
  const { liveId, isSale = true } = route.params ?? {};
  const page = usePage();
  const [tab, setTab] = useState(0);
  // Just the id is kept. The order is looked up in the rows on each render, so the dialog works
  // with the data last loaded and closes if the order is no longer among them.
  const [pricedId, setPricedId] = useState<number>();
  // The seller's orders are type 2, the buyer's type 1. The first tab has no status, so it asks
  // for all of them.
  const pager = usePager<TradeOrder>({
    ask: (paging) =>
      orderListInside({ ...paging, type: isSale ? 2 : 1, broadcast_id: liveId, status: tabs[tab]?.status }),
    focus: 'quiet',
  });
  // The second argument is true while at least one loaded order is unpaid.
  useListWatch(
    pager,
    pager.rows.some(({ status }) => status === tradeStatus.unpaid),
  );
  // Once the buyer has paid, the dialog goes.
  const priced = pager.rows.find(({ id, status }) => id === pricedId && status === tradeStatus.unpaid);
  const send = useRowChange(pager);
  // Tied to the order found above. The dialog can disappear by itself, so order_no falls back to
  // an empty string to suit the type.
  const savePrice = usePriceChange({
    subject: priced?.order_no,
    lookIn: '直播订单',
    call: (terms) => updateLiveOrderPrice({ order_no: priced?.order_no ?? '', ...terms }),
    onDone: () => setPricedId(undefined),
    renew: () => pager.refresh({ spinner: true }),
  });
  // The question is the last argument of unlessPaying, which decides whether to ask it, as a
  // payment for the order may be under way.
  const cancel = (order: TradeOrder) =>
    unlessPaying({ kind: 'trade', id: order.order_no, status: order.status }, pager.refresh, () =>
      askUser({
        content: '是否确认取消订单！',
        confirmText: '确定取消',
        // The request is sent after the user agrees, and its source tells the server which side
        // cancelled.
        handleConfirm: () =>
          send(() =>
            closeOrderInside({
              id: order.id,
              source: isSale ? cancelSources.seller : cancelSources.buyer,
              loading: true,
            }),
          ),
      }),
    );

  // Just the first line of an order is priced, the same line that its row shows.
  const line = priced?.merchant_goods_order_detail?.[0];
  // The buttons rely on the numeric order of tradeStatus: an order can be cancelled up to toShip.
  // 修改价格 appears to both sides of an unpaid order, but for the buyer it just says to ask the
  // seller.
  return (
    <PageFrame title="直播订单">
      <TabView2
        tabs={tabs.map(({ name }) => name)}
        tabIndex={tab}
        onTap={(index) => {
          setTab(index);
          pager.reload();
        }}
      />
      <PagedList
        pager={pager}
        empty={<EmptyUi3 msg="暂无订单" />}
        renderItem={({ item }) => (
          <LiveOrderItemView
            item={item}
            isSale={isSale}
            onDeadline={() => pager.refresh()}
            goDetail={() => skipPage(page, 'OrderDetailInsidePage', { order_no: item.order_no })}
          >
            {isSale && item.status === tradeStatus.shipped && (
              <MainButton
                isSmall
                kind="outlined"
                title="修改物流信息"
                onPress={() => skipPage(page, 'UpdateExpressPage', { order_no: item.order_no })}
              />
            )}
            {item.status <= tradeStatus.toShip && (
              <MainButton isSmall kind="outlined" title="取消订单" onPress={() => cancel(item)} />
            )}
            {item.status === tradeStatus.unpaid && (
              <MainButton
                isSmall
                kind="outlined"
                title="修改价格"
                onPress={() => (isSale ? setPricedId(item.id) : ToastBox.show('请联系卖家修改价格'))}
              />
            )}
          </LiveOrderItemView>
        )}
      />
      {priced && line?.merchant_goods_stock && (
        <GoodsPriceDialog
          goods={{ ...line.merchant_goods_stock, peer_price: line.peer_price }}
          order={{ option: optionOf(line), rate: line.platform_service_fee_rate }}
          onClose={() => setPricedId(undefined)}
          onTapRight={savePrice}
        />
      )}
    </PageFrame>
  );
}

/**
 * Turns two codes into one number by the place of the first match: image 1 gives 1, physical 1
 * gives 2, image 2 gives 3 and physical 2 gives 4. With no match indexOf returns -1 and the result
 * is 0. If both are 1 the image comes first, so the result is 1.
 */
const optionOf = ({ ident_service_type: image, ident_type_detection: physical }: TradeOrderRow) =>
  [image === 1, physical === 1, image === 2, physical === 2].indexOf(true) + 1;

/**
 * Gives the fields from which GoodsTags shows the service; spreading an empty object adds no tag.
 */
function serviceOf(order: TradeOrder, line: TradeOrderRow) {
  const wasOrdered =
    line.order_jd_has_merchant_goods_stock || line.merchant_goods_order_detection?.physical_detection_order;
  // A closed line shows its service just if a detection order was made for it before.
  if (line.status === tradeStatus.closed && !wasOrdered) return {};
  // Physical detection wins over the image service. For the latter each non-zero code becomes 1,
  // so 2 gives 1, while 0 or undefined passes through as it is.
  return order.is_physical || line.ident_type_detection
    ? { ident_type_detection: 1 }
    : { ident_type: line.ident_service_type && 1 };
}

/**
 * The seller sees what they receive, whatever the status. The buyer sees the sum to pay while the
 * status is below toShip, and from there on the sum that was paid.
 */
function amountOf(order: TradeOrder, isSale: boolean) {
  if (isSale) return { label: '到手金额', fen: order.take_home_price };
  return order.status < tradeStatus.toShip
    ? { label: '需付金额', fen: order.final_amount_sum }
    : { label: '实付金额', fen: order.actual_amount_sum };
}

/** An order as its seller or its buyer sees it; the children are its buttons. */
function LiveOrderItemView({
  item,
  isSale,
  onDeadline,
  goDetail,
  children,
}: {
  item: TradeOrder;
  isSale: boolean;
  /**
   * Called when the payment note runs out, which can happen just in the buyer's view; the list
   * uses it to refresh.
   */
  onDeadline: () => unknown;
  goDetail: () => void;
  /**
   * Shown up to the status shipped; for later ones the whole row of buttons is left out.
   */
  children: ReactNode;
}) {
  const line = item.merchant_goods_order_detail?.[0];
  const goods = line?.merchant_goods_stock;
  // An order without a line or without its goods has nothing to show, so it takes no card in the
  // list.
  if (!line || !goods) return null;
  // Each side sees the shop of the other.
  const shop = isSale ? item.buy_user_shop : item.sell_user_shop;
  const amount = amountOf(item, isSale);
  // Settled is green in meaning, closed is muted, and each other status counts as still open and
  // takes the warning colour.
  const color =
    item.status === tradeStatus.settled
      ? colors.success
      : item.status === tradeStatus.closed
        ? colors.caption
        : colors.warning;
  // The buttons stand outside the touchable part, so pressing one doesn't also open the order.
  return (
    <View style={styles.card}>
      <Touch style={styles.body} onPress={goDetail}>
        {!isSale && <PayNote awaited={awaitedBy(item)} deadline={item.close_auto_time} onEnd={onDeadline} />}
        <View style={styles.line}>
          <Avatar url={shop?.avatar} size={44} />
          <Text numberOfLines={1} style={styles.name}>
            {shop?.name}
          </Text>
          <Text style={[textStyles.value, { color }]}>{states[item.status] ?? '已关闭'}</Text>
        </View>
        <View style={goodsRow.row}>
          <GoodsPicture url={goods.front_pic} style={styles.picture} />
          <View style={goodsRow.texts}>
            <Text numberOfLines={1} style={goodsRow.title}>
              {goods.goods_title}
            </Text>
            <GoodsTags goods={{ degree: goods.degree, ...serviceOf(item, line) }} />
            <View style={[goodsRow.foot, styles.amount]}>
              <Text style={textStyles.caption}>{amount.label}</Text>
              <Price fen={amount.fen} />
            </View>
          </View>
        </View>
      </Touch>
      {item.status <= tradeStatus.shipped && <View style={goodsRow.buttons}>{children}</View>}
    </View>
  );
}

/**
 * The amount style comes after goodsRow.foot in its array, so its alignment to the right wins over
 * the shared one.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  body: { gap: scaleSizeW(20) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  name: { ...textStyles.value, flex: 1 },
  picture: { width: scaleSizeW(168), height: scaleSizeW(168) },
  amount: { justifyContent: 'flex-end', gap: scaleSizeW(12) },
});
