import { StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from '@/ui/theme';
import { Section } from '../form/layout';
import { Verdict } from '../form/Verdict';

const title = '商家认证进度';

/** Says whether a merchant has been approved or still waits. */
export default function BusIdentifyStatuePage({ route }: ScreenProps<'BusIdentifyStatuePage'>) {
  if (Number(route.params?.statue) === 1) return <Verdict title={title} outcome="success" line="审核成功！" />;
  return (
    <Verdict title={title} outcome="waiting" line="提交成功，等待审核">
      <Section>
        <Text style={styles.wait}>
          预计审核需要<Text style={styles.days}> 1 </Text>个工作日
        </Text>
      </Section>
    </Verdict>
  );
}

const styles = StyleSheet.create({
  wait: { ...textStyles.label, textAlign: 'center' },
  days: { color: colors.accent, fontSize: scaleSizeW(48), fontWeight: 'bold' },
});
