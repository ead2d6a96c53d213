/*
 * Shows the code of a peer application next to the customer service contact that it must be sent
 * to. Nothing is loaded here: the code comes with the route params, so whoever opens the page has
 * to pass it. Without params the row gets `undefined`.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors } from '@/ui/theme';
import { Body, Section } from '../form/layout';
import { ReapplyButton } from '../form/ReapplyButton';
import { CopyRow } from '../form/rows';
import { ServiceCode } from '../form/ServiceCode';
import { look } from '../form/styles';

/** The code that a peer sends to the customer service. */
export default function TradeWxIdentityPage({ route }: ScreenProps<'TradeWxIdentityPage'>) {
  return (
    <PageFrame title="同行认证">
      <Body>
        <Section title="验证码校验">
          <Text style={look.text}>请添加客服，并发送您的专属验证码给到客服审核</Text>
          <ServiceCode />
          <View style={styles.divider} />
          <CopyRow label="您的专属验证码：" text={route.params?.code} />
        </Section>
      </Body>
      <ReapplyButton />
    </PageFrame>
  );
}

const styles = StyleSheet.create({ divider: { height: StyleSheet.hairlineWidth, backgroundColor: colors.line } });
