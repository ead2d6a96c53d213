import { StyleSheet, Text, View } from 'react-native';
import { dial } from '@/core/links/dial';
import { useLockFn } from '@/core/lock';
import { saveFile } from '@/core/media/album';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getCustomerService } from '../api';

/** How to reach the care specialist on duty: a WeChat code to save, and a phone. */
export default function Connect() {
  const service = useRecord({ ask: () => getCustomerService(), blank: { wechat_img: '', phone: '' } });
  const save = useLockFn(async (url: string) => {
    const isSaved = await saveFile(url).catch(() => false);
    ToastBox.show(isSaved === false ? '保存失败' : '保存成功');
  });

  return (
    <PageFrame title="联系养护">
      <RecordView record={service}>
        {({ wechat_img, phone }) => (
          <>
            <View style={styles.card}>
              <Text style={textStyles.title}>Plessa养护专员</Text>
              {wechat_img ? (
                <Touch label="养护专员二维码" onLongPress={() => save(wechat_img)}>
                  <ImagePre2 url={wechat_img} style={styles.code} />
                </Touch>
              ) : (
                <View style={styles.code}>
                  <Icon name="headset" size={140} color={colors.hint} />
                </View>
              )}
              <Text style={textStyles.label}>{wechat_img ? '长按保存到相册 添加养护专员' : '暂无值班客服'}</Text>
            </View>
            {phone ? (
              <View style={styles.phone}>
                <Text style={textStyles.value}>联系电话：{phone}</Text>
                <MainButton isSmall title="拨号" onPress={() => dial(phone)} />
              </View>
            ) : null}
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  card: { ...card, alignItems: 'center', gap: scaleSizeW(32), paddingVertical: scaleSizeW(56) },
  code: { width: scaleSizeW(400), height: scaleSizeW(400), alignItems: 'center', justifyContent: 'center' },
  phone: { ...card, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
