/*
 * Presents a session that hasn't started and lets the viewer book or cancel a reminder, share it,
 * or look at the shop. The room comes from the caller and is never altered here: after a booking
 * the caller's reload has to supply the new state. Following is handled by one shared hook for the
 * top bar and the shop panel, and one state value keeps the shop panel and the share dialog from
 * being open together.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import type { LiveRoom } from '@/core/api';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { MainButton } from '@/ui/MainButton';
import { cancelLive, orderLive } from '../api';
import { dark, darkText } from '../room/dark';
import { LivePusherShopDetailView } from '../room/LivePusherShopDetailView';
import { NoticePill } from '../room/NoticePill';
import { ShareBottomDialog } from '../room/ShareBottomDialog';
import { TopBar } from '../room/TopBar';
import { useFollow } from '../room/useFollow';

/** An announced session: its poster, its time, a reminder and sharing. */
export function LivePreView({ room, reload }: { room: LiveRoom; reload: () => Promise<void> }) {
  const { id, is_reserve } = room;
  const page = usePage();
  // Overrides the bottom side of the panel's general padding, since a side's own padding wins over
  // the shorthand; the buttons thus stay above the bottom gap.
  const paddingBottom = useBottomGap() + scaleSizeW(24);
  const following = useFollow(room);
  const [open, setOpen] = useState<'shop' | 'share'>();
  async function reserve() {
    // The flag that picks the request also picks the button's title: a room with a reminder shows
    // 取消预约 and sends the cancellation, one without shows 预约 and books. Waiting for the request
    // first lets the reload see its result.
    await succeed((is_reserve ? cancelLive : orderLive)({ id }));
    // Also after a refusal: the session may have begun.
    await reload();
  }
  function share() {
    // Recorded when the button is tapped, before the dialog opens, so it counts the wish to share
    // and not a completed share.
    eventWithUserId('Live.Share', { params: JSON.stringify({ id }) });
    setOpen('share');
  }
  // The panel and the dialog are mounted only while open, so each opening starts them afresh.
  return (
    <View style={styles.page}>
      <ImageCustom url={room.broad_img} resizeMode="contain" style={styles.poster} />
      <TopBar room={room} onFollow={following.follow} onShop={() => setOpen('shop')} onClose={() => closePage(page)} />
      <NoticePill text={room.top_lang} limit={25} />
      <View style={[styles.intro, { paddingBottom }]}>
        <Text style={darkText.value}>预计开播时间</Text>
        <Text style={styles.time}>{room.broad_start_time}</Text>
        <Text numberOfLines={4} style={darkText.value}>
          {room.desc}
        </Text>
        <View style={styles.buttons}>
          <MainButton kind="white" title="分享" style={styles.button} onPress={share} />
          <MainButton
            kind={is_reserve ? 'white' : 'blue'}
            title={is_reserve ? '取消预约' : '预约'}
            style={styles.button}
            onPress={reserve}
          />
        </View>
      </View>
      {open === 'shop' && (
        <LivePusherShopDetailView room={room} following={following} onClose={() => setOpen(undefined)} />
      )}
      {open === 'share' && <ShareBottomDialog room={room} onClose={() => setOpen(undefined)} />}
    </View>
  );
}

/**
 * The poster lies outside the layout, and the automatic top margin pushes the intro to the bottom,
 * where its translucent ground keeps the text readable over the picture.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: dark.ground },
  poster: { position: 'absolute', width: '100%', height: '92%' },
  intro: { gap: scaleSizeW(12), marginTop: 'auto', padding: scaleSizeW(40), backgroundColor: 'rgba(0,0,0,0.49)' },
  time: { ...darkText.title, fontSize: scaleSizeW(48) },
  buttons: { flexDirection: 'row', gap: scaleSizeW(24), marginTop: scaleSizeW(24) },
  button: { flex: 1 },
});
