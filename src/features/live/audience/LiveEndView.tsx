/*
 * Stands where the stream would be and explains why there is none. Without a refusal the broadcast
 * is over; a refusal that asks for membership or verification means a private room, and any other
 * means the shop has blocked the viewer. That choice sets the icon, the text and the buttons,
 * while the top bar and the shop panel work in all three cases and share one follow state.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LiveRoom } from '@/core/api';
import { closePage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { dark, darkText } from '../room/dark';
import { LivePusherShopDetailView } from '../room/LivePusherShopDetailView';
import { NoticePill } from '../room/NoticePill';
import { TopBar } from '../room/TopBar';
import { useFollow, useFreshShop } from '../room/useFollow';
import type { Refused } from './entry';

/**
 * Names for the codes of who may enter. A room that admits 1 and 4 is announced as open to
 * VIP用户，学员.
 */
const admitted: Record<number, string> = { 1: 'VIP用户', 2: '同行', 4: '学员' };

/** In the place of the stream: the broadcast is over, or the viewer may not watch it. */
export function LiveEndView({
  room,
  refused,
  onVerified,
  goToNextLiveRoom,
}: {
  room: LiveRoom;
  refused?: Refused;
  /**
   * Travels as a route parameter to the verification screen, which is opened from here only when
   * the refusal asks for it.
   */
  onVerified?: () => void;
  /**
   * When it is left out, the button for the next room isn't drawn.
   */
  goToNextLiveRoom?: () => void;
}) {
  const page = usePage();
  // Held here, not in the children, so that the top bar, the follow button and the shop panel
  // agree. When it offers no follow action, the follow button under the ended notice disappears.
  const following = useFollow(room);
  useFreshShop(room, following);
  const [isShopShown, setIsShopShown] = useState(false);
  // Falsy both for a finished broadcast and for a blocked viewer, so the code below also tests the
  // refusal itself to tell those two apart. The notice pill is hidden only in the private case.
  const isPrivate = refused && (refused.needVIP || refused.needAuth);
  return (
    <View style={styles.page}>
      <ImagePre url={room.broad_img} style={styles.ground} />
      <TopBar
        room={room}
        viewers={room.watch_people_num ?? 0}
        onFollow={following.follow}
        onShop={() => setIsShopShown(true)}
        onClose={() => closePage(page)}
      />
      {!isPrivate && <NoticePill text={room.top_lang} limit={25} />}
      <View style={styles.middle}>
        <Icon
          name={isPrivate ? 'lock-keyhole' : refused ? 'ban' : 'radio'}
          size={100}
          color={dark.faint}
          strokeWidth={1.5}
        />
        {!refused && (
          <>
            <Text style={darkText.title}>直播已结束</Text>
            {following.follow && <MainButton isSmall title="关注主播" onPress={following.follow} />}
            <Text style={darkText.caption}>去其他地方逛逛吧</Text>
          </>
        )}
        {refused && (
          <Text style={styles.reason}>
            {isPrivate
              ? `当前直播间为私密直播间，仅${refused.enter_yes.map((code) => admitted[code] ?? '').join('，')}可见`
              : '您已经被该店铺拉黑无法观看'}
          </Text>
        )}
        {refused?.needVIP && (
          <MainButton title="开通会员" style={styles.button} onPress={() => skipPage(page, 'OpenVip')} />
        )}
        {refused?.needAuth && (
          <MainButton
            kind="white"
            title="去认证"
            style={styles.button}
            onPress={() => skipPage(page, 'CreditIdentifyListPage', { callBackFromLive: onVerified })}
          />
        )}
        {goToNextLiveRoom && <MainButton isSmall kind="white" title="下一个直播间" onPress={goToNextLiveRoom} />}
      </View>
      {isShopShown && (
        <LivePusherShopDetailView room={room} following={following} onClose={() => setIsShopShown(false)} />
      )}
    </View>
  );
}

/**
 * The room's picture is taken out of the layout and drawn first, at a tenth of its opacity, so it
 * lies faintly behind the rest.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: dark.ground },
  ground: { position: 'absolute', width: '100%', height: '100%', opacity: 0.1 },
  middle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(28),
    paddingBottom: scaleSizeW(160),
  },
  reason: { ...darkText.value, width: scaleSizeW(518), lineHeight: scaleSizeW(44), textAlign: 'center' },
  button: { width: scaleSizeW(600) },
});
