import { xor } from 'es-toolkit/array/xor';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { currentShopId } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { brandName, requestShopCurrencyShareQrcode } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { saveFile } from '@/core/media/album';
import { goPage } from '@/core/navigation/navigation';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { categoryList } from '@/erp/common/codes/erpGoodsConstants';
import { shareDays, sharePrices, usualShareDays } from '@/erp/common/goodsList/shareOptions';
import { getScene } from '@/features/goods/api';
import { erpShopInfo, type ShopErpSettings } from '@/features/shopSettings/api';
import { Chip, chipRow } from '@/ui/form/Chip';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { isDevServer, sendMiniCard } from '@/ui/share/wechat';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { getShopShareQrcode } from '../api';
import { allCategories, codeParams, problemOf, type ShareChoices, tapCategory } from '../applet/choices';
import { ShopPoster } from '../applet/ShopPoster';
import { hasWechat, sharedEvent, showTip } from '../applet/tip';
import type { ShopShareData } from '../types';
import { useShopCard } from './useShopCard';

const kinds = [
  { id: 1, title: '分享店铺商品' },
  { id: 2, title: '邀请评价' },
];
const modes = [
  { id: 1, name: '按类目' },
  { id: 2, name: '按品牌' },
] as const;
const categoryTiles = [{ id: allCategories, name: '全部' }, ...categoryList];
const start: ShareChoices = { mode: 1, categories: [allCategories], brands: [], show_price: null, day: usualShareDays };

interface AppletShareModalProps {
  /** Only asks for the sheet: it shows once the shop is known to have goods. */
  visible: boolean;
  handleCancel: () => void;
  /** The sheet comes back from a screen that it has opened. */
  handleShow: () => void;
}

