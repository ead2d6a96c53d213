/*
 * Draws one tappable row for a list: a picture with a count badge on its corner, then a name and
 * time with an optional caption below. The row keeps no state; the caller passes texts ready to
 * show and handles the tap. Sign builds an icon on a coloured ground, which can serve as the
 * picture.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { CountBadge } from '@/ui/text/CountBadge';
import { colors, textStyles } from '@/ui/theme';

interface MessageRowProps {
  picture: ReactNode;
  /** The unread count, as it is shown. */
  badge: string;
  name?: string;
  /**
   * Left undefined, the caption isn't rendered at all; an empty string still gives an empty line,
   * since the test is for undefined.
   */
  text?: string;
  time?: string;
  onPress: () => void;
}

/** A chat or a kind of message, with its unread count and its latest words. */
export const MessageRow = ({ picture, badge, name, text, time, onPress }: MessageRowProps) => (
  <Touch style={styles.row} onPress={onPress}>
    <View>
      {picture}
      <CountBadge text={badge} style={styles.badge} />
    </View>
    <View style={styles.texts}>
      <View style={layout.row}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.time}>{time}</Text>
      </View>
      {text !== undefined && (
        <Text numberOfLines={1} style={textStyles.caption}>
          {text}
        </Text>
      )}
    </View>
  </Touch>
);

export const Sign = ({ icon, color }: { icon: IconName; color: string }) => (
  <View style={[styles.sign, { backgroundColor: color }]}>
    <Icon name={icon} size={48} color={colors.inverse} />
  </View>
);

/**
 * The fixed height of the texts keeps rows alike with or without a caption, and their border
 * begins beside the picture, not under it. The badge overhangs by negative offsets and takes no
 * room.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(24),
    paddingLeft: scaleSizeW(32),
    backgroundColor: colors.card,
  },
  badge: { position: 'absolute', top: scaleSizeW(-10), right: scaleSizeW(-12) },
  texts: {
    flex: 1,
    justifyContent: 'center',
    gap: scaleSizeW(8),
    height: scaleSizeW(140),
    paddingRight: scaleSizeW(32),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  name: { flex: 1, color: colors.text, fontSize: scaleSizeW(30), fontWeight: '500' },
  time: { color: colors.caption, fontSize: scaleSizeW(22) },
  sign: { padding: scaleSizeW(22), borderRadius: scaleSizeW(20) },
});
