/*
 * Asks for the last application once and shows either NoVerdict, while there is no data, or its
 * outcome with the certificate photos, which are stored as one comma-separated string and split
 * here for the grid.
 */
import { commaList } from '@/core/format/text';
import { useRecord } from '@/ui/page/useRecord';
import { studentIdentifySelect } from '../api';
import { ImageUploadUi } from '../form/ImageUploadUi';
import { Section } from '../form/layout';
import { NoVerdict, Verdict, verdictOf } from '../form/Verdict';

const title = '学员认证进度';

/** Says how the last application by the older student form ended. */
export default function StudentIdentifyStatuePage() {
  const record = useRecord({ ask: () => studentIdentifySelect() });
  if (!record.data) return <NoVerdict title={title} record={record} />;
  return (
    <Verdict title={title} {...verdictOf('学员认证', record.data)} form="StudentIdentityPage">
      <Section title="学员证书">
        <ImageUploadUi imgList={commaList(record.data.student_img)} />
      </Section>
    </Verdict>
  );
}
