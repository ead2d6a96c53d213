import { usePermission } from '@/core/account/permission';
import type { ScreenProps } from '@/core/navigation/routes';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { getConsignmentGoodsDetail } from '../api';
import { FlowLog } from '../parts/FlowLog';
import { GoodsDetailView } from '../parts/GoodsDetailView';

/** One consigned item and what has happened to it at the chain. */
export default function ConsignmentGoodsDetail({ route: { params } }: ScreenProps<'ConsignmentGoodsDetail'>) {
  const id = params?.id ?? 0;
  const [canSeeCost] = usePermission('is_show_cost');
  const record = useRecord({ ask: () => getConsignmentGoodsDetail({ id }), of: [id], focus: true });
  return (
    <PageFrame title="商品详情">
      <RecordView record={record}>
        {(goods) => (
          <GoodsDetailView
            goods={goods}
            codes={params?.isDesk ? [['内部编码：', goods.plessa_stock_code]] : undefined}
            hasCost={canSeeCost && !params?.isDesk}
          >
            <FlowLog id={id} />
          </GoodsDetailView>
        )}
      </RecordView>
    </PageFrame>
  );
}
