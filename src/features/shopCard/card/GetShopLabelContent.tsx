import { StyleSheet, Text, View } from 'react-native';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { ShopLabel } from '../types';

const blue = { color: colors.accent, tint: 'rgba(2, 139, 254, 0.1)' };
const green = { color: colors.success, tint: 'rgba(22, 191, 109, 0.1)' };

const looks: Record<string, { color: string; tint: string; icon?: IconName }> = {
  is_franchisee: { ...blue, icon: 'store' },
  is_merchant: { ...green, icon: 'shield-check' },
  is_real_people: { ...green, icon: 'id-card' },
  semester: { ...blue, icon: 'graduation-cap' },
  created_date_num: { ...green, icon: 'shield-check' },
};

interface GetShopLabelProps {
  labelList?: ShopLabel[] | null;
  /** White chips, for a tinted ground. */
  isMine?: boolean;
}

/** What is known of a shop, as at most two rows of chips. */
export const GetShopLabelContent = ({ labelList, isMine }: GetShopLabelProps) => (
  <View style={styles.labels}>
    {labelList?.map(({ type, name }) => {
      if (type === 'is_member') {
        return (
          <Touch key={type} label="会员" style={[styles.chip, styles.member]} onPress={() => goPage('OpenVip')}>
            <Text style={styles.vip}>VIP</Text>
          </Touch>
        );
      }
      const { color, tint, icon } = looks[type] ?? { ...blue, icon: undefined };
      return (
        <View key={`${type}${name}`} style={[styles.chip, { backgroundColor: isMine ? colors.card : tint }]}>
          {icon && <Icon name={icon} size={20} color={color} />}
          <Text style={[styles.name, { color }]}>{name}</Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  labels: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: scaleSizeW(14),
    maxHeight: scaleSizeW(90),
    overflow: 'hidden',
  },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(4),
    height: scaleSizeW(32),
    paddingHorizontal: scaleSizeW(10),
    borderRadius: scaleSizeW(6),
  },
  name: { fontSize: scaleSizeW(22) },
  member: { width: scaleSizeW(58), paddingHorizontal: 0, backgroundColor: '#3A3128' },
  vip: { color: '#F5D99B', fontSize: scaleSizeW(22), fontWeight: 'bold', fontStyle: 'italic' },
});
