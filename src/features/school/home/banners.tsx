/*
 * Draws the home's banners: those of the server for a type, the study gifts, the pictures of a
 * banner group and a fixed one for newcomers. The first three hand a list of pictures to one
 * shared slider, which reports a tap by its place in that list. Each of them then looks the place
 * up in its own data to find the link, so pictures and data must keep the same order and length.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { AppConfig, buildSettings } from '@/core/config';
import { openLink } from '@/core/links';
import { getSize } from '@/core/media/size';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { LogUtil } from '@/core/storage';
import { isIntercept2 } from '@/core/tap';
import { Icon } from '@/ui/Icon';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles, card } from '@/ui/styles';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getSXYTabList } from '../api';
import { Cover } from '../components/Cover';
import { useOpen } from '../components/useOpen';
import type { BannerGroup, StudyGift } from '../types';

interface SlidesProps {
  /**
   * A missing address stays in the list as undefined. Filtering it out would shift the places
   * after it, and a tap would open the wrong link.
   */
  pictures: (string | undefined)[];
  label: string;
  /** In design units. */
  height: number;
  seconds?: number;
  hasDots?: boolean;
  onPress: (place: number) => void;
}

/** Pictures that turn by themselves while their screen is in front. */
function Slides({ pictures, label, height, seconds = 3, hasDots = true, onPress }: SlidesProps) {
  // A single picture neither loops nor turns and has no dots, even if `hasDots` is true.
  const hasSeveral = pictures.length > 1;
  if (pictures.length === 0) return null;
  return (
    <View style={styles.slides}>
      <SwiperView
        width={scaleSizeW(702)}
        height={scaleSizeW(height)}
        loop={hasSeveral}
        autoplay={hasSeveral}
        autoplayTimeout={seconds}
        showsPagination={hasDots && hasSeveral}
        activeDotColor={colors.inverse}
        paginationStyle={styles.dots}
      >
        {[...pictures.entries()].map(([place, url]) => (
          <Touch key={place} label={label} onPress={() => onPress(place)}>
            <Cover url={url} width={702} height={height} level={1} />
          </Touch>
        ))}
      </SwiperView>
    </View>
  );
}

/** The banners that the server has for this `type`, as high as the first one's picture. */
export function HomeBanner({ type }: { type: number }) {
  const page = usePage();
  const banners = useRecord({ ask: () => getSXYTabList({ data_type: type }), of: [type], isQuiet: true }).data ?? [];
  // 0 means that the picture isn't measured yet, and nothing is drawn until it is.
  const [bannerHeight, setBannerHeight] = useState(0);
  const picture = banners[0]?.cover_link;
  // The first picture's proportions are carried over to the width of 702: one of 1404 by 400 gives
  // a height of 702 * 400 / 1404 = 200. If measuring fails, the error is logged and the height
  // stays as it was, so a first failure leaves the banner hidden.
  useEffect(() => {
    if (picture) getSize(picture).then(({ width, height }) => setBannerHeight((702 * height) / width), LogUtil.e);
  }, [picture]);

  const aboutVelquor = (place: number) => {
    if (!isIntercept2()) openLink(page, banners[place]?.link, banners[place]?.setup, { course: true });
  };
  // This return has to stay below the hooks, which React needs in the same order on every render.
  if (!bannerHeight) return null;
  return (
    <Slides
      label="推荐活动"
      pictures={banners.map(({ cover_link }) => cover_link)}
      height={bannerHeight}
      onPress={aboutVelquor}
    />
  );
}

export function StudyGifts({ gifts }: { gifts: StudyGift[] }) {
  const { jump } = useOpen();
  const open = (place: number) => {
    eventWithUserId('Study.Banner');
    eventWithUserId('App.school.gift');
    jump(`${AppConfig.htmlUrl}/pages/content/study-gift?id=${gifts[place]?.promotions_id}`);
  };
  // Mapped one to one from `gifts`, so that `open` finds the tapped gift under the same place.
  const pictures = gifts.map(({ promotions }) => promotions?.entrance_img_url);
  return <Slides label="学习有礼" pictures={pictures} height={80} seconds={4} hasDots={false} onPress={open} />;
}

export function BannerItems({ group }: { group: BannerGroup }) {
  const { jump } = useOpen();
  // A group without a list gives no pictures, and `Slides` then draws nothing.
  const list = group.list ?? [];
  return (
    <Slides
      label="专题"
      pictures={list.map(({ image }) => image)}
      height={394}
      onPress={(place) => jump(list[place]?.url)}
    />
  );
}

export function NewUserBanner() {
  const { jump } = useOpen();
  return (
    <Touch style={styles.newcomer} onPress={() => jump(buildSettings.courseNewcomerPage)}>
      <Icon name="gift" size={72} color={colors.warning} strokeWidth={1.6} />
      <View style={CommonStyles.flex}>
        <Text style={textStyles.title}>新人专享课</Text>
        <Text style={styles.offer}>入门好课免费试看，领券再减</Text>
      </View>
      <Icon name="chevron-right" color={colors.warning} />
    </Touch>
  );
}

/**
 * `overflow` is what clips the moving pictures to the rounded corners of `slides`.
 */
const styles = StyleSheet.create({
  slides: { alignSelf: 'center', marginTop: scaleSizeW(24), borderRadius: scaleSizeW(12), overflow: 'hidden' },
  dots: { bottom: scaleSizeW(12) },
  newcomer: {
    ...card,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(24),
    backgroundColor: colors.warningSoft,
  },
  offer: { ...textStyles.caption, color: colors.body },
});
