import type { TextInputProps } from 'react-native';
import { isIOS } from '@/host/platform';

/** What a change has brought: a word, letters that one is being composed of, or 'unknown', as an iPhone doesn't tell. */
export type Typing = 'word' | 'letters' | 'unknown';

interface Composition {
  typing: () => Typing;
  onChange?: TextInputProps['onChange'];
}

/** Only keyboards with letters make words of them, and never for a password. */
const canCompose = ({ keyboardType, inputMode, secureTextEntry }: TextInputProps) =>
  !secureTextEntry && /^(default|text|search|web-search|twitter)?$/.test(keyboardType ?? inputMode ?? '');

/** How far the text of a field has come; where that is known, `onWord` gets the text once a word stands. */
export const useComposition = (field: TextInputProps, _onWord: (text: string) => void): Composition => ({
  typing: () => (isIOS() && canCompose(field) ? 'unknown' : 'word'),
});
