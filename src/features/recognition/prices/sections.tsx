import type { ReactNode } from 'react';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { frontOf } from '@/core/api';
import { getLevel } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { RecommandEntryView } from '@/features/identifyOrders/shared/RecommandEntryView';
import { Icon, type IconName } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import type { PlatformItem, PriceRow } from '../types';

export const StyleCard = ({ item, children }: { item: PlatformItem; children?: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.row}>
      <ImagePre key={item.id} url={frontOf(item)} style={styles.front} />
      <View style={styles.texts}>
        <Text numberOfLines={3} style={textStyles.title}>
          {item.title}
        </Text>
        <Text style={textStyles.caption}>
          官方公价 <Price fen={item.official_price || undefined} kind="plain" size={28} />
        </Text>
      </View>
    </View>
    {children}
  </View>
);

/** What the school recommends about a style. */
export const RecommendList = ({ item }: { item: PlatformItem }) => (
  <RecommandEntryView
    key={item.id}
    category_id={item.category_id}
    brand_id={item.brand_id}
    series_id={item.p_series_id}
    shape_id={item.series_id}
    suggest_type={1}
  />
);

const sourceIcons: Record<number, IconName> = { 1: 'store', 2: 'globe', 103: 'gavel', 104: 'gavel' };

interface PriceRowsProps {
  title: string;
  rows?: PriceRow[];
  /** The line under the grade. */
  noteOf: (row: PriceRow) => string;
}

/** Price records, each with its picture, which a tap shows large. */
export function PriceRows({ title, rows = [], noteOf }: PriceRowsProps) {
  const [shown, setShown] = useState<number>();
  return (
    <View style={styles.card}>
      <SectionTitle title={title} />
      {rows.length === 0 && <Text style={textStyles.caption}>暂无数据</Text>}
      {rows.map((row, place) => (
        <View key={row.id} style={styles.row}>
          <Touch label="查看图片" onPress={() => setShown(place)}>
            <ImagePre url={row.goods_pic} style={styles.picture} />
          </Touch>
          <View style={styles.texts}>
            <Text style={textStyles.value}>{getLevel(row.degree)}</Text>
            <Text style={textStyles.caption}>{noteOf(row)}</Text>
          </View>
          <View style={styles.end}>
            <Price fen={row.price} />
            <View style={styles.source}>
              <Icon name={sourceIcons[row.origin ?? 0] ?? 'badge-check'} size={26} color={colors.caption} />
              <Text style={textStyles.caption}>零售行情价</Text>
            </View>
          </View>
        </View>
      ))}
      {shown !== undefined && (
        <PreviewImg
          visible
          previewImgs={rows.map(({ goods_pic = '' }) => ({ url: goods_pic }))}
          showIndex={shown}
          handleClose={() => setShown(undefined)}
        />
      )}
    </View>
  );
}

export const buttonRow = { flexDirection: 'row', gap: scaleSizeW(20) } as const;

/** A card of a row that scrolls sideways. */
export const choiceCard = {
  gap: scaleSizeW(6),
  padding: scaleSizeW(12),
  borderWidth: scaleSizeW(2),
  borderColor: colors.field,
  borderRadius: scaleSizeW(16),
  backgroundColor: colors.field,
} as const;

export const chosenCard = { borderColor: colors.accent, backgroundColor: colors.accentSoft } as const;

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(24) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  front: { width: scaleSizeW(200), height: scaleSizeW(200), borderRadius: scaleSizeW(12) },
  picture: { width: scaleSizeW(100), height: scaleSizeW(100), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, gap: scaleSizeW(10) },
  end: { alignItems: 'flex-end', gap: scaleSizeW(6) },
  source: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6) },
});
