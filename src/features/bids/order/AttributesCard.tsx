/*
 * Draws the form rows that suit an item's category and brand, along with the sheets in which their
 * values are picked. `hasAttribute` decides on most rows, and the brand decides whether colour
 * comes from the general list or from the official table. The values live in the parent: each edit
 * goes out through `onChange` as a partial change and comes back in `attributes`. The only state
 * held here is which sheet is open.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { type CatalogueEntry, getColorList, getMaterialListTrade } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { cleanYuan } from '@/core/format/price';
import { GoodClassArray } from '@/core/grades';
import { ToastBox } from '@/core/toast';
import type { OfficialColor, OfficialSize, SeriesFilter } from '@/features/estimates/types';
import { ColorSheet, SizeSheet } from '@/features/itemForm/shared/officialSheets';
import { officialBrandId } from '@/features/itemForm/shared/rules';
import { useYearCodes } from '@/features/itemForm/shared/useYearCodes';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { useRecord } from '@/ui/page/useRecord';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { rowsCard } from '@/ui/styles';
import { type Attribute, hasAttribute } from './rules';

/**
 * The keys define `Choice`, and with it the sheets drawn and the lists that `options` must supply.
 * A key added here fails type checking until `options` has it too.
 */
const titles = { degree: '选择成色', material: '选择材质', color: '选择颜色分类', year: '选择年份' };
type Choice = keyof typeof titles;
/**
 * `Object.keys` is typed as string[], hence the cast.
 */
const choices = Object.keys(titles) as Choice[];

/**
 * Picks from plain lists sit under their `Choice` key, while picks from the official tables have
 * fields of their own. `color` and `chooseColor` are therefore independent, and setting one leaves
 * the other as it was.
 */
export interface Attributes extends Partial<Record<Choice, CatalogueEntry>> {
  chooseColor?: OfficialColor;
  chooseSize?: OfficialSize;
  size: string;
  code: string;
  diameter: string;
}

interface AttributesCardProps {
  category_id: number;
  brand_id: number;
  /** The recognised series, which has colours and sizes of its own. */
  series?: SeriesFilter;
  /**
   * Needed before the official colour and size tables may open; the plain lists do not ask for it.
   */
  hasMainPhoto: boolean;
  attributes: Attributes;
  /**
   * Receives only the changed fields, so the parent has to merge them into what it holds.
   */
  onChange: (change: Partial<Attributes>) => void;
}

