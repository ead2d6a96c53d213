import { StyleSheet, Text, View } from 'react-native';
import { frontOf } from '@/core/api';
import { AppConfig } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { PagedList } from '@/ui/list/PagedList';
import type { Pager } from '@/ui/list/pager';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import type { SpuChoice } from '../types';

export type SpuRow = Omit<SpuChoice, 'price'>;

const unknown = { id: 0, name: '未知' };

/** Ends every result, for who hasn't found their goods item in it. */
export const unknownSpuEntry = {
  id: 1,
  title: '',
  media: { official_positive_images: `${AppConfig.cdnUrl}background/defaultImg.png` },
  brand: { ...unknown, name: 'unknown/未知' },
  series: unknown,
  material: unknown,
  official_price: '0',
  official_size: '其他',
  length: '--',
  width: '--',
  height: '--',
};

/** Styles of the catalogue, two in a row. */
export const SpuList = ({ pager, onChoose }: { pager: Pager<SpuRow>; onChoose?: (row: SpuRow) => void }) => (
  <PagedList
    recycles
    pager={pager}
    numColumns={2}
    footer={null}
    contentContainerStyle={styles.grid}
    renderItem={({ item }) => (
      <Touch
        label={item === unknownSpuEntry ? '未知款式' : undefined}
        disabled={!onChoose}
        style={styles.card}
        onPress={() => onChoose?.(item)}
      >
        {item === unknownSpuEntry ? (
          <View style={[styles.picture, styles.unknown]}>
            <Icon name="package-search" size={96} color={colors.hint} strokeWidth={1.4} />
            <Text style={textStyles.caption}>未知款式</Text>
          </View>
        ) : (
          <ImagePre key={item.id} url={frontOf(item)} style={styles.picture} />
        )}
        <Text numberOfLines={3} style={styles.title}>
          {item.title}
        </Text>
        {item.official_price ? (
          <Price fen={item.official_price} />
        ) : (
          <Text style={textStyles.caption}>暂无官方售价</Text>
        )}
      </Touch>
    )}
  />
);

const styles = StyleSheet.create({
  grid: { padding: scaleSizeW(9) },
  card: {
    height: scaleSizeW(510),
    margin: scaleSizeW(7),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  picture: { width: '100%', height: scaleSizeW(290), borderRadius: scaleSizeW(12) },
  unknown: { alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(12), backgroundColor: colors.field },
  title: {
    ...textStyles.label,
    flex: 1,
    marginTop: scaleSizeW(16),
    fontSize: scaleSizeW(26),
    lineHeight: scaleSizeW(36),
  },
});
