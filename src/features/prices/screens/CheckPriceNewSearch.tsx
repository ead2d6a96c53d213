import { omit } from 'es-toolkit/object/omit';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PlatformItem } from '@/core/api';
import { msxStr } from '@/core/format/input';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { FilterButton } from '@/ui/form/FilterButton';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { ShotView } from '@/ui/share/ShotView';
import { CommonStyles, row } from '@/ui/styles';
import { Strip } from '@/ui/tabs/Strip';
import { colors } from '@/ui/theme';
import { getCheckPriceListNew } from '../api';
import { SearchGoodsItem, StyleGrid } from '../cards/StyleCards';
import { useShare } from '../cards/useShare';
import { DownFilter, FilterTab } from '../filters/DownFilter';
import { RightFilter } from '../filters/drawers';
import {
  convertParams,
  type FilterName,
  filters,
  filtersOf,
  getSearchData,
  nameOf,
  type PriceFilterSelection,
} from '../filters/selection';
import { entries, openStyle } from '../rules';
import { StoryCard, useStory } from '../search/StoryCard';

/** The styles that match a set of filters, under the story of their series, brand or category. */
export default function CheckPriceNewSearch({ route }: ScreenProps<'CheckPriceNewSearch'>) {
  const page = usePage();
  const [selectParams, setSelectParams] = useState(() => convertParams(route.params));
  const [draft, setDraft] = useState(selectParams);
  const [panel, setPanel] = useState<FilterName | 'side'>();
  const story = useStory(selectParams);
  const { shotRef, handleAction, overlay } = useShare({ address_url: 'CheckPriceNewSearch' }, story?.name, story?.logo);
  const pager = usePager<PlatformItem>({
    ask: (paging) => getCheckPriceListNew({ ...paging, sort_type: 1, platform: 1, ...getSearchData(selectParams) }),
    end: 'named',
    failed: 'clear',
    spinner: { first: true, reload: true },
  });

  const close = () => setPanel(undefined);
  function handleSearch(selection: PriceFilterSelection) {
    setSelectParams(selection);
    close();
    pager.reload();
  }
  function showRightFilter() {
    setDraft(selectParams);
    setPanel('side');
  }

  return (
    <PageFrame title="款式行情" rightIcon="share-2" rightAction={handleAction}>
      <ShotView ref={shotRef} style={CommonStyles.container_f7f8fa}>
        {story && <StoryCard story={story} />}
        <View style={styles.tabs}>
          <View style={CommonStyles.flex}>
            <Strip>
              {filtersOf(selectParams).map((name) => (
                <FilterTab
                  key={name}
                  text={msxStr(nameOf(selectParams[name]), 8) || filters[name].title}
                  isSet={Boolean(selectParams[name]?.length)}
                  isOpen={panel === name}
                  onPress={() => setPanel(panel ? undefined : name)}
                />
              ))}
            </Strip>
          </View>
          <FilterButton filter={omit(selectParams, ['category'])} style={styles.filter} onPress={showRightFilter} />
        </View>
        <View style={CommonStyles.flex}>
          <StyleGrid
            recycles
            pager={pager}
            footer={{ loading: '加载中', end: '已经到底了~' }}
            empty={<EmptyUi3 url="package-search" msg="没有符合条件的款式" top={120} />}
            renderItem={({ item }) => (
              <SearchGoodsItem hasRange item={item} onPress={() => openStyle(page, item, entries.search)} />
            )}
          />
          {panel && panel !== 'side' && (
            <DownFilter name={panel} selectParams={selectParams} handleConfirm={handleSearch} handleClose={close} />
          )}
        </View>
      </ShotView>
      <RightFilter
        visible={panel === 'side'}
        selection={draft}
        onChange={setDraft}
        handleConfirm={() => handleSearch(draft)}
        handleClose={close}
      />
      {overlay}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  tabs: { ...row, paddingVertical: scaleSizeW(8), backgroundColor: colors.card },
  filter: { paddingHorizontal: scaleSizeW(24) },
});
