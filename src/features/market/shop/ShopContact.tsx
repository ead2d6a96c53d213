/*
 * Lists a shop's phone, WeChat code and address as rows with a copy button, and below them its
 * WeChat QR code or a note that there is none. Everything comes from the one profile passed in,
 * and nothing is kept between renders. A row exists only when its value does, whereas the QR block
 * is drawn either way.
 */
import { StyleSheet, Text, View } from 'react-native';
import { saveFile } from '@/core/media/album';
import { hasAndroidStorage } from '@/core/media/permission';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import type { ShopProfile } from '@/features/shopSettings/types';
import { Icon } from '@/ui/Icon';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { copyText } from '@/ui/share/link';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { placeText } from '../shared/goods';

/** The ways to reach a shop, each to copy, and its WeChat code to save. */
export function ShopContact({ shop }: { shop: ShopProfile }) {
  const { physical_store: store, shop_wechat_qrcode: code } = shop;
  // Each row is icon, label and value; the label is also the React key, so it must stay unique. An
  // empty or missing value drops the row. The address needs a store with a non-empty `address`: a
  // province and city alone give no row.
  const rows = [
    ['phone', '电话', shop.shop_phone],
    ['message-circle', '微信', shop.shop_wechat_code],
    ['store', '地址', store?.address && placeText(store.province, store.city, store.area, store.address)],
  ] as const;
  const save = async () => {
    // The order matters: without a code nothing is asked, and without the storage permission
    // nothing is saved and no toast comes from here. Only a save that was tried reports success or
    // failure.
    if (code && (await hasAndroidStorage())) ToastBox.show((await saveFile(code)) ? '保存成功' : '保存失败');
  };
  return (
    <View style={styles.all}>
      {rows.map(([icon, label, value]) =>
        value ? (
          <View key={label} style={styles.row}>
            <Icon name={icon} size={34} color={colors.caption} />
            <Text style={textStyles.label}>{label}</Text>
            <Text style={styles.value}>{value}</Text>
            <Touch
              label={`复制${label}`}
              hitSlop={scaleSizeW(24)}
              style={styles.copy}
              onPress={() => copyText(value, '复制成功')}
            >
              <Text style={styles.copyText}>复制</Text>
            </Touch>
          </View>
        ) : null,
      )}
      <View style={styles.inner}>
        <Text style={textStyles.label}>店铺微信二维码</Text>
        {code ? (
          <>
            <ImagePre2 url={code} label="微信二维码" style={styles.code} />
            <MainButton isSmall title="保存到相册" onPress={save} />
          </>
        ) : (
          <>
            <Icon name="image-off" size={120} color={colors.hint} strokeWidth={1.2} />
            <Text style={textStyles.caption}>店铺暂未上传微信二维码</Text>
          </>
        )}
      </View>
    </View>
  );
}

/**
 * `inner` grows into the height that the rows leave within `all`, which keeps the QR code centred
 * there.
 */
const styles = StyleSheet.create({
  all: { flexGrow: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(14), paddingVertical: scaleSizeW(18) },
  value: { ...textStyles.value, flex: 1, fontWeight: '600' },
  copy: { paddingLeft: scaleSizeW(20), borderLeftWidth: 1, borderLeftColor: colors.line },
  copyText: { color: colors.accent, fontSize: scaleSizeW(26) },
  inner: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(20),
    marginTop: scaleSizeW(16),
    padding: scaleSizeW(28),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  code: { width: scaleSizeW(280), height: scaleSizeW(280) },
});
