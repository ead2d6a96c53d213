/*
 * Lets a distributor share two offers as mini program cards that carry the distributor's code, and
 * lists the resulting orders under two tabs. Each list has its own pager and turns its kind of
 * order into the props of one common row, which knows nothing about the kinds. Only the list of
 * the chosen tab is mounted, so switching tabs discards the other list's component state.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { buildSettings, isDebug } from '@/core/config';
import { fenToYuan } from '@/core/format/price';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { shareCard } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { distributorOrderList, getIdenCardDistributorOrderList } from '../api';
import { PosterRow } from '../Poster';
import { GoldIcon } from '../shared/gold';
import { cardSaleShare } from '../shared/rules';
import type { DistributorCardOrder, DistributorMemberOrder } from '../types';

const memberShare = {
  title: 'VelquorVIP & 20+项二奢特权，邀您来玩~',
  thumbImageUrl: buildSettings.memberCard,
  webpageUrl: buildSettings.memberCard,
  path: '/pages/vip/index',
};

/**
 * Each offer names the query parameter that its target page gets the code under, and the two
 * differ. The const assertion keeps the icon names as literals instead of widening them to string.
 */
const offers = [
  { icon: 'crown', name: 'Velquor会员', text: '20+项二奢特权', link: memberShare, codeName: 'shareCode' },
  {
    icon: 'ticket',
    name: '鉴定卡团购',
    text: '超值优惠，下单立享',
    link: cardSaleShare,
    codeName: 'distribution_code',
  },
] as const;

/**
 * The page compares these ids with 1: that tab shows the membership orders, and the other one the
 * card orders.
 */
const tabs = [
  { id: 1, title: '会员' },
  { id: 2, title: '鉴定卡' },
];

/**
 * Keyed by the length in days. Lengths that aren't listed get a name built from the number of
 * days.
 */
const memberKinds: Record<number, string> = { 30: 'Velquor月卡会员', 90: 'Velquor季卡会员', 365: 'Velquor年卡会员' };

/**
 * Built once and used by both lists, so they get the same element on each render.
 */
const noOrders = <EmptyUi3 url="receipt-text" msg="暂无订单信息" top={60} />;

/** A distributor shares two offers under the own code, and sees the orders that they have brought. */
export default function DistributionCentre({ route }: ScreenProps<'DistributionCentre'>) {
  const [tab, setTab] = useState(1);
  // The code goes into a query string, so it has to be escaped: A&B becomes A%26B, where a bare &
  // would cut the code off. A missing code becomes an empty value.
  const code = encodeURIComponent(route.params?.distribution_code ?? '');
  // The path is written after the spread so that it replaces the link's own. For the membership
  // offer and the code A1 it is /pages/vip/index?shareCode=A1. The question mark is added here, so
  // a link's path mustn't already contain a query.
  const share = ({ link, codeName }: (typeof offers)[number]) =>
    shareCard(
      'mini',
      { ...link, description: link.title, path: `${link.path}?${codeName}=${code}` },
      { test: isDebug },
    );

  return (
    <PageFrame title="分销中心">
      {offers.map((offer) => (
        <PosterRow
          key={offer.name}
          picture={<GoldIcon name={offer.icon} size={96} />}
          title={offer.name}
          text={offer.text}
        >
          <MainButton isSmall title="分享给好友" onPress={() => share(offer)} />
        </PosterRow>
      ))}
      <TopTabs tabs={tabs} tabClick={({ id }) => setTab(id)} mainStyle={styles.tabs} />
      {tab === 1 ? <MemberOrders /> : <CardOrders />}
    </PageFrame>
  );
}

/**
 * Pages through the membership orders that the distributor has brought.
 */
function MemberOrders() {
  const pager = usePager({ ask: (paging) => distributorOrderList(paging) });
  // A length of 90 days gets its name from the table, 45 falls back to Velquor会员45天, and 0 or a
  // missing length leaves the bare Velquor会员. The amount is in fen and is converted for display.
  const row = ({ member_days, payment_deduct, user, created_at }: DistributorMemberOrder) => (
    <OrderRow
      picture={<GoldIcon name="crown" size={112} />}
      name={memberKinds[member_days] ?? `Velquor会员${member_days ? `${member_days}天` : ''}`}
      lines={[`金额：¥${fenToYuan(payment_deduct)}`]}
      buyer={[user?.nickname, user?.phone]}
      time={created_at}
    />
  );
  return <PagedList pager={pager} empty={noOrders} renderItem={({ item }) => row(item)} />;
}

/**
 * Pages through the card orders, whose goods may be missing, hence the optional reads.
 */
function CardOrders() {
  const pager = usePager({ ask: (paging) => getIdenCardDistributorOrderList(paging) });
  // The goods are split off, and the rest stays together as the order. The key ties the picture to
  // the order, so a row reused for another order mounts a new image. Member days appear only when
  // there are some: 5 cards with 30 days read 5张图片鉴定卡+30天Velquor会员.
  const row = ({ order_goods: goods, ...order }: DistributorCardOrder) => (
    <OrderRow
      picture={<ImagePre key={order.id} url={goods?.image_url} style={styles.picture} />}
      name={goods?.name}
      lines={[
        `${goods?.ident_card_count ?? 0}张图片鉴定卡${goods?.member_days ? `+${goods.member_days}天Velquor会员` : ''}`,
        `数量：${order.quantity ?? '-'}　金额：¥${fenToYuan(order.pay_amount)}`,
      ]}
      buyer={[order.customer_name, order.customer_phone]}
      time={order.created_at}
    />
  );
  return <PagedList pager={pager} empty={noOrders} renderItem={({ item }) => row(item)} />;
}

interface OrderRowProps {
  picture: ReactNode;
  name?: string;
  /**
   * Each text also serves as its React key, so the lines of one row must differ from each other.
   */
  lines: string[];
  /**
   * Missing parts are dropped before joining, so a buyer with just a phone number gets no stray
   * space.
   */
  buyer: (string | undefined)[];
  time: string;
}

/**
 * Lays out one order of either kind: picture and texts above, buyer and time below a thin line.
 * The caller formats the amounts and names beforehand.
 */
const OrderRow = ({ picture, name, lines, buyer, time }: OrderRowProps) => (
  <View style={styles.order}>
    <View style={styles.row}>
      {picture}
      <View style={styles.grow}>
        <Text numberOfLines={2} style={textStyles.title}>
          {name}
        </Text>
        {lines.map((line) => (
          <Text key={line} style={textStyles.label}>
            {line}
          </Text>
        ))}
      </View>
    </View>
    <View style={[styles.row, styles.foot]}>
      <Text numberOfLines={1} style={[textStyles.caption, styles.grow]}>
        {buyer.filter(Boolean).join(' ')}
      </Text>
      <Text style={textStyles.caption}>{time}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  tabs: { marginTop: scaleSizeW(24) },
  order: { ...card, gap: scaleSizeW(20) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  grow: { flex: 1, gap: scaleSizeW(6) },
  picture: { overflow: 'hidden', width: scaleSizeW(136), height: scaleSizeW(136), borderRadius: scaleSizeW(12) },
  foot: { paddingTop: scaleSizeW(20), borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
});
