/*
 * Builds the optional part of the goods form: the attributes of the category, then description and
 * remarks with their pictures. The field tables say which cells appear, and `behaviours` says what
 * a tap or typing does in each; `FieldCell` joins the two and passes in the value that is held.
 * Choices come from a shared option sheet or, for series and style, from a separate page. Whatever
 * is chosen or typed goes straight into the form, which is the one place that holds it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { type CatalogueEntry, getCateListTrade, getColorList, getMaterialListTrade, getSizeList } from '@/core/api';
import { commaList } from '@/core/format/text';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Page, Reply } from '@/core/request/endpoint';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { goodsLocationList } from '@/erp/common/api';
import { dialShapes, watchMovements } from '@/erp/common/codes/erpGoodsConstants';
import { InputArea } from '@/erp/common/form/InputArea';
import { textStyles } from '@/ui/theme';
import { getAccessoryList } from '../api';
import { type GoodsForm, useFormValue } from '../shared/useGoodsForm';
import type { EntryKey, TextKey } from '../types';
import { type Behaviour, type Behaviours, FieldCell, type SectionProps } from './FieldCell';
import { ImageUpload } from './ImageUpload';
import { entryOf } from './rules';
import { SectionCard } from './SectionCard';
import { attributeFields, commonFields } from './sections';
import { useOptionSheet } from './useOptionSheet';

/**
 * Asks for up to 999 entries as a single first page, because the option sheet is given one list
 * and no way to load more.
 */
const whole = { page: 1, per_page: 999, loading: true };
/**
 * Takes the entries out of a paged reply; without data the result is undefined, which `offer` gets
 * as its list.
 */
const rowsOf = async (call: Promise<Reply<Page<CatalogueEntry>>>) => (await dataOf(call))?.data;
/**
 * There is no `onType` here, so `FieldCell` stores the typed text under the field's own key.
 */
const short = (): Behaviour => ({ maxLength: 30 });

