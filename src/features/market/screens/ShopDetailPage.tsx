import { useRoute } from '@react-navigation/native';
import { currentShopId, knownShopId, SessionStore } from '@/core/account/session';
import { getUserIMInfo } from '@/core/api';
import type { Reply } from '@/core/request/endpoint';
import { isOk } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { getShopInfoByHXID } from '@/features/chat/api';
import { Review } from '@/features/community/shared/Review';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { ShopHome } from '../shop/ShopHome';
import type { ShopDetailParams } from '../types';

/** Whose page it is; `shopId` is 0 for a user without a shop. */
interface Host {
  shopId: number;
  userId: number;
  isOwn: boolean;
}

async function findHost(params: ShopDetailParams): Promise<Reply<Host | undefined>> {
  const findOwn = params.isSelf ? currentShopId : knownShopId;
  const [ownShop = 0, viewer] = await Promise.all([findOwn(), SessionStore.getUserID()]);
  // Who is named without a shop has none: staff then see their own posts, not the shop that they work for.
  let shopId = Number(params.shopId) || (params.isSelf && !params.userId ? Number(ownShop) : 0);
  const userId = Number(params.userId) || (params.isSelf ? Number(viewer) : 0);
  if (!shopId && !userId) return { code: 0, data: undefined };
  if (!shopId && !params.isSelf) {
    const user = await getUserIMInfo({ user_id: userId });
    if (!isOk(user)) return user;
    const shop = await getShopInfoByHXID({ username: user.data?.username });
    if (!isOk(shop)) return shop;
    shopId = shop.data?.shop_id ?? 0;
    if (!shopId) ToastBox.show('该用户无店铺信息');
  }
  return { code: 0, data: { shopId, userId, isOwn: shopId ? shopId === Number(ownShop) : userId === Number(viewer) } };
}

/** A shop's home on the market, or the posts of a user who has none; also the workbench's tab for the own shop. */
export default function ShopDetailPage() {
  const route = useRoute();
  const params: ShopDetailParams = route.params ?? {};
  const hideBack = route.name !== 'ShopDetailPage';
  const host = useRecord({ ask: () => findHost(params), of: [params.shopId, params.userId, params.isSelf] });

  if (host.data?.shopId) return <ShopHome key={host.data.shopId} {...host.data} hideBack={hideBack} />;
  return (
    <PageFrame title={host.data ? '动态' : '店铺主页'} hideBack={hideBack}>
      <RecordView record={host} empty={<EmptyUi3 url="store" msg="店铺不存在" />}>
        {(user) => <Review fromPage="myHomePage" isSelf={user?.isOwn} user_id={user?.userId} />}
      </RecordView>
    </PageFrame>
  );
}
