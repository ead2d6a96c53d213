/*
 * Fetches one order by its number, lets sellerLetter turn the answer into the props of a Letter,
 * and shows that letter on a titled page.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { getAuthenOrderDetail } from '../api';
import { sellerLetter } from '../results/letters';
import { Letter } from '../shared/Letter';

/** The verdict on sold goods, for their seller. */
export default function IdentificationFinalResultViewNew({ route }: ScreenProps<'IdentificationFinalResultViewNew'>) {
  const order_num = route.params?.order_num;
  // Without an order number ask is undefined, so no request is built for an order that can't be
  // named.
  const record = useRecord({
    ask: order_num ? () => getAuthenOrderDetail({ order_num }) : undefined,
    read: sellerLetter,
  });
  return (
    <PageFrame title="鉴定结果">
      <RecordView record={record}>{(letter) => <Letter {...letter} />}</RecordView>
    </PageFrame>
  );
}
