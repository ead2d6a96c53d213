import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { identKinds } from '@/core/codes/identification';
import { isOneOf } from '@/core/codes/isOneOf';
import { commaList } from '@/core/format/text';
import { openPage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { OnceTap } from '@/core/tap';
import { isBrandAbleIdent } from '@/features/identify/shared/IdentHelper';
import { CategoryModal, type CategoryModalRef } from '@/features/itemForm/shared/CategoryModal';
import { hasOfficialTables } from '@/features/itemForm/shared/rules';
import { nonePSAGoodsDetail } from '@/features/market/api';
import { specialPageRead } from '@/features/trade/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { BrandCard } from '@/ui/form/orderParts';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { copyText } from '@/ui/share/link';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { textStyles } from '@/ui/theme';
import { getAddRecordList, priceEstimateDetailData } from '../api';
import { estimateStatus } from '../codes';
import { InfoCard, ResultCard, StatusCard } from '../order/cards';
import { PriceEstimateAIView } from '../order/PriceEstimateAIView';
import {
  candidatesOf,
  hasResult,
  isUnpaid,
  isWithEstimator,
  photosOf,
  serviceProfile,
  supplementParams,
  wantsPhotos,
} from '../order/rules';
import { TipModal } from '../order/TipModal';
import type { PriceEstimateOrder } from '../types';

function markRead({ id, status }: PriceEstimateOrder) {
  const read = (special_message_type: number) =>
    dataOf(specialPageRead({ order_num: String(id), special_message_type }));
  const { inWork, done, unsubmitted, wantsPhotos } = estimateStatus;
  if (status === done) read(2);
  if (isOneOf(status, [inWork, done, unsubmitted, wantsPhotos])) read(8);
}

/** One price estimate: how far it has come, its result, and what can be done next. */
export default function PriceEstimateResultView({ route }: ScreenProps<'PriceEstimateResultView'>) {
  const { orderNum, push_count_type } = route.params ?? {};
  const categories = useRef<CategoryModalRef>(null);
  // The notice was opened once, however often the order is read again.
  const uncounted = useRef(push_count_type);
  const order = useRecord({
    ask: orderNum
      ? () => priceEstimateDetailData({ order_id: orderNum, push_count_type: uncounted.current })
      : undefined,
    of: [orderNum],
    focus: true,
    onLoaded(loaded) {
      uncounted.current = undefined;
      markRead(loaded);
    },
  });
  useOthersPaid(order.reload);

  const status = order.data?.status;
  useWatch(order, isWithEstimator(status));

  const canOrderAgain = status !== undefined && !isUnpaid(status);
  return (
    <PageFrame
      title="估价详情"
      rightTitle={canOrderAgain ? '再估一件' : undefined}
      rightAction={() => categories.current?.setVisible(true)}
    >
      <RecordView record={order}>
        {(data) => (
          <>
            <ScrollView
              contentContainerStyle={layout.page}
              refreshControl={<PullDown refreshing={order.pulling} onRefresh={order.pull} />}
            >
              <Cards order={data} loads={order.loads} />
            </ScrollView>
            <Actions order={data} onSupplied={order.reload} />
            <TipModal status={data.status} />
          </>
        )}
      </RecordView>
      <CategoryModal ref={categories} />
    </PageFrame>
  );
}

function Cards({ order, loads }: { order: PriceEstimateOrder; loads: number }) {
  const page = usePage();
  const { order_number, status, merchant_goods_stock: stock, valuation_merchant: item = {} } = order;
  const stock_code = stock?.deleted_at ? undefined : stock?.stock_code;
  const records = useRecord({
    ask: wantsPhotos(status) ? () => getAddRecordList({ order_number }) : undefined,
    of: [status],
    renewOn: loads,
    isQuiet: true,
  }).data;
  const goods = useRecord({
    ask: stock_code ? () => nonePSAGoodsDetail({ stock_code }) : undefined,
    of: [stock_code],
    isQuiet: true,
  }).data;
  const hasStock = hasOfficialTables(item.brand_id, item.category_id);
  return (
    <>
      <StatusCard order={order} remark={records?.[0]?.remark} />
      {hasResult(order) && <ResultCard item={item} />}
      <BrandCard {...item.brand} category={item.category?.name} />
      <InfoCard
        item={item}
        hasStock={hasStock}
        onMore={() =>
          skipPage(page, 'PriceEstimateMsgPage', {
            valuation_merchant: item,
            orderNum: order_number,
            hasStock: Number(hasStock),
          })
        }
      />
      {goods && (
        <View style={[layout.card, layout.row]}>
          <ImagePre url={commaList(goods.front_pic)[0]} style={layout.cover} />
          <View style={layout.column}>
            <Text style={textStyles.caption}>关联商品</Text>
            <Text numberOfLines={2} style={textStyles.value}>
              {goods.goods_title}
            </Text>
          </View>
        </View>
      )}
      <View style={card}>
        <FactRow
          label="订单编号"
          value={order_number}
          icon="copy"
          onPress={() => copyText(order_number, '已复制到剪贴板')}
        />
        <FactRow label="下单时间" value={order.created_at} />
      </View>
      <PriceEstimateAIView ai_data={candidatesOf(order)} />
    </>
  );
}

function Actions({ order, onSupplied }: { order: PriceEstimateOrder; onSupplied: () => void }) {
  const page = usePage();
  const { id, order_number, status, valuation_merchant: item = {} } = order;
  const { brand_id = 0, category_id = categoryIds.bags } = item;

  async function askService() {
    openPage(page, 'ServicePage', {
      userInfo: await serviceProfile({ index: 0, key: 'order_no', value: order_number }),
      type: 'isIdent',
    });
  }
  async function authenticate() {
    if (await isBrandAbleIdent(brand_id, category_id)) {
      openPage(page, 'IdentifyChooseSerialView', { id: brand_id, category_id, goods_code: '' });
    }
  }
  const pay = () =>
    swapPage(page, 'IdentificationConfirmView', {
      type: identKinds.estimate,
      orderNo: order_number,
      orderId: id,
      brand: { id: -1, name: item.brand?.name ?? '', logo: photosOf(item)[0] ?? '' },
      category_name: item.category?.name,
    });

  return (
    <BottomBar style={layout.row}>
      <Touch style={styles.service} onPress={() => OnceTap(askService)}>
        <Icon name="headset" />
        <Text style={textStyles.caption}>联系客服</Text>
      </Touch>
      <MainButton kind="outlined" title="去图片鉴定" style={layout.fill} onPress={authenticate} />
      {wantsPhotos(status) && (
        <MainButton
          title="去补图"
          style={layout.fill}
          onPress={() => skipPage(page, 'AddPhoto', { ...supplementParams(order), callBack: onSupplied })}
        />
      )}
      {status === estimateStatus.done && (
        <MainButton
          title="估价告知书"
          style={layout.fill}
          onPress={() => skipPage(page, 'Pricetificationresult', { order_num: id })}
        />
      )}
      {isUnpaid(status) && <MainButton title="去付款" style={layout.fill} onPress={pay} />}
    </BottomBar>
  );
}

const styles = StyleSheet.create({ service: { alignItems: 'center', justifyContent: 'center' } });
