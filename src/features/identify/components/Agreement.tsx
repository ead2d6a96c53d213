/*
 * Draws a round tick box beside a sentence that ends in a link to the terms. The consent itself is
 * held by the owner, which passes it in and gets told of presses.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';

interface AgreementProps {
  agreeProtocol: boolean;
  /**
   * Called by the box and by the words before the link, without a value and also when already
   * ticked, so the owner works out the new state.
   */
  onAgree: () => void;
  /**
   * The link has its own press handler, so reading the terms doesn't change the consent.
   */
  openProtocol: () => void;
}

/** The consent to the terms of the service. */
export const Agreement = ({ agreeProtocol, onAgree, openProtocol }: AgreementProps) => (
  <View style={styles.agreement}>
    <Touch
      accessibilityRole="checkbox"
      label="同意《Velquor鉴定服务》协议"
      aria-checked={agreeProtocol}
      style={styles.touch}
      onPress={onAgree}
    >
      <View style={[styles.box, agreeProtocol && styles.ticked]}>
        {agreeProtocol && <Icon name="check" size={20} color="#ffffff" strokeWidth={4} />}
      </View>
    </Touch>
    <Text style={styles.text}>
      <Text onPress={onAgree}>我已阅读并同意</Text>
      <Text accessibilityRole="link" style={styles.link} onPress={openProtocol}>
        《Velquor鉴定服务》协议
      </Text>
    </Text>
  </View>
);

/**
 * The padding widens the touch area of the box from 30 to 30 + 2 × 20 = 70, which fits the row's
 * 72. The margin of −20 takes that padding back on the left, so the visible box lines up with the
 * container's edge.
 */
const styles = StyleSheet.create({
  agreement: { height: scaleSizeW(72), flexDirection: 'row', alignItems: 'center', marginLeft: scaleSizeW(-20) },
  touch: { padding: scaleSizeW(20) },
  box: {
    width: scaleSizeW(30),
    height: scaleSizeW(30),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: scaleSizeW(2),
    borderColor: '#C5CAD5',
    borderRadius: scaleSizeW(15),
  },
  ticked: { borderColor: '#028BFE', backgroundColor: '#028BFE' },
  text: { color: '#858B9C', fontSize: scaleSizeW(24) },
  link: { color: '#028BFE', fontSize: scaleSizeW(24) },
});
