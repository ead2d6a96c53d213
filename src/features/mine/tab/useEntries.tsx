/*
 * Takes a tapped entry through permission, gates and event to its screen or to sharing the shop's
 * card. The checks return booleans and raise their own toasts or dialogs, so a caller only has to
 * stop on false. Account data is read from `latest` at the moment of use, as the checks are
 * asynchronous. A new check belongs in passesGates, which chooses by entry id.
 */
import { readVerification } from '@/core/account/identity';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { eventWithUserId } from '@/core/analytics';
import { AppConfig } from '@/core/config';
import { isBossNamed, offerVerification, publishGate } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { goPage, isInFront, openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { useShopCard } from '@/features/shopCard/shared/useShopCard';
import { askForRealName } from '@/features/verification/shared/realName';
import { askUser } from '@/ui/dialog/askUser';
import { isDevServer, shareCard, wechatReady } from '@/ui/share/wechat';
import { useLatest } from '@/ui/useLatest';
import { entryIds, isGated, type MineTabEntry } from './entries';
import { shortName } from './rules';
import type { MineState } from './useMine';

const chainShops: Record<number, string> = { 1: '自营店铺', 2: '租赁店铺' };

/** Leads a tap on an entry through its gates. Draw `overlay`. */
export function useEntries(mine: MineState) {
  const page = usePage();
  // The gates wait for the server, and meanwhile more of the account may have come.
  const latest = useLatest(mine);
  const shopCard = useShopCard();

  // Staff pass once isBossNamed has agreed; their own verification isn't demanded. An owner who
  // still needs it is offered the choice, and the tap ends there.
  async function isVerified(message: string) {
    if (!(await isBossNamed(message))) return false;
    const verification = await readVerification();
    // The user may have left during the requests, and the offer would then appear over another
    // screen.
    if (!isInFront(page)) return false;
    if (latest.current.staffInfo || !verification.showIdentifyChoiceDialog) return true;
    offerVerification(verification, 'certify');
    return false;
  }

  function shopTypeVerify(action: string) {
    // An unknown shop type counts as 0, which isn't in the table, so it passes. Type 1 gives a
    // toast and false.
    const kind = chainShops[latest.current.shop_type ?? 0];
    if (kind) ToastBox.show(`${kind}不可${action}`);
    return !kind;
  }

  async function hasAccount() {
    const verdict = await publishGate(page, { ifUnknown: 'stop' });
    if (verdict === 'account') {
      askUser({
        content: '暂未绑定收款账户，请先前往绑定收款账户',
        cancelText: '继续入库',
        confirmText: '前往绑定',
        // hasAccount has already returned false by the time a button is pressed, so the dialog
        // must open the inbound screen itself.
        handleCancel: () => openPage(page, 'PutInGoods', { callBack: () => undefined }),
        handleConfirm: () => openPage(page, 'Setting'),
      });
    }
    return verdict === 'open';
  }

  /** What isn't known of the account yet refuses nobody: the live rooms ask the server themselves. */
  function mayGoLive() {
    const { staffInfo, info, basic } = latest.current;
    // Staff skip the real-name and shop checks below, which concern the user's own account.
    if (staffInfo) return true;
    if (basic && !basic.is_real_people) askForRealName();
    else if (!info || info.shop) return true;
    else {
      askUser({
        title: '温馨提示',
        content: '开通线上贸易后方可使用直播功能，点击前往开通线上贸易',
        confirmText: '去开通',
        handleConfirm: () => goPage('CreditIdentifyListPage'),
      });
    }
    return false;
  }

  // Live has its own message and ends in mayGoLive. The rest need a verified main account; beyond
  // that, inbound needs a payment account and then a suitable shop type, sale only the shop type.
  // `&&` stops at the first failure, so the later prompts don't pile up.
  async function passesGates({ id }: MineTabEntry) {
    if (id === entryIds.live) return (await isVerified('主账号未实名，无法直播！')) && mayGoLive();
    if (!(await isVerified('主账号未实名！'))) return false;
    if (id === entryIds.inbound) return (await hasAccount()) && shopTypeVerify('商品入库');
    return id !== entryIds.sale || shopTypeVerify('开单');
  }

  async function shareShopCard() {
    const { info, username } = latest.current;
    const shop_id = info?.shop?.id;
    // The image is made only if WeChat is ready; if either step gives nothing, sharing ends
    // quietly.
    const thumbImageUrl = (await wechatReady()) && (await shopCard.makeImage(shop_id));
    if (!thumbImageUrl) return;
    const card = {
      title: `${shortName(username)} 拍了拍您并向您分享了一个店铺`,
      thumbImageUrl,
      path: `/pages/userShop/index?shopId=${shop_id}`,
      webpageUrl: `${AppConfig.htmlUrl}/pages/shop/index`,
    };
    await shareCard('mini', card, { test: isDevServer });
  }

  const pass = useLockFn(async (entry: MineTabEntry) => {
    const { url, extra, permission, event, isShare } = entry;
    if (permission && !(await hasPermisson(permission))) return noPermissionToast();
    if (isGated(entry) && !(await passesGates(entry))) return;
    if (event) eventWithUserId(event);
    if (isShare) await shareShopCard();
    if (url) openPage(page, url, extra);
  });

  return { open: (entry: MineTabEntry) => OnceTap(() => pass(entry)), overlay: shopCard.overlay };
}
