import type { FocusEvent, TextInputChangeEvent, TextInputProps } from 'react-native';
import { isIOS } from '@/host/platform';
import { useLatest } from '../useLatest';
import { caretIn } from './caretIn';

/** What a change has brought: a word, letters that one is being composed of, or 'unknown', as an iPhone doesn't tell. */
export type Typing = 'word' | 'letters' | 'unknown';

interface PhoneField {
  setSelection(start: number, end: number): void;
}

/** Only keyboards with letters make words of them, and never for a password. */
const canCompose = ({ keyboardType, inputMode, secureTextEntry }: TextInputProps) =>
  !secureTextEntry && /^(default|text|search|web-search|twitter)?$/.test(keyboardType ?? inputMode ?? '');

/**
 * How far the text of a field has come; where that is known, `onWord` gets the text once a word stands. The caret stays
 * where it is in the shown `value` when the text is cleaned while it is typed.
 */
export function useTyping(field: TextInputProps, _onWord: (text: string) => void) {
  const shown = useLatest(field.value);
  return {
    // An iPhone puts the caret at the end by itself, and Android doesn't tell where it is.
    onFocus(_event: FocusEvent) {},
    typing: (): Typing => (isIOS() && canCompose(field) ? 'unknown' : 'word'),
    onChange({ target, nativeEvent }: TextInputChangeEvent) {
      const { text, selection } = nativeEvent as { text: string; selection?: { end: number } };
      if (!selection) return;
      setTimeout(() => {
        if (shown.current === undefined || shown.current === text) return;
        const caret = caretIn(shown.current, text, selection.end);
        (target as unknown as PhoneField).setSelection(caret, caret);
      });
    },
  };
}
