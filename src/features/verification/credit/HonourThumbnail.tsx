import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { creditPicture } from '../form/creditPicture';
import type { HonourCertificate } from '../types';
import { maskIdCard } from './rules';

const template = { width: scaleSizeW(1754), height: scaleSizeW(1240) };
const scale = 0.08;

const rows = [
  ['real_name', 136, 'id_card', 18, 20],
  ['class_category', 156, 'student_number', 24, 20],
  ['certificate_num', 142, 'receive_time', 12, 18],
] as const;

/** A certificate of the school in small: its fields printed over the template. */
export function HonourThumbnail({ certificate, isSelf }: { certificate: HonourCertificate; isSelf: boolean }) {
  const { data_json, is_new_template } = certificate;
  const fields = { ...data_json, id_card: isSelf ? data_json?.id_card : maskIdCard(data_json?.id_card) };
  const width = scaleSizeW(is_new_template ? 390 : 350);
  return (
    <View style={styles.frame}>
      <View style={styles.sheet}>
        <ImageCustom
          url={creditPicture(is_new_template ? 'newTemplate' : 'oldTemplate')}
          style={StyleSheet.absoluteFill}
        />
        {rows.map(([left, leftInset, right, rightInset, height]) => (
          <View key={left} style={[styles.row, { height: scaleSizeW(height) }]}>
            <Text style={[styles.field, { width, paddingLeft: scaleSizeW(leftInset) }]}>{fields[left]}</Text>
            <Text style={[styles.field, { paddingLeft: scaleSizeW(rightInset) }]}>{fields[right]}</Text>
          </View>
        ))}
      </View>
      <View style={styles.mask} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: template.width * scale, height: template.height * scale, overflow: 'hidden' },
  sheet: {
    ...template,
    position: 'absolute',
    paddingTop: scaleSizeW(224),
    transform: [{ scale }],
    transformOrigin: 'top left',
  },
  row: { flexDirection: 'row' },
  field: { width: scaleSizeW(300), color: '#333333', fontSize: scaleSizeW(12) },
  mask: { position: 'absolute', inset: 0, backgroundColor: 'rgba(0,0,0,0.04)', pointerEvents: 'none' },
});
