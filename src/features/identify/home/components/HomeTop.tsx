/*
 * Puts together the upper part of the home page: the hero, a card or row for each service, the
 * team of experts and a row of guides. The data comes ready in `home` and parts of it may still be
 * undefined, in which case the sections that depend on them are left out or shown without a price.
 * Taps either open a page from here or go to the callbacks of the owner.
 */
import { Linking, StyleSheet, Text, View } from 'react-native';
import { identKinds } from '@/core/codes/identification';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';
import { checkTipAction } from '../entries';
import type { IdentHome } from '../useIdentHome';
import { ExpertTeam } from './ExpertTeam';
import { Hero } from './Hero';
import { ImageService } from './ImageService';
import { ServiceRow } from './ServiceRow';

interface HomeTopProps {
  home: IdentHome;
  /**
   * Starts the authentication by photos, from the button of the first card.
   */
  distinguishAction: () => void;
  /**
   * Runs on a tap on the Quor row, which leaves the next step to the owner instead of opening a
   * page itself.
   */
  realDistinguishActionQuor: () => void;
  onAskForHelp: () => void;
}

/** Every kind of authentication with what it costs and takes, who judges, and where to learn more. */
export function HomeTop({ home, distinguishAction, realDistinguishActionQuor, onAskForHelp }: HomeTopProps) {
  const page = usePage();
  // Without `prices` the rows show a chevron where the price would be. Without `merchant` the row
  // for shops is missing, and without `experts` the heading of the team stands alone.
  const { prices, isMember, summary, experts, merchant } = home;
  const phone = summary?.service_phone;
  // Titles serve as keys, so they must differ. The entries share the row's width equally, whether
  // there are three or four.
  const guides: [icon: IconName, title: string, onPress: () => void][] = [
    ['camera', '拍照指南', () => skipPage(page, 'IdentifyGuideView')],
    ['microscope', 'Quor检测介绍', () => skipPage(page, 'QuorIntroduce')],
    ['message-circle', '微信客服', onAskForHelp],
  ];
  // The entry for calling appears only once a number is known. A failed `openURL`, as on a device
  // that can't make calls, is swallowed, so the tap then does nothing.
  if (phone) guides.push(['phone', '电话客服', () => Linking.openURL(`tel:${phone}`).catch(() => undefined)]);
  // The item and listing rows open the same page and differ only in `type`. Quor has just a
  // members' price, so its row gets an object without `price`, which makes `ServicePrice` put the
  // member tag before the amount; `prices &&` guards the read of `prices.quor` until the prices
  // are there.
  return (
    <>
      <Hero total={summary?.total} />
      <View style={styles.services}>
        <ImageService price={prices?.image} isMember={isMember} onStart={distinguishAction} />
        <ServiceRow
          icon="package-search"
          color={colors.accent}
          title="实物鉴定"
          text="寄到平台，由鉴定师当面查验实物"
          time="签收后1-3个工作日出结果"
          price={prices?.real}
          isMember={isMember}
          onPress={() => skipPage(page, 'RealIdentityADView', { type: identKinds.item })}
        />
        <ServiceRow
          icon="file-badge"
          color="#16A765"
          title="中检挂牌鉴定"
          text="寄到中检机构查验，附证书与防伪挂牌"
          time="签收后3-5个工作日出结果"
          price={prices?.listing}
          isMember={isMember}
          onPress={() => skipPage(page, 'RealIdentityADView', { type: identKinds.listing })}
        />
        <ServiceRow
          icon="microscope"
          color="#7A5AF8"
          title="Quor检测"
          text="逐项检测，并附可溯源的挂牌"
          time="签收后1-2个工作日出结果"
          price={prices && { member: prices.quor.member }}
          onPress={realDistinguishActionQuor}
        />
        {merchant && (
          <ServiceRow
            icon="store"
            color="#E08A1E"
            title="商家鉴定"
            text="为商家准备的批量鉴定通道"
            onPress={() => checkTipAction(page, merchant)}
          />
        )}
        <ServiceRow
          icon="sparkles"
          color="#E5588F"
          title="AI鉴定"
          text="AI比对图片，几秒得到参考意见"
          time="即将开放，可先查看套餐"
          onPress={() => skipPage(page, 'IdentifyChoosePackageView')}
        />
      </View>
      <SectionTitle title="鉴定师团队" style={styles.title} />
      {experts && <ExpertTeam experts={experts} />}
      <View style={styles.guides}>
        {guides.map(([icon, title, onPress]) => (
          <Touch key={title} style={styles.guide} onPress={onPress}>
            <Icon name={icon} size={48} color={colors.body} strokeWidth={1.6} />
            <Text style={styles.caption}>{title}</Text>
          </Touch>
        ))}
      </View>
    </>
  );
}

/**
 * The negative top margin draws the services 120 units up over the lower end of the hero, so the
 * hero's height and this number belong together.
 */
const styles = StyleSheet.create({
  services: { gap: scaleSizeW(24), marginTop: scaleSizeW(-120), marginHorizontal: scaleSizeW(24) },
  title: {
    marginTop: scaleSizeW(40),
    marginBottom: scaleSizeW(24),
    marginHorizontal: scaleSizeW(24),
  },
  guides: {
    flexDirection: 'row',
    margin: scaleSizeW(24),
    marginBottom: 0,
    paddingVertical: scaleSizeW(28),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  guide: { flex: 1, alignItems: 'center', gap: scaleSizeW(12) },
  caption: { color: colors.body, fontSize: scaleSizeW(24) },
});
