/*
 * Puts together the page of loaded goods: the scrolling content, the header over it, the bottom
 * bar, the windows for bids and sharing, and the live room if one belongs to the goods. The goods
 * and their record come from the parent, and record.reload serves both the pull to refresh and the
 * turns of a timed sale. useGoodsActions supplies what the buttons do as well as the bid that
 * MyBidModal shows. Scrolling goes through refs to the list and the header and not through state,
 * so it does not render the page each time.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { getLiveRoomDetailApi } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { goBack, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { FloatingRoom } from '@/features/live/shared/FloatingRoom';
import { useIsHosting } from '@/features/live/shared/useIsHosting';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon, type IconName } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { cardText, colors } from '@/ui/theme';
import { reportGoodsVisit } from '../api';
import { coverOf, goneText } from '../shared/goods';
import { ShareBottomDialog } from '../shared/ShareBottomDialog';
import type { GoodsDetailViewParams, TradeGoodsItem } from '../types';
import { GoodsContent } from './GoodsContent';
import { LiveIngView } from './LiveIngView';
import { MoreList, type MoreListHandle } from './MoreList';
import { MyBidModal } from './MyBidModal';
import { OpacityHeader, type OpacityHeaderHandle } from './OpacityHeader';
import { ShareFGoodsModal } from './ShareFGoodsModal';
import { useGoodsActions } from './useGoodsActions';

interface GoodsPageProps {
  goods: TradeGoodsItem;
  record: LoadedRecord<TradeGoodsItem>;
  params: GoodsDetailViewParams;
}

/** After this much scrolling the header is white. */
const fadeLength = scaleSizeW(500);

