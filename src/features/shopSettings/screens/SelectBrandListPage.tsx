/*
 * Loads the brands, lets the user mark several and hands the choice to the opener's callback. Two
 * lists are kept apart: the marks on screen, and the last confirmed choice, which is what the
 * opener gets on leaving. Each load resets the marks, in a way that depends on whether a search
 * caused it.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { erpBrandAllList } from '@/erp/common/api';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { useSearchOnLeave } from '@/erp/common/list/useSearchOnLeave';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { entryOf } from '../brands/entries';
import { SelectBrandMutify } from '../brands/SelectBrandMutify';
import type { ShopBrandEntry } from '../types';

/** Chooses several of the brands that the shop may use. */
export default function SelectBrandListPage({ route }: ScreenProps<'SelectBrandListPage'>) {
  const { selectBrandList, callback } = route.params ?? {};
  const page = usePage();
  // Changes only in confirm, so marks left unconfirmed are dropped when the user goes back.
  const confirmed = useRef(selectBrandList ?? []);
  const [chosen, setChosen] = useState(selectBrandList ?? []);
  const [keyword, setKeyword] = useState('');
  const [searched, setSearched] = useState('');
  // A ref rather than state, since only onLoaded reads it and no drawing depends on it.
  const isSearching = useRef(false);

  const brands = useRecord({
    // An empty keyword leaves the search field out of the request entirely.
    ask: () => erpBrandAllList(keyword ? { search: keyword } : {}),
    read: (list) => list.map(entryOf),
    blank: [],
    focus: true,
    onLoaded() {
      // Search results start with no marks; any other load brings back the confirmed ones.
      setChosen(isSearching.current ? [] : confirmed.current);
      isSearching.current = false;
    },
  });

  // Called after a plain back too, since an opener that has hidden its sheet for this screen then shows it again.
  const leave = useEffectEvent(() => {
    callback?.(confirmed.current);
  });
  // The empty list makes the cleanup run on unmount alone, while the effect event still sees the
  // latest callback.
  useEffect(() => () => leave(), []);

  const search = (text: string) => {
    setKeyword(text);
    setSearched(text);
    // Has to be set before the load starts, because onLoaded reads and clears it.
    isSearching.current = true;
    brands.search();
  };

  // Leaving the field searches only if its text differs from the last search.
  const setHasLeft = useSearchOnLeave(() => keyword !== searched && search(keyword));
  const choose = (brands: ShopBrandEntry[]) => {
    setHasLeft(false);
    setChosen(brands);
  };

  const confirm = async () => {
    confirmed.current = chosen;
    // The callback may be asynchronous, and false from it keeps the page open. After a close it
    // runs once more through leave, with the same list.
    if ((await callback?.(chosen)) !== false) closePage(page);
  };

  return (
    <PageFrame title="选择品牌">
      <SearchView5
        placeholder="输入关键词"
        value={keyword}
        onChangeText={setKeyword}
        onBlur={() => setHasLeft(true)}
        onTapSearch={() => search(keyword)}
        onTapClear={() => search('')}
      />
      <RecordView record={brands}>
        {(list) => <SelectBrandMutify brands={list} chosen={chosen} onChange={choose} handleSelect={confirm} />}
      </RecordView>
    </PageFrame>
  );
}
