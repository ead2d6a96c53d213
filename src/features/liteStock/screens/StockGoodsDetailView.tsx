/*
 * Shows one goods item by its stock code and offers the actions that its status and the user's
 * role allow. The outer component fetches the record and shows an empty state instead when the
 * reply says the item was deleted; otherwise it hands the record to the inner one. There the
 * status decides what the buttons say and do, and a single state value decides which dialog is
 * open. Taking the item off sale ends with a reload, so the view is redrawn from the server's
 * record.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { verifyGate } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { openPage, skipChat, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { replyCodes } from '@/core/request/codes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { IdenExplainDialog } from '@/features/identify/shared/IdenExplainDialog';
import { RecommandEntryView } from '@/features/identifyOrders/shared/RecommandEntryView';
import { nonePSAGoodsDetail } from '@/features/market/api';
import { chatCardOf, cleanTitle, picturesOf, placeText } from '@/features/market/shared/goods';
import { ShareBottomDialog } from '@/features/market/shared/ShareBottomDialog';
import type { TradeGoodsItem } from '@/features/market/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { IconTile, tileGrid } from '@/ui/IconTile';
import { Gallery } from '@/ui/image/Gallery';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { launchMini } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { updateGoodsStatus } from '../api';
import { Attributes, Card, Description, ServiceOrders } from '../detail/cards';
import { AssociatedOrders, ContactDialog } from '../detail/dialogs';
import { serviceNames, serviceOf } from '../listing/service';
import { mayChangeGoods, useRoles, useShopKind } from '../shared/access';
import { isOnSale, isSold, isWaiting, stateLabel } from '../status';

/** One goods item of the simple stock book, to edit, sell, list and share. */
export default function StockGoodsDetailView({ route }: ScreenProps<'StockGoodsDetailView'>) {
  const stock_code = route.params?.stock_code;
  // Kept apart from the record because deletion arrives as a reply code, not as a field of the
  // goods.
  const [isDeleted, setIsDeleted] = useState(false);
  const goods = useRecord({
    ask: async () => {
      const reply = await nonePSAGoodsDetail({ stock_code });
      // Set on every reply, in both directions, so a later good reply brings the details back. A
      // missing reply counts as not deleted.
      setIsDeleted(reply?.code === replyCodes.goodsDeleted);
      return reply;
    },
    of: [stock_code],
    focus: true,
    isQuiet: true,
  });
  // The deletion check stands before the record view, so its notice replaces even details that
  // were already loaded. The title is cleaned here on a copy, and everything below, the share
  // dialog and the chat card included, gets the cleaned one.
  return (
    <PageFrame title="商品详情">
      {isDeleted ? (
        <EmptyUi3 msg="该商品已被删除" />
      ) : (
        <RecordView record={goods}>
          {(data) => <Detail goods={{ ...data, goods_title: cleanTitle(data.goods_title) }} reload={goods.reload} />}
        </RecordView>
      )}
    </PageFrame>
  );
}

