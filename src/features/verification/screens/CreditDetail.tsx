import { getBaseMsg } from '@/core/api';
import type { ScreenProps } from '@/core/navigation/routes';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CreditSummary } from '../credit/cards';

/** Another user's record and trust list. */
export default function CreditDetail({ route }: ScreenProps<'CreditDetail'>) {
  const user_id = route.params?.id;
  const detail = useRecord({ ask: user_id ? () => getBaseMsg({ user_id }) : undefined, of: [user_id] });
  return (
    <PageFrame title="信用详情">
      <RecordView record={detail}>{(user) => <CreditSummary user={{ ...user, id: user_id }} />}</RecordView>
    </PageFrame>
  );
}
