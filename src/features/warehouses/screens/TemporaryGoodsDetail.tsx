/*
 * Shows one goods item in the context of a temporary warehouse and offers what can be done with
 * it. The page_type decides between two uses: adding a scanned item, or removing, editing,
 * printing and selling one that is already held. The loaded record feeds the sheet, and barOf
 * picks the bottom bar from it. Adding and removing share finish, which sends, tells the opener
 * and closes the page, while editing and selling ask the server once more before they open the
 * next page.
 */
import { StyleSheet, Text } from 'react-native';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { eventWithUserId } from '@/core/analytics';
import { goodsTypes } from '@/core/codes/goods';
import { fenToYuan } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { closePage, openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { type ErpGoodsRecord, erpGoodsDetail } from '@/erp/common/api';
import { piecesOf } from '@/erp/common/codes/StockUtil';
import { checkGoodsIsChecking } from '@/features/stockChecks/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { addTemporaryGoods, temporaryGoodsDelete } from '../api';
import { GoodsSheet, listPrices } from '../components/GoodsSheet';
import { actionBar, IconAction } from '../components/IconAction';
import { RecordDetail } from '../shared/RecordDetail';
import { useCostMask } from '../temporary/useCostMask';

/** Why nothing can be done with the goods here; "" while there are some. */
const lackOf = (goods: ErpGoodsRecord) =>
  goods.temp_warehouse_stock_num ? (piecesOf(goods) ? '' : '仓库无库存') : '本仓售罄';

/** One goods item as a temporary warehouse holds it, or one that was scanned to be put in. */
export default function TemporaryGoodsDetail({ route }: ScreenProps<'TemporaryGoodsDetail'>) {
  const { id = 0, temporary_warehouse_id = 0, page_type, delGoods, callback } = route.params ?? {};
  const isAdding = page_type === 'add_goods';
  const page = usePage();
  const [canSell] = usePermission('order_sale_create');
  const [isCostMasked] = useCostMask();
  const record = useRecord({
    ask: id ? () => erpGoodsDetail({ id, temporary_warehouse_id }) : undefined,
    of: [id],
    focus: true,
  });

  // Adding and removing both go through this one sender, by way of finish.
  const send = useSendOnce();
  const finish = (
    endpoint: typeof addTemporaryGoods | typeof temporaryGoodsDelete,
    successToast: string,
    tell?: () => void,
  ) =>
    send({
      // The endpoint takes goods_ids as text; here it holds a single id.
      call: () => endpoint({ temporary_warehouse_id, goods_ids: String(id), loading: true }),
      isHarmless: true,
      successToast,
      onDone() {
        // The opener's callback runs before the page closes. It is optional, since the route may
        // carry none.
        tell?.();
        closePage(page);
      },
    });
  const remove = () =>
    askUser({
      title: '移除',
      content: '确定将该商品移除临时仓？',
      // The delGoods that TemporaryGoodsList passes drops the row from its list, so the item
      // disappears there without a new request.
      handleConfirm: () => finish(temporaryGoodsDelete, '移除成功', delGoods),
    });

  // The form sends the whole count: begun with what the screen has shown for a while, it would put back what was sold.
  const edit = useLockFn(async () => {
    const goods = (await succeed(erpGoodsDetail({ id, temporary_warehouse_id, loading: true }), page))?.data;
    // No goods came back, so the form is not opened with empty or old values.
    if (!goods) return;
    // The goods may have run out since the screen was loaded. Then the reload brings in the new
    // counts, and barOf shows the reason in place of the buttons.
    if (lackOf(goods)) return record.reload();
    // The stock_num given here is the upper limit that TemporaryEditGoods sets for the count, so
    // it has to come from the same fresh answer as the count itself.
    openPage(page, 'TemporaryEditGoods', {
      goods_id: id,
      goods_name: goods.goods_title,
      temp_warehouse_stock_num: goods.temp_warehouse_stock_num,
      stock_num: piecesOf(goods),
      temporary_warehouse_id,
    });
  });

  // Prices are turned from fen into yuan before they go to the label. Accessory names are joined
  // into one text, so A and B become "A、B".
  const print = (goods: ErpGoodsRecord) =>
    skipPage(page, 'PrintLabel', {
      printParams: {
        title: goods.goods_title,
        accessories: (goods.accessories ?? []).map(({ name }) => name).join('、'),
        peer_price: fenToYuan(goods.peer_price),
        retail_price: fenToYuan(goods.retail_price),
        degree: goods.degree ?? 0,
        stock_code: goods.stock_code,
      },
    });

  // The checks that need no request come first, each ending with its own toast. A missing
  // available_stock_num is refused just like 0.
  const sell = async (goods: ErpGoodsRecord) => {
    if (!canSell) return noPermissionToast();
    if (goods.goods_type === goodsTypes.notSet) return ToastBox.show('该商品无商品类型，请去仓库商品补充信息');
    if (goods.goods_type === goodsTypes.pledged) return ToastBox.show('质押商品不可开单！');
    if (!goods.available_stock_num) return ToastBox.show('可售库存不足');
    // Asked last, as it costs a request. Without a successful answer the sale stops here, and
    // neither the event nor the order page follows.
    if (!(await succeed(checkGoodsIsChecking({ goods_ids: id, loading: true })))) return;
    eventWithUserId('Erp.App.order_sale_create');
    openPage(page, 'OpenOrderPage', { id, temporary_warehouse_id });
  };

  const barOf = (goods: ErpGoodsRecord) => {
    // This has to come before the test for a lack: an item that is still to be added may have no
    // count in this warehouse, and lackOf would then report it as sold out and hide the add
    // button.
    if (isAdding)
      return (
        <ButtonBar
          buttons={[{ title: '添加至临时仓', onPress: () => finish(addTemporaryGoods, '添加成功', callback) }]}
        />
      );
    // The temporary count is looked at first. With a count of 0 the bar says 本仓售罄, whatever the
    // real stock is; with a count of 3 and no real pieces it says 仓库无库存.
    const lack = lackOf(goods);
    if (lack) {
      return (
        <BottomBar>
          <Text style={styles.soldOut}>{lack}</Text>
        </BottomBar>
      );
    }
    return (
      <BottomBar style={actionBar}>
        <IconAction icon="trash" title="移除" onPress={remove} />
        <IconAction icon="square-pen" title="编辑" onPress={edit} />
        <IconAction icon="printer" title="打印" onPress={() => print(goods)} />
        <MainButton title="临时仓开单" style={styles.sell} onPress={() => sell(goods)} />
      </BottomBar>
    );
  };

  return (
    <RecordDetail title="商品详情" record={record}>
      {(goods) => (
        <>
          <GoodsSheet goods={goods} prices={isAdding ? listPrices : ['settle_price']} onlySettlePrice={isCostMasked}>
            {!isAdding && <FactRow label="临时仓库存数" value={goods.temp_warehouse_stock_num ?? 0} style={card} />}
          </GoodsSheet>
          {barOf(goods)}
        </>
      )}
    </RecordDetail>
  );
}

const styles = StyleSheet.create({
  soldOut: { ...textStyles.title, color: colors.caption, lineHeight: scaleSizeW(88), textAlign: 'center' },
  sell: { flex: 1 },
});
