import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, type NativeScrollEvent, StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { categoryIds } from '@/core/codes/categories';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { FilterButton } from '@/ui/form/FilterButton';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { row } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { getCheckPriceListNew, getCheckRankList, getClothList, getHemersList, getSearchRecord } from '../api';
import { FeedPrompt } from '../cards/Floating';
import { type FoundStyle, SearchGoodsItem, StyleGrid } from '../cards/StyleCards';
import { AttributeFilterMask } from '../filters/drawers';
import { getSearchData, type PriceFilterSelection, summaryOf } from '../filters/selection';
import { entries, openStyle } from '../rules';
import { Suggestions } from '../search/Suggestions';

const bags: PriceFilterSelection = { category: [{ id: categoryIds.bags, name: '箱包' }] };

interface Search {
  keyword: string;
  selection: PriceFilterSelection;
}

/** Finds styles by a keyword that is typed, or that was read from a label or a box. */
export default function CheckPriceSearch({ route }: ScreenProps<'CheckPriceSearch'>) {
  const { key = '', isSearch, isCategory, isChanel, isHemers } = route.params ?? {};
  const startsAtOnce = Boolean(isSearch || isChanel);
  const page = usePage();
  const [value, setValue] = useState(startsAtOnce ? key : '');
  const [isFirst, setIsFirst] = useState(Boolean(route.params?.isFirst));
  const [selection, setSelection] = useState(isCategory && !startsAtOnce ? bags : {});
  const [showFilter, setShowFilter] = useState(selection === bags);
  const [search, setSearch] = useState<Search | undefined>(
    startsAtOnce || isCategory ? { keyword: value, selection } : undefined,
  );
  const { history, remember } = useHistory(startsAtOnce ? key : '');
  const hotList = useRecord({
    ask: () => getCheckRankList({ category_id: categoryIds.bags, brand_id: 0, type: 1, date_period_type: 3 }),
    isQuiet: true,
  }).data?.[0]?.rank_list;

  const pager = usePager<FoundStyle>({
    manual: !search,
    end: isChanel ? 'once' : 'first',
    spinner: { first: true, reload: true },
    // A style that was shown as similar may be found itself on a later page.
    idOf: ({ id, isSame }) => (isSame ? `similar ${id}` : id),
    async ask(paging) {
      const query = {
        ...paging,
        sort_type: 1,
        platform: 1 as const,
        keyword: search?.keyword.trim(),
        ...getSearchData(search?.selection ?? {}),
      };
      if (!isHemers && !isChanel) return getCheckPriceListNew(query);
      const reply = await (isHemers ? getHemersList : getClothList)(query);
      if (!reply?.data) return reply;
      const { data, similar_1, similar_2 } = reply.data;
      const similar = [...(similar_1 ?? []), ...(similar_2 ?? [])].map((style) => ({ ...style, isSame: true }));
      return { ...reply, data: { ...reply.data, data: [...(data ?? []), ...similar] } };
    },
  });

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

  function handleSearch(typed = value, hint = isFirst ? key : '') {
    const keyword = typed || hint;
    Keyboard.dismiss();
    remember(typed);
    setValue(keyword);
    setIsFirst(false);
    setSearch({ keyword, selection });
    pager.setRows([]);
    pager.reload();
  }
  function changeValue(text: string) {
    setValue(text);
    if (text) return;
    setSelection({});
    setSearch(undefined);
    setIsFirst(true);
  }

  return (
    <PageFrame
      rightTitle="搜索"
      rightAction={() => handleSearch()}
      titleView={
        <View style={styles.field}>
          <InputSearchUi
            icon="search"
            value={value}
            placeholder={(isFirst && key) || '搜索品牌、系列、款式'}
            autoFocus={!startsAtOnce && !isCategory}
            onChangeText={changeValue}
            clearInput={() => changeValue('')}
            onTapSearch={() => handleSearch()}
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
          keyboardDismissMode="on-drag"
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
        <Suggestions history={history} hotList={hotList ?? []} onSearch={handleSearch} />
      )}
      <FeedPrompt isShown={prompt === 'shown'} type={1} value={search?.keyword ?? ''} />
      <AttributeFilterMask
        visible={showFilter}
        selection={selection}
        onChange={setSelection}
        handleConfirm={() => handleSearch(value, '')}
        handleClose={() => setShowFilter(false)}
      />
    </PageFrame>
  );
}

/** The user's keywords: the server's, or the phone's copy when the server doesn't answer. */
function useHistory(opening: string) {
  const [history, setHistory] = useState<string[]>([]);
  const known = useRef(Promise.resolve<string[]>([]));

  function remember(keyword: string) {
    known.current = known.current.then((before) => {
      const list = !keyword || before.includes(keyword) ? before : [keyword, ...before].slice(0, 10);
      if (keyword) SessionStore.saveCheckPriceSearch(list);
      setHistory(list);
      return list;
    });
  }
  const getHistory = useEffectEvent(() => {
    known.current = dataOf(getSearchRecord()).then(
      async (list) => list ?? (await SessionStore.getCheckPriceSearch()) ?? [],
    );
    remember(opening);
  });
  useEffect(() => getHistory(), []);

  return { history, remember };
}

const styles = StyleSheet.create({
  field: { width: scaleSizeW(470) },
  summary: { ...row, gap: scaleSizeW(24), paddingHorizontal: scaleSizeW(24), backgroundColor: colors.card },
  result: { ...textStyles.label, flex: 1 },
  note: { ...textStyles.caption, padding: scaleSizeW(12), textAlign: 'center' },
});
