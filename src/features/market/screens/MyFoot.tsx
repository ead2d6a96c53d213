import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { getFootprintList } from '../api';
import { WaterfallList } from '../browse/WaterfallList';

/** The goods that the user has looked at, the latest first. */
export default function MyFoot() {
  // A visit moves its goods to the top, which would shift every later page.
  const goods = usePager({ ask: getFootprintList, focus: 'quiet' });
  return (
    <PageFrame title="我的足迹">
      <WaterfallList pager={goods} empty={<EmptyUi3 msg="还没有浏览过商品" />} />
    </PageFrame>
  );
}
