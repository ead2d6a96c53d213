/*
 * Draws the form rows that classify the goods and writes each choice back through setForm. Choices
 * come in three ways: the catalogue picker page, which answers through a callback, the sheets for
 * grade and bag attributes, and plain text rows. The category decides which rows exist, and
 * category, brand and series must be chosen in that order because each narrows the next. The
 * effects table keeps this consistent by clearing what a changed choice makes invalid.
 */
import { useState } from 'react';
import { type CatalogueEntry, getColorList, getMaterialListTrade, getSizeList } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { GoodClassArray } from '@/core/grades';
import { useLockFn } from '@/core/lock';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import type { PickedRows, PickerParams } from '@/erp/common/catalogue/routes';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { SelectModal } from '@/ui/sheet/SelectModal';
import {
  belowBrand,
  type Classification,
  classifications,
  type FormProps,
  type GoodsForm,
  isCatalogued,
  levelOf,
  type TextKey,
} from './rules';

type Level = 4 | 5 | 6 | 9 | 10 | 12;

/** What a choice in the catalogue's picker changes, by the picker's type. */
const effects: { [K in Level]: (item: PickedRows[K]) => Partial<GoodsForm> } = {
  // A new category drops the brand, the goods id and everything below the brand. The keys are set
  // to undefined explicitly so that they overwrite the old values. The spread comes first, so the
  // named fields win if a key occurs in both.
  12: (category) => ({ ...belowBrand, brand: undefined, goods_id: undefined, category }),
  4: (brand) => ({ ...belowBrand, goods_id: undefined, brand }),
  // In this form p_series is the series and series is the style within it, so choosing a series
  // clears the style.
  5: (series) => ({ p_series: levelOf(series), series: undefined }),
  6: (style) => ({ series: levelOf(style) }),
  9: ({ value }) => ({ watch_movement: value }),
  10: ({ value }) => ({ watch_dial_shape: value }),
};

/**
 * One entry for each classification key, holding the row label and the request for its options;
 * openAttribute and the sheet title look both up by that key.
 */
const attributes = {
  material_classification: { label: '材质', ask: getMaterialListTrade },
  color_classification: { label: '颜色', ask: getColorList },
  size_classification: { label: '尺寸', ask: getSizeList },
};

/**
 * Text rows by category id. A category without an entry, or none chosen yet, gives undefined and
 * therefore no rows.
 */
const typed: Record<number, [TextKey, string][]> = {
  [categoryIds.watches]: [
    ['watch_dial_diameter', '表盘直径'],
    ['watch_dial_color', '表盘颜色'],
    ['watch_shell_material', '表壳材质'],
    ['watch_belt_material', '表带材质'],
  ],
  [categoryIds.jewellery]: [['jewelry_material', '材质']],
};

type Entry = CatalogueEntry & { min?: number; max?: number };

