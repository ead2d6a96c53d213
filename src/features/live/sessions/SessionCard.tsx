/*
 * Draws one session as a card: the cover with a status badge, the introduction, a note and a time.
 * The colour and text of the badge and the time line are derived from the same `LiveRoom` by the
 * helpers in `./status`, so the card keeps no state. The caller decides whether the head can be
 * pressed and what follows it, such as a row of buttons.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LiveRoom } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { OnAirBars } from '@/ui/video/OnAirBars';
import { statueColor, statueName, timeStatus } from './status';

interface SessionCardProps {
  item: LiveRoom;
  /** A third line of text. */
  note: string;
  /** Stands at the end of the texts. */
  mark?: ReactNode;
  /**
   * Applies to the head alone; `children` lie outside it, so pressing a button there doesn't also
   * press the session.
   */
  onPress?: () => void;
  /** Stand below the session. */
  children?: ReactNode;
}

/** A session in a list: cover with its status, introduction and time. */
export function SessionCard({ item, note, mark, onPress, children }: SessionCardProps) {
  // Without a handler the head is a plain `View`, which gives no feedback to a press. The spread
  // below follows the same condition, so `onPress` reaches a `Touch` and not a `View`.
  const Head = onPress ? Touch : View;
  return (
    <View testID={`session ${item.id}`} style={styles.card}>
      <Head style={styles.head} {...(onPress && { onPress })}>
        <View style={styles.cover}>
          <ImagePre key={item.broad_url} url={item.broad_url} style={styles.cover} />
          <View style={[styles.badge, { backgroundColor: statueColor(item) }]}>
            {item.broad_status === liveStatus.onAir && <OnAirBars size={18} color={colors.inverse} />}
            <Text style={styles.status}>{statueName(item)}</Text>
          </View>
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {item.desc}
          </Text>
          <Text numberOfLines={1} style={textStyles.caption}>
            {note}
          </Text>
          <Text numberOfLines={1} style={textStyles.caption}>
            {timeStatus(item)}
          </Text>
        </View>
        {mark}
      </Head>
      {children}
    </View>
  );
}

/**
 * `cover` sizes both the frame and the picture, and the frame's hidden overflow rounds the badge's
 * upper left corner. `texts` stretches to the height of the head and `title` takes what is left,
 * so the note and the time sit at the bottom even under a short introduction.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  cover: { width: scaleSizeW(168), height: scaleSizeW(168), overflow: 'hidden', borderRadius: scaleSizeW(12) },
  badge: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(6),
    paddingHorizontal: scaleSizeW(12),
    paddingVertical: scaleSizeW(4),
    borderBottomRightRadius: scaleSizeW(12),
  },
  status: { color: colors.inverse, fontSize: scaleSizeW(22) },
  texts: { flex: 1, alignSelf: 'stretch', gap: scaleSizeW(6) },
  title: { ...textStyles.value, flex: 1, fontSize: scaleSizeW(30), fontWeight: '600' },
});
