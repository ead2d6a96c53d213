/*
 * Loads a shop and lays out its home: the head, a tab switch, the list or contact of the chosen
 * tab, and the actions for visitors. Three records load side by side: the shop with its profile,
 * the reviews, and who is looking. Only the first decides whether the page has a body; the other
 * two fill in their parts when they arrive. The goods list is held here too, above the tabs. After
 * a review is submitted, shop and reviews are both loaded again.
 */
import { type ReactElement, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { SessionStore } from '@/core/account/session';
import { ShopDetailH5 } from '@/core/constants';
import { useLockFn } from '@/core/lock';
import { skipChat } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { Review } from '@/features/community/shared/Review';
import { ShopEvaluateDialog } from '@/features/shopCard/shared/ShopEvaluateDialog';
import { shareTitle } from '@/features/shopCard/shared/shareTitle';
import { useShopCard } from '@/features/shopCard/shared/useShopCard';
import { reviewKinds } from '@/features/shopCard/types';
import { requestShopDetailNew, requestShopEvaluateList } from '@/features/shopSettings/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { isDevServer, shareCard, wechatReady } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { PageSwitch } from '@/ui/tabs/PageSwitchUi';
import { getShopDetail, getShopGoodsList } from '../api';
import { MarketList } from '../shared/MarketList';
import { useMarketList } from '../shared/useMarketList';
import { ShopContact } from './ShopContact';
import { ShopHead } from './ShopHead';

interface ShopHomeProps {
  shopId: number;
  /** The viewer works in it. */
  isOwn: boolean;
  hideBack: boolean;
}

/**
 * PageSwitch gets these numbers as `chosen` and hands them back through onSelect, so both sides
 * must agree on them. In `body`, a number that is neither goods nor posts shows the contact.
 */
const tabs = { goods: 0, posts: 2, contact: 3 };

/** A shop with its goods, posts, contact and reviews. */
export function ShopHome({ shopId: shop_id, isOwn, hideBack }: ShopHomeProps) {
  const page = usePage();
  const [tab, setTab] = useState(tabs.goods);
  const [isReviewing, setIsReviewing] = useState(false);
  const shopCard = useShopCard(isOwn ? undefined : shop_id);
  const record = useRecord({
    focus: true,
    // Yields a pair, the market's detail and the settings' profile, in this order; the
    // destructuring of `record.data` below relies on it.
    ask: () => together(getShopDetail({ shop_id }), requestShopDetailNew({ shop_id })),
  });
  // Kept apart from `record`, so that reviews that fail to load don't take the shop's page with
  // them.
  const reviews = useRecord({
    focus: true,
    isQuiet: true,
    // Two rows are enough for the head; the full count comes from the `total` of the answer.
    ask: () => requestShopEvaluateList({ shop_id, page: 1, per_page: 2, type: reviewKinds.good }),
  });
  // Both are needed after a review: the shop carries `is_evaluate`, which removes the review
  // button, and the reviews carry the new total.
  const reload = () => {
    record.reload();
    reviews.reload();
  };
  // Session values, wrapped as an answer with code 0 so that useRecord can hold them like a
  // response. Until they are read, `viewer` is undefined, and neither the edit buttons nor the
  // bottom bar appear.
  const viewer = useRecord({
    ask: async () => {
      const [isBoss, userId] = await Promise.all([SessionStore.isBoss(), SessionStore.getUserID()]);
      return { code: 0, data: { isBoss, userId } };
    },
  }).data;
  const isOwner = viewer?.isBoss;
  const goods = useMarketList({
    isNumbered: true,
    // The goods of the own shop are changed on other screens and tabs.
    focus: isOwn ? 'quiet' : 'no',
    // The spread stands in the middle on purpose: a `sort` in the query replaces 'new', but
    // `shop_id` comes last, so that no query can lead to another shop's goods.
    askGoods: (query) => getShopGoodsList({ sort: 'new', ...query, shop_id }),
  });
  // Both are undefined until the first answer; `profile` has to be checked even later, as the
  // contact tab does.
  const [shop, profile] = record.data ?? [];

  const share = useLockFn(async () => {
    if (!(await hasPermisson('other_share'))) return noPermissionToast();
    // The image is made only once WeChat is ready. If either step yields nothing, sharing ends
    // here without a message from this function.
    const thumbImageUrl = (await wechatReady()) && (await shopCard.makeImage());
    if (!thumbImageUrl) return;
    const title = shareTitle((await SessionStore.getUserMsg())?.nickname);
    const path = `/pages/userShop/index?shopId=${shop_id}`;
    const webpageUrl = `${ShopDetailH5}${shop?.encryptionId}`;
    shareCard('mini', { title, thumbImageUrl, path, webpageUrl }, { test: isDevServer });
  });
  // The chat is with the user behind the shop, hence `user_id` and not the shop's id.
  const chat = useLockFn(() => shop && skipChat(page, shop.user_id));

  // The header goes into each scroller instead of above it, so that it scrolls along with the
  // content. Switching tabs swaps the component and mounts the header anew, while the goods stay
  // loaded because `goods` lives outside.
  function body(header: ReactElement) {
    if (tab === tabs.goods) {
      return <MarketList list={goods} header={header} card={() => ({ gate: 'others' })} onRefresh={reload} />;
    }
    if (tab === tabs.posts) {
      // Both are needed: staff work in the shop, but its posts belong to the owner's user, so for
      // them the posts aren't their own.
      const isSelf = isOwn && isOwner;
      return (
        <Review fromPage="myHomePage" isSelf={isSelf} user_id={shop?.user_id} header={header} onRefresh={reload} />
      );
    }
    return (
      <ScrollView
        refreshControl={
          <PullDown
            refreshing={record.pulling}
            onRefresh={() => {
              // The spinner follows `record.pulling`, so the gesture goes through `pull`; the
              // reviews are loaded along with it and don't hold the spinner.
              record.pull();
              reviews.reload();
            }}
          />
        }
      >
        {header}
        {profile ? (
          <View style={styles.contact}>
            <ShopContact shop={profile} />
          </View>
        ) : (
          <EmptyUi3 url="phone" msg="暂无联系方式" top={40} />
        )}
      </ScrollView>
    );
  }

  // The title falls back to a general one, and the share icon waits, until the shop is there. The
  // bottom bar needs a known viewer who neither works here nor owns the shop: user 2 looking at a
  // shop whose `user_id` is 2 gets no bar.
  return (
    <PageFrame
      title={shop?.name ?? '店铺主页'}
      hideBack={hideBack}
      rightIcon={shop && 'share-2'}
      rightTxt="分享"
      rightAction={share}
    >
      <RecordView record={record} empty={<EmptyUi3 url="store" msg="店铺不存在" />}>
        {([detail]) => (
          <>
            {body(
              <>
                <ShopHead
                  shop={detail}
                  profile={profile}
                  reviews={reviews.data}
                  isOwn={isOwn}
                  canEdit={isOwn && isOwner}
                  // Above the posts and the contact, the slides would push what was tapped out of sight.
                  hasSlides={tab === tabs.goods}
                />
                <PageSwitch isShop count={detail.goods_num} chosen={tab} onSelect={setTab} />
              </>,
            )}
            {/* Who owns this shop may be signed in as one of another shop's staff. */}
            {!isOwn && viewer && viewer.userId !== detail.user_id && (
              <BottomBar style={styles.bar}>
                {!detail.is_evaluate && (
                  <MainButton
                    kind="outlined"
                    title="点评店铺"
                    style={styles.button}
                    onPress={() => setIsReviewing(true)}
                  />
                )}
                <MainButton title="联系店主" style={styles.button} onPress={chat} />
              </BottomBar>
            )}
            <ShopEvaluateDialog
              visible={isReviewing}
              shop_id={shop_id}
              user_id={detail.user_id}
              is_follow={detail.is_follow}
              avatar={detail.avatar}
              shopName={detail.name}
              onClose={() => setIsReviewing(false)}
              onSubmit={reload}
            />
          </>
        )}
      </RecordView>
      {shopCard.overlay}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  contact: { ...card, marginBottom: scaleSizeW(24) },
  bar: { flexDirection: 'row', gap: scaleSizeW(20) },
  button: { flex: 1 },
});
