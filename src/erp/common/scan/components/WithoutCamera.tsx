import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openAlbum } from '@/core/media/imageHelper';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { readPicture } from '@/host/scanner';
import { CustomInput } from '@/ui/form/CustomInput';
import { MainButton } from '@/ui/MainButton';
import { colors, textStyles } from '@/ui/theme';

/** Takes the code from a picture or from the keyboard where there is no camera. */
export function WithoutCamera({ onRead }: { onRead: (code: string) => void }) {
  const [text, setText] = useState('');

  const pickPicture = async () => {
    const [picture] = await openAlbum({});
    if (!picture) return;
    const code = await readPicture(picture.path).catch(() => undefined);
    if (code) onRead(code);
    else ToastBox.show('图片中没有识别到条码或二维码');
  };

  return (
    <View style={styles.card}>
      <Text style={styles.title}>没有可用的相机</Text>
      <MainButton title="从图片中识别" kind="outlined" onPress={pickPicture} />
      <CustomInput
        placeholder="或输入编码"
        value={text}
        onChangeText={setText}
        onSubmitEditing={() => onRead(text.trim())}
        style={styles.field}
      />
      <MainButton title="确定" disabled={!text.trim()} onPress={() => onRead(text.trim())} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    margin: scaleSizeW(48),
    padding: scaleSizeW(32),
    gap: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  title: { ...textStyles.title, textAlign: 'center' },
  field: {
    height: scaleSizeW(88),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.page,
    textAlign: 'center',
  },
});
