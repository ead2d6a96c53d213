import { Pressable, StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { saveFile } from '@/core/media/album';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon } from '../Icon';
import { ImageCustom } from '../image/ImageCustom';
import { MainButton } from '../MainButton';
import { colors, textStyles } from '../theme';
import { RoundClose } from './RoundClose';
import { Window } from './Window';

interface VxFeedbackModalProps {
  visible: boolean;
  /** The workbench has a customer service of its own. */
  isErp?: boolean;
  /** Another contact than the customer service; without `url` there is nothing to save. */
  contact?: { title: string; url?: string };
  handleCancel: () => void;
}

/** The code by which users add the customer service as a contact. */
export function VxFeedbackModal({ visible, isErp = false, contact, handleCancel }: VxFeedbackModalProps) {
  const serviceCode = isErp ? buildSettings.erpServiceCode : buildSettings.identServiceCode;
  const url = contact ? contact.url : serviceCode;
  const save = async () => {
    if (!url) return;
    const isSaved = await saveFile(url);
    ToastBox.show(isSaved ? '保存成功' : '保存失败');
    handleCancel();
  };
  return (
    <Window visible={visible} onRequestClose={handleCancel}>
      <View style={styles.dim}>
        <Pressable testID="mask" focusable={false} style={StyleSheet.absoluteFill} onPress={handleCancel} />
        <View style={styles.card}>
          <View style={styles.avatar}>
            <Icon name="headset" size={64} color={colors.inverse} />
          </View>
          {contact && <Text style={styles.title}>{contact.title}</Text>}
          {url !== undefined && (
            <View style={styles.frame}>
              <ImageCustom url={url} label="客服微信二维码" style={styles.code} />
            </View>
          )}
          <Text style={styles.text}>{contact ? '保存后微信扫一扫即可添加' : '添加客服微信反馈您的问题'}</Text>
          <MainButton title="保存至手机相册" style={styles.button} onPress={save} />
        </View>
        <RoundClose onPress={handleCancel} />
      </View>
    </Window>
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: {
    width: scaleSizeW(560),
    alignItems: 'center',
    paddingHorizontal: scaleSizeW(40),
    paddingBottom: scaleSizeW(40),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  avatar: {
    width: scaleSizeW(128),
    height: scaleSizeW(128),
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: scaleSizeW(-64),
    borderWidth: scaleSizeW(6),
    borderColor: colors.card,
    borderRadius: scaleSizeW(64),
    backgroundColor: colors.accent,
  },
  title: { ...textStyles.title, marginTop: scaleSizeW(24) },
  frame: {
    marginTop: scaleSizeW(32),
    padding: scaleSizeW(20),
    borderWidth: scaleSizeW(4),
    borderColor: '#C9E3FF',
    borderRadius: scaleSizeW(20),
  },
  code: { width: scaleSizeW(320), height: scaleSizeW(320) },
  text: { ...textStyles.label, marginVertical: scaleSizeW(32) },
  button: { alignSelf: 'stretch' },
});
