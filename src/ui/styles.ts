import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ColorPalette } from './colors';
import { colors } from './theme';

/** Parts the white bar at the bottom of a screen from the white cards that scroll under it. */
export const barEdge = { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line } as const;

/** What can't be pressed now keeps its colours and is paler. */
export const disabledLook = { opacity: 0.4 } as const;

/** A white card on the grey page, for a screen's own styles: `card: { ...card, gap: scaleSizeW(20) }`. */
export const card = {
  marginTop: scaleSizeW(24),
  marginHorizontal: scaleSizeW(24),
  padding: scaleSizeW(24),
  borderRadius: scaleSizeW(20),
  backgroundColor: colors.card,
} as const;

/**
 * The dashed line between the dots of a history, below the middle of a dot. An iPhone dashes one way round the whole box:
 * all its sides need one colour, and in a narrow box the line down and the line up would fill each other's gaps.
 */
export const thread = {
  flex: 1,
  left: scaleSizeW(8),
  width: scaleSizeW(16),
  borderLeftWidth: 1,
  borderStyle: 'dashed',
  borderColor: colors.accent,
} as const;

/** Side by side on one line, for a screen's own styles: `head: { ...row, gap: scaleSizeW(20) }`. */
export const row = { flexDirection: 'row', alignItems: 'center' } as const;

/** A card of form rows, which bring their own height. */
export const rowsCard = { ...card, paddingVertical: 0, overflow: 'hidden' } as const;

/** Frames, rows and cards that all screens share. */
export const CommonStyles = StyleSheet.create({
  safe_container: { flex: 1, backgroundColor: colors.card },
  container: { flex: 1, backgroundColor: '#F1F3FB' },
  container_f7f8fa: { flex: 1, backgroundColor: colors.page },
  row: { flexDirection: 'row' },
  column: { flexDirection: 'column' },
  flex_row: { flexDirection: 'row' },
  flex_column: { flexDirection: 'column' },
  list_view: { flex: 1, width: '100%' },
  flex: { flex: 1 },
  noData: { flex: 1, alignItems: 'center' },
  noData_img: { width: scaleSizeW(376), height: scaleSizeW(450), marginTop: scaleSizeW(320) },
  dialog_background: { flex: 1, backgroundColor: colors.mask },
  dialog_content: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    backgroundColor: colors.card,
    borderTopLeftRadius: scaleSizeW(60),
    borderTopRightRadius: scaleSizeW(60),
  },
  txt_center: { justifyContent: 'center', alignItems: 'center' },
  align_center: { alignItems: 'center' },
  justify_center: { justifyContent: 'center' },
  back_style_1: {
    width: scaleSizeW(718),
    marginTop: scaleSizeW(20),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  part_title1: {
    marginTop: scaleSizeW(28),
    marginHorizontal: scaleSizeW(20),
    color: ColorPalette.color_3,
    fontSize: scaleSizeW(32),
    fontWeight: 'bold',
  },
  mask: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: colors.mask,
  },
});

export default CommonStyles;
