import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { buildSettings, isDebug } from '@/core/config';
import { useLockFn } from '@/core/lock';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { cardStyles } from '@/erp/common/list/cardParts';
import { getMerchantDetail } from '@/features/membership/api';
import { Icon, type IconName } from '@/ui/Icon';
import { CustomImage, ratioOf } from '@/ui/image/CustomImage';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Skeleton } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { shareCard } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getAdvertisement, getCustomerService, getMyBalance, getNurseProjectList } from '../api';
import { pictureOf, pricedTiles } from '../home/tiles';
import { VipCard } from '../home/VipCard';
import type { CareRoutes } from '../routes';

async function loadBanner() {
  const src = (await dataOf(getAdvertisement()))?.image_url;
  if (src) await ratioOf(src);
  return src;
}

/** The care zone: what care costs, the user's balance, and the ways to order, to the orders and to the specialist. */
export default function ConservationHome() {
  const page = usePage();
  // The zone waits for its banner, but not long: one that came later would push all else away under the finger.
  const [banner, setBanner] = useState<string>();
  useEffect(() => {
    withTimeout(loadBanner, 1500)
      .catch(() => undefined)
      .then((soon = '') => setBanner(soon));
  }, []);
  const account = useRecord({ ask: () => getMyBalance(), focus: true });
  const service = useRecord({ ask: () => getCustomerService(), isQuiet: true }).data;
  const member = useRecord({ ask: () => getMerchantDetail(), focus: true, isQuiet: true });
  useOthersPaid(() => Promise.all([account.reload(), member.reload()]));
  const groups = useRecord({ ask: () => getNurseProjectList(), isQuiet: true }).data;

  const share = useLockFn(async () => {
    const reply = await succeed(getMyBalance());
    if (!reply) return;
    const code = encodeURIComponent(reply.data?.servicer?.share_code ?? '');
    const { careSharePage: webpageUrl, careCard: thumbImageUrl, careMiniProgram: program } = buildSettings;
    const path = `pages/conservation/home?shareCode=${code}`;
    await shareCard('mini', { title: 'Plessa养护专区', path, webpageUrl, thumbImageUrl }, { test: isDebug, program });
  });

  return (
    <PageFrame
      title="养护专区"
      rightView={
        <Touch label="分享" hitSlop={scaleSizeW(20)} style={styles.share} onPress={share}>
          <Icon name="share-2" size={40} color={colors.text} />
        </Touch>
      }
    >
      {banner === undefined ? (
        <Skeleton />
      ) : (
        <ScrollView contentContainerStyle={cardStyles.page}>
          {banner ? <CustomImage src={banner} /> : null}
          <View style={styles.balance}>
            <View style={styles.texts}>
              <Text style={textStyles.caption}>养护余额</Text>
              <Price fen={account.data?.balance} kind="plain" size={44} />
            </View>
            <MainButton isSmall kind="outlined" title="余额记录" onPress={() => skipPage(page, 'BalanceRecord')} />
            <MainButton isSmall title="去充值" onPress={() => skipPage(page, 'ConservationRecharge')} />
          </View>
          <View style={styles.actions}>
            <ActionCard icon="sparkles" title="自选下单" desc="选项目，即时报价" routeName="ConservationCreateOrder" />
            <ActionCard icon="truck" title="预约下单" desc="先寄送，后报价" routeName="AppointmentMaintenance" />
            <ActionCard icon="receipt-text" title="我的订单" desc="进度与物流" routeName="Order" />
            <ActionCard
              icon="headset"
              title="联系养护"
              desc={service?.phone || '专员一对一解答'}
              routeName="ContactCustomerService"
            />
          </View>
          <VipCard memberDetail={member.data} />
          <View style={cardStyles.card}>
            <SectionTitle title="热门项目" />
            <View style={styles.tiles}>
              {pricedTiles(groups).map(({ title, category_id, defaultSelectedIds, price, line_price }) => (
                <Touch
                  key={title}
                  style={styles.tile}
                  onPress={() => skipPage(page, 'ConservationCreateOrder', { category_id, defaultSelectedIds })}
                >
                  <ImagePre url={pictureOf(category_id)} style={styles.picture} />
                  <Text style={textStyles.value}>{title}</Text>
                  <View style={styles.band}>
                    <Price yuan={price} />
                    {line_price > 0 && <Price yuan={line_price} kind="struck" size={22} />}
                  </View>
                </Touch>
              ))}
            </View>
          </View>
        </ScrollView>
      )}
    </PageFrame>
  );
}

interface ActionCardProps {
  icon: IconName;
  title: string;
  desc: string;
  routeName: keyof CareRoutes;
}

function ActionCard({ icon, title, desc, routeName }: ActionCardProps) {
  const page = usePage();
  return (
    <Touch style={styles.action} onPress={() => skipPage(page, routeName)}>
      <Icon name={icon} size={48} color={colors.accent} />
      <View style={styles.texts}>
        <Text style={styles.actionTitle}>{title}</Text>
        <Text numberOfLines={1} style={textStyles.caption}>
          {desc}
        </Text>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  share: { paddingHorizontal: scaleSizeW(24) },
  balance: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  texts: { flex: 1, gap: scaleSizeW(4) },
  actions: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: scaleSizeW(12) },
  action: {
    ...card,
    flexBasis: '40%',
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    marginHorizontal: scaleSizeW(12),
  },
  actionTitle: { ...textStyles.value, fontWeight: 'bold' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: scaleSizeW(24) },
  tile: { width: scaleSizeW(206), gap: scaleSizeW(6) },
  picture: { width: scaleSizeW(206), height: scaleSizeW(206), overflow: 'hidden', borderRadius: scaleSizeW(12) },
  band: { flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(10) },
});
