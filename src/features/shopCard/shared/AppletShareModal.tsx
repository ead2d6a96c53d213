/*
 * Lets the user share the own shop from a sheet with two tabs. When `visible` turns true, the
 * shop's settings and then its share data are requested, and the sheet appears once both have
 * arrived and there is a goods image. Two hooks supply the tab content, the reason that blocks
 * sharing and the two ways to share; the chosen tab decides which of them the buttons use. Screens
 * opened from here first hide the sheet and later bring it back through `handleShow`.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { useLockFn } from '@/core/lock';
import { goPage } from '@/core/navigation/navigation';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { erpShopInfo, type ShopErpSettings } from '@/features/shopSettings/api';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { hasWechat, showTip } from '../applet/tip';
import { useGoodsShare } from '../applet/useGoodsShare';
import { useInvitation } from '../applet/useInvitation';
import type { ShopShareData } from '../types';

/**
 * These ids are also the keys by which the hook results are looked up below, so the two must
 * change together.
 */
type ShareKind = 'goods' | 'invitation';
const kinds: { id: ShareKind; title: string }[] = [
  { id: 'goods', title: '分享店铺商品' },
  { id: 'invitation', title: '邀请评价' },
];

interface AppletShareModalProps {
  /** Only asks for the sheet: it shows once the shop is known to have goods. */
  visible: boolean;
  /**
   * Called when the user closes the sheet, but also from here: after a failed check, before
   * another screen opens and before sharing starts.
   */
  handleCancel: () => void;
  /** The sheet comes back from a screen that it has opened. */
  handleShow: () => void;
}

/** Shares the own shop in the mini-program: a range of its goods, or an invitation to review it. */
export function AppletShareModal({ visible, handleCancel, handleShow }: AppletShareModalProps) {
  const [kind, setKind] = useState<ShareKind>('goods');
  const [shop, setShop] = useState<{ erp: ShopErpSettings; data: ShopShareData }>();
  const [isChecked, setChecked] = useState(false);
  // Goes up by one at each closing, so that an answer can be matched to the opening that asked for
  // it.
  const opening = useRef(0);

  // Hides the sheet first and opens the next screen 400 ms later. The sheet stays away until
  // `handleShow` is called.
  const leaveFor = (open: () => void) => {
    handleCancel();
    setTimeout(open, 400);
  };
  const completeShop = async () => {
    // Leaves before `leaveFor`, so without the permission the sheet stays open.
    if (!(await hasPermisson('shop_setting'))) return noPermissionToast();
    leaveFor(() => goPage('ShopInfoSettingPage', { callback: handleShow }));
  };

  const cover = shop?.erp.shop_xcx_cover_img || shop?.data.shop_goods_image || '';
  const goods = useGoodsShare(
    { encryption_id: shop?.erp.encryption_id, name: shop?.data.shop_name ?? '', cover },
    (selectBrandList, onPicked) =>
      leaveFor(() => {
        // Asks for the sheet again before the picked brands are handed to the goods tab.
        const callback: typeof onPicked = (brands) => {
          handleShow();
          onPicked(brands);
        };
        goPage('SelectBrandListPage', { selectBrandList, callback });
      }),
  );
  const invitation = useInvitation(cover);
  // Both hooks run on every render, whichever tab is open, because React needs the same hooks in
  // the same order; just the result is picked.
  const { body, problem, sendCard, makeImage } = { goods, invitation }[kind];

  // As an effect event it sees the latest `goods` and `handleCancel` without being a dependency,
  // so the effect reruns for `visible` alone.
  const check = useEffectEvent(async () => {
    const own = opening.current;
    const erp = (await succeed(erpShopInfo({ loading: true })))?.data;
    const reply = erp && (await goods.askCode(erp.encryption_id));
    // Opened at 0, closed (1) and opened again: the first answer still holds 0 and stops here.
    // Otherwise it could close or fill the newer opening.
    if (own !== opening.current) return;
    if (!reply?.data?.shop_goods_image || !erp) {
      if (reply) showTip('该店铺下没有商品，无法分享');
      return handleCancel();
    }
    // Not cleared at closing; `isChecked` keeps the earlier shop hidden while the next check runs.
    setShop({ erp, data: reply.data });
    setChecked(true);
  });

  useEffect(() => {
    if (!visible) return;
    check();
    return () => {
      opening.current += 1;
      setChecked(false);
    };
  }, [visible]);

  const share = useLockFn(async (target: 'card' | 'image') => {
    // Comes before `handleCancel`, so the sheet stays open and the choice can be completed.
    if (problem) return showTip(problem);
    handleCancel();
    if (target === 'image') await makeImage();
    else if (await hasWechat()) await sendCard();
  });

  // The overlays stand beside the modal, so hiding the sheet doesn't remove them while `makeImage`
  // is still at work.
  return (
    <>
      {shop && (
        <CustomModal
          visible={visible && isChecked}
          title="分享小程序"
          onRequestClose={() => isChecked && handleCancel()}
        >
          <TopTabs shouldBind tabs={kinds} tabId={kind} tabClick={({ id }) => setKind(id)} />
          <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
            {!(shop.erp.shop_wechat_code && shop.erp.shop_phone) && (
              <Touch style={styles.notice} onPress={completeShop}>
                <Text style={styles.noticeText}>店铺电话或微信还未填写，客户将无法联系您</Text>
                <Text style={styles.link}>去完善</Text>
              </Touch>
            )}
            {body}
          </ScrollView>
          <View style={[styles.body, styles.buttons]}>
            <MainButton kind="outlined" title="生成图片" style={styles.button} onPress={() => share('image')} />
            <MainButton title="发给微信好友" style={styles.button} onPress={() => share('card')} />
          </View>
        </CustomModal>
      )}
      {goods.overlay}
      {invitation.overlay}
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { maxHeight: scaleSizeW(820) },
  body: { padding: scaleSizeW(32), gap: scaleSizeW(20) },
  buttons: { flexDirection: 'row' },
  button: { flex: 1 },
  notice: {
    flexDirection: 'row',
    padding: scaleSizeW(22),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.warningSoft,
  },
  noticeText: { ...textStyles.caption, flex: 1, color: colors.warning },
  link: { ...textStyles.caption, color: colors.accent },
});
