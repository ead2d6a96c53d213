import Slider from '@react-native-community/slider';
import { LinearGradient } from 'expo-linear-gradient';
import { Platform, StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { timeText } from '../source';
import type { ControlsProps } from './Controls';
import { ToggleIcon } from './ToggleIcon';

const Time = ({ time, color }: { time: number; color: string }) => (
  <Text style={[styles.time, { color }]}>{timeText(time)}</Text>
);

const Scrubber = ({ progress, theme, onSeek, onSeekRelease }: ControlsProps) => (
  <Slider
    accessibilityLabel="播放进度"
    tapToSeek
    style={styles.slider}
    value={progress}
    minimumValue={0}
    maximumValue={1}
    thumbTintColor={theme.scrubberThumb}
    minimumTrackTintColor={theme.scrubberBar}
    maximumTrackTintColor="rgba(255,255,255,0.5)"
    onValueChange={onSeek}
    onSlidingComplete={onSeekRelease}
  />
);

export function ControlBar(props: ControlsProps) {
  const { theme, muted, fullscreen } = props;
  return (
    <LinearGradient colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0.75)']} style={styles.bar}>
      <Time time={props.currentTime} color={theme.seconds} />
      <Scrubber {...props} />
      <ToggleIcon
        onPress={props.toggleMute}
        isOn={muted}
        iconOn="volume-x"
        iconOff="volume-2"
        label={muted ? '打开声音' : '静音'}
        color={theme.volume}
      />
      <Time time={props.duration} color={theme.duration} />
      {!props.hideFullScreenControl && (
        <ToggleIcon
          onPress={props.toggleFS}
          isOn={fullscreen}
          iconOn="minimize"
          iconOff="maximize"
          label={fullscreen ? '退出全屏' : '全屏'}
          color={theme.fullscreen}
        />
      )}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', height: scaleSizeW(80) },
  time: { minWidth: 60, padding: 10, textAlign: 'center', fontSize: 12, fontVariant: ['tabular-nums'] },
  // Android keeps room for the thumb inside the slider.
  slider: { flex: 1, height: scaleSizeW(80), marginHorizontal: Platform.OS === 'android' ? -10 : 0 },
});
