import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { hostModule, pretend } from '@/host/hostModule';
import { Lens } from '@/ui/camera/Lens';
import { Icon } from '@/ui/Icon';
import { dark, darkText } from '../room/dark';
import type { CameraPreset } from '../room/useCameraPreset';

const nothing = () => undefined;
// Without the phone's video service no picture travels.
pretend('RNHostLiveRoomViewManager', {
  push: nothing,
  stopPush: nothing,
  setPreset: nothing,
  reconnect: nothing,
  dispose: nothing,
});

export const pusher = () => hostModule('RNHostLiveRoomViewManager');

interface LivePusherViewProps {
  preset: CameraPreset;
  /** Left out: only the preview. */
  pushURL?: string;
  stopCapture: boolean;
}

/** What the host's camera sees, and its way to the stream server. */
export function LivePusherView({ preset, pushURL, stopCapture }: LivePusherViewProps) {
  const [isMissing, setIsMissing] = useState(false);
  useEffect(() => {
    if (!pushURL) return;
    pusher().push?.(pushURL, ({ msg }: { msg: string }) => ToastBox.show(msg));
    return () => void pusher().stopPush?.();
  }, [pushURL]);
  useEffect(() => void pusher().setPreset?.(preset), [preset]);
  useEffect(() => () => void pusher().dispose?.(), []);

  return (
    <View style={styles.view}>
      {isMissing && (
        <View style={styles.missing}>
          <Icon name="camera" size={72} color={dark.faint} />
          <Text style={darkText.caption}>没有可用的相机</Text>
        </View>
      )}
      {!stopCapture && !isMissing && (
        <View style={[StyleSheet.absoluteFill, preset.useMirrored && styles.mirrored]}>
          <Lens isFront={preset.useFrontCamera} onMissing={() => setIsMissing(true)} />
          <View
            style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(255,255,255,${preset.whitenessLevel / 60})` }]}
          />
          <View style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(255,110,120,${preset.ruddyLevel / 80})` }]} />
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
