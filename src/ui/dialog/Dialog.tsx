import { type ReactNode, useState } from 'react';
import {
  KeyboardAvoidingView,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CommonStyles } from '../styles';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { usePressLock } from '../usePressLock';
import { dialogLooks } from './dialogLooks';
import { Overlay } from './Overlay';
import { Window } from './Window';

export interface DialogProps {
  visible: boolean;
  look?: keyof typeof dialogLooks;
  title?: string;
  /** A text, or whatever the owner draws in its place. */
  children?: ReactNode;
  /** Without this text there is no such button. */
  cancelText?: string;
  confirmText?: string;
  /** A third button between the two, which then stand one below the other. */
  otherText?: string;
  /** The back key calls it too. */
  onCancel?: () => void;
  /** What the back key does, where the left button does more than close. */
  onBack?: () => void;
  /** Doesn't close the dialog: its owner does. A press counts only when the promise of the last one has settled. */
  onConfirm?: () => unknown;
  onOther?: () => unknown;
  onTapOutside?: () => void;
  /** Asked at each press: an owner may close its dialog before it is drawn again. */
  isOpen?: () => boolean;
  /** Draws it on the current screen, without a window of its own. */
  isView?: boolean;
  /** In the upper right corner of the box. */
  corner?: ReactNode;
  boxStyle?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  cancelStyle?: StyleProp<TextStyle>;
  confirmStyle?: StyleProp<TextStyle>;
}

/** The centred dialog under all questions and notices. */
export function Dialog(props: DialogProps) {
  // Most dialogs are never opened: until its first opening, one costs its screen nothing.
  const [wasOpened, setWasOpened] = useState(false);
  if (props.visible && !wasOpened) setWasOpened(true);
  return wasOpened && <OpenedDialog {...props} />;
}

function OpenedDialog(props: DialogProps) {
  const { visible, look = 'confirm', title, children, cancelText, confirmText, otherText, isView = false } = props;
  const isOpen = props.isOpen ?? (() => visible);
  const confirm = usePressLock(props.onConfirm, isOpen);
  const takeOther = usePressLock(props.onOther, isOpen);
  const styles = { ...dialogLooks[look], ...(cancelText ? undefined : dialogLooks[look].alone) };

  const button = [own.button, otherText ? own.stacked : styles.button];
  const dialog = (
    <View style={[CommonStyles.dialog_background, CommonStyles.txt_center]}>
      {props.onTapOutside && <Pressable testID="mask" style={StyleSheet.absoluteFill} onPress={props.onTapOutside} />}
      <View style={[own.box, styles.box, props.boxStyle]}>
        {Boolean(title) && styles.title && <Text style={[own.text, styles.title]}>{title}</Text>}
        {children !== undefined && (
          <ScrollView
            style={own.scroll}
            contentContainerStyle={[CommonStyles.txt_center, styles.body, props.bodyStyle]}
            keyboardShouldPersistTaps="handled"
          >
            {typeof children === 'string' ? <Text style={[own.text, styles.text]}>{children}</Text> : children}
          </ScrollView>
        )}
        {styles.line && <View style={styles.line} />}
        <View style={[own.buttons, styles.buttons, otherText && own.stack]}>
          {Boolean(cancelText) && (
            <Touch style={button} onPress={props.onCancel}>
              <Text style={[styles.cancelText, props.cancelStyle]}>{cancelText}</Text>
            </Touch>
          )}
          {Boolean(cancelText && confirmText) && !otherText && styles.divider && <View style={styles.divider} />}
          {Boolean(otherText) && (
            <Touch style={button} onPress={takeOther}>
              <Text style={[styles.cancelText, own.otherText]}>{otherText}</Text>
            </Touch>
          )}
          {Boolean(confirmText) && (
            <Touch style={[button, styles.confirmButton]} onPress={confirm}>
              <Text style={[styles.confirmText, props.confirmStyle]}>{confirmText}</Text>
            </Touch>
          )}
        </View>
        {props.corner}
      </View>
    </View>
  );
  const leave = props.onBack ?? props.onCancel;
  if (!isView) {
    return (
      <Window visible={visible} onRequestClose={leave}>
        {dialog}
      </Window>
    );
  }
  return (
    visible && (
      <Overlay isFirm onClose={() => leave?.()}>
        <KeyboardAvoidingView behavior="padding" style={CommonStyles.flex}>
          {dialog}
        </KeyboardAvoidingView>
      </Overlay>
    )
  );
}

const own = StyleSheet.create({
  box: { alignItems: 'center', maxHeight: '86%', backgroundColor: colors.card },
  scroll: { alignSelf: 'stretch' },
  text: { textAlign: 'center' },
  buttons: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  button: { alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  otherText: { color: colors.text },
  stack: { flexDirection: 'column-reverse', height: 'auto' },
  stacked: { height: scaleSizeW(96), borderTopWidth: 1, borderColor: colors.line },
});
