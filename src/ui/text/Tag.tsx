import { type StyleProp, StyleSheet, Text, type TextProps, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors } from '../theme';

const tones = {
  accent: { color: colors.accent, ground: colors.accentSoft },
  success: { color: colors.success, ground: colors.successSoft },
  warning: { color: colors.warning, ground: colors.warningSoft },
  danger: { color: colors.danger, ground: colors.dangerSoft },
  grey: { color: colors.body, ground: '#F0F2F6' },
  member: { color: '#682200', ground: '#FFEBB2' },
};

export type Tone = keyof typeof tones;

interface TagProps extends Pick<TextProps, 'maxFontSizeMultiplier'> {
  text: number | string | null | undefined;
  /** By meaning, or the two colours that a code table gives. */
  tone?: Tone | { color: string; ground: string };
  style?: StyleProp<ViewStyle>;
}

/** A word on a tinted ground that says a state or a kind; nothing without a text. */
export function Tag({ text, tone = 'accent', style, ...limit }: TagProps) {
  if (!text) return null;
  const { color, ground } = typeof tone === 'string' ? tones[tone] : tone;
  return (
    // The outer row keeps the tag as wide as its text, in a column too.
    <View style={[styles.place, style]}>
      <View style={[styles.tag, { backgroundColor: ground }]}>
        <Text {...limit} numberOfLines={1} style={[styles.text, { color }]}>
          {text}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flexDirection: 'row', alignItems: 'center' },
  tag: {
    flexShrink: 1,
    paddingVertical: scaleSizeW(4),
    paddingHorizontal: scaleSizeW(12),
    borderRadius: scaleSizeW(8),
  },
  text: { fontSize: scaleSizeW(24), lineHeight: scaleSizeW(32) },
});
