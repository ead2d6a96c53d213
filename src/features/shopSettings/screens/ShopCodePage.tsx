/*
 * Shows a poster drawn for the shop and offers sharing and saving. The sharer must load first,
 * because both later requests need its ids. The poster and the shop's details then load side by
 * side: the poster decides what is on screen and is what gets saved, while the details serve only
 * the shared card.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { saveFile } from '@/core/media/album';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ShopOnly } from '@/erp/common/ShopOnly';
import { getShopDetail } from '@/features/market/api';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { shareCard } from '@/ui/share/wechat';
import { shareShop } from '../api';
import { drawShareText, type Sharer, shopLink, useSharer } from '../profile/poster';
import { Shortcuts } from '../profile/Shortcuts';

const title = '贸易店铺二维码';

/** The poster with the shop's code, to save; and the shop's page, to share. */
export default function ShopCodePage() {
  return (
    <ShopOnly title={title}>
      <ShopCode />
    </ShopOnly>
  );
}

/**
 * Poster is mounted only once the sharer is there, so it can use the fields without checks.
 */
function ShopCode() {
  const sharer = useSharer();
  return (
    <PageFrame title={title}>
      <RecordView record={sharer}>{(data) => <Poster sharer={data} />}</RecordView>
    </PageFrame>
  );
}

function Poster({ sharer }: { sharer: Sharer }) {
  const { shop_id, nickname, avatar } = sharer;
  // Its failure isn't drawn anywhere; share deals with it on the next tap.
  const shop = useRecord({ ask: () => getShopDetail({ shop_id }) });
  const poster = useRecord({ ask: () => shareShop({ shop_id, nickname, avatar }), read: ({ file_path }) => file_path });

  // A failed shop is asked for again, but this tap ends if there is no data yet, so the user taps
  // once more after it has loaded.
  const share = (scene: 0 | 1) => {
    if (shop.failure) shop.reload();
    if (!shop.data) return;
    const { encryptionId, name, avatar: thumbImageUrl } = shop.data;
    // Scene 0 is titled with the shop's name. Scene 1 draws a text for the title and, in a
    // separate call, another for the description.
    const texts = { title: scene === 0 ? name : drawShareText(), description: drawShareText() };
    shareCard('web', { ...texts, webpageUrl: shopLink(encryptionId, sharer), thumbImageUrl }, { scene });
  };

  // A falsy result from saveFile is answered with the hint about album permission.
  const save = async (url: string) =>
    ToastBox.show((await saveFile(url)) ? '图片保存成功' : '保存图片失败，请开启相册权限重试');

  return (
    <RecordView record={poster}>
      {(url) => (
        <ScrollView contentContainerStyle={styles.page}>
          <ImageCustom url={url} style={styles.poster} />
          <Shortcuts
            entries={[
              { title: '微信', icon: 'message-circle', tone: 'success', onPress: () => share(0) },
              { title: '朋友圈', icon: 'aperture', tone: 'warning', onPress: () => share(1) },
              { title: '保存到手机', icon: 'image-down', tone: 'accent', onPress: () => save(url) },
            ]}
          />
        </ScrollView>
      )}
    </RecordView>
  );
}

/**
 * On a tall screen the content fills the height and sits at the bottom; on a short one it scrolls.
 */
const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    justifyContent: 'flex-end',
    gap: scaleSizeW(94),
    paddingTop: scaleSizeW(24),
    paddingBottom: scaleSizeW(100),
  },
  poster: { width: scaleSizeW(642), height: scaleSizeW(892), alignSelf: 'center', borderRadius: scaleSizeW(24) },
});
