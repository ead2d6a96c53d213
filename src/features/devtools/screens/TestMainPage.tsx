import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { ImageHelper } from '@/core/media/imageHelper';
import { scaleSizeW } from '@/core/screen';
import { LogUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { useSetState } from '@/core/useSetState';
import { hostModule } from '@/host/hostModule';
import { ImageLarge } from '@/ui/image/ImageLarge';
import { textStyles } from '@/ui/theme';
import { TestFrame } from '../components/TestFrame';

/** Nothing where the phone fails or lacks the module. */
async function call(module: string, method: string, ...given: unknown[]) {
  try {
    return await hostModule(module)[method]?.(...given);
  } catch {
    return undefined;
  }
}

function firstPathOf(picked: string | { path: string }): string | undefined {
  try {
    return typeof picked === 'string' ? JSON.parse(picked)[0]?.path : picked.path;
  } catch {
    return undefined;
  }
}

/** Tries the keys, the one-click login, the cropper and the photo library of the phone. */
export default function TestMainPage() {
  const [state, setState] = useSetState({ encryptKey: '', decryptKey: '', resultUrl: '', list: [] as string[] });
  useAsyncEffect(async () => setState({ encryptKey: (await call('RNKeyAccessManager', 'getEncryptKey')) ?? '' }), []);
  useAsyncEffect(async () => setState({ decryptKey: (await call('RNKeyAccessManager', 'getDecryptKey')) ?? '' }), []);

  const actions = {
    初始化一键登录: () => call('RNAliAutoLoginManager', 'setAuthSDKInfo', buildSettings.oneClickLoginKey, LogUtil.o),
    选择并裁剪图片: () =>
      ImageHelper.openMixPicker(1, async (picked) => {
        const path = firstPathOf(picked);
        if (path) setState({ resultUrl: (await call('RnCropHelper', 'open', { path })) ?? '' });
      }),
    async 读取最新照片() {
      const photos: { path: string }[] | undefined = await call('RNFiles', 'recentPhotos', 6);
      if (!photos) return;
      setState({ list: photos.map(({ path }) => path) });
      if ((await call('RNPermissions', 'request', 'PHOTO_LIBRARY')) !== 'granted')
        ToastBox.show('相机权限未开启，请开启权限重试');
    },
  };
  return (
    <TestFrame title="原生服务测试" actions={actions}>
      <Text style={styles.keys}>签名与解密密钥：{state.encryptKey && state.decryptKey ? '已读取' : '未读取'}</Text>
      <View style={styles.pictures}>
        {[state.resultUrl, ...state.list].filter(Boolean).map((url) => (
          <ImageLarge key={url} url={url} style={styles.picture} />
        ))}
      </View>
    </TestFrame>
  );
}

const styles = StyleSheet.create({
  keys: { ...textStyles.caption, textAlign: 'center' },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(18), padding: scaleSizeW(24) },
  picture: { width: scaleSizeW(220), height: scaleSizeW(220) },
});
