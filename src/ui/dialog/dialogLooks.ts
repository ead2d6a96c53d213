/*
 * Holds the style tables of the centred dialogs, one entry per look, each with the styles of a
 * dialog's parts. The other looks begin with a spread of the base look `confirm`, directly or by
 * way of `large`, and then name what differs. The spread is shallow: a part that is named again
 * replaces the whole style of that part, so what should stay of it has to be spread once more, as
 * in `{ ...confirm.box, minHeight: w(356) }`. Lengths in `w()` are scaled once, when the module
 * loads, while bare numbers stay as they are.
 */
import type { TextStyle, ViewStyle } from 'react-native';
import { scaleSizeW as w } from '@/core/screen';
import { colors } from '../theme';

interface DialogLook {
  box: ViewStyle;
  /**
   * Unset in `large`, and so in `compact`, which spreads `large`.
   */
  title?: TextStyle;
  body: ViewStyle;
  text: TextStyle;
  /** Between the body and the buttons. */
  line?: ViewStyle;
  buttons: ViewStyle;
  /**
   * `flex: 1` in the base look shares the row evenly. `fixed` gives each button w(264) of a box of
   * w(626) instead, and goes back to `flex: 1` when one stands alone.
   */
  button: ViewStyle;
  cancelText: TextStyle;
  /**
   * `compact` and `tip` have to write `divider: undefined`; left out, the one from the look they
   * spread would remain.
   */
  divider?: ViewStyle;
  /**
   * Only `tip` sets it: an accent ground, where its `button` is grey.
   */
  confirmButton?: ViewStyle;
  confirmText: TextStyle;
  /** What differs in a dialog without a cancel button. */
  alone?: Partial<DialogLook>;
}

const title: TextStyle = { marginTop: w(38), color: '#333333', fontSize: w(36), fontWeight: 'bold' };
/**
 * One unscaled unit high. A look that wants it thicker or in another grey writes its own or
 * spreads this one, as `alone` does.
 */
const line: ViewStyle = { width: '100%', height: 1, backgroundColor: '#EBEDF0' };
const divider: ViewStyle = { width: 1, height: '100%', backgroundColor: '#EBEDF0' };

/**
 * A change here reaches each look that doesn't replace the same part. It has no `alone` itself:
 * that is added in `looks`, so a look that spreads this constant doesn't take on the layout for a
 * single button unasked.
 */
const confirm: DialogLook = {
  box: { width: w(626), borderRadius: w(24) },
  title,
  body: { minHeight: w(172), paddingHorizontal: w(20), paddingTop: w(36), paddingBottom: w(12) },
  text: { width: w(480), color: '#333333', fontSize: w(28), lineHeight: w(44) },
  // The captions are 44 high; the buttons take the empty space above and below too.
  buttons: { height: w(92) },
  button: { flex: 1 },
  cancelText: { color: '#6C6C6C', fontSize: w(28), fontWeight: '500' },
  divider: { width: w(2), height: w(44), backgroundColor: '#CCCCCC' },
  confirmText: { color: '#FD0000', fontSize: w(28), fontWeight: 'bold' },
};

/**
 * The body keeps the base paddings at the top and sides, but its least height falls from 172 to
 * 160 and its bottom padding grows from 12 to 36. `confirm` has no line, so the line here appears
 * only where the cancel button is missing.
 */
const alone: Partial<DialogLook> = {
  body: { ...confirm.body, minHeight: w(160), paddingBottom: w(36) },
  line: { ...line, marginBottom: w(12), backgroundColor: '#F1F1F1' },
};

/**
 * `title: undefined` is needed to undo the title from the spread. The least heights add up: 184
 * for the body and 96 for the buttons make the 280 of the box. `compact` raises the box to 308 and
 * keeps both, which leaves 28 for the growing body.
 */
const large: DialogLook = {
  ...confirm,
  box: { ...confirm.box, minHeight: w(280) },
  title: undefined,
  body: { flexGrow: 1, minHeight: w(184), paddingVertical: w(32) },
  text: { width: w(480), color: colors.text, fontSize: w(32), lineHeight: w(44) },
  line,
  buttons: { height: w(96) },
  divider,
};

