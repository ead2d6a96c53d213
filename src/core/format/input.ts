import { digitsAndPoints, onePoint, shiftPoint } from './decimal';

/** What a field keeps of the typed text, run on every keystroke. */
export const checkInputNumber = (text: string, callingCode?: string) =>
  withoutCallingCode(text, callingCode).replace(/\D/g, '');

/** An address book writes a phone number with its calling code, for which fields of eleven digits have no room. */
const withoutCallingCode = (text: string, code = '86') =>
  text.normalize('NFKC').replace(new RegExp(`^[^\\d+]*\\+\\D*${code}(?=(\\D*\\d){6})`), '');

/** Also without the invisible marks that a phone's address book copies along with a number, and in half-width digits. */
export const withoutBlanks = (text: string) => text.normalize('NFKC').replace(/[\s\p{Cf}]/gu, '');

/** For waybills: the labels of 京东 add the piece to the number, as in "JDVB12345678901-1-1-". */
export const waybillNumber = (text: string) => withoutBlanks(text).replace(/^(JD[A-Z\d]{9,})-\d+-\d+-\d*$/i, '$1');

export const withoutBreaks = (text: string) => text.replace(/[\r\n]/g, '');

/** For whole numbers: 2000 of "2000.00", where the digits alone would be 200000. */
export const wholeNumber = (text: string) => digitsAndPoints(withoutCallingCode(text)).replace(/\..*/, '');

export const checkInputNumber2 = (text: string) => checkInputNumber3(text);

/** Cuts after `places` decimals. A 0 goes only before another digit, or 0.50 would become 50. */
export const checkInputNumber3 = (text: string, places?: number) =>
  onePoint(digitsAndPoints(text).replace(/^0+(?=\d)/, ''), places);

export const checkNumber = (text: string) => /^\d+(\.\d+)?$/.test(text);

/** Is it one of the numeric authentication codes? */
export const checkNumberTen = (text: string) => text.length === 10 && checkNumber(text);

/** Cuts to two decimals. */
export const handleFloatNumber = (value: number) => Math.trunc(shiftPoint(value, 2)) / 100;

export const handleToFixed = (value: number) => value.toFixed(0);

export const isNotEmpty = (value: unknown) => value != null && value !== '' && !Number.isNaN(value);

/** Cuts a text to `length` characters and says so. */
export function msxStr(text: string | null | undefined, length: number) {
  const characters = [...(text ?? '')];
  return characters.length > length ? `${characters.slice(0, length).join('')}...` : characters.join('');
}

export const phoneHide = (text: string | null | undefined) =>
  (text ?? '').replace(/^(1[3-9]\d)\d{4}(\d{4})$/, '$1****$2');
