/*
 * Draws a tick and a sentence whose terms are links, without any state of its own. The tick and
 * the opening words both call `onToggled`, and the owner has to answer with a new `isAgreed`, or
 * the mark stays as it was. Names serve as keys, so two terms can't share one.
 */
import { Fragment } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';
import { CheckMark } from './CheckMark';

interface AgreementProps {
  isAgreed: boolean;
  onToggled: () => void;
  /** What is agreed to; a name opens its text. */
  terms: { name: string; open: () => void }[];
  /**
   * Comes after the row's own style, so a `marginLeft` in it replaces the negative one.
   */
  style?: StyleProp<ViewStyle>;
}

/** The tick before the terms that a button below agrees to. */
export const Agreement = ({ isAgreed, onToggled, terms, style }: AgreementProps) => (
  <View style={[styles.row, style]}>
    <Touch
      accessibilityRole="checkbox"
      label={`同意${terms.map(({ name }) => name).join('和')}`}
      aria-checked={isAgreed}
      hitSlop={scaleSizeW(4)}
      style={styles.touch}
      onPress={onToggled}
    >
      <CheckMark isChecked={isAgreed} size={32} />
    </Touch>
    <Text style={styles.text}>
      <Text onPress={onToggled}>我已阅读并同意</Text>
      {terms.map(({ name, open }, index) => (
        <Fragment key={name}>
          {index > 0 && '和'}
          <Text accessibilityRole="link" style={styles.link} onPress={open}>
            {name}
          </Text>
        </Fragment>
      ))}
    </Text>
  </View>
);

/**
 * The row's margin of -20 takes back the padding of 20 around the tick, which keeps the mark at
 * the edge. The touch area is 32 + 2 × 20 = 72 wide, and 80 with the `hitSlop`.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: scaleSizeW(-20) },
  touch: { padding: scaleSizeW(20) },
  text: { ...textStyles.caption, flexShrink: 1 },
  link: { color: colors.accent },
});
