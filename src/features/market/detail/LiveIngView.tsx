import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { OnAirBars } from '@/ui/video/OnAirBars';

/** Floats over the detail of goods that a live session is offering. */
export const LiveIngView = ({ visibility, onTap }: { visibility: boolean; onTap: () => void }) =>
  visibility && (
    <Touch style={styles.tile} onPress={onTap}>
      <OnAirBars size={40} color={colors.price} />
      <Text style={styles.text}>直播中</Text>
    </Touch>
  );

const styles = StyleSheet.create({
  tile: {
    position: 'absolute',
    top: scaleSizeW(256),
    right: scaleSizeW(20),
    alignItems: 'center',
    gap: scaleSizeW(8),
    padding: scaleSizeW(18),
    borderWidth: 1,
    borderColor: colors.inverse,
    borderRadius: scaleSizeW(20),
    backgroundColor: 'rgba(255,255,255,0.34)',
  },
  text: { color: colors.text, fontSize: scaleSizeW(24), fontWeight: 'bold' },
});
