/**
 * Decides whether a text has an accepted form. `matches` wraps a pattern in a check that turns its
 * argument into a string first, so numbers can be passed as well. The patterns are anchored at
 * both ends, and without the g flag they keep no position between calls.
 */
const matches = (pattern: RegExp) => (text: string | number) => pattern.test(String(text));

export const isMobile = matches(/^1[2-9]\d{9}$/);
export const checkPassword = matches(/^(?=.*[A-Za-z])(?=.*\d)[A-Za-z\d]{6,16}$/);
/**
 * Commas are optional but must be followed by three digits: "1200" and "1,200.50" pass, "1,20"
 * doesn't. A leading 0 needs decimals.
 */
export const isAmount = matches(/^([1-9]\d*(,\d{3})*(\.\d{1,2})?|0\.\d{1,2})$/);
export const isNumber = matches(/^\d+$/);
export const isDecimal = matches(/^\d+\.\d+$/);
export const isNumerical = matches(/^\d+(\.\d+)?$/);
export const isChinese = matches(/^[\u4e00-\u9fa5]+$/);
export const isEnOrNum = matches(/^[A-Za-z\d]*$/);
export const isEnOrNumOrChinese = matches(/^[A-Za-z\d\u4e00-\u9fa5]*$/);
export const letter = matches(/^[A-Za-z]*$/);
export const isIdCard = matches(/^[1-9]\d{5}[1-9]\d{3}(0\d|1[0-2])([0-2]\d|3[01])\d{3}[\dX]$/);

const place = '[京津沪渝冀豫云辽黑湘皖鲁新苏浙赣鄂桂甘晋蒙陕吉闽贵粤青藏川宁琼使领A-Z][A-Z]';
const sign = '[A-HJ-NP-Z\\d]';
/** Plates of seven signs, and the longer ones of electric cars. */
export const isCarNo = matches(new RegExp(`^${place}(${sign}{4}(${sign}|[挂学警港澳])|\\d{5}[DF]|[DF]${sign}\\d{4})$`));

const run = '[^<>()[\\]\\\\.,;:\\s@"]+';
const ipv4 = '\\d{1,3}(\\.\\d{1,3}){3}';
export const isEmail = matches(
  new RegExp(`^(${run}(\\.${run})*|".+")@(\\[${ipv4}\\]|([A-Za-z\\d-]+\\.)+[A-Za-z]{2,})$`),
);
export const isUrl = matches(
  new RegExp(
    `^(https?|ftp|rtsp|mms)://([^\\s:@/]+(:[^\\s@/]*)?@)?(${ipv4}|([a-z\\d-]+\\.)+[a-z]{2,6})(:\\d{1,4})?(/\\S*)?$`,
    'i',
  ),
);

export function isDate(value: string | number | Date) {
  // The phone's engine takes a 13th month for the next January.
  const [, month] = /^\d{4}-(\d\d)/.exec(String(value)) ?? [];
  // A value that doesn't start with a year and a two-digit month counts as month 1 here and is
  // judged by `Date` alone.
  return Number(month ?? 1) <= 12 && !Number.isNaN(new Date(value).getTime());
}
