import { type ComponentProps, useState } from 'react';
import { Platform, TextInput } from 'react-native';
import { fitText } from '@/core/format/characters';
import { digitsAndPoints } from '@/core/format/decimal';
import { wholeNumber, withoutBlanks } from '@/core/format/input';
import { useSheetInput } from '../dialog/besideInputs';
import { colors } from '../theme';
import { useEntry } from './entries';
import { type Typing, useTyping } from './useTyping';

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

/** A browser's keyboard has a point also for whole numbers: it stays to be seen, and the cents after it don't count. */
const hasPointAfter = (held: string | undefined, typed: string) =>
  Boolean(held) && typed.startsWith(`${held}.`) && typed.length <= `${held}.`.length + 1;

/** A browser knows only the older name of this behaviour, and adds the line break unless somebody hears the key. */
const endsByKey = { submitBehavior: 'blurAndSubmit', blurOnSubmit: true, onSubmitEditing: () => {} } as const;

/**
 * A bare text field. The first digit replaces a 0 that stands in it, wherever the tap has put the caret. While a word is
 * being composed, the field shows what is typed and its owner gets it cut and clean; a search gets it once the word
 * stands. A tap beside its sheet doesn't close that, unless the field is for a search. In a field of several lines the
 * return key begins a new line, or ends the typing if it says so (`returnKeyType="done"`).
 */
export function Input({ clean, maxLength = Infinity, onChangeText, ...field }: InputProps) {
  const { value: held, returnKeyType = '' } = field;
  const isSearch = returnKeyType === 'search';
  useSheetInput(!isSearch);
  const tellEntry = useEntry<string>();
  const keep = clean ?? cleanFor(field);
  const [draft, setDraft] = useState<{ typed: string; kept?: string }>();

  const take = (typed: string, stage: Typing) => {
    if (keep === wholeNumber && hasPointAfter(held, typed)) return setDraft({ typed: `${held}.`, kept: held });
    const kept = isSearch && stage === 'letters' ? held : fitText(keep?.(typed) ?? typed, maxLength, held);
    setDraft(stage === 'word' ? undefined : { typed, kept });
    if (kept === undefined || kept === held) return;
    // A search and a chat lose nothing with their field.
    if (!/^se/.test(returnKeyType)) tellEntry({ from: held ?? '', to: kept });
    onChangeText?.(kept);
  };
  const { typing, onChange, onFocus } = useTyping(field, (text) => take(text, 'word'));

  return (
    <TextInput
      placeholderTextColor={colors.caption}
      selectTextOnFocus={held === '0'}
      {...(field.multiline && returnKeyType === 'done' && endsByKey)}
      {...field}
      value={draft && draft.kept === held ? draft.typed : held}
      // An Android phone's own limit leaves the keyboard its word.
      maxLength={Platform.OS === 'android' && !keep && maxLength < Infinity ? maxLength : undefined}
      onChange={onChange}
      onChangeText={(typed) => take(typed, typing())}
      onFocus={(event) => {
        onFocus(event);
        field.onFocus?.(event);
      }}
      onBlur={(event) => {
        setDraft(undefined);
        field.onBlur?.(event);
      }}
    />
  );
}