/** Category, brand and grade of the goods, and the attributes that their category has. */
export function CatalogueRows({ form, setForm, stock_code }: FormProps & { stock_code?: string }) {
  const page = usePage();
  // The sheet's content is kept apart from its visibility: closing changes only shown, so the key
  // and list remain until another attribute is loaded.
  const [sheet, setSheet] = useState<{ key: Classification; list: Entry[] }>();
  const [shown, setShown] = useState<'attribute' | 'grade'>();
  const { category, brand, p_series } = form;

  // The checks run from the top level down, so the user is told the first thing that is missing.
  // Type 12 needs nothing, type 4 needs a category, the others also need a brand, and type 6 needs
  // a series too. With a category but no brand, type 5 therefore asks for the brand.
  const pick = (type: Level) => {
    if (!category && type !== 12) return ToastBox.show('请选择品类目');
    if (!brand && type !== 12 && type !== 4) return ToastBox.show('请选择品牌');
    if (!p_series && type === 6) return ToastBox.show('请选择系列');
    // The picker passes back the type that was picked along with the item, and that type selects
    // the effect. The generic ties the two together, so an item can't be paired with another
    // type's effect.
    const callBack = <K extends Level>(picked: K, item: PickedRows[K]) => setForm(effects[picked](item));
    // With brand 7 and series 31 chosen, type 6 sends id 7 and pid 31, while type 5 sends id 7 and
    // pid 0. Without a brand neither key is sent.
    const scope = {
      c_id: category?.id,
      stock_code,
      ...(brand && { id: brand.id, pid: (type === 6 && p_series?.id) || 0 }),
    };
    skipPage(page, 'selectGoodsCat', { ...scope, type, callBack } as PickerParams);
  };
  // The lock wraps the whole request, from the brand check to the opening of the sheet. The
  // category is fixed to bags because these rows are drawn only for bags, and the large page size
  // is meant to bring all options in one reply.
  const openAttribute = useLockFn(async (key: Classification) => {
    if (!brand) return ToastBox.show('请选择品牌');
    const params = { category_id: categoryIds.bags, brand_id: brand.id, per_page: 9999, current_page: 1 };
    const reply = await succeed<{ data: Entry[] }>(attributes[key].ask(params), page);
    // On a failed request the sheet state is left alone and nothing opens.
    if (!reply) return;
    setSheet({ key, list: reply.data?.data ?? [] });
    setShown('attribute');
  });
  // Closes a sheet only if it is still the one shown: a late close('grade') while the attribute
  // sheet is open leaves that one standing.
  const close = (own: typeof shown) => setShown((now) => (now === own ? undefined : now));

  // The label doubles as the React key, since some rows are drawn from arrays; labels within one
  // array must therefore differ.
  const row = (label: string, value: string | undefined, onPress: () => void, isRequired = false) => (
    <ChoiceRow
      key={label}
      label={label}
      isRequired={isRequired}
      value={value ?? ''}
      placeholder="请选择"
      onPress={onPress}
    />
  );
  return (
    <>
      {row('品类', category?.name, () => pick(12), true)}
      {row('品牌', brand?.name, () => pick(4), true)}
      {row('成色', GoodClassArray.find(({ id }) => id === form.degree)?.name, () => setShown('grade'), true)}
      {isCatalogued(category) && row('系列', p_series?.name, () => pick(5))}
      {(category?.id === categoryIds.bags || category?.id === categoryIds.watches) &&
        row('款式', form.series?.name, () => pick(6))}
      {category?.id === categoryIds.bags &&
        classifications.map((key) => row(attributes[key].label, form[key]?.name, () => openAttribute(key)))}
      {category?.id === categoryIds.watches && [
        row('机芯类型', form.watch_movement, () => pick(9)),
        row('表盘形状', form.watch_dial_shape, () => pick(10)),
      ]}
      {typed[category?.id ?? 0]?.map(([key, label]) => (
        <TextRow
          key={key}
          label={label}
          placeholder={`请输入${label}`}
          maxLength={30}
          value={form[key]}
          onChangeText={(text) => setForm({ [key]: text })}
        />
      ))}
      <SelectModal
        visible={shown === 'grade'}
        title="选择成色"
        list={GoodClassArray}
        id={form.degree}
        handleCancel={() => close('grade')}
        handleConfirm={({ id }: CatalogueEntry) => {
          setForm({ degree: id });
          close('grade');
        }}
      />
      {sheet && (
        <SelectModal
          visible={shown === 'attribute'}
          title={`${attributes[sheet.key].label}分类`}
          list={sheet.list.map(({ id, name, min, max }) => ({ id, name: max ? `${name} ${min}cm - ${max}cm` : name }))}
          itemStyle={sheet.key === 'size_classification' && { width: '100%' }}
          id={form[sheet.key]?.id}
          handleCancel={() => close('attribute')}
          handleConfirm={(option: CatalogueEntry) => {
            // Looks the entry up again in the loaded list, because the option shown in the sheet
            // has a changed name. Size 'M' with min 20 and max 30 reads 'M 20cm - 30cm' there, but
            // the form stores the original entry named 'M'.
            setForm({ [sheet.key]: sheet.list.find(({ id }) => id === option.id) });
            close('attribute');
          }}
        />
      )}
    </>
  );
}
