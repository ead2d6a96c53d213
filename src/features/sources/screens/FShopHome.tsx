/*
 * Shows the head of a shop and its goods, with ways to search them, share the shop and reach the
 * sync settings. The shop record and the goods list load separately, and a refresh of the list
 * reloads the shop as well. The list asks through `askGoods`, which takes the plain search or the
 * search by picture depending on `imgSearchUrl`. Typed text is kept apart from the search in force
 * and is passed to the list only when the search is tapped.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { useLockFn } from '@/core/lock';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { useSignal } from '@/core/useSignal';
import { ShopOnly } from '@/erp/common/ShopOnly';
import { tradeImgSearch } from '@/features/market/api';
import { MarketList } from '@/features/market/shared/MarketList';
import { PurchaseSearchField } from '@/features/market/shared/PurchaseSearchField';
import { useMarketList } from '@/features/market/shared/useMarketList';
import { getPartnerShopDetail } from '@/features/workbench/api';
import { mayShareShop } from '@/features/workbench/shared/mayShareShop';
import { ShareActionShop } from '@/features/workbench/shared/ShareActionShop';
import type { PartnerShop } from '@/features/workbench/types';
import { Avatar } from '@/ui/image/Avatar';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getFTradeGoodsList } from '../api';
import { SearchRow, shareButton } from '../lists/header';
import { usePhotoSearch } from '../usePhotoSearch';

const title = '加盟小店';

/** A franchisee's shop in the mini-program: its goods, the way to the settings that bring them, and its share. */
export default function FShopHome() {
  // The hooks sit in a component of their own, so no request is made unless `ShopOnly` renders its
  // children.
  return (
    <ShopOnly title={title}>
      <MiniShop />
    </ShopOnly>
  );
}

function MiniShop() {
  const page = usePage();
  // Without `goods_peer_price` the cards are given "***" for the price. The other two permissions
  // are checked at the tap and, if missing, answered with a toast.
  const [permissions] = usePermission(['franchise_share_store', 'franchise_sync_goods', 'goods_peer_price']);
  const shop = useRecord({ ask: () => getPartnerShopDetail(), focus: true });
  // Both the shop handed to the share sheet and the sign that the sheet is open; undefined closes
  // it.
  const [shared, setShared] = useState<PartnerShop>();
  const [typed, setTyped] = useState('');
  // Empty means that no picture is searched for. The value decides which request is sent, and also
  // what the photo button says and does.
  const [imgSearchUrl, setImgSearchUrl] = useState('');
  const list = useMarketList({
    isNumbered: true,
    typed,
    // The detail of the shop's own goods leads to their sale.
    focus: 'quiet',
    askGoods(query) {
      if (!imgSearchUrl) return getFTradeGoodsList({ ...query, franchise_search: 1 });
      // Only these conditions go along with a picture; whatever else `query` holds is left out of
      // that request.
      const { page, per_page, category_id, degree, peer_price_start, peer_price_end, sort, search } = query;
      const kept = { page, per_page, category_id, degree, peer_price_start, peer_price_end, sort };
      // With a picture, the server wants two quotation marks for "no words".
      return tradeImgSearch({ ...kept, search: search || '""', image_url: imgSearchUrl, franchise_search: 1 });
    },
  });
  // An empty choice names no new condition; it serves to have the list ask again.
  useSignal('franceListRefresh', () => list.choose({}));

  // An address starts a search by that picture, and '' goes back to the plain search. The address
  // is not among the conditions given to `choose`, so the list has to be prompted after it
  // changes.
  const searchBy = (url: string) => {
    setImgSearchUrl(url);
    list.choose({});
  };
  const photo = usePhotoSearch(searchBy, 'vqk-icon/erp-img-search/');
  // Typing alone searches nothing. Emptying the field drops the search at once, but only if one is
  // in force: deleting "bag" before it was searched for leaves the list alone.
  const edit = (text: string) => {
    setTyped(text);
    if (!text && list.search) list.choose({ search: '' });
  };
  // Asks for the shop anew instead of using the record on the page, which may be older than the
  // last change. A failed request, or a shop that `mayShareShop` turns down, opens no sheet.
  const handleShare = useLockFn(async () => {
    if (!permissions.franchise_share_store) return noPermissionToast();
    // What was missing is filled in outside of the app.
    const fresh = await succeed(getPartnerShopDetail({ loading: true }), page);
    if (fresh && mayShareShop(fresh.data)) setShared(fresh.data);
  });
  const openSettings = () =>
    permissions.franchise_sync_goods ? skipPage(page, 'FShopUpdateSetting') : noPermissionToast();

  return (
    <PageFrame title={title} {...shareButton(handleShare)}>
      <MarketList
        hasSortSwitch
        hasAttributes
        list={list}
        toTopAfter={scaleSizeW(1200)}
        onRefresh={shop.reload}
        card={({ stock_code }) => ({
          ...(!permissions.goods_peer_price && { peer_price: '***' }),
          onTapItem: () => skipPage(page, 'MyGoodsDetailView', { enter_source: 2, stock_code, is_france: 1 }),
        })}
        header={
          <View>
            <RecordView isSmall record={shop} empty={null}>
              {(data) => <ShopHead shop={data} />}
            </RecordView>
            <SectionTitle title={`商品数量（${list.pager.total}）`} style={styles.title}>
              <Touch hitSlop={scaleSizeW(20)} onPress={openSettings}>
                <Text style={styles.link}>同步商品设置</Text>
              </Touch>
            </SectionTitle>
          </View>
        }
        lead={
          <SearchRow>
            <PurchaseSearchField
              placeholder="搜索商品 - 好货等你"
              value={typed}
              hideButton={!typed}
              onChangeText={edit}
              onTapSearch={(search) => list.choose({ search })}
            />
            <Touch style={styles.photo} onPress={imgSearchUrl ? () => searchBy('') : photo.add}>
              <Text style={imgSearchUrl ? styles.link : textStyles.label}>
                {imgSearchUrl ? '取消图搜' : '图片搜索'}
              </Text>
            </Touch>
          </SearchRow>
        }
      />
      <ShareActionShop visible={shared !== undefined} shareItem={shared} onClose={() => setShared(undefined)} />
      {photo.overlay}
      {photo.busy && <Load />}
    </PageFrame>
  );
}

/**
 * Working time and phone are joined only as far as they are filled in, so a shop with just one of
 * them shows no stray dot, and one with neither leaves the line blank.
 */
const ShopHead = ({ shop }: { shop: PartnerShop }) => (
  <View style={styles.shop}>
    <Avatar url={shop.cover} size={128} radius={16} />
    <View style={styles.texts}>
      <Text numberOfLines={1} style={textStyles.title}>
        {shop.name}
      </Text>
      <Text numberOfLines={1} style={textStyles.caption}>
        {shop.address || '未设置地址'}
      </Text>
      <Text numberOfLines={1} style={textStyles.caption}>
        {[shop.working_time, shop.phone].filter(Boolean).join(' · ')}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  shop: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  texts: { flex: 1, gap: scaleSizeW(6) },
  title: { padding: scaleSizeW(24) },
  link: { ...textStyles.value, color: colors.accent },
  photo: { justifyContent: 'center', paddingLeft: scaleSizeW(24) },
});
