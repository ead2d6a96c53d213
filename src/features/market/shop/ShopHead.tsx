/*
 * Draws what stands above the tabs of a shop's home: slides, identity, edit buttons and the latest
 * good reviews. It fetches nothing: the shop must be there, while the profile and the reviews may
 * come later or not at all, and their parts then stay out or show a fallback. Slides puts the
 * store's video before its photos, and VideoSlide picks the way of playing by platform. Taps lead
 * to other pages through skipPage.
 */
import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { commaList } from '@/core/format/text';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Page } from '@/core/request/endpoint';
import { isIOS, scaleSizeW } from '@/core/screen';
import { UserGradeContent, UserGradeContentNew } from '@/features/shopCard/shared/UserGradeContent';
import type { PhysicalStoreInfo, ShopProfile, ShopReview } from '@/features/shopSettings/types';
import { Icon } from '@/ui/Icon';
import { ImagePre, ImagePre2 } from '@/ui/image/ImagePre';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { MainButton } from '@/ui/MainButton';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { playVideo } from '@/ui/video/playVideo';
import { frameOf } from '@/ui/video/source';
import { Video } from '@/ui/video/Video';
import type { ShopDetail } from '../api';

/**
 * Only `shop` is needed to draw the head; `profile` adds the slides and the introduction.
 */
interface ShopHeadProps {
  shop: ShopDetail;
  profile?: ShopProfile;
  /** The latest favourable ones. */
  reviews?: Page<ShopReview>;
  /**
   * Turns the avatar into a button to the settings; for others it is disabled and has no label.
   */
  isOwn: boolean;
  /**
   * Undefined counts as no, so the edit buttons stay away while the caller doesn't know yet who is
   * looking.
   */
  canEdit?: boolean;
  /**
   * When false, no slides are drawn even if the store has photos.
   */
  hasSlides: boolean;
}

/**
 * Decides `boolBlack` of the grade badges, both for this shop and for the author of each review.
 */
const isFeatured = (shopId?: number) => shopId === buildSettings.featuredShopId;

