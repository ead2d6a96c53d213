import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';

const blackGold = { name: '黑金店铺', from: 500, ground: ['#45403A', '#15130F'], ink: '#F5D99B' } as const;

/** From the lowest on; `from` is the number of goods that a shop needs. */
export const shopLevels = [
  { name: '青铜店铺', from: 0, ground: ['#F3DCCB', '#DDB294'], ink: '#7A4420' },
  { name: '白银店铺', from: 30, ground: ['#EEF2F8', '#C6D0DF'], ink: '#47566F' },
  { name: '黄金店铺', from: 100, ground: ['#FFEFC2', '#F5C862'], ink: '#7A4E00' },
  { name: '铂金店铺', from: 300, ground: ['#E4E9FF', '#AEBBF5'], ink: '#34428F' },
  blackGold,
] as const;

interface UserGradeProps {
  /** How many goods the shop has. */
  num?: number;
  /** Black gold, whatever the count. */
  boolBlack?: boolean;
  /** In design units. */
  width?: number;
  height?: number;
}

function Badge({ num = 0, boolBlack, width, height, scale }: UserGradeProps & { scale: number }) {
  const level = boolBlack ? blackGold : (shopLevels.findLast(({ from }) => num >= from) ?? shopLevels[0]);
  const isTop = level === blackGold;
  const across = width || (isTop ? 206 : 158) * scale;
  const down = height || (isTop ? 62 : 40) * scale;
  const type = Math.min(across / 6.7, down * 0.64);
  return (
    <LinearGradient
      colors={level.ground}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={[styles.badge, { width: scaleSizeW(across), height: scaleSizeW(down), gap: scaleSizeW(type / 4) }]}
    >
      <Icon name={isTop ? 'crown' : 'gem'} size={type} color={level.ink} strokeWidth={2.4} />
      <Text
        numberOfLines={1}
        allowFontScaling={false}
        style={{ color: level.ink, fontSize: scaleSizeW(type), fontWeight: 'bold' }}
      >
        {level.name}
      </Text>
    </LinearGradient>
  );
}

/** The badge of a shop's level, which follows the number of its goods. */
export const UserGradeContent = (props: UserGradeProps) => <Badge {...props} scale={1} />;

/** The same in two thirds of the size. */
export const UserGradeContentNew = (props: UserGradeProps) => <Badge {...props} scale={2 / 3} />;

const styles = StyleSheet.create({
  badge: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', borderRadius: scaleSizeW(40) },
});
