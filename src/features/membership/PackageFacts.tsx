import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { packageText, shortest } from './shared/rules';
import type { SaleIdenCard } from './types';

/** A package of cards with its price; `children` stand beside the price. */
export const PackageFacts = ({ item, children }: { item: SaleIdenCard; children?: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.left}>
      <ImagePre key={item.id} url={item.image_url} style={styles.picture} />
      {item.purchase_limit === 2 && <Tag text="仅限会员购买" tone="member" />}
    </View>
    <View style={styles.texts}>
      <View style={styles.head}>
        <Text numberOfLines={2} style={styles.name}>
          {item.name}
        </Text>
        {Boolean(item.gifts?.length) && <Tag text="有赠品" tone="danger" />}
      </View>
      <Text style={textStyles.caption}>{packageText(item)}</Text>
      <View style={styles.foot}>
        <View>
          <Text style={textStyles.caption}>
            售价 <Price fen={item.price} size={40} format={shortest} />
          </Text>
          {item.original_price > 0 && (
            <Text style={textStyles.caption}>
              原价 <Price fen={item.original_price} size={24} kind="struck" format={shortest} />
            </Text>
          )}
        </View>
        {children}
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(24) },
  left: { alignItems: 'center', gap: scaleSizeW(8) },
  picture: { overflow: 'hidden', width: scaleSizeW(176), height: scaleSizeW(176), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, gap: scaleSizeW(8) },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: scaleSizeW(12) },
  name: { ...textStyles.title, flex: 1 },
  foot: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', marginTop: 'auto' },
});
