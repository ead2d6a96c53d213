import { type ReactNode, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { type Amount, fenToYuan, toThousands } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { scaleSizeW } from '@/core/screen';
import { getDegree } from '@/erp/common/codes/getDegree';
import { GoodsInfo } from '@/erp/common/goodsDetail/GoodsInfo';
import { cardStyles, NumberLine } from '@/erp/common/list/cardParts';
import { Icon } from '@/ui/Icon';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { usePreview } from '@/ui/image/usePreview';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { DetailedGoods } from '../types';

type Figure = [label: string, count: number | undefined];

export const stockFigures = ({ available_stock_num = 0, locked_stock_num = 0 }: DetailedGoods): Figure[] => [
  ['总库存', available_stock_num + locked_stock_num],
  ['可售', available_stock_num],
  ['锁定', locked_stock_num],
];

interface GoodsDetailViewProps {
  goods: DetailedGoods & { status_text?: string };
  /** Left out: the shop's own. */
  codes?: [label: string, code: string | undefined][];
  hasCost?: boolean;
  figures?: Figure[];
  /** Between the prices and the attributes. */
  children?: ReactNode;
}

const side = scaleSizeW(750);

/** One consigned item: its pictures, its prices behind an eye, its stock and what it is like. */
export function GoodsDetailView({ goods, codes, hasCost, figures, children }: GoodsDetailViewProps) {
  const { showPreview, overlay } = usePreview({ saveImg: true });
  const pictures = [goods.front_pic, goods.replenish_pic].flatMap(commaList);
  const { category_id, category, child_category, brand, erp_brand, erp_goods_attribute } = goods;
  const { accessories, word_description } = goods;
  return (
    <ScrollView contentContainerStyle={cardStyles.page}>
      {pictures.length > 0 && (
        <SwiperView width={side} height={side}>
          {pictures.map((url, index) => (
            <Pressable
              key={index}
              accessibilityLabel={`商品图片${index + 1}`}
              onPress={() => showPreview(pictures, index)}
            >
              <ImagePre2 url={url} resizeMode="cover" style={styles.picture} />
            </Pressable>
          ))}
        </SwiperView>
      )}
      <View style={cardStyles.card}>
        <Text style={textStyles.title}>{goods.goods_title}</Text>
        <View style={cardStyles.line}>
          <Tag text={goods.status_text} />
          <Tag text={goods.degree ? getDegree(goods.degree) : '级别缺失'} tone="grey" />
        </View>
        {(codes ?? [['编码：', goods.stock_code]]).map(
          ([label, code]) => Boolean(code) && <NumberLine key={label} label={label} number={code} />,
        )}
        <PriceBox goods={goods} hasCost={hasCost} />
        {figures && (
          <View style={styles.figures}>
            {figures.map(([label, count]) => (
              <Text key={label} style={textStyles.caption}>
                {label}：{count ?? 0}
              </Text>
            ))}
          </View>
        )}
      </View>
      {children}
      <View style={styles.info}>
        <GoodsInfo
          goods={{
            category_id,
            category,
            child_category,
            brand,
            erp_brand,
            erp_goods_attribute,
            accessories,
            word_description,
          }}
          pictures={[]}
        />
      </View>
      {overlay}
    </ScrollView>
  );
}

function PriceBox({ goods, hasCost }: Pick<GoodsDetailViewProps, 'goods' | 'hasCost'>) {
  const [isHidden, setIsHidden] = useState(true);
  const cell = (label: string, fen: Amount, hasEye?: boolean) => (
    <View style={styles.cell}>
      <View style={cardStyles.line}>
        <Text style={textStyles.caption}>{label}</Text>
        {hasEye && <Icon name={isHidden ? 'eye-off' : 'eye'} size={28} color={colors.caption} />}
      </View>
      <Text style={textStyles.title}>
        {isHidden || Number.isNaN(Number(fen ?? 0)) ? '******' : `￥${toThousands(fenToYuan(fen))}`}
      </Text>
    </View>
  );
  return (
    <Touch style={styles.prices} onPress={() => setIsHidden(!isHidden)}>
      {hasCost && cell('成本价', goods.cost_price, true)}
      {cell('结算价', goods.transfer_settle_price, !hasCost)}
    </Touch>
  );
}

const styles = StyleSheet.create({
  info: { gap: scaleSizeW(24), marginTop: scaleSizeW(24), marginHorizontal: scaleSizeW(24) },
  picture: { width: side, height: side },
  prices: { flexDirection: 'row', padding: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.page },
  cell: { flex: 1, gap: scaleSizeW(6) },
  figures: { flexDirection: 'row', flexWrap: 'wrap', columnGap: scaleSizeW(32) },
});
