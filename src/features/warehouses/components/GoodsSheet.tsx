/*
 * Draws a goods item as a scrolling stack: the header card, a row of prices, whatever the caller
 * puts in between, and the tab with description and pictures. The cost permission decides whether
 * the cost price leads the row. One state, `areHidden`, governs the masking of all prices, and a
 * tap anywhere on the row flips it. Pictures are sized in an effect and reach the tab once their
 * sizes are known.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { isHiddenPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import type { ErpGoodsRecord } from '@/erp/common/api';
import type { SettlePriceField } from '@/erp/common/codes/types';
import { Tab } from '@/erp/common/goodsDetail/Tab';
import { cardStyles } from '@/erp/common/list/cardParts';
import { scrolledCards } from '@/erp/common/order/DetailFrame';
import { Icon } from '@/ui/Icon';
import { type SizedPicture, sizePictures } from '@/ui/image/sizePictures';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { HeaderCard } from '../shared/cards';

type PriceKey = SettlePriceField | 'settle_price';

const priceNames: Record<PriceKey, string> = {
  cost_price: '成本价',
  peer_price: '同行价',
  agent_price: '代理价',
  retail_price: '零售价',
  settle_price: '结算价',
};

/**
 * The order here is the order on screen. The cost price is left out because `GoodsSheet` puts it
 * in front itself.
 */
export const listPrices: PriceKey[] = ['peer_price', 'agent_price', 'retail_price'];

/** A goods item to read: its card, its prices, which a tap hides from a customer's eyes, and its description. */
export function GoodsSheet({
  goods,
  prices,
  onlySettlePrice = false,
  children,
}: {
  /**
   * A price missing from it is drawn as 0, while one that `isHiddenPrice` recognises stays masked
   * whatever is tapped.
   */
  goods: ErpGoodsRecord;
  prices: PriceKey[];
  /** The other prices show only after a tap. */
  onlySettlePrice?: boolean;
  children?: ReactNode;
}) {
  const [canSeeCost] = usePermission('is_show_cost');
  // Undefined until the first tap, and so long `onlySettlePrice` decides for each price;
  // afterwards this one value holds for all.
  const [areHidden, setAreHidden] = useState<boolean>();
  const [pictures, setPictures] = useState<(SizedPicture | undefined)[]>([]);
  // Joined into one string so that the effect compares by content: a reloaded item with the same
  // pictures isn't sized again.
  const addresses = `${goods.front_pic ?? ''},${goods.replenish_pic ?? ''}`;
  useEffect(() => {
    // Splitting also separates addresses that one field holds joined by commas, and the filter
    // drops the blanks: "a," gives just "a".
    sizePictures(addresses.split(',').filter(Boolean), 'list-img', setPictures);
  }, [addresses]);

  const keys: PriceKey[] = canSeeCost ? ['cost_price', ...prices] : prices;
  // With cost and settlement price under `onlySettlePrice`, only the cost is masked at first. A
  // tap negates the state of the first price, so both show; the next tap masks both, the
  // settlement price included.
  const isHidden = (key?: PriceKey) => areHidden ?? (onlySettlePrice && key !== 'settle_price');

  return (
    <ScrollView contentContainerStyle={scrolledCards}>
      <HeaderCard goods={goods} />
      <Touch style={styles.prices} onPress={() => setAreHidden(!isHidden(keys[0]))}>
        {keys.map((key, index) => (
          <View key={key} style={styles.price}>
            <View style={cardStyles.line}>
              <Text style={textStyles.caption}>{priceNames[key]}</Text>
              {index === 0 && <Icon name={isHidden(key) ? 'eye-off' : 'eye'} size={28} color={colors.caption} />}
            </View>
            <Price
              fen={isHidden(key) || isHiddenPrice(goods[key]) ? '******' : (goods[key] ?? 0)}
              size={28}
              kind="plain"
            />
          </View>
        ))}
      </Touch>
      {children}
      <View style={styles.tabs}>
        <Tab detail={goods} goodsImgs={pictures} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  prices: { ...card, flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(16) },
  // Four in a row, as long as they fit.
  price: { minWidth: '25%', gap: scaleSizeW(8), paddingRight: scaleSizeW(16) },
  tabs: { marginTop: scaleSizeW(24) },
});
