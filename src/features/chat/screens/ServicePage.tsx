/*
 * Puts the customer service chat on a page of its own, handing the route params on unchanged and
 * placing the report button in the header.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { PageFrame } from '@/ui/page/PageFrame';
import CustomerServiceView from '../service/CustomerServiceView';
import { ReportEntry } from '../service/ReportEntry';

/** The user writes to customer service. */
export default function ServicePage({ route }: ScreenProps<'ServicePage'>) {
  return (
    <PageFrame hasKeyboard title="Velquor服务专家" rightView={<ReportEntry />}>
      <CustomerServiceView {...route.params} />
    </PageFrame>
  );
}
