import { useRef } from 'react';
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

/** What an iPhone's keyboard may still make a word of: letters, what it puts between them, strokes, and ➋ for "abc". */
const unfinished = /((?!\p{Script=Han})\p{L}|['’\u2006\u31c0-\u31e3\u278a-\u2793一丨丿丶乛])$/u;

/**
 * How far the text of a field has come; where that is known, `onWord` gets the text once a word stands. The caret stays
 * where it is in the shown `value` when the text is cleaned while it is typed.
 */
export function useTyping(field: TextInputProps, _onWord: (text: string) => void) {
  const shown = useLatest(field.value);
  const isWord = useRef(false);
  return {
    // An iPhone puts the caret at the end by itself, and Android doesn't tell where it is.
    onFocus(_event: FocusEvent) {},
    typing: (): Typing => (isIOS() && canCompose(field) && !isWord.current ? 'unknown' : 'word'),
    onChange({ target, nativeEvent }: TextInputChangeEvent) {
      const { text, selection } = nativeEvent as { text: string; selection?: { end: number } };
      if (!selection) return;
      isWord.current = !unfinished.test(text.slice(0, selection.end));
      setTimeout(() => {
        if (shown.current === undefined || shown.current === text) return;
        const caret = caretIn(shown.current, text, selection.end);
        (target as unknown as PhoneField).setSelection(caret, caret);
      });
    },
  };
}
