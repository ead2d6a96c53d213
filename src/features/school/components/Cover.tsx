import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { backZipImage } from '@/core/media/backZipImage';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { colors } from '@/ui/theme';

interface CoverProps {
  url?: string;
  /** In design units. */
  width: number;
  height: number;
  radius?: number;
  /** On its upper left corner. */
  kind?: string;
  /** The size code of `backZipImage`. */
  level?: number;
  children?: ReactNode;
}

/** The picture of a content or an article. */
export const Cover = ({ url, width, height, radius = 12, kind, level = 2, children }: CoverProps) => (
  <View
    style={[styles.frame, { width: scaleSizeW(width), height: scaleSizeW(height), borderRadius: scaleSizeW(radius) }]}
  >
    <ImageCustom url={backZipImage(url, level)} style={StyleSheet.absoluteFill} />
    {kind ? <Text style={styles.kind}>{kind}</Text> : null}
    {children}
  </View>
);

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', backgroundColor: '#F0F2F6' },
  kind: {
    position: 'absolute',
    top: scaleSizeW(8),
    left: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(12),
    borderRadius: scaleSizeW(16),
    overflow: 'hidden',
    backgroundColor: 'rgba(0,0,0,0.35)',
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(32),
  },
});
