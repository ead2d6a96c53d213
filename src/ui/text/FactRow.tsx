import { isValidElement, type ReactElement } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '../Icon';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

interface FactRowProps {
  label: string;
  /** A text, which wraps when it is long, or a `Price` or a `Tag`. */
  value: ReactElement | number | string | null | undefined;
  onPress?: () => void;
  /** Says what a press does. */
  icon?: IconName;
  style?: StyleProp<ViewStyle>;
}

/** A line of a card with a label at the left and its value at the right; "-" where that isn't known. */
export function FactRow({ label, value, onPress, icon = 'chevron-right', style }: FactRowProps) {
  const row = [styles.row, isValidElement(value) && styles.centred, style];
  const content = (
    <>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.end}>
        {isValidElement(value) ? value : <Text style={styles.value}>{value === 0 ? 0 : value || '-'}</Text>}
        {onPress && <Icon name={icon} size={28} color={colors.caption} />}
      </View>
    </>
  );
  return onPress ? (
    <Touch hitSlop={scaleSizeW(4)} style={row} onPress={onPress}>
      {content}
    </Touch>
  ) : (
    <View style={row}>{content}</View>
  );
}

const lineHeight = scaleSizeW(40);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: scaleSizeW(32), paddingVertical: scaleSizeW(16) },
  centred: { alignItems: 'center' },
  label: { ...textStyles.value, flexShrink: 0, color: colors.caption, lineHeight },
  end: {
    flex: 1,
    minHeight: lineHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: scaleSizeW(8),
  },
  value: { ...textStyles.value, flexShrink: 1, minWidth: 0, lineHeight, textAlign: 'right' },
});
