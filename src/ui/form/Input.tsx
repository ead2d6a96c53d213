import { type ComponentProps, useState } from 'react';
import { Platform, TextInput } from 'react-native';
import { fitText } from '@/core/format/characters';
import { digitsAndPoints, fitAmount } from '@/core/format/decimal';
import { wholeNumber, withoutBlanks } from '@/core/format/input';
import { useSheetInput } from '../dialog/besideInputs';
import { useAutoFocus } from '../dialog/useAutoFocus';
import { colors } from '../theme';
import { useAfterTyping, useKnownText } from '../useAfterTyping';
import { useEntry } from './entries';
import { useAmount } from './useAmount';
import { type Typing, useTyping } from './useTyping';

interface InputProps extends Omit<ComponentProps<typeof TextInput>, 'onBlur' | 'onSubmitEditing'> {
  onBlur?: () => void;
  onSubmitEditing?: () => void;
  /** What the field keeps of a text, before `maxLength` counts: copied numbers come in groups. */
  clean?: (text: string) => string;
}

function cleanFor({ keyboardType, inputMode }: InputProps) {
  const keys = keyboardType ?? inputMode ?? '';
  if (/^(phone|tel)/.test(keys)) return withoutBlanks;
  if (keys === 'number-pad') return wholeNumber;
  return /^(num|dec)/.test(keys) ? digitsAndPoints : undefined;
}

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
  const isAmount = keep === wholeNumber || keep === digitsAndPoints;
  const amount = useAmount(held);
  const [draft, setDraft] = useState<{ typed: string; kept?: string }>();
  const value = draft && draft.kept === held ? draft.typed : (amount.shown ?? held);

  const { knownText, noteText } = useKnownText(held);

  const take = (text: string, stage: Typing) => {
    const known = knownText();
    // The "w" of "wan" would already count as 万.
    const waits = stage === 'letters' && (isSearch || (isAmount && /\p{L}/u.test(text)));
    const typed = amount.meant(text);
    const before = isAmount ? known?.replaceAll(',', '') : known;
    const cut = isAmount ? fitAmount : fitText;
    const kept = waits ? known : cut(keep?.(typed) ?? typed, maxLength, before);
    setDraft(stage === 'word' ? undefined : { typed: text, kept });
    if (isAmount && stage === 'word') amount.remember(text);
    if (waits || kept === undefined || kept === before) return;
    // A search and a chat lose nothing with their field.
    if (!/^se/.test(returnKeyType)) tellEntry({ from: known ?? '', to: kept });
    noteText(kept);
    onChangeText?.(kept);
  };
  const focus = useAutoFocus(field);
  const submit = useAfterTyping(field.onSubmitEditing);
  const leave = useAfterTyping(field.onBlur);
  const { typing, onChange, onFocus } = useTyping({ ...field, value }, (text) => take(text, 'word'));

  return (
    <TextInput
      placeholderTextColor={colors.caption}
      selectTextOnFocus={held === '0'}
      {...(field.multiline && returnKeyType === 'done' && endsByKey)}
      {...field}
      {...(submit && { onSubmitEditing: submit })}
      {...focus}
      value={value}
      // An Android phone's own limit leaves the keyboard its word. It also cuts a longer text that stood there before.
      maxLength={
        Platform.OS === 'android' && !keep && maxLength < Infinity ? Math.max(maxLength, value?.length ?? 0) : undefined
      }
      onChange={onChange}
      onChangeText={(typed) => take(typed, typing())}
      onFocus={(event) => {
        onFocus(event);
        field.onFocus?.(event);
      }}
      onBlur={() => {
        setDraft(undefined);
        amount.forget();
        leave?.();
      }}
    />
  );
}
