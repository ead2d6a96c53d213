import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { inspectionResults } from '@/core/codes/inspection';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';

export interface StateLook {
  icon: IconName;
  color: string;
  ground: string;
}

export const stateLook = (
  icon: IconName,
  tone: 'accent' | 'success' | 'danger' | 'warning' | 'grey' = 'accent',
): StateLook =>
  tone === 'grey'
    ? { icon, color: colors.caption, ground: '#EEF0F4' }
    : { icon, color: colors[tone], ground: colors[`${tone}Soft`] };

/** Any other number looks like no result. */
export const verdictLook = (result?: number) =>
  result === inspectionResults.passed
    ? stateLook('badge-check', 'success')
    : result === inspectionResults.failed
      ? stateLook('circle-x', 'danger')
      : stateLook('circle-question-mark', 'grey');

const stampTexts: Record<number, string> = { 1: '符合', 2: '不符合' };

/** The round stamp of a judged item; `size` in design units. */
export function VerdictStamp({
  result,
  size = 104,
  style,
}: {
  result: number;
  size?: number;
  style?: StyleProp<ViewStyle>;
}) {
  const { icon, color } = verdictLook(result);
  const text = stampTexts[result] ?? '无结论';
  const side = scaleSizeW(size);
  return (
    <View
      accessibilityLabel={`鉴定章：${text}`}
      style={[styles.stamp, { width: side, height: side, borderRadius: side / 2, borderColor: color }, style]}
    >
      <Icon name={icon} size={size * 0.32} color={color} />
      <Text style={{ color, fontSize: side * 0.21, fontWeight: 'bold' }}>{text}</Text>
    </View>
  );
}

interface StateBannerProps {
  look?: StateLook;
  title?: string;
  text?: string;
  isWarning?: boolean;
  children?: ReactNode;
}

/** Where an order stands, at the top of its detail. */
export const StateBanner = ({ look = stateLook('clock'), title, text, isWarning, children }: StateBannerProps) => (
  <View style={[styles.banner, { backgroundColor: look.ground }]}>
    <Icon name={look.icon} size={96} color={look.color} strokeWidth={1.6} />
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {Boolean(text) && <Text style={[styles.text, isWarning && { color: colors.danger }]}>{text}</Text>}
    {children}
  </View>
);

/** How many experts look at an item. */
export const PromiseLine = ({ text }: { text: string }) => (
  <View style={styles.promise}>
    <Icon name="shield-check" size={30} color={colors.accent} />
    <Text style={styles.promised}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  stamp: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: scaleSizeW(3),
    transform: [{ rotate: '-14deg' }],
  },
  banner: { ...card, alignItems: 'center', gap: scaleSizeW(12), paddingVertical: scaleSizeW(36) },
  title: { ...textStyles.title, fontSize: scaleSizeW(38) },
  text: { ...textStyles.label, fontSize: scaleSizeW(26), textAlign: 'center' },
  promise: {
    ...card,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    paddingVertical: scaleSizeW(16),
    backgroundColor: colors.accentSoft,
  },
  promised: { ...textStyles.caption, color: colors.accent },
});
