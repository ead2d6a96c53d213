import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ShopChoice } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface SelectIndentityModalProps {
  visible: boolean;
  shopList: ShopChoice[];
  handleConfirm: (shop: ShopChoice) => void;
  /** Also called when the owner hides the sheet. */
  handleCancel: () => void;
}

/** Asks which shop to enter, and so as whom: its owner or one of its staff. */
export default function SelectIndentityModal({
  visible,
  shopList,
  handleConfirm,
  handleCancel,
}: SelectIndentityModalProps) {
  return (
    <CustomModal visible={visible} onRequestClose={handleCancel} title="请选择要登录的店铺">
      <ScrollView style={styles.list}>
        {shopList.map((shop, index) => (
          <Touch key={shop.id} style={[styles.row, index > 0 && styles.line]} onPress={() => handleConfirm(shop)}>
            <ImageCustom url={shop.avatar} style={styles.avatar} />
            <View style={styles.names}>
              <Text numberOfLines={1} style={styles.name}>
                {shop.name}
              </Text>
              <Text numberOfLines={1} style={styles.identity}>
                {shop.identity_type === 1 ? '自己的店铺' : shop.staff_name}
              </Text>
            </View>
            <Icon name="chevron-right" size={36} color={colors.hint} />
          </Touch>
        ))}
      </ScrollView>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  list: { maxHeight: scaleSizeW(760), marginTop: scaleSizeW(24), marginBottom: scaleSizeW(48) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: scaleSizeW(40),
    paddingVertical: scaleSizeW(28),
  },
  line: { borderTopWidth: 1, borderTopColor: '#F1F2F5' },
  avatar: { width: scaleSizeW(88), height: scaleSizeW(88), borderRadius: scaleSizeW(16) },
  names: { flex: 1, marginHorizontal: scaleSizeW(24), gap: scaleSizeW(8) },
  name: { fontSize: scaleSizeW(30), fontWeight: '600', color: colors.text },
  identity: textStyles.caption,
});
