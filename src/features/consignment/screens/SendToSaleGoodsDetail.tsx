/*
 * Shows one line of a transfer and, until that transfer is confirmed, the actions on it: removal
 * for both sides, editing and label printing for the sender. The record feeds the view through
 * seen, which masks a settlement price that the user may not know. Removal reports back to the
 * list page through delGoods and closes this page, while editing first reads the line again and
 * opens the form with that answer.
 */
import { usePermission } from '@/core/account/permission';
import { fenToYuan, startYuan } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { closePage, openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { usePriceBases } from '@/erp/common/usePriceBases';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { sendToSaleGoodsDetail } from '../api';
import { GoodsDetailView, stockFigures } from '../parts/GoodsDetailView';
import { removeLines } from '../transfer/lines';
import { type SendToSaleItemDetail, transferStatus } from '../types';

/** One line of a transfer; until that is confirmed it can be removed, and the sender may edit and label it. */
export default function SendToSaleGoodsDetail({ route: { params } }: ScreenProps<'SendToSaleGoodsDetail'>) {
  const {
    transfer_detail_id = 0,
    transfer_id = 0,
    transfer_type,
    transfer_status,
    settle_price_field,
    delGoods,
  } = params ?? {};
  // The sides differ in what they see as well: the receiver gets no codes, cost or stock figures
  // of the sender, just the quantity transferred.
  const isReceiver = transfer_type === 1;
  const page = usePage();
  const send = useSendOnce();
  const [canSeeCost] = usePermission('is_show_cost');
  const { shows } = usePriceBases();
  /** The goods without their settlement price, where that equals a price which the sender's staff may not see. */
  const seen = (goods: SendToSaleItemDetail) =>
    isReceiver || !settle_price_field || shows(settle_price_field) ? goods : { ...goods, transfer_settle_price: '-' };
  // The line is loaded by its transfer_detail_id, while removal and editing below use the id of
  // the goods in the answer; the two are not interchangeable.
  const record = useRecord({
    ask: () => sendToSaleGoodsDetail({ transfer_detail_id, transfer_id }),
    of: [transfer_detail_id],
    focus: true,
  });

  const remove = ({ id }: SendToSaleItemDetail) =>
    askUser({
      title: '移除',
      content: '确定将该商品从寄卖传送商品列表中移除？',
      handleConfirm: () =>
        send({
          // removeLines takes a list, since the goods page removes several at once; here it holds
          // a single id.
          call: () => removeLines(isReceiver, transfer_id, [id]),
          isHarmless: true,
          successToast: '删除成功',
          // The list page drops its row before this page closes, so the user does not come back to
          // a line that is gone.
          onDone() {
            delGoods?.();
            closePage(page);
          },
        }),
    });

  // The form sends title and price: begun with what has been shown for a while, it would undo newer changes.
  const edit = useLockFn(async () => {
    // If the read fails there is no data, and the form stays closed rather than opening with old
    // or empty values.
    const goods = (await succeed(sendToSaleGoodsDetail({ transfer_detail_id, transfer_id, loading: true })))?.data;
    if (!goods) return;
    // The price passes through seen here too, so for a hidden basis the form is given what
    // startYuan makes of '-' and not the real figure.
    openPage(page, 'SendToSaleEditGoods', {
      goods_id: goods.id,
      transfer_id,
      goods_name: goods.goods_title,
      settle_price: startYuan(seen(goods).transfer_settle_price),
    });
  });

  // Label data is taken from the loaded line. Prices are turned from fen into yuan, accessory
  // names are joined with 、 (a missing list gives an empty text), and a missing degree is printed
  // as 0.
  const print = (goods: SendToSaleItemDetail) =>
    skipPage(page, 'PrintLabel', {
      id: goods.id,
      printParams: {
        title: goods.goods_title,
        accessories: (goods.accessories ?? []).map(({ name }) => name).join('、'),
        peer_price: fenToYuan(goods.peer_price),
        retail_price: fenToYuan(goods.retail_price),
        degree: goods.degree ?? 0,
        stock_code: goods.stock_code,
        customer: goods.customer,
      },
    });

  return (
    <PageFrame title="商品详情">
      <RecordView record={record}>
        {(goods) => (
          <>
            <GoodsDetailView
              goods={seen(goods)}
              codes={isReceiver ? [] : undefined}
              hasCost={canSeeCost && !isReceiver}
              figures={[...(isReceiver ? [] : stockFigures(goods)), ['寄卖传送库存', goods.transfer_stock_num]]}
            />
            {transfer_status !== transferStatus.confirmed && (
              <ButtonBar
                buttons={[
                  { title: '移除', kind: 'outlined', onPress: () => remove(goods) },
                  !isReceiver && { title: '编辑', kind: 'outlined', onPress: edit },
                  !isReceiver && { title: '打印', onPress: () => print(goods) },
                ]}
              />
            )}
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}
