import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { SkipHelper } from '@/core/skipHelper';
import { Dialog } from './Dialog';

interface ConsentMaskProps {
  visible: boolean;
  /** Stands in the place of the agreements. */
  title?: string;
  contentStyle?: StyleProp<ViewStyle>;
  cancelTx?: string;
  confirmTx?: string;
  handleClose: () => void;
  handleConfirm: () => unknown;
}

/** Asks for consent to the agreements before a login. */
export const ConsentMask = (props: ConsentMaskProps) => (
  <Dialog
    look="consent"
    visible={props.visible}
    boxStyle={props.contentStyle}
    cancelText={props.cancelTx || '不同意'}
    confirmText={props.confirmTx || '同意并登录'}
    onCancel={props.handleClose}
    onConfirm={props.handleConfirm}
  >
    {props.title || (
      <Text style={styles.text}>
        为了更好地保障您的合法权益，请您阅读并同意以下协议
        <Text accessibilityRole="link" style={styles.link} onPress={SkipHelper.toUserRule}>
          《服务协议》
        </Text>
        <Text accessibilityRole="link" style={styles.link} onPress={SkipHelper.toSecretRule}>
          《隐私条款》
        </Text>
      </Text>
    )}
  </Dialog>
);

const styles = StyleSheet.create({
  text: { color: '#333333', fontSize: scaleSizeW(28), lineHeight: scaleSizeW(44) },
  link: { color: '#028BFE' },
});
