import { StyleSheet, View } from 'react-native';
import { buildSettings, isDebug } from '@/core/config';
import { saveFile } from '@/core/media/album';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { shareShopLog } from '@/features/market/api';
import { IconTile } from '@/ui/IconTile';
import { MainButton } from '@/ui/MainButton';
import { cutText } from '@/ui/share/cards';
import { shareCard, wechatReady } from '@/ui/share/wechat';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { getFWxCode } from '../api';
import type { PartnerShop } from '../types';

async function sendCard({ shop_id, name, cover = '' }: PartnerShop) {
  const sharer = (await wechatReady()) && (await dataOf(shareShopLog()));
  if (!sharer) return;
  const title = cutText(name ?? '');
  const path = `pages/index/check?scene=${encodeURIComponent(`id=${shop_id}&t=1&uid=${sharer.result}`)}`;
  shareCard(
    'mini',
    { title, description: title, webpageUrl: cover, thumbImageUrl: cover, path },
    { test: isDebug, program: buildSettings.shopSetUpMiniProgram },
  );
}

async function saveCode({ shop_id: id }: PartnerShop) {
  const sharer = await dataOf(shareShopLog({ loading: true }));
  const code = sharer && (await dataOf(getFWxCode({ code_params: { id, t: 1, uid: sharer.result }, loading: true })));
  if (code) ToastBox.show((await saveFile(code.qrcode_url)) ? '保存成功' : '保存失败');
}

interface ShareActionShopProps {
  visible: boolean;
  shareItem?: PartnerShop;
  onClose: () => void;
}

/** Shares a franchise shop as a card of the mini-program, or saves its code. */
export function ShareActionShop({ visible, shareItem, onClose }: ShareActionShopProps) {
  const closeFor = (action: (shop: PartnerShop) => unknown) => () => {
    onClose();
    if (shareItem) action(shareItem);
  };
  return (
    <CustomModal visible={visible} showClose={false} onRequestClose={onClose}>
      <View style={styles.entries}>
        <IconTile title="微信" icon="message-circle" tone="green" onPress={closeFor(sendCard)} />
        <IconTile title="下载二维码" icon="qr-code" onPress={closeFor(saveCode)} />
      </View>
      <MainButton kind="outlined" title="取消" style={styles.cancel} onPress={onClose} />
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  entries: { flexDirection: 'row', justifyContent: 'space-evenly', marginTop: scaleSizeW(32) },
  cancel: { margin: scaleSizeW(32) },
});
