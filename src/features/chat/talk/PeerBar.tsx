/*
 * Offers a row of shortcuts to a shop, showing just those for which the shop has data. Each
 * shortcut is a tuple of the value it needs, icon, text and action, so the filter and the drawing
 * work from one table.
 */
import { Linking, StyleSheet, Text, View } from 'react-native';
import { saveFile } from '@/core/media/album';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon, type IconName } from '@/ui/Icon';
import { copyText } from '@/ui/share/link';
import { barEdge } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { PeerShop } from '../types';

/**
 * The link keeps digits and plus signs, so '021-555 0100' becomes 0215550100. If the link can't be
 * opened, the number is copied as it was written.
 */
const call = (phone: string) =>
  Linking.openURL(`tel:${phone.replace(/[^\d+]/g, '')}`).catch(() => copyText(phone, '手机号已复制'));
/**
 * saveFile reports failure with exactly false; other results count as saved.
 */
const saveCode = async (url: string) =>
  ToastBox.show((await saveFile(url)) === false ? '保存失败' : '二维码已保存到相册');

/** The other ways to reach the shop that the user chats with. */
export function PeerBar({ shop, onShop }: { shop: PeerShop; onShop: () => void }) {
  const { phone = '', shop_wechat_code = '', shop_wechat_qrcode = '' } = shop;
  // The order here is the order on the bar, and the texts are the React keys.
  const ways: [unknown, IconName, string, () => unknown][] = [
    [shop.shop_id, 'store', '进店逛逛', onShop],
    [phone, 'phone', '拨打电话', () => call(phone)],
    [shop_wechat_code, 'copy', '复制微信', () => copyText(shop_wechat_code, '微信号已复制')],
    [shop_wechat_qrcode, 'image-down', '二维码', () => saveCode(shop_wechat_qrcode)],
  ];
  const offered = ways.filter(([isKnown]) => isKnown);
  // With no way to offer, the bar takes no room.
  if (offered.length === 0) return null;
  return (
    <View style={styles.bar}>
      {offered.map(([, icon, text, onPress]) => (
        <Touch key={text} style={styles.way} onPress={onPress}>
          <Icon name={icon} size={30} color={colors.body} />
          <Text style={styles.text}>{text}</Text>
        </Touch>
      ))}
    </View>
  );
}

/**
 * The ways share the width evenly, so two of them get half each.
 */
const styles = StyleSheet.create({
  bar: { ...barEdge, flexDirection: 'row', backgroundColor: colors.card },
  way: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    height: scaleSizeW(80),
  },
  text: { color: colors.body, fontSize: scaleSizeW(24) },
});
