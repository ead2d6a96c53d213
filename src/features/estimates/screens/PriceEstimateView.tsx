import { xor } from 'es-toolkit/array/xor';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { identKinds } from '@/core/codes/identification';
import { commaList } from '@/core/format/text';
import { closePage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { isFilled, type PhotoSlot, slotsText } from '@/features/identify/shared/camera';
import { CategorySheet } from '@/features/itemForm/shared/CategoryModal';
import { estimatePicture, officialBrandId } from '@/features/itemForm/shared/rules';
import { SlotGrid } from '@/features/itemForm/shared/SlotGrid';
import { useYearCodes } from '@/features/itemForm/shared/useYearCodes';
import { Guide } from '@/ui/dialog/Guide';
import { Chip, chipRow } from '@/ui/form/Chip';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { SubmitBar } from '@/ui/form/orderParts';
import { ImagePre } from '@/ui/image/ImagePre';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { rowsCard } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { type EstimateType, getEstimateConfigurationDetail, getEstimateTypeList } from '../api';
import { CardNeed, useEstimateCards } from '../form/CardNeed';
import { GradeCard, MainPhotoTip, RemarkCard } from '../form/formCards';
import { lacksPhotos } from '../form/rules';
import { useFormVisit } from '../form/useFormVisit';
import type { PriceEstimateSubmit } from '../types';

const buttonPlaces = [
  [1284, 120],
  [1014, 120],
  [1146, 120],
  [594, 110],
  [684, 110],
  [1020, 300],
] as const;
const guideList = Object.fromEntries(
  buttonPlaces.map(([top, right], index) => [index + 1, { top, right, url: estimatePicture(`guide-${index + 1}`) }]),
);

interface Fields {
  category?: EstimateType;
  brand?: { id: number; name: string; logo: string };
  slots: PhotoSlot[];
  parts: string[];
  degree?: number;
  yearId?: number;
  remark: string;
  wxno: string;
}

/** An estimate in one form, with its category and brand; the checkout makes the order of it. */
export default function PriceEstimateView() {
  const page = usePage();
  const [{ category, brand, slots, parts, degree, yearId, remark, wxno }, set] = useSetState<Fields>({
    slots: [],
    parts: [],
    remark: '',
    wxno: '',
  });
  const [isChoosingYear, setIsChoosingYear] = useState(false);
  const [categoryshow, setCategoryshow] = useState(true);
  const [isinner, setIsinner] = useState(false);
  useEffect(() => void SessionStore.getUserLabel().then((label) => setIsinner(Boolean(label?.includes('内部')))), []);

  const categories = useRecord({
    ask: () => getEstimateTypeList({ is_show: 1, per_page: 100, page: 1 }),
    read: ({ data }) => data,
  });
  const cards = useEstimateCards();
  const configuration = useRecord({
    ask: category && (() => getEstimateConfigurationDetail({ id: category.id })),
    of: [category?.id],
    onLoaded: (loaded) => set({ slots: loaded.category_configure_schematic ?? [] }),
  });
  const hasYear = brand?.id === officialBrandId;
  const years = useYearCodes(hasYear ? officialBrandId : undefined, category?.category_id);
  const year = years.list.find(({ id }) => id === yearId);
  const { tokenOf, goBackAction, reportSubmit } = useFormVisit(
    slots.some(isFilled) || Boolean(degree || remark || year),
  );

  function chooseSerial(chosen: EstimateType) {
    setCategoryshow(false);
    if (chosen.id !== category?.id) set({ category: chosen, brand: undefined, slots: [], parts: [] });
  }
  function leaveAtOnce() {
    setCategoryshow(false);
    closePage(page);
  }
  const chooseBrand = () =>
    skipPage(page, 'selectGoodsCat', {
      type: 4,
      requestParams: { page: 1, per_page: 10000, is_merchant_valuation: 1, category_id: category?.category_id },
      callBack: (_, { id, name, logo = '' }) => set({ brand: { id, name, logo } }),
    });

  function submitAction() {
    if (!category) return ToastBox.show('请选择品类');
    if (!configuration.data || lacksPhotos(slots)) return ToastBox.show('请完善商品图片');
    if (!degree) return ToastBox.show('请选择成色');
    if (!brand) return ToastBox.show('请选择品牌');
    if (hasYear && !year) return ToastBox.show('请选择年份');
    if (!remark.trim()) return ToastBox.show('请输入附加说明');
    const fields = {
      category_id: category.category_id,
      category_configure_id: configuration.data.id,
      accessories: parts.join(',') || undefined,
      degree: String(degree),
      brand_id: brand.id,
      year_code_id: year?.id,
      wechat: isinner ? wxno : undefined,
      shop_photo: slotsText(slots.filter(isFilled)),
      illustrate: remark,
    };
    const submitparam: PriceEstimateSubmit = { ...fields, form_token: tokenOf(fields) };
    reportSubmit();
    skipPage(page, 'IdentificationConfirmView', {
      type: identKinds.estimate,
      brand,
      category_name: category.category_name,
      submitparam,
    });
  }

  const steps = 1 + [!lacksPhotos(slots), degree, brand, parts.length].filter(Boolean).length;

  return (
    <PageFrame
      isForm
      title="填写估价信息"
      goBack={goBackAction}
      rightTitle="估价订单"
      rightAction={() => skipPage(page, 'PriceEstimateListView')}
    >
      <RecordView record={categories} also={[cards]}>
        {(list) => (
          <>
            <MainPhotoTip />
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
              <CardNeed cards={cards.data} />
              <View style={layout.card}>
                <SectionTitle title="选择品类" note={`已完成 ${steps}/5 步`} />
                <View style={styles.categories}>
                  {list.map((one) => (
                    <Touch
                      key={one.id}
                      style={[styles.category, one.id === category?.id && styles.chosen]}
                      onPress={() => chooseSerial(one)}
                    >
                      <ImagePre url={one.category_pic} style={styles.picture} />
                      <Text style={textStyles.value}>{one.category_name}</Text>
                    </Touch>
                  ))}
                </View>
              </View>
              {category && (
                <RecordView isSmall record={configuration}>
                  <View style={layout.card}>
                    <SectionTitle title="商品图片" />
                    <SlotGrid slots={slots} isCompressed={false} onChange={(next) => set({ slots: next })} />
                  </View>
                  <GradeCard isBrief degree={degree} onChoose={(id) => set({ degree: id })} />
                  <View style={rowsCard}>
                    <ChoiceRow
                      isRequired
                      label="品牌"
                      placeholder="请选择"
                      value={brand?.name ?? ''}
                      onPress={chooseBrand}
                    />
                    {hasYear && (
                      <ChoiceRow
                        isRequired
                        label="年份"
                        placeholder="请选择"
                        value={year?.name ?? ''}
                        onPress={() => {
                          years.ensure();
                          setIsChoosingYear(true);
                        }}
                      />
                    )}
                    {isinner && (
                      <TextRow
                        label="微信号"
                        placeholder="请输入微信号"
                        value={wxno}
                        onChangeText={(text) => set({ wxno: text })}
                      />
                    )}
                  </View>
                  <View style={layout.card}>
                    <SectionTitle title="配件" note="可多选" />
                    <View style={chipRow}>
                      {commaList(configuration.data?.accessories).map((name) => (
                        <Chip
                          key={name}
                          role="checkbox"
                          text={name}
                          isChosen={parts.includes(name)}
                          onPress={() => set({ parts: xor(parts, [name]) })}
                        />
                      ))}
                    </View>
                  </View>
                  <RemarkCard value={remark} onChangeText={(text) => set({ remark: text })} />
                </RecordView>
              )}
            </ScrollView>
            <SubmitBar title="提交估价" onPress={submitAction} />
            <CategorySheet
              visible={categoryshow}
              categories={categories}
              onChoose={chooseSerial}
              onClose={leaveAtOnce}
            />
            <Guide isModal guideKey="PriceGuide" guideList={guideList} />
          </>
        )}
      </RecordView>
      <SelectModal
        visible={isChoosingYear}
        title="选择年份"
        list={years.list}
        id={yearId}
        handleConfirm={({ id }) => {
          set({ yearId: id });
          setIsChoosingYear(false);
        }}
        handleCancel={() => setIsChoosingYear(false)}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  categories: { ...layout.grid, justifyContent: 'space-between' },
  category: {
    alignItems: 'center',
    gap: scaleSizeW(8),
    width: scaleSizeW(204),
    padding: scaleSizeW(12),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: scaleSizeW(16),
  },
  chosen: { borderColor: colors.accent, backgroundColor: colors.accentSoft },
  picture: { width: scaleSizeW(112), height: scaleSizeW(112), borderRadius: scaleSizeW(12) },
});
