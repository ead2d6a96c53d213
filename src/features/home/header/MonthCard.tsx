/*
 * Shows a shop's figures for the current month beside its reviews, leads to the workbench, and
 * shares the shop on WeChat. The button, the figures and the reviews go through `goErpTab`, which
 * decides between the workbench and the guide page. Sharing first has `useShopCard` make an image,
 * and that hook's overlay is drawn at the end of the card.
 */
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { AppConfig } from '@/core/config';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ShopFavorableCommentContent } from '@/features/shopCard/shared/ShopFavorableCommentContent';
import { shareTitle } from '@/features/shopCard/shared/shareTitle';
import { useShopCard } from '@/features/shopCard/shared/useShopCard';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { isDevServer, shareCard, wechatReady } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { formatNumber } from './rules';
import { type HeaderData, thisMonth } from './useHeader';

/** The shop's month and its good reviews; the door to the workbench. */
export function MonthCard({ data: { shop_id, nickname, isGoForm, figures, reviews } }: { data: HeaderData }) {
  const page = usePage();
  const shopCard = useShopCard();

  const goErpTab = (tab: RouteParams<'ErpTab'> = { screen: '工作台' }) =>
    OnceTap(() => {
      // With `isGoForm` set, the guide opens whichever tab was asked for, and the workbench event
      // isn't logged.
      if (isGoForm) return openPage(page, 'HomeGuidePage');
      eventWithUserId('HomeEntry.SAAS');
      openPage(page, 'ErpTab', tab);
    });

  const share = useLockFn(async () => {
    // The image is made only once WeChat is ready. If either step yields nothing, the share ends
    // without a card being sent.
    const thumbImageUrl = (await wechatReady()) && (await shopCard.makeImage());
    if (!thumbImageUrl) return;
    const path = `/pages/userShop/index?shopId=${shop_id}`;
    // A mini program card carries two targets: `path` opens inside the mini program, and the web
    // address serves WeChat clients that can't open it.
    const webpageUrl = `${AppConfig.htmlUrl}/pages/shop/index`;
    await shareCard(
      'mini',
      { title: shareTitle(nickname ?? ''), thumbImageUrl, path, webpageUrl },
      { test: isDevServer },
    );
  });

  // Each label doubles as React key and test id, so labels must stay distinct. The zeros given for
  // missing counts aren't shown while `figures` itself is missing: the card then prints '--', so
  // waiting can't be mistaken for a month without sales.
  const month = [
    ['销售额(元)', formatNumber(figures?.orders_sale_money)],
    ['销售量(件)', figures?.orders_sale_num ?? 0],
    ['回收额(元)', formatNumber(figures?.goods_recovery_money)],
    ['回收量(件)', figures?.goods_recovery_num ?? 0],
  ];

  // The button calls `goErpTab` through an arrow function, as the press event would otherwise
  // arrive as its `tab`. `thisMonth()` is worked out at the tap, so a card left open past the end
  // of a month still asks for the current one. `Boolean` around the reviews' length keeps a 0 from
  // being rendered.
  return (
    <View style={styles.card}>
      <SectionTitle title="本月经营">
        <MainButton isSmall title={isGoForm ? '开通工作台' : '进入工作台'} onPress={() => goErpTab()} />
      </SectionTitle>
      <Touch style={styles.figures} onPress={() => goErpTab({ screen: '数据', params: { period: thisMonth() } })}>
        {month.map(([label, value]) => (
          <View key={label} testID={String(label)} style={styles.figure}>
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              style={[styles.value, String(value).length > 6 && styles.long]}
            >
              {figures ? value : '--'}
            </Text>
            <Text style={textStyles.caption}>{label}</Text>
          </View>
        ))}
      </Touch>
      <View style={styles.standing}>
        <Touch style={styles.share} onPress={share}>
          <Icon name="share-2" size={32} color={colors.body} />
          <Text style={textStyles.caption}>分享店铺</Text>
        </Touch>
        {Boolean(reviews?.data?.length) && (
          <Touch style={styles.reviews} onPress={() => goErpTab({ screen: '我的' })}>
            <ShopFavorableCommentContent
              boolShopList
              favorableCommentList={reviews?.data}
              favorableCommentTotal={reviews?.total}
              style={styles.strip}
            />
          </Touch>
        )}
      </View>
      {shopCard.overlay}
    </View>
  );
}

/**
 * `long` lowers the font size and leaves the line height of 48 alone, so a long figure stays level
 * with its neighbours. The strip of reviews has the same height as its row, 84.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  figures: { flexDirection: 'row' },
  figure: { flex: 1, alignItems: 'center', gap: scaleSizeW(2) },
  // Some figures hold a Chinese sign, whose font is higher.
  value: { ...textStyles.title, fontSize: scaleSizeW(34), lineHeight: scaleSizeW(48) },
  // From a million yuan on. A phone makes longer ones fit by itself, a browser doesn't.
  long: { fontSize: scaleSizeW(28) },
  // The reviews come late, or never: they have their place beside the button.
  standing: {
    flexDirection: 'row',
    height: scaleSizeW(84),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  share: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8), paddingHorizontal: scaleSizeW(20) },
  reviews: { flex: 1 },
  strip: { justifyContent: 'flex-end', height: scaleSizeW(84), paddingLeft: 0 },
});
