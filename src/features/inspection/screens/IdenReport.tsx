/*
 * Fetches an appraisal report by the order number in the route and shows it in one of two layouts,
 * picked by is_new_version. The older layout maps the report's fields onto a Letter: it joins
 * whichever brand names are present with a line break and falls back to a general category name
 * when there is none.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { appR, Letter } from '@/features/identifyOrders/shared/Letter';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { getDetectionAppraisalDetail } from '../api';
import { QOIdenResultView } from '../report/QOIdenResultView';
import { picturesOf } from '../report/sections';
import type { DetectionReport } from '../types';

/** Reports from before the present form hold little more than their verdict. */
const OldQOIdenResultView = ({ data }: { data: DetectionReport }) => (
  <Letter
    title="Quor检测"
    result={data.appraisal_result}
    verdict={appR[data.appraisal_result]}
    image={data.brand_logo}
    brand={[data.english_brand_name, data.chinese_brand_name].filter(Boolean).join('\n')}
    category={data.category_name || '箱包'}
    photos={picturesOf(data).map((image) => ({ image }))}
    facts={[
      ['鉴定单号', data.order_no],
      ['溯源码', data.trace_code],
      ['检测时间', data.appraisal_time],
      ['原因', data.no_result_reason_content],
    ]}
  />
);

/** The report of the testing service on one item. */
export default function IdenReport({ route }: ScreenProps<'IdenReport'>) {
  const order_no = route.params?.order_no;
  // Without an order number there is no request to make, so ask stays undefined.
  const record = useRecord({
    ask: order_no ? () => getDetectionAppraisalDetail({ order_no }) : undefined,
    // An answer lacking its order number is read as undefined, so it isn't taken for a report.
    read: (data) => (data.order_no ? data : undefined),
  });
  return (
    <PageFrame title="检测报告">
      <RecordView record={record}>
        {(data) => (data.is_new_version ? <QOIdenResultView data={data} /> : <OldQOIdenResultView data={data} />)}
      </RecordView>
    </PageFrame>
  );
}
