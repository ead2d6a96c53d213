/*
 * Builds a share picture of a shop by drawing a card off the screen and capturing it. The caller
 * must render `view` all the time, because `makeImage` fills it only while it works and captures
 * what is mounted there. Loaded data passes through the `content` state into the card, and the ref
 * hands the drawn card to `makePoster`.
 */
import { delay } from 'es-toolkit/promise/delay';
import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { currentShopId } from '@/core/account/session';
import { hasAndroidStorage } from '@/core/media/permission';
import { dataOf } from '@/core/request/outcome';
import { holdSpinner } from '@/core/request/spinner';
import { getMyCommunityInfo } from '@/features/community/api';
import { getShopDetail } from '@/features/market/api';
import { requestShopEvaluateList } from '@/features/shopSettings/api';
import { makePoster } from '@/ui/share/picture';
import { ShopShareCardContent, type ShopShareCardProps } from './ShopShareCardContent';

async function handleAllShopDetail(otherShop?: number): Promise<ShopShareCardProps | undefined> {
  // An explicit shop wins over the signed-in one; with neither, the requests go out with 0.
  const shop_id = otherShop ?? (await currentShopId()) ?? 0;
  const [communityInfo, shopInfo, reviews] = await Promise.all([
    dataOf(getMyCommunityInfo()),
    dataOf(getShopDetail({ shop_id })),
    dataOf(requestShopEvaluateList({ shop_id, per_page: 5, page: 1, type: 10 })),
  ]);
  // All three answers are required, so the community lookup must succeed even for another shop,
  // whose card then gets null for it.
  if (!(communityInfo && shopInfo && reviews)) return undefined;
  return {
    communityInfo: otherShop ? null : communityInfo,
    shopInfo,
    favorableCommentList: reviews.data,
    favorableCommentTotal: reviews.total,
  };
}

/** The picture for a shared card of the own shop, or of another. Draw `view`; `makeImage` gives its address, or "" after a failure. */
export function useShopCard(otherShop?: number) {
  const [content, setContent] = useState<ShopShareCardProps>();
  const card = useRef<ComponentRef<typeof View>>(null);

  async function draw() {
    const loaded = await handleAllShopDetail(otherShop);
    if (!loaded) return '';
    setContent(loaded);
    // The state change has to be rendered before the capture; without this pause the ref could
    // still be empty.
    await delay(200);
    const url = await makePoster(card);
    setContent(undefined);
    return url;
  }

  const view = content && (
    <View aria-hidden style={styles.aside}>
      <View ref={card} collapsable={false}>
        <ShopShareCardContent {...content} />
      </View>
    </View>
  );
  // Without storage access nothing is loaded. `holdSpinner()` runs at once, and what it returns is
  // called when drawing ends, whether it succeeded or threw.
  return { view, makeImage: async () => ((await hasAndroidStorage()) ? draw().finally(holdSpinner()) : '') };
}

const styles = StyleSheet.create({
  aside: { position: 'absolute', top: 0, left: -2000 },
});