/** What a goods item is like, by its category, and the notes that every item can have. None of it is required. */
export function AttributeInfo({ form, type }: SectionProps) {
  const page = usePage();
  // Falls back to 0 while no category is held, so the calls below still get a number.
  const category_id = useFormValue(form, (data) => data.category_id ?? 0);
  const { offer, overlay } = useOptionSheet();

  /** A tap on the entry that is held takes it away. */
  const entry =
    (key: EntryKey, title: string, load: () => Promise<CatalogueEntry[] | undefined>) =>
    (held?: Partial<CatalogueEntry> | null): Behaviour => ({
      // The list is loaded anew at each tap, and the sheet is offered after the reply has come.
      onPress: async () =>
        offer({
          title,
          list: await load(),
          ids: [held?.id],
          // With entry 7 held, choosing 7 stores null and choosing 9 stores what `entryOf` makes
          // of 9. An empty choice also ends in null or undefined data, not in an old entry.
          onChoose: ([chosen]) => form.setItemData(key, chosen?.id === held?.id ? null : entryOf(chosen)),
        }),
    });
  // Like `entry`, but for fixed lists, and the form keeps the bare name instead of an entry. The
  // held name is compared with the `id` of the choice, so a second tap clears the field only where
  // a list uses the same text for `id` and `name`.
  const text =
    (key: TextKey, title: string, list: typeof dialShapes) =>
    (held?: string | null): Behaviour => ({
      onPress: () =>
        offer({
          title,
          list,
          ids: [held],
          onChoose: ([chosen]) => form.setItemData(key, chosen?.id === held ? null : chosen?.name),
        }),
    });

  // Reads the form at the moment of the tap, not at render, so a brand chosen just before counts.
  // The series page is asked with the brand's id and can't be opened without one.
  const selectSeries = () => {
    const { brand, p_series } = form.storageData();
    if (!brand?.id) return ToastBox.show('请先选择品牌');
    skipPage(page, 'selectGoodsCat', {
      type: 5,
      c_id: category_id,
      id: brand.id,
      // Another series empties the style in the same write, so a style of the former series can't
      // stay behind. Choosing the held series again changes nothing and keeps the style.
      callBack: (_, row) => row.id !== p_series?.id && form.setStorageData({ p_series: entryOf(row), series: null }),
    });
  };
  // Needs a series, whose id goes along as `pid`; the brand's id is passed on as it is.
  const selectStyle = () => {
    const { brand, p_series } = form.storageData();
    if (!p_series?.id) return ToastBox.show('请先选择系列');
    skipPage(page, 'selectGoodsCat', {
      type: 6,
      c_id: category_id,
      id: brand?.id,
      pid: p_series.id,
      callBack: (_, row) => form.setItemData('series', entryOf(row)),
    });
  };

  // Material, colour and size are looked up by `category_id`, whereas the second-level categories
  // above all take the same number as their parent, `pid`.
  const dictionary = { ...whole, category_id };
  const behaviours: Behaviours = {
    child_category: entry('child_category', '选择二级类目', () =>
      rowsOf(getCateListTrade({ ...whole, pid: category_id })),
    ),
    p_series: () => ({ onPress: selectSeries }),
    series: () => ({ onPress: selectStyle }),
    material_classification: entry('material_classification', '选择材质', () =>
      rowsOf(getMaterialListTrade(dictionary)),
    ),
    color_classification: entry('color_classification', '选择颜色', () => rowsOf(getColorList(dictionary))),
    size_classification: entry('size_classification', '选择尺寸', () => rowsOf(getSizeList(dictionary))),
    watch_movement: text('watch_movement', '选择机芯类型', watchMovements),
    watch_dial_shape: text('watch_dial_shape', '选择表盘形状', dialShapes),
    watch_dial_diameter: short,
    watch_dial_color: short,
    watch_shell_material: short,
    watch_belt_material: short,
    jewelry_material: short,
    size: short,
    inner_code: short,
    position: entry('position', '选择位置', async () =>
      (await dataOf(goodsLocationList(whole)))?.filter(({ id }) => id !== 0),
    ),
    // Several accessories can be held at once. `onChoose` gets the full selection and replaces the
    // stored list, so the held ids must be passed in or earlier choices would be lost.
    parts: (held) => ({
      onPress: async () =>
        offer({
          title: '选择配件',
          multiple: true,
          list: await dataOf(getAccessoryList({ category_id, loading: true })),
          ids: held?.map(({ id }) => id) ?? [],
          onChoose: (chosen) => form.setItemData('parts', chosen),
        }),
    }),
  };

  // `overlay` belongs to the `offer` used above and has to be rendered along with the cards.
  return (
    <>
      <SectionCard title="商品属性">
        {[...attributeFields(category_id), ...commonFields].map((field) => (
          <FieldCell key={field.key} {...{ form, type, field, behaviours }} />
        ))}
        <Pictures form={form} field="inner_code_img" name="内码图" maxLength={3} />
      </SectionCard>
      <SectionCard title="商品描述">
        <Note form={form} field="word_description" placeholder="请输入商品描述" />
        <Pictures form={form} field="detail_img" name="细节图" maxLength={9} />
      </SectionCard>
      <SectionCard title="备注">
        <Note form={form} field="remark" placeholder="请输入备注信息" />
        <Pictures form={form} field="remark_img" name="备注图" maxLength={9} />
      </SectionCard>
      {overlay}
    </>
  );
}

interface NoteProps {
  form: GoodsForm;
  field: TextKey;
}

/**
 * Follows its own field, so an absent note shows as empty text.
 */
function Note({ form, field, placeholder }: NoteProps & { placeholder: string }) {
  const value = useFormValue(form, (data) => data[field] ?? '');
  return (
    <InputArea
      value={value}
      placeholder={placeholder}
      maxLength={1000}
      viewStyle={styles.note}
      onChangeText={(text) => form.setItemData(field, text)}
    />
  );
}

/**
 * The form keeps the addresses as one text joined by commas: two pictures `a` and `b` are stored
 * as `a,b` and split again for the upload. An address must therefore not contain a comma itself.
 * Removing the last picture stores an empty text.
 */
function Pictures({ form, field, name, maxLength }: NoteProps & { name: string; maxLength: number }) {
  const joined = useFormValue(form, (data) => data[field]);
  return (
    <View style={styles.pictures}>
      <Text style={textStyles.value}>{name}</Text>
      <ImageUpload
        name={name}
        data={commaList(joined)}
        maxLength={maxLength}
        onChange={(urls) => form.setItemData(field, urls.join())}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  note: { marginTop: scaleSizeW(20) },
  pictures: { gap: scaleSizeW(20), paddingTop: scaleSizeW(24), paddingBottom: scaleSizeW(28) },
});
