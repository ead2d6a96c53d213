import { act } from '@testing-library/react-native';
import type { VideoPlayer, VideoSource } from 'expo-video';
import { isIOS } from '@/host/platform';

const { default: phone }: typeof import('expo-video/build/ExpoVideo') =
  jest.requireActual('expo-video/build/ExpoVideo');

let now = { isSlow: false, isUpright: false };

/** The phone's players, the newest last. Each has a film of 100 seconds. */
export const players: VideoPlayer[] = [];

/** `isSlow`: a film loads when the test says so. `isUpright`: it was taken so, by a phone. */
export function playFilm({ isSlow = false, isUpright = false } = {}) {
  now = { isSlow, isUpright };
  players.length = 0;
}

/** The newest film, or that of this player, can be played now, or never will. */
export const loadFilm = (status: 'readyToPlay' | 'error' = 'readyToPlay', player = players.at(-1)) =>
  act(async () => {
    const tellStatus = () => player?.emit('statusChange', { status, error: { message: 'gone' } });
    if (isIOS()) tellStatus();
    // The size is that of the recording, which lies on its side when the phone stood.
    const videoTrack = { size: { width: 1920, height: 1080 } } as NonNullable<VideoPlayer['videoTrack']>;
    Object.assign(player ?? {}, { status, videoTrack });
    player?.emit('videoTrackChange', { videoTrack });
    if (!isIOS()) tellStatus();
  });

class Player extends phone.VideoPlayer {
  constructor(source: VideoSource) {
    super(source);
    Object.assign(this, { status: now.isSlow ? 'loading' : 'readyToPlay', duration: 100 });
    // An iPhone takes a rate as the order to play.
    Object.defineProperty(this, 'playbackRate', { set: () => isIOS() && this.play() });
    players.push(this);
  }
  async generateThumbnailsAsync() {
    const [long, short] = [200, 112];
    return [now.isUpright ? { width: short, height: long } : { width: long, height: short }] as never;
  }
  release() {
    this.play = this.pause = () => {
      throw new Error('The player has been released');
    };
  }
}

export default Object.assign(phone, { VideoPlayer: Player });
