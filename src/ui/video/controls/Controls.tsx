import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useEverySecond } from '@/core/navigation/useInFront';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../../Icon';
import { glide, useMotion } from '../../motion';
import { Touch } from '../../Touch';
import { colors } from '../../theme';
import { ControlBar } from './ControlBar';
import { Loading } from './Loading';
import { ProgressBar } from './ProgressBar';
import { TopBar } from './TopBar';

export const playerTheme = {
  title: colors.inverse,
  more: colors.inverse,
  center: colors.inverse,
  fullscreen: colors.inverse,
  volume: colors.inverse,
  scrubberThumb: colors.inverse,
  scrubberBar: colors.inverse,
  seconds: colors.inverse,
  duration: colors.inverse,
  progress: colors.inverse,
  loading: colors.inverse,
};
export type PlayerTheme = typeof playerTheme;

export interface ControlsHandle {
  showControls: () => void;
  hideControls: () => void;
}

export interface ControlsProps {
  togglePlay: () => void;
  toggleMute: () => void;
  toggleFS: () => void;
  /** Both get the place as a fraction of the whole. */
  onSeek: (fraction: number) => void;
  onSeekRelease: (fraction: number) => void;
  onMorePress?: () => void;
  paused: boolean;
  muted: boolean;
  fullscreen: boolean;
  loading: boolean;
  progress: number;
  currentTime: number;
  duration: number;
  title?: string;
  logo?: string;
  theme: PlayerTheme;
  hideFullScreenControl?: boolean;
  /** Seconds of playing after which the controls go. */
  controlDuration?: number;
}

/** Lies over a video: all buttons, or after a while only a thin line. */
export function Controls({ ref, ...props }: ControlsProps & { ref?: Ref<ControlsHandle> }) {
  const { paused, loading, progress, title = '', logo, onMorePress, theme, controlDuration = 3 } = props;
  const [isHidden, setHidden] = useState(false);
  const opacity = useMotion(1);
  const scale = useMotion(1);
  const seconds = useRef(0);
  const isSeeking = useRef(false);

  const showControls = () => {
    setHidden(false);
    Animated.parallel([glide(opacity, 1, 200), glide(scale, 1, 200)]).start();
  };
  const hideControls = () => {
    Animated.parallel([glide(opacity, 0, 200), glide(scale, 0.25, 200)]).start(({ finished }) => {
      if (!finished) return;
      setHidden(true);
      seconds.current = 0;
    });
  };
  useImperativeHandle(ref, () => ({ showControls, hideControls }));

  useEverySecond(() => {
    if (isSeeking.current) return;
    if (paused) seconds.current = 0;
    else if (seconds.current > controlDuration) hideControls();
    else seconds.current += 1;
  }, !isHidden);

  const onSeek = (fraction: number) => {
    isSeeking.current = true;
    props.onSeek(fraction);
  };
  const onSeekRelease = (fraction: number) => {
    isSeeking.current = false;
    seconds.current = 0;
    props.onSeekRelease(fraction);
  };

  if (loading) {
    return (
      <View style={[styles.layer, styles.centre]}>
        <Loading color={theme.loading} />
      </View>
    );
  }
  if (isHidden) {
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="显示播放控件"
        style={styles.layer}
        onPress={showControls}
      >
        <ProgressBar progress={progress} color={theme.progress} />
      </Pressable>
    );
  }
  return (
    <Pressable accessible={false} style={styles.layer} onPress={hideControls}>
      <Animated.View style={[styles.all, { opacity }]}>
        <TopBar title={title} logo={logo} onMorePress={onMorePress} theme={theme} />
        <Animated.View style={[styles.all, styles.centre, { transform: [{ scale }] }]}>
          <Touch label={paused ? '播放' : '暂停'} onPress={props.togglePlay} style={styles.play}>
            <Icon name={paused ? 'play' : 'pause'} size={60} color={theme.center} fill={theme.center} />
          </Touch>
        </Animated.View>
        <ControlBar {...props} onSeek={onSeek} onSeekRelease={onSeekRelease} />
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 99 },
  all: { flex: 1 },
  centre: { alignItems: 'center', justifyContent: 'center' },
  play: {
    width: scaleSizeW(120),
    height: scaleSizeW(120),
    borderRadius: scaleSizeW(60),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
});
