/*
 * Lays out icon and text pairs in a row, putting an arrow before each step but the first. The icon
 * name keys the arrow and the text keys the step, so neither may repeat within one `steps` list.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import type { IconName } from '@/ui/Icon';
import { Icon } from '@/ui/Icon';
import { layout } from '@/ui/page/layout';
import { colors, textStyles } from '@/ui/theme';

/** Steps side by side, with arrows between them. */
export const StepFlow = ({ steps }: { steps: [icon: IconName, text: string][] }) => (
  <View style={[layout.card, layout.spread]}>
    {steps.flatMap(([icon, text], index) => [
      index > 0 && <Icon key={icon} name="chevron-right" size={28} color={colors.hint} />,
      <View key={text} style={styles.step}>
        <Icon name={icon} size={48} color={colors.accent} />
        <Text style={textStyles.caption}>{text}</Text>
      </View>,
    ])}
  </View>
);

const styles = StyleSheet.create({
  step: { alignItems: 'center', gap: scaleSizeW(8) },
});
