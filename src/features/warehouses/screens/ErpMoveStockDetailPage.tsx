import { ScrollView, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { Caption, cardStyles, GoodsBlock } from '@/erp/common/list/cardParts';
import { FactCard, StateBlock, scrolledCards } from '@/erp/common/order/DetailFrame';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { transferStockDetail } from '../api';
import { TypeTag } from '../shared/cards';
import { RecordDetail } from '../shared/RecordDetail';

/** One move between two warehouses, as it was booked. */
export default function ErpMoveStockDetailPage({ route }: ScreenProps<'ErpMoveStockDetailPage'>) {
  const id = route.params?.id;
  const record = useRecord({ ask: id ? () => transferStockDetail({ id }) : undefined, of: [id] });
  return (
    <RecordDetail title="移库详情" record={record}>
      {(move) => (
        <ScrollView contentContainerStyle={scrolledCards}>
          <StateBlock state="移库单号" number={move.order_no} />
          <FactCard title="移库信息">
            <FactRow label="移库仓库" value={move.from_w_name} />
            <FactRow label="目标仓库" value={move.to_w_name} />
            <FactRow label="商品数量" value={move.num} />
            <FactRow label="操作人" value={move.operation_name} />
            <FactRow label="操作时间" value={move.updated_at} />
            <FactRow label="移库备注" value={move.memo} />
          </FactCard>
          <View style={cardStyles.card}>
            <SectionTitle title="移库商品" />
            {move.goods?.map((line) => (
              <GoodsBlock
                key={line.goods_stock_code}
                pictures={line.goods_image}
                title={line.goods_title}
                num={line.num}
              >
                <Caption>编码：{line.goods_stock_code}</Caption>
                <View style={cardStyles.line}>
                  <TypeTag type={line.goods_type} />
                  <Caption>原仓库：{line.from_w_name}</Caption>
                </View>
              </GoodsBlock>
            ))}
          </View>
        </ScrollView>
      )}
    </RecordDetail>
  );
}
