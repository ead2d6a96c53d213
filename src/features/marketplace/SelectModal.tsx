/*
 * Shows a list of options in a bottom sheet and reports the one that is tapped. It keeps no choice
 * itself: the caller passes the chosen `id`, gets the new one through onChoose, and decides
 * whether the sheet then closes. The children stay below the scrolling rows, so they remain in
 * view however long the list is.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { CheckMark } from '@/ui/form/CheckMark';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

export interface Option<Id = number> {
  id: Id;
  name: string;
  /**
   * Takes the place of the check mark at the end of the row. Only undefined brings the mark back;
   * an empty text still counts as a phone.
   */
  phone?: string;
}

interface SelectModalProps {
  visible: boolean;
  title: string;
  list: Option[];
  /**
   * Undefined, or an id that isn't in the list, leaves every row unchosen.
   */
  id?: number;
  onChoose: (id: number) => void;
  handleCancel: () => void;
  /** Below the rows. */
  children: ReactNode;
}

/** A sheet of rows, one of which is chosen. */
export function SelectModal({ visible, title, list, id, onChoose, handleCancel, children }: SelectModalProps) {
  // Replaces the lower padding of `rows` around the children, since the more specific side wins
  // over `padding`.
  const paddingBottom = useBottomGap();
  return (
    <CustomModal visible={visible} title={title} onRequestClose={handleCancel}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.rows}>
        {list.length === 0 && <Text style={styles.empty}>暂无数据</Text>}
        {list.map((option) => {
          const isChosen = option.id === id;
          const color = isChosen ? colors.accent : colors.text;
          return (
            <Touch
              key={option.id}
              accessibilityRole="radio"
              aria-checked={isChosen}
              style={[styles.row, isChosen && styles.chosen]}
              onPress={() => onChoose(option.id)}
            >
              <Text numberOfLines={1} style={[styles.name, { color }]}>
                {option.name}
              </Text>
              {option.phone === undefined ? (
                <CheckMark isChecked={isChosen} />
              ) : (
                <Text style={[textStyles.value, { color }]}>{option.phone}</Text>
              )}
            </Touch>
          );
        })}
      </ScrollView>
      <View style={[styles.rows, { paddingBottom }]}>{children}</View>
    </CustomModal>
  );
}

/**
 * Before scaling, n rows of 92 with gaps of 16 and a padding of 24 at both ends take 108n + 32:
 * six need 680 and fit into 720, seven need 788 and scroll.
 */
const styles = StyleSheet.create({
  scroll: { maxHeight: scaleSizeW(720) },
  rows: { gap: scaleSizeW(16), padding: scaleSizeW(24) },
  row: {
    height: scaleSizeW(92),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  chosen: { backgroundColor: colors.accentSoft },
  name: { ...textStyles.value, flex: 1 },
  empty: { ...textStyles.caption, padding: scaleSizeW(48), textAlign: 'center' },
});
