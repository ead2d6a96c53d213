/*
 * Draws a room as a card with cover, title, status tag and one note, and reports a tap to its
 * parent. Whether the room is on air decides the tag and the note together; any other status is
 * drawn as announced, so the caller has to pass suitable rooms.
 */
import { StyleSheet, Text, View } from 'react-native';
import { liveStatus } from '@/core/codes/live';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { LiveRoom } from '../types';

interface LiveItem2Props {
  item: LiveRoom;
  /** 1: in a strip that scrolls sideways; else as wide as its list. */
  type?: 1;
  /**
   * Gets no argument, so the caller binds the room itself.
   */
  onTapItem: () => void;
}

/** The card of a public room that is on air or announced. */
export function LiveItem2({ item, type, onTapItem }: LiveItem2Props) {
  const isOnAir = item.broad_status === liveStatus.onAir;
  // The note is the shop's name on air, else the start time without its first five characters:
  // "2024-05-01 20:00" becomes "05-01 20:00".
  return (
    <Touch style={[styles.card, type === 1 && styles.narrow]} onPress={onTapItem}>
      <ImagePre url={item.broad_url} style={styles.cover} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {item.desc}
        </Text>
        <View style={styles.line}>
          <Tag tone={isOnAir ? 'danger' : 'accent'} text={isOnAir ? '直播中' : '预告中'} />
          <Text numberOfLines={1} style={styles.note}>
            {isOnAir ? item.shop_name : item.broad_start_time?.slice(5)}
          </Text>
        </View>
      </View>
    </Touch>
  );
}

/**
 * A strip that scrolls sideways gives its children no width to fill, hence the fixed one in
 * `narrow`; `flex: 1` on the texts and the note lets long ones be cut within the card.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: scaleSizeW(16),
    padding: scaleSizeW(16),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.field,
  },
  narrow: { width: scaleSizeW(420) },
  cover: { width: scaleSizeW(104), height: scaleSizeW(104), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, justifyContent: 'space-evenly' },
  title: { ...textStyles.value, fontSize: scaleSizeW(26), fontWeight: '600' },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(10) },
  note: { ...textStyles.caption, flex: 1, fontSize: scaleSizeW(22) },
});
