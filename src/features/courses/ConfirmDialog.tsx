/*
 * Draws a confirmation dialog with optional title, text and custom content above up to two
 * buttons. The parent owns its visibility: cancelling or closing the overlay calls `handleClose`,
 * and confirming calls `handleConfirm`, but nothing here hides the dialog by itself.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '@/ui/dialog/Overlay';
import type { PlainConfirmDialogProps } from '@/ui/dialog/PlainConfirmDialog';
import { MainButton } from '@/ui/MainButton';
import { CommonStyles } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';

interface ConfirmDialogProps extends PlainConfirmDialogProps {
  visible: boolean;
  /**
   * Serves both the cancel button and the overlay, so a handler can't tell which of them was used.
   */
  handleClose: () => void;
}

/** A question in the look of the school, drawn over its screen. */
export function ConfirmDialog(props: ConfirmDialogProps) {
  // The defaults apply only to undefined; an empty string is kept as the button's text.
  const { visible, title, content, contentView, cancelText = '取消', confirmText = '确定', handleClose } = props;
  // Nothing is mounted while hidden, so state inside `contentView` is lost between two openings.
  if (!visible) return null;
  return (
    <Overlay style={CommonStyles.txt_center} onClose={handleClose}>
      <View style={styles.box}>
        <LinearGradient colors={[colors.accentSoft, colors.card]} style={styles.head} />
        {title ? <Text style={textStyles.title}>{title}</Text> : null}
        {content ? <Text style={styles.content}>{content}</Text> : null}
        {contentView}
        <View style={styles.buttons}>
          {!props.notShowCancel && (
            <MainButton title={cancelText} kind="white" style={[styles.button, styles.cancel]} onPress={handleClose} />
          )}
          {!props.notShowConfirm && (
            <MainButton
              title={confirmText}
              kind="outlined"
              style={styles.button}
              onPress={() => props.handleConfirm?.()}
            />
          )}
        </View>
      </View>
    </Overlay>
  );
}

/**
 * The gradient head is positioned absolutely and drawn first, so it takes no room and lies behind
 * the title. `overflow: 'hidden'` trims it to the rounded corners of the box. `minHeight` lets
 * long content stretch the box, while `space-between` spreads short content over it.
 */
const styles = StyleSheet.create({
  box: {
    width: scaleSizeW(640),
    minHeight: scaleSizeW(444),
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scaleSizeW(28),
    overflow: 'hidden',
    padding: scaleSizeW(36),
    paddingTop: scaleSizeW(52),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  head: { position: 'absolute', top: 0, right: 0, left: 0, height: scaleSizeW(160) },
  content: { ...textStyles.label, lineHeight: scaleSizeW(44), textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: scaleSizeW(24) },
  cancel: { borderWidth: 1, borderColor: colors.line },
  button: { width: scaleSizeW(272), height: scaleSizeW(80) },
});
