/*
 * Draws the pushing host's controls: the screen before the start, the filter levels and the panel
 * of further tools. Nothing here keeps state. Values are read from `camera.preset`, and presses go
 * back through `camera` or the callbacks, so a new level shows once the caller passes the changed
 * preset in. Which panel is open is the caller's business too; the tools only ask for another one
 * through `setPanel`.
 */
import Slider from '@react-native-community/slider';
import { StyleSheet, Text, View } from 'react-native';
import type { LiveRoom } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Avatar } from '@/ui/image/Avatar';
import { MainButton } from '@/ui/MainButton';
import { useInsets } from '@/ui/page/useInsets';
import { colors } from '@/ui/theme';
import { roomAdmin } from '../types';
import { Tool } from './buttons';
import { dark, darkText } from './dark';
import { RoomPanel } from './RoomPanel';
import { TopBar } from './TopBar';
import { type Camera, topLevel } from './useCameraPreset';
import type { Panel } from './useRoomActions';

/**
 * Used both before the start and in the tool panel, which word the filter button differently,
 * hence `beauty` as its label. The mirror button names what a press will do, not the present
 * state: with `useMirrored` true it reads 关闭镜像.
 */
const CameraTools = ({ camera, beauty, onBeauty }: { camera: Camera; beauty: string; onBeauty: () => void }) => (
  <>
    <Tool label={beauty} icon="sparkles" onPress={onBeauty} />
    <Tool label={camera.preset.useMirrored ? '关闭镜像' : '打开镜像'} icon="arrow-left-right" onPress={camera.mirror} />
    <Tool label="镜头翻转" icon="switch-camera" onPress={camera.flip} />
  </>
);

interface PresetProps {
  room: LiveRoom;
  camera: Camera;
  onBeauty: () => void;
  /**
   * The result isn't used, so an async function can be passed as well.
   */
  onBegin: () => unknown;
  onClose: () => void;
}

/** The host gets ready in front of the camera. */
export function LivePusherPresetView({ room, camera, onBeauty, onBegin, onClose }: PresetProps) {
  // The lower inset becomes padding, which keeps the start button above the system's gesture area.
  const { bottom } = useInsets();
  return (
    <View style={[StyleSheet.absoluteFill, { paddingBottom: bottom }]}>
      <TopBar onClose={onClose} />
      <View style={styles.shop}>
        <Avatar url={room.avatar} size={106} radius={12} />
        <Text numberOfLines={1} style={styles.name}>
          {room.shop_name}
        </Text>
      </View>
      <View style={styles.low}>
        <CameraTools camera={camera} beauty="美颜" onBeauty={onBeauty} />
      </View>
      <MainButton title="开始直播" style={styles.begin} onPress={onBegin} />
    </View>
  );
}

/**
 * Pairs of label and preset key, drawn in this order. `as const` keeps the keys as literal types,
 * so that `camera.preset[key]` and `camera.change({ [key]: level })` fit the preset. The sliders
 * move in whole steps from 0, the slider's default minimum, to `topLevel`, and report while being
 * dragged, so the number beside them follows the finger.
 */
const levels = [
  ['美颜', 'beautyLevel'],
  ['美白', 'whitenessLevel'],
  ['红润', 'ruddyLevel'],
] as const;

/** The three levels of the beauty filter. */
export const LivePusherBeautyView = ({ camera, onClose }: { camera: Camera; onClose: () => void }) => (
  <RoomPanel isDark title="美颜设置" height={452} onClose={onClose}>
    {levels.map(([label, key]) => (
      <View key={key} style={styles.level}>
        <Text style={darkText.value}>{label}</Text>
        <Slider
          accessibilityLabel={label}
          value={camera.preset[key]}
          maximumValue={topLevel}
          step={1}
          minimumTrackTintColor={colors.accent}
          maximumTrackTintColor={colors.body}
          thumbTintColor={colors.inverse}
          style={styles.slider}
          onValueChange={(level) => camera.change({ [key]: level })}
        />
        <Text style={darkText.value}>{camera.preset[key]}</Text>
      </View>
    ))}
  </RoomPanel>
);

/** The tools of the pushing host, who has the `camera`, and of the room's administrators. */
export function LivePusherMoreView({
  room,
  camera,
  setPanel,
}: {
  room: LiveRoom;
  /**
   * Left out for an administrator who isn't pushing: the camera tools then go and the panel is
   * lower. With a camera there can be 3 + 2 = 5 tools, which at a quarter of the width each need
   * two rows, hence 520 instead of 340.
   */
  camera?: Camera;
  /**
   * Called with a name it asks for that panel; called without one it closes the present panel.
   */
  setPanel: (panel?: Panel) => void;
}) {
  const page = usePage();
  return (
    <RoomPanel isDark title="更多" height={camera ? 520 : 340} onClose={() => setPanel()}>
      <View style={styles.tools}>
        {camera && <CameraTools camera={camera} beauty="美颜设置" onBeauty={() => setPanel('beauty')} />}
        {room.role === roomAdmin && (
          <>
            <Tool label="禁言与拉黑" icon="ban" onPress={() => setPanel('measures')} />
            <Tool
              label="直播订单"
              icon="receipt-text"
              onPress={() => skipPage(page, 'LiveOrderListPage', { liveId: room.id })}
            />
          </>
        )}
      </View>
    </RoomPanel>
  );
}

/**
 * `low` takes the height left over and aligns its tools to the end, which pushes them down to the
 * start button. `slider` likewise fills the width between label and number.
 */
const styles = StyleSheet.create({
  shop: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    padding: scaleSizeW(8),
    paddingRight: scaleSizeW(32),
    borderRadius: scaleSizeW(16),
    backgroundColor: dark.pill,
  },
  name: { ...darkText.title, maxWidth: scaleSizeW(224) },
  low: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center' },
  begin: { width: scaleSizeW(560), alignSelf: 'center', marginTop: scaleSizeW(32), marginBottom: scaleSizeW(72) },
  level: {
    height: scaleSizeW(96),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(28),
    paddingHorizontal: scaleSizeW(48),
  },
  slider: { flex: 1 },
  tools: { flexDirection: 'row', flexWrap: 'wrap' },
});
