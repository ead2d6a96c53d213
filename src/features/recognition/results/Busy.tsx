import { StyleSheet, View } from 'react-native';
import { Load } from '@/ui/page/Load';
import { frame } from '../live/useCycle';

/** While a picture is at work; the way back above it stays open. */
export const Busy = () => (
  <View style={styles.picture}>
    <Load />
  </View>
);

const styles = StyleSheet.create({ picture: { position: 'absolute', inset: 0, top: frame.y } });
