import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import { getLiveRoomGoodsBrandsApi, getLiveRoomGoodsListApi, type LiveGoodsRow } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { TabView } from '@/erp/common/list/TabView';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { ExplainingMark, GoodsPicture, GoodsTags, goodsRow } from '../goods/marks';
import type { LiveGoodsInfo } from '../types';
import { toGoodsInfo } from './messages';
import { RoomPanel } from './RoomPanel';
import type { RoomState } from './useRoom';
import type { RoomActions } from './useRoomActions';

const perPage = 20;
const soldOut = () => ToastBox.show('商品已售罄');

/** The room's goods: the shop's side explains and sells them, viewers ask, bargain and buy. */
export function LivePusherGoodsManageView({
  live,
  actions,
  onClose,
}: {
  live: RoomState;
  actions: RoomActions;
  onClose: () => void;
}) {
  const { room, isHostSide, isPusher, goodsVersion } = live;
  const live_broadcast_id = room.id;
  const [tab, setTab] = useState(0);
  /** The searched text; undefined while the brands show. */
  const [searchKey, setSearchKey] = useState<string>();
  const brands = useRecord({
    ask: () => getLiveRoomGoodsBrandsApi({ live_broadcast_id, type: isPusher ? 1 : 2 }),
    blank: [],
    isQuiet: true,
  }).data;
  const tabs = brands ? ['全部', ...brands.map((brand) => brand.chinese_brand_name)] : [];
  const pager = usePager<LiveGoodsRow>({
    perPage,
    ask: (paging) =>
      getLiveRoomGoodsListApi({
        ...paging,
        live_broadcast_id,
        source: isHostSide ? 1 : 2,
        goods_title: searchKey || undefined,
        brand_name: tab ? tabs[tab] : undefined,
      }),
  });

  const seenVersion = useRef(goodsVersion);
  const refresh = useEffectEvent(() => pager.refresh());
  useEffect(() => {
    if (seenVersion.current !== goodsVersion) refresh();
    seenVersion.current = goodsVersion;
  }, [goodsVersion]);

  function show(nextTab: number, nextKey?: string) {
    setTab(nextTab);
    setSearchKey(nextKey);
    pager.reload();
  }

  function search() {
    Keyboard.dismiss();
    pager.reload();
  }

  async function playOrCancelPlay(row: LiveGoodsInfo) {
    await actions.setExplained(row, !row.playing);
    await pager.refresh();
  }

  async function onOrDown({ stock_code, issale }: LiveGoodsInfo) {
    if (await actions.setOnSale(stock_code, !issale)) await pager.refresh();
  }

  const hostCell = (row: LiveGoodsInfo) => (
    <View style={[styles.cell, row.playing && styles.playing]}>
      <GoodsPicture url={row.pic_url} sort={row.sort} isSoldOut={row.saled} style={styles.wide}>
        {row.playing && <ExplainingMark isLow />}
      </GoodsPicture>
      <Text numberOfLines={1} style={goodsRow.title}>
        {row.goods_name}
      </Text>
      <GoodsTags goods={row} />
      <Price fen={row.price} sign="￥" />
      <View style={styles.pair}>
        {!row.saled && (
          <MainButton
            isSmall
            kind="outlined"
            title={row.issale ? '下架' : '上架'}
            style={styles.half}
            onPress={() => onOrDown(row)}
          />
        )}
        {(!row.saled || row.playing) && (
          <MainButton
            isSmall
            title={row.playing ? '取消讲解' : '讲解'}
            style={styles.half}
            onPress={() => playOrCancelPlay(row)}
          />
        )}
      </View>
    </View>
  );

  const viewerRow = (row: LiveGoodsInfo) => (
    <Pressable
      style={[styles.row, row.playing && styles.playing]}
      onPress={() => (row.saled ? soldOut() : actions.goDetail(row.stock_code))}
    >
      <GoodsPicture url={row.pic_url} sort={row.sort} isSoldOut={row.saled}>
        {row.playing ? (
          <ExplainingMark isLow />
        ) : (
          <Touch
            hitSlop={scaleSizeW(16)}
            style={styles.ask}
            onPress={() => (row.saled ? soldOut() : actions.askToExplain(row))}
          >
            <Text style={styles.askText}>求讲解</Text>
          </Touch>
        )}
      </GoodsPicture>
      <View style={goodsRow.texts}>
        <Text numberOfLines={1} style={goodsRow.title}>
          {row.goods_name}
        </Text>
        <GoodsTags goods={row} otherwise="快递发货" />
        <View style={goodsRow.foot}>
          <Price fen={row.price} sign="￥" />
          {!row.saled && (
            <View style={[styles.pair, styles.atRight]}>
              {actions.isBargain && (
                <MainButton
                  isSmall
                  kind="outlined"
                  title="砍一刀"
                  style={styles.narrow}
                  onPress={() => actions.bargain(row)}
                />
              )}
              <MainButton isSmall title="抢购" style={[styles.narrow, styles.buy]} onPress={() => actions.buy(row)} />
            </View>
          )}
        </View>
      </View>
    </Pressable>
  );

  return (
    <RoomPanel height={1170} onClose={onClose}>
      {searchKey === undefined ? (
        <>
          <View style={styles.head}>
            <Avatar url={room.avatar} size={72} />
            <View style={styles.names}>
              <Text numberOfLines={1} style={goodsRow.title}>
                {room.shop_name}
              </Text>
              <Text style={textStyles.caption}>直播商品{pager.total}件</Text>
            </View>
            <Touch label="搜索商品" hitSlop={scaleSizeW(20)} onPress={() => show(0, '')}>
              <Icon name="search" color={colors.caption} />
            </Touch>
          </View>
          <TabView tabs={tabs} tabIndex={tab} onTap={(index) => show(index)} />
        </>
      ) : (
        <View style={styles.head}>
          <Touch label="退出搜索" hitSlop={scaleSizeW(20)} onPress={() => show(0)}>
            <Icon name="chevron-left" />
          </Touch>
          <View style={styles.names}>
            <InputSearchUi
              icon="search"
              placeholder="请输入关键字"
              value={searchKey}
              onChangeText={setSearchKey}
              clearInput={() => setSearchKey('')}
              onTapSearch={search}
            />
          </View>
          <Touch hitSlop={scaleSizeW(16)} onPress={search}>
            <Text style={textStyles.value}>搜索</Text>
          </Touch>
        </View>
      )}
      <PagedList
        nestedScrollEnabled
        pager={pager}
        numColumns={isHostSide ? 2 : 1}
        footer={null}
        empty={<EmptyUi3 msg="暂无商品" top={80} />}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (isHostSide ? hostCell : viewerRow)(toGoodsInfo(item))}
      />
      {isHostSide && (
        <View style={styles.bar}>
          <MainButton title="商品管理" onPress={actions.manageGoods} />
        </View>
      )}
    </RoomPanel>
  );
}