/** What there is to say of an item of this category and brand. */
export function AttributesCard(props: AttributesCardProps) {
  const { category_id, brand_id, series, attributes, onChange } = props;
  const { chooseColor, chooseSize } = attributes;
  // Undefined without a series. `brand_id` comes after the spread, so it overrides one that the
  // series may carry.
  const filter = series && { ...series, is_all: 1 as const, brand_id };
  const isOfficial = brand_id === officialBrandId;
  const has = (label: Attribute) => hasAttribute(category_id, label);
  // One value for all sheets, so two can never be open together.
  const [sheet, setSheet] = useState<Choice | 'officialColor' | 'officialSize'>();

  const dictionary = { category_id, page: 1, per_page: 200 };
  // With no `ask`, the list is not requested for categories that lack the attribute.
  const materials = useRecord({ ask: has('材质') ? () => getMaterialListTrade(dictionary) : undefined });
  // The official brand picks its colour in `ColorSheet`, so this list would go unused there.
  const colours = useRecord({ ask: has('颜色') && !isOfficial ? () => getColorList(dictionary) : undefined });
  const years = useYearCodes(has('年份') ? brand_id : undefined, category_id);
  // For other brands the year itself is the label, with the name as fallback: year 2020 gives
  // '2020', and a null year gives the name. The official brand keeps the name.
  const options: Record<Choice, CatalogueEntry[] | undefined> = {
    degree: GoodClassArray,
    material: materials.data?.data,
    color: colours.data?.data,
    year: years.list.map(({ id, name, year }) => ({ id, name: isOfficial ? name : String(year ?? name) })),
  };

  // Opening any plain sheet also retries whichever list had failed, so a lost request does not
  // leave a sheet empty for good.
  function choose(which: Choice) {
    for (const record of [materials, colours]) if (record.failure) record.reload();
    years.ensure();
    setSheet(which);
  }
  // Without a main photo the user gets a toast and the open sheet, if any, stays as it is.
  const openTable = (which: 'officialColor' | 'officialSize') =>
    props.hasMainPhoto ? setSheet(which) : ToastBox.show('请先上传第一张主图');
  // Closes a sheet only if it is still the open one. If a late close from 'material' arrives after
  // 'year' was opened, the state stays 'year'.
  const closeSheet = (which: typeof sheet) => () => setSheet((open) => (open === which ? undefined : open));

  const choiceRow = (label: string, which: Choice) => (
    <ChoiceRow
      label={label}
      isRequired={which === 'degree'}
      placeholder="请选择"
      value={attributes[which]?.name ?? ''}
      onPress={() => choose(which)}
    />
  );
  // Serves both 尺寸 and 尺码, which write to the same `size` field.
  const sizeRow = (label: string) => (
    <TextRow
      label={label}
      placeholder={`请输入${label}`}
      maxLength={20}
      value={attributes.size}
      onChangeText={(size) => onChange({ size })}
    />
  );
  const officialRow = (label: string, which: 'officialColor' | 'officialSize', value = '') => (
    <ChoiceRow label={label} placeholder="请选择" value={value} onPress={() => openTable(which)} />
  );

  // Bags take their size from the official table whatever the brand, and skip the `has('尺寸')`
  // test. Other categories type it in as text.
  return (
    <View style={rowsCard}>
      {choiceRow('成色', 'degree')}
      {has('材质') && choiceRow('材质', 'material')}
      {has('颜色') &&
        (isOfficial
          ? officialRow('颜色', 'officialColor', chooseColor?.official_color_subtable_name)
          : choiceRow('颜色', 'color'))}
      {category_id === categoryIds.bags
        ? officialRow('尺寸', 'officialSize', chooseSize?.name_en)
        : has('尺寸') && sizeRow('尺寸')}
      {has('尺码') && sizeRow('尺码')}
      {has('年份') && choiceRow('年份', 'year')}
      {has('编码') && (
        <TextRow
          label="编码"
          placeholder="请输入编码"
          maxLength={40}
          value={attributes.code}
          onChangeText={(code) => onChange({ code })}
        />
      )}
      {has('表径') && (
        <TextRow
          label="表径"
          placeholder="请输入表径（MM）"
          keyboardType="numeric"
          maxLength={4}
          value={attributes.diameter}
          onChangeText={(text) => onChange({ diameter: cleanYuan(text, 1) })}
        />
      )}
      {choices.map((which) => (
        <SelectModal
          key={which}
          visible={sheet === which}
          title={titles[which]}
          list={options[which]}
          id={attributes[which]?.id}
          handleConfirm={(option) => {
            // The computed key turns the pick into a change of one field, such as { year: option
            // }. Plain sheets close here on confirming, whereas the official ones only report the
            // pick and close through `onClose`.
            onChange({ [which]: option });
            setSheet(undefined);
          }}
          handleCancel={closeSheet(which)}
        />
      ))}
      <ColorSheet
        visible={sheet === 'officialColor'}
        filter={filter}
        chosen={chooseColor}
        onChoose={(color) => onChange({ chooseColor: color })}
        onClose={closeSheet('officialColor')}
      />
      <SizeSheet
        visible={sheet === 'officialSize'}
        filter={filter}
        bidBrandId={brand_id}
        chosen={chooseSize}
        onChoose={(size) => onChange({ chooseSize: size })}
        onClose={closeSheet('officialSize')}
      />
    </View>
  );
}
