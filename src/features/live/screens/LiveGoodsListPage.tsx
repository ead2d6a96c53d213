/*
 * Lists the goods of one session by tab and search word, and lets the seller change them. The
 * session itself is loaded beside the list, and its status decides whether the buttons for changes
 * appear at all. Deleting and putting on or off sale go through a question first, while number and
 * price each have a dialog opened by its own piece of state. These changes run through helpers
 * that are tied to the pager. Taking the goods now named by the route off sale also sends a
 * message to the room.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LiveGoodsRow } from '@/core/api';
import { type ListingSwitch, listingStatus } from '@/core/codes/goods';
import { liveStatus } from '@/core/codes/live';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { SearchView4 } from '@/erp/common/list/SearchView';
import { TabView2 } from '@/erp/common/list/TabView';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { Dialog } from '@/ui/dialog/Dialog';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import {
  delLiveGoods,
  getLiveDetail,
  getLiveGoodsList,
  updateGoodsSort,
  updateLiveGoodsPrice,
  updateLiveGoodsStatus,
} from '../api';
import { dialogForm, NumberField } from '../goods/dialogForm';
import { GoodsPriceDialog } from '../goods/GoodsPriceDialog';
import { ExplainingMark, GoodsPicture, GoodsTags, goodsRow } from '../goods/marks';
import { usePriceChange } from '../goods/usePriceChange';
import { useRowChange } from '../goods/useRowChange';
import { sendToRoom } from '../room/channel';
import { constructDownGoodsCustomMsg } from '../room/messages';
import { FeeNotice } from '../sessions/FeeNotice';

/**
 * The index of a tab is sent to the server as the status, so 出售中 asks for status 1 and the order
 * can't change freely. The names count too: the bottom bar compares them to pick its button.
 */
const tabs = ['全部', '出售中', '待上架', '已售罄'];
/**
 * A status that is not listed here, or is missing, is shown as 待上架.
 */
const saleStates: Record<number, string> = { [listingStatus.onSale]: '出售中', [listingStatus.sold]: '已售罄' };

