import { fitText } from './characters';

/** Works on the decimal text of an amount, since 0.29 * 100 is not 29. */
export function shiftPoint(value: number | string, places: number) {
  const [digits, power = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(power) + places}`);
}

/** An amount as people write it in a chat: "2.68万", "2万6", "￥3w包邮". */
const inTenThousands = /^\D*(\d+(?:\.\d+)?)\s*[万w](?![a-z])(\d{0,4})\D*$/i;

/** Also of "１２。５", as Chinese keyboards write it; 26800 of "2.68万", 26000 of "2万6", and 20600 of "2万600". */
export function digitsAndPoints(text: string) {
  const plain = text.normalize('NFKC').replaceAll('。', '.');
  const [, count, rest = ''] = inTenThousands.exec(plain) ?? [];
  if (!count) return plain.replace(/[^\d.]/g, '');
  return String(shiftPoint(count, 4) + Number(rest.length === 1 ? `${rest}000` : rest));
}

/** Keeps the first point only, and at most `places` digits after it. */
export function onePoint(text: string, places = text.length) {
  const [whole = '', ...rest] = text.split('.');
  return rest.length > 0 ? `${whole}.${rest.join('').slice(0, places)}` : whole;
}

/**
 * What a field that held `held` keeps of an amount: no zeros at its start, and if it is too long, only the cents for which
 * there is room. One whose yuan have no room isn't taken, since any part of it is another amount.
 */
export function fitAmount(text: string, limit: number, held = '') {
  const amount = onePoint(text.replace(/^0+(?=\d)/, '')).replace(/^\.(?=\d)/, '0.');
  if (fitText(amount, limit, held) === amount) return amount;
  const short = amount.slice(0, limit).replace(/\.0*$/, '');
  const lost = Number(amount) - Number(short);
  // Nor does a key push out cents that stood there before.
  const isKey = amount.length === held.length + 1 && fitText(amount, held.length, held) === held;
  return lost >= 1 || (isKey && lost > 0) ? held : short;
}
