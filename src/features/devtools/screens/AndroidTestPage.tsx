/*
 * Shows a full-size camera with a column of buttons that take a photo, toggle its settings or open
 * TestPage. The toggles go through one state object into the camera's props, and a photo comes
 * back as a file path that feeds the preview picture.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { beginLogPageView, endLogPageView } from '@/core/analytics';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useSetState } from '@/core/useSetState';
import { CameraPage, type CameraRef } from '@/ui/camera/CameraPage';
import { ImageLarge } from '@/ui/image/ImageLarge';
import { ButtonColumn } from '../components/TestFrame';

/**
 * Begin and end must log the same name, so both read it from here.
 */
const viewName = 'ai识款首页';

/** The still camera with a button for each of its settings. */
export default function AndroidTestPage({ route }: ScreenProps<'AndroidTestPage'>) {
  const page = usePage();
  const camera = useRef<CameraRef>(null);
  const [{ flashon, stop, continous, path }, setState] = useSetState({
    flashon: false,
    stop: false,
    continous: false,
    path: '',
  });
  // Without useSingle it returns early and leaves no cleanup, so an end is logged only after a
  // begin.
  useFocus(() => {
    if (!route.params?.useSingle) return;
    beginLogPageView(viewName);
    return () => void endLogPageView(viewName);
  });

  const actions = {
    // The ref is null until the camera has mounted; a press before that does nothing.
    拍照: () => camera.current?.takePhoto(),
    摄像头设置: () => skipPage(page, 'TestPage'),
    闪光灯设置: () => setState({ flashon: !flashon }),
    '预览开始/停止': () => setState({ stop: !stop }),
    '拍照后继续/停止': () => setState({ continous: !continous }),
  };
  // After a photo, stop becomes the opposite of continous: with false the preview halts until
  // 预览开始/停止 is pressed. The path as key gives each new photo a fresh image.
  return (
    <View style={styles.page}>
      <CameraPage
        ref={camera}
        style={StyleSheet.absoluteFill}
        lightson={flashon}
        stop={stop}
        onTakePhoto={({ nativeEvent }) => setState({ path: nativeEvent.path, stop: !continous })}
      />
      <ImageLarge key={path} url={path} style={styles.photo} />
      <ButtonColumn actions={actions} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'flex-end', paddingBottom: scaleSizeW(40) },
  photo: { width: scaleSizeW(200), height: scaleSizeW(200), marginLeft: scaleSizeW(24) },
});
