/*
 * Draws a titled card with one button per name and reports a press by passing that name to
 * `onPress`. It keeps no state, so the owner decides what each name does.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface ButtonsProps {
  title: string;
  /**
   * Must be distinct, since each name is the React key, the label and the only thing that tells
   * the owner which button was pressed.
   */
  names: string[];
  onPress: (name: string) => void;
}

/** A card of buttons, each of which tries one thing. */
export const Buttons = ({ title, names, onPress }: ButtonsProps) => (
  <View style={styles.card}>
    <Text style={styles.title}>{title}</Text>
    <View style={styles.buttons}>
      {names.map((name) => (
        <Touch key={name} style={styles.button} onPress={() => onPress(name)}>
          <Text style={styles.name}>{name}</Text>
        </Touch>
      ))}
    </View>
  </View>
);

/**
 * The buttons wrap onto further lines, so a long list of names needs no scrolling sideways.
 */
const styles = StyleSheet.create({
  card: { gap: scaleSizeW(24), padding: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  title: textStyles.title,
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16) },
  button: {
    height: scaleSizeW(80),
    justifyContent: 'center',
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.page,
  },
  name: textStyles.label,
});
