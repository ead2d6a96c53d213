import { StyleSheet, Text, View } from 'react-native';
import { dial } from '@/core/links/dial';
import { scaleSizeW } from '@/core/screen';
import { Dialog } from '@/ui/dialog/Dialog';
import { copyText } from '@/ui/share/link';
import { colors, textStyles } from '@/ui/theme';
import { RowAction } from '../attendees/AttendeeRow';
import type { ExhibitionGoods } from '../types';

/** The seller's phone, to copy or to call. */
export function ContactDialog({ shop, onClose }: { shop: ExhibitionGoods['shop']; onClose: () => void }) {
  const phone = shop?.phone;
  function call() {
    if (!phone) return;
    onClose();
    dial(phone, 'tel://');
  }
  return (
    <Dialog
      visible
      cancelText="取消"
      confirmText="拨打电话"
      confirmStyle={{ color: phone ? colors.accent : colors.hint }}
      onCancel={onClose}
      onConfirm={call}
    >
      <View style={styles.body}>
        <Text numberOfLines={2} style={textStyles.title}>
          {shop?.title}
        </Text>
        <Text style={textStyles.caption}>联系电话为</Text>
        <View style={styles.line}>
          <Text style={textStyles.value}>{phone || '商家未完善联系电话'}</Text>
          {phone ? <RowAction text="复制" onPress={() => copyText(phone, '商家手机号已复制到剪贴板')} /> : null}
        </View>
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: scaleSizeW(12) },
  line: { flexDirection: 'row', alignItems: 'center' },
});
