/** Works on the decimal text of an amount, since 0.29 * 100 is not 29. */
export function shiftPoint(value: number | string, places: number) {
  const [digits, power = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(power) + places}`);
}

/** Also of "１２。５", as Chinese keyboards write it. */
export const digitsAndPoints = (text: string) =>
  text
    .normalize('NFKC')
    .replaceAll('。', '.')
    .replace(/[^\d.]/g, '');

/** Keeps the first point only, and at most `places` digits after it. */
export function onePoint(text: string, places = text.length) {
  const [whole = '', ...rest] = text.split('.');
  return rest.length > 0 ? `${whole}.${rest.join('').slice(0, places)}` : whole;
}
