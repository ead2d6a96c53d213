/*
 * Draws the gradient head of the page: a slogan beside a looping carousel of the sample pictures,
 * and below them a marquee with the number of items judged. The gradient ends in the page's own
 * colour, so no edge shows where the head stops. The carousel and the marquee both draw on
 * `samples`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { toThousands } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { useInsets } from '@/ui/page/useInsets';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { colors } from '@/ui/theme';
import { samples } from '../../shared/pictures';
import { ImageMarquee } from './ImageMarquee';

/** The head of the home: what the service is for, and how many have used it. */
export function Hero({ total }: { total?: number }) {
  // Added to the padding as it is, while the 116 units beneath it are scaled; together they keep
  // the slogan below the top inset and the space reserved under it.
  const { top } = useInsets();
  // The total is compared with undefined, so a count of 0 is still shown and only an unknown one
  // hides the line together with its marquee. The names of the samples serve as keys and must
  // therefore differ.
  return (
    <LinearGradient
      colors={['#0E2350', '#2A5CAB', colors.page]}
      locations={[0, 0.68, 1]}
      style={[styles.hero, { paddingTop: top + scaleSizeW(116) }]}
    >
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text style={styles.title}>真假难辨？{'\n'}交给鉴定师</Text>
          <Text style={styles.text}>三位鉴定师，层层把关</Text>
        </View>
        <SwiperView
          loop
          autoplay
          autoplayTimeout={3}
          width={side}
          height={side}
          showsPagination={false}
          style={styles.swiper}
        >
          {samples.map(({ name, url }) => (
            <View key={name}>
              <ImagePre url={url} style={styles.sample} />
              <Text style={styles.name}>{name}</Text>
            </View>
          ))}
        </SwiperView>
      </View>
      {total !== undefined && (
        <View style={styles.total}>
          <ImageMarquee width={scaleSizeW(226)} />
          <Text style={styles.text}>
            已鉴定 <Text style={styles.count}>{toThousands(total)}</Text> 件
          </Text>
        </View>
      )}
    </LinearGradient>
  );
}

/**
 * The carousel and its pictures share this size, so a slide fills its frame exactly. The component
 * may use it from above because it reads it only when rendering, but `styles` reads it at once, so
 * it has to stay before them.
 */
const side = scaleSizeW(232);

const styles = StyleSheet.create({
  hero: { minHeight: scaleSizeW(620), paddingHorizontal: scaleSizeW(40) },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: scaleSizeW(20) },
  title: { color: colors.inverse, fontSize: scaleSizeW(52), lineHeight: scaleSizeW(72), fontWeight: 'bold' },
  text: { color: 'rgba(255, 255, 255, 0.85)', fontSize: scaleSizeW(26) },
  swiper: { borderRadius: scaleSizeW(24) },
  sample: { width: side, height: side },
  name: {
    position: 'absolute',
    right: scaleSizeW(12),
    bottom: scaleSizeW(12),
    overflow: 'hidden',
    paddingVertical: scaleSizeW(4),
    paddingHorizontal: scaleSizeW(14),
    borderRadius: scaleSizeW(18),
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    backgroundColor: 'rgba(14, 35, 80, 0.6)',
  },
  total: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), marginTop: scaleSizeW(28) },
  count: { color: colors.inverse, fontSize: scaleSizeW(32), fontWeight: 'bold' },
});
