/*
 * Shows voucher photos in a grid and, where the caller passes `vouchers`, lets the user add and
 * remove them. `useVouchers` holds the editing side; ImageUploadModal draws it, and the card and
 * the sheet wrap that one grid. Without `vouchers` the same grid is for viewing only.
 */
import { StyleSheet, Text, View } from 'react-native';
import { uploadCropImagP } from '@/core/media/picker';
import { scaleSizeW } from '@/core/screen';
import { cardStyles } from '@/erp/common/list/cardParts';
import { Icon } from '@/ui/Icon';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { usePictures } from '@/ui/upload/usePictures';

/**
 * Shared by the picker's limit, its message, the add tile and the card's note, so that they can't
 * disagree.
 */
const most = 8;

/** The photos that the desk takes of a parcel. */
export const useVouchers = () =>
  usePictures({
    max: most,
    fullText: `最多只能上传${most}张图片`,
    pick: (source, onPicked) => uploadCropImagP(source, true, 0.4, onPicked),
  });

type Vouchers = ReturnType<typeof useVouchers>;

interface ImageUploadModalProps {
  /**
   * Passed apart from `vouchers`: the add tile counts this list, while removing acts through
   * `vouchers`, so an editing caller must keep the two in step.
   */
  imgList: string[];
  /** With them photos can be added and taken away. */
  vouchers?: Vouchers;
  canSave?: boolean;
}

/** Photos in rows; a tap shows them large. */
export function ImageUploadModal({ imgList, vouchers, canSave }: ImageUploadModalProps) {
  // The add tile shows up to seven photos and goes at the eighth. It is disabled while `busy`, so
  // a tap can't start another upload during the first.
  return (
    <View>
      <PhotoGrid urls={imgList} side={150} canSave={canSave} onRemove={vouchers?.remove}>
        {vouchers && imgList.length < most && (
          <Touch disabled={vouchers.busy} style={[styles.tile, styles.add]} onPress={vouchers.add}>
            <Icon name="camera" size={44} color={colors.caption} />
            <Text style={textStyles.caption}>{vouchers.busy ? '上传中' : '上传凭证'}</Text>
          </Touch>
        )}
      </PhotoGrid>
      {vouchers?.overlay}
    </View>
  );
}

export const VoucherCard = ({ title, ...grid }: ImageUploadModalProps & { title: string }) => (
  <View style={cardStyles.card}>
    <SectionTitle title={title} note={grid.vouchers && `最多${most}张`} />
    <ImageUploadModal {...grid} />
  </View>
);

interface VoucherModalProps {
  visible: boolean;
  title: string;
  images: string[];
  onClose: () => void;
}

/**
 * Passes no `vouchers`, so photos in the sheet can't be added or removed.
 */
export const VoucherModal = ({ visible, title, images, onClose }: VoucherModalProps) => (
  <CustomModal visible={visible} title={title} onRequestClose={onClose}>
    <View style={styles.sheet}>
      <ImageUploadModal imgList={images} />
    </View>
  </CustomModal>
);

/**
 * The tile's side of 150 repeats the `side` given to PhotoGrid; change both together, or the add
 * tile no longer matches the photos.
 */
const styles = StyleSheet.create({
  tile: {
    width: scaleSizeW(150),
    height: scaleSizeW(150),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  add: { alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(6) },
  sheet: { minHeight: scaleSizeW(400), paddingVertical: scaleSizeW(24), paddingHorizontal: scaleSizeW(50) },
});
