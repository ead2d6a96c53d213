import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '../form/CheckMark';
import { Icon, type IconName } from '../Icon';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';
import { CustomModal } from './CustomModal';

export interface CardChoice {
  id: number;
  name: string;
  description: string;
  icon: IconName;
}

interface CardChoiceSheetProps {
  visible: boolean;
  title: string;
  entries: CardChoice[];
  /** The id of the entry that is marked. */
  value?: number;
  /** Doesn't hide the sheet: its owner does. */
  onChoose: (entry: CardChoice) => void;
  handleCancel?: () => void;
  /** Above the entries, and below them. */
  lead?: ReactNode;
  children?: ReactNode;
}

/** A sheet of a few choices that each need a sentence. */
export const CardChoiceSheet = ({
  visible,
  title,
  entries,
  value,
  onChoose,
  handleCancel,
  lead,
  children,
}: CardChoiceSheetProps) => (
  <CustomModal visible={visible} title={title} onRequestClose={handleCancel}>
    <View style={styles.entries}>
      {lead}
      {entries.map((entry) => (
        <Touch
          key={entry.id}
          aria-selected={entry.id === value}
          style={[styles.entry, entry.id === value && styles.current]}
          onPress={() => onChoose(entry)}
        >
          <View style={styles.icon}>
            <Icon name={entry.icon} size={44} color={colors.accent} />
          </View>
          <View style={styles.texts}>
            <Text style={textStyles.title}>{entry.name}</Text>
            <Text style={styles.description}>{entry.description}</Text>
          </View>
          {entry.id === value && <CheckMark isChecked />}
        </Touch>
      ))}
      {children}
    </View>
  </CustomModal>
);

const styles = StyleSheet.create({
  entries: { gap: scaleSizeW(20), padding: scaleSizeW(24), paddingBottom: scaleSizeW(40) },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(24),
    padding: scaleSizeW(24),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: scaleSizeW(20),
  },
  current: { borderColor: colors.accent, backgroundColor: '#F5FAFF' },
  icon: { padding: scaleSizeW(22), borderRadius: scaleSizeW(20), backgroundColor: colors.accentSoft },
  texts: { flex: 1, gap: scaleSizeW(6) },
  description: { ...textStyles.caption, lineHeight: scaleSizeW(36) },
});
