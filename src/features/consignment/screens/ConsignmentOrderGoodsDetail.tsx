import { usePermission } from '@/core/account/permission';
import { startYuan } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { closePage, openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { together } from '@/core/request/together';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { batchDeleteConsignmentGoods, getConsignmentDetail, getConsignmentGoodsDetail } from '../api';
import { GoodsDetailView, stockFigures } from '../parts/GoodsDetailView';
import { canChangeGoods } from '../send/orders';

/** One line of a send-out order, to be edited or removed until the order is stored. */
export default function ConsignmentOrderGoodsDetail({ route: { params } }: ScreenProps<'DeliveryGoodsDetail'>) {
  const { id = 0, consignment_id = 0, onRefresh } = params ?? {};
  const page = usePage();
  const send = useSendOnce();
  const [canSeeCost] = usePermission('is_show_cost');
  const record = useRecord({
    ask: () => together(getConsignmentGoodsDetail({ id }), getConsignmentDetail({ id: consignment_id })),
    of: [id],
    focus: true,
  });

  const remove = () =>
    askUser({
      title: '移除',
      content: '确定将该商品从寄出单中移除？',
      handleConfirm: () =>
        send({
          call: () => batchDeleteConsignmentGoods({ consignment_id, ids: [id], loading: true }),
          isHarmless: true,
          successToast: '删除成功',
          onDone() {
            closePage(page);
            onRefresh?.();
          },
        }),
    });

  // The form sends title and price: begun with what has been shown for a while, it would undo newer changes.
  const edit = useLockFn(async () => {
    const goods = (await succeed(getConsignmentGoodsDetail({ id, loading: true })))?.data;
    if (!goods) return;
    openPage(page, 'DeliveryGoodsEdit', {
      id,
      goods_name: goods.goods_title,
      settle_price: startYuan(goods.transfer_settle_price),
    });
  });

  return (
    <PageFrame title="商品详情">
      <RecordView record={record}>
        {([goods, order]) => (
          <>
            <GoodsDetailView goods={goods} hasCost={canSeeCost} figures={stockFigures(goods)} />
            {canChangeGoods(order?.status) && (
              <ButtonBar
                buttons={[
                  { title: '移除', kind: 'outlined', onPress: remove },
                  { title: '编辑', onPress: edit },
                ]}
              />
            )}
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}
