import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { FormLine } from '@/ui/form/FormRow';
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
  return (
    <FormLine label={title} onPress={onPress}>
      <Text numberOfLines={1} style={[styles.value, isUrgent && styles.urgent]}>
        {value}
      </Text>
    </FormLine>
  );
}

const styles = StyleSheet.create({
  value: { ...textStyles.value, maxWidth: scaleSizeW(420), color: colors.caption },
  urgent: { color: colors.danger },
});
