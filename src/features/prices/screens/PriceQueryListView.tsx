/*
 * Lists styles by keyword, category, condition and, for bags, by brand, series, material and
 * colour. The brands are loaded first; their arrival sets the starting brand and triggers the
 * first load of the list. After that, each change of a filter goes through refreshData, which
 * stores the selection, closes the open panel and reloads. The panels work on a draft of their own
 * and hand it back only on confirmation, while typing a keyword changes nothing until the search
 * is started.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { brandName, getBrandListAction, type PlatformItem } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { getLevel } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import type { Page, Reply } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { FilterButton } from '@/ui/form/FilterButton';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { Icon } from '@/ui/Icon';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Strip } from '@/ui/tabs/Strip';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Tag } from '@/ui/text/Tag';
import { colors } from '@/ui/theme';
import {
  getPriceQueryColorListData,
  getPriceQueryListData,
  getPriceQueryMaterialListData,
  getPriceQuerySerialListData,
} from '../api';
import { Amount } from '../cards/Amount';
import { StyleCard, StyleGrid } from '../cards/StyleCards';
import { smallText, spread } from '../cards/styles';
import { DownPanel, FilterTab } from '../filters/DownFilter';
import {
  filters,
  getSearchData,
  idOf,
  nameOf,
  onTapItem,
  type PriceFilterSelection,
  without,
} from '../filters/selection';
import { PictureTile } from '../legacy/PictureTile';
import { type Condition, PriceQueryFilter } from '../legacy/PriceQueryFilter';
import { usePhotoPath } from '../legacy/usePhotoPath';
import type { LibraryEntry } from '../types';

/** The one maker of bags whose year counts. */
const datedBrand = 259;

const realcategorylist = [
  { id: categoryIds.bags, title: '箱包' },
  { id: categoryIds.watches, title: '腕表' },
  { id: categoryIds.jewellery, title: '首饰' },
  { id: categoryIds.shoes, title: '鞋靴' },
];

/**
 * Gives the order of the filter tabs and the type Ratio. A name added here also needs a request in
 * sources below, or the types won't match.
 */
const filterratios = ['series', 'material', 'color'] as const;
type Ratio = (typeof filterratios)[number];

