import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { AppConfig, buildSettings, isDebug } from '@/core/config';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { loading } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PageFrame } from '@/ui/page/PageFrame';
import { BillDialog } from '@/ui/share/BillDialog';
import { ShareAction } from '@/ui/share/ShareAction';
import { ShareActionH } from '@/ui/share/ShareActionH';
import { ShareActionTeacher } from '@/ui/share/ShareActionTeacher';
import { ShareDialog } from '@/ui/share/ShareDialog';
import { ShotView } from '@/ui/share/ShotView';
import { WebShareActionH } from '@/ui/share/WebShareActionH';
import { launchMini } from '@/ui/share/wechat';
import { colors, textStyles } from '@/ui/theme';
import { Buttons } from '../components/Buttons';

const { htmlUrl, baseUrl } = AppConfig;
const shareUrl = `${htmlUrl}/pages/content/index?id=1`;
const picture = buildSettings.courseIcon;
const shareItem = {
  title: '腕表鉴定与行情',
  icon: picture,
  introduction: '机芯、表壳、表带逐项拆解，附当季二级市场行情',
};
const poster = `${baseUrl}h5/poster.jpg?id=1`;
const tell = (position: number) => ToastBox.show(`选择了 ${position}`);

const pages: Record<string, string> = {
  课程: '/pages/content/index?id=1',
  课程平台: '/decorate/page/dictionary',
  线下课程: '/pages/content/goods-offline',
  学习礼包: '/pages/content/study-gift',
  学员手册: '/pages/handbook/index',
  优惠券: '/pages/coupon/index?id=1',
  活动: '/pages/activity/index?activity_id=1',
  荣誉榜单: '/pages/storeRanking/index?id=1',
  考试: '/pages/exam/index',
  店铺: '/pages/shop/index?shop_id=101',
  展会: '/pages/exhibition/index',
  不存在的页面: '/pages/nowhere',
};

/** Every way to share, and a page of the H5 site of each kind. */
export default function ShareTests() {
  const page = usePage();
  const shotRef = useRef<ComponentRef<typeof View>>(null);
  const [open, setOpen] = useState('');
  const sheet = (name: string) => ({ obj: { visible: open === name }, update: () => setOpen('') });

  const sheets: Record<string, (name: string) => ReactNode> = {
    链接: (name) => <ShareAction {...sheet(name)} shareUrl={shareUrl} shareItem={shareItem} />,
    交给页面: (name) => <ShareDialog {...sheet(name)} shareWithIndex={tell} />,
    小程序: (name) => (
      <WebShareActionH
        {...sheet(name)}
        boolWeChat
        shareUrl="/pages/activity/index?id=1"
        webpageUrl={shareUrl}
        shareItem={shareItem}
      />
    ),
    导师: (name) => (
      <ShareActionTeacher
        {...sheet(name)}
        webType={5}
        shareUrl={shareUrl}
        imgUrl={poster}
        shareItem={shareItem}
        onChangeLoading={loading}
      />
    ),
    现成海报: (name) => (
      <BillDialog obj={{ visible: open === name, url: poster }} update={() => setOpen('')} shareWithIndex={tell} />
    ),
    下方商品的海报: (name) => <ShareActionH {...sheet(name)} shotRef={shotRef} shareItem={shareItem} />,
    行情查价: (name) => <ShareActionH {...sheet(name)} shareType={1} otherParams={{ address_url: 'CheckPriceHome' }} />,
    会员: (name) => <ShareActionH {...sheet(name)} isVip />,
  };

  return (
    <PageFrame title="网页与分享">
      <ScrollView contentContainerStyle={styles.page}>
        <Buttons title="分享" names={Object.keys(sheets)} onPress={setOpen} />
        <Buttons title="小程序" names={['打开会员页']} onPress={() => launchMini('/pages/vip/index', isDebug)} />
        <Buttons
          title="网页"
          names={Object.keys(pages)}
          onPress={(name) => openPage(page, 'WebView', { url: htmlUrl + pages[name] })}
        />
        <ShotView ref={shotRef} style={styles.card}>
          <ImageCustom url={picture} style={styles.picture} />
          <Text style={styles.title}>{shareItem.title}</Text>
          <Text style={styles.text}>{shareItem.introduction}</Text>
        </ShotView>
      </ScrollView>
      {Object.entries(sheets).map(([name, draw]) => (
        <View key={name}>{draw(name)}</View>
      ))}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { gap: scaleSizeW(24), padding: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  title: textStyles.title,
  text: textStyles.label,
  picture: { height: scaleSizeW(260), borderRadius: scaleSizeW(12) },
});
