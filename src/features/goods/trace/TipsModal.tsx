import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePage } from '@/core/navigation/usePage';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import type { ErpGoodsRecord } from '@/erp/common/api';
import { ImageUploadView } from '@/erp/common/pictures/ImageUploadView';
import { toIdentifyChooseSerial } from '@/features/identify/shared/IdentHelper';
import { TextRow } from '@/ui/form/FormRow';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { textStyles } from '@/ui/theme';

interface TipsModalProps {
  showTipsModal: boolean;
  item: ErpGoodsRecord;
  closeModal: () => void;
}

/** Begins a traced listing: takes the code of the tag on the goods item and its photo to the authentication. */
export function TipsModal({ showTipsModal, item, closeModal }: TipsModalProps) {
  const page = usePage();
  const [code, setCode] = useState('');
  const [images, setImages] = useState<string[]>([]);
  const [isUploading, setIsUploading] = useState(false);

  const start = async () => {
    const [image] = images;
    if (!code.trim()) return ToastBox.showTop('请输入挂牌编码');
    if (!image) return ToastBox.showTop('请上传挂牌照片');
    closeModal();
    const { brand_id = 0, category_id = 0, goods_code, id } = item;
    const codeInfo = { code: code.trim(), erp_goods_id: id, image };
    await toIdentifyChooseSerial(page, brand_id, category_id, goods_code, codeInfo).finally(holdSpinner());
  };

  return (
    <CustomModal isForm visible={showTipsModal} title="Quor挂牌" loading={isUploading} onRequestClose={closeModal}>
      <View style={styles.content}>
        <Text numberOfLines={1} style={textStyles.title}>
          {item.goods_title}
        </Text>
        <Text style={styles.steps}>
          将挂牌系在商品上，填写挂牌编码并拍下挂牌，再按提示拍摄鉴定照片。鉴定通过后挂牌生效。
        </Text>
        <TextRow label="挂牌编码" placeholder="请输入挂牌编码" maxLength={32} value={code} onChangeText={setCode} />
        <ImageUploadView title="挂牌照片" max={1} imageList={images} onResult={setImages} showLoad={setIsUploading} />
        <MainButton title="开始鉴定" onPress={start} />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(24), padding: scaleSizeW(32) },
  steps: { ...textStyles.caption, lineHeight: scaleSizeW(38) },
});
