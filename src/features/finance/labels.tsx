/*
 * Small labels for the finance screens: a tag for what is due or done, and a label with a red
 * star.
 */
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';

/**
 * The verb gets a prefix: 退款 becomes 待退款 while due and 已退款 afterwards.
 */
export const DueTag = ({ isDue, verb }: { isDue: boolean; verb: string }) => (
  <Tag text={`${isDue ? '待' : '已'}${verb}`} tone={isDue ? 'warning' : 'grey'} />
);
export const RequiredLabel = ({ text }: { text: ReactNode }) => (
  <Text style={textStyles.label}>
    {text}
    <Text style={{ color: colors.danger }}>*</Text>
  </Text>
);
