/*
 * Draws the shared pieces that lie over a stream: its buttons, the bar at the top, the notice and
 * the frame of the bottom panels. They keep no state and make no requests; content comes in
 * through props and presses go out through callbacks. Optional props decide which parts appear, so
 * a piece can be drawn before its data is there. Design sizes pass through `scaleSizeW`, while the
 * screen's insets are added as they are.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LiveRoom } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '@/ui/dialog/Overlay';
import { Icon, type IconName } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { Carousel } from '@/ui/tabs/Carousel';
import { colors, textStyles } from '@/ui/theme';
import { dark, darkText } from './dark';

/** A round button over the picture. */
export const RoundButton = ({
  label,
  icon,
  color = dark.pill,
  onPress,
}: {
  /**
   * The button shows only an icon, so this text is handed to `Touch` rather than drawn.
   */
  label: string;
  icon: IconName;
  /**
   * The half-transparent black of `dark.pill` when left out, which keeps the white icon readable
   * on a bright picture.
   */
  color?: string;
  onPress: () => void;
}) => (
  <Touch label={label} hitSlop={scaleSizeW(6)} style={[styles.round, { backgroundColor: color }]} onPress={onPress}>
    <Icon name={icon} size={38} color={colors.inverse} />
  </Touch>
);

/** An icon over its label, for the host's tools. */
export const Tool = ({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) => (
  <Touch style={styles.tool} onPress={onPress}>
    <View style={styles.toolIcon}>
      <Icon name={icon} size={46} color={colors.inverse} />
    </View>
    <Text style={styles.small}>{label}</Text>
  </Touch>
);

interface TopBarProps {
  /**
   * Without a room only the close button is drawn; the flexible gap before it still holds it at
   * the right edge.
   */
  room?: LiveRoom;
  /**
   * Compared with undefined, so a count of 0 is shown as 0人观看 and only an unknown one is hidden.
   */
  viewers?: number;
  /** Left out: there is nothing to follow. */
  onFollow?: () => void;
  onShop?: () => void;
  onClose: () => void;
}

/** The room's shop with its follow button, and the way out. */
export function TopBar({ room, viewers, onFollow, onShop, onClose }: TopBarProps) {
  // Applied as a margin, so the bar starts below the status bar or notch while the picture may
  // reach up behind it.
  const { top } = useInsets();
  return (
    <View style={[styles.bar, { marginTop: top }]}>
      {room && (
        <View style={styles.pill}>
          <Touch style={styles.shop} onPress={onShop}>
            <Avatar url={room.avatar} size={64} />
            <View style={styles.names}>
              <Text numberOfLines={1} style={styles.name}>
                {room.shop_name}
              </Text>
              {viewers !== undefined && <Text style={styles.count}>{viewers}人观看</Text>}
            </View>
          </Touch>
          {onFollow && (
            <Touch hitSlop={scaleSizeW(12)} style={styles.follow} onPress={onFollow}>
              <Text style={styles.small}>关注</Text>
            </Touch>
          )}
        </View>
      )}
      <View style={styles.gap} />
      <RoundButton label="关闭直播间" icon="x" onPress={onClose} />
    </View>
  );
}

/** The room's notice; one of more than `limit` characters runs. */
export function NoticePill({ text, limit }: { text?: string; limit: number }) {
  // Returns before the pill is drawn, as an empty text would leave a coloured strip. With a
  // `limit` of 20, a text of 20 characters stands still and one of 21 runs. Only the still one
  // gets side padding; the running one uses the pill's full width.
  if (!text) return null;
  return (
    <View style={[styles.notice, text.length <= limit && styles.still]}>
      {text.length > limit ? (
        <Carousel textList={[{ label: '1', value: text }]} textStyle={styles.small} />
      ) : (
        <Text style={styles.small}>{text}</Text>
      )}
    </View>
  );
}

interface RoomPanelProps {
  title?: string;
  /** In design units. */
  height: number;
  /**
   * Switches the ground and the title's colour; the children have to bring fitting colours
   * themselves.
   */
  isDark?: boolean;
  /** Lies over the upper edge; null for a face that isn't known. */
  avatar?: string | null;
  /**
   * Called by the close button and also handed to `Overlay`.
   */
  onClose: () => void;
  children: ReactNode;
}

/** A panel at the bottom of the room; it lies in the page, so screens open above it. */
export function RoomPanel({ title, height, isDark, avatar, onClose, children }: RoomPanelProps) {
  const { bottom } = useInsets();
  // The inset is added to the height and taken away again as padding, so the content keeps its
  // designed height on every phone. With a `height` of 452 and an inset of 34, the panel is the
  // scaled 452 plus 34 high, and the scaled 452 remains for the content, unless the limit of 88%
  // in `panel` cuts in.
  const look = {
    height: scaleSizeW(height) + bottom,
    paddingBottom: bottom,
    backgroundColor: isDark ? dark.ground : colors.page,
  };
  // The avatar is checked against undefined because null has to draw the ring too. The close
  // button comes after the children, so it lies above them and stays within reach.
  return (
    <Overlay style={styles.layer} onClose={onClose}>
      <View style={[styles.panel, look]}>
        {avatar !== undefined && (
          <View style={styles.ring}>
            <Avatar url={avatar} size={158} />
          </View>
        )}
        {title && <Text style={[styles.title, isDark && darkText.title]}>{title}</Text>}
        {children}
        <Touch label="关闭" style={styles.close} onPress={onClose}>
          <Icon name="x" color={colors.caption} />
        </Touch>
      </View>
    </Overlay>
  );
}

/**
 * `as const` keeps the values as literal types; as plain strings they wouldn't fit the style types
 * once spread.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * Round shapes have a radius of half their side, such as 72 and 36, so both change together. The
 * ring is 158 + 2 × 4 = 166 wide; half of that, 83, is its radius and its negative margin, which
 * puts its centre on the panel's upper edge. The panel sets no `overflow`, since hiding it would
 * cut off the ring's upper half. A `tool` takes a quarter of the width, so four fit in a row.
 */
const styles = StyleSheet.create({
  round: { ...centred, width: scaleSizeW(72), height: scaleSizeW(72), borderRadius: scaleSizeW(36) },
  tool: { width: '25%', alignItems: 'center', gap: scaleSizeW(12), paddingVertical: scaleSizeW(16) },
  toolIcon: {
    ...centred,
    width: scaleSizeW(96),
    height: scaleSizeW(96),
    borderRadius: scaleSizeW(48),
    backgroundColor: 'rgba(120,124,140,0.4)',
  },
  small: { ...darkText.value, fontSize: scaleSizeW(24) },
  bar: { flexDirection: 'row', alignItems: 'center', padding: scaleSizeW(24), paddingBottom: scaleSizeW(12) },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: scaleSizeW(6),
    borderRadius: scaleSizeW(40),
    backgroundColor: dark.pill,
  },
  shop: { flexDirection: 'row', alignItems: 'center' },
  names: { maxWidth: scaleSizeW(260), paddingLeft: scaleSizeW(12), paddingRight: scaleSizeW(20) },
  name: { ...darkText.value, fontSize: scaleSizeW(26), fontWeight: '600' },
  count: { ...darkText.caption, fontSize: scaleSizeW(20) },
  follow: {
    ...centred,
    width: scaleSizeW(92),
    height: scaleSizeW(56),
    marginRight: scaleSizeW(4),
    borderRadius: scaleSizeW(28),
    backgroundColor: colors.accent,
  },
  gap: { flex: 1 },
  notice: {
    ...centred,
    alignSelf: 'center',
    maxWidth: scaleSizeW(680),
    height: scaleSizeW(40),
    overflow: 'hidden',
    borderRadius: scaleSizeW(20),
    backgroundColor: 'rgba(214,106,0,0.8)',
  },
  still: { paddingHorizontal: scaleSizeW(20) },
  layer: { justifyContent: 'flex-end' },
  panel: { maxHeight: '88%', borderTopLeftRadius: scaleSizeW(40), borderTopRightRadius: scaleSizeW(40) },
  ring: {
    alignSelf: 'center',
    marginTop: scaleSizeW(-83),
    padding: scaleSizeW(4),
    borderRadius: scaleSizeW(83),
    backgroundColor: colors.card,
  },
  title: { ...textStyles.title, paddingVertical: scaleSizeW(30), textAlign: 'center' },
  close: {
    ...centred,
    position: 'absolute',
    top: scaleSizeW(12),
    right: scaleSizeW(12),
    width: scaleSizeW(80),
    height: scaleSizeW(80),
  },
});
