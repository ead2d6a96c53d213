import type { VideoPlayer } from 'expo-video';
import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

/** Plays or pauses. iOS stops each video when the user leaves the app: it goes on when they come back. */
export function usePlaying(player: VideoPlayer, isPlaying: boolean) {
  useEffect(() => {
    if (isPlaying) player.play();
    else player.pause();
  }, [player, isPlaying]);

  const goOn = useEffectEvent((state: string) => {
    if (state === 'active' && isPlaying) player.play();
  });
  useEffect(() => {
    const returns = AppState.addEventListener('change', (state) => goOn(state));
    return () => returns.remove();
  }, []);
}
