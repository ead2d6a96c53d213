import { VideoView } from 'expo-video';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touch } from '@/ui/Touch';
import { usePlayer } from '@/ui/video/usePlayer';
import { dark, darkText } from '../room/dark';
import { OnAirBars } from './OnAirBars';

interface LivePlayerViewProps {
  url: string;
  isPlaying: boolean;
  isMuted?: boolean;
  /** Goes up when the stream has begun anew. */
  connection?: number;
}

/** Plays a room's stream; after an error it waits for the host, or for a tap. */
export function LivePlayerView({ connection = 0, ...props }: LivePlayerViewProps) {
  const [tries, setTries] = useState(0);
  return <Stream key={`${connection} ${tries}`} {...props} onRetry={() => setTries(tries + 1)} />;
}

function Stream({ url, isPlaying, isMuted, onRetry }: LivePlayerViewProps & { onRetry: () => void }) {
  const [hasFailed, setHasFailed] = useState(false);
  const { player, loading } = usePlayer({
    url,
    autoPlay: true,
    loop: true,
    // A browser that hasn't been tapped yet plays only without sound.
    startsMuted: isMuted || globalThis.navigator?.userActivation?.hasBeenActive === false,
    isCovered: !isPlaying || hasFailed,
    onError: () => setHasFailed(true),
  });
  return (
    <View style={styles.view}>
      <VideoView player={player} nativeControls={false} playsInline contentFit="cover" style={styles.video} />
      {hasFailed ? (
        <Touch onPress={onRetry}>
          <Text style={darkText.caption}>直播连接中断，点击重试</Text>
        </Touch>
      ) : (
        loading && <OnAirBars size={56} color={dark.faint} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: dark.ground },
  video: { position: 'absolute', width: '100%', height: '100%' },
});
