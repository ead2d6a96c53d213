import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { card, row } from '../styles';
import { colors, textStyles } from '../theme';

/** The usual arrangements of a page of cards. */
export const layout = StyleSheet.create({
  page: { paddingBottom: scaleSizeW(32) },
  card: { ...card, gap: scaleSizeW(20) },
  row: { ...row, gap: scaleSizeW(16) },
  spread: { ...row, justifyContent: 'space-between', gap: scaleSizeW(16) },
  buttons: { ...row, justifyContent: 'flex-end', gap: scaleSizeW(16) },
  fill: { flex: 1 },
  column: { flex: 1, gap: scaleSizeW(10) },
  cover: { width: scaleSizeW(160), height: scaleSizeW(160), borderRadius: scaleSizeW(12) },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(14) },
  /** Four to a card's row. */
  tile: { width: scaleSizeW(152), height: scaleSizeW(152), borderRadius: scaleSizeW(12), overflow: 'hidden' },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(40),
    textAlign: 'center',
    backgroundColor: 'rgba(17, 26, 52, 0.5)',
  },
  link: { ...textStyles.caption, color: colors.accent },
  warning: { ...textStyles.caption, color: colors.warning },
  sheet: { padding: scaleSizeW(32), gap: scaleSizeW(24) },
});