function Detail({ goods, reload }: { goods: TradeGoodsItem; reload: () => Promise<void> }) {
  const { id, stock_code, status, shop } = goods;
  const page = usePage();
  const roles = useRoles();
  // Called without a refusal text, so a barred shop may stay and look, while the edit and order
  // actions turn it away. Shop type 1 gives 自营店铺, and a tap on edit then says 自营店铺不可编辑信息.
  // Undefined for other types and until the type is read.
  const barredAs = useShopKind().data?.barredAs;
  // One value for all four dialogs, so no two can be open together; undefined means none.
  const [open, setOpen] = useState<'share' | 'contact' | 'orders' | 'service'>();
  const shown = (own: typeof open) => ({
    visible: open === own,
    // Clears the state only while this dialog is still the open one, so a late close from one
    // can't shut another opened since.
    onClose: () => setOpen((now) => (now === own ? undefined : now)),
  });

  const checkAuthen = () => verifyGate(page, { real: '主账号未实名！', ask: 'dialog' });
  const editGoodsAction = () => {
    if (barredAs) return ToastBox.show(`${barredAs}不可编辑信息`);
    return isSold(status) ? ToastBox.show('已售出商品不可编辑') : skipPage(page, 'PutInGoods', { stock_code });
  };
  // The shop's kind is tested before the status. Of the statuses only sold is refused, so an item
  // still waiting to be listed can be ordered too. The button itself appears only once the roles
  // are read and include selling.
  const createOrderAction = () => {
    if (barredAs) return ToastBox.show(`${barredAs}不可开单`);
    return isSold(status)
      ? ToastBox.show('已售出商品不可开单')
      : skipPage(page, 'CreateStockOrderView', { stock_code });
  };
  const send = useSendOnce();
  // The lock spans the awaited checks as well as the request. Waiting goods go to the form to be
  // listed, goods on sale are taken off here, and any other status stops at the toast.
  const saleAction = useLockFn(async () => {
    // Listing sends nothing from this screen: once the identity check passes, the form opens for
    // the same stock code.
    if (isWaiting(status)) return (await checkAuthen()) && openPage(page, 'PutInGoods', { stock_code });
    if (!isOnSale(status)) return ToastBox.show('已售出商品不可上/下架');
    // A refusal has already been told to the user by this check, so the action just ends.
    if (!(await mayChangeGoods('goods_on_sale_off'))) return undefined;
    // The reload after success fetches the new status, from which the tag, the share tile and this
    // button's title are all derived; nothing is changed locally.
    return send({
      call: () => updateGoodsStatus({ id, type: 2, loading: true }),
      isHarmless: true,
      successToast: '下架成功',
      onDone: reload,
    });
  });
  // Without a shop nothing happens, not even the identity check. The chat opens with the shop's
  // user and carries a card of these goods.
  const contactShopper = useLockFn(async () => {
    if (shop && (await checkAuthen())) await skipChat(page, shop.user_id, chatCardOf(goods));
  });

  // When the lookup gives no name, the service row is left out, and with it the only way to open
  // the explanation dialog.
  const service = serviceNames[serviceOf(goods)];
  // A missing amount is shown as 0 fen, not as a blank.
  const amount = (fen: TradeGoodsItem['cost_price']) => <Price kind="plain" size={28} fen={fen ?? 0} />;
  // Until the roles are read they count as absent: the cost price is masked with asterisks, the
  // order button is hidden, and the mini program tile stands where staff get the chat with the
  // owner. The refund card depends on the refund time alone, so a refund price without a time
  // isn't shown.
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <Gallery pictures={picturesOf(goods)} />
        <Card>
          <View style={styles.line}>
            <Price size={48} fen={goods.peer_price} style={styles.price} />
            <Tag tone="grey" text={getLevel(goods.degree)} />
            <Tag {...stateLabel(status)} />
          </View>
          <Text style={styles.title}>{goods.goods_title}</Text>
          {service ? <FactRow label="赠送服务" value={service} onPress={() => setOpen('service')} /> : null}
        </Card>
        <View style={[card, tileGrid]}>
          {isOnSale(status) && <IconTile icon="share-2" title="分享" onPress={() => setOpen('share')} />}
          <IconTile icon="receipt-text" title="关联订单" onPress={() => setOpen('orders')} />
          <IconTile icon="phone" title="店铺电话" onPress={() => setOpen('contact')} />
          {roles?.staff ? (
            <IconTile icon="message-circle" title="联系店主" onPress={contactShopper} />
          ) : (
            <IconTile icon="layout-grid" title="小程序" onPress={() => launchMini('/pages/mine/hjCode', false)} />
          )}
        </View>
        <Card title="库存信息">
          <FactRow label="成本价" value={roles?.showCostPrice ? amount(goods.cost_price) : '*****'} />
          <FactRow label="零售价" value={amount(goods.retail_price)} />
          <FactRow label="所属仓库" value="默认仓库" />
          <FactRow label="所在地" value={placeText(shop?.province, shop?.city)} />
          <FactRow label="入库时间" value={goods.in_stock_time} />
          <FactRow label="备注" value={goods.remark} />
        </Card>
        {goods.refund_time ? (
          <Card title="退货信息">
            <FactRow label="退款金额" value={amount(goods.refund_price)} />
            <FactRow label="退货时间" value={goods.refund_time} />
            <FactRow label="退货原因" value={goods.refund_reason} />
          </Card>
        ) : null}
        <ServiceOrders goods={goods} isBoss={roles?.isBoss} />
        <RecommandEntryView
          suggest_type={1}
          category_id={goods.category_id}
          brand_id={goods.brand_id}
          series_id={goods.p_series_id}
          shape_id={goods.series_id}
          style={card}
        />
        <Attributes goods={goods} />
        <Description goods={goods} />
      </ScrollView>
      <BottomBar style={styles.bar}>
        <MainButton style={styles.button} kind="outlined" title="编辑" onPress={editGoodsAction} />
        <MainButton
          style={styles.button}
          kind="outlined"
          title={isOnSale(status) ? '下架' : '上架'}
          onPress={saleAction}
        />
        {roles?.canSell && <MainButton style={styles.button} title="开单" onPress={createOrderAction} />}
      </BottomBar>
      <ShareBottomDialog {...shown('share')} signsAsStaff goods={goods} />
      <ContactDialog {...shown('contact')} shop={shop} />
      <AssociatedOrders {...shown('orders')} stock_code={stock_code} />
      <IdenExplainDialog
        visible={open === 'service'}
        openType={goods.ident_type === 1 ? 1 : 2}
        close={shown('service').onClose}
      />
    </>
  );
}

/**
 * The price takes the spare width of its line, which pushes both tags to the right edge. The
 * bottom buttons share the bar equally, whether there are two or three.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: scaleSizeW(20) },
  button: { flex: 1 },
  content: { paddingBottom: scaleSizeW(24) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  price: { flex: 1 },
  title: { ...textStyles.title, lineHeight: scaleSizeW(46) },
});
