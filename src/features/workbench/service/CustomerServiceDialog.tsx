import { StyleSheet } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { Dialog } from '@/ui/dialog/Dialog';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { colors } from '@/ui/theme';

/** The WeChat code of the shops' customer service. */
export const CustomerServiceDialog = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <Dialog
    visible={visible}
    title="专属客服微信"
    confirmText="关闭"
    confirmStyle={styles.close}
    onConfirm={onClose}
    onCancel={onClose}
  >
    <ImageCustom url={buildSettings.erpServiceCode} style={styles.code} />
  </Dialog>
);

const styles = StyleSheet.create({
  close: { color: colors.accent },
  code: { width: scaleSizeW(398), height: scaleSizeW(398), marginTop: scaleSizeW(10), marginBottom: scaleSizeW(20) },
});
