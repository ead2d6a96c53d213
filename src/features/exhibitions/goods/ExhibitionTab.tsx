import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { openLink } from '@/core/links/openLink';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { cardStyles, GoodsBlock } from '@/erp/common/list/cardParts';
import { HtmlView } from '@/ui/html/HtmlView';
import { Icon } from '@/ui/Icon';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { Below } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { openWechat } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { playVideo } from '@/ui/video/playVideo';
import { getExhibitionIntro, getExpositionGoodsList, getExpositionVideoList, getHomeBannerList } from '../api';
import { lowestPrice } from './rules';
import { ShareActionExhibition } from './ShareActionExhibition';

const all = { page: 1, per_page: 1000 };

async function contactSteward() {
  if (await copyText(buildSettings.exhibitionSteward, '管家微信复制成功')) await openWechat();
}

/** The exhibition itself: what it is, what is on sale, its videos and its steward. */
export function ExhibitionTab() {
  const page = usePage();
  const [sheet, setSheet] = useState({ visible: false });
  const banners = useRecord({ ask: () => getHomeBannerList({ data_type: 3 }), isQuiet: true });
  const about = useRecord({ ask: () => getExhibitionIntro(), isQuiet: true });
  const intro = about.data;
  const goods = useRecord({
    ask: () => getExpositionGoodsList(all),
    read: ({ data }) => (data?.length ? data : undefined),
  });
  const videos = useRecord({ ask: () => getExpositionVideoList({ ...all, upload_type: 2 }), isQuiet: true });

  return (
    <PageFrame title="展会" rightTitle="分享" rightAction={() => setSheet({ visible: true })}>
      <ScrollView contentContainerStyle={cardStyles.page}>
        {banners.data && (
          <View style={styles.banners}>
            <SwiperView loop autoplay width={styles.banner.width} height={styles.banner.height}>
              {banners.data.map(({ cover_link, link, setup }) => (
                <Touch key={cover_link} label="展会活动" onPress={() => link && openLink(page, link, setup)}>
                  <ImagePre2 url={cover_link} style={styles.banner} />
                </Touch>
              ))}
            </SwiperView>
          </View>
        )}
        {intro?.detail ? (
          <View style={cardStyles.card}>
            <SectionTitle title={intro.name ?? '展会介绍'} />
            <HtmlView value={intro.detail} textComponentProps={{ style: textStyles.label }} />
          </View>
        ) : null}
        <RecordView isSmall record={goods} also={[banners, about]} empty={<EmptyUi3 msg="暂无在售商品" top={40} />}>
          {(rows) =>
            rows.map((item) => (
              <Touch key={item.id} style={card} onPress={() => skipPage(page, 'ExpositionDetailView', { id: item.id })}>
                <GoodsBlock pictures={item.front_pic} title={item.title} side={180}>
                  <Text numberOfLines={2} style={textStyles.caption}>
                    {item.sub_title}
                  </Text>
                  <View style={cardStyles.line}>
                    <Price fen={lowestPrice(item)} sign="￥" />
                    {Number(item.yearpassfree) > 0 && <Tag text="年票免费" tone="member" />}
                    <Text style={styles.buy}>去购买</Text>
                  </View>
                </GoodsBlock>
              </Touch>
            ))
          }
        </RecordView>
        <Below parts={[banners, about, goods, videos]}>
          {videos.data?.data?.map(({ id, title, cover_image, url }) => (
            <Touch key={id} style={cardStyles.card} onPress={() => playVideo(url)}>
              <Text numberOfLines={1} style={textStyles.title}>
                {title}
              </Text>
              <View style={styles.video}>
                <ImagePre2 resizeMode="cover" url={cover_image} style={StyleSheet.absoluteFill} />
                <View style={styles.play}>
                  <Icon name="play" size={48} color={colors.inverse} />
                </View>
              </View>
            </Touch>
          ))}
          <View style={card}>
            <FactRow
              label="展会管家微信"
              value={buildSettings.exhibitionSteward}
              icon="copy"
              onPress={contactSteward}
            />
          </View>
        </Below>
      </ScrollView>
      <ShareActionExhibition
        obj={sheet}
        update={setSheet}
        shareType="wd"
        shareItem={{
          title: intro?.name ?? 'Velquor展会',
          introduction: intro?.summary,
          icon: buildSettings.exhibitionCard,
        }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  banners: { ...card, padding: 0, overflow: 'hidden' },
  banner: { width: scaleSizeW(702), height: scaleSizeW(280) },
  buy: {
    marginLeft: 'auto',
    overflow: 'hidden',
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(8),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.price,
    color: colors.inverse,
    fontSize: scaleSizeW(24),
  },
  video: {
    height: scaleSizeW(368),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: scaleSizeW(12),
  },
  play: { padding: scaleSizeW(24), borderRadius: scaleSizeW(48), backgroundColor: colors.mask },
});
