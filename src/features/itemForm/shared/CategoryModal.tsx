/*
 * Lets the user pick an item category in a sheet and sends the choice either to a caller's
 * callback or on to the brand page of an estimate. `CategoryModal` is driven through its ref:
 * `setVisible` opens it and remembers the callback for that opening, and `choose` reads it back.
 * It loads the categories itself and hands the record to `CategorySheet`, which only draws it and
 * reports a tap or a close. A screen with its own category record can use `CategorySheet`
 * directly.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { type EstimateType, getEstimateTypeList } from '@/features/estimates/api';
import { ImagePre } from '@/ui/image/ImagePre';
import { RecordView } from '@/ui/page/RecordView';
import { type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

type Callback = (category: EstimateType) => void;

/**
 * The handle by which a parent opens, closes and refreshes the sheet; there is no `visible` prop
 * on `CategoryModal`.
 */
export interface CategoryModalRef {
  /** With a callback the category goes to it; without one the brands of a price estimate open. */
  setVisible: (visible: boolean, callback?: Callback) => void;
  getCategoryList: () => void;
}

/**
 * `navigation` is used only for the way to the brand page, so an owner that passes a callback at
 * each opening doesn't depend on it.
 */
interface CategoryModalProps {
  ref?: Ref<CategoryModalRef>;
  navigation?: PageRef['props']['navigation'];
}

/** The first step of a price estimate: the category of the item. */
export function CategoryModal({ ref, navigation }: CategoryModalProps) {
  // One state holds both facts: `undefined` means closed, and an object means open, with or
  // without a callback. Keeping them together stops a callback from one opening from leaking into
  // the next.
  const [opening, setOpening] = useState<{ callback?: Callback }>();
  const categories = useRecord({
    // Asks for a single page of 100, and no further page is requested, so a category beyond the
    // hundredth would not be in the grid.
    ask: () => getEstimateTypeList({ is_show: 1, per_page: 100, page: 1, loading: false }),
    read: (page) => page.data,
    isQuiet: true,
  });

  // Has no dependency list, so the handle is rebuilt at each render and its methods see the
  // current `categories` rather than those of the first render.
  useImperativeHandle(ref, () => ({
    setVisible(visible, callback) {
      setOpening(visible ? { callback } : undefined);
      // Gives an empty or missing list another try. The check doesn't look at `visible`, so a call
      // that closes the sheet can start a reload too.
      if (!categories.data?.length) categories.reload();
    },
    getCategoryList: categories.reload,
  }));

  const close = () => setOpening(undefined);
  // Closing first is harmless to the next line: `opening` is the value of this render, and the
  // state change doesn't alter it, so the callback can still be read.
  const choose = (category: EstimateType) => {
    close();
    if (opening?.callback) return opening.callback(category);
    const { id, category_id, category_name } = category;
    // Two different ids travel on: `category_id` goes as `categoryId`, and the row's own `id` as
    // `cId`. A row with `id` 7 and `category_id` 3 gives `categoryId: 3, cId: 7`.
    const params = { categoryId: category_id, categoryName: category_name, cId: id };
    // `openPage` is given a minimal page-shaped object, since this component receives the
    // navigation rather than a whole page.
    openPage({ props: { navigation } }, 'ValuationSelectBrand', params);
  };

  return <CategorySheet visible={opening !== undefined} categories={categories} onChoose={choose} onClose={close} />;
}

interface CategorySheetProps {
  visible: boolean;
  categories: LoadedRecord<EstimateType[]>;
  onChoose: (category: EstimateType) => void;
  /** The user closes it without a choice. */
  onClose: () => void;
}

/** The sheet alone, for a screen that holds the categories itself. */
export function CategorySheet({ visible, categories, onChoose, onClose }: CategorySheetProps) {
  return (
    <CustomModal visible={visible} title="选择品类" style={styles.sheet} onBack={onClose}>
      <RecordView isSmall record={categories}>
        {(list) => (
          <ScrollView contentContainerStyle={styles.grid}>
            {list.map((category) => (
              <Touch key={category.id} style={styles.tile} onPress={() => OnceTap(() => onChoose(category))}>
                <ImagePre url={category.category_pic} style={styles.picture} />
                <Text style={textStyles.title}>{category.category_name}</Text>
              </Touch>
            ))}
          </ScrollView>
        )}
      </RecordView>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sheet: { height: scaleSizeW(850) },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(22), padding: scaleSizeW(32) },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(24),
    width: scaleSizeW(331),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.field,
  },
  picture: { width: scaleSizeW(150), height: scaleSizeW(150), borderRadius: scaleSizeW(16) },
});
