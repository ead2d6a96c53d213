import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { GoodClassArray } from '@/core/grades';
import { swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { withNulls } from '@/core/request/nulls';
import { together } from '@/core/request/together';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { isFilled, type PhotoSlot, slotsText } from '@/features/identify/shared/camera';
import { ColorSheet, SizeSheet } from '@/features/itemForm/shared/officialSheets';
import { hasOfficialTables, inCm, officialBrandId } from '@/features/itemForm/shared/rules';
import { SlotGrid } from '@/features/itemForm/shared/SlotGrid';
import { useRecognition } from '@/features/itemForm/shared/useRecognition';
import { useYearCodes } from '@/features/itemForm/shared/useYearCodes';
import { ChoiceRow } from '@/ui/form/FormRow';
import { BrandCard, ProgressLine, SubmitBar } from '@/ui/form/orderParts';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { rowsCard } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { getEstimateConfigurationDetail, priceEstimateDetailData, submitPriceEstimateOrder } from '../api';
import { CardNeed, useEstimateCards } from '../form/CardNeed';
import { EstimatePriceHolderPage, GradeCard, MainPhotoTip, RemarkCard } from '../form/formCards';
import { fprocess, lacksPhotos, withEarlierPhotos } from '../form/rules';
import { useFormVisit } from '../form/useFormVisit';
import type { EstimateConfiguration, OfficialColor, OfficialSize, PriceEstimateOrder, Valuation } from '../types';

interface Fields {
  slots: PhotoSlot[];
  uploadSource?: number;
  degree?: number;
  yearId?: number;
  chooseColor?: OfficialColor;
  chooseSize?: OfficialSize;
  remark: string;
}

const noEarlierOrder = Promise.resolve({ code: 0, data: {} as PriceEstimateOrder });

function startFields(
  { category_configure_schematic: points = [] }: EstimateConfiguration,
  earlier?: Valuation,
): Fields {
  if (!earlier) return { slots: points, remark: '' };
  const { official_color_name, official_color_subtable_id, official_size_name, official_size_subtable_id } = earlier;
  return {
    slots: withEarlierPhotos(points, earlier.shop_photo),
    degree: GoodClassArray.find(({ id }) => id === Number(earlier.degree))?.id,
    yearId: earlier.year_code_id?.id,
    chooseColor: official_color_name
      ? { official_color_subtable_id, official_color_subtable_name: official_color_name }
      : undefined,
    chooseSize: official_size_name ? { id: official_size_subtable_id, name_en: official_size_name } : undefined,
    remark: earlier.illustrate ?? '',
  };
}

/** Photos, grade and a note of one item, which become an order for a price estimate. */
export default function NewPriceEstimateView({ route }: ScreenProps<'NewPriceEstimateView'>) {
  const page = usePage();
  const send = useSendOnce<{ order_id: number }>();
  const { brand_name, brand_logo, category_name, c_id, orderId, ...ids } = route.params ?? {};
  const category_id = Number(ids.category_id) || undefined;
  const brand_id = Number(ids.brand_id) || undefined;
  const hasYear = brand_id === officialBrandId;
  const hasTables = hasOfficialTables(brand_id, category_id);

  const [{ slots, uploadSource = 0, degree, yearId, chooseColor, chooseSize, remark }, set] = useSetState<Fields>({
    slots: [],
    remark: '',
  });
  const [sheet, setSheet] = useState<'year' | 'color' | 'size'>();
  const configuration = useRecord({
    // An order that was made without a configuration holds -1.
    ask:
      Number(c_id) > 0
        ? () =>
            together(
              getEstimateConfigurationDetail({ id: Number(c_id) }),
              orderId ? priceEstimateDetailData({ order_id: orderId }) : noEarlierOrder,
            )
        : undefined,
    onLoaded: ([loaded, earlier]) => set(startFields(loaded, earlier?.valuation_merchant)),
  });
  const cards = useEstimateCards();
  const years = useYearCodes(hasYear ? brand_id : undefined, category_id);
  const year = years.list.find(({ id }) => id === yearId);
  const mainPhoto = slots[0]?.image;
  const recognition = useRecognition(mainPhoto, { category_id, upload_source: uploadSource, source: 2 });
  const { tokenOf, goBackAction, reportSubmit } = useFormVisit(
    slots.some(isFilled) || Boolean(degree || remark || year),
  );

  const changeSlots = (next: PhotoSlot[], source = 0) =>
    set({
      slots: next,
      uploadSource: source,
      ...(!next[0]?.image && { chooseColor: undefined, chooseSize: undefined }),
    });
  const openTable = (which: 'color' | 'size') => (mainPhoto ? setSheet(which) : ToastBox.show('请先上传主图'));
  const closeSheet = (which: typeof sheet) => () => setSheet((open) => (open === which ? undefined : open));

  const missingDetail = [
    hasYear && !year && '请选择年份刻印',
    hasTables && !chooseColor && '请选择颜色',
    hasTables && !chooseSize && '请选择尺寸',
    !remark.trim() && '请输入附加说明',
  ].find(Boolean);

  function submitAction() {
    const missing = [lacksPhotos(slots) && '请完善商品图片', !degree && '请选择成色', missingDetail].find(Boolean);
    if (missing) return ToastBox.show(missing);
    reportSubmit();
    const fields = {
      category_id,
      category_configure_id: configuration.data?.[0].id ?? -1,
      degree: String(degree),
      brand_id,
      year_code_id: year?.id,
      ...(hasTables && {
        official_color_subtable_id: chooseColor?.official_color_subtable_id ?? 0,
        official_size_name: chooseSize?.name_en,
        official_size_subtable_id: chooseSize?.id ?? 0,
      }),
      shop_photo: slotsText(slots.filter(isFilled)),
      illustrate: remark,
    };
    return send({
      call: () =>
        submitPriceEstimateOrder({
          ...fields,
          form_token: tokenOf(fields),
          ai_data: recognition.result && JSON.stringify(withNulls(recognition.result)),
          loading: true,
        }),
      lookIn: '我的订单',
      successToast: '提交成功',
      onDone: (order) => swapPage(page, 'PriceEstimateResultView', { orderNum: order?.order_id ?? '', from: 'pay' }),
    });
  }

  const steps = 1 + [!lacksPhotos(slots), degree, brand_id, !missingDetail].filter(Boolean).length;

  return (
    <PageFrame isForm title="提交估价信息" goBack={goBackAction}>
      <RecordView record={configuration} also={[cards]} waiting={<EstimatePriceHolderPage />}>
        <MainPhotoTip />
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
          <BrandCard name={brand_name} logo={brand_logo} category={category_name} note={`已完成 ${steps}/5 步`} />
          <CardNeed cards={cards.data} />
          <View style={layout.card}>
            <SectionTitle title="商品图片">
              {recognition.isBusy && <Text style={textStyles.caption}>正在识别款式…</Text>}
              {category_id === categoryIds.bags && recognition.hasFoundNothing && (
                <Text style={layout.warning}>未识别出款式，请检查主图</Text>
              )}
            </SectionTitle>
            <ProgressLine share={fprocess(slots)} />
            <SlotGrid slots={slots} category_id={category_id} onChange={changeSlots} />
          </View>
          <GradeCard degree={degree} onChoose={(id) => set({ degree: id })} />
          {hasYear && (
            <View style={rowsCard}>
              <ChoiceRow
                isRequired
                label="年份刻印"
                placeholder="请选择"
                value={year?.name ?? ''}
                onPress={() => {
                  years.ensure();
                  setSheet('year');
                }}
              />
              {hasTables && (
                <>
                  <ChoiceRow
                    isRequired
                    label="颜色"
                    placeholder="请选择"
                    value={chooseColor?.official_color_subtable_name ?? ''}
                    onPress={() => openTable('color')}
                  />
                  <ChoiceRow
                    isRequired
                    label="尺寸"
                    placeholder="请选择"
                    value={inCm(chooseSize?.name_en)}
                    onPress={() => openTable('size')}
                  />
                </>
              )}
            </View>
          )}
          <RemarkCard value={remark} onChangeText={(text) => set({ remark: text })} />
        </ScrollView>
        <SubmitBar title="提交估价" onPress={submitAction} />
      </RecordView>
      <SelectModal
        visible={sheet === 'year'}
        title="选择年份刻印"
        list={years.list}
        id={yearId}
        handleConfirm={({ id }) => {
          set({ yearId: id });
          setSheet(undefined);
        }}
        handleCancel={closeSheet('year')}
      />
      <ColorSheet
        visible={sheet === 'color'}
        filter={recognition.searchParams}
        chosen={chooseColor}
        onChoose={(color) => set({ chooseColor: color })}
        onClose={closeSheet('color')}
      />
      <SizeSheet
        visible={sheet === 'size'}
        filter={recognition.searchParams}
        chosen={chooseSize}
        onChoose={(size) => set({ chooseSize: size })}
        onClose={closeSheet('size')}
      />
    </PageFrame>
  );
}
