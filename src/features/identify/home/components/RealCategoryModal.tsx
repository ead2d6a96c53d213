/*
 * Lets a shop owner pick a category for testing and opens the page of brands for it. The account
 * is checked before the list is asked for, so other users cause no request for categories.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import type { IdentifyCategory } from '../../types';
import { getDetectionCategory } from '../api';
import { CategoryTiles } from './CategoryTiles';

/**
 * Declared without the guarantee flag, which `CategoryTiles` accepts as optional.
 */
type TestingCategory = Omit<IdentifyCategory, 'is_insured'>;

/** What a shop owner can send to the Quor testing service. */
export function RealCategoryModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const page = usePage();
  const categories = useRecord({
    ask: async () => ((await SessionStore.isBoss()) ? getDetectionCategory() : undefined),
    read: ({ data }) => data,
    isQuiet: true,
  });

  // Closes first, so the sheet isn't still open when the user comes back from the page of brands.
  // Only the id and the name are handed on.
  const choose = ({ category_id, category_name }: TestingCategory) => {
    onClose();
    skipPage(page, 'QOIdentifyChooseBrandView', { category_id, category_name });
  };
  return (
    <CustomModal visible={visible} title="选择品类" style={styles.sheet} onRequestClose={onClose}>
      <ScrollView contentContainerStyle={styles.content}>
        <RecordView isSmall record={categories}>
          {(data) => <CategoryTiles categories={data} onPress={choose} />}
        </RecordView>
      </ScrollView>
    </CustomModal>
  );
}

/**
 * The sheet's height is in plain points and doesn't scale with the screen, unlike the padding
 * inside; longer lists scroll.
 */
const styles = StyleSheet.create({ sheet: { height: 455 }, content: { paddingVertical: scaleSizeW(32) } });
