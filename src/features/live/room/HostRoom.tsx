import '@/host/permissions';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { beginLiveRoomApi, closeLiveRoomApi, continueLiveRoomApi, type LiveRoom } from '@/core/api';
import { closePage, goBack, goPage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { isANDROID, scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSignal } from '@/core/useSignal';
import { hostModule } from '@/host/hostModule';
import type { LiveViewHandle } from '@/host/liveViews';
import { MainButton } from '@/ui/MainButton';
import { useAwake } from '@/ui/useAwake';
import { canPush, LivePusherView } from '../shared/LivePusherView';
import { CloseLiveRoomAlert } from './CloseLiveRoomAlert';
import { sendToRoom } from './channel';
import { darkText } from './dark';
import { LivePusherBeautyView, LivePusherPresetView } from './hostTools';
import { constructPlayerOnlineMsg, isLaterKey, makeOnlineKey } from './messages';
import { RoomLayer } from './RoomLayer';
import { TopBar } from './TopBar';
import { useCameraPreset } from './useCameraPreset';
import { useRoom } from './useRoom';

interface HostRoomProps {
  room: LiveRoom;
  continuePlay: boolean;
  /** Called when the host leaves, since the session may have changed. */
  callback?: () => void;
}

async function isGranted(name: string) {
  const answer = await Promise.resolve(hostModule('RNPermissions').request?.(name)).catch(() => 'unavailable');
  return !['denied', 'blocked', 'unavailable'].includes(answer);
}

const askDevices = async () => ({
  hasCamera: await isGranted('CAMERA'),
  hasMicrophone: await isGranted(isANDROID() ? 'RECORD_AUDIO' : 'MICROPHONE'),
});

/** The server's answer to a takeover may lack the push address; starting gives one, also for a running session. */
async function takeOver(room: { id: number; loading: true }) {
  const reply = await continueLiveRoomApi(room);
  return isOk(reply) && !reply.data?.push_address ? beginLiveRoomApi(room) : reply;
}

/** The host's side of a room: getting ready, pushing, and the ways out. */
export function HostRoom({ room, continuePlay, callback }: HostRoomProps) {
  const { id } = room;
  const page = usePage();
  const navigation = useNavigation();
  const camera = useCameraPreset();
  const pusher = useRef<LiveViewHandle>(null);
  const [onlineMsgKey] = useState(makeOnlineKey);
  const [devices, setDevices] = useState<Awaited<ReturnType<typeof askDevices>>>();
  const [pushURL, setPushURL] = useState('');
  const [isTakingOver, setIsTakingOver] = useState(continuePlay);
  const [isKicked, setIsKicked] = useState(false);
  const [open, setOpen] = useState<'beauty' | 'closing'>();
  const isPushing = Boolean(pushURL) && !isKicked;
  useAwake();
  // An iPhone in a moving hand is easily swiped at its edge, which would take the broadcast off the air.
  useEffect(() => navigation.setOptions({ gestureEnabled: !isPushing }), [navigation, isPushing]);

  // Set by the first way out, since closing the session also dismisses its group, which is another.
  const hasLeft = useRef(false);
  function leaveBy(way: () => void) {
    if (hasLeft.current) return;
    hasLeft.current = true;
    way();
    callback?.();
  }
  const leave = () => leaveBy(() => closePage(page));

  const announce = () => sendToRoom(room.broad_group_id, constructPlayerOnlineMsg(onlineMsgKey));
  const live = useRoom({
    room,
    isPusher: true,
    isInside: !isKicked,
    events: {
      onJoined: announce,
      onHostConnect: (key) => isLaterKey(key, onlineMsgKey) && setIsKicked(true),
      onDismissed: () =>
        leaveBy(() => {
          goBack(999);
          goPage('MyLiveListPage');
          goPage('LiveDataPage', { id });
        }),
      onBack() {
        if (!isPushing) return;
        pusher.current?.reconnect();
        announce();
      },
    },
  });

  // The server's message lies above the room until it is read, and the camera would run on behind it.
  useSignal('showTip', () => setIsKicked(true));

  async function begin(start: typeof takeOver) {
    const allowed = await askDevices();
    setDevices(allowed);
    if (!allowed.hasCamera) return ToastBox.show('无相机权限，请打开后重试');
    if (!allowed.hasMicrophone) return ToastBox.show('无麦克风权限，请打开后重试');
    if (!canPush()) return ToastBox.show('当前版本暂不支持开播');
    const reply = await succeed(start({ id, loading: true }));
    if (!reply) return;
    const address = reply.data?.push_address;
    if (!address) return ToastBox.show('未获取到推流地址，请重试');
    setPushURL(address);
    // At the join there was no stream yet to which the viewers could connect.
    announce();
    callback?.();
  }

  // A takeover that fails ends on the preset, where the host can try again.
  const start = useEffectEvent(() =>
    continuePlay ? begin(takeOver).then(() => setIsTakingOver(false)) : askDevices().then(setDevices),
  );
  useEffect(() => void start(), []);

  async function closeLiveRoom() {
    const reply = await succeed(closeLiveRoomApi({ id, loading: true }));
    if (reply?.data?.result) leaveBy(() => swapPage(page, 'LiveDataPage', { id }));
    else if (reply) callback?.();
    setOpen(undefined);
  }

  if (isKicked) return <Kicked onLeave={leave} />;
  return (
    <>
      <LivePusherView
        ref={pusher}
        {...camera.preset}
        isPushing={isPushing}
        pushURL={pushURL}
        stopCapture={!devices?.hasCamera}
      />
      {isPushing && <RoomLayer live={live} camera={camera} onClose={() => setOpen('closing')} />}
      {!isPushing && isTakingOver && <TopBar onClose={leave} />}
      {!isPushing && !isTakingOver && (
        <LivePusherPresetView
          room={room}
          camera={camera}
          onBeauty={() => setOpen('beauty')}
          onBegin={() => begin(beginLiveRoomApi)}
          onClose={leave}
        />
      )}
      {open === 'beauty' && <LivePusherBeautyView camera={camera} onClose={() => setOpen(undefined)} />}
      {open === 'closing' && (
        <CloseLiveRoomAlert handleClose={() => setOpen(undefined)} handleLeave={leave} handleConfirm={closeLiveRoom} />
      )}
    </>
  );
}

const Kicked = ({ onLeave }: { onLeave: () => void }) => (
  <View style={styles.kicked}>
    <Text style={styles.tip}>当前直播间有其他设备进行直播，您已被强制退出直播间</Text>
    <MainButton title="退出直播间" onPress={onLeave} />
  </View>
);

const styles = StyleSheet.create({
  kicked: { flex: 1, justifyContent: 'center', gap: scaleSizeW(48), padding: scaleSizeW(110) },
  tip: { ...darkText.value, lineHeight: scaleSizeW(44), textAlign: 'center' },
});
