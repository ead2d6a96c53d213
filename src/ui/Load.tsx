import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Spinner } from './Spinner';

/** Lies over the screen while something loads and takes its taps; `iden` also hides what is under it. */
export function Load({ iden = false }: { iden?: boolean }) {
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel="加载中"
      style={[styles.overlay, iden && styles.white]}
    >
      <View style={styles.box}>
        <Spinner size={72} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    position: 'absolute',
    top: 0,
    right: scaleSizeW(20),
    bottom: 0,
    left: scaleSizeW(20),
    zIndex: 999999,
    justifyContent: 'center',
    alignItems: 'center',
  },
  white: { backgroundColor: '#ffffff' },
  box: {
    width: scaleSizeW(170),
    height: scaleSizeW(170),
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: scaleSizeW(14),
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
});
