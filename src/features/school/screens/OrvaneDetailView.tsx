import { useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { OrvaneH5 } from '@/core/constants';
import { dealPreUrl } from '@/core/format/text';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { StorageUtil } from '@/core/storage';
import { ContentComments } from '@/features/community/shared/ContentCommentList';
import { getMerchantDetail } from '@/features/membership/api';
import { ShareButton } from '@/features/web/shared/ShareButton';
import { AlertView } from '@/ui/dialog/AlertView';
import { CustomImage } from '@/ui/image/CustomImage';
import { usePreview } from '@/ui/image/usePreview';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { ShareActionTeacher } from '@/ui/share/ShareActionTeacher';
import { ShotView } from '@/ui/share/ShotView';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { getOrvaneDetail, getOrvaneDetailShare } from '../api';
import { NoContent } from '../components/lists';
import { usePoster } from '../components/usePoster';
import { gateHeight, MemberGate } from '../library/MemberGate';
import { OrvaneLoadingView, useFresher } from '../library/OrvaneLoadingView';
import { gold, panel } from '../library/orvane';

/** The article with the user's membership, which decides how much of it is shown; neither comes without the other. */
async function getDetail(id: number | string) {
  const member = await getMerchantDetail();
  if (!isOk(member)) return member as Reply<never>;
  const article = await getOrvaneDetail({ id });
  if (!isOk(article) || !article.data?.length) return article as Reply<never>;
  return { ...article, data: { isMember: Boolean(member.data?.is_member), rows: article.data } };
}

const chanceKey = async () => `usernofreechance${await SessionStore.getUserID()}`;

/** An article of the members' library; others read its free part, up to the gate. */
export default function OrvaneDetailView({ route }: ScreenProps<'OrvaneDetailView'>) {
  const id = route.params?.id;
  const page = usePage();
  const [isUnlocked, setUnlocked] = useState(false);
  const [needvipshow, setNeedVipShow] = useState(false);
  const [showmask, setShowMask] = useState(false);
  const [closeAll, setCloseAll] = useState(false);
  const nothandlescroll = useRef(true);
  /** Where the pictures end; the comments go on below. */
  const articleEnd = useRef(Number.POSITIVE_INFINITY);
  const { fresher, updatefresher } = useFresher();
  const { showPreview, overlay } = usePreview();
  const poster = usePoster({ type: 5, id: Number(id) || 0, delay: 100 });

  const shareDetail = useRecord({
    ask: id ? () => getOrvaneDetailShare({ id }) : undefined,
    of: [id],
    isQuiet: true,
  }).data;
  const article = useRecord({
    ask: id ? () => getDetail(id) : undefined,
    of: [id],
    focus: true,
    onLoaded: ({ rows }) => {
      const hasHidden = rows.some(({ show }) => !show);
      nothandlescroll.current = !hasHidden;
      setNeedVipShow(hasHidden);
      setUnlocked(false);
    },
  });
  useEffect(() => {
    const timer = setTimeout(() => setNeedVipShow(false), 3000);
    return () => clearTimeout(timer);
  }, []);

  const rows = article.data?.rows ?? [];
  const isvip = article.data?.isMember || isUnlocked;
  const shown = isvip ? rows : rows.filter(({ show }) => show);
  const isGated = shown.length < rows.length;

  const handleScroll = async ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement } = nativeEvent;
    // One point is added, since offsets come rounded.
    const isAtEnd = contentOffset.y + layoutMeasurement.height >= articleEnd.current - 1;
    if (nothandlescroll.current || isvip || !isAtEnd) return;
    nothandlescroll.current = true;
    if (!(await StorageUtil.get(await chanceKey()))) setShowMask(true);
  };
  const answerGift = async (isAccepted: boolean) => {
    setShowMask(false);
    if (isAccepted) setUnlocked(true);
    else closePage(page);
    await StorageUtil.save(await chanceKey(), true);
  };
  const previewImage = (place: number) => {
    showPreview(
      shown.map(({ image }) => dealPreUrl(image)),
      place,
    );
    setCloseAll(true);
  };

  return (
    <PageFrame title={rows[0]?.title} rightView={id ? <ShareButton onPress={poster.share} /> : undefined}>
      <RecordView record={article} empty={<NoContent />}>
        <ShotView style={CommonStyles.flex}>
          <ScrollView
            bounces={false}
            showsVerticalScrollIndicator={false}
            scrollEventThrottle={100}
            contentContainerStyle={styles.body}
            onScroll={handleScroll}
          >
            <View
              style={isGated && styles.gated}
              onLayout={({ nativeEvent: { layout } }) => {
                articleEnd.current = layout.y + layout.height;
              }}
            >
              {[...shown.entries()].map(([place, { image }]) => (
                <Touch key={`${place} ${image}`} label={`第${place + 1}页`} onPress={() => previewImage(place)}>
                  <CustomImage src={dealPreUrl(image)} params="?x-oss-process=style/preview-img" />
                </Touch>
              ))}
              {isGated && <MemberGate />}
            </View>
            <ContentComments
              goodsId={id}
              content_type={2}
              showOrigin
              closeAll={closeAll}
              onChangeCloseAll={() => setCloseAll(false)}
            />
          </ScrollView>
          {!isvip && needvipshow && <Text style={styles.tip}>本文含会员专享内容，开通会员可读全文</Text>}
        </ShotView>
      </RecordView>
      {overlay}
      {fresher && article.hasLoaded && rows.length > 0 && <OrvaneLoadingView dismissAction={updatefresher} />}
      <ShareActionTeacher
        {...poster.sheet}
        shareUrl={OrvaneH5 + id}
        shareItem={{ title: shareDetail?.title, introduction: shareDetail?.sub_title, icon: shareDetail?.main_photo }}
      />
      <AlertView
        visible={showmask}
        title="幸运礼"
        message="恭喜你被幸运砸中，限时免费解锁本篇文章"
        cancel={{ text: '放弃权益 ', onPress: () => answerGift(false) }}
        confirm={{ text: '立即解锁', onPress: () => answerGift(true) }}
      />
      {poster.isSaving && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  body: { gap: scaleSizeW(24), paddingBottom: scaleSizeW(80) },
  gated: { minHeight: gateHeight },
  tip: {
    position: 'absolute',
    top: scaleSizeW(40),
    left: scaleSizeW(82),
    width: scaleSizeW(586),
    borderRadius: scaleSizeW(29),
    overflow: 'hidden',
    backgroundColor: panel,
    color: gold,
    fontSize: scaleSizeW(24),
    lineHeight: scaleSizeW(58),
    textAlign: 'center',
  },
});
