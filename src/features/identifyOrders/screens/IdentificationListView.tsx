import { PageFrame } from '@/ui/page/PageFrame';
import { ImageOrderList } from '../image/ImageOrderList';

/** The orders by photos on a page of their own. */
export default function IdentificationListView() {
  return (
    <PageFrame title="图片鉴定订单">
      <ImageOrderList />
    </PageFrame>
  );
}
