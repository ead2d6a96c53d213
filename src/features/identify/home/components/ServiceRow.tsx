/*
 * Draws a tappable row for one service, with a tinted icon, a title, a description and optionally
 * the time it takes. At the end of the title stands the price or, without one, a chevron. The
 * whole row is a single target for `onPress`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { type PriceProps, ServicePrice } from './ServicePrice';

interface ServiceRowProps {
  icon: IconName;
  /**
   * Must be a hex colour of six digits, since "1A" is appended as its opacity for the icon's
   * background: #7A5AF8 becomes #7A5AF81A, where 1A is 26 of 255, about a tenth. A named or rgb
   * colour would make an invalid value.
   */
  color: string;
  title: string;
  /** What is done with the item. */
  text: string;
  /** What it takes. */
  time?: string;
  price?: PriceProps;
  /**
   * Applies unless `price` carries an `isMember` of its own, because the price is spread after it.
   */
  isMember?: boolean;
  onPress: () => void;
}

/** One more kind of authentication; a tap leads into it. */
export const ServiceRow = ({ icon, color, title, text, time, price, isMember, onPress }: ServiceRowProps) => (
  <Touch style={styles.row} onPress={onPress}>
    <View style={[styles.icon, { backgroundColor: `${color}1A` }]}>
      <Icon name={icon} size={44} color={color} />
    </View>
    <View style={styles.texts}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {price ? (
          <ServicePrice isMember={isMember} {...price} />
        ) : (
          <Icon name="chevron-right" size={32} color={colors.caption} />
        )}
      </View>
      <Text style={styles.text}>{text}</Text>
      {time && <Text style={styles.time}>{time}</Text>}
    </View>
  </Touch>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: scaleSizeW(24),
    padding: scaleSizeW(28),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  icon: {
    width: scaleSizeW(88),
    height: scaleSizeW(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(20),
  },
  texts: { flex: 1, gap: scaleSizeW(8) },
  head: { minHeight: scaleSizeW(44), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { color: colors.text, fontSize: scaleSizeW(30), fontWeight: 'bold' },
  text: { color: colors.body, fontSize: scaleSizeW(25), lineHeight: scaleSizeW(36) },
  time: textStyles.caption,
});
