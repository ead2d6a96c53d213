/*
 * Draws the card of the photo service: title and price, a promise, three steps joined by lines,
 * and the button that starts it. It keeps no state; the button only calls `onStart`, and what
 * follows is up to the owner.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { colors } from '@/ui/theme';
import type { Prices } from '../rules';
import { ServicePrice } from './ServicePrice';

/**
 * Shown from left to right in this order. The texts serve as keys, so they must differ.
 */
const steps: [icon: IconName, text: string][] = [
  ['search', '选择款式'],
  ['camera', '按提示拍照'],
  ['shield-check', '查看结果'],
];

interface ImageServiceProps {
  /**
   * While it is undefined the title stands alone, and the rest of the card, the button included,
   * works as usual.
   */
  price?: Prices['image'];
  /**
   * Set after the price is spread, so it wins over a field of the same name in `price`.
   */
  isMember?: boolean;
  onStart: () => void;
}

/** The authentication by photos, which most users come for. */
export const ImageService = ({ price, isMember, onStart }: ImageServiceProps) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text style={styles.title}>图片鉴定</Text>
      {price && <ServicePrice {...price} isMember={isMember} />}
    </View>
    <Text style={styles.text}>不用寄出物品，拍照上传，最快10分钟出结果</Text>
    <View style={styles.steps}>
      {steps.map(([icon, text], index) => (
        <View key={text} style={styles.step}>
          {index > 0 && <View style={styles.line} />}
          <View style={styles.icon}>
            <Icon name={icon} size={40} color={colors.accent} />
          </View>
          <Text style={styles.caption}>{text}</Text>
        </View>
      ))}
    </View>
    <MainButton title="立即鉴定" onPress={onStart} />
  </View>
);

/**
 * The line's numbers follow from the icon's. Its top is 39 because half of the 80 unit icon less
 * half of the 2 unit line is 40 - 1. It runs from -43 to 43, so its middle lies on the border
 * between two equal steps; the first step has no line, as nothing stands before it.
 */
const styles = StyleSheet.create({
  card: { padding: scaleSizeW(32), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { color: colors.text, fontSize: scaleSizeW(36), fontWeight: 'bold' },
  text: { marginTop: scaleSizeW(12), color: colors.caption, fontSize: scaleSizeW(26) },
  steps: { flexDirection: 'row', marginVertical: scaleSizeW(32) },
  step: { flex: 1, alignItems: 'center', gap: scaleSizeW(12) },
  // The line leads from the icon before to this one.
  line: {
    position: 'absolute',
    top: scaleSizeW(39),
    left: scaleSizeW(-43),
    width: scaleSizeW(86),
    height: scaleSizeW(2),
    backgroundColor: '#C9E3FF',
  },
  icon: {
    width: scaleSizeW(80),
    height: scaleSizeW(80),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(40),
    backgroundColor: colors.accentSoft,
  },
  caption: { color: colors.body, fontSize: scaleSizeW(24) },
});