/** The detail of goods that have loaded. */
export function GoodsPage({ goods, record, params }: GoodsPageProps) {
  const { stock_code } = goods;
  const page = usePage();
  const list = useRef<MoreListHandle>(null);
  const header = useRef<OpacityHeaderHandle>(null);
  const [isSharing, setIsSharing] = useState(false);
  // The room named in the page's params goes before the one on the goods, and 0 counts as none.
  // With neither, no room is asked for.
  const roomId = params.live_broadcast_id || goods.live_broadcast_id;
  const room = useRecord({
    ask: roomId ? () => getLiveRoomDetailApi({ id: roomId }) : undefined,
    of: [roomId],
    isQuiet: true,
  }).data;
  // Only a room from the params counts as the context for the actions. If just the goods name room
  // 7, that room is loaded and may float, yet live stays undefined. The role is undefined until
  // the room has loaded.
  const live = params.live_broadcast_id ? { id: params.live_broadcast_id, role: room?.role } : undefined;
  const actions = useGoodsActions(goods, record, live);

  const isHosting = useIsHosting(roomId);
  // Needs a stream address besides the on-air status, since the floating player has nothing to
  // play without it. A user who is hosting this room gets neither the player nor the entry.
  const isOnAir = room?.broad_status === liveStatus.onAir && Boolean(room.pull_address) && !isHosting;
  // Closing the floating player swaps it for the small LiveIngView entry, and a stream that ends
  // leaves neither. Nothing sets it back to 'floating', so a closed player stays closed until the
  // page is mounted anew.
  const [stream, setStream] = useState<'floating' | 'closed' | 'ended'>('floating');

  // A page opened by a share reports 1 whatever enter_source says. Otherwise the param is sent, or
  // 0 if it is missing.
  const report = useEffectEvent(() => {
    const enter_source = params.pushType === 'share' ? 1 : (params.enter_source ?? 0);
    dataOf(reportGoodsVisit({ stock_code, enter_source }));
  });
  // The empty list makes this one report per mount. A reload of the goods passes new props to the
  // same page and is not reported as another visit.
  useEffect(() => report(), []);

  // The permission is looked up at each tap, and the share window opens only after a yes.
  const share = async () => ((await hasPermisson('other_share')) ? setIsSharing(true) : noPermissionToast());
  const endSharing = () => setIsSharing(false);
  // With a room in the params the page goes back, which avoids stacking a second player on the one
  // the user came from. A room known only from the goods is opened as a new page.
  const toRoom = () =>
    params.live_broadcast_id ? goBack() : skipPage(page, 'LivePlayerListView', { selectedRoomID: roomId });

  // Besides hiding the bid button, this becomes the title of the disabled main button. Own goods
  // with an erp_goods_id are the exception: their main button creates a sales order and depends on
  // the stock alone, so a stock of 0 or none disables it. Own goods without that id show '本店商品',
  // disabled.
  const gone = goneText(goods);
  const isCollected = goods.is_collect === 1;
  return (
    <View style={CommonStyles.container_f7f8fa}>
      <MoreList
        ref={list}
        stock_code={stock_code}
        header={
          <GoodsContent
            goods={goods}
            actions={actions}
            onTimeEnd={record.reload}
            scrollTo={(offset) => list.current?.scrollTo(offset)}
          />
        }
        onRefresh={record.reload}
        onScroll={({ nativeEvent }) => header.current?.changeOpacity(nativeEvent.contentOffset.y / fadeLength)}
      />
      <BottomBar style={styles.bar}>
        <BarIcon icon="store" title="店铺" onPress={actions.openShop} />
        {!actions.isOwn && <BarIcon icon="message-circle" title="联系卖家" onPress={actions.chat} />}
        <BarIcon
          icon="star"
          title={isCollected ? '已收藏' : '收藏'}
          isOn={isCollected}
          onPress={() => void OnceTap(actions.collect)}
        />
        {!gone && params.notShowBid !== 1 && (
          <MainButton kind="outlined" title="议价" style={styles.bid} onPress={actions.bargain} />
        )}
        {actions.isOwn && goods.erp_goods_id ? (
          <MainButton
            title="销售开单"
            disabled={!goods.available_stock_num}
            style={styles.main}
            onPress={actions.sell}
          />
        ) : (
          <MainButton
            title={gone || (actions.isOwn ? '本店商品' : '立即购买')}
            disabled={Boolean(gone) || actions.isOwn}
            style={styles.main}
            onPress={actions.buy}
          />
        )}
      </BottomBar>
      {room && isOnAir && stream === 'floating' && (
        <FloatingRoom
          room={room}
          onTap={toRoom}
          onClose={() => setStream('closed')}
          onEnded={() => setStream('ended')}
        />
      )}
      <LiveIngView visibility={isOnAir && stream === 'closed'} onTap={toRoom} />
      <OpacityHeader ref={header} onBack={() => goBack()} onShare={share} />
      <MyBidModal goods={goods} bidDetail={actions.bidDetail} onClose={actions.endBargain} goChat={actions.goChat} />
      {params.is_france === 1 ? (
        <ShareFGoodsModal
          visible={isSharing}
          stock_code={stock_code}
          shareUrl={coverOf(goods)}
          shareTitle={goods.goods_title}
          handleCancel={endSharing}
        />
      ) : (
        <ShareBottomDialog visible={isSharing} goods={goods} onClose={endSharing} />
      )}
    </View>
  );
}

interface BarIconProps {
  icon: IconName;
  title: string;
  /**
   * Fills the icon and turns it orange, as for goods that are collected.
   */
  isOn?: boolean;
  onPress: () => void;
}

/**
 * One button of the bottom bar, its icon above a title that is held to one line.
 */
const BarIcon = ({ icon, title, isOn, onPress }: BarIconProps) => (
  <Touch style={styles.icon} onPress={onPress}>
    <Icon name={icon} size={42} color={isOn ? colors.orange : colors.text} fill={isOn ? colors.orange : 'none'} />
    <Text {...cardText} numberOfLines={1} style={styles.iconText}>
      {title}
    </Text>
  </Touch>
);

/**
 * The bid and main buttons share the width left by the icons as 2 to 3, about 200 and 300 out of
 * 500. Without the bid button the main one takes it all.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(10), paddingLeft: scaleSizeW(12) },
  icon: {
    minWidth: scaleSizeW(88),
    height: scaleSizeW(88),
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(2),
  },
  iconText: { color: colors.body, fontSize: scaleSizeW(22) },
  bid: { flex: 2, marginHorizontal: scaleSizeW(6), paddingHorizontal: scaleSizeW(8) },
  main: { flex: 3, paddingHorizontal: scaleSizeW(8) },
});
