import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Window } from '../dialog/Window';
import { Icon } from '../Icon';
import { MainButton } from '../MainButton';
import { colors, textStyles } from '../theme';

interface ForwardMaskProps {
  visible: boolean;
  /** A text waits on the clipboard. */
  hasText: boolean;
  onClose: () => void;
  onGoOn: () => void;
}

const Done = ({ text }: { text: string }) => (
  <View style={styles.done}>
    <Icon name="check" size={36} color="#07C160" />
    <Text style={styles.text}>{text}</Text>
  </View>
);

/** Says what is ready for a post on the outside site, and leads there. */
export const ForwardMask = ({ visible, hasText, onClose, onGoOn }: ForwardMaskProps) => (
  <Window visible={visible} onRequestClose={onClose}>
    <View style={styles.dim}>
      <View style={styles.box}>
        <Text style={styles.title}>- 一键转发到小红书 -</Text>
        <View style={styles.line} />
        <Done text="所选图片已保存至手机" />
        {hasText && <Done text="转发文案已复制成功" />}
        <View style={styles.buttons}>
          <MainButton title="关闭" kind="outlined" style={styles.button} onPress={onClose} />
          <MainButton title="去小红书转发" style={styles.button} onPress={onGoOn} />
        </View>
      </View>
    </View>
  </Window>
);

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.mask },
  box: {
    width: scaleSizeW(626),
    gap: scaleSizeW(28),
    padding: scaleSizeW(40),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  title: { ...textStyles.title, textAlign: 'center' },
  line: { borderTopWidth: 1, borderStyle: 'dashed', borderColor: colors.line },
  done: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  text: textStyles.label,
  buttons: { flexDirection: 'row', gap: scaleSizeW(20), marginTop: scaleSizeW(12) },
  button: { flex: 1 },
});
