/*
 * Keeps apart what the field holds, what was last sent off as `search`, and the rows that the
 * pager got for it. Typing text or changing the selection leaves `search` alone; `run` copies both
 * into it and reloads. The keyword history runs beside this as a chain of promises, so that a
 * keyword entered before the stored list has arrived is still merged into it.
 */
import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { categoryIds } from '@/core/codes/categories';
import type { RouteParams } from '@/core/navigation/routes';
import { dataOf } from '@/core/request/outcome';
import { usePager } from '@/ui/list/usePager';
import { getCheckPriceListNew, getClothList, getHemersList, getSearchRecord } from '../api';
import type { FoundStyle } from '../cards/StyleCards';
import { getSearchData, type PriceFilterSelection } from '../filters/selection';

const bags: PriceFilterSelection = { category: [{ id: categoryIds.bags, name: '箱包' }] };

interface Search {
  keyword: string;
  selection: PriceFilterSelection;
}

/** What is typed and selected, what of it has been searched, and what that has found. */
export function useKeywordSearch(params: RouteParams<'CheckPriceSearch'> = {}) {
  const { key = '', isSearch, isCategory, isChanel, isHemers } = params;
  const startsAtOnce = Boolean(isSearch || isChanel);
  const [value, setValue] = useState(startsAtOnce ? key : '');
  /** An empty field searches the route's keyword. */
  const [hint, setHint] = useState(params.isFirst ? key : '');
  const [selection, setSelection] = useState(isCategory && !startsAtOnce ? bags : {});
  // A category route without a keyword starts too: its keyword is '' and the selection alone
  // narrows the list.
  const [search, setSearch] = useState<Search | undefined>(
    startsAtOnce || isCategory ? { keyword: value, selection } : undefined,
  );
  const { history, remember } = useHistory(startsAtOnce ? key : '');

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
      // The mark lets `idOf` tell both kinds apart: style 7 as a find and as a similar one gets
      // the ids 7 and `similar 7`.
      const similar = [...(similar_1 ?? []), ...(similar_2 ?? [])].map((style) => ({ ...style, isSame: true }));
      return { ...reply, data: { ...reply.data, data: [...(data ?? []), ...similar] } };
    },
  });

  // `typed` goes into the history, `keyword` into the search. With an empty field and a hint they
  // differ: the hint is searched and shown, but not remembered.
  function run(typed: string, keyword = typed) {
    Keyboard.dismiss();
    remember(typed);
    setValue(keyword);
    setHint('');
    setSearch({ keyword, selection });
    pager.setRows([]);
    pager.reload();
  }

  return {
    value,
    hint,
    selection,
    setSelection,
    search,
    history,
    pager,
    /** Searches what is typed, or the hint in its place. */
    submit: () => run(value, value || hint),
    searchFor: (keyword: string) => run(keyword),
    changeValue(text: string) {
      setValue(text);
      // Only emptying the field goes further: it drops the selection and the search, and offers
      // the route's keyword as the hint again.
      if (text) return;
      setSelection({});
      setSearch(undefined);
      setHint(key);
    },
  };
}

/** The user's keywords, once they are known: the server's, or the phone's copy when the server doesn't answer soon. */
function useHistory(opening: string) {
  const [history, setHistory] = useState<string[]>();
  const known = useRef(Promise.resolve<string[]>([]));

  function remember(keyword: string) {
    // Each call waits for the list of the one before, so two quick keywords both end up in it.
    known.current = known.current.then((before) => {
      // A known keyword keeps its place. A new one goes to the front, and with 10 stored the last
      // falls off.
      const list = !keyword || before.includes(keyword) ? before : [keyword, ...before].slice(0, 10);
      if (keyword) SessionStore.saveCheckPriceSearch(list);
      setHistory(list);
      return list;
    });
  }
  const getHistory = useEffectEvent(() => {
    known.current = dataOf(withTimeout(() => getSearchRecord(), 3000)).then(
      async (list) => list ?? (await SessionStore.getCheckPriceSearch()) ?? [],
    );
    // Needed even when `opening` is '': nothing is added then, but this call is what puts the
    // loaded list into the state.
    remember(opening);
  });
  useEffect(() => getHistory(), []);

  return { history, remember };
}
