import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { goodsTypes } from '@/core/codes/goods';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSelectionSet } from '@/core/useSelectionSet';
import { BottomView } from '@/ui/bottom/BottomView';
import { CheckMark } from '@/ui/form/CheckMark';
import { ImagePre } from '@/ui/image/ImagePre';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { ErpGoodsRecord } from '../../api';
import { ErpUtil } from '../../codes/ErpUtil';
import { degreeObj } from '../../codes/erpGoodsConstants';
import { blockCard } from '../../form/blockCard';
import { GoodsTypeView } from '../GoodsTags';
import { StockNumView } from '../SelectGoodsItemView';
import { useHandBack } from '../useHandBack';

const nothing: ErpGoodsRecord = {
  id: 0,
  stock_code: '',
  goods_code: '',
  goods_title: '',
  goods_type: goodsTypes.notSet,
  stock_num: 0,
  available_stock_num: 0,
  locked_stock_num: 0,
};

/** Chooses the warehouses from which a goods item is taken. */
export default function SelectGoodsStockPage({ route }: ScreenProps<'SelectGoodsStockPage'>) {
  const { data: goods = nothing, goods_w_ids = [], callback } = route.params ?? {};
  const handBack = useHandBack(callback);
  const stocks = goods.goods_warehouse_stocks ?? [];
  const held = stocks.filter(({ warehouse_id }) => goods_w_ids.includes(`${goods.stock_code}-${warehouse_id}`));
  const chosen = useSelectionSet(held.map(({ warehouse_id }) => warehouse_id));

  const confirm = () => {
    const goods_warehouse_stocks = stocks.filter(({ warehouse_id }) => chosen.has(warehouse_id));
    if (goods_warehouse_stocks.length === 0) ToastBox.show('请选择仓库');
    else handBack({ ...goods, goods_warehouse_stocks });
  };

  return (
    <PageFrame title="选择商品">
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <View style={styles.line}>
            <Text style={styles.text}>编码:{goods.stock_code}</Text>
            <GoodsTypeView goods_type={goods.goods_type} />
          </View>
          <View style={styles.goods}>
            <ImagePre url={ErpUtil.getFontImage(goods)} style={styles.picture} />
            <View style={styles.texts}>
              <Text numberOfLines={2} style={styles.title}>
                {goods.goods_title}
              </Text>
              <View style={styles.tags}>
                {blockCard(goods.in_stock_type === 1 ? '标品' : '非标品', colors.accent, colors.inverse)}
                {blockCard(degreeObj[goods.degree ?? 0], colors.accentSoft, colors.accent)}
              </View>
              <Text style={styles.caption}>来源：{ErpUtil.getGoodsSource(goods.source)}</Text>
            </View>
          </View>
          <View style={styles.divider} />
          <StockNumView item={goods} />
        </View>
        <View style={[styles.card, styles.houses]}>
          <View style={[styles.line, styles.head]}>
            <Text style={styles.title}>选择仓库</Text>
            <Text style={styles.caption}>仓库可多选</Text>
          </View>
          {stocks.map(
            ({ warehouse_id, warehouse_name, available_stock_num }) =>
              available_stock_num !== 0 && (
                <Touch
                  key={warehouse_id}
                  accessibilityRole="checkbox"
                  aria-checked={chosen.has(warehouse_id)}
                  style={styles.row}
                  onPress={() => chosen.toggleItem(warehouse_id)}
                >
                  <View style={styles.stock}>
                    <Text numberOfLines={2} style={styles.name}>
                      {warehouse_name}
                    </Text>
                    <Text style={styles.caption}>（可售库存 {available_stock_num}）</Text>
                  </View>
                  <CheckMark isChecked={chosen.has(warehouse_id)} />
                </Touch>
              ),
          )}
        </View>
      </ScrollView>
      <BottomView visible msg="确认选择" onTap={confirm} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { gap: scaleSizeW(20), padding: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  houses: { gap: 0, paddingBottom: 0 },
  head: { paddingBottom: scaleSizeW(24) },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  text: { color: colors.body, fontSize: scaleSizeW(26) },
  goods: { flexDirection: 'row', gap: scaleSizeW(20) },
  picture: {
    width: scaleSizeW(152),
    height: scaleSizeW(152),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    borderRadius: scaleSizeW(12),
  },
  texts: { flex: 1, gap: scaleSizeW(12) },
  title: { ...textStyles.value, lineHeight: scaleSizeW(38), fontWeight: 'bold' },
  tags: { flexDirection: 'row' },
  caption: { ...textStyles.caption, flexShrink: 0 },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
  row: {
    minHeight: scaleSizeW(96),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    paddingVertical: scaleSizeW(12),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  stock: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  name: { ...textStyles.value, flexShrink: 1 },
});
