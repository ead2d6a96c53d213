import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { colors } from '../theme';
import { ImagePre } from './ImagePre';

interface AvatarProps {
  url?: string | null;
  /** In design units. */
  size: number;
  /** Left out, it is round. */
  radius?: number;
}

/** The picture of a user or a shop; a grey figure for one without. */
export function Avatar({ url, size, radius = size / 2 }: AvatarProps) {
  const shape = { width: scaleSizeW(size), height: scaleSizeW(size), borderRadius: scaleSizeW(radius) };
  if (url) return <ImagePre key={url} url={url} style={shape} />;
  return (
    <View style={[styles.nobody, shape]}>
      <Icon name="user-round" size={size * 0.55} color={colors.hint} />
    </View>
  );
}

const styles = StyleSheet.create({
  nobody: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.field },
});
