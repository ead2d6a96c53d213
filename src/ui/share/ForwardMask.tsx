import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { layout } from '@/ui/page/layout';
import { Window } from '../dialog/Window';
import { Icon } from '../Icon';
import { MainButton } from '../MainButton';
import { colors, textStyles } from '../theme';

const places = {
  site: { title: '- 一键转发到小红书 -', button: '去小红书转发' },
  moments: { title: '- 一键转发到朋友圈 -', button: '去转发' },
};

interface ForwardMaskProps {
  visible: boolean;
  to?: keyof typeof places;
  /** A text waits on the clipboard. */
  hasText: boolean;
  onClose: () => void;
  onGoOn: () => void;
}

const Done = ({ text }: { text: string }) => (
  <View style={layout.row}>
    <Icon name="check" size={36} color="#07C160" />
    <Text style={styles.text}>{text}</Text>
  </View>
);

/** Says what is ready for a post on the outside site or in the moments, and leads there. */
export const ForwardMask = ({ visible, to = 'site', hasText, onClose, onGoOn }: ForwardMaskProps) => (
  <Window visible={visible} onRequestClose={onClose}>
    <View style={[styles.dim, to === 'moments' && styles.low]}>
      <View style={[styles.box, to === 'moments' && styles.sheet]}>
        <Text style={styles.title}>{places[to].title}</Text>
        <View style={styles.line} />
        <Done text="所选图片已保存至手机" />
        {hasText && <Done text="转发文案已复制成功" />}
        <View style={styles.buttons}>
          <MainButton title="关闭" kind="outlined" style={styles.button} onPress={onClose} />
          <MainButton title={places[to].button} style={styles.button} onPress={onGoOn} />
        </View>
      </View>
    </View>
  </Window>
);

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.mask },
  low: { justifyContent: 'flex-end' },
  sheet: { width: '100%', paddingBottom: scaleSizeW(88), borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  box: {
    width: scaleSizeW(626),
    gap: scaleSizeW(28),
    padding: scaleSizeW(40),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  title: { ...textStyles.title, textAlign: 'center' },
  line: { borderTopWidth: 1, borderStyle: 'dashed', borderColor: colors.line },
  text: textStyles.label,
  buttons: { flexDirection: 'row', gap: scaleSizeW(20), marginTop: scaleSizeW(12) },
  button: { flex: 1 },
});
