/*
 * Plays a requested video over the whole screen and hands its position, play state and sound to
 * closeFullVideo on the way out. FullVideo keeps the start time and whether playing has failed,
 * and swaps Playing for a retry button after an error. Another try mounts Playing afresh. Times
 * are seconds here, but closeFullVideo gets milliseconds.
 */
import { VideoView } from 'expo-video';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { isANDROID } from '@/host/platform';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { Controls, type ControlsHandle, playerTheme } from './controls/Controls';
import { FullPage } from './FullPage';
import { closeFullVideo, type FullVideoRequest } from './fullVideo';
import { turnAsHeld, turnToLandscape, turnToPortrait } from './orientation';
import { RetryButton } from './RetryButton';
import { type PlayerOptions, usePlayer } from './usePlayer';
import { useRatio } from './useRatio';

/** One video over the whole screen; one that can't be played offers another try, from where it stopped. */
export default function FullVideo(request: FullVideoRequest) {
  const { startsMuted = false, autoPlay } = request;
  const [startAt, setStartAt] = useState(request.startAt ?? 0);
  const [hasFailed, setFailed] = useState(false);
  // The place of the error serves twice: after a failure at 30 seconds a retry starts at 30, and
  // closing instead reports 30000.
  const fail: PlayerOptions['onError'] = (_, at) => {
    setStartAt(at);
    setFailed(true);
  };
  if (!hasFailed) return <Playing {...request} startAt={startAt} onError={fail} />;
  // No player is left to ask after a failure, so play state and sound are those of the request.
  const close = () => closeFullVideo({ seek: startAt * 1000, isPlay: autoPlay, muted: startsMuted });
  return (
    <FullPage onClose={close}>
      <View style={styles.failure}>
        <RetryButton onPress={() => setFailed(false)} />
      </View>
      <CloseButton onPress={close} />
    </FullPage>
  );
}

/** Turned to landscape when the video is wide; on Android by whoever turns the phone. */
function Playing(request: FullVideoRequest & Pick<PlayerOptions, 'onError'>) {
  const controls = useRef<ControlsHandle>(null);
  const playback = usePlayer({ ...request, onEnd: () => controls.current?.showControls() });
  const { player, paused, muted, currentTime } = playback;
  // An unknown ratio counts as 0 and turns nothing; 16:9 gives about 1.78 and is wide, while a
  // square video is not.
  const isWide = (useRatio(playback) ?? 0) > 1;

  useEffect(() => {
    if (!isWide) return;
    // Android may call a video wide that was taken upright.
    if (isANDROID()) turnAsHeld();
    else turnToLandscape();
    // This also runs when an error takes Playing away, so the retry page stands upright.
    return () => {
      turnToPortrait();
    };
  }, [isWide]);

  const close = () => closeFullVideo({ seek: currentTime * 1000, isPlay: !paused, muted });

  return (
    <FullPage onClose={close}>
      <VideoView player={player} nativeControls={false} playsInline style={styles.video} />
      <Controls
        ref={controls}
        {...playback}
        fullscreen
        theme={playerTheme}
        toggleMute={() => playback.setMuted(!muted)}
        toggleFS={close}
        onSeek={playback.seek}
      />
      <CloseButton onPress={close} />
    </FullPage>
  );
}

const CloseButton = ({ onPress }: { onPress: () => void }) => (
  <Touch label="关闭" onPress={onPress} style={styles.close}>
    <Icon name="x" size={48} color={colors.inverse} />
  </Touch>
);

const styles = StyleSheet.create({
  video: { width: '100%', height: '100%' },
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', top: 0, left: 0, zIndex: 100, padding: scaleSizeW(24) },
});
