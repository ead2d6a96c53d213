/*
 * Fills a form with goods fetched from the test API and plays through a refusal of its third row.
 * The scan and select buttons fetch a page and hand the mapped rows to useGoodsRows, which owns
 * the list, the refs for scrolling and the error texts shown on the cards. 确定 passes send to the
 * hook's submit, and send feeds a made-up server reply back into the same hook.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { replyCodes } from '@/core/request/codes';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { GoodsOperateView, GoodsOperateView2 } from '@/erp/common/form/GoodsOperateView';
import { type GoodsRow, useGoodsRows } from '@/erp/common/useGoodsRows';
import { useKeyboardShown } from '@/erp/common/useKeyboardShown';
import { BottomView } from '@/ui/bottom/BottomView';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { testGoods } from '../api';

/**
 * Adds the title that the card draws to the fields the hook works with.
 */
interface Row extends GoodsRow {
  goods_title: string;
}

/** A form with goods rows: "确定" has the third one refused. */
export function ErpGoodsFormTest() {
  const goods = useGoodsRows<Row>();
  const isTyping = useKeyboardShown();
  const add = async (count: number) => {
    // Asked before the request, so a full list costs no fetch.
    if (!goods.hasRoom()) return;
    // Asks for the page after the rows already held: with 6 rows and a count of 6, ceil(7 / 6) =
    // 2; an empty list gives page 1.
    const page = Math.ceil((goods.rows.length + 1) / count);
    const picked = await dataOf(testGoods({ page, per_page: count, loading: true }));
    goods.add(
      (picked?.data ?? []).map(({ id, stock_code, goods_title }) => ({
        stock_code,
        goods_title,
        w_id: 1,
        goods_warehouse_stocks: [{ id }],
      })),
    );
  };
  // Builds the refusal locally from the stock id of the row at index 2. With fewer than three rows
  // error_data stays empty, so the reply names no row.
  const send = async () => {
    const refused = goods.rows[2]?.goods_warehouse_stocks?.[0]?.id;
    const error_data = refused ? [{ stock_id: refused, type: 2 }] : [];
    goods.isRefused({ code: replyCodes.piecesLacking, message: '请先添加商品', data: { error_data } });
  };
  return (
    <>
      <ScrollView ref={goods.scroller} contentContainerStyle={styles.page}>
        {goods.rows.map(({ stock_code, w_id, goods_title, error }, index) => (
          <View key={`${stock_code}-${w_id}`} ref={goods.viewOf(index)} style={styles.card}>
            <Text numberOfLines={1} style={styles.title}>
              {goods_title}
            </Text>
            <Text style={styles.error}>{error}</Text>
            <Touch style={styles.delete} onPress={() => goods.remove(index)}>
              <Text>删除</Text>
            </Touch>
          </View>
        ))}
        <GoodsOperateView onTapScan={() => add(1)} onTapSelect={() => add(6)} />
        <GoodsOperateView2 onTapSelect={() => add(6)} />
      </ScrollView>
      <BottomView visible={!isTyping} msg="确定" onTap={() => goods.submit(send)} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: {
    height: scaleSizeW(176),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  title: textStyles.value,
  error: { marginTop: scaleSizeW(12), color: colors.danger, fontSize: scaleSizeW(24) },
  delete: { position: 'absolute', right: scaleSizeW(24), bottom: scaleSizeW(24) },
});
