import { useRef } from 'react';
import type { FocusEvent, TextInputChangeEvent, TextInputProps } from 'react-native';
import { useLatest } from '../useLatest';
import { caretIn } from './caretIn';
import type { Typing } from './useTyping';

/** A text that is cleaned while it is typed would otherwise send the caret to its end. */
function keepCaret(field: HTMLInputElement) {
  const { value, selectionEnd } = field;
  if (selectionEnd === null) return;
  queueMicrotask(() => {
    if (field.value === value || document.activeElement !== field) return;
    const caret = caretIn(field.value, value, selectionEnd);
    field.setSelectionRange(caret, caret);
  });
}

export function useTyping(_field: TextInputProps, onWord: (text: string) => void) {
  const typing = useRef<Typing>('word');
  const latest = useLatest(onWord);
  return {
    typing: () => typing.current,
    /**
     * Who taps beside a text that stands at the right means its end. A browser would put the caret before it, where the
     * delete key does nothing.
     */
    onFocus({ target }: FocusEvent) {
      const field = target as unknown as HTMLInputElement;
      // The caret stands by the end of the tap. A timer could run only after the first key.
      const settle = () => {
        const { tagName, value, selectionEnd } = field;
        if (tagName === 'INPUT' && selectionEnd === 0) field.setSelectionRange(value.length, value.length);
      };
      field.addEventListener('click', settle, { once: true });
    },
    onChange({ target, nativeEvent }: TextInputChangeEvent) {
      const field = target as unknown as HTMLInputElement;
      const { isComposing } = nativeEvent as unknown as InputEvent;
      if (isComposing && typing.current === 'word') {
        const end = () => {
          typing.current = 'word';
          latest.current(field.value);
          keepCaret(field);
        };
        field.addEventListener('compositionend', end, { once: true });
      }
      typing.current = isComposing ? 'letters' : 'word';
      if (!isComposing) keepCaret(field);
    },
  };
}
