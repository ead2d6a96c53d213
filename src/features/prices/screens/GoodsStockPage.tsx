/*
 * Pages through the brands of one category and turns each tap into a search with filters. The
 * category comes from the route and goes along with each search. The same pager feeds both the
 * brand cards and the first tiles of the header, so the header waits for the first rows. Where a
 * choice needs a further list, the picker page is opened with a call back that starts the search.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { brandName, type CatalogueEntry } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { card, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { TextScrollView } from '@/ui/tabs/TextScrollView';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getAiBrands, getAiCategories } from '../api';
import { smallText, square } from '../cards/styles';
import { entriesOf, isListed } from '../photo/library';
import type { CheckPriceNewSearchParams, LibraryBrand } from '../types';

/** Clothes and accessories aren't sorted into series. */
const withoutSeries: number[] = [categoryIds.clothes, categoryIds.accessories];

/**
 * Cuts an entry down to what the search needs, so that logos and nested lists don't travel in the
 * route parameters.
 */
const named = ({ id, name }: CatalogueEntry) => ({ id, name });

/** The brands of a category with their series; each leads into the filtered search. */
export default function GoodsStockPage({ route }: ScreenProps<'GoodsStockPage'>) {
  // A missing, zero or non-numeric id becomes bags. The name falls back on its own, so a caller
  // that passes an id has to pass the matching name as well.
  const category = {
    id: Number(route.params?.categoryId) || categoryIds.bags,
    name: route.params?.categoryName ?? '箱包',
  };
  const page = usePage();
  // The category id is part of each request, and isListed decides which of the returned brands
  // become rows.
  const pager = usePager<LibraryBrand>({
    ask: (paging) => getAiBrands({ ...paging, category_id: category.id, with_series: 1, with_child_category_id: 1 }),
    keep: isListed,
    failed: 'stop',
    spinner: { first: true },
  });
  // Up to four child categories for the header. Watches ask for none and show more brands there
  // instead.
  const categoryList = useRecord({
    ask:
      category.id === categoryIds.watches
        ? undefined
        : () => getAiCategories({ parent_id: category.id, page: 1, per_page: 4 }),
    isQuiet: true,
  }).data?.data;

  // The filters are spread after the category, so a filter named category would replace it.
  const search = (filters: CheckPriceNewSearchParams) =>
    skipPage(page, 'CheckPriceNewSearch', { category, ...filters });
  // The picker closes itself after its call back.
  const searchSoon = (filters: CheckPriceNewSearchParams) =>
    setTimeout(() => openPage(page, 'CheckPriceNewSearch', { category, ...filters }), 200);
  // Picks from all brands of the category, not only those already paged in. The call back ignores
  // its first argument and passes on the brand alone.
  const pickBrand = () =>
    skipPage(page, 'selectGoodsCat', {
      type: 4,
      c_id: category.id,
      callBack: (_: 4, brand: CatalogueEntry) => searchSoon({ brand: named(brand) }),
    });
  // Leads to the search in one step or two. Clothes and accessories go straight there with the
  // brand; for other categories a series of that brand is picked first, and the call back joins
  // the two.
  function showAll(brand: CatalogueEntry) {
    if (withoutSeries.includes(category.id)) return search({ brand });
    const callBack = (_: 5, series: CatalogueEntry) => searchSoon({ brand, p_series: named(series) });
    skipPage(page, 'selectGoodsCat', { type: 5, c_id: category.id, id: brand.id, callBack });
  }

  // Draws one brand with a sideways strip of its entries. The strip mixes two kinds: type 1 is
  // searched as p_series, the rest as child_category. The key joins type and id because a series
  // and a child category could have the same number. An entry without a series picture, or with an
  // empty one, shows its logo.
  function drawBrand(item: LibraryBrand) {
    const { childList, countTotal } = entriesOf(item);
    const brand = named(item);
    return (
      <View style={styles.card}>
        <View style={styles.brand}>
          <ImagePre key={item.id} url={item.logo} style={styles.logo} />
          <View style={styles.names}>
            <SectionTitle title={item.name} more="查看全部" onMore={() => showAll(brand)} />
            <Text style={textStyles.caption}>共{countTotal}个系列</Text>
          </View>
        </View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false}>
          {childList.map((entry) => (
            <Touch
              key={`${entry.type} ${entry.id}`}
              style={styles.entry}
              onPress={() => search({ brand, [entry.type === 1 ? 'p_series' : 'child_category']: named(entry) })}
            >
              <ImagePre url={entry.series || entry.logo} style={square(108)} />
              <Text numberOfLines={2} style={styles.name}>
                {entry.name}
              </Text>
              {entry.other_name ? (
                <TextScrollView text={entry.other_name} style={styles.other} textStyle={smallText} />
              ) : null}
            </Touch>
          ))}
        </ScrollView>
      </View>
    );
  }

  // The header is left out while there are no rows, so an empty category shows neither heading.
  // Its tiles are the first rows of the pager, which appear again as cards below: eight for
  // watches, otherwise four, followed by up to four child categories.
  return (
    <PageFrame title={`${category.name}商品库`}>
      <PagedList
        pager={pager}
        renderItem={({ item }) => drawBrand(item)}
        ListHeaderComponent={
          pager.rows.length > 0 ? (
            <>
              <View style={styles.card}>
                <SectionTitle title="热门搜索" more="查看全部" onMore={pickBrand} />
                <View style={styles.grid}>
                  {pager.rows.slice(0, category.id === categoryIds.watches ? 8 : 4).map((brand) => (
                    <HotTile
                      key={brand.id}
                      name={brandName(brand)}
                      logo={brand.logo}
                      onPress={() => search({ brand: named(brand) })}
                    />
                  ))}
                  {categoryList?.slice(0, 4).map((kind) => (
                    <HotTile
                      key={`kind ${kind.id}`}
                      name={kind.name}
                      logo={kind.logo}
                      onPress={() => search({ child_category: named(kind) })}
                    />
                  ))}
                </View>
              </View>
              <SectionTitle title="热门系列" style={styles.heading} />
            </>
          ) : null
        }
      />
    </PageFrame>
  );
}

/**
 * One tile for brands and child categories alike; the caller decides which filter a tap sets.
 */
const HotTile = ({ name, logo, onPress }: { name?: string; logo?: string; onPress: () => void }) => (
  <Touch style={styles.tile} onPress={onPress}>
    <ImagePre url={logo} style={styles.logo} />
    <Text numberOfLines={2} style={styles.name}>
      {name}
    </Text>
  </Touch>
);

/**
 * A tile takes a quarter of the width, so four make a row and the usual eight fill two. The
 * vertical gap is set by rowGap alone, as a horizontal gap would push the fourth tile onto the
 * next line.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(24) },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(24) },
  tile: { width: '25%', alignItems: 'center', gap: scaleSizeW(8) },
  heading: { marginTop: scaleSizeW(32), marginHorizontal: scaleSizeW(32) },
  brand: { ...row, gap: scaleSizeW(20) },
  logo: { ...square(88, 44), borderWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  names: { flex: 1 },
  entry: { width: scaleSizeW(130), alignItems: 'center', gap: scaleSizeW(6) },
  name: { ...textStyles.value, fontSize: scaleSizeW(24), textAlign: 'center' },
  other: { width: scaleSizeW(108) },
});
