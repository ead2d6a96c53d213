/*
 * Shows price offers under two tabs, those made and those received, with one pager for both. The
 * chosen tab holds the `type` to ask for as well as the wording of the empty list and of the
 * cards, so rows and tab must belong together. From a card the user can open the goods or, after
 * the real-name check, chat with the other side.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { skipChat, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getTradeOfferList } from '../api';
import { passRealName } from '../shared/access';
import { chatCardOf, coverOf, goneText } from '../shared/goods';
import type { TradeOffer } from '../types';

/**
 * The `id` has two uses: it marks the chosen tab and is sent to the server as the `type` of the
 * offers.
 */
const made = { id: 1, title: '我的出价', price: '我的出价', contact: '联系卖家', empty: '还没有出过价' } as const;
const received = {
  id: 2,
  title: '收到的出价',
  price: '对方出价',
  contact: '联系买家',
  empty: '还没有收到出价',
} as const;
/**
 * A union of the two constants, so a tab can't be made up with an `id` or wording of its own.
 */
type Tab = typeof made | typeof received;

/** The offers that the user has made and those that the shop has received. */
export default function MyBid({ route }: ScreenProps<'MyBid'>) {
  // Number() lets both 2 and '2' open the received offers; anything else, a missing type included,
  // opens the made ones.
  const [tab, setTab] = useState<Tab>(Number(route.params?.type) === received.id ? received : made);
  const offers = usePager({
    ask: (paging) => getTradeOfferList({ ...paging, type: tab.id }),
    focus: 'quiet',
    spinner: { first: true, reload: true },
  });
  const chooseTab = (chosen: Tab) => {
    setTab(chosen);
    offers.reload();
    // Without this the rows of the former tab would be drawn with the labels of the new one, for
    // instance a received offer under "我的出价".
    offers.setRows([]);
  };
  return (
    <PageFrame title="议价记录">
      <TopTabs<Tab> shouldBind tabs={[made, received]} tabId={tab.id} tabClick={chooseTab} />
      <PagedList
        pager={offers}
        empty={<EmptyUi3 url="coins" msg={tab.empty} />}
        renderItem={({ item }) => <OfferCard offer={item} tab={tab} />}
      />
    </PageFrame>
  );
}

function OfferCard({ offer, tab }: { offer: TradeOffer; tab: Tab }) {
  const page = usePage();
  const { stock_code, user } = offer;
  // An offer may come without its goods. A bare record then stands in, so the card is still drawn,
  // without title and facts, and a tap still opens the detail page by the offer's own
  // `stock_code`.
  const goods = offer.goods ?? { id: 0, stock_code };
  // The chat opens with a card of the goods, and not before the real-name check has passed.
  // Without a `user` there is nobody to write to, so the button is left out as well.
  const contact = useLockFn(async () => {
    if (user && (await passRealName(page))) await skipChat(page, user.id, chatCardOf(goods));
  });
  // The time keeps its first 16 characters, which cuts the seconds off a text like "YYYY-MM-DD
  // HH:mm:ss".
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <ImagePre url={user?.avatar} style={styles.avatar} />
        <Text numberOfLines={1} style={styles.name}>
          {user?.name}
        </Text>
        <Text style={textStyles.caption}>{offer.created_at?.slice(0, 16)}</Text>
      </View>
      <Touch style={styles.goods} onPress={() => skipPage(page, 'MyGoodsDetailView', { stock_code })}>
        <ImagePre url={coverOf(goods)} style={styles.picture} />
        <View style={styles.facts}>
          <Text numberOfLines={2} style={textStyles.value}>
            {goods.goods_title}
          </Text>
          <View style={styles.row}>
            <Tag tone="grey" text={getLevel(goods.degree)} />
            <Tag tone="warning" text={goneText(goods)} />
          </View>
          <Text style={textStyles.caption}>
            同行价 <Price kind="plain" size={26} fen={goods.peer_price} />
          </Text>
        </View>
      </Touch>
      <View style={styles.row}>
        <Text style={styles.offer}>
          {tab.price} <Price size={36} fen={offer.report_price} />
        </Text>
        {user && <MainButton isSmall kind="outlined" title={tab.contact} onPress={contact} />}
      </View>
    </View>
  );
}

/**
 * The avatar's radius of 24 is half its side of 48, which makes it a circle; change them together.
 * `name` and `offer` take the free width and so push the time and the button to the right edge.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  avatar: { width: scaleSizeW(48), height: scaleSizeW(48), borderRadius: scaleSizeW(24) },
  name: { ...textStyles.value, flex: 1, fontWeight: '600' },
  goods: { flexDirection: 'row', gap: scaleSizeW(20) },
  picture: { width: scaleSizeW(176), height: scaleSizeW(176), borderRadius: scaleSizeW(12) },
  facts: { flex: 1, justifyContent: 'space-between' },
  offer: { flex: 1, color: colors.body, fontSize: scaleSizeW(26) },
});
