/*
 * Shows a poster until the list names this cell, and then puts a live player in its place. The
 * list owns the index of the playing video and the sound state, so the cell only asks for changes
 * through callbacks and is drawn anew from what comes back. The first tap asks for the index, and
 * a tap on the playing cell opens the whole screen.
 */
import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { Video, type VideoHandle } from './Video';
import { PlayButton, Poster, type VideoCellProps } from './VideoCell';

/** The cell of a video on Android: a tap opens it over the whole screen, the corner turns its sound on and off. */
export const AndroidVideo = memo((props: VideoCellProps) => {
  const { data, videoIndex, muted, onChangeMuted, onChangeVideoIndex, autoPlay = true, disabledPlay } = props;
  const video = useRef<VideoHandle>(null);
  const isActive = videoIndex === data.id;
  const [isWaiting, setWaiting] = useState(false);

  // The player exists only while the cell is active, so the list's sound is handed to it when it
  // appears as well as on each change.
  useEffect(() => {
    if (isActive) video.current?.muted(muted);
  }, [isActive, muted]);

  // The caller hears of every press, even when playing is disabled and nothing more happens here.
  const press = () => {
    props.onPressVideo?.();
    if (disabledPlay) return;
    if (isActive) video.current?.fullScreen(true);
    else onChangeVideoIndex?.(data.id);
  };

  // An error ends the waiting, or the play button would lie over the retry button that Video then
  // shows.
  return (
    <View>
      {isActive ? (
        <Touch label="全屏播放" onPress={press} style={styles.video}>
          <Video
            ref={video}
            url={data.material_url}
            autoPlay={autoPlay}
            lockRatio={2}
            hideControl
            onPlay={(playing) => setWaiting(!playing)}
            onError={() => setWaiting(false)}
            transPlay={(_, isMuted) => onChangeMuted(isMuted)}
          />
        </Touch>
      ) : (
        <Poster url={data.material_url} />
      )}
      {(!isActive || isWaiting || disabledPlay) && <PlayButton onPress={press} />}
      <Touch label={muted ? '打开声音' : '静音'} onPress={() => onChangeMuted(!muted)} style={styles.sound}>
        <Icon name={muted ? 'volume-x' : 'volume-2'} size={40} color={colors.inverse} />
      </Touch>
    </View>
  );
});
AndroidVideo.displayName = 'AndroidVideo';

const styles = StyleSheet.create({
  video: { overflow: 'hidden' },
  sound: {
    position: 'absolute',
    right: 8,
    bottom: 8,
    zIndex: 99,
    padding: scaleSizeW(22),
    borderRadius: scaleSizeW(42),
    backgroundColor: colors.mask,
  },
});
