/*
 * Shows a single square that holds either the picture or a camera sign, and hands a tap to the
 * form in both cases. The address serves as key, so a replaced picture mounts anew.
 */
import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { ImagePre } from '../image/ImagePre';
import { Touch } from '../Touch';
import { colors } from '../theme';

/** The one picture of a form; a tap takes it or replaces it. */
export const PhotoSlot = ({ label, url, onPress }: { label: string; url?: string; onPress: () => void }) => (
  <Touch label={label} style={styles.slot} onPress={onPress}>
    {url ? (
      <ImagePre key={url} url={url} style={styles.slot} />
    ) : (
      <Icon name="camera" size={48} color={colors.caption} />
    )}
  </Touch>
);

/**
 * The tile and its picture share this style, so they have the same size and corners.
 */
const styles = StyleSheet.create({
  slot: {
    width: scaleSizeW(148),
    height: scaleSizeW(148),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
});
