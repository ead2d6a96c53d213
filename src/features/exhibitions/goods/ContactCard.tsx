import { StyleSheet, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { checkInputNumber } from '@/core/format/input';
import { scaleSizeW } from '@/core/screen';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine, TextRow } from '@/ui/form/FormRow';
import { usePreview } from '@/ui/image/usePreview';
import { PhotoSlot } from '@/ui/upload/PhotoSlot';
import { RowAction } from '../attendees/AttendeeRow';
import type { ExhibitionContactInfo } from '../types';

interface ContactCardProps {
  contact: ExhibitionContactInfo;
  onChange: (changes: Partial<ExhibitionContactInfo>) => void;
  onTakeCode: () => void;
}

/** How the organisers reach the buyer of a booth or a room. */
export function ContactCard({ contact, onChange, onTakeCode }: ContactCardProps) {
  const { showPreview, overlay } = usePreview();
  const field = (name: keyof ExhibitionContactInfo) => ({
    isRequired: true,
    value: contact[name],
    onChangeText: (text: string) => onChange({ [name]: text }),
  });
  return (
    <FormCard title="联系人">
      <TextRow label="姓名" placeholder="联系人姓名" maxLength={20} {...field('name')} />
      <TextRow label="店铺名称" placeholder="您的店铺名称" maxLength={30} {...field('shop_name')} />
      <TextRow
        label="手机号"
        placeholder="联系人手机号"
        maxLength={11}
        keyboardType="number-pad"
        clean={checkInputNumber}
        {...field('phone')}
      />
      <FormLine isRequired label="微信二维码">
        <RowAction text="查看示例" onPress={() => showPreview([buildSettings.exhibitionCodeSample], 0)} />
      </FormLine>
      <View style={styles.code}>
        <PhotoSlot label="上传微信二维码" url={contact.wx_code} onPress={onTakeCode} />
      </View>
      {overlay}
    </FormCard>
  );
}

const styles = StyleSheet.create({ code: { paddingBottom: scaleSizeW(28) } });
