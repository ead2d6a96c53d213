/*
 * Collects photos, grade, attributes, accessories and a remark for one item and creates a bid
 * order from them. The category's configuration is loaded first and supplies the photo slots; the
 * picture in the first slot then drives the style recognition, whose result goes to the attributes
 * card and into the order. All input lives in one fields object, which the cards change through
 * partial updates. Submitting checks the input, then the right to offer, then sends, and the
 * order's detail page takes over on success.
 */
import { xor } from 'es-toolkit/array/xor';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { commaList } from '@/core/format/text';
import { useLockFn } from '@/core/lock';
import { swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { getEstimateConfigurationDetail } from '@/features/estimates/api';
import { isFilled, type PhotoSlot } from '@/features/identify/shared/camera';
import { SlotGrid } from '@/features/itemForm/shared/SlotGrid';
import { useRecognition } from '@/features/itemForm/shared/useRecognition';
import { Chip, chipRow } from '@/ui/form/Chip';
import { BrandCard, NoteField, ProgressLine, SubmitBar } from '@/ui/form/orderParts';
import { useFormToken } from '@/ui/form/useFormToken';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { useSendOnce } from '@/ui/useSendOnce';
import { createBidOrder } from '../api';
import { type Attributes, AttributesCard } from '../order/AttributesCard';
import { mayOfferItem } from '../order/mayOfferItem';
import { hasAttribute } from '../order/rules';

/**
 * Attributes brings the values that AttributesCard edits; the form adds what it handles itself.
 */
interface Fields extends Attributes {
  slots: PhotoSlot[];
  accessories: string[];
  remark: string;
}

/**
 * Serves as the first state and as the blank form that hasInput compares with, so a new field with
 * a starting value belongs here too.
 */
const start: Fields = { slots: [], size: '', code: '', diameter: '', accessories: [], remark: '' };

/** Photos and attributes of one item, on which merchants then bid. */
export default function AddBid({ route }: ScreenProps<'AddBid'>) {
  const page = usePage();
  const { category, brand, front_pic } = route.params ?? {};
  // Without a category the id falls back to 0 and there is no configuration to ask for.
  const { id: category_id = 0, category_configure_id } = category ?? {};
  const brand_id = brand?.id ?? 0;
  const hasAccessories = hasAttribute(category_id, '配件');

  const [fields, set] = useSetState(start);
  const { slots, degree, accessories } = fields;
  const tokenOf = useFormToken();
  const send = useSendOnce<{ order_no: string }>();
  // The front_pic that came with the route isn't the user's work, so a slot still holding it
  // doesn't count. Slots are blanked for the second test because loading the configuration fills
  // them, which would otherwise make an untouched form differ from start.
  const hasInput =
    slots.some((slot) => isFilled(slot) && slot.image !== front_pic) || !isEqual({ ...fields, slots: [] }, start);
  const goBackAction = useLeaveQuestion(hasInput);
  const configuration = useRecord({
    ask:
      category_configure_id && brand ? () => getEstimateConfigurationDetail({ id: category_configure_id }) : undefined,
    // Only the first slot receives front_pic, as that slot is the main photo. The whole slots
    // array is replaced here, so anything put in it before loading would be lost.
    onLoaded: ({ category_configure_schematic: points = [] }) =>
      set({ slots: points.map((point, index) => (index === 0 ? { ...point, image: front_pic } : point)) }),
  });
  // Position decides which photo is the main one; reordering the slots would change what is
  // recognised.
  const mainPhoto = slots[0]?.image;
  const recognition = useRecognition(mainPhoto, {
    category_id,
    variant: '?x-oss-process=style/img-search',
    loading: true,
  });

  // Whoever may not put items up hears so before the photos, not only after them.
  const tellEarly = useEffectEvent(() => void mayOfferItem(page, false));
  // The empty dependency list runs the check once on mount, while the effect event lets it use the
  // current page without being a dependency.
  useEffect(() => tellEarly(), []);

  // Checks run from the cheapest to the one that has to wait: photos, grade, then the right to
  // offer. Each failing step returns before anything is sent. The lock spans the whole sequence,
  // including the awaits.
  const submit = useLockFn(async () => {
    // An empty slot list has no missing required photo, so the isFilled test is what stops it.
    // With some photos present, each slot marked bid_is_must still needs its image.
    if (!category_configure_id || !slots.some(isFilled) || slots.some((slot) => slot.bid_is_must && !slot.image))
      return ToastBox.show('请完善商品图片');
    if (!degree) return ToastBox.show('请选择成色');
    // Asked again although the screen did so on opening, because the answer may have changed while
    // the form was being filled in.
    if (!(await mayOfferItem(page))) return;
    const { style } = recognition;
    // Slots split by id: those with one go into photos, those without into the comma-separated
    // other_pic that bannersOf later reads. A value chosen from the brand's own colours or sizes
    // goes before the general one. An empty, zero or non-numeric diameter becomes undefined, since
    // Number gives 0 or NaN for it.
    const call = () =>
      createBidOrder({
        category_id,
        category_configure_id,
        brand_id,
        degree: degree.id,
        material_classification_name: fields.material?.name,
        color_classification_name: fields.chooseColor?.official_color_subtable_name ?? fields.color?.name,
        size_name: fields.chooseSize?.name_en ?? fields.size,
        year_code_name: fields.year?.name,
        stock_code: fields.code,
        watch_dial_diameter: Number(fields.diameter) || undefined,
        accessories_name: accessories.join('、'),
        remark: fields.remark,
        photos: slots.filter((slot) => slot.id && slot.image),
        other_pic: slots.flatMap(({ id, image }) => (!id && image) || []).join(','),
        ai_data: style && { id: style.id, title: style.title },
        form_token: tokenOf(fields),
        loading: true,
      });
    await send({
      call,
      lookIn: '竞价订单',
      successToast: '发布成功',
      // A reply without an order_no opens the detail page with '', for which that page makes no
      // request.
      onDone: (data) => swapPage(page, 'BidOrderDetail', { order_no: data?.order_no ?? '' }),
    });
  });

  // The form is drawn only once the configuration is there, as the accessory chips come from it.
  // The progress divides by at least 1, so an empty slot list gives 0 and not NaN. Tapping a chip
  // runs xor, which adds a missing name and removes a present one: ['a', 'b'] with 'b' leaves
  // ['a']. Finishing the photos repeats the recognition only if there is a main photo and no style
  // yet.
  return (
    <PageFrame isForm title="发起竞价" goBack={goBackAction}>
      <RecordView record={configuration}>
        {(loaded) => (
          <>
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
              <BrandCard name={brand?.name} logo={brand?.logo} category={category?.name} />
              <View style={layout.card}>
                <SectionTitle title="商品图片" note={recognition.hasFoundNothing ? undefined : '图片越全，出价越准'}>
                  {recognition.hasFoundNothing && <Text style={layout.warning}>未识别出款式，请检查主图</Text>}
                </SectionTitle>
                <ProgressLine share={slots.filter(isFilled).length / (slots.length || 1)} />
                <SlotGrid
                  isBid
                  slots={slots}
                  category_id={category_id}
                  onChange={(next) => set({ slots: next })}
                  onFinished={() => mainPhoto && !recognition.style && recognition.again()}
                />
              </View>
              <AttributesCard
                category_id={category_id}
                brand_id={brand_id}
                series={recognition.searchParams}
                hasMainPhoto={Boolean(mainPhoto)}
                attributes={fields}
                onChange={set}
              />
              <View style={layout.card}>
                <SectionTitle title={hasAccessories ? '配件与备注' : '备注'} />
                {hasAccessories && (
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
    </PageFrame>
  );
}
