import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { colors } from '@/ui/theme';
import { type FavorableComments, ShopFavorableCommentContent } from '../shared/ShopFavorableCommentContent';
import { UserGradeContent } from '../shared/UserGradeContent';

export interface ShopShareCardProps extends FavorableComments {
  communityInfo?: { fans_count?: number } | null;
  shopInfo?: { name?: string; avatar?: string; goods_num?: number } | null;
}

/** The picture on the card of a shared shop, five to four; its owner draws it off the screen and captures it. */
export function ShopShareCardContent({ communityInfo, shopInfo, ...reviews }: ShopShareCardProps) {
  const figures = [
    ['在售商品', shopInfo?.goods_num],
    ['粉丝', communityInfo?.fans_count],
    ['好评', reviews.favorableCommentTotal ?? 0],
  ] as const;
  return (
    <LinearGradient colors={['#0E2350', '#2A5CAB']} style={styles.card}>
      <View style={styles.shop}>
        <ImagePre url={shopInfo?.avatar} style={styles.avatar} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {shopInfo?.name}
          </Text>
          <UserGradeContent num={shopInfo?.goods_num ?? 0} />
        </View>
      </View>
      <View style={styles.figures}>
        {figures.map(
          ([label, count]) =>
            count !== undefined && (
              <View key={label} style={styles.figure}>
                <Text style={styles.name}>{count}</Text>
                <Text style={styles.label}>{label}</Text>
              </View>
            ),
        )}
      </View>
      <ShopFavorableCommentContent {...reviews} boolShopList />
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: { width: scaleSizeW(700), height: scaleSizeW(560), padding: scaleSizeW(40), justifyContent: 'space-around' },
  shop: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(28) },
  avatar: { width: scaleSizeW(140), height: scaleSizeW(140), borderRadius: scaleSizeW(70) },
  texts: { flex: 1, gap: scaleSizeW(14) },
  name: { color: colors.inverse, fontSize: scaleSizeW(46), fontWeight: 'bold' },
  figures: { flexDirection: 'row' },
  figure: { flex: 1, alignItems: 'center' },
  label: { color: 'rgba(255,255,255,0.75)', fontSize: scaleSizeW(26) },
});
