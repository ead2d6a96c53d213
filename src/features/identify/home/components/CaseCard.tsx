/*
 * Shows a case as a head, a line naming the item and up to three pictures. Presses on the text and
 * on the pictures go to separate callbacks, since the pictures lie outside the upper touch area.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { IdentCase } from '../api';
import { casePictures } from '../rules';
import { CaseHead } from './CaseHead';

interface CaseCardProps {
  item: IdentCase;
  onPress: () => void;
  /**
   * The index counts within `casePictures(item)`. As the card cuts that list from its start, 0 to
   * 2 mean the same pictures in the full list, so a viewer can open all of them at this position.
   */
  showPicture: (index: number) => void;
}

/** One case of the feed, with its first pictures. */
export const CaseCard = ({ item, onPress, showPicture }: CaseCardProps) => (
  <View style={styles.card}>
    <Touch onPress={onPress}>
      <CaseHead {...item} />
      <Text numberOfLines={1} style={styles.brand}>
        {item.brand}
      </Text>
    </Touch>
    <View style={styles.pictures}>
      {casePictures(item)
        .slice(0, 3)
        .map((url, index) => (
          <Touch key={index} label={`查看图片${index + 1}`} onPress={() => showPicture(index)}>
            <ImagePre url={url} style={styles.picture} />
          </Touch>
        ))}
    </View>
  </View>
);

/**
 * With fewer than three pictures `space-between` still applies: two stand at opposite edges, a
 * single one at the left.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: scaleSizeW(24),
    marginHorizontal: scaleSizeW(24),
    padding: scaleSizeW(28),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  brand: { ...textStyles.label, marginVertical: scaleSizeW(20) },
  pictures: { flexDirection: 'row', justifyContent: 'space-between' },
  picture: { width: scaleSizeW(204), height: scaleSizeW(204), borderRadius: scaleSizeW(12) },
});
