/*
 * Draws the region and category sheets that stand before a new goods item, and drives both through
 * a single `step` value. On mount the shop's id goes into the form; then the region is asked for
 * if the record lacks it, and after that the category if the form has none. Finishing a step moves
 * `step` on, while cancelling the sheet of the current step closes the page.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { CatalogueEntry, MineInfo } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { verifyGate } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { getIdentityCategory } from '@/features/identify/api';
import { editNickNameAction } from '@/features/mine/api';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { type Region, RegionPicker } from '@/ui/picker/RegionPicker';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { FormProps } from './rules';

/**
 * Shaped like a fetched entry so that one `map` can draw both. The grid filters this id out of the
 * fetched list before appending the constant, which keeps it last and its React key unique.
 */
const other = { category_id: categoryIds.other, category_name: '其他', category_pic: '' };

/** What comes before a new goods item: a shop, its region, the category. `mine` is the user's own record. */
export function FirstSteps({ form, setForm, mine }: FormProps & { mine: MineInfo }) {
  const page = usePage();
  const [step, setStep] = useState<'region' | 'category'>();
  const leave = () => closePage(page);
  // With a category already in the form, `step` becomes undefined and both sheets stay hidden.
  const askCategory = () => setStep(form.category ? undefined : 'category');

  const categories = useRecord({ ask: () => getIdentityCategory(), blank: [] });
  // An effect event reads the current `mine` and `form` without being a dependency, so the effect
  // below can keep its empty list and run on mount alone.
  const begin = useEffectEvent(() => {
    // `void` matters because the effect returns whatever `begin` returns, and React accepts only a
    // cleanup function or undefined there.
    if (!mine.shop?.id) return void verifyGate(page, { real: '主账号未实名！', ask: 'dialog' });
    setForm({ shop_id: mine.shop.id });
    // The address comes whole from `staff_info` where that exists, never mixed with the outer one.
    // A gap in it offers only a way out of the page, whereas without `staff_info` the user may go
    // on to the region picker.
    const { province, city, area } = mine.staff_info ?? mine;
    if (province && city && area) return askCategory();
    askUser(
      mine.staff_info
        ? { content: '主账号未完善地址信息！', hideCancel: true, handleConfirm: leave, handleCancel: leave }
        : {
            content: '发布商品前，请先完善所在地区',
            confirmText: '去完善',
            handleConfirm: () => setStep('region'),
            handleCancel: leave,
          },
    );
  });
  useEffect(() => begin(), []);

  // A failed save leaves `step` at 'region', so the picker stays up for another try.
  const saveRegion = useLockFn(async ([province, city, area]: Region) => {
    if (await succeed(editNickNameAction({ province, city, area }))) askCategory();
  });
  const choose = (category: CatalogueEntry) => {
    setForm({ category });
    setStep(undefined);
  };

  // Both cancel handlers compare `step` first: a sheet that reports a cancel while it is being
  // hidden after a finished step must not close the page.
  return (
    <>
      <RegionPicker visible={step === 'region'} onConfirm={saveRegion} onCancel={() => step === 'region' && leave()} />
      <CustomModal
        visible={step === 'category'}
        title="选择品类"
        showClose
        clickMaskClose={false}
        style={styles.sheet}
        onRequestClose={() => step === 'category' && leave()}
      >
        <RecordView isSmall record={categories}>
          {(list) => (
            <ScrollView contentContainerStyle={styles.grid}>
              {[...list.filter(({ category_id }) => category_id !== other.category_id), other].map(
                ({ category_id: id, category_name: name, category_pic }) => (
                  <Touch key={id} style={styles.tile} onPress={() => choose({ id, name })}>
                    <Text style={textStyles.title}>{name}</Text>
                    {category_pic ? (
                      <ImagePre url={category_pic} style={styles.picture} />
                    ) : (
                      <Icon name="shapes" size={72} color={colors.hint} />
                    )}
                  </Touch>
                ),
              )}
            </ScrollView>
          )}
        </RecordView>
      </CustomModal>
    </>
  );
}

/**
 * Two tiles in a row take 32 + 332 + 20 + 332 + 32 = 748 units, so widening a tile, the gap or the
 * padding can push the second tile to the next row.
 */
const styles = StyleSheet.create({
  sheet: { height: scaleSizeW(850) },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: scaleSizeW(20),
    padding: scaleSizeW(32),
    paddingBottom: scaleSizeW(64),
  },
  tile: {
    width: scaleSizeW(332),
    height: scaleSizeW(144),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  picture: { width: scaleSizeW(104), height: scaleSizeW(104), borderRadius: scaleSizeW(12) },
});
