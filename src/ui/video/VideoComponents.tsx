import { useEvent, useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { memo, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '../Touch';
import { useCovered } from './useCovered';
import { usePlaying } from './usePlaying';
import { PlayButton, Poster, type VideoCellProps } from './VideoCell';

interface LoopHandle {
  play: () => void;
  /** Plays over the whole screen, in the system's own player. */
  present: () => void;
}

interface LoopProps {
  ref: Ref<LoopHandle>;
  url: string;
  plays: boolean;
  muted: boolean;
  onPlaying: (playing: boolean) => void;
  /** Called when the video can play, or never will. */
  onLoad: () => void;
  onLeave: () => void;
}

function LoopingVideo({ ref, url, plays, muted, onPlaying, onLoad, onLeave }: LoopProps) {
  const view = useRef<VideoView>(null);
  const [isPresented, setPresented] = useState(false);
  const player = useVideoPlayer(url, (created) => {
    created.loop = true;
    created.audioMixingMode = 'mixWithOthers';
  });

  const isCovered = useCovered();
  usePlaying(player, plays && !isCovered);
  useEffect(() => {
    Object.assign(player, { muted: muted && !isPresented });
  }, [player, muted, isPresented]);
  useEventListener(player, 'playingChange', ({ isPlaying }) => onPlaying(isPlaying));
  // The status is read at the start too, as the player may be ready before anybody listens.
  const { status } = useEvent(player, 'statusChange', { status: player.status });
  const isSettled = status === 'readyToPlay' || status === 'error';
  useEffect(() => {
    if (isSettled) onLoad();
  }, [isSettled, onLoad]);

  useImperativeHandle(ref, () => ({
    async play() {
      // One that has failed begins anew.
      if (player.status === 'error') await player.replaceAsync(url).catch(() => undefined);
      player.play();
    },
    present: () => view.current?.enterFullscreen(),
  }));

  return (
    <VideoView
      ref={view}
      player={player}
      // Over the whole screen only the system's own buttons close it.
      nativeControls={isPresented}
      style={styles.video}
      onFullscreenEnter={() => setPresented(true)}
      onFullscreenExit={() => {
        setPresented(false);
        onLeave();
      }}
    />
  );
}

/** The cell of a video on iOS: a tap opens it in the system's own player. */
export const VideoComponents = memo((props: VideoCellProps) => {
  const { data, videoIndex, muted, onChangeMuted, onChangeVideoIndex, autoPlay = false, disabledPlay } = props;
  const video = useRef<LoopHandle>(null);
  const [hasSource, setHasSource] = useState(false);
  const [plays, setPlays] = useState(false);
  const [isPlaying, setPlaying] = useState(false);
  const [isLoaded, setLoaded] = useState(false);
  // A cell that shows only its poster waits for nothing.
  const isLoading = hasSource && !isLoaded;

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another choice of the list changes what plays.
  useEffect(() => {
    const isChosen = videoIndex === data.id;
    setPlays((isWanted) => isChosen && (autoPlay || isWanted));
    if (videoIndex === -1) return void onChangeMuted(true);
    setHasSource(isChosen);
    if (isChosen) return;
    setLoaded(false);
    setPlaying(false);
  }, [videoIndex]);

  const play = () => {
    props.onPressVideo?.();
    if (disabledPlay) return;
    onChangeVideoIndex?.(data.id);
    setPlays(true);
    video.current?.play();
  };
  const present = () => {
    play();
    if (!disabledPlay) video.current?.present();
  };

  return (
    <View>
      <Touch label="全屏播放" onPress={present}>
        {hasSource ? (
          <LoopingVideo
            ref={video}
            url={data.material_url}
            plays={plays}
            muted={muted}
            onPlaying={setPlaying}
            onLoad={() => setLoaded(true)}
            onLeave={() => setPlays(false)}
          />
        ) : (
          <Poster url={data.material_url} />
        )}
      </Touch>
      {(disabledPlay || !(isPlaying || isLoading)) && <PlayButton onPress={play} />}
      {isLoading && <ActivityIndicator accessibilityLabel="加载中" size="large" color="#ccc" style={styles.spinner} />}
    </View>
  );
});
VideoComponents.displayName = 'VideoComponents';

const styles = StyleSheet.create({
  video: { width: '100%', height: scaleSizeW(372) },
  spinner: { ...StyleSheet.absoluteFill, zIndex: 999, pointerEvents: 'none' },
});
