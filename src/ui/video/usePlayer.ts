import { useEventListener } from 'expo';
import { useVideoPlayer, type VideoPlayer } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import { checkSource, type VideoUrl } from './source';
import { usePlaying } from './usePlaying';

export interface PlayerOptions {
  url: VideoUrl;
  autoPlay?: boolean;
  loop?: boolean;
  rate?: number;
  volume?: number;
  playInBackground?: boolean;
  /** In seconds. */
  startAt?: number;
  startsMuted?: boolean;
  /** Something lies over the video: it waits and goes on by itself. */
  isCovered?: boolean;
  onLoad?: (video: { duration: number }) => void;
  onProgress?: (progress: { currentTime: number }) => void;
  onEnd?: () => void;
  /** `at` is how far the video had come, in seconds. */
  onError?: (error: { message: string }, at: number) => void;
}

export function goTo(player: VideoPlayer, seconds: number) {
  player.currentTime = seconds;
}

/** Browsers refuse sound before the first tap. */
const maySound = () => globalThis.navigator?.userActivation?.hasBeenActive !== false;

/** One video and where it stands; whoever draws it adds a `VideoView` and the controls. */
export function usePlayer({
  url,
  autoPlay = false,
  loop = false,
  rate = 1,
  volume = 1,
  playInBackground = false,
  startAt = 0,
  startsMuted = false,
  isCovered = false,
  ...on
}: PlayerOptions) {
  const player = useVideoPlayer(checkSource(url));
  const isSilent = volume === 0;
  const [paused, setPaused] = useState(() => !autoPlay || !(isSilent || startsMuted || maySound()));
  const [muted, setMuted] = useState(startsMuted);
  const [loading, setLoading] = useState(true);
  const [duration, setDuration] = useState(0);
  const [currentTime, setCurrentTime] = useState(startAt);
  const [seeking, setSeeking] = useState(false);
  const isPlaying = !paused && !loading && !isCovered;

  useEffect(() => {
    Object.assign(player, { muted: muted || isSilent, volume, loop, staysActiveInBackground: playInBackground });
  }, [player, muted, isSilent, volume, loop, playInBackground]);

  usePlaying(player, isPlaying);
  useEffect(() => {
    // An iPhone that is told the rate plays, also a video that was stopped.
    if (isPlaying) Object.assign(player, { playbackRate: rate });
  }, [player, isPlaying, rate]);

  const load = () => {
    if (startAt) goTo(player, startAt);
    setDuration(player.duration);
    setLoading(false);
    on.onLoad?.({ duration: player.duration });
  };
  const onStatus = useEffectEvent((status: string, error = { message: '' }) => {
    if (status === 'readyToPlay' && loading) load();
    if (status === 'error') on.onError?.(error, currentTime);
  });
  // A video from the cache may be ready before anyone listens.
  useEffect(() => onStatus(player.status), [player]);
  useEventListener(player, 'statusChange', ({ status, error }) => onStatus(status, error));

  const onTime = useEffectEvent(() => {
    if (seeking) return;
    setCurrentTime(player.currentTime);
    on.onProgress?.({ currentTime: player.currentTime });
  });
  useEffect(() => {
    if (!isPlaying) return;
    const timer = setInterval(() => onTime(), 250);
    return () => clearInterval(timer);
  }, [isPlaying]);

  const seekSecond = (seconds: number) => goTo(player, seconds);
  const onSeekRelease = (fraction: number) => {
    setSeeking(false);
    setCurrentTime(fraction * duration);
    seekSecond(fraction * duration);
  };

  useEventListener(player, 'playToEnd', () => {
    if (!loop) {
      setPaused(true);
      onSeekRelease(0);
    }
    on.onEnd?.();
  });

  return {
    player,
    paused,
    setPaused,
    togglePlay() {
      // Pulled-out headphones and other programs stop a video too: then a tap starts it again.
      if (isPlaying && player.status === 'readyToPlay' && !player.playing) player.play();
      else setPaused(!paused);
    },
    muted,
    setMuted,
    loading,
    isPlaying,
    duration,
    currentTime,
    progress: duration > 0 ? currentTime / duration : 0,
    /** The thumb moves: the time follows it, the video waits. */
    seek(fraction: number) {
      setSeeking(true);
      setCurrentTime(fraction * duration);
    },
    onSeekRelease,
    seekSecond,
  };
}

export type Playback = ReturnType<typeof usePlayer>;
