import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { filterBankName, filterBankNo } from '@/core/format/text';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { colors, textStyles } from '@/ui/theme';
import { isMain } from './shared/rules';
import type { BankCard } from './types';

const grounds = { main: ['#0274F0', '#3FB0FF'], other: ['#44506E', '#7682A0'] } as const;

export function BankCardFace({ card }: { card: BankCard }) {
  const ground = grounds[isMain(card) ? 'main' : 'other'];
  return (
    <LinearGradient colors={ground} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.face}>
      <View style={styles.icon}>
        <Icon name="landmark" color={ground[0]} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {filterBankName(card.bankName)}
        </Text>
        <View style={styles.line}>
          <Text style={styles.kind}>储蓄卡</Text>
          <Text style={styles.name}>{filterBankNo(card.primaryAccount)}</Text>
        </View>
      </View>
      {isMain(card) && (
        <View style={styles.badge}>
          <Text style={styles.kind}>主卡</Text>
        </View>
      )}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  face: {
    overflow: 'hidden',
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(24),
    height: scaleSizeW(180),
    marginTop: scaleSizeW(20),
    marginHorizontal: scaleSizeW(28),
    paddingHorizontal: scaleSizeW(32),
    borderRadius: scaleSizeW(20),
  },
  icon: { padding: scaleSizeW(20), borderRadius: scaleSizeW(40), backgroundColor: colors.card },
  texts: { flex: 1, gap: scaleSizeW(12) },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { ...textStyles.title, color: colors.inverse },
  kind: { ...textStyles.caption, color: colors.inverse },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingVertical: scaleSizeW(6),
    paddingHorizontal: scaleSizeW(22),
    borderBottomLeftRadius: scaleSizeW(20),
    backgroundColor: 'rgba(17, 26, 52, 0.25)',
  },
});