/** Shares the own shop in the mini-program: a range of its goods, or an invitation to review it. */
export function AppletShareModal({ visible, handleCancel, handleShow }: AppletShareModalProps) {
  const [kind, setKind] = useState(1);
  const [choices, choose] = useSetState(start);
  const [shop, setShop] = useState<{ erp: ShopErpSettings; data: ShopShareData }>();
  const [isChecked, setChecked] = useState(false);
  const [poster, setPoster] = useState<ShopShareData>();
  const shopCard = useShopCard();
  const opening = useRef(0);

  const check = useEffectEvent(async () => {
    const own = opening.current;
    const erp = (await succeed(erpShopInfo({ loading: true })))?.data;
    const reply =
      erp &&
      (await succeed(getShopShareQrcode({ code_params: codeParams(choices, erp.encryption_id), loading: true })));
    if (own !== opening.current) return;
    if (!reply?.data?.shop_goods_image || !erp) {
      if (reply) showTip('该店铺下没有商品，无法分享');
      return handleCancel();
    }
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

  const leaveFor = (open: () => void) => {
    handleCancel();
    setTimeout(open, 400);
  };
  const pickBrands = () => {
    const callback = (brands: ShareChoices['brands']) => {
      handleShow();
      choose({ brands });
    };
    leaveFor(() => goPage('SelectBrandListPage', { selectBrandList: choices.brands, callback }));
  };
  const completeShop = () => leaveFor(() => goPage('ShopInfoSettingPage', { callback: handleShow }));

  const code_params = codeParams(choices, shop?.erp.encryption_id);
  const cover = shop?.erp.shop_xcx_cover_img || shop?.data.shop_goods_image || '';

  async function sendGoodsCard() {
    const scene = (await dataOf(getScene({ loading: true, code_params, share_type: 1 })))?.scene;
    const path = `/pages/shop/shop-home?from=app_share&scene=${scene}`;
    const card = { title: shop?.data.shop_name ?? '', path, thumbImageUrl: cover, webpageUrl: cover };
    if (scene && (await sendMiniCard(card, isDevServer))) eventWithUserId(sharedEvent);
    else showTip('分享失败');
  }

  async function sendInvitation() {
    const card = {
      title: '邀请您对店铺进行评价, 求好评! 求肯定',
      path: `/pages/userShop/index?shopId=${await currentShopId()}&boolComment=true`,
      thumbImageUrl: (await shopCard.makeImage()) || cover,
      webpageUrl: cover,
    };
    if (!(await sendMiniCard(card, isDevServer))) showTip('分享失败');
  }

  /** The code on the poster must carry the choices as they are now. */
  async function showPoster() {
    setPoster((await succeed(getShopShareQrcode({ code_params, loading: true })))?.data);
  }

  async function saveInvitation() {
    const params = { query_page: 'pages/userShop/index', code_params: { shopId: (await currentShopId()) ?? 0 } };
    const code = await dataOf(requestShopCurrencyShareQrcode({ ...params, loading: true }));
    if (code) ToastBox.show((await saveFile(code.qrcode_url)) ? '图片保存成功' : '保存图片失败，请开启相册权限重试');
  }

  const share = useLockFn(async (target: 'card' | 'image') => {
    const problem = kind === 1 && problemOf(choices);
    if (problem) return showTip(problem);
    handleCancel();
    if (target === 'image') await (kind === 1 ? showPoster() : saveInvitation());
    else if (await hasWechat()) await (kind === 1 ? sendGoodsCard() : sendInvitation());
  });

  const { mode, categories, brands, show_price, day } = choices;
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
            {kind === 2 ? (
              <View style={styles.invitation}>
                <ImagePre url={cover} style={styles.cover} />
                <Text style={textStyles.label}>邀请客户和同行评价店铺，好评会展示在店铺主页</Text>
              </View>
            ) : (
              <>
                <View style={styles.heading}>
                  <Text style={[styles.title, styles.wide]}>商品范围</Text>
                  {modes.map(({ id, name }) => (
                    <Chip
                      key={id}
                      role="radio"
                      text={name}
                      isChosen={id === mode}
                      onPress={() => choose({ mode: id })}
                    />
                  ))}
                </View>
                {mode === 1 ? (
                  <View style={chipRow}>
                    {categoryTiles.map(({ id, name }) => (
                      <Chip
                        key={id}
                        role="checkbox"
                        text={name}
                        isChosen={categories.includes(id) || categories.includes(allCategories)}
                        style={styles.tile}
                        onPress={() => choose({ categories: tapCategory(categories, id) })}
                      />
                    ))}
                  </View>
                ) : (
                  <View style={chipRow}>
                    {brands.map((brand) => (
                      <View
                        key={`${brand.id}_${brand.erp_brand_id}_${brand.category_name}`}
                        style={[styles.tile, styles.brand]}
                      >
                        <Text numberOfLines={2} style={styles.brandName}>
                          {brandName(brand)}-{brand.category_name}
                        </Text>
                        <RemoveMark
                          label={`移除${brandName(brand)}`}
                          onPress={() => choose({ brands: xor(brands, [brand]) })}
                        />
                      </View>
                    ))}
                    <Touch style={[styles.tile, styles.brand]} onPress={pickBrands}>
                      <Text style={styles.link}>选择品牌</Text>
                    </Touch>
                  </View>
                )}
                <Text style={styles.title}>展示价格</Text>
                <View style={chipRow}>
                  {sharePrices.map(({ id, name }) => (
                    <Chip
                      key={id}
                      role="radio"
                      text={name}
                      isChosen={id === show_price}
                      style={styles.tile}
                      onPress={() => choose({ show_price: id })}
                    />
                  ))}
                </View>
                <Text style={styles.title}>有效期</Text>
                <View style={chipRow}>
                  {shareDays.map((days) => (
                    <Chip
                      key={days}
                      role="radio"
                      text={`${days}天`}
                      isChosen={days === day}
                      style={styles.tile}
                      onPress={() => choose({ day: days })}
                    />
                  ))}
                </View>
              </>
            )}
          </ScrollView>
          <View style={[styles.heading, styles.body]}>
            <MainButton kind="outlined" title="生成图片" style={styles.wide} onPress={() => share('image')} />
            <MainButton title="发给微信好友" style={styles.wide} onPress={() => share('card')} />
          </View>
        </CustomModal>
      )}
      <ShopPoster data={poster} cover={cover} onClose={() => setPoster(undefined)} />
      {shopCard.overlay}
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { maxHeight: scaleSizeW(820) },
  body: { padding: scaleSizeW(32), gap: scaleSizeW(20) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  title: { ...textStyles.value, fontWeight: 'bold' },
  wide: { flex: 1 },
  tile: { width: scaleSizeW(158), paddingHorizontal: 0 },
  brand: {
    alignItems: 'center',
    justifyContent: 'center',
    height: scaleSizeW(96),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  brandName: { ...textStyles.caption, paddingHorizontal: scaleSizeW(12), color: colors.text, textAlign: 'center' },
  notice: {
    flexDirection: 'row',
    padding: scaleSizeW(22),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.warningSoft,
  },
  noticeText: { ...textStyles.caption, flex: 1, color: colors.warning },
  link: { ...textStyles.caption, color: colors.accent },
  invitation: { alignItems: 'center', gap: scaleSizeW(24) },
  cover: { width: scaleSizeW(450), height: scaleSizeW(360), borderRadius: scaleSizeW(20) },
});
