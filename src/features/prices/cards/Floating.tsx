/*
 * Lets a prompt fade in and out over a list and uses that for the survey's entry. The wish to be
 * shown and the presence in the tree are separate, so that the children outlive the wish until the
 * fade is over.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { glide, useMotion } from '@/ui/motion';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/** Fades in over the lower right corner of a list, and is gone once it has faded out. */
export function Floating({
  isShown,
  fadeIn = 300,
  children,
}: {
  isShown: boolean;
  fadeIn?: number;
  children: ReactNode;
}) {
  const opacity = useMotion(0);
  const [isThere, setIsThere] = useState(isShown);
  // Set while rendering, so the children are mounted before the effect starts the fade; the check
  // on `isThere` keeps this from looping.
  if (isShown && !isThere) setIsThere(true);
  useEffect(() => {
    if (!isThere) return;
    const fade = glide(opacity, Number(isShown), isShown ? fadeIn : 300, Easing.linear);
    // A fade that is cut short reports `finished` false and must not remove the children, since a
    // newer one has taken over.
    fade.start(({ finished }) => finished && setIsThere(isShown));
    // Stops the running fade when the wish changes or the component goes.
    return fade.stop;
  }, [isShown, isThere, fadeIn, opacity]);
  return isThere && <Animated.View style={[styles.corner, { opacity }]}>{children}</Animated.View>;
}

/** Leads to the survey about a search (`type` 1) or a style. */
export function FeedPrompt({ isShown, type, value }: { isShown: boolean; type: 1 | 2; value: number | string }) {
  const page = usePage();
  return (
    <Floating isShown={isShown} fadeIn={600}>
      <Touch style={styles.prompt} onPress={() => skipPage(page, 'FeedBack', { type, value })}>
        <Icon name="square-pen" size={30} color={colors.inverse} />
        <Text style={styles.text}>{type === 1 ? '对搜索结果满意吗？' : '对行情信息满意吗？'}</Text>
      </Touch>
    </Floating>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', right: scaleSizeW(44), bottom: scaleSizeW(200) },
  prompt: {
    ...row,
    gap: scaleSizeW(12),
    height: scaleSizeW(80),
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(40),
    backgroundColor: colors.text,
  },
  text: { color: colors.inverse, fontSize: scaleSizeW(26) },
});
