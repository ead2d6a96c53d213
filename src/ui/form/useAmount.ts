import { useState } from 'react';
import { checkInputNumber2 } from '@/core/format/input';

/**
 * An amount of which the field or its owner cuts cents off. Until the field is left, it goes on showing the point, or the
 * next digits would become yuan, and remembers the cents: they count in "2.5万".
 */
export function useAmount(held = '') {
  const [typed, setTyped] = useState<{ text: string; answer?: string }>();
  // The owner's answer to the text comes with the next drawing. What it sets later by itself is another amount.
  if (typed && typed.answer !== held)
    setTyped(typed.answer === undefined ? { text: typed.text, answer: held } : undefined);

  const amount = checkInputNumber2(typed?.text ?? '').replace(/^\./, '0.');
  // An owner that takes no 0 at the start holds nothing of "0.5".
  const start = held.includes('.') ? held : `${held || 0}.`;
  const plain = start.replaceAll(',', '');
  const isCut = amount.startsWith(plain);
  return {
    /** What the field shows in place of what its owner holds. */
    shown: isCut ? start : undefined,
    /** The text that the field would hold if it showed all cents. */
    withCents: (text: string) =>
      isCut && text.startsWith(start) ? start + amount.slice(plain.length) + text.slice(start.length) : text,
    remember: (text: string) => setTyped({ text }),
    forget: () => setTyped(undefined),
  };
}
