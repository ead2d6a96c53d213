/*
 * Draws the consent row of a form: a round tick box, a sentence and two links to the terms. It
 * keeps no state; the caller owns `isAgreed` and changes it in `onToggled`, which both the box and
 * the first words of the sentence call.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW, setSpText } from '@/core/screen';
import { SkipHelper } from '@/core/skipHelper';
import { Icon } from '@/ui/Icon';

/** The tick before the agreements; their names open them. */
export function Agreement({ isAgreed, onToggled }: { isAgreed: boolean; onToggled: () => void }) {
  // The links have their own press handlers, so opening a document doesn't change the tick.
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="checkbox"
        accessibilityLabel="我已阅读并同意服务协议和隐私条款"
        aria-checked={isAgreed}
        style={styles.touch}
        onPress={onToggled}
      >
        <View style={[styles.box, isAgreed && styles.ticked]}>
          {isAgreed && <Icon name="check" size={22} color="#ffffff" strokeWidth={3.5} />}
        </View>
      </Pressable>
      <Text style={styles.text}>
        <Text onPress={onToggled}>我已阅读并同意</Text>
        <Text accessibilityRole="link" style={styles.link} onPress={SkipHelper.toUserRule}>
          《服务协议》
        </Text>
        和
        <Text accessibilityRole="link" style={styles.link} onPress={SkipHelper.toSecretRule}>
          《隐私条款》
        </Text>
      </Text>
    </View>
  );
}

/**
 * The padding of `touch` makes the small box easier to hit. The negative margin takes back 20 of
 * those 24 units, so the box still sits close to the left edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: scaleSizeW(24), marginLeft: scaleSizeW(-20) },
  touch: { padding: scaleSizeW(24) },
  box: {
    width: scaleSizeW(32),
    height: scaleSizeW(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: scaleSizeW(2),
    borderColor: '#C5CAD5',
    borderRadius: scaleSizeW(16),
  },
  ticked: { borderColor: '#028BFE', backgroundColor: '#028BFE' },
  text: { fontSize: setSpText(24), color: '#858B9C' },
  link: { color: '#028BFE' },
});
