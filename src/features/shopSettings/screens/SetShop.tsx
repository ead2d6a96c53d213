/*
 * Fills one form from the shop in the route and saves it in a single request. The phone, the
 * categories, the switch and the store fields are separate pieces of state, and the photos live in
 * their own hook. Together they form one array that is compared with its first value to decide
 * whether leaving needs a question. The switch governs both whether the store card is drawn and
 * whether its fields are sent.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { commaList } from '@/core/format/text';
import { uploadImag } from '@/core/media/picker';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip, chipRow } from '@/ui/form/Chip';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, SwitchRow, TextRow } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { useSave } from '@/ui/form/useSave';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { usePictures } from '@/ui/upload/usePictures';
import { setShop } from '../api';
import { PlaceRows, StorePhotos } from '../profile/StoreFields';
import { useCategories } from '../profile/useCategories';
import { mostPhotos } from '../rules';
import type { ShopCategory } from '../types';

/**
 * Ids are compared as text, so 3 and "3" are the same category even if the shop and the offered
 * list disagree on the type. It is curried so that some and filter can take it directly.
 */
const isSame = (one: ShopCategory) => (other: ShopCategory) => String(one.id) === String(other.id);

/** Sets up a shop: its phone, its main categories and, if it has one, its physical store. */
export default function SetShop({ route }: ScreenProps<'SetShop'>) {
  const shop = route.params?.shop;
  // Store details are prefilled only when the flag is 1, as a number or as text; otherwise the
  // fields start blank and the switch starts off.
  const given = Number(shop?.is_physical_store) === 1 ? shop : undefined;
  const [phone, setPhone] = useState(shop?.phone ?? '');
  const [chosen, setChosen] = useState(shop?.category ?? []);
  const [hasStore, setHasStore] = useState(Boolean(given));
  // This state belongs to the page and not to the store card, so switching the store off and on
  // again keeps what was typed.
  const [store, setStore] = useSetState({
    name: given?.name ?? '',
    province: given?.province ?? '',
    city: given?.city ?? '',
    area: given?.area ?? '',
    address: given?.address ?? '',
  });
  const photos = usePictures({
    start: commaList(given?.image),
    max: mostPhotos,
    fullText: `最多上传${mostPhotos}张图片`,
    pick: (source, onPicked) => uploadImag(source, true, onPicked),
  });
  // Governs only the sheet. Taps inside it change the page's choice at once, so closing it neither
  // confirms nor undoes anything.
  const [isChoosing, setChoosing] = useState(false);
  const categories = useCategories();
  const save = useSave({ lookIn: '店铺信息' });
  // A new array on each render, which is why the comparison below has to be a deep one.
  const form = [phone, chosen, hasStore, store, photos.urls];
  // useState keeps the value of the first render, so this remains the form as it was opened.
  const [first] = useState(form);
  const goBack = useLeaveQuestion(!isEqual(form, first));

  // With 3 and 5 chosen, tapping 5 leaves 3, and tapping 8 gives 3, 5, 8. New choices go to the
  // end, and the row shows the names in that order.
  const toggle = (category: ShopCategory) =>
    setChosen(chosen.some(isSame(category)) ? chosen.filter((one) => !isSame(category)(one)) : [...chosen, category]);

  // The first failed check shows its message and stops, so the request needs a phone that isn't
  // blank and at least one category.
  const handleSet = () => {
    if (!phone.trim()) return ToastBox.show('请输入联系电话');
    if (chosen.length === 0) return ToastBox.show('请选择主营品类');
    // Categories travel as bare ids, and the switch as 1 or 0.
    const fields = { phone, category: chosen.map(({ id }) => id), is_physical_store: Number(hasStore) };
    // With the switch off, spreading false adds nothing, so store fields still held in state are
    // not sent. With it on, the photo addresses go as one comma-separated string.
    return save(setShop, { ...fields, ...(hasStore && { ...store, image: photos.urls.join(',') }), loading: true });
  };

  return (
    <PageFrame isForm title="店铺信息" goBack={goBack}>
      <FormBody>
        <FormCard>
          <TextRow
            clearable
            label="联系电话"
            placeholder="请输入联系电话"
            keyboardType="phone-pad"
            maxLength={20}
            value={phone}
            onChangeText={setPhone}
          />
          <ChoiceRow
            label="主营品类"
            placeholder="请选择"
            value={chosen.map(({ name }) => name).join('/')}
            onPress={() => setChoosing(true)}
          />
          <SwitchRow label="有实体店" value={hasStore} onValueChange={setHasStore} />
        </FormCard>
        {hasStore && (
          <FormCard>
            <TextRow
              clearable
              label="实体店名称"
              placeholder="请输入名字"
              maxLength={20}
              value={store.name}
              onChangeText={(name) => setStore({ name })}
            />
            <PlaceRows place={store} onChange={setStore} />
            <StorePhotos photos={photos} />
          </FormCard>
        )}
      </FormBody>
      <BottomBar>
        <MainButton title="保存" onPress={handleSet} />
      </BottomBar>
      <CustomModal visible={isChoosing} title="选择品类" style={styles.sheet} onRequestClose={() => setChoosing(false)}>
        <RecordView isSmall record={categories}>
          {(list) => (
            <ScrollView contentContainerStyle={styles.chips}>
              {list.map((category) => (
                <Chip
                  key={category.id}
                  role="checkbox"
                  text={category.name}
                  isChosen={chosen.some(isSame(category))}
                  style={styles.chip}
                  onPress={() => toggle(category)}
                />
              ))}
            </ScrollView>
          )}
        </RecordView>
      </CustomModal>
      {photos.busy && <Load />}
    </PageFrame>
  );
}

/**
 * The sheet's fixed height keeps it from growing with the number of categories; the chips scroll
 * inside it.
 */
const styles = StyleSheet.create({
  sheet: { height: 400 },
  chips: { ...chipRow, gap: scaleSizeW(36), paddingHorizontal: scaleSizeW(36), paddingVertical: scaleSizeW(20) },
  chip: { width: scaleSizeW(200), height: 36 },
});
