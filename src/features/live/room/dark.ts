/*
 * Holds the colours and text styles for drawing over video; `darkText` spreads the theme's styles
 * first and then replaces only their colour.
 */
import { colors, textStyles } from '@/ui/theme';

/** The colours of what lies over a stream. */
export const dark = {
  ground: '#14161F',
  pill: 'rgba(0,0,0,0.55)',
  glass: 'rgba(255,255,255,0.12)',
  faint: 'rgba(255,255,255,0.72)',
  name: '#9FD4FF',
} as const;

export const darkText = {
  title: { ...textStyles.title, color: colors.inverse },
  value: { ...textStyles.value, color: colors.inverse },
  caption: { ...textStyles.caption, color: dark.faint },
} as const;
