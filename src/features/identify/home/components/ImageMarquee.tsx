/*
 * Runs the first four sample pictures through a marquee of the given width, with a constant
 * duration of 6000.
 */
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Marquee } from '@/ui/tabs/Marquee';
import { samples } from '../../shared/pictures';

/** Small pictures that pass by without end. */
export const ImageMarquee = ({ width }: { width: number }) => (
  <Marquee always width={width} duration={() => 6000} style={styles.strip}>
    {samples.slice(0, 4).map(({ url }) => (
      <View key={url} style={styles.place}>
        <ImagePre url={url} style={styles.picture} />
      </View>
    ))}
  </Marquee>
);

/**
 * The space is padding after each picture, the last included, so the distance stays even where the
 * strip starts over.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  place: { paddingRight: scaleSizeW(8) },
  picture: { width: scaleSizeW(70), height: scaleSizeW(72), borderRadius: scaleSizeW(10) },
});
