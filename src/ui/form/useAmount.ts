import { useState } from 'react';
import { digitsAndPoints, onePoint } from '@/core/format/decimal';

/** 万 and the digits behind it, which belong to it. */
const tenThousands = /[万w]\d{0,4}$/i;

const withoutZeros = (amount: string) => amount.replace(/^0+/, '');

/** What a field shows of an amount that was typed as `text`; nothing if its owner holds another one. */
function shownOf(text: string, held: string) {
  const amount = onePoint(digitsAndPoints(text));
  const all = withoutZeros(amount);
  const kept = withoutZeros(held.replaceAll(',', ''));
  const point = all === kept || kept.includes('.') ? '' : '.';
  if (amount === '' || !all.startsWith(kept + point)) return undefined;
  return amount.slice(0, amount.length - all.length) + withoutZeros(held) + point;
}

/**
 * An amount whose owner holds no zeros at its start, and maybe no cents. Until the field is left, it shows those zeros, or
 * 10800 would become 2800 on its way to 20800, and the point, or the next digits would become yuan.
 */
export function useAmount(held = '') {
  const [typed, setTyped] = useState<{ text: string; before: string; answer?: string }>();
  // The owner's answer to the text comes with the next drawing: it may refuse it. What it sets later by itself is another
  // amount.
  if (typed && typed.answer !== held) {
    const isRefused = typed.text !== '' && shownOf(typed.text, held) === undefined;
    const text = isRefused ? typed.before : typed.text;
    setTyped(typed.answer === undefined ? { ...typed, text, answer: held } : undefined);
  }

  const last = typed?.text ?? '';
  const shown = shownOf(last, held);

  /** The text with what the field doesn't show: further cents, and 万. */
  const whole = (text: string) => {
    if (shown === undefined || !text.startsWith(shown)) return text;
    const joined = last + text.slice(shown.length).normalize('NFKC');
    return tenThousands.test(last) && !tenThousands.test(joined) ? text : joined;
  };
  return {
    shown,
    /** What the text means. Cents that aren't shown count only before 万: the owner may have refused them. */
    meant: (text: string) => (tenThousands.test(whole(text)) ? whole(text) : text),
    remember(text: string) {
      const typed = whole(text);
      // The first digit replaces a 0 that stands alone.
      const isFirst = /^0?$/.test(shown ?? held);
      const kept = isFirst ? typed.replace(/^0+(?=\d|$)/, '').replace(/^[.。]/, '0.') : typed;
      setTyped({ text: kept, before: last });
    },
    forget: () => setTyped(undefined),
  };
}
