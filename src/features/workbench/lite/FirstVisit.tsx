/*
 * Runs the introduction of the lite workbench in order: guide video and loader on a user's first
 * visit, then the guide once the loader is over and the shop has goods. Marks in storage remember
 * what has been shown. A separate corner button replays the video and can be hidden for the rest
 * of the day.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { buildSettings } from '@/core/config';
import { getToday } from '@/core/format/date';
import { scaleSizeW } from '@/core/screen';
import { StorageUtil } from '@/core/storage';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { dropFullVideo } from '@/ui/video/fullVideo';
import { playVideo } from '@/ui/video/playVideo';
import { SaasGuideView, SaasLoaderView } from './intro';

const playGuide = () => playVideo(buildSettings.saasGuideVideo);

/** True only the first time that it is asked of a key. */
async function isFirstTime(key: string) {
  // Read before the mark is written; the other way round every call would answer false.
  const wasSeen = await StorageUtil.get(key);
  await StorageUtil.save(key, true);
  return !wasSeen;
}

/** The help of the lite workbench: video and loader once for each user, the guide once there are goods. */
export function FirstVisit({ hasGoods }: { hasGoods: boolean }) {
  // 'unknown' lasts until storage has answered, and 'over' means dismissed now or seen before. The
  // guide waits for 'over', so the two never overlap.
  const [loader, setLoader] = useState<'unknown' | 'shown' | 'over'>('unknown');
  const [showsGuide, setShowsGuide] = useState(false);
  const [showsIcon, setShowsIcon] = useState(false);

  // The video lies above all screens: it neither stays after this one has closed, nor begins then.
  const isOpen = useRef(false);
  // The ref lets the asynchronous start below see that the screen has closed while storage was
  // being read.
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      dropFullVideo(buildSettings.saasGuideVideo);
    };
  }, []);

  useAsyncEffect(async () => {
    // The user's id is part of the key, so another user on the same device gets the introduction
    // too.
    const isFirst = await isFirstTime(`${await SessionStore.getUserID()}SAASLoaderShow`);
    if (isFirst && isOpen.current) playGuide();
    setLoader(isFirst ? 'shown' : 'over');
    // The stored value is the day on which the button was last hidden, so it returns on the next
    // day.
    setShowsIcon((await StorageUtil.get('operateVideo')) !== getToday());
  }, []);

  useAsyncEffect(async () => {
    // `isFirstTime` has to stand last, as asking uses up the first time: asked before there are
    // goods, it would keep the guide from ever showing.
    if (loader === 'over' && hasGoods && (await isFirstTime('SAASGuideShow'))) setShowsGuide(true);
  }, [loader, hasGoods]);

  const hideIcon = () => {
    setShowsIcon(false);
    StorageUtil.save('operateVideo', getToday());
  };

  return (
    <>
      {showsIcon && (
        <View style={styles.corner}>
          <Touch style={styles.video} onPress={playGuide}>
            <Icon name="circle-play" size={48} color={colors.inverse} />
            <Text style={styles.text}>操作指南</Text>
          </Touch>
          <RemoveMark label="关闭操作指南" onPress={hideIcon} />
        </View>
      )}
      {loader === 'shown' && <SaasLoaderView dismissAction={() => setLoader('over')} />}
      {showsGuide && <SaasGuideView dismissAction={() => setShowsGuide(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', right: scaleSizeW(24), bottom: scaleSizeW(480) },
  video: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scaleSizeW(120),
    height: scaleSizeW(120),
    borderRadius: scaleSizeW(60),
    backgroundColor: colors.warning,
  },
  text: { color: colors.inverse, fontSize: scaleSizeW(22) },
});
