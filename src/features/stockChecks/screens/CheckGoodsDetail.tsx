import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { degreeObj } from '@/erp/common/codes/erpGoodsConstants';
import { Tab } from '@/erp/common/goodsDetail/Tab';
import { Caption, cardStyles, GoodsBlock, NumberLine, Sum } from '@/erp/common/list/cardParts';
import { GoodsTypeView } from '@/erp/common/pick/GoodsTags';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { type SizedPicture, sizePictures } from '@/ui/image/sizePictures';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { Tag } from '@/ui/text/Tag';
import { notCompleteStockDetail, stockCheckGoodsList } from '../api';
import { CheckLossModal } from '../checks/CheckLossModal';
import { picturesOf } from '../checks/picturesOf';
import { useAskEven } from '../checks/useAskEven';

const prices = [
  ['成本价', 'cost_price'],
  ['同行价', 'peer_price'],
  ['代理价', 'agent_price'],
  ['零售价', 'retail_price'],
] as const;

/** A goods item that is still to be counted; a checker marks it here. */
export default function CheckGoodsDetail({ route }: ScreenProps<'CheckGoodsDetail'>) {
  const { id = 0, is_check_staff, callback, warehouse_check_id } = route.params ?? {};
  const handBack = useHandBack<void>(callback);
  const askEven = useAskEven();
  const [canSeeCost] = usePermission('is_show_cost');
  const [pictures, setPictures] = useState<(SizedPicture | undefined)[]>([]);
  const [isLosing, setIsLosing] = useState(false);
  const detail = useRecord({
    ask: id ? () => notCompleteStockDetail({ warehouse_check_detail_id: id }) : undefined,
    of: [id],
    onLoaded: (goods) => sizePictures(picturesOf(goods), 'preview-img', setPictures),
  });
  const known = detail.data?.check_num ?? route.params?.stock_num;
  // A scan names only the row; how many pieces it has, the check's list knows.
  const query = { warehouse_check_id, is_check: 0, keyword: detail.data?.stock_code, page: 1, per_page: 100 };
  const listed = useRecord({
    ask: detail.data && known === undefined && warehouse_check_id ? () => stockCheckGoodsList(query) : undefined,
    of: [detail.data],
    isQuiet: true,
  });
  const stock_num = known ?? listed.data?.data?.find((one) => one.id === id)?.stock_num;
  const row = stock_num === undefined ? undefined : { id, stock_num };

  return (
    <PageFrame title="商品盘点">
      <RecordView record={detail}>
        {(goods) => (
          <>
            <ScrollView>
              <View style={[cardStyles.card, styles.head]}>
                <NumberLine label="编码：" number={goods.stock_code}>
                  <Tag text={goods.warehouse?.name} />
                </NumberLine>
                <GoodsBlock pictures={goods.front_pic} title={goods.goods_title} side={192}>
                  <View style={cardStyles.line}>
                    <GoodsTypeView goods_type={goods.goods_type} />
                    <Tag text={degreeObj[goods.degree ?? 0]} tone="grey" />
                  </View>
                  {row && <Caption>应盘数量：{row.stock_num}</Caption>}
                </GoodsBlock>
                <View>
                  {prices.slice(canSeeCost ? 0 : 1).map(([label, field]) => (
                    <FactRow
                      key={field}
                      label={label}
                      value={<Sum fen={goods[field]} sign="¥" size={28} kind="plain" />}
                    />
                  ))}
                </View>
              </View>
              <Tab detail={goods} goodsImgs={pictures} />
            </ScrollView>
            {is_check_staff === 1 && row && (
              <BottomBar style={styles.bar}>
                <MainButton kind="outlined" title="盘亏" style={styles.button} onPress={() => setIsLosing(true)} />
                <MainButton title="盘平" style={styles.button} onPress={() => askEven(row, handBack)} />
              </BottomBar>
            )}
          </>
        )}
      </RecordView>
      {isLosing && row && (
        <CheckLossModal
          type="not_exist"
          data={row}
          handleCancel={() => setIsLosing(false)}
          handleConfirm={() => handBack()}
        />
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  head: { marginBottom: scaleSizeW(24) },
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  button: { flex: 1 },
});
