import { xor } from 'es-toolkit/array/xor';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { getLevel, yuanText, yuanToFen } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { GoodClassArray } from '@/core/grades';
import { uploadImagCompress } from '@/core/media/picker';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { Chip, chipRow } from '@/ui/form/Chip';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { usePreview } from '@/ui/image/usePreview';
import { layout } from '@/ui/page/layout';
import { RecordView } from '@/ui/page/RecordView';
import { type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { disabledLook, rowsCard } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { usePictures } from '@/ui/upload/usePictures';
import { getCtcFit } from '../api';
import type { Fit, Terms } from '../types';
import { dateList, largePhoto, priceInput } from './rules';

const mostPhotos = 5;

/** The fields that requests and quotes share, with the values that they start from. `hasMore`: the form's other fields hold something. */
export function useTerms(start: Partial<Terms> = {}, fen?: number, hasMore = false) {
  const first = {
    price: fen ? yuanText(fen) : '',
    photos: commaList(start.image),
    degree: start.degree,
    parts: commaList(start.parts).map(Number),
    days: start.expected_delivery_day,
  };
  const [fields, set] = useSetState(first);
  const goBack = useLeaveQuestion(hasMore || !isEqual(fields, first));
  const pictures = usePictures({
    value: fields.photos,
    onChange: (urls) => set({ photos: urls }),
    pick: (source, onPicked) => uploadImagCompress(source, true, onPicked),
  });

  /** What is sent; nothing while photos go up, or while a field is missing, of which the user is told. */
  function read() {
    if (pictures.busy) return;
    const { photos, degree, parts, days } = fields;
    const price = yuanToFen(fields.price);
    if (photos.length === 0) return void ToastBox.show('请上传商品图片');
    if (!price) return void ToastBox.show('请输入价格');
    if (!degree) return void ToastBox.show('请选择成色');
    if (!days) return void ToastBox.show('请选择发货时间');
    const terms: Terms = {
      degree,
      image: photos.slice(0, mostPhotos).join(','),
      expected_delivery_day: days,
      parts: parts.join(',') || undefined,
    };
    return { price, terms };
  }
  return { fields, set, pictures, read, goBack };
}

interface DayChipsProps {
  title: string;
  list: { id: number; name: string }[];
  days?: number;
  onChoose: (days: number) => void;
}

export const DayChips = ({ title, list, days, onChoose }: DayChipsProps) => (
  <View style={layout.card}>
    <SectionTitle isRequired title={title} />
    <View style={chipRow}>
      {list.map(({ id, name }) => (
        <Chip key={id} role="radio" text={name} isChosen={id === days} onPress={() => onChoose(id)} />
      ))}
    </View>
  </View>
);

interface TermsFormProps {
  terms: ReturnType<typeof useTerms>;
  priceLabel: string;
  daysTitle: string;
  /** Further rows. */
  children?: ReactNode;
}

export function TermsForm({ terms: { fields, set, pictures }, priceLabel, daysTitle, children }: TermsFormProps) {
  const { price, photos, degree, parts, days } = fields;
  const [isGrading, setIsGrading] = useState(false);
  const [isFitting, setIsFitting] = useState(false);
  const { overlay, showPreview } = usePreview();
  const fits = useRecord({
    ask: () => getCtcFit({ category_id: categoryIds.bags, page: 1, per_page: 100 }),
    read: ({ data }) => data,
  });
  const partNames = parts.flatMap((id) => fits.data?.find((fit) => Number(fit.id) === id)?.parts_name ?? []);

  return (
    <>
      <View style={layout.card}>
        <SectionTitle isRequired title="商品图片" note={`最多${mostPhotos}张，第一张为封面`} />
        <View style={layout.grid}>
          {photos.map((url, index) => (
            <View key={`${index}-${url}`} style={index >= mostPhotos && disabledLook}>
              <Touch label={`商品图片${index + 1}`} onPress={() => showPreview(photos.map(largePhoto), index)}>
                <ImagePre url={url} style={layout.tile} />
              </Touch>
              <RemoveMark
                label={`删除图片${index + 1}`}
                onPress={() => set({ photos: photos.filter((_, place) => place !== index) })}
              />
            </View>
          ))}
          {photos.length < mostPhotos && (
            <Touch label="添加图片" style={[layout.tile, styles.add]} onPress={pictures.add}>
              <Icon name="image-plus" size={56} color={colors.caption} />
            </Touch>
          )}
        </View>
      </View>
      <View style={rowsCard}>
        <TextRow
          isRequired
          clearable
          label={priceLabel}
          placeholder="请输入价格（元）"
          keyboardType="decimal-pad"
          maxLength={11}
          value={price}
          onChangeText={(text) => set({ price: priceInput(text) })}
        />
        <ChoiceRow
          isRequired
          label="成色"
          placeholder="请选择"
          value={degree ? getLevel(degree) : ''}
          onPress={() => setIsGrading(true)}
        />
        <ChoiceRow label="配件" placeholder="请选择" value={partNames.join('/')} onPress={() => setIsFitting(true)} />
        {children}
      </View>
      <DayChips title={daysTitle} list={dateList} days={days} onChoose={(id) => set({ days: id })} />
      <SelectModal
        visible={isGrading}
        title="选择成色"
        list={GoodClassArray}
        id={degree}
        handleConfirm={({ id }) => {
          set({ degree: id });
          setIsGrading(false);
        }}
        handleCancel={() => setIsGrading(false)}
      />
      <FitMask
        visible={isFitting}
        fit={fits}
        ids={parts}
        handleConfirm={({ id }) => set({ parts: xor(parts, [Number(id)]) })}
        handleCancel={() => setIsFitting(false)}
      />
      {pictures.overlay}
      {overlay}
    </>
  );
}

interface FitMaskProps {
  visible: boolean;
  fit: LoadedRecord<Fit[]>;
  ids: number[];
  handleConfirm: (part: Fit) => void;
  handleCancel: () => void;
}

/** The parts that may come with an item; it stays open while they are tapped. */
const FitMask = ({ visible, fit, ids, handleConfirm, handleCancel }: FitMaskProps) => (
  <CustomModal visible={visible} title="选择配件" style={styles.fits} onRequestClose={handleCancel}>
    <RecordView isSmall record={fit}>
      {(list) => (
        <ScrollView contentContainerStyle={[layout.sheet, chipRow]}>
          {list.map((part) => (
            <Chip
              key={part.id}
              role="checkbox"
              text={part.parts_name}
              isChosen={ids.includes(Number(part.id))}
              onPress={() => handleConfirm(part)}
            />
          ))}
        </ScrollView>
      )}
    </RecordView>
  </CustomModal>
);

const styles = StyleSheet.create({
  add: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.field },
  fits: { height: scaleSizeW(640) },
});
