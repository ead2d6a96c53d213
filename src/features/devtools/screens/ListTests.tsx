/*
 * Shows the same goods through three list components, chosen by tabs, with a menu that changes how
 * the server behaves. The route's params and the chosen mood are merged into one `given` object,
 * which each list spreads into its `testGoods` request. The three differ in who holds the paging
 * and in how a tapped tab starts a new load: by `reload`, through a ref, or by new `params`. They
 * share `tabs` and `GoodsRow`, so what they show can be compared directly.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { ImagePre } from '@/ui/image/ImagePre';
import { CustomFlatList, type CustomFlatListRef } from '@/ui/list/CustomFlatList';
import { PagedList } from '@/ui/list/PagedList';
import { PaginationList } from '@/ui/list/PaginationList';
import { usePager } from '@/ui/list/usePager';
import { PageTop } from '@/ui/page/PageTop';
import { PopoverMenu } from '@/ui/picker/PopoverMenu';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { type TestGoods, type TestGoodsParams, testGoods } from '../api';

/**
 * These keys serve as tab ids, tab titles and the values of the route's `list`, so renaming one
 * changes all three. The components are function declarations, which are hoisted and can be used
 * here before they appear.
 */
const lists = { usePager: PagerList, CustomFlatList: CustomList, PaginationList: ParamsList };
type ListName = keyof typeof lists;

/**
 * Request params per mood. They are spread after the route's params, so on a clash the mood wins.
 */
const servers: Record<string, TestGoodsParams> = {
  正常: {},
  慢两秒: { wait: 2000 },
  拒绝: { refuse: true },
  没有商品: { keyword: '没有这样的商品' },
};

const tabs = [
  { id: 0, title: '全部' },
  { id: 1, title: '在售' },
  { id: 2, title: '锁单' },
  { id: 3, title: '售罄' },
];

/** The three kinds of paged lists with tabs, a search and a server in several moods. */
export default function ListTests({ route }: ScreenProps<'ListTests'>) {
  // `list` is taken out first so that it isn't sent to the server with the rest.
  const { list = 'usePager', ...given } = route.params ?? {};
  const [name, setName] = useState<ListName>(list);
  const [mood, setMood] = useState('正常');
  // Another name means another component type, so React mounts the new list from scratch and its
  // tab and search text start over. A change of mood keeps the list and only alters `given`.
  const List = lists[name];
  return (
    <View style={CommonStyles.container_f7f8fa}>
      <PageTop
        title="列表"
        rightView={
          <PopoverMenu
            title={mood}
            entries={Object.keys(servers).map((title) => ({ title, onPress: () => setMood(title) }))}
          />
        }
      />
      <TopTabs
        fontSize={24}
        tabs={Object.keys(lists).map((id) => ({ id, title: id }))}
        shouldBind
        tabId={name}
        tabClick={({ id }) => setName(id as ListName)}
      />
      <List given={{ ...given, ...servers[mood] }} />
    </View>
  );
}

interface ListProps {
  given: TestGoodsParams;
}

function PagerList({ given }: ListProps) {
  const [status, setStatus] = useState(0);
  const [keyword, setKeyword] = useState('');
  const goods = usePager({
    perPage: given.per_page,
    focus: 'quiet',
    // Later spreads win: a keyword from the mood replaces the typed one, and the paging values
    // can't be overridden by `given`.
    ask: (paging) => testGoods({ keyword, goods_status: status, ...given, ...paging }),
  });
  // `setKeyword` takes effect with the next render, while the `ask` of this render still holds the
  // old text. The reload therefore depends on `usePager` using the `ask` of a later render; the
  // tab handler below depends on the same.
  const clear = () => {
    setKeyword('');
    goods.reload();
  };
  // Typing only changes the text; a load starts on search, clear or a tapped tab. The total is
  // known for the chosen tab alone, so with status 2 and a total of 7 the third tab gets 7 and the
  // others get 0.
  return (
    <>
      <View style={styles.search}>
        <InputSearchUi
          icon="search"
          placeholder="搜索商品"
          value={keyword}
          onChangeText={setKeyword}
          onTapSearch={() => goods.reload()}
          clearInput={clear}
        />
      </View>
      <TopTabs
        tabs={tabs.map((tab) => ({ ...tab, tabsCount: tab.id === status ? goods.total : 0, showTabsCount: true }))}
        tabClick={({ id }) => {
          setStatus(id);
          goods.reload();
        }}
      />
      <PagedList
        recycles
        pager={goods}
        renderItem={({ item }) => <GoodsRow goods={item} onDelete={() => goods.drop(item.id)} />}
      />
    </>
  );
}

function CustomList({ given }: ListProps) {
  const list = useRef<CustomFlatListRef<TestGoods>>(null);
  const [status, setStatus] = useState(0);
  return (
    <>
      <TopTabs
        tabs={tabs}
        tabClick={({ id }) => {
          // The old tab's rows are emptied before the refresh, so they don't stand under the new
          // tab while the answer is on its way.
          setStatus(id);
          list.current?.setListData([]);
          list.current?.onRefresh(true);
        }}
      />
      <CustomFlatList
        ref={list}
        getList={(params) => testGoods({ ...given, ...params, goods_status: status })}
        renderItem={({ item }) => <GoodsRow goods={item} />}
      />
    </>
  );
}

/**
 * Here the status lives in `params` instead of a state of its own, and `PaginationList` hands it
 * back through `asked`. Each tap makes a new object, even on the tab already chosen. `asked` is
 * spread last, so it wins over `given`, yet a mood's keyword stays because the tabs set nothing
 * but the status.
 */
function ParamsList({ given }: ListProps) {
  const [params, setParams] = useState<TestGoodsParams>({ goods_status: 0 });
  return (
    <>
      <TopTabs tabs={tabs} tabClick={({ id }) => setParams({ goods_status: id })} />
      <PaginationList
        params={params}
        requestFunction={(asked: TestGoodsParams) => testGoods({ ...given, ...asked })}
        renderItem={({ item }) => <GoodsRow goods={item} />}
      />
    </>
  );
}

/**
 * The remove button exists only when `onDelete` is given, which `PagerList` alone does; there it
 * calls `drop` with the item's id. The line with id and stock code is what the tests read, and the
 * price is passed on in fen.
 */
function GoodsRow({ goods, onDelete }: { goods: TestGoods; onDelete?: () => void }) {
  return (
    <View testID="row" style={styles.row}>
      <ImagePre url={goods.front_pic} style={styles.picture} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.title}>
          {goods.goods_title}
        </Text>
        <Text style={styles.code}>
          {goods.id} · {goods.stock_code}
        </Text>
        <View style={styles.foot}>
          <Price fen={goods.retail_price} />
          {onDelete && (
            <Touch label={`移除${goods.id}`} style={styles.delete} onPress={onDelete}>
              <Text style={styles.code}>移除</Text>
            </Touch>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: scaleSizeW(24), paddingBottom: scaleSizeW(16), backgroundColor: colors.card },
  row: {
    flexDirection: 'row',
    marginTop: scaleSizeW(24),
    marginHorizontal: scaleSizeW(24),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  picture: { width: scaleSizeW(176), height: scaleSizeW(176), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, marginLeft: scaleSizeW(20), justifyContent: 'space-between' },
  title: { ...textStyles.value, lineHeight: scaleSizeW(38) },
  code: textStyles.caption,
  foot: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-end' },
  delete: { paddingTop: scaleSizeW(20), paddingLeft: scaleSizeW(40) },
});
