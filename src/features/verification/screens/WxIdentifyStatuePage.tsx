/*
 * Loads the WeChat application and lets `verdictOf` turn it into the outcome that `Verdict` draws,
 * above the account it was made for. Without a record `NoVerdict` takes the page.
 */
import { useRecord } from '@/ui/page/useRecord';
import { wxIdentifySelect } from '../api';
import { Section } from '../form/layout';
import { LabelValueUi } from '../form/rows';
import { NoVerdict, Verdict, verdictOf } from '../form/Verdict';

const title = '微信认证进度';

/** Says how the check of the WeChat account ended. */
export default function WxIdentifyStatuePage() {
  const record = useRecord({ ask: () => wxIdentifySelect() });
  if (!record.data) return <NoVerdict title={title} record={record} />;
  return (
    <Verdict title={title} {...verdictOf('微信认证', record.data)} form="WxIdentityPage">
      <Section>{LabelValueUi('微信号', record.data.wechat_account)}</Section>
    </Verdict>
  );
}
