/*
 * Shows the QR code that checks a student in for one task. The plan arrives through the route
 * params and nothing is fetched here; `checkInCode` turns it into the text of the code.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { QrCode } from '@/ui/image/QrCode';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { checkInCode } from '../classes/rules';

/** The student's code for one task, for the teacher to scan. */
export default function ByScanCodePlan({ route }: ScreenProps<'ByScanCodePlan'>) {
  // The params may be missing. Then the empty view is shown and `checkInCode` isn't called, as it
  // needs a plan.
  const plan = route.params?.plan;
  return (
    <PageFrame title="被扫核销">
      {plan ? (
        <View style={styles.card}>
          <Text style={styles.name}>{plan.task?.name}</Text>
          <Text style={textStyles.label}>请出示二维码核销</Text>
          <QrCode value={checkInCode(plan)} size={250} color={colors.text} />
        </View>
      ) : (
        <EmptyUi />
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  card: { ...card, alignItems: 'center', gap: scaleSizeW(28), paddingVertical: scaleSizeW(72) },
  name: { ...textStyles.title, textAlign: 'center' },
});
