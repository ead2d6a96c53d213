import { xor } from 'es-toolkit/array/xor';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { type CatalogueEntry, getColorList, getMaterialListTrade } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { cleanYuan } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { GoodClassArray } from '@/core/grades';
import { useLockFn } from '@/core/lock';
import { swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { getEstimateConfigurationDetail } from '@/features/estimates/api';
import type { OfficialColor, OfficialSize } from '@/features/estimates/types';
import { isFilled, type PhotoSlot } from '@/features/identify/shared/camera';
import { ColorSheet, SizeSheet } from '@/features/itemForm/shared/officialSheets';
import { generateUniqueKey, officialBrandId } from '@/features/itemForm/shared/rules';
import { SlotGrid } from '@/features/itemForm/shared/SlotGrid';
import { useRecognition } from '@/features/itemForm/shared/useRecognition';
import { useYearCodes } from '@/features/itemForm/shared/useYearCodes';
import { Chip, chipRow } from '@/ui/form/Chip';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { BrandCard, NoteField, ProgressLine, SubmitBar } from '@/ui/form/orderParts';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { rowsCard } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { useSendOnce } from '@/ui/useSendOnce';
import { createBidOrder } from '../api';
import { mayOfferItem } from '../order/mayOfferItem';
import { hasAttribute } from '../order/rules';

type Choice = 'degree' | 'material' | 'color' | 'year';

interface Fields extends Partial<Record<Choice, CatalogueEntry>> {
  slots: PhotoSlot[];
  chooseColor?: OfficialColor;
  chooseSize?: OfficialSize;
  size: string;
  code: string;
  diameter: string;
  accessories: string[];
  remark: string;
}

const start: Fields = { slots: [], size: '', code: '', diameter: '', accessories: [], remark: '' };
const titles: Record<Choice, string> = {
  degree: '选择成色',
  material: '选择材质',
  color: '选择颜色分类',
  year: '选择年份',
};

/** Photos and attributes of one item, on which merchants then bid. */
export default function AddBid({ route }: ScreenProps<'AddBid'>) {
  const page = usePage();
  const { category, brand, front_pic } = route.params ?? {};
  const { id: category_id = 0, category_configure_id } = category ?? {};
  const brand_id = brand?.id ?? 0;
  const isOfficial = brand_id === officialBrandId;
  const has = (label: Parameters<typeof hasAttribute>[1]) => hasAttribute(category_id, label);

  const [fields, set] = useSetState(start);
  const { slots, degree, chooseColor, chooseSize, accessories } = fields;
  const [form_token] = useState(generateUniqueKey);
  const send = useSendOnce<{ order_no: string }>();
  const hasInput =
    slots.some((slot) => isFilled(slot) && slot.image !== front_pic) || !isEqual({ ...fields, slots: [] }, start);
  const goBackAction = useLeaveQuestion(hasInput);
  const [choice, setChoice] = useState<Choice>('degree');
  const [sheet, setSheet] = useState<'choice' | 'color' | 'size'>();
  const configuration = useRecord({
    ask:
      category_configure_id && brand ? () => getEstimateConfigurationDetail({ id: category_configure_id }) : undefined,
    onLoaded: ({ category_configure_schematic: points = [] }) =>
      set({ slots: points.map((point, index) => (index === 0 ? { ...point, image: front_pic } : point)) }),
  });
  const mainPhoto = slots[0]?.image;
  const recognition = useRecognition(mainPhoto, {
    category_id,
    variant: '?x-oss-process=style/img-search',
    loading: true,
  });
  const searchParams = recognition.searchParams && { ...recognition.searchParams, is_all: 1 as const, brand_id };

  const dictionary = { category_id, page: 1, per_page: 200 };
  const materials = useRecord({ ask: has('材质') ? () => getMaterialListTrade(dictionary) : undefined });
  const colours = useRecord({ ask: has('颜色') && !isOfficial ? () => getColorList(dictionary) : undefined });
  const years = useYearCodes(has('年份') ? brand_id : undefined, category_id);
  const options: Record<Choice, CatalogueEntry[] | undefined> = {
    degree: GoodClassArray,
    material: materials.data?.data,
    color: colours.data?.data,
    year: years.list.map(({ id, name, year }) => ({ id, name: isOfficial ? name : String(year ?? name) })),
  };

  // Whoever may not put items up hears so before the photos, not only after them.
  const tellEarly = useEffectEvent(() => void mayOfferItem(page, false));
  useEffect(() => tellEarly(), []);

  function choose(which: Choice) {
    for (const record of [materials, colours]) if (record.failure) record.reload();
    years.ensure();
    setChoice(which);
    setSheet('choice');
  }
  const openTable = (which: 'color' | 'size') => (mainPhoto ? setSheet(which) : ToastBox.show('请先上传第一张主图'));
  const closeSheet = (which: typeof sheet) => () => setSheet((open) => (open === which ? undefined : open));
  const choiceRow = (label: string, which: Choice) => (
    <ChoiceRow
      label={label}
      isRequired={which === 'degree'}
      placeholder="请选择"
      value={fields[which]?.name ?? ''}
      onPress={() => choose(which)}
    />
  );
  const sizeRow = (label: string) => (
    <TextRow
      label={label}
      placeholder={`请输入${label}`}
      maxLength={20}
      value={fields.size}
      onChangeText={(size) => set({ size })}
    />
  );

  const submit = useLockFn(async () => {
    if (!category_configure_id || !slots.some(isFilled) || slots.some((slot) => slot.bid_is_must && !slot.image))
      return ToastBox.show('请完善商品图片');
    if (!degree) return ToastBox.show('请选择成色');
    if (!(await mayOfferItem(page))) return;
    const { style } = recognition;
    const call = () =>
      createBidOrder({
        category_id,
        category_configure_id,
        brand_id,
        degree: degree.id,
        material_classification_name: fields.material?.name,
        color_classification_name: chooseColor?.official_color_subtable_name ?? fields.color?.name,
        size_name: chooseSize?.name_en ?? fields.size,
        year_code_name: fields.year?.name,
        stock_code: fields.code,
        watch_dial_diameter: Number(fields.diameter) || undefined,
        accessories_name: accessories.join('、'),
        remark: fields.remark,
        photos: slots.filter((slot) => slot.id && slot.image),
        other_pic: slots.flatMap(({ id, image }) => (!id && image) || []).join(','),
        ai_data: style && { id: style.id, title: style.title },
        form_token,
        loading: true,
      });
    await send({
      call,
      lookIn: '竞价订单',
      successToast: '发布成功',
      onDone: (data) => swapPage(page, 'BidOrderDetail', { order_no: data?.order_no ?? '' }),
    });
  });

  return (
    <PageFrame isForm title="发起竞价" goBack={goBackAction}>
      <RecordView record={configuration}>
        {(loaded) => (
          <>
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
              <BrandCard name={brand?.name} logo={brand?.logo} category={category?.name} />
              <View style={layout.card}>
                <SectionTitle title="商品图片" note="图片越全，出价越准" />
                <ProgressLine share={slots.filter(isFilled).length / (slots.length || 1)} />
                <SlotGrid
                  isBid
                  slots={slots}
                  category_id={category_id}
                  onChange={(next) => set({ slots: next })}
                  onFinished={() => mainPhoto && !recognition.style && recognition.again()}
                />
                {recognition.hasFoundNothing && (
                  <Text style={layout.warning}>未识别出款式，建议重新拍摄正面完整图</Text>
                )}
              </View>
              <View style={rowsCard}>
                {choiceRow('成色', 'degree')}
                {has('材质') && choiceRow('材质', 'material')}
                {has('颜色') &&
                  (isOfficial ? (
                    <ChoiceRow
                      label="颜色"
                      placeholder="请选择"
                      value={chooseColor?.official_color_subtable_name ?? ''}
                      onPress={() => openTable('color')}
                    />
                  ) : (
                    choiceRow('颜色', 'color')
                  ))}
                {category_id === categoryIds.bags ? (
                  <ChoiceRow
                    label="尺寸"
                    placeholder="请选择"
                    value={chooseSize?.name_en ?? ''}
                    onPress={() => openTable('size')}
                  />
                ) : (
                  has('尺寸') && sizeRow('尺寸')
                )}
                {has('尺码') && sizeRow('尺码')}
                {has('年份') && choiceRow('年份', 'year')}
                {has('编码') && (
                  <TextRow
                    label="编码"
                    placeholder="请输入编码"
                    maxLength={40}
                    value={fields.code}
                    onChangeText={(code) => set({ code })}
                  />
                )}
                {has('表径') && (
                  <TextRow
                    label="表径"
                    placeholder="请输入表径（MM）"
                    keyboardType="numeric"
                    maxLength={4}
                    value={fields.diameter}
                    onChangeText={(text) => set({ diameter: cleanYuan(text, 1) })}
                  />
                )}
              </View>
              <View style={layout.card}>
                <SectionTitle title={has('配件') ? '配件与备注' : '备注'} />
                {has('配件') && (
                  <View style={chipRow}>
                    {commaList(loaded.accessories).map((name) => (
                      <Chip
                        key={name}
                        role="checkbox"
                        text={name}
                        isChosen={accessories.includes(name)}
                        onPress={() => set({ accessories: xor(accessories, [name]) })}
                      />
                    ))}
                  </View>
                )}
                <NoteField
                  value={fields.remark}
                  placeholder="瑕疵、购入渠道等（选填）"
                  onChangeText={(remark) => set({ remark })}
                />
              </View>
            </ScrollView>
            <SubmitBar title="提交竞价" onPress={submit} />
          </>
        )}
      </RecordView>
      <SelectModal
        visible={sheet === 'choice'}
        title={titles[choice]}
        list={options[choice]}
        id={fields[choice]?.id}
        handleConfirm={(option) => {
          set({ [choice]: option });
          setSheet(undefined);
        }}
        handleCancel={closeSheet('choice')}
      />
      <ColorSheet
        visible={sheet === 'color'}
        filter={searchParams}
        chosen={chooseColor}
        onChoose={(color) => set({ chooseColor: color })}
        onClose={closeSheet('color')}
      />
      <SizeSheet
        visible={sheet === 'size'}
        filter={searchParams}
        bidBrandId={brand_id}
        chosen={chooseSize}
        onChoose={(size) => set({ chooseSize: size })}
        onClose={closeSheet('size')}
      />
    </PageFrame>
  );
}
