/*
 * Lays out the intake data of a goods item as a card of DataCell rows, followed by three picture
 * cards. Any field may be absent: the lookups then yield undefined, which DataCell turns into a
 * dash. A missing type is looked up as -1 and not as 0, because 0 is a goods type of its own.
 */
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import type { ErpGoodsRecord } from '../../api';
import { DataCell } from './DataCell';
import { PictureCard } from './PictureCard';
import { goodsTypeArr, sourceArr } from './tables';

/** How a goods item came into the shop, with the pictures taken then. */
export const InboundInfo = ({ goods }: { goods: Partial<ErpGoodsRecord> }) => (
  <>
    <View style={styles.card}>
      <DataCell title="系统编码" value={goods.stock_code} />
      <DataCell title="回收人员" value={goods.staff?.staff_name} />
      <DataCell title="入库时间" value={goods.in_stock_time} />
      <DataCell title="商品类型" value={goodsTypeArr[goods.goods_type ?? -1]?.name} />
      <DataCell title="商品来源" value={sourceArr[goods.source ?? -1]} />
      <DataCell title="客户" value={goods.customer?.name} />
    </View>
    <PictureCard title="内码/查码图" pictures={goods.inner_code_img} />
    <PictureCard title="细节/瑕疵图" pictures={goods.detail_img} />
    <PictureCard title="备注" text={goods.remark} pictures={goods.remark_img} isSmall />
  </>
);

/**
 * The padding is at the sides only, because each DataCell brings its own height and underline.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: '#ffffff' },
});
