/*
 * Shows the categories as radio chips and asks before switching, because a switch replaces part of
 * what was filled in. The held category comes from the form, so the chosen chip moves after the
 * form has changed, not at the tap.
 */
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { categoryList } from '@/erp/common/codes/erpGoodsConstants';
import { askUser } from '@/ui/dialog/askUser';
import { Chip, chipRow } from '@/ui/form/Chip';
import { card } from '@/ui/styles';
import { type GoodsForm, useFormValue } from '../shared/useGoodsForm';
import { resetData } from './rules';

/** The category of a goods form, which decides what else it asks. */
export function CategoryCard({ form }: { form: GoodsForm }) {
  const held = useFormValue(form, ({ category_id }) => category_id);
  const changeCategory = (category_id: number) => {
    // Tapping the held category must not ask, let alone clear the fields.
    if (category_id === held) return;
    askUser({
      title: '提醒',
      content: '切换类目会将部分已填写的内容清空，是否确认切换',
      confirmText: '确认',
      // `resetData` supplies the new category and the cleared fields together, in one write.
      handleConfirm: () => form.setStorageData(resetData(category_id)),
    });
  };
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel="类目" style={styles.card}>
      {categoryList.map(({ id, name }) => (
        <Chip
          key={id}
          role="radio"
          text={name}
          isChosen={id === held}
          style={styles.chip}
          onPress={() => changeCategory(id)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ card: { ...card, ...chipRow }, chip: { width: scaleSizeW(150) } });
