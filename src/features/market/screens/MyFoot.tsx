import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { getFootprintList } from '../api';
import { WaterfallList } from '../browse/WaterfallList';

/** The goods that the user has looked at, the latest first. */
export default function MyFoot() {
  // Goods that are opened move to the top, so the next page would repeat some: the rows are asked anew on the return.
  const goods = usePager({ ask: getFootprintList, focus: 'quiet' });
  return (
    <PageFrame title="我的足迹">
      <WaterfallList pager={goods} empty={<EmptyUi3 msg="还没有浏览过商品" />} />
    </PageFrame>
  );
}
