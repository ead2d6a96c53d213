/*
 * Draws an icon with a count that can be pressed, and builds the like button on top of it.
 * LikeButton derives label, icon, colour and text from the liked object and leaves the drawing to
 * CountButton. Neither keeps state, so the look changes only when the caller passes new values
 * after a press.
 */
import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { shortCount } from '../rules';

interface CountButtonProps {
  label: string;
  icon: IconName;
  text: string;
  isOn?: boolean;
  /** The text stands below the icon. */
  isStacked?: boolean;
  onPress: () => void;
}

/**
 * The isOn flag switches the icon's outline, its fill and the text colour together, while
 * isStacked changes the direction and enlarges the icon from 34 to 40.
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

/**
 * Callers pass on only the layout flag and the press handler; the remaining button props are
 * worked out from `of`.
 */
interface LikeButtonProps extends Pick<CountButtonProps, 'isStacked' | 'onPress'> {
  /**
   * The flag may be a number or a boolean, so it is only tested for truth: 0, false and undefined
   * all mean not liked.
   */
  of: { is_user_like?: number | boolean; like_count?: number };
  /** What is liked, for those who can't see it. */
  what?: string;
  /** The count in full, however large. */
  isPlain?: boolean;
}

export const LikeButton = ({ of, what = '', isPlain, ...props }: LikeButtonProps) => (
  <CountButton
    {...props}
    label={`${of.is_user_like ? '取消点赞' : '点赞'}${what}`}
    icon="thumbs-up"
    isOn={Boolean(of.is_user_like)}
    text={isPlain ? String(of.like_count ?? 0) : shortCount(of.like_count)}
  />
);

const styles = StyleSheet.create({
  count: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  stacked: { flexDirection: 'column', gap: 0, minWidth: scaleSizeW(64) },
  countText: { color: colors.body, fontSize: scaleSizeW(24) },
  on: { color: colors.danger },
});
