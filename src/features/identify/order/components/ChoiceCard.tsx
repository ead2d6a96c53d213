/*
 * Draws a card that acts as a radio button and leaves its contents to the caller. It holds no
 * state: `isSelected` decides the border, the background and the tick, and a tap is just reported.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { disabledLook } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { cardTextHeight, colors } from '@/ui/theme';

interface ChoiceCardProps {
  /**
   * Comes from the caller, which has to see to it that one card at most is chosen.
   */
  isSelected: boolean;
  /**
   * Blocks the tap and dims the card; a chosen card keeps its tick.
   */
  disabled?: boolean;
  /** In design units; it grows with the text. */
  height: number;
  /** As wide as two. */
  isWide?: boolean;
  /**
   * Also called for a card that is already chosen, which lets a caller take the choice back.
   */
  onPress: () => void;
  children: ReactNode;
}

/** One of several cards beside each other, with a tick in the corner of the chosen one. */
export const ChoiceCard = ({ isSelected, disabled, height, isWide, onPress, children }: ChoiceCardProps) => (
  <Touch
    accessibilityRole="radio"
    aria-checked={isSelected}
    disabled={disabled}
    style={[
      styles.card,
      { minHeight: cardTextHeight(height) },
      isWide && styles.wide,
      isSelected && styles.selected,
      disabled && disabledLook,
    ]}
    onPress={onPress}
  >
    {children}
    {isSelected && (
      <View style={styles.corner}>
        <Icon name="check" size={20} color={colors.inverse} strokeWidth={4} />
      </View>
    )}
  </Touch>
);

/**
 * The wide card spans two cards and a gap of 16 between them: 208 + 16 + 208 = 432. The corner
 * sits at -2 to cover the border, which is 2 wide, and shares its radius of 16.
 */
const styles = StyleSheet.create({
  card: {
    width: scaleSizeW(208),
    justifyContent: 'space-evenly',
    paddingHorizontal: scaleSizeW(16),
    borderWidth: scaleSizeW(2),
    borderColor: '#F0F2F6',
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.page,
  },
  wide: { width: scaleSizeW(432) },
  selected: { borderColor: colors.accent, backgroundColor: '#F0F8FF' },
  corner: {
    position: 'absolute',
    right: scaleSizeW(-2),
    bottom: scaleSizeW(-2),
    width: scaleSizeW(36),
    height: scaleSizeW(30),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: scaleSizeW(16),
    borderBottomRightRadius: scaleSizeW(16),
    backgroundColor: colors.accent,
  },
});
