/*
 * Shows the slots as a row of radio tiles, with a last tile for further photos if `onAdd` is
 * given. The parent owns the selection and the photos; the strip reports taps and derives its
 * scroll position from `at`. It scrolls when that position changes and again when the content's
 * size does.
 */
import { type ComponentRef, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { PhotoSlot } from '../types';
import type { Sending } from '../useSending';
import { SlotPicture } from './SlotPicture';

interface SlotStripProps {
  slots: PhotoSlot[];
  /** The place of the selected slot, or -1. */
  at: number;
  /**
   * Chooses which of a slot's two flags marks it as required.
   */
  isBid?: boolean;
  waitingAt: Sending['waitingAt'];
  disabled: boolean;
  onSelect: (index: number) => void;
  /** Without it there is no room for further photos. */
  onAdd?: () => void;
}

/** The slots of the guided camera in a row, which keeps the selected one in view. */
export function SlotStrip({ slots, at, isBid, disabled, ...props }: SlotStripProps) {
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  // A tile of 140 and a gap of 20 make 160 a slot. Slot 3 scrolls to 480 - 275 = 205, and slot 1
  // stays at 0 because the result would be negative. At -1 the place after the last slot counts,
  // which is where the tile for further photos stands.
  const x = scaleSizeW(Math.max(0, (at < 0 ? slots.length : at) * 160 - 275));
  // Runs only when the target moves, so the user's own scrolling survives other renders.
  // `onContentSizeChange` repeats it, because a tile that isn't laid out yet can't be scrolled to.
  useEffect(() => list.current?.scrollTo({ x }), [x]);

  return (
    <ScrollView
      ref={list}
      horizontal
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={() => list.current?.scrollTo({ x })}
      style={styles.strip}
      contentContainerStyle={styles.content}
    >
      {slots.map((slot, index) => (
        <Touch
          key={index}
          label={slot.name}
          accessibilityRole="radio"
          aria-checked={index === at}
          disabled={disabled}
          style={[styles.tile, index === at && styles.selected]}
          onPress={() => props.onSelect(index)}
        >
          <SlotPicture
            slot={slot}
            must={(isBid ? slot.bid_is_must : slot.is_must) ? 'right' : undefined}
            waiting={props.waitingAt(index)}
          />
        </Touch>
      ))}
      {props.onAdd && (
        <Touch disabled={disabled} style={[styles.tile, styles.add]} onPress={props.onAdd}>
          <Icon name="plus" size={44} color={colors.inverse} />
          <Text style={styles.more}>其他</Text>
        </Touch>
      )}
    </ScrollView>
  );
}

/**
 * The width and gap of the tiles must stay in step with the 160 in `x`. The border is there but
 * transparent on unselected tiles, so selecting one doesn't shift its picture.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  content: { gap: scaleSizeW(20), padding: scaleSizeW(24) },
  tile: {
    width: scaleSizeW(140),
    height: scaleSizeW(140),
    overflow: 'hidden',
    borderWidth: scaleSizeW(4),
    borderColor: 'transparent',
    borderRadius: scaleSizeW(16),
  },
  selected: { borderColor: colors.accent },
  add: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#2C2E3B' },
  more: { color: colors.inverse, fontSize: scaleSizeW(22) },
});
