/*
 * Shows a window with the seller's name, avatar and ways of contact. The head is drawn from the
 * shop data the caller already has, while the inner Contact component requests the fuller shop
 * record by id and passes it to ShopContact. Whether the window is open is the caller's state,
 * changed only through onClose.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { requestShopDetailNew } from '@/features/shopSettings/api';
import { RoundClose } from '@/ui/dialog/RoundClose';
import { Window } from '@/ui/dialog/Window';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors, textStyles } from '@/ui/theme';
import { shopNameOf } from '../shared/goods';
import { ShopContact } from '../shop/ShopContact';
import type { GoodsShop } from '../types';

interface ContactModalProps {
  visible: boolean;
  shopInfo: GoodsShop;
  onClose: () => void;
}

/** The seller's card: phone and WeChat to copy, the code to save, the way to the shop. */
export function ContactModal({ visible, shopInfo, onClose }: ContactModalProps) {
  const page = usePage();
  // Closes before it navigates. The caller owns the visible flag, so without this step the card
  // would still be open when the user comes back from the shop.
  const toShop = () => {
    onClose();
    skipPage(page, 'ShopDetailPage', { shopId: shopInfo.id });
  };
  return (
    <Window visible={visible} onRequestClose={onClose}>
      <View style={styles.dim}>
        <View style={styles.card}>
          <View style={styles.head}>
            <ImagePre url={shopInfo.new_avatar} style={styles.avatar} />
            <Text numberOfLines={1} style={styles.name}>
              {shopNameOf(shopInfo)}
            </Text>
            <MainButton isSmall title="进店" onPress={toShop} />
          </View>
          <Contact shop_id={shopInfo.id} />
        </View>
        <RoundClose onPress={onClose} />
      </View>
    </Window>
  );
}

/**
 * Loads apart from the head, so the name, the avatar and the shop button don't wait for the
 * request.
 */
function Contact({ shop_id }: { shop_id: number }) {
  const shop = useRecord({
    ask: () => requestShopDetailNew({ shop_id }),
    // The event is tied to the contact data having loaded, not to the tap that opened the card.
    onLoaded: () => eventWithUserId('Trade.GoodsDetail.Contact'),
  });
  return (
    <ScrollView style={styles.contact} contentContainerStyle={styles.ways}>
      <RecordView isSmall record={shop}>
        {(data) => <ShopContact shop={data} />}
      </RecordView>
    </ScrollView>
  );
}

/**
 * The card may shrink on a low screen, which keeps the close button below it in view, and the
 * contact part then scrolls. flexGrow 0 stops the ScrollView from stretching past its set height,
 * while flexGrow 1 on its content lets a short content sit in the middle.
 */
const styles = StyleSheet.create({
  dim: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: scaleSizeW(48),
    backgroundColor: colors.mask,
  },
  card: {
    flexShrink: 1,
    width: scaleSizeW(626),
    gap: scaleSizeW(20),
    padding: scaleSizeW(32),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  // As high as all ways to reach a shop, with its code and an address of two lines.
  contact: { height: scaleSizeW(800), flexGrow: 0 },
  ways: { flexGrow: 1, justifyContent: 'center' },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  avatar: { width: scaleSizeW(88), height: scaleSizeW(88), borderRadius: scaleSizeW(16) },
  name: { ...textStyles.title, flex: 1 },
});
