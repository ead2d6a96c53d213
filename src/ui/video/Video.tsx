/*
 * Plays a video inside a screen, with controls, a sizing box and a handle for the parent. Video
 * deals with errors: it remembers where playing stopped and swaps the player for a retry button.
 * InlineVideo owns the player through usePlayer and shares that one playback with all its parts.
 * The whole screen is reached in two ways: the stage moves into a FullPage, or the host opens its
 * own page and later answers with an event that carries this player's number.
 */
import { type VideoContentFit, VideoView } from 'expo-video';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import {
  type AlertButton,
  type AlertOptions,
  Animated,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { nativeEmitter } from '@/core/emitter';
import { scaleSizeW } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { systemAlert } from '@/host/systemAlert';
import { useMotion } from '../motion';
import { Spinner } from '../Spinner';
import { Controls, type ControlsHandle, type PlayerTheme, playerTheme } from './controls/Controls';
import { FullPage } from './FullPage';
import { RetryButton } from './RetryButton';
import { useCovered } from './useCovered';
import { type FullScreenOptions, useFullScreen } from './useFullScreen';
import { type PlayerOptions, usePlayer } from './usePlayer';
import { useRatio } from './useRatio';

export interface VideoHandle {
  play: () => void;
  pause: () => void;
  muted: (flag: boolean) => void;
  /** Opens the page for one video; `play` says whether it begins by itself. */
  fullScreen: (play: boolean) => void;
  toggleFS: () => void;
  togglePlay: () => void;
  toggleMute: () => void;
  /** Refuses a time past the end. */
  seekTo: (seconds: number) => void;
  seekSecond: (seconds: number) => void;
}

interface InlineProps extends Omit<PlayerOptions, 'startsMuted' | 'isCovered'>, FullScreenOptions {
  ref?: Ref<VideoHandle>;
  style?: StyleProp<ViewStyle>;
  /** Width by height of the box; without it the video's own. */
  lockRatio?: number;
  /** Takes the place of the box's own size. */
  styleData?: StyleProp<ViewStyle>;
  backgroundColor?: string;
  resizeMode?: VideoContentFit;
  /** Shows no sign of loading. */
  notBg?: boolean;
  /** A tap opens the page for one video. */
  autoOnPress?: boolean;
  hideControl?: boolean;
  hideFullScreenControl?: boolean;
  controlDuration?: number;
  title?: string;
  logo?: string;
  theme?: Partial<PlayerTheme>;
  onPlay?: (playing: boolean) => void;
  onMorePress?: () => void;
  /** Called when the page for one video has closed. */
  transPlay?: (isPlay: boolean, muted: boolean) => void;
}

/**
 * `startAt` is left out because Video sets it itself, from the place of the last error.
 */
interface VideoProps extends Omit<InlineProps, 'startAt'> {
  /** Whether an alert tells of an error, and which. */
  error?: boolean | { title: string; message?: string; button?: AlertButton[]; options?: AlertOptions };
}

const width = scaleSizeW(750);
const usualRatio = 16 / 9;
let lastUid = 0;

/** The time, or the next free number: no two players share one. */
function nextUid() {
  // If the last number was 1000 and the clock still says 1000, the next is 1001; a clock set back
  // can't repeat one either.
  lastUid = Math.max(Date.now(), lastUid + 1);
  return lastUid;
}

function InlineVideo({ ref, ...props }: InlineProps) {
  const { url, style, styleData, lockRatio, onPlay, transPlay, backgroundColor = '#000' } = props;
  const controls = useRef<ControlsHandle>(null);
  // Passed as an initializer, nextUid runs once per mount, so the number stays fit for matching
  // the host's answer.
  const [uid] = useState(nextUid);

  const playback = usePlayer({
    ...props,
    isCovered: useCovered(),
    // A looping video starts over at its end, so its controls stay as they are.
    onEnd() {
      props.onEnd?.();
      if (!props.loop) controls.current?.showControls();
    },
  });
  const { player, paused, setPaused, togglePlay, muted, setMuted, loading, isPlaying, duration, currentTime } =
    playback;
  const { fullScreen, leave } = useFullScreen(playback, props);
  // With `styleData` the ratio doesn't set the box's height, so the usual one will do. It also
  // fills in while the video's own is unknown.
  const ratio = useRatio(playback, styleData ? usualRatio : lockRatio) ?? usualRatio;

  const tellPlay = useEffectEvent((playing: boolean) => onPlay?.(playing));
  // Nothing is told while loading, so a parent's first news is the state after it.
  useEffect(() => {
    if (!loading) tellPlay(isPlaying);
  }, [loading, isPlaying]);

  const height = useMotion(width / ratio);
  useEffect(() => {
    // Height is a layout property, which the native driver can't animate.
    Animated.timing(height, { toValue: width / ratio, duration: 200, useNativeDriver: false }).start();
  }, [height, ratio]);

  // The host counts in milliseconds, so 12.5 seconds go out as 12500. The inline player is paused
  // first, or both would play at once; without the host's method nothing happens, not even the
  // pause.
  const openPage = (play: boolean) => {
    const { toFullVideo } = hostModule('RnSkipHelper');
    if (!toFullVideo) return;
    setPaused(true);
    toFullVideo(url, '', currentTime * 1000, muted, uid, play);
  };
  // Every mounted player hears the event, and the number picks the one it is for; it may come as
  // text. Left paused with sound on, the video first plays muted, and half a second later it is
  // paused and gets its sound back.
  const onReturn = useEffectEvent((end: { uid: number; seek: number; isPlay: boolean; muted: boolean }) => {
    if (Number(end.uid) !== uid) return;
    playback.seekSecond(end.seek / 1000);
    setPaused(false);
    setMuted(end.muted || !end.isPlay);
    if (!end.isPlay) {
      // After a seek the video plays for a moment, which brings the picture of the new place.
      setTimeout(() => {
        setPaused(true);
        setMuted(end.muted);
      }, 500);
    }
    transPlay?.(end.isPlay, end.muted);
  });
  useEffect(() => nativeEmitter.on('onPlayerCallBack', (end: Parameters<typeof onReturn>[0]) => onReturn(end)), []);

  const toggleFS = () => openPage(!paused);
  const toggleMute = () => setMuted(!muted);

  // Without a dependency list the handle is renewed after each render, so its functions see the
  // current duration, position and sound.
  useImperativeHandle(ref, () => ({
    play: () => setPaused(false),
    pause: () => setPaused(true),
    muted: setMuted,
    fullScreen: openPage,
    toggleFS,
    togglePlay,
    toggleMute,
    seekTo(seconds) {
      if (seconds > duration) throw new Error(`Current time (${seconds}) exceeded the duration ${duration}`);
      // onSeekRelease takes a share of the length: second 30 of 120 is passed as 0.25.
      playback.onSeekRelease(seconds / duration);
    },
    seekSecond: playback.seekSecond,
  }));

  const video = (
    <VideoView
      player={player}
      nativeControls={false}
      playsInline
      contentFit={props.resizeMode ?? 'contain'}
      style={styles.video}
    />
  );
  // The same stage is drawn in the box or in the full page. The player belongs to the hook and not
  // to the view, so it outlives the move. The spinner covers the time until the picture moves, but
  // not a loaded video paused at its start.
  const stage = (
    <>
      {(loading || isPlaying) && currentTime < 0.01 && !props.notBg && (
        <View style={[styles.video, styles.centre]}>
          <Spinner />
        </View>
      )}
      {props.autoOnPress ? (
        <Pressable accessibilityRole="button" accessibilityLabel="全屏播放" style={styles.video} onPress={toggleFS}>
          {video}
        </Pressable>
      ) : (
        video
      )}
      {!props.hideControl && (
        <Controls
          ref={controls}
          {...props}
          {...playback}
          theme={{ ...playerTheme, ...props.theme }}
          fullscreen={fullScreen}
          toggleMute={toggleMute}
          toggleFS={fullScreen ? leave : toggleFS}
          onSeek={playback.seek}
        />
      )}
    </>
  );
  return (
    <Animated.View style={[styles.box, styleData ?? { height }, style, { backgroundColor }]}>
      {fullScreen ? <FullPage onClose={leave}>{stage}</FullPage> : stage}
    </Animated.View>
  );
}

/** Plays one video inside a screen, with its controls; after an error it offers another try, from where it stopped. */
export function Video({ error = true, onError, ...props }: VideoProps) {
  const [stop, setStop] = useState<{ url: VideoProps['url']; at: number; isRetried: boolean }>();
  const { url, styleData, lockRatio = usualRatio, style, backgroundColor = '#000' } = props;

  // A stop counts only for the address it happened on; another video starts without it.
  const own = stop?.url === url ? stop : undefined;

  // The caller hears of the error first. Setting `error` to false silences the alert, but the
  // retry button still comes.
  const fail: VideoProps['onError'] = (event, at) => {
    onError?.(event, at);
    setStop({ url, at, isRetried: false });
    if (!error) return;
    const { title, message, button, options } = error === true ? usualAlert : error;
    systemAlert(title, message, button, options);
  };

  // The key gives each address a fresh player. A retry gets one too, because the button had taken
  // the old player's place.
  if (!own || own.isRetried) return <InlineVideo key={url} {...props} startAt={own?.at} onError={fail} />;
  // The video's own ratio isn't known here, so without `lockRatio` the box is 16 by 9.
  return (
    <View style={[styles.box, styleData ?? { height: width / lockRatio }, style, { backgroundColor }]}>
      <RetryButton onPress={() => setStop({ ...own, isRetried: true })} />
    </View>
  );
}

const usualAlert = {
  title: 'Oops!',
  message: 'There was an error playing this video, please try again later.',
  button: [{ text: 'Close' }],
  options: undefined,
};

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', zIndex: 98 },
  video: { position: 'absolute', width: '100%', height: '100%' },
  centre: { alignItems: 'center', justifyContent: 'center' },
});
