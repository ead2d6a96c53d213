/*
 * Loads the brand list once and shows it grouped by letter, with tabs that switch between two
 * looks of the same index. Both looks share the loaded brands; they differ in the measurements
 * passed to the list and in whether the block of popular brands is given.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type CatalogueBrand, getBrandListAction } from '@/core/api';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { LetterIndexList } from '@/erp/common/LetterIndexList';
import { TabView2 } from '@/erp/common/list/TabView';
import { ImagePre } from '@/ui/image/ImagePre';
import { colors, textStyles } from '@/ui/theme';

/**
 * Spread into the list when look is 0. The heights describe rows and blocks drawn here, so they
 * should change together with the styles below.
 */
const round = { headerHeight: scaleSizeW(78), rowHeight: scaleSizeW(96), hotHeight: scaleSizeW(254), highlight: true };
const plain = { headerHeight: 22, rowHeight: 50 };

/** The brands by letter, in both looks of the index. */
export function ErpIndexTest() {
  const [brands, setBrands] = useState<CatalogueBrand[]>([]);
  const [look, setLook] = useState(0);
  // The empty dependency list makes this run once per mount. When no data comes back, brands
  // becomes an empty list and the page still renders.
  useAsyncEffect(async () => {
    setBrands((await dataOf(getBrandListAction({ page: 1, per_page: 999 })))?.data ?? []);
  }, []);
  // Takes the first five brands as they arrive, so it has a title but no logos until the list has
  // loaded.
  const hot = (
    <View style={styles.hot}>
      <Text style={styles.title}>热门品牌</Text>
      <View style={styles.logos}>
        {brands.slice(0, 5).map(({ id, logo }) => (
          <ImagePre key={id} url={logo} style={styles.large} />
        ))}
      </View>
    </View>
  );
  // Using look as key remounts the list on a switch, so nothing it remembers from one set of
  // heights carries over to the other.
  return (
    <>
      <TabView2 tabs={['圆点索引', '蓝字索引']} tabIndex={look} onTap={setLook} />
      <LetterIndexList
        key={look}
        rows={brands}
        letterOf={({ pinyin }) => pinyin}
        renderRow={({ logo, name }) => (
          <View style={styles.row}>
            <ImagePre url={logo} style={styles.logo} />
            <Text style={styles.name}>{name}</Text>
          </View>
        )}
        onPress={({ name }) => ToastBox.show(name)}
        {...(look === 0 ? round : plain)}
        hot={look === 0 && hot}
      />
    </>
  );
}

const styles = StyleSheet.create({
  hot: { flex: 1, marginBottom: scaleSizeW(16), padding: scaleSizeW(24), backgroundColor: colors.card },
  title: { ...textStyles.title, marginBottom: scaleSizeW(24) },
  logos: { flexDirection: 'row', justifyContent: 'space-between' },
  large: { width: scaleSizeW(126), height: scaleSizeW(126), borderRadius: scaleSizeW(12) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  logo: { width: scaleSizeW(64), height: scaleSizeW(64), borderRadius: scaleSizeW(8) },
  name: textStyles.label,
});
