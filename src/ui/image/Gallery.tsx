import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { SwiperView } from '../swiper/SwiperView';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { ImagePre2 } from './ImagePre';
import { PreviewImg } from './PreviewImg';

/** Pictures to swipe through, with their count; a tap shows them large. */
export function Gallery({ pictures }: { pictures: string[] }) {
  const [index, setIndex] = useState(0);
  const [isLarge, setIsLarge] = useState(false);
  if (pictures.length === 0) {
    return (
      <View style={styles.noPicture}>
        <Icon name="image-off" size={120} color={colors.hint} />
      </View>
    );
  }
  return (
    <View style={styles.gallery}>
      <SwiperView {...square} showsPagination={false} onIndexChanged={setIndex}>
        {pictures.map((url, place) => (
          <Touch key={url} label={`商品图片${place + 1}`} onPress={() => setIsLarge(true)}>
            <ImagePre2 url={url} resizeMode="cover" style={square} />
          </Touch>
        ))}
      </SwiperView>
      <Text style={styles.counter}>{`${index + 1}/${pictures.length}`}</Text>
      <PreviewImg
        visible={isLarge}
        previewImgs={pictures.map((url) => ({ url: `${url}?x-oss-process=style/preview-img` }))}
        showIndex={index}
        handleClose={() => setIsLarge(false)}
      />
    </View>
  );
}

const square = { width: scaleSizeW(750), height: scaleSizeW(750) };

const styles = StyleSheet.create({
  gallery: { ...square, backgroundColor: '#F0F2F6' },
  noPicture: { ...square, alignItems: 'center', justifyContent: 'center', backgroundColor: '#F0F2F6' },
  counter: {
    position: 'absolute',
    right: scaleSizeW(24),
    bottom: scaleSizeW(24),
    paddingVertical: scaleSizeW(4),
    paddingHorizontal: scaleSizeW(18),
    borderRadius: scaleSizeW(22),
    overflow: 'hidden',
    backgroundColor: colors.mask,
    color: colors.inverse,
    fontSize: scaleSizeW(24),
  },
});
