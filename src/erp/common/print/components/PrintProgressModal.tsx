import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Window } from '@/ui/dialog/Window';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { CircleProgress } from '@/ui/upload/CircleProgress';

interface PrintProgressModalProps {
  visible: boolean;
  /** In percent. */
  progress?: number;
  onCancel: () => void;
}

/** Lies over the screen while a batch of labels is printed. */
export const PrintProgressModal = ({ visible, progress = 0, onCancel }: PrintProgressModalProps) => (
  <Window visible={visible} onRequestClose={onCancel}>
    <View style={styles.mask}>
      <CircleProgress progress={progress / 100} customeSvgSize={scaleSizeW(120)} customeStrokeWidth={scaleSizeW(8)} />
      <Text style={styles.text}>打印中 {progress}%</Text>
      <Text style={styles.hint}>打印中请勿离开当前页面</Text>
      <Touch style={styles.button} onPress={onCancel}>
        <Text style={styles.text}>暂停</Text>
      </Touch>
    </View>
  </Window>
);

const styles = StyleSheet.create({
  mask: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(24),
    backgroundColor: 'rgba(0, 0, 0, 0.9)',
  },
  text: { color: colors.inverse, fontSize: scaleSizeW(32), fontWeight: '500' },
  hint: { color: colors.line, fontSize: scaleSizeW(26) },
  button: {
    marginTop: scaleSizeW(24),
    paddingVertical: scaleSizeW(18),
    paddingHorizontal: scaleSizeW(72),
    borderWidth: 1,
    borderColor: colors.card,
    borderRadius: scaleSizeW(44),
  },
});
