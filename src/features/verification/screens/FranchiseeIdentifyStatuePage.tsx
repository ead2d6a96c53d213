import { useRecord } from '@/ui/page/useRecord';
import { studentIdentifySelect } from '../api';
import { NoVerdict, Verdict, verdictOf } from '../form/Verdict';

const title = '申请加盟商认证';

/** Says how a franchisee's application ended; the server keeps it with those of the older student form. */
export default function FranchiseeIdentifyStatuePage() {
  const record = useRecord({ ask: () => studentIdentifySelect() });
  if (!record.data) return <NoVerdict title={title} record={record} />;
  return <Verdict title={title} {...verdictOf('加盟商认证', record.data)} form="StudentIdentityPage" />;
}
