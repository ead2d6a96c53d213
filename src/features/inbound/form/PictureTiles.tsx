import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';

interface TileProps {
  label: string;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

interface PictureTileProps extends TileProps {
  url: string;
  onRemove?: () => void;
  /** Drawn over the picture. */
  children?: ReactNode;
}

/** A picture of a goods form. */
export const PictureTile = ({ url, label, style, onPress, onRemove, children }: PictureTileProps) => (
  <View style={[styles.tile, style]}>
    <Touch label={label} disabled={!onPress} style={styles.whole} onPress={onPress}>
      <ImagePre url={url} style={styles.picture} />
    </Touch>
    {children}
    {onRemove && <RemoveMark label={`删除${label}`} onPress={onRemove} />}
  </View>
);

/** The tile after the pictures that adds more. */
export const AddTile = ({ style, ...touch }: TileProps) => (
  <Touch {...touch} style={[styles.tile, styles.add, style]}>
    <Icon name="image-plus" size={52} color={colors.caption} strokeWidth={1.6} />
  </Touch>
);

const corner = scaleSizeW(12);

const styles = StyleSheet.create({
  tile: { width: scaleSizeW(150), height: scaleSizeW(150), borderRadius: corner },
  whole: { flex: 1 },
  picture: { width: '100%', height: '100%', borderRadius: corner },
  add: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#F3F5FC' },
});
