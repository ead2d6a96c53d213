import { View } from 'react-native';
import { LiveCameraPage } from '@/features/recognition/shared/LiveCameraPage';
import { useInsets } from '@/ui/page/useInsets';

const cropRect = { x: 100, y: 150, width: 230, height: 230 };

/** Keeps the object detector running, to watch what it costs. */
export default function TestLoadPage() {
  const { top, bottom } = useInsets();
  return (
    <View style={{ flex: 1, paddingTop: top, paddingBottom: bottom }}>
      <LiveCameraPage style={{ flex: 1 }} cropRect={cropRect} shouldRecognizeObject />
    </View>
  );
}
