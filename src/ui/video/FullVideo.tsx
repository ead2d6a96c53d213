import { VideoView } from 'expo-video';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { Controls, type ControlsHandle, playerTheme } from './controls/Controls';
import { FullPage } from './FullPage';
import { closeFullVideo, type FullVideoRequest } from './fullVideo';
import { turnToLandscape, turnToPortrait } from './orientation';
import { usePlayer } from './usePlayer';

/** One video over the whole screen, turned to landscape when it is wide. */
export default function FullVideo(request: FullVideoRequest) {
  const controls = useRef<ControlsHandle>(null);
  const [isWide, setWide] = useState(false);
  const playback = usePlayer({
    ...request,
    onLoad: ({ naturalSize }) => setWide(Boolean(naturalSize && naturalSize.width > naturalSize.height)),
    onEnd: () => controls.current?.showControls(),
  });
  const { player, paused, muted, currentTime } = playback;

  useEffect(() => {
    if (!isWide) return;
    turnToLandscape();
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
        togglePlay={() => playback.setPaused(!paused)}
        toggleMute={() => playback.setMuted(!muted)}
        toggleFS={close}
        onSeek={playback.seek}
      />
      <Touch label="关闭" onPress={close} style={styles.close}>
        <Icon name="x" size={48} color={colors.inverse} />
      </Touch>
    </FullPage>
  );
}

const styles = StyleSheet.create({
  video: { width: '100%', height: '100%' },
  close: { position: 'absolute', top: 0, left: 0, zIndex: 100, padding: scaleSizeW(24) },
});
