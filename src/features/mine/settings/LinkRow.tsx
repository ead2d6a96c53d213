import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface LinkRowProps {
  title: string;
  value?: string;
  /** The value asks for attention. */
  isUrgent?: boolean;
  onPress?: () => void;
}

/** A line of the settings, with an arrow where it leads somewhere. */
export function LinkRow({ title, value, isUrgent, onPress }: LinkRowProps) {
  const Row = onPress ? Touch : View;
  return (
    <Row style={styles.row} onPress={onPress}>
      <Text style={textStyles.value}>{title}</Text>
      <Text numberOfLines={1} style={[styles.value, isUrgent && styles.urgent]}>
        {value}
      </Text>
      {onPress && <Icon name="chevron-right" size={32} color={colors.hint} />}
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { height: scaleSizeW(100), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  value: { ...textStyles.value, flex: 1, marginLeft: scaleSizeW(40), color: colors.caption, textAlign: 'right' },
  urgent: { color: colors.danger },
});
