import { VideoView } from 'expo-video';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hasNativePlayer, type LiveViewHandle, NativePlayer, type PlayInputs } from '@/host/liveViews';
import { isIOS } from '@/host/platform';
import { Touch } from '@/ui/Touch';
import { OnAirBars } from '@/ui/video/OnAirBars';
import { usePlayer } from '@/ui/video/usePlayer';
import { dark, darkText } from '../room/dark';
import { useConnection } from '../room/useConnection';

export interface LivePlayerHandle extends LiveViewHandle {
  /** Takes the stream up again only if it has broken off. */
  retry: () => void;
}

interface LivePlayerViewProps extends Omit<PlayInputs, 'onFirstLoadingComplete'> {
  ref?: Ref<LivePlayerHandle>;
  /** Plays without sound in the stand-in player; the phone's own one always has sound. */
  isMuted?: boolean;
}

/** Plays a room's stream over its whole parent; after an error it waits for the network or the app to be back, for `reconnect` or for a tap. */
export function LivePlayerView({ ref, isMuted, ...props }: LivePlayerViewProps) {
  const isNative = hasNativePlayer();
  const native = useRef<LiveViewHandle>(null);
  const [tries, setTries] = useState(0);
  const [hasFailed, setHasFailed] = useState(false);
  const [isLoading, setIsLoading] = useState(!(isNative && isIOS()));

  const reconnect = () => (isNative ? native.current?.reconnect() : setTries((count) => count + 1));
  const retry = () => void (hasFailed && reconnect());
  useImperativeHandle(ref, () => ({ reconnect, retry }));
  // In another network the stream has broken off, which the player may notice only later.
  useConnection((returned) => (returned === 'network' ? reconnect() : retry()));

  const inputs: PlayInputs = {
    ...props,
    isPlaying: props.isPlaying && !hasFailed,
    onErrBlock(code) {
      setHasFailed(true);
      props.onErrBlock?.(code);
    },
    onConnected() {
      setHasFailed(false);
      props.onConnected?.();
    },
    onFirstLoadingComplete: () => setIsLoading(false),
  };
  return (
    <View style={styles.view}>
      {isNative ? (
        <NativePlayer ref={native} {...inputs} style={styles.video} />
      ) : (
        props.url !== '' && <Stream key={`${props.url} ${tries}`} {...inputs} isMuted={isMuted} />
      )}
      {hasFailed ? (
        <Touch onPress={reconnect}>
          <Text style={darkText.caption}>直播连接中断，点击重试</Text>
        </Touch>
      ) : (
        isLoading && <OnAirBars size={56} color={dark.faint} />
      )}
    </View>
  );
}

/** Stands in for the phone's own player. */
function Stream({ url, isPlaying, isCurrent, focus = true, isMuted, ...on }: PlayInputs & { isMuted?: boolean }) {
  const { player } = usePlayer({
    url,
    autoPlay: true,
    loop: true,
    // A browser that hasn't been tapped yet plays only without sound.
    startsMuted: isMuted || globalThis.navigator?.userActivation?.hasBeenActive === false,
    isCovered: !(isPlaying && isCurrent && focus),
    onLoad() {
      on.onConnected?.();
      on.onFirstLoadingComplete?.();
    },
    onError: () => on.onErrBlock?.(),
  });
  return <VideoView player={player} nativeControls={false} playsInline contentFit="cover" style={styles.video} />;
}

const styles = StyleSheet.create({
  view: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: dark.ground },
  video: { position: 'absolute', width: '100%', height: '100%' },
});