/** The older list of styles; bags can be narrowed by brand, series, material and colour. */
export default function PriceQueryListView({ route }: ScreenProps<'PriceQueryListView'>) {
  const brandid = route.params?.brandid;
  const page = usePage();
  // The camera button starts the photo path, and categoryView, drawn last on the page, belongs to
  // it.
  const { aiIdentificationAction, categoryView } = usePhotoPath({ replacesAlways: true });
  const [searchword, setSearchword] = useState('');
  const [category_id, setCategory] = useState<number>(categoryIds.bags);
  // The chosen entries under the name of each filter. It outlives a change of category: other
  // categories don't send it, and it applies again on return to bags.
  const [selection, setSelection] = useState<PriceFilterSelection>({});
  // Which filter panel is open; undefined when none is.
  const [ratio, setRatio] = useState<Ratio>();
  const [degree, setDegree] = useState<number>();
  const [showCondition, setShowCondition] = useState(false);
  const isBags = category_id === categoryIds.bags;

  // Nothing is asked for until the first reload, which comes from the brands' onLoaded.
  const pager = usePager<PlatformItem>({
    manual: true,
    end: 'never',
    distance: 0.5,
    spinner: { first: true, reload: true },
    // Reads the filters from the state of its render. Handlers set state and call reload at once,
    // so this relies on the pager using the function of the render that follows. For categories
    // other than bags the spread of false adds nothing.
    ask: (paging) =>
      getPriceQueryListData({
        ...paging,
        keyword: searchword.trim(),
        category_id,
        degree,
        ...(isBags && getSearchData(selection)),
      }),
  });
  // The one way to reload with changed filters. Without an argument it keeps the selection.
  // Clearing ratio matters when the category changes: the panel isn't tied to bags in the layout,
  // so it would otherwise stay open over another category.
  function refreshData(next = selection) {
    setSelection(next);
    setRatio(undefined);
    pager.reload();
  }
  /** A keyword goes through all brands, also past the one that was set when the list opened. */
  const search = () => {
    // A keyword of spaces alone counts as empty and keeps the chosen brand.
    Keyboard.dismiss();
    refreshData(searchword.trim() ? without(selection, 'brand') : selection);
  };
  // Serves both the category tabs, which pass the current degree along, and the condition sheet,
  // which can change both values.
  function applyCondition(condition: Condition) {
    setCategory(condition.category_id);
    setDegree(condition.degree);
    setShowCondition(false);
    refreshData();
  }
  // Asks for up to 1000 brands on one page, as the strip has no paging of its own.
  const brands = useRecord({
    ask: () => getBrandListAction({ category_id: categoryIds.bags, page: 1, per_page: 1000, is_unknown: 1 }),
    // brandName gets the entry without id and logo, and only id, name and logo are kept for the
    // tiles.
    read: ({ data }) => data?.map(({ id, logo, ...brand }) => ({ id, name: brandName(brand), logo })),
    blank: [],
    // A brandid from the route is turned into a number first, so '12' finds the brand with id 12.
    // One that isn't in the list gives an empty choice, not the first brand. With no brandid the
    // list opens on the first brand.
    onLoaded: (all) =>
      refreshData({ brand: brandid ? all.filter(({ id }) => id === Number(brandid)) : all.slice(0, 1) }),
  });
  const brand_id = idOf(selection, 'brand');

  // The degree here is that of the item and hides the page's filter of the same name. Bags show a
  // year only for datedBrand, other categories whenever there is one. The empty View keeps the
  // year as the second child when there is no degree. A price of 0 is shown as '-', like a missing
  // one.
  function drawCard(item: PlatformItem) {
    const { price, degree, year_code } = item.market_price ?? {};
    return (
      <StyleCard item={item} lines={2} onPress={() => skipPage(page, 'PriceQueryDetailView', { id: item.id })}>
        <View style={spread}>
          {degree ? <Tag text={getLevel(degree)} tone="grey" /> : <View />}
          <Text style={smallText}>{isBags && item.brand_id !== datedBrand ? '' : year_code?.name}</Text>
        </View>
        <Text style={smallText}>零售行情价 {price ? <Amount fen={price} /> : '-'}</Text>
      </StyleCard>
    );
  }

  // A tap on the open filter's tab closes it, a tap on another switches. The key on the panel
  // makes React build it anew for each filter, so no draft or option list carries over. The
  // condition sheet is mounted only while shown and therefore starts from the current values each
  // time.
  return (
    <PageFrame
      rightTitle="搜索"
      rightAction={search}
      titleView={
        <View style={styles.search}>
          <View style={CommonStyles.flex}>
            <InputSearchUi
              icon="search"
              placeholder="请输入关键词搜索"
              value={searchword}
              onChangeText={setSearchword}
              clearInput={() => setSearchword('')}
              onTapSearch={search}
            />
          </View>
          <Touch label="拍照识款" hitSlop={scaleSizeW(20)} onPress={aiIdentificationAction}>
            <Icon name="camera" color={colors.body} />
          </Touch>
        </View>
      }
    >
      <RecordView record={brands}>
        <View style={styles.tabs}>
          <View style={CommonStyles.flex}>
            <TopTabs
              shouldBind
              tabs={realcategorylist}
              tabId={category_id}
              tabClick={({ id }) => applyCondition({ category_id: id, degree })}
            />
          </View>
          <FilterButton filter={{ degree }} onPress={() => setShowCondition(true)} />
        </View>
        {isBags && (
          <View style={styles.filters}>
            <Strip chosen={brands.data?.findIndex(({ id }) => id === brand_id)}>
              {(brands.data ?? []).map((brand) => (
                <PictureTile
                  key={brand.id}
                  image={brand.logo}
                  name={brand.name}
                  isChosen={brand.id === brand_id}
                  onPress={() => refreshData({ brand: [brand] })}
                />
              ))}
            </Strip>
            <Strip>
              {filterratios.map((name) => (
                <FilterTab
                  key={name}
                  text={nameOf(selection[name]) || filters[name].title}
                  isSet={Boolean(selection[name])}
                  isOpen={name === ratio}
                  onPress={() => setRatio(name === ratio ? undefined : name)}
                />
              ))}
            </Strip>
          </View>
        )}
        <View style={CommonStyles.flex}>
          <StyleGrid recycles pager={pager} footer={null} renderItem={({ item }) => drawCard(item)} />
          {ratio && (
            <PriceQueryFilterComponent
              key={ratio}
              name={ratio}
              start={selection}
              confirmBlock={refreshData}
              onClose={() => setRatio(undefined)}
            />
          )}
        </View>
      </RecordView>
      {showCondition && (
        <PriceQueryFilter
          start={{ category_id, degree }}
          onConfirm={applyCondition}
          onClose={() => setShowCondition(false)}
        />
      )}
      {categoryView}
    </PageFrame>
  );
}

