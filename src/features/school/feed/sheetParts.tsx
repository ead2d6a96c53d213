/*
 * Holds the parts that the filter sheets of the feed share: a chip, a brand tile and the sheet
 * around them. The sheet keeps no state; its owner decides whether it is visible and what a button
 * does, and the sheet adds the closing.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Chip } from '@/ui/form/Chip';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { SchoolBrand } from '../types';

/**
 * `text` may be left out because a category can come without a name; the chip is then blank.
 */
export const LabelItem = ({ text = '', ...chip }: { text?: string; isChosen?: boolean; onPress: () => void }) => (
  <Chip role="radio" text={text} {...chip} style={styles.chip} />
);

/**
 * Only the first slash of a name becomes a line break, so 'A/B/C' stands as 'A' over 'B/C'.
 */
export const BrandTile = ({
  brand,
  isChosen,
  onPress,
}: {
  brand: SchoolBrand;
  isChosen: boolean;
  onPress: () => void;
}) => (
  <Touch aria-selected={isChosen} style={[styles.tile, isChosen && styles.chosen]} onPress={onPress}>
    <ImagePre url={brand.logo} resizeMode="contain" style={styles.logo} />
    <Text numberOfLines={2} style={styles.name}>
      {brand.name?.replace('/', '\n')}
    </Text>
  </Touch>
);

interface OptionSheetProps {
  visible: boolean;
  title: string;
  onClose: () => void;
  onBack?: () => void;
  /** `onReset` and `onApply` add a button each, which also closes the sheet. */
  onReset?: () => void;
  /**
   * Its button stands in the row that `onReset` brings, so it needs `onReset` beside it.
   */
  onApply?: () => void;
  children: ReactNode;
}

/** A sheet of options over "重置" and "筛选". */
export function OptionSheet({ visible, title, onClose, onBack, onReset, onApply, children }: OptionSheetProps) {
  // Makes a press handler that runs the action first and closes after it, so the owner has the new
  // choice before it hides the sheet.
  const closeAfter = (action: () => void) => () => {
    action();
    onClose();
  };
  return (
    <CustomModal visible={visible} title={title} onRequestClose={onClose} onBack={onBack}>
      <ScrollView style={styles.body} contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
      {onReset && (
        <View style={styles.buttons}>
          <MainButton
            kind={onApply ? 'outlined' : undefined}
            title="重置"
            style={CommonStyles.flex}
            onPress={closeAfter(onReset)}
          />
          {onApply && <MainButton title="筛选" style={styles.apply} onPress={closeAfter(onApply)} />}
        </View>
      )}
    </CustomModal>
  );
}

/**
 * Chips and tiles share the width of 222, which lines them up in columns. The body has a fixed
 * height, so the sheet doesn't jump when its options arrive or change.
 */
const styles = StyleSheet.create({
  chip: { width: scaleSizeW(222), height: scaleSizeW(76) },
  tile: {
    alignItems: 'center',
    gap: scaleSizeW(8),
    width: scaleSizeW(222),
    padding: scaleSizeW(16),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: scaleSizeW(12),
  },
  chosen: { borderColor: colors.accent, backgroundColor: colors.accentSoft },
  logo: { width: scaleSizeW(112), height: scaleSizeW(112) },
  name: { color: colors.text, fontSize: scaleSizeW(24), textAlign: 'center' },
  body: { height: scaleSizeW(800), marginTop: scaleSizeW(16) },
  content: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  buttons: { flexDirection: 'row', gap: scaleSizeW(24), padding: scaleSizeW(24) },
  apply: { flex: 1.4 },
});
