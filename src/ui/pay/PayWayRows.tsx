import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '../form/CheckMark';
import { Picture, type PictureName } from '../image/Picture';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

export interface PayWayRow {
  /** The caller's own number for it. */
  code: number;
  icon: PictureName;
  /** Behind the icon. */
  color: string;
  title: string;
  note?: string;
  /** What it takes away, where that is no money. */
  cost?: string;
  /** Grey, since it can't pay this; a tap still comes through, to be told why. */
  isOff?: boolean;
  /** Before the mark: a link such as "去充值". */
  link?: ReactNode;
}

/** The two wallets, with the codes that most screens have for them. */
export const walletWays: PayWayRow[] = [
  { code: 1, icon: 'message-circle', color: '#07C160', title: '微信支付' },
  { code: 2, icon: 'wallet', color: '#1677FF', title: '支付宝支付' },
];

/** The wallet that a code of `walletWays` stands for. */
export const walletOf = (code: number) => (code === 2 ? 'alipay' : 'wechat');

interface PayWayRowsProps {
  ways?: PayWayRow[];
  value: number;
  onChange: (code: number) => void;
}

/** The ways to pay, one below the other; one of them is chosen. */
export const PayWayRows = ({ ways = walletWays, value, onChange }: PayWayRowsProps) => (
  <View accessibilityRole="radiogroup">
    {ways.map(({ code, icon, color, title, note, cost, isOff, link }) => (
      <Touch
        key={code}
        accessibilityRole="radio"
        aria-checked={code === value}
        style={styles.row}
        onPress={() => onChange(code)}
      >
        <View style={[styles.icon, { backgroundColor: isOff ? colors.hint : color }]}>
          <Picture name={icon} size={30} color={colors.inverse} />
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={[styles.title, isOff && styles.off]}>
            {title}
          </Text>
          {note && <Text style={styles.note}>{note}</Text>}
        </View>
        {cost && <Text style={styles.cost}>{cost}</Text>}
        {link}
        <CheckMark isChecked={code === value} />
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: scaleSizeW(96), gap: scaleSizeW(20) },
  icon: {
    width: scaleSizeW(48),
    height: scaleSizeW(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(12),
  },
  texts: { flex: 1, gap: scaleSizeW(4) },
  title: textStyles.value,
  off: { color: colors.caption },
  note: textStyles.caption,
  cost: { color: colors.price, fontSize: scaleSizeW(26) },
});
