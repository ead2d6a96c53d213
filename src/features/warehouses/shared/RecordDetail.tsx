import type { ReactNode } from 'react';
import { DetailFrame } from '@/erp/common/order/DetailFrame';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';

interface RecordDetailProps<T> {
  title: string;
  record: LoadedRecord<T>;
  children: (data: T) => ReactNode;
}

/** A record under the workbench's blue header; until it is there, a plain page that waits or offers another try. */
export function RecordDetail<T>({ title, record, children }: RecordDetailProps<T>) {
  if (record.data !== undefined) return <DetailFrame title={title}>{children(record.data)}</DetailFrame>;
  return (
    <PageFrame title={title}>
      <RecordView record={record}>{children}</RecordView>
    </PageFrame>
  );
}
