/*
 * Shows a post's vote options and, once the user has voted, each option's count, percentage and
 * bar. VoteBox computes the total and the shares from the post at every render and keeps no state,
 * so a new vote shows only when the caller passes an updated post. The onVote prop separates the
 * interactive box, with all options and climbing bars, from the short preview with still bars.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { glide, useMotion } from '@/ui/motion';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { CommunityPost, VoteOption } from '../types';

interface VoteBoxProps {
  post: CommunityPost;
  /** Without it the box only shows, and only its first three options. */
  onVote?: (option: VoteOption) => void;
}

/** The options of a vote; their counts show once the user has voted. */
export function VoteBox({ post, onVote }: VoteBoxProps) {
  // A post without options renders nothing, so callers need not check for a vote first.
  const options = post.vote_list ?? [];
  if (options.length === 0) return null;
  const hasVoted = Boolean(post.is_user_vote);
  // Sums over all options, including those the preview cuts off, so the shares are the same in
  // both forms. A missing count adds 0.
  const total = options.reduce((sum, { vote_count }) => sum + (vote_count ?? 0), 0);
  const shown = onVote ? options : options.slice(0, 3);
  return (
    <View style={styles.box}>
      {shown.map((option) => {
        // Also requires hasVoted, so a leftover user_vote_id alone marks nothing.
        const isChosen = hasVoted && option.id === post.user_vote_id;
        // Avoids dividing by zero when nobody has voted. With 3 of 12 votes the share is 0.25,
        // which gives a bar of a quarter width and "25%". Each percentage is rounded on its own,
        // so three equal options show 33% each and don't add up to 100.
        const share = total ? (option.vote_count ?? 0) / total : 0;
        const text = [styles.text, isChosen && styles.chosenText];
        // The bar comes first in the row, so the name and the numbers are drawn over it.
        const row = (
          <View key={option.id} style={[styles.option, isChosen && styles.chosen]}>
            {hasVoted && <ProgressBar percent={share} isChosen={isChosen} climbs={Boolean(onVote)} />}
            <View style={styles.name}>
              <Text numberOfLines={1} style={[text, styles.cut]}>
                #{option.vote_name}
              </Text>
              {isChosen && <Icon name="circle-check" size={28} color={colors.accent} />}
            </View>
            {hasVoted && <Text style={text}>{option.vote_count ?? 0}票</Text>}
            {hasVoted && <Text style={[text, styles.percent]}>{Math.round(share * 100)}%</Text>}
          </View>
        );
        // The preview has no touch target of its own for an option. The key is set on both the row
        // and the Touch, because either can be the outermost element of the list.
        if (!onVote) return row;
        return (
          <Touch key={option.id} disabled={hasVoted} onPress={() => onVote(option)}>
            {row}
          </Touch>
        );
      })}
      {shown.length < options.length && (
        <View style={[styles.option, styles.all]}>
          <Text style={styles.text}>查看全部选项</Text>
          <Icon name="chevron-right" size={28} color={colors.caption} />
        </View>
      )}
      <View style={styles.foot}>
        <Text style={styles.small}>{total}人参与投票</Text>
        <Text style={styles.small}>单选</Text>
      </View>
    </View>
  );
}

/**
 * Fills the option's box and is scaled horizontally from its left edge, so a share between 0 and 1
 * serves directly as the scale.
 */
function ProgressBar({ percent, isChosen, climbs }: { percent: number; isChosen: boolean; climbs: boolean }) {
  const progress = useMotion(0);
  // Glides from the current value to the new share, so a changed percent continues from where the
  // bar stands. The cleanup stops the running climb before the next one starts and on unmount.
  useEffect(() => {
    if (!climbs) return;
    const climb = glide(progress, percent, 200);
    climb.start();
    return () => climb.stop();
  }, [climbs, percent, progress]);
  // A still bar ignores the motion value, which stays at 0 when the effect returns early.
  const scaleX = climbs ? progress : percent;
  return <Animated.View style={[styles.fill, isChosen && styles.chosenFill, { transform: [{ scaleX }] }]} />;
}

const styles = StyleSheet.create({
  box: { gap: scaleSizeW(20), padding: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: '#F8F8FA' },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 46,
    paddingHorizontal: scaleSizeW(22),
    borderWidth: 0.5,
    borderColor: '#CBCBCB',
    borderRadius: scaleSizeW(8),
    backgroundColor: colors.card,
    overflow: 'hidden',
  },
  chosen: { borderColor: colors.accent },
  fill: { ...StyleSheet.absoluteFill, transformOrigin: 'left', backgroundColor: 'rgba(107,107,107,0.11)' },
  chosenFill: { backgroundColor: 'rgba(203,220,254,0.48)' },
  name: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(10), marginRight: scaleSizeW(16) },
  cut: { flexShrink: 1 },
  text: { color: colors.body, fontSize: scaleSizeW(26) },
  chosenText: { color: '#0077DA' },
  percent: { width: scaleSizeW(80), textAlign: 'right' },
  all: { justifyContent: 'center' },
  foot: { flexDirection: 'row', justifyContent: 'space-between' },
  small: { color: colors.caption, fontSize: scaleSizeW(22) },
});
