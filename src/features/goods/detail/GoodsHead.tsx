import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { pledgeStates } from '@/core/codes/goods';
import { scaleSizeW } from '@/core/screen';
import { CodeLine, GoodsTags, ShelfState } from '@/erp/common/goodsList/GoodsRows';
import { Icon } from '@/ui/Icon';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { card } from '@/ui/styles';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import type { GoodsDetail } from '../types';
import { isPledge, picturesOf } from './record';

const side = scaleSizeW(750);

/** The pictures of a goods item, to swipe through, enlarge and save. */
export function GoodsPictures({ goods, onDownload }: { goods: GoodsDetail; onDownload: () => void }) {
  const pictures = picturesOf(goods);
  const [enlarged, setEnlarged] = useState<number>();
  return (
    <View style={styles.pictures}>
      <SwiperView width={side} height={side}>
        {pictures.map((url, index) => (
          <Pressable key={url} accessibilityLabel={`商品图片${index + 1}`} onPress={() => setEnlarged(index)}>
            <ImagePre2 url={url} resizeMode="cover" style={styles.picture} />
          </Pressable>
        ))}
      </SwiperView>
      {pictures.length > 0 && (
        <Touch hitSlop={scaleSizeW(14)} style={styles.download} onPress={onDownload}>
          <Icon name="image-down" size={28} color={colors.inverse} />
          <Text style={styles.downloadText}>保存全部</Text>
        </Touch>
      )}
      <PreviewImg
        saveImg
        visible={enlarged !== undefined}
        previewImgs={pictures.map((url) => ({ url }))}
        showIndex={enlarged ?? 0}
        handleClose={() => setEnlarged(undefined)}
      />
    </View>
  );
}

/** The name of a goods item, its prices and how many pieces there are. */
export function GoodsHead({ goods, canSeeCost }: { goods: GoodsDetail; canSeeCost: boolean }) {
  const available = goods.available_stock_num ?? 0;
  const locked = goods.locked_stock_num ?? 0;
  const prices = (
    isPledge(goods)
      ? [
          canSeeCost && ['质押价', goods.cost_price],
          goods.pledge_filter === pledgeStates.redeemed && ['赎回价', goods.redeem_price],
        ]
      : [
          ['零售价', goods.retail_price],
          ['同行价', goods.peer_price],
          ['代理价', goods.agent_price],
          canSeeCost && ['成本价', goods.cost_price],
        ]
  ).filter((price) => price !== false);
  const [main, ...others] = prices;
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        {main && (
          <Text style={textStyles.caption}>
            <Price yuan={main[1]} size={48} /> {main[0]}
          </Text>
        )}
        <GoodsTags goods={goods} />
      </View>
      <Text style={styles.title}>{goods.goods_title}</Text>
      {others.length > 0 && (
        <View style={styles.figures}>
          {others.map(([label, yuan]) => (
            <View key={label} accessible style={styles.figure}>
              <Price yuan={yuan} kind="plain" size={30} />
              <Text style={textStyles.caption}>{label}</Text>
            </View>
          ))}
        </View>
      )}
      <CodeLine goods={goods}>
        <ShelfState goods={goods} />
      </CodeLine>
      <Text style={textStyles.caption}>
        总库存 {available + locked} · 可售 {available} · 锁定 {locked}
        {goods.sales_channel?.includes(1) && ' · 已同步贸易'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pictures: { height: side, backgroundColor: colors.line },
  picture: { width: side, height: side },
  download: {
    position: 'absolute',
    right: scaleSizeW(24),
    bottom: scaleSizeW(24),
    height: scaleSizeW(52),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(26),
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  downloadText: { color: colors.inverse, fontSize: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(16) },
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', alignItems: 'center' },
  title: { ...textStyles.title, lineHeight: scaleSizeW(46) },
  figures: {
    flexDirection: 'row',
    paddingVertical: scaleSizeW(18),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.page,
  },
  figure: { flex: 1, alignItems: 'center', gap: scaleSizeW(4) },
});
