import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import type { IdentifyOrderType, IdentPayType } from '../../types';
import type { Terms } from '../useTerms';
import { ChoiceCard } from './ChoiceCard';

interface PayCard {
  payway: IdentPayType;
  title: string;
  needed: number;
  unit: string;
  /** What the user has of it. */
  remaining?: number;
}

/** The cards that each kind of order offers; orders of the item itself list the wallets alone. */
function cardsOf(type: IdentifyOrderType, terms: Terms, isTraced: boolean): PayCard[] {
  const { price, cardneeded, cardnum, scoreneeded, scoreavailable } = terms;
  const title = type === 4 ? '估价卡' : '鉴定卡';
  const card: PayCard = { payway: 3, title, needed: cardneeded, unit: '张', remaining: cardnum };
  if (type === 4) return [card];
  const points: PayCard = { payway: 4, title: '积分', needed: scoreneeded, unit: '积分', remaining: scoreavailable };
  if (type !== 0) return [card, points];
  const online: PayCard = { payway: 1, title: '在线支付', needed: price / 100, unit: '元' };
  const listingTag: PayCard = { payway: 8, title: 'Quor挂牌', needed: 1, unit: '张' };
  return [online, card, points, ...(isTraced ? [listingTag] : [])];
}

const icons: Partial<Record<IdentPayType, IconName>> = { 1: 'wallet', 3: 'credit-card', 6: 'credit-card' };

interface PayCardsProps {
  type: IdentifyOrderType;
  terms: Terms;
  /** A listing tag comes with items that are traced by their code. */
  isTraced: boolean;
  payway: IdentPayType;
  onChange: (payway: IdentPayType) => void;
}

/** The ways to pay beside each other; cards and points can only be chosen when there are enough of them. */
export const PayCards = ({ type, terms, isTraced, payway, onChange }: PayCardsProps) => (
  <View accessibilityRole="radiogroup" style={styles.cards}>
    {cardsOf(type, terms, isTraced).map(({ payway: own, title, needed, unit, remaining }) => {
      const isShort = remaining !== undefined && needed > remaining;
      return (
        <ChoiceCard key={own} height={132} isSelected={own === payway} disabled={isShort} onPress={() => onChange(own)}>
          <View style={styles.head}>
            <Icon name={icons[own] ?? 'coins'} size={28} color="#028BFE" />
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
          </View>
          <Text numberOfLines={1} style={styles.remaining}>
            {remaining !== undefined && `剩余${remaining}${isShort ? '(不足支付)' : ''}`}
          </Text>
          <Text style={styles.needed}>
            {needed}
            {unit}
          </Text>
        </ChoiceCard>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16) },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  title: { flex: 1, color: '#111A34', fontSize: scaleSizeW(26), fontWeight: 'bold' },
  remaining: { minHeight: scaleSizeW(28), color: '#858B9C', fontSize: scaleSizeW(20) },
  needed: { color: '#FF4A50', fontSize: scaleSizeW(24), fontWeight: '600' },
});
