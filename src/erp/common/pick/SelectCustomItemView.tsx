/*
 * Draws one customer as a tappable row: a round icon, then name and phone on one line and badges
 * below. The first badge takes its text from CustomerType, which is called here as a plain
 * function and returns a string; the second appears only when the customer has a shop id. The row
 * keeps no state and passes a tap straight to its caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { Customer } from '../api';
import { blockCard } from '../form/blockCard';

/**
 * Type 0 reads 未知 except for the customer with id 1, whom CustomerType names 客户 before it looks
 * here. A type outside 0 to 3 gives undefined, so its badge gets no text.
 */
const types: Record<number, string> = { 0: '未知', 1: '同行', 2: '散客', 3: '会员' };

/** What kind of customer it is. */
export const CustomerType = ({ id, type }: Pick<Customer, 'id' | 'type'>) =>
  id === 1 && type === 0 ? '客户' : types[type];

/** A customer in a picker. */
export const SelectCustomItemView = ({ item, onTapDetail }: { item: Customer; onTapDetail: () => void }) => (
  <Touch style={styles.row} onPress={onTapDetail}>
    <View style={styles.head}>
      <Icon name="user-round" size={44} color={colors.accent} />
    </View>
    <View style={styles.texts}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {item.name}
        </Text>
        <Text style={styles.phone}>{item.phone}</Text>
      </View>
      <View style={styles.line}>
        {blockCard(CustomerType(item), colors.accentSoft, colors.accent)}
        {Boolean(item.customer_shop_id) && blockCard('寄卖客户', colors.warningSoft, colors.warning)}
      </View>
    </View>
  </Touch>
);

/**
 * head is a circle because its radius of 40 is half its side of 80. name may shrink and phone may
 * not, so a long name is cut before the phone number is.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: scaleSizeW(138),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(24),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
    backgroundColor: colors.card,
  },
  head: {
    width: scaleSizeW(80),
    height: scaleSizeW(80),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(40),
    backgroundColor: colors.accentSoft,
  },
  texts: { flex: 1, gap: scaleSizeW(12) },
  line: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1, marginRight: scaleSizeW(16), color: colors.text, fontSize: scaleSizeW(30), fontWeight: '500' },
  phone: { color: colors.caption, fontSize: scaleSizeW(26) },
});
