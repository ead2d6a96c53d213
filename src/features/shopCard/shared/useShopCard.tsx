import { delay } from 'es-toolkit/promise/delay';
import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { currentShopId, SessionStore } from '@/core/account/session';
import { hasAndroidStorage } from '@/core/media/permission';
import { dataOf } from '@/core/request/outcome';
import { holdSpinner } from '@/core/request/spinner';
import { getMyCommunityInfo } from '@/features/community/api';
import { getShopDetail } from '@/features/market/api';
import { requestShopEvaluateList } from '@/features/shopSettings/api';
import { makePoster } from '@/ui/share/picture';
import { fetchShown, ShotView } from '@/ui/share/ShotView';
import { ShopShareCardContent, type ShopShareCardProps } from '../card/ShopShareCardContent';
import { reviewKinds } from '../types';

async function handleAllShopDetail(otherShop?: number, ownShop?: number): Promise<ShopShareCardProps | undefined> {
  const shop_id = otherShop ?? ownShop ?? (await currentShopId()) ?? 0;
  const [communityInfo, shopInfo, reviews] = await Promise.all([
    dataOf(getMyCommunityInfo()),
    dataOf(getShopDetail({ shop_id })),
    dataOf(requestShopEvaluateList({ shop_id, per_page: 5, page: 1, type: reviewKinds.good })),
  ]);
  if (!(communityInfo && shopInfo && reviews)) return undefined;
  return {
    // The profile is the viewer's, so only the owner's counts the fans of the shop.
    communityInfo: otherShop || !(await SessionStore.isBoss()) ? null : communityInfo,
    shopInfo,
    favorableCommentList: reviews.data,
    favorableCommentTotal: reviews.total,
  };
}

/**
 * The picture for a shared card of the own shop, or of another. Draw `overlay`, which nobody sees; `makeImage` gives the
 * picture's address, or "" after a failure.
 */
export function useShopCard(otherShop?: number) {
  const [content, setContent] = useState<ShopShareCardProps>();
  const card = useRef<ComponentRef<typeof View>>(null);

  async function draw(ownShop?: number) {
    const loaded = await handleAllShopDetail(otherShop, ownShop);
    if (!loaded) return '';
    const reviewers = loaded.favorableCommentList?.map(({ shop }) => shop?.avatar) ?? [];
    await fetchShown([loaded.shopInfo?.avatar, ...reviewers], 10_000);
    setContent(loaded);
    await delay(200);
    const url = await makePoster(card);
    setContent(undefined);
    return url;
  }

  const overlay = content && (
    <View aria-hidden style={styles.aside}>
      <ShotView ref={card}>
        <ShopShareCardContent {...content} />
      </ShotView>
    </View>
  );
  /** `ownShop` stands in the place of the shop that the user works in. */
  const makeImage = async (ownShop?: number) =>
    (await hasAndroidStorage()) ? draw(ownShop).finally(holdSpinner()) : '';
  return { overlay, makeImage };
}

const styles = StyleSheet.create({
  aside: { position: 'absolute', top: 0, left: -2000 },
});
