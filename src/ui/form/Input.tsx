import type { ComponentProps } from 'react';
import { TextInput } from 'react-native';
import { digitsAndPoints } from '@/core/format/decimal';
import { wholeNumber, withoutBlanks } from '@/core/format/input';
import { useSheetInput } from '../dialog/besideInputs';
import { colors } from '../theme';
import { useEntry } from './entries';

interface InputProps extends ComponentProps<typeof TextInput> {
  /** What the field keeps of a text, before `maxLength` counts: copied numbers come in groups. */
  clean?: (text: string) => string;
}

function cleanFor({ keyboardType, inputMode }: InputProps) {
  const keys = keyboardType ?? inputMode ?? '';
  if (/^(phone|tel)/.test(keys)) return withoutBlanks;
  if (keys === 'number-pad') return wholeNumber;
  return /^(num|dec)/.test(keys) ? digitsAndPoints : undefined;
}

function cut(text: string, limit: number, held = '') {
  // Whether a key was pressed in the middle of a full field, which would push out its last character.
  const isFull = held.length >= limit && text.length === held.length + 1;
  // A longer text that was there before the user came may be made shorter, one character at a time.
  const isLess = text.length < held.length;
  return isFull ? held : isLess ? text : text.slice(0, limit);
}

/** A browser knows only the older name of this behaviour, and adds the line break unless somebody hears the key. */
const endsByKey = { submitBehavior: 'blurAndSubmit', blurOnSubmit: true, onSubmitEditing: () => {} } as const;

/**
 * A bare text field. The first digit replaces a 0 that stands in it, wherever the tap has put the caret. A tap beside
 * its sheet doesn't close that, unless the field is for a search. In a field of several lines the return key begins a
 * new line, or ends the typing if it says so (`returnKeyType="done"`).
 */
export function Input({ clean, maxLength, onChangeText, ...field }: InputProps) {
  useSheetInput(field.returnKeyType !== 'search');
  const tellEntry = useEntry<string>();
  const keep = clean ?? cleanFor(field);
  const change = (text: string) => {
    // A search and a chat lose nothing with their field.
    if (!/^se/.test(field.returnKeyType ?? '')) tellEntry({ from: field.value ?? field.defaultValue ?? '', to: text });
    onChangeText?.(text);
  };
  return (
    <TextInput
      placeholderTextColor={colors.hint}
      selectTextOnFocus={field.value === '0'}
      {...(field.multiline && field.returnKeyType === 'done' && endsByKey)}
      {...field}
      maxLength={keep ? undefined : maxLength}
      onChangeText={keep ? (text) => change(cut(keep(text), maxLength ?? Infinity, field.value)) : change}
    />
  );
}
