import type { ComponentProps } from 'react';
import { TextInput } from 'react-native';
import { colors } from '../theme';

/** A bare text field. The first digit replaces a 0 that stands in it, wherever the tap has put the caret. */
export const Input = (field: ComponentProps<typeof TextInput>) => (
  <TextInput placeholderTextColor={colors.hint} selectTextOnFocus={field.value === '0'} {...field} />
);
