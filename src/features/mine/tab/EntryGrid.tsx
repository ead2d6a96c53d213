/*
 * Lays out entries as tiles under a title. It keeps no state and opens nothing itself: a tap hands
 * the whole entry to onOpen, where the caller applies its checks. Props that it doesn't use itself
 * go on to SectionTitle through `heading`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import type { MineTabEntry } from './entries';

interface EntryGridProps {
  title: string;
  /**
   * Each entry's name is its React key, so names must be unique within one list.
   */
  entries: MineTabEntry[];
  /** Of the icons. */
  color?: string;
  more?: string;
  onMore?: () => void;
  onOpen: (entry: MineTabEntry) => void;
}

/**
 * A worded badge wins over the count. Otherwise 99 gives "99", 100 gives "99+", and 0 or a missing
 * count gives undefined, which draws no badge.
 */
const badgeOf = ({ badge, count = 0 }: MineTabEntry) =>
  badge ?? (count > 99 ? '99+' : count > 0 ? String(count) : undefined);

/** A card of entries, five to a line. */
export const EntryGrid = ({ entries, color = colors.text, onOpen, ...heading }: EntryGridProps) => (
  <View style={styles.card}>
    <SectionTitle {...heading} style={styles.title} />
    <View style={styles.grid}>
      {entries.map((entry) => (
        <Touch key={entry.name} style={styles.tile} onPress={() => onOpen(entry)}>
          <Icon name={entry.icon} size={48} color={color} strokeWidth={1.6} />
          <Text numberOfLines={1} style={styles.name}>
            {entry.name}
          </Text>
          {badgeOf(entry) !== undefined && (
            <Text numberOfLines={1} style={[styles.badge, entry.badge ? styles.word : styles.count]}>
              {badgeOf(entry)}
            </Text>
          )}
        </Touch>
      ))}
    </View>
  </View>
);

/**
 * The badge is positioned absolutely so that it never shifts the icon or the name. A word is
 * pinned at the right and grows to the left; a number is pinned at its left edge and grows to the
 * right.
 */
const styles = StyleSheet.create({
  card: { ...card, paddingHorizontal: scaleSizeW(4), paddingBottom: scaleSizeW(12) },
  title: { marginBottom: scaleSizeW(8), paddingHorizontal: scaleSizeW(20) },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: {
    width: '20%',
    alignItems: 'center',
    gap: scaleSizeW(10),
    paddingTop: scaleSizeW(24),
    paddingBottom: scaleSizeW(14),
  },
  name: { ...textStyles.caption, color: colors.body },
  badge: {
    position: 'absolute',
    overflow: 'hidden',
    minWidth: scaleSizeW(28),
    paddingHorizontal: scaleSizeW(8),
    borderRadius: scaleSizeW(14),
    backgroundColor: colors.danger,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(28),
    textAlign: 'center',
  },
  word: { top: 0, right: scaleSizeW(-6) },
  count: { top: scaleSizeW(10), left: scaleSizeW(82) },
});
