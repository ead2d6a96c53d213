/*
 * Draws a fixed page without state or a request of its own: the WeChat account to contact is read
 * from the build settings, so a new account is a change of configuration, not of this screen,
 * which takes no input itself.
 */
import { Text } from 'react-native';
import { buildSettings } from '@/core/config';
import { PageFrame } from '@/ui/page/PageFrame';
import { Body, Section } from '../form/layout';
import { ReapplyButton } from '../form/ReapplyButton';
import { CopyRow } from '../form/rows';
import { ServiceCode } from '../form/ServiceCode';
import { look } from '../form/styles';

/** Franchisees are verified by hand: this says how to reach the customer service. */
export default function FranchiseeIdentityPage() {
  return (
    <PageFrame title="申请加盟商认证">
      <Body>
        <Section>
          <Text style={look.text}>仅限已合作的加盟商申请，请添加客服微信进行认证。</Text>
        </Section>
        <Section>
          <CopyRow label="客服微信：" text={buildSettings.verifyServiceWechat} />
          <ServiceCode />
        </Section>
      </Body>
      <ReapplyButton />
    </PageFrame>
  );
}
