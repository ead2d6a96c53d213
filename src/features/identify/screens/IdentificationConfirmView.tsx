import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { type IdentifyOrderType, type IdentPayType, identKinds, identPayTypes } from '@/core/codes/identification';
import { frontPage, openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useBackKey } from '@/core/navigation/useBackKey';
import { useFocus } from '@/core/navigation/useFocus';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { holdTaps } from '@/host/holdTaps';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { PayWayRows } from '@/ui/pay/PayWayRows';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { GuaranteeCards } from '../order/components/GuaranteeCards';
import { ItemCard } from '../order/components/ItemCard';
import { PayBar } from '../order/components/PayBar';
import { PayCards } from '../order/components/PayCards';
import { Section } from '../order/components/Section';
import { ServicePriceDetailModal } from '../order/components/ServicePriceDetailModal';
import { restoreGuarantee } from '../order/guarantee';
import { orderKinds } from '../order/kinds/orderKinds';
import { shortCard } from '../order/payCards';
import { isOnline, needPayStr } from '../order/price';
import { useCheckout } from '../order/useCheckout';
import { useTerms } from '../order/useTerms';
import { CancelReasonSheet } from '../shared/CancelReasonSheet';
import { usetitle } from '../shared/identFee';

const services: Record<IdentifyOrderType, string> = {
  [identKinds.photos]: '图片鉴定',
  [identKinds.listing]: '中检鉴定',
  [identKinds.item]: '实物鉴定',
  [identKinds.estimate]: '估价',
};
/** Comes with the workbench. */
const freeCount = {
  code: identPayTypes.freeCount,
  icon: 'store',
  color: '#FF7D41',
  title: 'ERP免费次数',
  cost: '-1次',
} as const;
const barHeight = scaleSizeW(176);

