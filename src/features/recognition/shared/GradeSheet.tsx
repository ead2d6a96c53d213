import { StyleSheet, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { CustomModal } from '@/ui/sheet/CustomModal';
import type { GradeEntry } from '../types';

/** The five latest price records of a kind: of one grade, or without one of all. */
export const latestRows = (
  level: GradeEntry[] | undefined,
  kind: 'platform_reference' | 'the_whole_network',
  degree?: number,
) =>
  (level ?? [])
    .flatMap((grade) => (!degree || grade.level === degree ? (grade[kind] ?? []) : []))
    .sort((one, other) => (other.entry_time ?? '').localeCompare(one.entry_time ?? ''))
    .slice(0, 5);

interface GradeSheetProps {
  visible: boolean;
  level?: GradeEntry[];
  degree?: number;
  onChoose: (degree: number) => void;
  /** Called after a choice, too. */
  onClose: () => void;
}

/** The grades in which a style has prices. */
export const GradeSheet = ({ visible, level = [], degree, onChoose, onClose }: GradeSheetProps) => (
  <CustomModal visible={visible} title="选择成色" onRequestClose={onClose}>
    <View style={styles.grades}>
      {level.map(({ level: code }) => (
        <Chip
          key={code}
          role="radio"
          text={getLevel(code)}
          isChosen={code === degree}
          style={styles.grade}
          onPress={() => {
            onChoose(code);
            onClose();
          }}
        />
      ))}
    </View>
  </CustomModal>
);

const styles = StyleSheet.create({
  grades: { ...chipRow, padding: scaleSizeW(32) },
  grade: { width: scaleSizeW(216), height: scaleSizeW(88) },
});
