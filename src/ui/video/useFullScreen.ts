import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Dimensions, type ScaledSize } from 'react-native';
import { turnFreely, turnToLandscape, turnToPortrait } from './orientation';
import { goTo, type Playback } from './usePlayer';

export interface FullScreenOptions {
  /** Never fills the screen, however the phone is held. */
  inlineOnly?: boolean;
  /** Plays only while it fills the screen. */
  fullScreenOnly?: boolean;
  /** Fills the screen while the phone lies on its side. */
  rotateToFullScreen?: boolean;
  lockPortraitOnFsExit?: boolean;
  onFullScreen?: (fullScreen: boolean) => void;
}

/** Does the player fill the screen? The phone's turns and playing decide, until the user leaves. */
export function useFullScreen({ player, isPlaying, currentTime, setPaused }: Playback, options: FullScreenOptions) {
  const { inlineOnly, fullScreenOnly, rotateToFullScreen, lockPortraitOnFsExit, onFullScreen } = options;
  const [place, setPlace] = useState<'screen' | 'inline'>();
  const fullScreen = place === 'screen';
  const followsTurns = rotateToFullScreen && !inlineOnly;

  const change = (next: boolean) => {
    setPlace(next ? 'screen' : 'inline');
    if (!next && fullScreenOnly) setPaused(true);
    onFullScreen?.(next);
  };

  const onTurn = useEffectEvent(({ width, height }: ScaledSize) => {
    const isLandscape = width > height;
    if (followsTurns && isLandscape !== fullScreen) change(isLandscape);
  });
  useEffect(() => {
    const turns = Dimensions.addEventListener('change', ({ window }: { window: ScaledSize }) => onTurn(window));
    return () => turns.remove();
  }, []);

  // The app stays upright, except while a player follows the phone's turns.
  const unlock = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (!followsTurns) return;
    turnFreely();
    return () => {
      clearTimeout(unlock.current);
      turnToPortrait();
    };
  }, [followsTurns]);

  const onPlaying = useEffectEvent(() => {
    if (!fullScreenOnly || inlineOnly || fullScreen) return;
    change(true);
    if (rotateToFullScreen) turnToLandscape();
  });
  useEffect(() => {
    if (isPlaying) onPlaying();
  }, [isPlaying]);

  // In a browser another place means another video element: it begins anew, and the old one stops it when it leaves.
  const goOn = useEffectEvent(() => {
    const timer = setTimeout(() => {
      if (Math.abs(player.currentTime - currentTime) > 0.5) goTo(player, currentTime);
      if (isPlaying) player.play();
    }, 100);
    return () => clearTimeout(timer);
  });
  useEffect(() => {
    if (place) return goOn();
  }, [place]);

  const leave = () => {
    change(false);
    if (rotateToFullScreen) turnToPortrait();
    clearTimeout(unlock.current);
    if (followsTurns && !lockPortraitOnFsExit) unlock.current = setTimeout(turnFreely, 1500);
  };

  return { fullScreen, leave };
}