/** How the centred dialogs look. */
const looks = {
  confirm: { ...confirm, alone },
  large,
  compact: {
    ...large,
    box: { width: w(572), minHeight: w(308), borderRadius: w(16) },
    text: { ...large.text, fontWeight: '500' },
    line: undefined,
    divider: undefined,
    cancelText: { color: colors.body, fontSize: w(32) },
    confirmText: { color: '#FD0000', fontSize: w(32) },
  },
  fixed: {
    ...confirm,
    box: { ...confirm.box, minHeight: w(356) },
    buttons: { ...confirm.buttons, justifyContent: 'space-between' },
    button: { width: w(264) },
    alone: { ...alone, button: { flex: 1 } },
  },
  plain: {
    ...confirm,
    box: { ...confirm.box, minHeight: w(356) },
    body: { flexGrow: 1, minHeight: w(196), paddingHorizontal: w(60), paddingVertical: w(24) },
    text: { color: '#333333', fontSize: w(28), lineHeight: w(40) },
    line: { width: '100%', height: w(2), backgroundColor: '#E5E5E5' },
    buttons: { height: w(88) },
    divider: { width: w(2), height: '100%', backgroundColor: '#CCCCCC' },
  },
  message: {
    ...confirm,
    box: { width: 265, borderRadius: w(12) },
    body: { marginTop: 32, paddingHorizontal: w(24) },
    text: { color: '#333333', fontSize: 14, lineHeight: 22 },
    buttons: { height: 64 },
    cancelText: { color: '#999999', fontSize: 14, fontWeight: '500' },
    divider: { width: 1, height: 22, backgroundColor: '#CCCCCC' },
    confirmText: { color: '#0C6EFB', fontSize: 14, fontWeight: '500' },
  },
  consent: {
    ...confirm,
    box: { width: w(560), borderRadius: w(24) },
    body: { padding: w(48) },
    text: { color: '#333333', fontSize: w(28), lineHeight: w(44) },
    line,
    buttons: { height: w(96) },
    divider,
    confirmText: { color: colors.accent, fontSize: w(28), fontWeight: 'bold' },
  },
  notice: {
    ...confirm,
    title: { ...title, fontWeight: '500' },
    body: { paddingHorizontal: w(41) },
    line: { width: '100%', height: w(2), backgroundColor: '#F1F1F1' },
    buttons: { height: w(108) },
    confirmText: { color: colors.accent, fontSize: w(34), fontWeight: '600' },
  },
  alert: {
    ...confirm,
    box: { ...confirm.box, minHeight: w(356) },
    title: { ...title, fontWeight: '600' },
    body: { flexGrow: 1, paddingHorizontal: w(73), paddingVertical: w(24) },
    text: { color: '#333333', fontSize: w(28), lineHeight: w(40) },
    buttons: { height: w(90), marginBottom: w(16) },
    cancelText: { color: '#6C6C6C', fontSize: w(28) },
    divider: { width: w(2), height: w(42), backgroundColor: '#CCCCCC' },
    confirmText: { color: '#FD0000', fontSize: w(28), fontWeight: '900' },
  },
  tip: {
    ...confirm,
    box: { width: 280, minHeight: 190, paddingHorizontal: 20, borderRadius: w(12) },
    title: {
      alignSelf: 'flex-start',
      marginTop: 18,
      color: '#333333',
      fontSize: 18,
      lineHeight: 22,
      fontWeight: '500',
    },
    body: { flexGrow: 1, minHeight: 66, marginTop: 20 },
    text: { color: '#333333', fontSize: 14, lineHeight: 20 },
    buttons: { justifyContent: 'flex-end', gap: 16, marginVertical: 20 },
    button: { width: 65, height: 28, borderRadius: 13, backgroundColor: '#E5E5E5' },
    cancelText: { color: '#666666', fontSize: 14, fontWeight: '500' },
    divider: undefined,
    confirmButton: { backgroundColor: colors.accent },
    confirmText: { color: colors.inverse, fontSize: 14, fontWeight: '500' },
  },
  small: {
    ...confirm,
    box: { width: 313, borderRadius: w(12) },
    title: { marginTop: 20, color: '#333333', fontSize: 18, lineHeight: 20, fontWeight: '500' },
    body: { marginTop: 25 },
    text: { width: 255, color: '#6D6D6D', fontSize: 13, lineHeight: 22 },
    buttons: { height: 61 },
    confirmText: { color: '#FF7F09', fontSize: 14, fontWeight: '500' },
  },
} satisfies Record<string, DialogLook>;

/**
 * The keys come from `looks` itself, so a new entry is a valid name at once and an unknown name
 * doesn't compile. `satisfies` checks the entries without losing those names, which an annotation
 * with `Record<string, DialogLook>` would do.
 */
export const dialogLooks: Record<keyof typeof looks, DialogLook> = looks;
