import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { CatalogueBrand, CatalogueSeries } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { LetterIndexList } from '../LetterIndexList';
import type { ChosenBrand, ChosenSeries } from './routes';

export const initialOf = (name?: string | null) => name?.charAt(0).toUpperCase();

interface HotTilesProps<T> {
  title: string;
  rows: T[];
  pictureOf: (row: T) => string | undefined;
  onPress: (row: T) => void;
  /** The side of a tile, in design units. */
  side?: number;
  /** One row that scrolls sideways. */
  isStrip?: boolean;
  /** Said in the place of the tiles. */
  note?: string | false;
}

/** The best known entries of an index, as tiles above its groups. */
export function HotTiles<T extends { name: string }>(props: HotTilesProps<T>) {
  const { title, rows, pictureOf, onPress, side = 126, isStrip = false, note } = props;
  const size = { width: scaleSizeW(side), height: scaleSizeW(side) };
  const tiles = rows.map((row, index) => (
    <Touch key={`${index}-${row.name}`} label={row.name} onPress={() => onPress(row)}>
      <ImagePre url={pictureOf(row)} resizeMode="contain" style={[styles.tile, size]} />
    </Touch>
  ));
  return (
    <View style={styles.hot}>
      <Text style={styles.title}>{title}</Text>
      {note && <Text style={textStyles.caption}>{note}</Text>}
      {isStrip ? (
        <ScrollView
          horizontal
          keyboardShouldPersistTaps="handled"
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.strip}
        >
          {tiles}
        </ScrollView>
      ) : (
        <View style={styles.tiles}>{tiles}</View>
      )}
    </View>
  );
}

/** A line of an index: a logo, or `mark` in its place, and a name. */
export const LogoRow = ({ logo, mark, name }: { logo?: string; mark?: ReactNode; name: string }) => (
  <View style={styles.row}>
    {mark ?? <ImagePre key={logo} url={logo} resizeMode="contain" style={styles.logo} />}
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
  </View>
);

const groups = { highlight: true, headerHeight: scaleSizeW(78), rowHeight: scaleSizeW(96) };

interface BrandIndexListProps {
  brands: CatalogueBrand[];
  hotLine?: number;
  handleSelect: (brand: ChosenBrand) => void;
}

/** Brands by their first letter, the best known ones above. */
export function BrandIndexList({ brands, hotLine = 1, handleSelect }: BrandIndexListProps) {
  const lines = hotLine || 1;
  return (
    <LetterIndexList
      {...groups}
      rows={brands}
      letterOf={({ english_brand_name }) => initialOf(english_brand_name)}
      hotHeight={scaleSizeW(100 + 154 * lines)}
      hot={
        <HotTiles
          title="热门品牌"
          rows={brands.slice(0, Math.min(20, 5 * lines))}
          note={brands.length === 0 && '没有找到相关品牌'}
          pictureOf={({ logo }) => logo}
          onPress={handleSelect}
        />
      }
      renderRow={({ logo, name }) => <LogoRow logo={logo} name={name} />}
      onPress={({ id, name, logo, chinese_brand_name }) => handleSelect({ id, name, logo, chinese_brand_name })}
    />
  );
}

interface SeriesIndexListProps {
  series: CatalogueSeries[];
  handleSelect: (series: ChosenSeries) => void;
}

/** The series of a brand by their first letter. */
export const SeriesIndexList = ({ series, handleSelect }: SeriesIndexListProps) => (
  <LetterIndexList
    {...groups}
    rows={series}
    letterOf={({ name }) => initialOf(name)}
    hotHeight={scaleSizeW(254)}
    hot={
      <HotTiles
        title="热门系列"
        rows={series.slice(0, 5)}
        note={series.length === 0 && '没有找到相关系列'}
        pictureOf={(row) => row.series}
        onPress={handleSelect}
      />
    }
    renderRow={(row) => <LogoRow logo={row.series} name={`${row.name ?? ''} ${row.other_name ?? ''}`} />}
    onPress={({ id, name, other_name, series: logo }) => handleSelect({ id, name, other_name, logo })}
  />
);

const styles = StyleSheet.create({
  hot: { flex: 1, marginBottom: scaleSizeW(16), padding: scaleSizeW(20), backgroundColor: colors.card },
  title: { ...textStyles.title, marginBottom: scaleSizeW(20) },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(19) },
  strip: { gap: scaleSizeW(26) },
  tile: { overflow: 'hidden', borderWidth: 1, borderColor: colors.line, borderRadius: scaleSizeW(12) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  logo: { width: scaleSizeW(64), height: scaleSizeW(64), borderRadius: scaleSizeW(8) },
  name: { ...textStyles.label, flex: 1 },
});
