/*
 * Draws the agreement on top and, below it, the amount with its note, an optional link to the
 * details and the pay button. It keeps no state of its own: the tick, the button's title and
 * whether it can be pressed follow from the props, and taps go back to the caller through
 * callbacks.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Agreement } from '@/ui/form/Agreement';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { barEdge } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';

interface PayBarProps {
  /**
   * Set by the caller and not measured, so a sheet that ends above the bar can use the same
   * number.
   */
  height: number;
  /** In yuan; none while the price isn't known. */
  amount?: string;
  /** What else the order costs. */
  note: string;
  /**
   * Only displayed here. The button stays active without the tick, so whoever handles onPay has to
   * check it.
   */
  agreeProtocol: boolean;
  onAgree: () => void;
  openProtocol: () => void;
  /** Shows how the amount is made up. */
  toggleDetail?: () => void;
  /**
   * Goes before isUnsure in the title: with both true the button reads 支付中... and is disabled.
   */
  submitting: boolean;
  /** The order may be paid already. */
  isUnsure: boolean;
  /**
   * Called under both titles, 去支付 and 查看订单; the receiver has to tell the two cases apart.
   */
  onPay: () => unknown;
}

/** The amount and the button under the confirmation, with the agreement above them. */
export const PayBar = (props: PayBarProps) => (
  <View style={[styles.bar, { height: props.height }]}>
    <Agreement
      isAgreed={props.agreeProtocol}
      onToggled={props.onAgree}
      terms={[{ name: '《Velquor鉴定服务》协议', open: props.openProtocol }]}
    />
    <View style={layout.row}>
      <View style={styles.amounts}>
        <View style={styles.line}>
          <Text style={styles.caption}>合计</Text>
          <Price yuan={props.amount} size={44} format={() => props.amount ?? ''} style={styles.amount} />
        </View>
        {Boolean(props.note) && <Text style={styles.caption}>{props.note}</Text>}
      </View>
      {props.toggleDetail && (
        <Touch style={styles.detail} onPress={props.toggleDetail}>
          <Text style={styles.link}>明细</Text>
          <Icon name="chevron-up" size={24} color={colors.accent} />
        </Touch>
      )}
      <MainButton
        title={props.submitting ? '支付中...' : props.isUnsure ? '查看订单' : '去支付'}
        disabled={props.submitting}
        style={styles.button}
        onPress={props.onPay}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  bar: { ...barEdge, paddingHorizontal: scaleSizeW(24), backgroundColor: colors.card },
  link: { color: colors.accent, fontSize: scaleSizeW(24) },
  amounts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(8) },
  caption: textStyles.caption,
  amount: { flexShrink: 1 },
  detail: { height: scaleSizeW(88), flexDirection: 'row', alignItems: 'center', paddingHorizontal: scaleSizeW(8) },
  button: { width: scaleSizeW(260) },
});
