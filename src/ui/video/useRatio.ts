import { useEventListener } from 'expo';
import type { VideoPlayer, VideoTrack } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import { isIOS } from '@/host/platform';
import type { Playback } from './usePlayer';

const small = { maxWidth: 200, maxHeight: 200 };

/**
 * The track of a video that was taken upright lies on its side, and doesn't say so; a frame of it stands. On Android one
 * that is fetched would hold up all other calls of Expo.
 */
async function ratioOf(player: VideoPlayer, { width, height }: VideoTrack['size']) {
  const [frame] = width > height && isIOS() ? await player.generateThumbnailsAsync([0], small).catch(() => []) : [];
  return frame && frame.width < frame.height ? height / width : width / height;
}

/** Width by height of a video as it is seen, once that is known. Who has a ratio already spares the player the work. */
export function useRatio({ player, loading }: Playback, known?: number) {
  const [ratio, setRatio] = useState(known);
  const look = useEffectEvent(async (track: VideoTrack | null) => {
    if (!known && track?.size?.width) setRatio(await ratioOf(player, track.size));
  });
  // On a slow line the video itself comes first.
  useEffect(() => {
    if (!loading) look(player.videoTrack);
  }, [player, loading]);
  useEventListener(player, 'videoTrackChange', ({ videoTrack }) => loading || look(videoTrack));
  return ratio;
}
