import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { goodsTypes } from '@/core/codes/goods';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { goodsTypeArr, sourceArr } from '@/erp/common/codes/erpGoodsConstants';
import { StockUtil } from '@/erp/common/codes/StockUtil';
import { Tab } from '@/erp/common/goodsDetail/Tab';
import { toIdentifyChooseSerial } from '@/features/identify/shared/IdentHelper';
import { goodsMovementRecordList } from '@/features/warehouses/api';
import { type SizedPicture, sizePictures } from '@/ui/image/sizePictures';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { canBeListed, TraceState } from '../trace/TraceState';
import { useTracedListing } from '../trace/useTracedListing';
import type { GoodsDetail } from '../types';
import { picturesOf } from './record';

/** What a goods item is like, how it came in and what has been done to it. */
export function DetailTabs({ goods, isDeleted }: { goods: GoodsDetail; isDeleted: boolean }) {
  const page = usePage();
  const { isOffered, showTips, overlay } = useTracedListing();
  const [sized, setSized] = useState<(SizedPicture | undefined)[]>([]);
  const addresses = picturesOf(goods).join();
  useEffect(() => {
    let isWanted = true;
    sizePictures(addresses.split(',').filter(Boolean), 'list-img', (pictures) => isWanted && setSized(pictures));
    return () => {
      isWanted = false;
    };
  }, [addresses]);

  const isUnderWay = goods.is_ongoing_inspection === 1;
  const authenticate = async () => {
    if (isUnderWay) return ToastBox.show('该商品正在鉴定中，请耐心等待！');
    if (!(await SessionStore.isBossAdmin())) return ToastBox.show('员工不能进行图片鉴定！');
    await toIdentifyChooseSerial(page, goods.brand_id ?? 0, goods.category_id ?? 0, goods.goods_code);
  };

  const services = !isDeleted && (
    <View style={styles.card}>
      <FactRow label="图片鉴定" value={isUnderWay ? '鉴定中' : '去鉴定'} onPress={authenticate} />
      {isOffered && (
        <FactRow
          label="Quor挂牌"
          value={
            <View style={styles.line}>
              <TraceState goods={goods} />
              {canBeListed(goods) && <Text style={styles.link}>去挂牌</Text>}
            </View>
          }
          onPress={canBeListed(goods) ? () => showTips(goods) : undefined}
        />
      )}
    </View>
  );
  return (
    <>
      <Tab detail={goods} goodsImgs={sized} services={services} inboundFacts={<InboundFacts goods={goods} />} />
      {overlay}
    </>
  );
}

function InboundFacts({ goods }: { goods: GoodsDetail }) {
  const page = usePage();
  const { goods_code } = goods;
  const movements = useRecord({ ask: () => goodsMovementRecordList({ goods_code }), focus: true, isQuiet: true });
  const latest = movements.data?.list?.[0];
  const stock = StockUtil.getStockAva(goods.stock_distribution) || goods.stock_distribution?.[0];
  const facts = [
    ...(goods.goods_type === goodsTypes.pledged ? [['质押到期时间', goods.pledge_time]] : []),
    ['临时仓', goods.temp_warehouse_name],
    ['系统编码', goods.stock_code],
    ['回收人员', goods.staff?.staff_name],
    ['回收时间', goods.in_stock_time],
    ['商品类型', goodsTypeArr[goods.goods_type]?.name],
    ['商品来源', sourceArr[goods.source ?? -1]],
    ['客户', goods.customer?.name],
  ];
  return (
    <View style={styles.card}>
      <FactRow label="所属仓库" value={stock?.warehouse_name} />
      <FactRow
        label="流转记录"
        value={latest && '全部'}
        style={styles.ruled}
        onPress={latest && (() => skipPage(page, 'GoodsMoveRecord', { goods_detail: goods }))}
      />
      {latest && (
        <View style={styles.movement}>
          <View style={styles.line}>
            <Text style={textStyles.caption}>{latest.created_at}</Text>
            <Text style={[styles.kind, latest.movement_type?.type === 2 && styles.out]}>
              {latest.movement_type?.description}
            </Text>
          </View>
          <View style={styles.columns}>
            {[
              ['仓库：', latest.warehouse?.name],
              ['申请人：', latest.apply_staff?.staff_name],
              ['操作人：', latest.handle_staff?.staff_name],
            ].map(([label, name]) => (
              <Text key={label} numberOfLines={1} style={styles.column}>
                {label}
                {name || '-'}
              </Text>
            ))}
          </View>
        </View>
      )}
      {facts.map(([label = '', value]) => (
        <FactRow key={label} label={label} value={value} style={styles.ruled} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...card, marginTop: 0, marginHorizontal: 0, paddingVertical: scaleSizeW(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  link: { color: colors.caption, fontSize: scaleSizeW(28) },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: '#F0F0F0' },
  movement: {
    gap: scaleSizeW(12),
    marginBottom: scaleSizeW(20),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.page,
  },
  kind: { color: colors.accent, fontSize: scaleSizeW(24) },
  out: { color: colors.success },
  columns: { flexDirection: 'row' },
  column: { flex: 1, color: colors.body, fontSize: scaleSizeW(24) },
});
