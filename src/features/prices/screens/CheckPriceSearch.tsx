import { useEffect, useState } from 'react';
import { type NativeScrollEvent, StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { FilterButton } from '@/ui/form/FilterButton';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { row } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { getCheckRankList } from '../api';
import { FeedPrompt } from '../cards/Floating';
import { SearchGoodsItem, StyleGrid } from '../cards/StyleCards';
import { AttributeFilterMask } from '../filters/drawers';
import { summaryOf } from '../filters/selection';
import { entries, openStyle } from '../rules';
import { Suggestions } from '../search/Suggestions';
import { useKeywordSearch } from '../search/useKeywordSearch';

/** Finds styles by a keyword that is typed, or that was read from a label or a box. */
export default function CheckPriceSearch({ route }: ScreenProps<'CheckPriceSearch'>) {
  const page = usePage();
  const { value, hint, selection, search, history, pager, ...actions } = useKeywordSearch(route.params);
  const { submit, searchFor, changeValue, setSelection } = actions;
  const [showFilter, setShowFilter] = useState(selection.category !== undefined);
  const hotList = useRecord({
    ask: () => getCheckRankList({ category_id: categoryIds.bags, brand_id: 0, type: 1, date_period_type: 3 }),
    isQuiet: true,
  }).data?.[0]?.rank_list;

  // The survey is offered once a visit: after a poor result, or to a user who has looked far.
  const [prompt, setPrompt] = useState<'unused' | 'shown' | 'over'>('unused');
  const hasNoMatch = pager.rows.every(({ isSame }) => isSame);
  const isSettled = Boolean(search) && pager.answered && !pager.loading;
  if (prompt === 'unused' && isSettled && (hasNoMatch || (pager.atEnd && pager.rows.length < 5))) setPrompt('shown');
  useEffect(() => {
    if (prompt !== 'shown') return;
    const timer = setTimeout(() => setPrompt('over'), 5000);
    return () => clearTimeout(timer);
  }, [prompt]);
  function handleScroll({ contentOffset, layoutMeasurement, contentSize }: NativeScrollEvent) {
    const seesEnd = contentOffset.y + layoutMeasurement.height >= contentSize.height - 1;
    const hasLookedFar = contentOffset.y > 3600 || (pager.atEnd && (pager.place.page > 1 || seesEnd));
    if (prompt === 'unused' && hasLookedFar) setPrompt('shown');
  }

  return (
    <PageFrame
      rightTitle="搜索"
      rightAction={submit}
      titleView={
        <View style={styles.field}>
          <InputSearchUi
            icon="search"
            value={value}
            placeholder={hint || '搜索品牌、系列、款式'}
            autoFocus={!search}
            onChangeText={changeValue}
            clearInput={() => changeValue('')}
            onTapSearch={submit}
          />
        </View>
      }
    >
      <View style={styles.summary}>
        <Text numberOfLines={1} style={styles.result}>
          {summaryOf(selection) || '全部品类'}
        </Text>
        <FilterButton filter={selection} onPress={() => setShowFilter(true)} />
      </View>
      {search ? (
        <StyleGrid
          recycles
          pager={pager}
          onScroll={({ nativeEvent }) => handleScroll(nativeEvent)}
          empty={<EmptyUi3 url="package-search" msg="没有找到相关款式" top={200} />}
          ListHeaderComponent={
            hasNoMatch && pager.rows.length > 0 ? <Text style={styles.note}>没有找到相同款式，以下为相似款</Text> : null
          }
          renderItem={({ item }) => (
            <SearchGoodsItem item={item} onPress={() => openStyle(page, item, entries.search)} />
          )}
        />
      ) : (
        // The keywords stand above the hottest styles, which they would push away.
        history && <Suggestions history={history} hotList={hotList ?? []} onSearch={searchFor} />
      )}
      <FeedPrompt isShown={prompt === 'shown'} type={1} value={search?.keyword ?? ''} />
      <AttributeFilterMask
        visible={showFilter}
        selection={selection}
        onChange={setSelection}
        handleConfirm={() => searchFor(value)}
        handleClose={() => setShowFilter(false)}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  field: { width: scaleSizeW(470) },
  summary: { ...row, gap: scaleSizeW(24), paddingHorizontal: scaleSizeW(24), backgroundColor: colors.card },
  result: { ...textStyles.label, flex: 1 },
  note: { ...textStyles.caption, padding: scaleSizeW(12), textAlign: 'center' },
});
