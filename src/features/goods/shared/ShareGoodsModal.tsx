import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getMyShopDetail } from '@/core/api';
import { isDebug } from '@/core/config';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { shareDays, useSharePrices, usualShareDays } from '@/erp/common/goodsList/shareOptions';
import { Chip, chipRow } from '@/ui/form/Chip';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { makePoster } from '@/ui/share/picture';
import { ShotView } from '@/ui/share/ShotView';
import { sendMiniCard, wechatReady } from '@/ui/share/wechat';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { colors, textStyles } from '@/ui/theme';
import { getScene } from '../api';

interface ShareGoodsModalProps {
  visible: boolean;
  handleCancel: () => void;
  /** The ids of the goods, in the owner's order. */
  shareGoods: () => number[];
  /** The picture of the first of them. */
  share_goods_image?: string;
  shareSuccess?: () => void;
  /** The temporary warehouse that the goods lie in: its settlement prices are shown, and without ids all its goods. */
  temporary?: { id: number; name: string };
}

/** Shares chosen goods with a friend, as a card that opens them in the shop's mini-program. */
export function ShareGoodsModal(props: ShareGoodsModalProps) {
  const { visible, handleCancel, shareGoods, share_goods_image = '', shareSuccess, temporary } = props;
  const [show_price, setShowPrice] = useState<number>();
  const [day, setDay] = useState(usualShareDays);
  const sharePrices = useSharePrices();
  const shopName = useRecord({ ask: getMyShopDetail, isQuiet: true }).data?.name ?? '';

  const cardView = useRef<ComponentRef<typeof View>>(null);
  const made = useRef<{ from: string; url: string }>(undefined);
  const [isMaking, setIsMaking] = useState(false);
  const cardPicture = async () => {
    if (made.current?.from === share_goods_image) return made.current.url;
    setIsMaking(true);
    const url = await makePoster(cardView);
    setIsMaking(false);
    if (url) made.current = { from: share_goods_image, url };
    return url;
  };

  const share = async () => {
    if (!show_price && !temporary) return ToastBox.showTop('请选择展示价格');
    const url = await cardPicture();
    if (!url) return;
    const terms: Record<string, number | string | null> = temporary
      ? { temporary_warehouse_id: temporary.id }
      : { category_id: '0', show_price: show_price ?? null, day };
    const code_params = { ...terms, goods_ids: shareGoods().join() };
    handleCancel();
    if (!(await wechatReady())) return;
    const scene = (await dataOf(getScene({ loading: true, code_params, share_type: temporary ? 4 : 3 })))?.scene;
    const card = {
      title: temporary?.name ?? `${shopName}为你挑选的好物`,
      webpageUrl: url,
      thumbImageUrl: url,
      path: `/pages/shop/shop-home?from=goods_share&scene=${encodeURIComponent(scene ?? '')}`,
    };
    if (scene && (await sendMiniCard(card, isDebug))) shareSuccess?.();
    else ToastBox.show('分享失败');
  };

  return (
    <CustomModal
      visible={visible}
      title={temporary ? '分享临时仓' : '分享商品'}
      loading={isMaking}
      onRequestClose={handleCancel}
    >
      <View style={styles.content}>
        <ShotView ref={cardView} style={styles.card}>
          <ImageCustom url={share_goods_image} style={StyleSheet.absoluteFill} />
          <View style={[styles.band, { height: scaleSizeW(60) }]}>
            <Text numberOfLines={1} style={styles.bandText}>
              {shopName || '精选好物'}
            </Text>
          </View>
          <View style={[styles.band, { height: scaleSizeW(46) }]}>
            <Text style={styles.bandText}>点击查看全部商品</Text>
          </View>
        </ShotView>
        {!temporary && (
          <>
            <Text style={textStyles.label}>展示价格</Text>
            <View style={chipRow}>
              {sharePrices.map(({ id, name }) => (
                <Chip key={id} role="radio" text={name} isChosen={id === show_price} onPress={() => setShowPrice(id)} />
              ))}
            </View>
            <Text style={textStyles.label}>有效期</Text>
            <View style={chipRow}>
              {shareDays.map((days) => (
                <Chip key={days} role="radio" text={`${days}天`} isChosen={days === day} onPress={() => setDay(days)} />
              ))}
            </View>
          </>
        )}
        <MainButton title="微信好友" style={styles.button} onPress={share} />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(20), padding: scaleSizeW(32) },
  card: {
    width: scaleSizeW(400),
    height: scaleSizeW(320),
    alignSelf: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.field,
  },
  band: { justifyContent: 'center', paddingHorizontal: scaleSizeW(16), backgroundColor: 'rgba(0,0,0,0.7)' },
  bandText: { color: colors.inverse, fontSize: scaleSizeW(22), opacity: 0.7 },
  button: { marginTop: scaleSizeW(20), backgroundColor: '#07C160' },
});
