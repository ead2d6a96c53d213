import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { Present } from './types';

interface CourseGoodsProps {
  image?: string;
  /** The label on the picture. */
  kind: string;
  name?: string;
  text?: string;
  /** In fen. */
  price?: number;
  isPresent?: boolean;
  /** Stand in the place of the price. */
  children?: ReactNode;
}

/** A course with its cover, as checkouts, orders and subscriptions show it. */
export const CourseGoods = ({ image, kind, name, text, price, isPresent, children }: CourseGoodsProps) => (
  <View style={[styles.row, isPresent && styles.present]}>
    <View style={[styles.cover, isPresent && styles.smallCover]}>
      <ImagePre key={image} url={image} style={styles.picture} />
      <Text style={styles.kind}>{kind}</Text>
    </View>
    <View style={styles.texts}>
      <View style={styles.names}>
        <Text numberOfLines={text || isPresent ? 1 : 2} style={[textStyles.value, !isPresent && styles.bold]}>
          {name}
        </Text>
        {text ? (
          <Text numberOfLines={2} style={textStyles.caption}>
            {text}
          </Text>
        ) : null}
      </View>
      {price === undefined ? (
        children
      ) : (
        <View style={styles.price}>
          {isPresent && <Tag text="赠品" tone="danger" />}
          <Price fen={price} size={isPresent ? 26 : 32} kind={isPresent ? 'struck' : 'main'} />
          <Text style={styles.count}>x1</Text>
        </View>
      )}
    </View>
  </View>
);

/** What comes with a course. */
export const Presents = ({ presents }: { presents?: Present[] }) =>
  presents?.map(({ type, cover_img_url, name, price }, index) => (
    <CourseGoods
      key={index}
      isPresent
      image={cover_img_url}
      kind={type === 1 ? '实物' : '内容'}
      name={name}
      price={price ?? 0}
    />
  ));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(20) },
  present: { padding: scaleSizeW(16), borderRadius: scaleSizeW(16), backgroundColor: colors.field },
  cover: {
    width: scaleSizeW(220),
    height: scaleSizeW(166),
    overflow: 'hidden',
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  smallCover: { width: scaleSizeW(144), height: scaleSizeW(108) },
  picture: { width: '100%', height: '100%' },
  kind: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingVertical: scaleSizeW(2),
    paddingHorizontal: scaleSizeW(10),
    borderTopLeftRadius: scaleSizeW(12),
    backgroundColor: 'rgba(0,0,0,0.5)',
    color: colors.inverse,
    fontSize: scaleSizeW(22),
  },
  texts: { flex: 1, justifyContent: 'space-between' },
  names: { gap: scaleSizeW(6) },
  bold: { fontWeight: 'bold' },
  price: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  count: { ...textStyles.caption, marginLeft: 'auto' },
});
