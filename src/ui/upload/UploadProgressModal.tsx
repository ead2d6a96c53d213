/*
 * Draws a dark box with a ring, a percentage and a speed from the upload state that is kept
 * outside React. A change in that store redraws it, and it draws nothing while `visible` is off.
 */
import { useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hideUploadLoading, showUploadLoading, subscribeUploading, uploading } from '@/core/media/progress';
import { scaleSizeW } from '@/core/screen';
import { colors } from '../theme';
import { CircleProgress } from './CircleProgress';

// Runs once, when this module is first loaded; from then on code can call both functions as
// globals, without an import.
Object.assign(globalThis, { showUploadLoading, hideUploadLoading });

/** Lies over the whole app while a batch of files goes up: how much of it, and how fast. */
export function UploadProgressModal() {
  // React compares snapshots by identity, so `uploading` has to return the same object until
  // something changes.
  const { visible, percentage, speed } = useSyncExternalStore(subscribeUploading, uploading, uploading);
  // Stands after the hook, which must run on every render.
  if (!visible) return null;
  return (
    <View style={styles.layer}>
      <View accessible accessibilityRole="progressbar" accessibilityLabel={`上传中 ${percentage}%`} style={styles.box}>
        <CircleProgress
          progress={Number(percentage) / 100}
          customeSvgSize={scaleSizeW(120)}
          customeStrokeWidth={scaleSizeW(8)}
        />
        <Text style={styles.percentage}>上传中 {percentage}%</Text>
        <Text style={styles.speed}>当前 {speed}M/s</Text>
      </View>
    </View>
  );
}

/**
 * The layer leaves 100 units free at either side. The bottom margin of 300 counts in the centring,
 * so the box sits 150 units above the middle.
 */
const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    right: scaleSizeW(100),
    bottom: 0,
    left: scaleSizeW(100),
    zIndex: 1000000,
    alignItems: 'center',
    justifyContent: 'center',
  },
  box: {
    width: scaleSizeW(362),
    height: scaleSizeW(362),
    marginBottom: scaleSizeW(300),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(32),
    backgroundColor: 'rgba(0, 0, 0, 0.86)',
  },
  percentage: {
    marginTop: scaleSizeW(32),
    color: colors.inverse,
    fontSize: scaleSizeW(32),
    fontWeight: '500',
    lineHeight: scaleSizeW(44),
  },
  speed: { marginTop: scaleSizeW(16), color: '#F9FAFB', fontSize: scaleSizeW(24), lineHeight: scaleSizeW(34) },
});