const tile = {
  margin: scaleSizeW(10),
  padding: scaleSizeW(16),
  borderRadius: scaleSizeW(20),
  backgroundColor: colors.card,
};

const styles = StyleSheet.create({
  head: {
    height: scaleSizeW(104),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingLeft: scaleSizeW(24),
    paddingRight: scaleSizeW(108),
    borderTopLeftRadius: scaleSizeW(40),
    borderTopRightRadius: scaleSizeW(40),
    backgroundColor: colors.card,
  },
  names: { flex: 1 },
  list: { padding: scaleSizeW(14) },
  row: { ...tile, ...goodsRow.row },
  cell: { ...tile, flex: 1, gap: scaleSizeW(10) },
  playing: { backgroundColor: colors.dangerSoft },
  wide: { width: '100%', height: scaleSizeW(260) },
  pair: { flexDirection: 'row', gap: scaleSizeW(12) },
  atRight: { marginLeft: 'auto' },
  half: { flex: 1, minWidth: 0, paddingHorizontal: 0 },
  narrow: { minWidth: scaleSizeW(104), paddingHorizontal: scaleSizeW(16) },
  buy: { backgroundColor: colors.price },
  ask: {
    position: 'absolute',
    bottom: scaleSizeW(12),
    alignSelf: 'center',
    paddingHorizontal: scaleSizeW(22),
    paddingVertical: scaleSizeW(6),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  askText: { ...textStyles.caption, color: colors.text },
  bar: { padding: scaleSizeW(24), backgroundColor: colors.card },
});
