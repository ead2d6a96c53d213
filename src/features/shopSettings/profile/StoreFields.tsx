import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ChoiceRow, FormLine, TextRow } from '@/ui/form/FormRow';
import { RegionPicker } from '@/ui/picker/RegionPicker';
import { textStyles } from '@/ui/theme';
import { ShopImageUploadUi } from '@/ui/upload/ShopImageUploadUi';
import type { usePictures } from '@/ui/upload/usePictures';
import { mostPhotos } from '../rules';
import type { PhysicalStoreInfo } from '../types';

type Place = Pick<PhysicalStoreInfo, 'province' | 'city' | 'area' | 'address'>;

interface PlaceRowsProps {
  place: Place;
  isRequired?: boolean;
  /** How the chosen region reads. */
  textOf?: (names: string[]) => string;
  onChange: (place: Place) => void;
}

/** The two lines that say where a store is. */
export function PlaceRows({ place, isRequired, textOf = (names) => names.join(' '), onChange }: PlaceRowsProps) {
  const [isPicking, setPicking] = useState(false);
  const names = [place.province, place.city, place.area].map((name) => name ?? '');
  return (
    <>
      <ChoiceRow
        label="实体店地址"
        placeholder="请选择"
        isRequired={isRequired}
        value={place.province ? textOf(names) : ''}
        onPress={() => setPicking(true)}
      />
      <TextRow
        multiline
        clearable
        label="详细地址"
        placeholder="请输入详细地址"
        returnKeyType="done"
        isRequired={isRequired}
        maxLength={100}
        value={place.address ?? ''}
        onChangeText={(address) => onChange({ address })}
      />
      <RegionPicker
        visible={isPicking}
        value={names}
        onCancel={() => setPicking(false)}
        onConfirm={([province, city, area]) => {
          onChange({ province, city, area });
          setPicking(false);
        }}
      />
    </>
  );
}

interface MediaRowProps {
  label: string;
  hint?: string;
  isRequired?: boolean;
  children: ReactNode;
}

/** A part of a form with its pictures or its video below the label. */
export const MediaRow = ({ label, hint, isRequired, children }: MediaRowProps) => (
  <View style={styles.media}>
    <FormLine label={label} isRequired={isRequired}>
      {hint && <Text style={textStyles.caption}>{hint}</Text>}
    </FormLine>
    {children}
  </View>
);

/** The photos of a store, to add to and to take from. */
export const StorePhotos = ({
  photos,
  isRequired,
}: {
  photos: ReturnType<typeof usePictures>;
  isRequired?: boolean;
}) => (
  <MediaRow label="门头照/店内照" hint="为了照片完整显示建议横屏拍摄" isRequired={isRequired}>
    <ShopImageUploadUi
      isEdit
      imgList={photos.urls}
      showUpload={photos.urls.length < mostPhotos}
      handleUpload={photos.add}
      handleDelete={(index) => photos.remove(photos.urls[index])}
    />
    {photos.overlay}
  </MediaRow>
);

const styles = StyleSheet.create({ media: { paddingBottom: scaleSizeW(28) } });
