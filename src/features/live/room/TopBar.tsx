/*
 * Draws the top row of a room from whatever is known so far. With `onClose` alone it is just a way
 * out, as RoomWait uses it; a room adds the shop, and the viewer count and follow button each
 * appear when their prop is given. It keeps no state and passes each tap to its caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { LiveRoom } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { Avatar } from '@/ui/image/Avatar';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { RoundButton } from './buttons';
import { dark, darkText } from './dark';

interface TopBarProps {
  /**
   * Missing while the room hasn't loaded; the whole pill is then left out.
   */
  room?: LiveRoom;
  /**
   * Only undefined hides the line, so a count of 0 is shown.
   */
  viewers?: number;
  /** Left out when there is nothing to follow. */
  onFollow?: () => void;
  /**
   * Without it the shop looks the same but a tap does nothing, as in RoomLayer before the user has
   * joined.
   */
  onShop?: () => void;
  onClose: () => void;
}

/** The room's shop with its follow button, and the way out. */
export function TopBar({ room, viewers, onFollow, onShop, onClose }: TopBarProps) {
  // Differs between devices, so it is applied at drawing time; it keeps the bar clear of the
  // status bar.
  const { top } = useInsets();
  // The empty `gap` view takes the free width and so holds the close button at the right edge,
  // with or without the pill.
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

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * `names` is capped at 260, and the shop's name is cut to one line, so a long one can't push the
 * close button out.
 */
const styles = StyleSheet.create({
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
  count: { ...darkText.caption, fontSize: scaleSizeW(22) },
  follow: {
    ...centred,
    width: scaleSizeW(92),
    height: scaleSizeW(56),
    marginRight: scaleSizeW(4),
    borderRadius: scaleSizeW(28),
    backgroundColor: colors.accent,
  },
  gap: { flex: 1 },
});
