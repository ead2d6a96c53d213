import { type Ref, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { hasNativePusher, type LiveViewHandle, NativePusher, type PushInputs } from '@/host/liveViews';
import { Lens } from '@/ui/camera/Lens';
import { Icon } from '@/ui/Icon';
import { dark, darkText } from '../room/dark';

/** Whether a broadcast can be sent: only the phone's own view does that, and builds for developers pretend to. */
export const canPush = () => hasNativePusher() || buildSettings.standIns;

/** What the host's camera sees, and its way to the stream server. It fills its parent. */
export function LivePusherView({ ref, ...inputs }: PushInputs & { ref?: Ref<LiveViewHandle> }) {
  if (!hasNativePusher()) return <Preview {...inputs} />;
  return <NativePusher ref={ref} {...inputs} style={StyleSheet.absoluteFill} onError={(text) => ToastBox.show(text)} />;
}

/** Stands in for the phone's own view: the camera's picture with a tint. */
function Preview({ stopCapture, whitenessLevel = 0, ruddyLevel = 0, ...camera }: PushInputs) {
  const [isMissing, setIsMissing] = useState(false);
  return (
    <View style={styles.view}>
      {isMissing && (
        <View style={styles.missing}>
          <Icon name="camera" size={72} color={dark.faint} />
          <Text style={darkText.caption}>没有可用的相机</Text>
        </View>
      )}
      {!stopCapture && !isMissing && (
        <View style={[StyleSheet.absoluteFill, camera.useMirrored && styles.mirrored]}>
          <Lens isFront={camera.useFrontCamera} onMissing={() => setIsMissing(true)} />
          <View style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(255,255,255,${whitenessLevel / 60})` }]} />
          <View style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(255,110,120,${ruddyLevel / 80})` }]} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { ...StyleSheet.absoluteFill, backgroundColor: dark.ground },
  mirrored: { transform: [{ scaleX: -1 }] },
  missing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(16) },
});
