/*
 * Shows newcomers a guide in two steps and remembers who has seen it. The hook reads and writes
 * the stored mark, while the view only knows its current step and calls `dismissAction` at the
 * end. The view stores nothing itself, so the guide counts as seen only if the caller's action
 * leads to `updatefresher`.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { scaleSizeW } from '@/core/screen';
import { StorageUtil } from '@/core/storage';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { Overlay } from '@/ui/dialog/Overlay';
import { Icon } from '@/ui/Icon';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

const guideKey = 'orvanenotrefresher';

/** `fresher` until this user has been through the guide on this phone. */
export function useFresher() {
  // False until the storage has answered, so the guide doesn't flash up for a user who has already
  // seen it.
  const [fresher, setFresher] = useState(false);
  useAsyncEffect(async () => {
    // One record under this key holds a mark for each user id: after user 42 has finished, "42" is
    // true, and another user on the same phone still gets the guide.
    const seen = await StorageUtil.get<Record<string, boolean>>(guideKey);
    setFresher(!seen?.[String(await SessionStore.getUserID())]);
  }, []);
  const updatefresher = async () => {
    // The state changes before the storage is written, so the guide can go away without waiting
    // for it.
    setFresher(false);
    await StorageUtil.update(guideKey, { [String(await SessionStore.getUserID())]: true });
  };
  return { fresher, updatefresher };
}

/** Shows in two steps how an article's pictures are enlarged. */
export function OrvaneLoadingView({ dismissAction }: { dismissAction: () => void }) {
  const [isFirst, setFirst] = useState(true);
  // The first tap leads to the second step and the next one closes. `onClose` of the overlay skips
  // this and dismisses from either step.
  const pressAction = () => (isFirst ? setFirst(false) : dismissAction());
  // The touch area fills the overlay, so a tap beside the card counts as well, and the button
  // needs no handler.
  return (
    <Overlay isFirm style={styles.dim} onClose={dismissAction}>
      <Touch style={[CommonStyles.flex, CommonStyles.txt_center]} onPress={pressAction}>
        <View style={styles.card}>
          <Text style={styles.title}>{isFirst ? '点击可查看大图' : '双指可放大图片'}</Text>
          <Text style={textStyles.caption}>图片可点击放大，更详细的查看图文内容</Text>
          <View style={styles.picture}>
            <Icon name={isFirst ? 'image' : 'maximize'} size={200} color={colors.accent} strokeWidth={1} />
          </View>
          <View style={styles.dots}>
            <View style={[styles.dot, isFirst && styles.current]} />
            <View style={[styles.dot, !isFirst && styles.current]} />
          </View>
          <Text style={styles.button}>{isFirst ? '下一步' : '我知道了'}</Text>
        </View>
      </Touch>
    </Overlay>
  );
}

/**
 * `current` comes after `dot` in the style array, so its width of 24 and its colour win over the
 * 16 and the hint colour.
 */
const styles = StyleSheet.create({
  dim: { backgroundColor: 'rgba(0,0,0,0.5)' },
  card: {
    alignItems: 'center',
    gap: scaleSizeW(20),
    padding: scaleSizeW(40),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  title: { ...textStyles.title, fontSize: scaleSizeW(36) },
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scaleSizeW(540),
    height: scaleSizeW(400),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.accentSoft,
  },
  dots: { flexDirection: 'row', gap: scaleSizeW(8) },
  dot: { width: scaleSizeW(16), height: scaleSizeW(8), borderRadius: scaleSizeW(4), backgroundColor: colors.hint },
  current: { width: scaleSizeW(24), backgroundColor: colors.accent },
  button: {
    width: scaleSizeW(266),
    borderRadius: scaleSizeW(34),
    overflow: 'hidden',
    backgroundColor: colors.accent,
    color: colors.inverse,
    fontSize: scaleSizeW(28),
    lineHeight: scaleSizeW(68),
    textAlign: 'center',
  },
});
