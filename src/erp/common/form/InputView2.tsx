/*
 * Puts a stepper at the right end of an `InputRow`: a minus button, the number and a plus button.
 * It holds no number of its own, so a tap calls the screen, and the display changes once the
 * screen passes a new `num`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { InputRow, type InputRowProps } from './InputRow';

interface InputView2Props extends InputRowProps {
  /**
   * Shown as it is passed, with no check or rounding here.
   */
  num: number | string;
  /** The screen changes the number, within its bounds. */
  onTapSub: () => void;
  onTapAdd: () => void;
}

/** A row of a workbench form with a number that goes up and down. */
export const InputView2 = ({ num, onTapSub, onTapAdd, ...row }: InputView2Props) => (
  <InputRow {...row}>
    <View style={styles.stepper}>
      <Touch repeats label={`减少${row.label}`} style={styles.button} onPress={onTapSub}>
        <View style={styles.sign}>
          <Icon name="minus" size={24} color={colors.body} />
        </View>
      </Touch>
      <Text numberOfLines={1} style={styles.number}>
        {num}
      </Text>
      <Touch repeats label={`增加${row.label}`} style={[styles.button, styles.right]} onPress={onTapAdd}>
        <View style={styles.sign}>
          <Icon name="plus" size={24} color={colors.body} />
        </View>
      </Touch>
    </View>
  </InputRow>
);

/**
 * Shared by the signs and the number so that their boxes are equally high. The number's line
 * height is 2 less, for its borders of 1 at the top and bottom.
 */
const side = scaleSizeW(40);

/**
 * Each button is 80 wide and its sign 40, and both signs are aligned towards the number, which
 * leaves 40 free on the outside. The right margin of -40 moves that free part past the row's
 * content, so the plus sign ends where other fields end.
 */
const styles = StyleSheet.create({
  // The signs are small, but the area around them can be pressed too.
  stepper: { height: '100%', flexDirection: 'row', alignItems: 'center', marginRight: scaleSizeW(-40) },
  button: { width: scaleSizeW(80), height: '100%', alignItems: 'flex-end', justifyContent: 'center' },
  right: { alignItems: 'flex-start' },
  sign: {
    width: side,
    height: side,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.line,
  },
  number: {
    minWidth: scaleSizeW(38),
    height: side,
    paddingHorizontal: scaleSizeW(4),
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.line,
    color: colors.text,
    fontSize: scaleSizeW(24),
    lineHeight: side - 2,
    textAlign: 'center',
  },
});
