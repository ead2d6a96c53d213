import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { type IdentifyOrderType, identKinds } from '@/core/codes/identification';
import { twoPlaces } from '@/core/format/price';
import { readJson } from '@/core/format/text';
import { publishGate } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { frontPage, goPage, openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getAuthenOrderDetail } from '@/features/identifyOrders/api';
import type { AuthenOrder } from '@/features/identifyOrders/types';
import { ColorPalette } from '@/ui/colors';
import { AlertView } from '@/ui/dialog/AlertView';
import { Icon } from '@/ui/Icon';
import { ResultPage } from '@/ui/page/ResultPage';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { ItemCard } from '../order/components/ItemCard';
import { showOrderInstead } from '../shared/showOrderInstead';

const events: Record<IdentifyOrderType, string> = {
  [identKinds.photos]: 'Identification.ImageIdentification.PaySuccess',
  [identKinds.listing]: 'Identification.CI.PaySuccess',
  [identKinds.item]: 'Identification.RealIdentification.PaySuccess',
  [identKinds.estimate]: 'FillEstimateInfo.PaySuccess',
};
const services: Record<IdentifyOrderType, string> = {
  [identKinds.photos]: '专家图片鉴定',
  [identKinds.listing]: '中检鉴定',
  [identKinds.item]: '实物鉴定',
  [identKinds.estimate]: '估价',
};

const seriesName = ({ ident_photo }: AuthenOrder) =>
  (readJson(ident_photo?.appraisal_classify_online_data) as { name?: string } | undefined)?.name;

/** What follows a paid order for an item that is sent in, and any order that was cancelled before it was paid. */
export default function IdentificationPayDoneView({ route }: ScreenProps<'IdentificationPayDoneView'>) {
  const { type = identKinds.photos, order_num = '', order_id = 0, payed = false, ...params } = route.params ?? {};
  const page = usePage();
  const { data: orderInfo } = useRecord({
    ask: type === identKinds.photos && order_num ? () => getAuthenOrderDetail({ order_num }) : undefined,
    isQuiet: true,
  });
  const [showmask, setShowmask] = useState(false);
  const [showbindaccountmask, setShowbindaccountmask] = useState(false);

  useFocus(() => {
    eventWithUserId(events[type]);
  });

  const goHome = () => goPage('Tabbar');
  const home = { title: '去首页', onPress: goHome };
  function goShip() {
    // The order lies below, for whom sends the item later.
    showOrderInstead(page, 'RealIdentificationDetailView', { order_id });
    openPage(frontPage(), 'SendCommercialView', { order_id, type });
  }
  const ship = { title: '去发货', onPress: goShip };
  const sentIn = payed ? [{ title: '稍后发货', onPress: () => setShowmask(true) }, ship] : [home];
  const buttons = {
    [identKinds.photos]: [
      home,
      { title: '鉴定详情', onPress: () => openPage(page, 'IdentificationResultView', { order_num }) },
    ],
    [identKinds.listing]: sentIn,
    [identKinds.item]: sentIn,
    [identKinds.estimate]: [
      home,
      { title: '估价详情', onPress: () => openPage(page, 'PriceEstimateResultView', { orderNum: order_id }) },
    ],
  }[type];

  /** Books the item into the shop's stock; owners bind an account for their money first. */
  const goEdit = useLockFn(async () => {
    if ((await publishGate(page)) === 'account') setShowbindaccountmask(true);
    else openPage(page, 'PutInGoods');
  });

  const { appraisal_classify_online: series, category } = orderInfo?.ident_photo ?? {};
  return (
    <>
      <ResultPage
        title={payed ? '支付结果' : '订单取消'}
        outcome={payed ? 'success' : 'closed'}
        line={payed ? '支付成功' : '订单已取消'}
        reason={payed ? '请尽快寄出物品，平台签收后开始鉴定' : undefined}
        buttons={buttons}
      >
        {payed && <PromiseUi />}
        <View style={styles.card}>
          <ItemCard
            image={series?.image_url ?? params.brand?.logo}
            brand={series?.brand?.name ?? params.brand?.name}
            series={orderInfo ? seriesName(orderInfo) : params.serialname}
            category={category?.name ?? params.category_name}
            service={services[type]}
          />
          <View style={styles.facts}>
            {Boolean(order_num) && <FactRow label="订单编号" value={order_num} />}
            {orderInfo && <FactRow label="鉴定费" value={<Price fen={orderInfo.appraisal} format={twoPlaces} />} />}
          </View>
        </View>
        {payed && (
          <Touch style={[styles.card, styles.stock]} onPress={goEdit}>
            <Icon name="package-plus" size={44} color={colors.accent} />
            <Text style={styles.stockText}>将物品录入店铺库存</Text>
            <Icon name="chevron-right" size={32} color={colors.caption} />
          </Touch>
        )}
      </ResultPage>
      <AlertView
        visible={showmask}
        title="稍后发货"
        message="您可以随时在“我的-实物鉴定”中填写物流信息发货"
        cancel={{ text: '取消', onPress: () => setShowmask(false) }}
        confirm={{ text: '我知道了', onPress: goHome }}
      />
      <AlertView
        visible={showbindaccountmask}
        title="绑定收款账户"
        message="绑定收款账户后才能录入并出售商品"
        cancel={{ text: '暂不绑定', onPress: () => setShowbindaccountmask(false) }}
        confirm={{
          text: '去绑定',
          onPress: () => {
            setShowbindaccountmask(false);
            // The settings ask for the real name first.
            openPage(page, 'Setting');
          },
        }}
      />
    </>
  );
}

const PromiseUi = () => (
  <View style={styles.promise}>
    <Icon name="shield-check" size={30} color={ColorPalette.color_218BCE} />
    <Text style={styles.promiseText}>三位鉴定师1-2-3道层层把关，为您保驾护航！</Text>
  </View>
);

const styles = StyleSheet.create({
  facts: { paddingHorizontal: scaleSizeW(24), paddingBottom: scaleSizeW(12) },
  card: { marginHorizontal: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  stock: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), padding: scaleSizeW(28) },
  stockText: { ...textStyles.value, flex: 1 },
  promise: {
    height: scaleSizeW(50),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(10),
    backgroundColor: ColorPalette.color_E1F2FA,
  },
  promiseText: { color: ColorPalette.color_218BCE, fontSize: scaleSizeW(24) },
});
