import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { SkipHelper } from '@/core/navigation/skipHelper';
import { scaleSizeW } from '@/core/screen';
import { colors } from '../theme';
import { Dialog } from './Dialog';

/** What everybody who logs in agrees to. */
export const loginTerms = [
  { name: '《服务协议》', open: SkipHelper.toUserRule },
  { name: '《隐私条款》', open: SkipHelper.toSecretRule },
];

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
        {loginTerms.map(({ name, open }) => (
          <Text key={name} accessibilityRole="link" style={styles.link} onPress={open}>
            {name}
          </Text>
        ))}
      </Text>
    )}
  </Dialog>
);

const styles = StyleSheet.create({
  text: { color: '#333333', fontSize: scaleSizeW(28), lineHeight: scaleSizeW(44) },
  link: { color: colors.accent },
});
