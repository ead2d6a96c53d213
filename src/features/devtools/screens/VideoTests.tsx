import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { textStyles } from '@/ui/theme';
import { AndroidVideo } from '@/ui/video/AndroidVideo';
import { playVideo } from '@/ui/video/playVideo';
import { Video } from '@/ui/video/Video';
import { VideoComponents } from '@/ui/video/VideoComponents';

const url = `${buildSettings.baseUrl}videos/showcase.mp4`;

/** The player with its controls, and the cells of both systems, of which one plays at a time. */
export default function VideoTests({ route }: ScreenProps<'VideoTests'>) {
  const [videoIndex, setVideoIndex] = useState(-1);
  const [muted, setMuted] = useState(true);
  const cell = { videoIndex, muted, autoPlay: true, onChangeMuted: setMuted, onChangeVideoIndex: setVideoIndex };
  return (
    <PageFrame title="视频">
      <ScrollView contentContainerStyle={styles.page}>
        <Video
          url={url}
          title="珂薇尔 云拱 小号菱格链条包"
          lockRatio={16 / 9}
          lockPortraitOnFsExit
          rotateToFullScreen={route.params?.rotates}
        />
        <View style={styles.cells}>
          <MainButton title="全屏播放" kind="outlined" onPress={() => playVideo(url)} />
          {[1, 2].map((id) => (
            <View key={id}>
              <Text style={styles.title}>列表视频 {id}</Text>
              <AndroidVideo {...cell} data={{ id, material_url: url }} />
            </View>
          ))}
          <Text style={styles.title}>列表视频 3 · iOS</Text>
          <VideoComponents {...cell} data={{ id: 3, material_url: url }} />
          <Text style={styles.title}>无法播放的视频</Text>
          <Video url={`${url}.missing`} error={false} lockRatio={2} hideControl />
        </View>
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: scaleSizeW(60) },
  cells: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  title: { ...textStyles.value, marginBottom: scaleSizeW(16), fontWeight: 'bold' },
});
