/*
 * Draws the choices as a radio group that wraps onto further lines. The mark follows `tabSel`
 * alone and a press only reports an index, also for the current choice, so the caller decides what
 * happens.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface PillsProps {
  /**
   * The texts serve as keys, so they must differ from each other.
   */
  tabs: string[];
  tabSel?: number | string;
  onTapSel: (index: number) => void;
  /** At either side of a text, in design units. */
  room?: number;
}

/** A few choices beside each other, the current one in blue. */
export const Pills = ({ tabs, tabSel, onTapSel, room = 24 }: PillsProps) => (
  <View accessibilityRole="radiogroup" style={styles.pills}>
    {tabs.map((text, index) => {
      // Compared as text, so 1 and "1" both mark the second choice, while undefined matches no
      // index and marks none.
      const isCurrent = String(tabSel) === String(index);
      return (
        <Touch
          key={text}
          accessibilityRole="radio"
          aria-checked={isCurrent}
          style={styles.touch}
          onPress={() => onTapSel(index)}
        >
          <View style={[styles.pill, { paddingHorizontal: scaleSizeW(room) }, isCurrent && styles.current]}>
            <Text style={[styles.text, isCurrent && styles.currentText]}>{text}</Text>
          </View>
        </Touch>
      );
    })}
  </View>
);

/**
 * The touch area is 80 high around a pill of 56, which adds 12 above and below. Wrapped lines are
 * therefore 24 apart without a row gap.
 */
const styles = StyleSheet.create({
  pills: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: scaleSizeW(16) },
  touch: { height: scaleSizeW(80), justifyContent: 'center' },
  pill: {
    height: scaleSizeW(56),
    justifyContent: 'center',
    borderRadius: scaleSizeW(28),
    backgroundColor: 'rgba(26, 26, 26, 0.06)',
  },
  current: { backgroundColor: '#1989FA' },
  text: textStyles.value,
  currentText: { color: colors.inverse },
});
