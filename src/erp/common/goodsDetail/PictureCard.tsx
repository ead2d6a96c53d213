/*
 * Shows a titled row of thumbnails for one comma-joined string of picture addresses. The split
 * addresses feed the thumbnails and the album download, and the same addresses wrapped as objects
 * feed the full-screen viewer. A tap on a thumbnail reaches the viewer through its ref and passes
 * its own index, so both lists must keep the same order.
 */
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { savePictures } from '@/core/media/album';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { SelectImageView, type SelectImageViewRef } from '../pictures/SelectImageView';

interface PictureCardProps {
  title: string;
  text?: string;
  /** Addresses joined by commas; without any there is no card. */
  pictures?: string | null;
  isSmall?: boolean;
}

/**
 * Speaks only when `savePictures` gives a truthy result, once for the whole batch and not per
 * picture.
 */
async function download(urls: string[]) {
  if (await savePictures(urls)) ToastBox.show('保存成功！');
}

/** Pictures of a goods item, to be looked at and to be put into the phone's album. */
export function PictureCard({ title, text, pictures, isSmall = false }: PictureCardProps) {
  const viewer = useRef<SelectImageViewRef>(null);
  const save = useLockFn(download);
  // Stands after the hooks, since React needs the same hooks on each render, even when `pictures`
  // comes or goes later.
  if (!pictures) return null;
  const urls = pictures.split(',');
  const list = urls.map((url) => ({ url }));
  return (
    <View style={styles.card}>
      <SectionTitle title={title}>
        <Touch style={styles.save} onPress={() => save(urls)}>
          <Text style={styles.link}>下载图片</Text>
        </Touch>
      </SectionTitle>
      {Boolean(text) && <Text style={styles.text}>{text}</Text>}
      <View style={[styles.pictures, isSmall && styles.narrow]}>
        {urls.map((url, index) => (
          <Touch key={index} label={`${title}${index + 1}`} onPress={() => viewer.current?.showPreview(list, index)}>
            <ImagePre url={url} style={[styles.picture, isSmall && styles.small]} />
          </Touch>
        ))}
      </View>
      <SelectImageView ref={viewer} />
    </View>
  );
}

/**
 * With `isSmall`, four pictures take 4 × 120 + 3 × 14 = 522, within the 536 of `narrow`; a fifth
 * would need 656 and wraps. The negative right margin of `pictures` cancels the card's right
 * padding.
 */
const styles = StyleSheet.create({
  card: {
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    paddingBottom: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  save: { height: scaleSizeW(80), justifyContent: 'center' },
  link: { color: colors.accent, fontSize: scaleSizeW(26) },
  text: { ...textStyles.label, lineHeight: scaleSizeW(42) },
  // Four in a row.
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16), marginRight: scaleSizeW(-24) },
  narrow: { gap: scaleSizeW(14), maxWidth: scaleSizeW(536) },
  picture: { width: scaleSizeW(152), height: scaleSizeW(152), borderRadius: scaleSizeW(12) },
  small: { width: scaleSizeW(120), height: scaleSizeW(120) },
});
