/*
 * Draws a round, tilted stamp that turns a numeric result into an icon, a word and a colour shared
 * by border, icon and text.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { colors } from '@/ui/theme';

/** The stamp of a judged item. */
export function VerdictMark({ result }: { result: number }) {
  // Passing takes exactly 1: a 0, a 2 or some other number gets the cross and 未通过.
  const isPassed = result === 1;
  const color = isPassed ? colors.success : colors.danger;
  return (
    <View style={[styles.mark, { borderColor: color }]}>
      <Icon name={isPassed ? 'badge-check' : 'x'} size={36} color={color} />
      <Text style={[styles.text, { color }]}>{isPassed ? '通过' : '未通过'}</Text>
    </View>
  );
}

/**
 * The radius of 50 is half the side of 100, which makes the square a circle.
 */
const styles = StyleSheet.create({
  mark: {
    width: scaleSizeW(100),
    height: scaleSizeW(100),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: scaleSizeW(3),
    borderRadius: scaleSizeW(50),
    transform: [{ rotate: '-14deg' }],
  },
  text: { fontSize: scaleSizeW(22), fontWeight: 'bold' },
});