/** The price of an authentication, a guarantee for it, and how the user wants to pay. */
export default function IdentificationConfirmView({ route, navigation }: ScreenProps<'IdentificationConfirmView'>) {
  const params = route.params ?? {};
  const { type = identKinds.photos, data, brand, category_name, serialname, order_source = 1 } = params;
  const kind = orderKinds[type];
  const isByPhotos = type === identKinds.photos;
  const isEstimate = type === identKinds.estimate;
  const { terms, disPrice, isMember, isInsured, loading, getPayMetalInfo } = useTerms(params);
  const [payway, setPayway] = useState<IdentPayType>(identPayTypes.card);
  const [insurance_pay_type, setInsurancePayType] = useState<IdentPayType>(
    params.insurance_pay_type === identPayTypes.alipay ? identPayTypes.alipay : identPayTypes.wechat,
  );
  const [currentItem, setCurrentItem] = useState(() => restoreGuarantee(params));
  const [agreeProtocol, setAgreeProtocol] = useState(false);
  const [showDetail, setShowDetail] = useState(false);
  const [categoryshow, setCategoryshow] = useState(false);
  const isTraced = Boolean(params.codeInfo ?? terms?.originCode);
  const checkout = useCheckout(kind, params, { payway, insurance_pay_type, currentItem, isTraced });
  const bottom = useBottomGap();

  const cards = terms ? kind.payCards(terms, isTraced) : [];

  const isReading = useRef(false);
  /** Since the price was last asked: then no answer changes the way to pay. */
  const hasChosen = useRef(false);
  const choose = (chosen: IdentPayType) => {
    hasChosen.current = true;
    setPayway(chosen);
  };
  const load = async () => {
    hasChosen.current = false;
    const came = await getPayMetalInfo();
    if (!came) return;
    // Whoever taps 去支付 until the price is there hasn't seen it yet.
    if (!terms) holdTaps();
    if (hasChosen.current) return;
    // An item that is sent in can be paid by a wallet when the cards don't suffice.
    const isShort = (chosen: IdentPayType) => !isEstimate && shortCard(kind.payCards(came, false), chosen);
    setPayway((chosen) => came.payway ?? (isShort(chosen) ? identPayTypes.wechat : chosen));
  };
  useFocus(() => {
    // Whoever comes back from the agreement keeps what they chose.
    if (!isReading.current) load();
    isReading.current = false;
  });

  const isPaying = checkout.submitting || checkout.isUnsure;
  // The end of a payment gives the swipe back.
  useEffect(() => {
    if (!isPaying) navigation.setOptions({ gestureEnabled: false });
  }, [navigation, isPaying]);
  useBackKey(checkout.backAction);

  const pay = () => {
    if (checkout.isUnsure) return checkout.submitAction();
    if (!terms) {
      // The button isn't held until the answer comes: that may be lost too.
      load();
      return ToastBox.show('正在获取价格，请稍后再试');
    }
    const short = shortCard(cards, payway);
    if (short) return ToastBox.show(`${short.title}不足`);
    if (!agreeProtocol) return ToastBox.show('请阅读并同意《Velquor鉴定服务》协议');
    return checkout.submitAction();
  };
  const openProtocol = () =>
    OnceTap(() => {
      isReading.current = true;
      openPage(frontPage(), 'IdentificationProtocolView', isTraced ? { type: 1 } : undefined);
    });

  const price = { payway, price: terms?.price ?? 0, disPrice, isMember, currentItem };
  const byWallet = isOnline(payway) || currentItem !== undefined;
  const height = barHeight + bottom;
  return (
    <PageFrame
      title="确认订单"
      goBack={checkout.backAction}
      rightTitle={kind.cancel && '取消订单'}
      rightAction={() => setCategoryshow(checkout.cancelAction())}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <ItemCard
          image={data?.appraisal_classify_online?.image_url ?? brand?.logo}
          brand={brand?.name}
          series={serialname ?? params.sname}
          category={category_name}
          service={services[type]}
          price={terms?.price}
        />
        {isInsured && terms && (
          <Section title="兜底服务" note="鉴定有误，平台按兜底金额赔付">
            <GuaranteeCards currentItem={currentItem} isMember={isMember} onChange={setCurrentItem} />
          </Section>
        )}
        {terms && (
          <Section
            title="支付方式"
            note={disPrice > 0 && terms.price > 0 ? discountNote(disPrice, isMember) : undefined}
          >
            <PayCards cards={cards} payway={payway} onChange={choose} />
            {Boolean(terms.erp_ident_card_num) && order_source === 2 && (
              <PayWayRows
                ways={[{ ...freeCount, note: `剩余${terms.erp_ident_card_num}` }]}
                value={payway}
                onChange={() => choose(freeCount.code)}
              />
            )}
            {currentItem && !isOnline(payway) && <Text style={styles.caption}>兜底服务费的支付方式</Text>}
            {isByPhotos && byWallet && (
              <PayWayRows value={insurance_pay_type} onChange={(code) => setInsurancePayType(code as IdentPayType)} />
            )}
            {!isByPhotos && !isEstimate && (
              <PayWayRows value={payway} onChange={(code) => choose(code as IdentPayType)} />
            )}
          </Section>
        )}
        {terms === null && (
          <Touch style={styles.retry} onPress={load}>
            <Text style={styles.retryText}>价格没有加载出来，点击重试</Text>
          </Touch>
        )}
      </ScrollView>
      {loading && <Load />}
      <ServicePriceDetailModal {...price} visible={showDetail} bottom={height} onClose={() => setShowDetail(false)} />
      <PayBar
        height={height}
        amount={terms ? needPayStr(price) : undefined}
        note={terms && !isEstimate ? usetitle(payway, terms.scoreneeded, terms.cardneeded) : ''}
        agreeProtocol={agreeProtocol}
        onAgree={() => setAgreeProtocol(!agreeProtocol)}
        openProtocol={openProtocol}
        toggleDetail={isByPhotos && terms ? () => setShowDetail(!showDetail) : undefined}
        submitting={checkout.submitting}
        isUnsure={checkout.isUnsure}
        onPay={pay}
      />
      <CancelReasonSheet
        visible={categoryshow}
        onClose={() => setCategoryshow(false)}
        onConfirm={checkout.cancelAPIAction}
      />
    </PageFrame>
  );
}

const discountNote = (disPrice: number, isMember: boolean) =>
  isMember ? `会员价已减¥${disPrice / 100}` : `开通会员可减¥${disPrice / 100}`;

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  caption: textStyles.caption,
  retry: { alignItems: 'center', padding: scaleSizeW(48), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  retryText: { color: colors.caption, fontSize: scaleSizeW(28) },
});
