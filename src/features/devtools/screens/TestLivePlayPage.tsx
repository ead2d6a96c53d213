import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { LivePlayerView } from '@/features/live/shared/LivePlayerView';
import { colors } from '@/ui/theme';
import { TestFrame } from '../components/TestFrame';

const { streamUrl } = buildSettings.devSamples;

/** One sample stream in two players at once. */
export default function TestLivePlayPage() {
  const [isPlaying, setIsPlaying] = useState(false);
  const [url, setUrl] = useState(streamUrl);
  const actions = {
    开始播放: () => setIsPlaying(true),
    开始播放2: () => setIsPlaying(false),
    停止播放: () => setUrl(streamUrl),
    停止播放2: () => setUrl(''),
  };
  return (
    <TestFrame title="直播推送" actions={actions}>
      {[1, 2].map((player) => (
        <View key={player} style={styles.player}>
          <LivePlayerView url={url} isPlaying={isPlaying} isCurrent={isPlaying} />
        </View>
      ))}
    </TestFrame>
  );
}

const styles = StyleSheet.create({
  player: { height: scaleSizeW(300), marginBottom: scaleSizeW(100), backgroundColor: colors.text },
});
