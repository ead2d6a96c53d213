/*
 * Loads one order, turns it into letter props and shows them, with `type` choosing both the
 * endpoint and the converter. `RecordView` receives the record of the matching kind and renders
 * the letter from what was read.
 */
import { identKinds } from '@/core/codes/identification';
import type { ScreenProps } from '@/core/navigation/routes';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { getAuthenOrderDetail, getRealOrderDetail } from '../api';
import { imageLetter, realLetter } from '../results/letters';
import { Letter } from '../shared/Letter';

const titles: Record<number, string> = { 0: '图片检测结果', 1: '中检鉴定结果' };

/** The opinion letter of an order of any kind. */
export default function IdentificationFinalResultView({ route }: ScreenProps<'IdentificationFinalResultView'>) {
  const { order_num, type = 0 } = route.params ?? {};
  // Both hooks run on each render, since React forbids calling them conditionally. The one that
  // does not fit the type gets no `ask`, and neither gets one without an order number.
  const byPhotos = useRecord({
    ask:
      order_num && type === identKinds.photos
        ? () => getAuthenOrderDetail({ order_num: String(order_num) })
        : undefined,
    read: imageLetter,
  });
  const inHand = useRecord({
    ask: order_num && type !== identKinds.photos ? () => getRealOrderDetail({ id: Number(order_num) }) : undefined,
    // The order alone does not decide the small print, so the type from the route is passed along.
    read: (order) => realLetter(order, type),
  });
  return (
    <PageFrame title={titles[type] ?? '实物鉴定结果'}>
      <RecordView record={type === identKinds.photos ? byPhotos : inHand}>
        {(letter) => <Letter {...letter} />}
      </RecordView>
    </PageFrame>
  );
}
