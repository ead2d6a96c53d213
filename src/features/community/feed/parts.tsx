/*
 * Gathers the small pieces that a post is assembled from: count and like buttons, the author row
 * and the zone chip, all drawing on one stylesheet. Most take their data as props and only display
 * it. ZoneChip alone acts by itself, reporting the tap and navigating, whereas the buttons leave
 * the effect of a press to their caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { Icon, type IconName } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getUserOtherAction } from '../api';
import { shortCount } from '../rules';
import type { CommunityPost } from '../types';

/**
 * Takes text that is ready to show, so shortening or formatting a number is up to whoever renders
 * the button.
 */
interface CountButtonProps {
  /**
   * Handed to Touch rather than drawn, so the visible text may be a bare number while the label
   * names the action.
   */
  label: string;
  icon: IconName;
  text: string;
  /**
   * Left out, it counts as off: body colour and no fill.
   */
  isOn?: boolean;
  /** The text stands below the icon. */
  isStacked?: boolean;
  onPress: () => void;
}

/**
 * Without isStacked the text stands beside the icon. The stacked style comes second in the array,
 * so its column direction, zero gap and minimum width override the row style.
 */
export const CountButton = ({ label, icon, text, isOn, isStacked, onPress }: CountButtonProps) => (
  <Touch label={label} hitSlop={scaleSizeW(18)} style={[styles.count, isStacked && styles.stacked]} onPress={onPress}>
    <Icon
      name={icon}
      size={isStacked ? 40 : 34}
      color={isOn ? colors.danger : colors.body}
      fill={isOn ? colors.dangerSoft : 'none'}
      strokeWidth={1.7}
    />
    <Text style={[styles.countText, isOn && styles.on]}>{text}</Text>
  </Touch>
);

interface LikeButtonProps extends Pick<CountButtonProps, 'isStacked' | 'onPress'> {
  /**
   * Only the two fields that are read are required by type, so any object that can be liked fits.
   * A missing count shows as 0 in the plain form.
   */
  of: { is_user_like?: number | boolean; like_count?: number };
  /** What is liked, for those who can't see it. */
  what?: string;
  /** The count in full, however large. */
  isPlain?: boolean;
}

/**
 * The remaining props are spread first, so the derived label, icon, state and text win over
 * anything of the same name. For a liked object the label names the opposite action, because a
 * press would take the like back.
 */
export const LikeButton = ({ of, what = '', isPlain, ...props }: LikeButtonProps) => (
  <CountButton
    {...props}
    label={`${of.is_user_like ? '取消点赞' : '点赞'}${what}`}
    icon="thumbs-up"
    isOn={Boolean(of.is_user_like)}
    text={isPlain ? String(of.like_count ?? 0) : shortCount(of.like_count)}
  />
);

/** Picture and name of a post's author, with the time. */
export const Author = ({ post, children }: { post: CommunityPost; children?: ReactNode }) => (
  <View style={styles.author}>
    <Avatar url={post.users?.avatar} size={72} />
    <View style={styles.names}>
      <Text numberOfLines={1} style={styles.name}>
        {post.users?.nickname || '-'}
      </Text>
      <Text style={styles.time}>{post.created_date}</Text>
    </View>
    {children}
  </View>
);

/** The zone of a post; a tap enters it. */
export function ZoneChip({ post, disabled }: { post: CommunityPost; disabled?: boolean }) {
  const page = usePage();
  const { category_id } = post;
  // Runs inside OnceTap, so the report and the navigation are guarded as one step.
  const enter = () => {
    // The result is dropped on purpose of flow: the page opens without waiting for it. The call
    // precedes the check below, so a post without a zone is reported as well.
    dataOf(getUserOtherAction({ type: 12, category_id }));
    // A missing or zero category_id opens nothing, though the chip still shows a name or '-'.
    if (category_id) openPage(page, 'Community', { id: category_id });
  };
  // The chip stays in place when disabled, and its style does not change. Long names are cut at
  // the maximum width set in the styles.
  return (
    <Touch disabled={disabled} hitSlop={scaleSizeW(16)} style={styles.zone} onPress={() => OnceTap(enter)}>
      <Icon name="hash" size={24} color={zoneBlue} strokeWidth={2.4} />
      <Text numberOfLines={1} style={styles.zoneName}>
        {post.category_name || post.category?.name || '-'}
      </Text>
    </Touch>
  );
}

/**
 * Declared before the stylesheet because StyleSheet.create reads it at load time; moving it below
 * would throw.
 */
const zoneBlue = '#2F5497';

/**
 * Shared by all components here, so changing an entry can affect more than one of them: `count`
 * and `countText`, for instance, shape like buttons as well as plain count buttons.
 */
const styles = StyleSheet.create({
  count: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  stacked: { flexDirection: 'column', gap: 0, minWidth: scaleSizeW(64) },
  countText: { color: colors.body, fontSize: scaleSizeW(24) },
  on: { color: colors.danger },
  author: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  names: { flex: 1, gap: scaleSizeW(2) },
  name: { ...textStyles.value, fontWeight: '600' },
  time: { color: colors.caption, fontSize: scaleSizeW(22) },
  zone: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: scaleSizeW(4),
    height: scaleSizeW(48),
    paddingHorizontal: scaleSizeW(16),
    borderRadius: scaleSizeW(24),
    backgroundColor: '#EEF3FB',
  },
  zoneName: { maxWidth: scaleSizeW(172), color: zoneBlue, fontSize: scaleSizeW(22), fontWeight: 'bold' },
});
