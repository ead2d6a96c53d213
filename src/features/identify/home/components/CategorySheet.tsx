/*
 * Shows a sheet in which the user picks what to authenticate. Earlier choices, if there are any,
 * form a horizontal strip at the top, and the tiles of categories follow. The sheet loads nothing
 * and keeps no state: the owner supplies both lists, and every tap goes back through a callback.
 * The sheet doesn't close itself after a choice, so the owner has to see to that.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Spinner } from '@/ui/Spinner';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { IdentifyCategory } from '../../types';
import type { PastChoice } from '../api';
import { CategoryTiles } from './CategoryTiles';

interface CategorySheetProps {
  visible: boolean;
  onClose: () => void;
  /** Left out while they load; empty when they didn't come. */
  categories?: IdentifyCategory[];
  /**
   * Offered only when `categories` is an empty array. While it is undefined the spinner stands
   * there instead, so the two are never seen together.
   */
  reload: () => void;
  /**
   * Defaults to an empty list, which hides the strip and both headings. Only the first 12 are
   * shown, in the order given, so the owner should put the most useful ones first.
   */
  history?: PastChoice[];
  /**
   * This callback and the next reach the component gathered in `choose`, the rest of its props; a
   * prop added here without being destructured ends up there too.
   */
  toChooseBrandView: (category: IdentifyCategory) => void;
  goToEntry: (choice: PastChoice) => void;
}

/** Where an authentication by photos begins: with a category, or with what the user had authenticated before. */
export function CategorySheet({ visible, onClose, categories, reload, history = [], ...choose }: CategorySheetProps) {
  // A brand's name breaks at its first slash only, as `replace` with a string changes one match:
  // "A/B/C" becomes "A" above "B/C". Two lines are allowed for it, and a brand without a name
  // leaves the text empty.
  return (
    <CustomModal visible={visible} title="选择品类" onRequestClose={onClose}>
      <ScrollView contentContainerStyle={styles.content}>
        {history.length > 0 && (
          <>
            <Text style={styles.title}>历史选择</Text>
            <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.history}>
              {history.slice(0, 12).map((choice) => (
                <Touch
                  key={choice.appraisal_classify_online_id}
                  style={styles.choice}
                  onPress={() => choose.goToEntry(choice)}
                >
                  <ImagePre url={choice.appraisal_classify_online_image_url} style={styles.picture} />
                  <Text numberOfLines={2} style={styles.brand}>
                    {choice.brand.name?.replace('/', '\n')}
                  </Text>
                  <Text numberOfLines={1} style={styles.series}>
                    {choice.appraisal_classify_online_name}
                  </Text>
                </Touch>
              ))}
            </ScrollView>
            <Text style={styles.title}>品类</Text>
          </>
        )}
        {categories ? (
          <CategoryTiles categories={categories} onPress={choose.toChooseBrandView} />
        ) : (
          <View style={styles.wait}>
            <Spinner color={colors.caption} />
          </View>
        )}
        {categories?.length === 0 && (
          <Touch style={styles.wait} onPress={reload}>
            <Text style={styles.series}>品类没有加载出来，点击重试</Text>
          </Touch>
        )}
      </ScrollView>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: scaleSizeW(24), paddingBottom: scaleSizeW(40) },
  title: {
    ...textStyles.value,
    marginTop: scaleSizeW(32),
    marginBottom: scaleSizeW(20),
    marginHorizontal: scaleSizeW(30),
    fontWeight: 'bold',
  },
  history: { gap: scaleSizeW(20), paddingHorizontal: scaleSizeW(30) },
  choice: { width: scaleSizeW(180), gap: scaleSizeW(6) },
  picture: { width: scaleSizeW(180), height: scaleSizeW(180), borderRadius: scaleSizeW(16) },
  brand: { marginTop: scaleSizeW(6), color: colors.text, fontSize: scaleSizeW(24) },
  series: textStyles.caption,
  wait: { height: scaleSizeW(200), alignItems: 'center', justifyContent: 'center' },
});
