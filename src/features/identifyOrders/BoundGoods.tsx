import { View } from 'react-native';
import { nonePSAGoodsDetail } from '@/features/market/api';
import { useRecord } from '@/ui/page/useRecord';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { OrderItem, orderLayout } from './shared/OrderParts';

/** The goods item that an order was made for, as long as the market knows it. */
export function BoundGoods({ stock_code }: { stock_code: string }) {
  const goods = useRecord({ ask: () => nonePSAGoodsDetail({ stock_code }), of: [stock_code], isQuiet: true }).data;
  if (!goods) return null;
  return (
    <View style={orderLayout.card}>
      <SectionTitle title="关联商品" />
      <OrderItem image={goods.front_pic?.split(',')[0]} brand={goods.goods_title} note={`编码：${stock_code}`} />
    </View>
  );
}
