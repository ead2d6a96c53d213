import type { ReactNode } from 'react';
import { type ModalProps, ScrollView, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Picture, type PictureName } from '../image/Picture';
import { Load } from '../page/Load';
import { useInsets } from '../page/useInsets';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';
import { SlidingPanel } from './SlidingPanel';

interface CustomModalProps {
  visible: boolean;
  /** Called at the end of every close, also when the owner closes it. */
  onRequestClose?: () => void;
  /** For a sheet with steps: called whenever the user would close it, which then doesn't happen by itself. */
  onBack?: () => void;
  title?: string;
  children?: ReactNode;
  /** The content scrolls where the keyboard leaves too little room for it. */
  isForm?: boolean;
  style?: StyleProp<ViewStyle>;
  loading?: boolean;
  noAnimation?: boolean;
  clickMaskClose?: boolean;
  showClose?: boolean;
  close_icon?: PictureName;
  close_icon_style?: StyleProp<ViewStyle>;
  animationType?: ModalProps['animationType'];
  /** Drawn above the sheet. */
  portal?: () => ReactNode;
}

/** The sheet that slides up from the bottom edge. */
export function CustomModal(props: CustomModalProps) {
  const { visible, title, showClose = true, close_icon = 'x' } = props;
  const { bottom } = useInsets();
  return (
    <SlidingPanel
      visible={visible}
      onRequestClose={props.onRequestClose}
      onBack={props.onBack}
      duration={props.noAnimation ? 0 : 200}
      animationType={props.animationType}
      clickMaskClose={props.clickMaskClose}
      style={[styles.sheet, { paddingBottom: bottom }, props.style]}
      above={
        <>
          {props.portal?.()}
          {visible && props.loading && <Load />}
        </>
      }
    >
      {(close) => (
        <>
          {Boolean(title) && <Text style={styles.title}>{title}</Text>}
          {props.isForm ? (
            <ScrollView keyboardShouldPersistTaps="handled">{props.children}</ScrollView>
          ) : (
            props.children
          )}
          {showClose && (
            <Touch label="关闭" style={styles.close} onPress={close}>
              <Picture
                name={close_icon}
                size={44}
                color={colors.caption}
                style={[styles.icon, props.close_icon_style]}
              />
            </Touch>
          )}
        </>
      )}
    </SlidingPanel>
  );
}

const styles = StyleSheet.create({
  sheet: {
    minHeight: scaleSizeW(400),
    borderTopLeftRadius: scaleSizeW(24),
    borderTopRightRadius: scaleSizeW(24),
  },
  // As wide as the cross leaves free.
  title: {
    ...textStyles.title,
    marginTop: scaleSizeW(32),
    marginBottom: scaleSizeW(20),
    marginHorizontal: scaleSizeW(100),
    lineHeight: scaleSizeW(40),
    textAlign: 'center',
  },
  close: { position: 'absolute', top: 0, right: 0, padding: scaleSizeW(28) },
  icon: { width: scaleSizeW(44), height: scaleSizeW(44) },
});
