/*
 * Fetches the contact who buys a given category and shows the name and the QR code, which can be
 * saved to the album. Everything below the title depends on the loaded record, so the save button
 * appears only together with the code it saves.
 */
import { StyleSheet, Text, View } from 'react-native';
import { saveImageToPhotoTwo } from '@/core/media/album';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { textStyles } from '@/ui/theme';
import { getPurchaseContact } from '../api';

/**
 * Tells three outcomes apart: a truthy result reports success, false reports failure, and
 * undefined shows no message. A rejected save is turned into false, so it ends in the failure
 * message rather than an unhandled rejection.
 */
async function save(url: string) {
  const saved = await saveImageToPhotoTwo(url).catch(() => false);
  if (saved !== undefined) ToastBox.show(saved ? '保存成功' : '保存失败');
}

/** The code of the person who buys goods of a category for the chain. */
export default function PurchaseFindConnect({ route }: ScreenProps<'PurchaseFindConnect'>) {
  // Without params the category is undefined, and the request is still made.
  const category_id = route.params?.category_id;
  const contact = useRecord({ ask: () => getPurchaseContact({ category_id }), of: [category_id] });
  return (
    <PageFrame title="我要供货">
      <RecordView record={contact}>
        {({ name, qrcode_url }) => (
          <>
            <View style={styles.page}>
              <View style={styles.card}>
                <Text style={textStyles.title}>{name}</Text>
                <ImageCustom url={qrcode_url} label="二维码" style={styles.code} />
                <Text style={textStyles.caption}>微信扫码添加，发送找款单号和商品照片即可报价</Text>
              </View>
            </View>
            <BottomBar>
              <MainButton title="保存二维码" onPress={() => save(qrcode_url)} />
            </BottomBar>
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

/**
 * The page style takes all the height that is left, which pushes the bottom bar to the lower edge
 * although the card is short.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  card: { ...card, alignItems: 'center', gap: scaleSizeW(24), paddingVertical: scaleSizeW(64) },
  code: { width: scaleSizeW(420), height: scaleSizeW(420) },
});