/** The goods of one session: number them, price them, put them on and off sale. */
export default function LiveGoodsListPage({ route }: ScreenProps<'LiveGoodsListPage'>) {
  // currentStockCode is compared when goods are taken off sale, to decide whether the room has to
  // be told.
  const { liveId = 0, currentStockCode } = route.params ?? {};
  // Goes into each goods request on this page, to tie it to the session; the request for the
  // session itself uses id instead.
  const inRoom = { live_broadcast_id: liveId };
  const page = usePage();
  const [tab, setTab] = useState(0);
  const [searchKey, setSearchKey] = useState('');
  // The goods whose number is being edited, and at the same time the switch of the dialog:
  // undefined closes it. The number stays a string while it is typed, and typing replaces sort but
  // keeps stock_code.
  const [sorted, setSorted] = useState<{ stock_code: string; sort: string }>();
  // The row whose price is being changed; its dialog is mounted just while this is set.
  const [priced, setPriced] = useState<LiveGoodsRow>();
  const room = useRecord({ ask: () => getLiveDetail({ id: liveId }), isQuiet: true }).data;
  // An empty search word becomes undefined, so no blank title is sent as a filter.
  const pager = usePager<LiveGoodsRow>({
    ask: (paging) => getLiveGoodsList({ ...paging, ...inRoom, status: tab, goods_title: searchKey || undefined }),
  });
  // Until the session has loaded, announced stands in for its status. The result governs the add
  // action, the buttons of the rows and the bottom bar together.
  const isOpen = (room?.broad_status ?? liveStatus.announced) >= liveStatus.inReview;

  const send = useRowChange(pager);
  // Follows the row in priced. The empty string in the call satisfies the type when no row is
  // chosen; the dialog that leads here exists just while there is one.
  const savePrice = usePriceChange({
    subject: priced?.stock_code,
    lookIn: '直播商品',
    call: (terms) => updateLiveGoodsPrice({ ...inRoom, stock_code: priced?.stock_code ?? '', ...terms }),
    onDone: () => setPriced(undefined),
    renew: () => pager.refresh({ spinner: true }),
  });
  // Whatever follows the button text is passed on to send unchanged: first the request, then an
  // optional follow-up. Both are functions, so nothing is sent before the user agrees.
  const confirm = (content: string, confirmText: string, ...sending: Parameters<typeof send>) =>
    askUser({
      title: '提示',
      content,
      confirmText,
      confirmColor: colors.accent,
      handleConfirm: () => send(...sending),
    });
  // Returns a function instead of sending at once, because confirm needs a request it can start
  // later. Without a stock_code the request names just the session and the new status, which is
  // how the two buttons for all goods use it.
  const setSale = (to: ListingSwitch, stock_code?: string) => () =>
    updateLiveGoodsStatus({ ...inRoom, stock_code, status: to, loading: true });

  // Adds a follow-up to the plain change of status, which putting on sale does without.
  const takeOff = (stock_code: string) =>
    confirm('确定下架该商品？', '确定下架', setSale(listingStatus.takenOff, stock_code), () => {
      // With currentStockCode 'A1', taking off 'A1' sends the message and taking off 'B2' does
      // not. If the route gave no code, no row matches.
      if (stock_code === currentStockCode) sendToRoom(room?.broad_group_id, constructDownGoodsCustomMsg(stock_code));
    });

  // Maps button titles to their actions, and the order of the keys is the order of the buttons.
  // Goods on sale get 删除, 改序号, 改价 and 下架.
  function buttonsOf(row: LiveGoodsRow) {
    const { stock_code } = row;
    const always = {
      删除: () =>
        confirm('确定从直播间删除该商品？', '确定删除', () => delLiveGoods({ ...inRoom, stock_code, loading: true })),
      改序号: () => setSorted({ stock_code, sort: String(row.sort ?? '') }),
    };
    // Sold goods keep just 删除 and 改序号; price and sale can't be changed from here any more.
    if (row.status === listingStatus.sold) return always;
    // Each status other than sold and on sale gets 上架, in line with the 待上架 shown for it.
    const sale =
      row.status === listingStatus.onSale
        ? { 下架: () => takeOff(stock_code) }
        : { 上架: () => confirm('确定上架该商品？', '确定上架', setSale(listingStatus.onSale, stock_code)) };
    return { ...always, 改价: () => setPriced(row), ...sale };
  }

  // The title 上架 also selects the blue button, so rewording it in buttonsOf alone would make the
  // button outlined.
  const renderRow = ({ item }: { item: LiveGoodsRow }) => (
    <View testID={`goods ${item.sort}`} style={styles.card}>
      <View style={goodsRow.row}>
        <GoodsPicture
          url={item.front_pic}
          sort={item.sort}
          isSoldOut={item.status === listingStatus.sold}
          style={styles.picture}
        >
          {item.is_explain === 1 && <ExplainingMark isLow />}
        </GoodsPicture>
        <View style={goodsRow.texts}>
          <Text numberOfLines={1} style={goodsRow.title}>
            {item.goods_title}
          </Text>
          <GoodsTags goods={item} />
          <View style={goodsRow.foot}>
            <Price fen={item.peer_price} />
            <Text style={textStyles.caption}>{saleStates[item.status ?? 0] ?? '待上架'}</Text>
          </View>
        </View>
      </View>
      {isOpen && (
        <View style={goodsRow.buttons}>
          {Object.entries(buttonsOf(item)).map(([title, onPress]) => (
            <MainButton
              key={title}
              isSmall
              kind={title === '上架' ? 'blue' : 'outlined'}
              title={title}
              style={styles.button}
              onPress={() => onPress?.()}
            />
          ))}
        </View>
      )}
    </View>
  );

  // The bar for all goods shows on the tabs 出售中 and 待上架 alone, and offers the opposite state of
  // the goods listed there.
  return (
    <PageFrame
      title="直播商品管理"
      rightTitle={isOpen ? '添加商品' : undefined}
      rightAction={() => skipPage(page, 'AddLiveGoodsPage', { liveId, callback: () => void pager.reload() })}
    >
      <SearchView4
        placeholder="请输入关键字"
        value={searchKey}
        onChangeText={setSearchKey}
        onTapClear={() => setSearchKey('')}
        onTapSearch={() => pager.reload()}
      />
      <TabView2
        tabs={tabs}
        tabIndex={tab}
        onTap={(index) => {
          setTab(index);
          pager.reload();
        }}
      />
      <FeeNotice text="直播间销售商品，服务费率为0.6%-2%，点击查看服务费率说明" />
      <PagedList pager={pager} empty={<EmptyUi3 msg="暂无商品" />} renderItem={renderRow} />
      {isOpen && (tabs[tab] === '出售中' || tabs[tab] === '待上架') && (
        <BottomBar>
          {tabs[tab] === '出售中' ? (
            <MainButton
              kind="outlined"
              title="全部下架"
              onPress={() => confirm('确定下架所有商品？', '全部下架', setSale(listingStatus.takenOff))}
            />
          ) : (
            <MainButton
              title="全部上架"
              onPress={() => confirm('确定上架所有商品？', '全部上架', setSale(listingStatus.onSale))}
            />
          )}
        </BottomBar>
      )}
      <Dialog
        visible={Boolean(sorted)}
        title="请输入商品序号"
        cancelText="取消"
        confirmText="确定修改"
        confirmStyle={dialogForm.confirm}
        bodyStyle={dialogForm.body}
        onCancel={() => setSorted(undefined)}
        onConfirm={() =>
          sorted &&
          send(
            () => updateGoodsSort({ ...inRoom, ...sorted, loading: true }),
            () => setSorted(undefined),
          )
        }
      >
        <NumberField
          label="序号"
          placeholder="请输入商品序号"
          value={sorted?.sort ?? ''}
          onChangeText={(sort) => setSorted(sorted && { ...sorted, sort })}
        />
      </Dialog>
      {priced && <GoodsPriceDialog goods={priced} onClose={() => setPriced(undefined)} onTapRight={savePrice} />}
    </PageFrame>
  );
}

/**
 * The least width keeps buttons with two and three characters alike.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  button: { minWidth: scaleSizeW(132), paddingHorizontal: scaleSizeW(20) },
  picture: { width: scaleSizeW(168), height: scaleSizeW(168) },
});
