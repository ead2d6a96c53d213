import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { buildSettings } from '@/core/config';
import { useLockFn } from '@/core/lock';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { mayOpenGoods } from '../shared/access';
import { coverOf, placeText, shopNameOf } from '../shared/goods';
import type { ShopCard } from '../types';

interface ShopItemProps {
  item: ShopCard;
  onTap: (id: number) => void;
  /** Runs once the trade gate has let the user through. Left out, a tap on the goods opens the shop. */
  onTapGoods?: (stock_code: string) => void;
  /** Says how many of its goods are new. */
  showGoodsCount?: boolean;
}

const manyGoods = 500;

/** The card of a shop in the market's lists, with three of its goods. */
export function ShopItem({ item, onTap, onTapGoods, showGoodsCount }: ShopItemProps) {
  const { id, goods_num = 0, recently_update_goods: fresh = 0 } = item;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const tapShop = () => {
    onTap(id);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => eventWithUserId('App.trade.homeToShop'), 1000);
  };
  const tapGoods = useLockFn(async (stock_code: string) => {
    if (!onTapGoods) tapShop();
    else if (await mayOpenGoods()) onTapGoods(stock_code);
  });
  const isFeatured = goods_num >= manyGoods || id === buildSettings.featuredShopId;
  return (
    <View style={[styles.card, isFeatured && styles.featured]}>
      <Touch style={styles.head} onPress={tapShop}>
        <ImagePre key={id} url={item.new_avatar} style={styles.avatar} />
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.name}>
              {shopNameOf(item)}
            </Text>
            {showGoodsCount && fresh > 0 && <Tag tone="danger" text={`近期更新 ${fresh}`} />}
          </View>
          <Text numberOfLines={1} style={textStyles.caption}>
            {[`在售 ${goods_num ?? 0} 件`, placeText(item.province, item.city)].filter(Boolean).join(' · ')}
          </Text>
        </View>
        <Icon name="chevron-right" size={36} color={colors.hint} />
      </Touch>
      {Boolean(item.goods?.length) && (
        <View style={styles.goods}>
          {item.goods?.slice(0, 3).map((goods) => (
            <Touch key={goods.stock_code} label={goods.goods_title} onPress={() => tapGoods(goods.stock_code)}>
              <ImagePre url={coverOf(goods)} style={styles.picture} />
              <Price fen={goods.peer_price} size={28} style={styles.price} />
            </Touch>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: scaleSizeW(20),
    marginTop: scaleSizeW(18),
    marginHorizontal: scaleSizeW(20),
    padding: scaleSizeW(22),
    borderWidth: scaleSizeW(2),
    borderColor: colors.card,
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  featured: { borderColor: '#E8C27A', backgroundColor: '#FFFCF5' },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  avatar: { width: scaleSizeW(88), height: scaleSizeW(88), borderRadius: scaleSizeW(16) },
  texts: { flex: 1, gap: scaleSizeW(6) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  name: { ...textStyles.title, flexShrink: 1 },
  goods: { flexDirection: 'row', gap: scaleSizeW(13) },
  picture: { width: scaleSizeW(212), height: scaleSizeW(212), borderRadius: scaleSizeW(12) },
  price: { marginTop: scaleSizeW(8) },
});