/** The top of a shop's home: its photos, who it is, and what others say of it. */
export function ShopHead({ shop, profile, reviews, isOwn, canEdit, hasSlides }: ShopHeadProps) {
  const page = usePage();
  const shopId = shop.id;
  const introduction = profile?.user?.introduction;
  // The note under the reviews uses `total`, not the number of rows: a total of 12 with two rows
  // reads "12条好评", while 0 or no answer reads "暂无好评". A review shows its own text first, then its
  // labels joined, then a stock sentence, so that no row is left blank.
  return (
    <View style={styles.head}>
      {hasSlides && <Slides store={profile?.physical_store} />}
      <View style={styles.block}>
        <View style={styles.row}>
          <Touch label={isOwn ? '设置' : undefined} disabled={!isOwn} onPress={() => skipPage(page, 'Setting')}>
            <ImagePre url={shop.avatar} style={styles.avatar} />
          </Touch>
          <View style={styles.names}>
            <Text numberOfLines={1} style={styles.name}>
              {shop.name}
            </Text>
            <Touch label="店铺等级" style={styles.level} onPress={() => skipPage(page, 'LevelDescription')}>
              <UserGradeContent num={shop.goods_num} boolBlack={isFeatured(shopId)} width={158} height={40} />
            </Touch>
          </View>
        </View>
        {Boolean(introduction) && <Text style={styles.text}>{introduction}</Text>}
        {Boolean(shop.category?.length) && (
          <View style={styles.tags}>
            {shop.category.map(({ id, name }) => (
              <Tag key={id} tone="grey" text={name} />
            ))}
          </View>
        )}
        {canEdit && (
          <View style={styles.row}>
            <MainButton
              isSmall
              kind="outlined"
              title="编辑店铺"
              onPress={() => skipPage(page, 'ShopEditPage', { shopId })}
            />
            <MainButton
              isSmall
              kind="outlined"
              title="店铺设置"
              onPress={() => skipPage(page, 'ShopMainSettingPage')}
            />
          </View>
        )}
      </View>
      <View style={styles.block}>
        <SectionTitle
          title="同行点评"
          note={reviews?.total ? `${reviews.total}条好评` : '暂无好评'}
          more="查看全部"
          onMore={() => skipPage(page, 'reviewRecordList', { shopId })}
        />
        {reviews?.data?.map(({ id, shop: author, content, label, ware_count }) => (
          <View key={id} style={styles.review}>
            <View style={styles.tags}>
              <ImagePre url={author?.avatar} style={styles.small} />
              <Text numberOfLines={1} style={styles.author}>
                {author?.name}
              </Text>
              <UserGradeContentNew num={ware_count ?? 0} boolBlack={isFeatured(author?.id)} />
            </View>
            <Text numberOfLines={2} style={styles.text}>
              {content || label?.join('，') || '觉得这家店很靠谱'}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * One size for the swiper, the photos, the video and its still, so that the slides line up. It has
 * to be declared before `styles`, which spreads it while the module loads.
 */
const slide = { width: scaleSizeW(750), height: scaleSizeW(562) };

/**
 * The video, if there is one, goes first: a video and two photos make three slides. A store with
 * neither draws nothing.
 */
function Slides({ store }: { store?: PhysicalStoreInfo | null }) {
  const video = store?.video_url;
  // `image` holds several addresses in one text, separated by commas; each becomes a slide with
  // its address as the key.
  const slides = commaList(store?.image).map((url) => (
    <ImagePre2 key={url} url={url} resizeMode="cover" style={slide} />
  ));
  const all = video ? [<VideoSlide key={video} url={video} />, ...slides] : slides;
  // The comparison gives false for an empty list, which React skips; a bare length would give 0,
  // which React Native would try to draw outside a Text.
  return all.length > 0 && <SwiperView {...slide}>{all}</SwiperView>;
}

/**
 * On iOS the slide is a still frame with a play icon, and playVideo starts only on a tap.
 * Elsewhere the video plays by itself within the slide, looped and at volume 0.
 */
const VideoSlide = ({ url }: { url: string }) =>
  isIOS() ? (
    <Touch label="播放视频" style={styles.still} onPress={() => playVideo(url)}>
      <RemoteImage url={frameOf(url)} style={StyleSheet.absoluteFill} />
      <Icon name="play" size={96} color={colors.inverse} fill={colors.inverse} />
    </Touch>
  ) : (
    <Video
      autoOnPress
      hideControl
      autoPlay
      loop
      notBg
      url={url}
      resizeMode="cover"
      volume={0}
      lockRatio={2}
      styleData={slide}
    />
  );

/**
 * `small` has a radius of half its side, 20 of 40, which makes the reviewers' avatars round; the
 * shop's own, 20 of 112, only gets soft corners.
 */
const styles = StyleSheet.create({
  head: { backgroundColor: colors.page },
  still: { ...slide, alignItems: 'center', justifyContent: 'center' },
  block: { gap: scaleSizeW(18), marginBottom: scaleSizeW(16), padding: scaleSizeW(28), backgroundColor: colors.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  avatar: { width: scaleSizeW(112), height: scaleSizeW(112), borderRadius: scaleSizeW(20) },
  names: { flex: 1, gap: scaleSizeW(10) },
  name: { ...textStyles.title, fontSize: scaleSizeW(36) },
  level: { alignSelf: 'flex-start' },
  text: { ...textStyles.label, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(38) },
  tags: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: scaleSizeW(12) },
  review: { gap: scaleSizeW(8) },
  small: { width: scaleSizeW(40), height: scaleSizeW(40), borderRadius: scaleSizeW(20) },
  author: { ...textStyles.caption, flexShrink: 1 },
});
