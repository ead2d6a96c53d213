/*
 * Loads one item by its route id and draws its details, with its flow log below them. The log gets
 * the id itself, but is drawn only from inside the record's render function.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { getDeskGoodsDetail } from '../api';
import { FlowLog } from '../parts/FlowLog';
import { GoodsDetailView } from '../parts/GoodsDetailView';

/** One consigned item as the desk sees it. */
export default function SalesDetail({ route: { params } }: ScreenProps<'SalesDetail'>) {
  const id = params?.id ?? 0;
  // The id is listed as what the record belongs to.
  const record = useRecord({ ask: () => getDeskGoodsDetail({ id }), of: [id] });
  // The second code has a value only if the opener set isBase, as the goods-in order page does.
  return (
    <PageFrame title="商品详情">
      <RecordView record={record}>
        {(goods) => (
          <GoodsDetailView
            goods={goods}
            codes={[
              ['内部编码：', goods.plessa_stock_code],
              ['商家编码：', params?.isBase && goods.stock_code],
            ]}
          >
            <FlowLog id={id} />
          </GoodsDetailView>
        )}
      </RecordView>
    </PageFrame>
  );
}
