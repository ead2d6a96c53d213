import { View } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { useSetState } from '@/core/useSetState';
import { LivePusherView } from '@/features/live/shared/LivePusherView';
import { TestFrame } from '../components/TestFrame';

/** The host's camera, pushing to a sample address. */
export default function TestLivePushPage() {
  const [{ isPushing, useFrontCamera, stopCapture }, setState] = useSetState({
    isPushing: false,
    useFrontCamera: true,
    stopCapture: false,
  });
  const actions = {
    开始推流: () => setState({ isPushing: true }),
    停止推流: () => setState({ isPushing: false }),
    开始预览: () => setState({ stopCapture: false }),
    停止预览: () => setState({ stopCapture: true }),
    切换摄像头: () => setState({ useFrontCamera: !useFrontCamera }),
  };
  return (
    <TestFrame title="直播推送" actions={actions}>
      <View style={{ height: scaleSizeW(750), marginTop: scaleSizeW(76) }}>
        <LivePusherView
          {...{ isPushing, useFrontCamera, stopCapture }}
          useMirrored
          beautyLevel={1}
          pushURL={buildSettings.devSamples.pushUrl}
        />
      </View>
    </TestFrame>
  );
}
