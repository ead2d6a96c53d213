import type { ComponentProps } from 'react';
import { TextInput } from 'react-native';
import { useSheetInput } from '../dialog/besideInputs';
import { colors } from '../theme';

/**
 * A bare text field. The first digit replaces a 0 that stands in it, wherever the tap has put the caret. A tap beside
 * its sheet doesn't close that, unless the field is for a search.
 */
export function Input(field: ComponentProps<typeof TextInput>) {
  useSheetInput(field.returnKeyType !== 'search');
  return <TextInput placeholderTextColor={colors.hint} selectTextOnFocus={field.value === '0'} {...field} />;
}
