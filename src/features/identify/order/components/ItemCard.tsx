/*
 * Lays out a picture beside up to three rows of text: the brand, the series, and a row with two
 * tags and the price. What it shows comes in through the props; it keeps no state and takes no
 * taps.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';

/**
 * Nothing is required. The brand and both tags are handed on even when undefined, while the series
 * and the price are left out when empty or 0. Those two tests are wrapped in Boolean because a
 * bare 0 in front of && would itself become a child of the View, and React Native allows text only
 * inside a Text.
 */
interface ItemCardProps {
  image?: string;
  brand?: string;
  series?: string;
  category?: string;
  service?: string;
  /** In fen. */
  price?: number;
}

/** The item that an order is about, and what is done with it. */
export const ItemCard = ({ image, brand, series, category, service, price }: ItemCardProps) => (
  <View style={styles.card}>
    <ImagePre url={image} resizeMode="contain" style={styles.picture} />
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.brand}>
        {brand}
      </Text>
      {Boolean(series) && (
        <Text numberOfLines={1} style={styles.series}>
          {series}
        </Text>
      )}
      <View style={styles.tags}>
        <Tag text={category} tone="grey" />
        <Tag text={service} tone="grey" />
        {Boolean(price) && <Price fen={price} style={styles.price} />}
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: scaleSizeW(24),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  picture: {
    width: scaleSizeW(160),
    height: scaleSizeW(160),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.page,
  },
  texts: { flex: 1, justifyContent: 'center', gap: scaleSizeW(10) },
  brand: { ...textStyles.title, lineHeight: scaleSizeW(42) },
  series: { color: colors.body, fontSize: scaleSizeW(26) },
  tags: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  price: { flex: 1, textAlign: 'right' },
});