/**
 * The contract between the page and a filter panel.
 */
interface FilterProps {
  name: Ratio;
  /**
   * The selection in force when the panel opens; later changes to it don't reach the draft.
   */
  start: PriceFilterSelection;
  /**
   * Receives the whole selection, not just the filter that was edited, and replaces the page's
   * own.
   */
  confirmBlock: (selection: PriceFilterSelection) => void;
  onClose: () => void;
}

/**
 * Edits a copy of the selection for one filter. Taps change only the copy; confirming hands it to
 * the page, and closing drops it. Reset takes effect at once and clears series, material and
 * colour together, leaving the brand.
 */
function PriceQueryFilterComponent({ name, start, confirmBlock, onClose }: FilterProps) {
  const [selection, setSelection] = useState(start);
  const all = { page: 1, per_page: 500, category_id: categoryIds.bags };
  // Functions, so that only the request for the open filter is sent. Series depend on the brand,
  // which can't change inside the panel, so it is read from start. Materials and colours are asked
  // for bags as a whole.
  const sources: Record<Ratio, () => Promise<Reply<Page<LibraryEntry>>>> = {
    series: () => getPriceQuerySerialListData({ ...all, is_unknown: 1, brand_id: idOf(start, 'brand') }),
    material: () => getPriceQueryMaterialListData(all),
    color: () => getPriceQueryColorListData(all),
  };
  const options = useRecord({ ask: sources[name], read: ({ data }) => data });
  return (
    <DownPanel
      options={options}
      onReset={() => confirmBlock({ brand: start.brand })}
      onConfirm={() => confirmBlock(selection)}
      onClose={onClose}
    >
      {(list) => (
        <View style={styles.options}>
          {list.map((option) => {
            // Shared by both looks of an option, so that choosing works the same with and without
            // a picture.
            const choice = {
              isChosen: option.id === idOf(selection, name),
              onPress: () => setSelection(onTapItem(selection, name, option)),
            };
            // An option with a picture gets a tile with its second name, any other a plain chip.
            // Both kinds can stand in one list.
            return option.series ? (
              <PictureTile
                key={option.id}
                {...choice}
                image={option.series}
                name={option.name}
                note={option.other_name}
                style={styles.pictured}
              />
            ) : (
              <Chip key={option.id} {...choice} role="radio" text={option.name} style={styles.option} />
            );
          })}
        </View>
      )}
    </DownPanel>
  );
}

/**
 * Own values stand after the spread of a shared style, so they win where both set the same key.
 */
const styles = StyleSheet.create({
  search: { ...row, gap: scaleSizeW(20), width: scaleSizeW(460) },
  tabs: { ...row, paddingRight: scaleSizeW(24), backgroundColor: colors.card },
  pictured: { width: scaleSizeW(340) },
  filters: { gap: scaleSizeW(16), paddingVertical: scaleSizeW(16), backgroundColor: colors.card },
  options: { ...chipRow, paddingHorizontal: scaleSizeW(24) },
  option: { width: scaleSizeW(222), height: scaleSizeW(80) },
});
