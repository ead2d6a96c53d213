import { withoutNulls } from '../request/nulls';
import { randomText } from '../request/signature';

export { isEqual } from 'es-toolkit/predicate/isEqual';

type Text = string | null | undefined;

/** A catalogue size on one line: its name, its English name and the length of its base. */
export function concatenate(name: Text, name_en: Text, width: Text) {
  const base = width && width !== '0.00' ? width : '';
  return [name, name_en, base && !name ? `底长${base}` : base].filter(Boolean).join('-');
}

export const maskNumber = (text: Text, head: number, tail: number) =>
  [...(text ?? '')].map((char, index, all) => (index < head || index >= all.length - tail ? char : '*')).join('');

/** A card number as it is printed on receipts: the last four digits. */
export const filterBankNo = (number: Text) => (number ? `**** **** **** ${number.slice(-4)}` : '');

/** "招商银行股份有限公司" is "招商银行" on its card. */
export const filterBankName = (name: Text) => (name ?? '').replace(/(股份)?有限(责任)?公司.*$/, '');

/** Reads a query parameter, also behind the "#" of an H5 page; "" when there is none. */
export function getParameterByName(name: string, url: string) {
  const start = `${name}=`;
  const pair = url.split(/[?&#]/).find((part) => part.startsWith(start)) ?? start;
  const value = pair.slice(start.length).replace(/\+/g, ' ');
  try {
    return decodeURIComponent(value);
  } catch {
    // Scanned and pasted links aren't always encoded.
    return value;
  }
}

const descriptions = ['发现一件好物，分享给你', '真品好物，快来看看', '闲置好物，等你来挑'];

/** Stands in for the description that a shared page doesn't have. */
export const randomString = () => descriptions[Math.floor(Math.random() * descriptions.length)] ?? '';

let lastId = 0;

/** Carries the time too, since drafts keep the ids of earlier runs. */
export function generateUniqueId() {
  lastId += 1;
  return `${Date.now()}-${lastId}`;
}

export const generateHashCode = (length: number) => randomText(length);

/** A picture's address without the image service's style: the full-size picture. */
export function dealPreUrl(url: Text) {
  if (!url) return '';
  return /\?x-oss-process=style\/(preview|list)-img/.test(url) ? url.slice(0, url.lastIndexOf('?')) : url;
}

/** The entries of a list that is joined by commas, as the server sends pictures and ids. */
export const commaList = (joined: Text | number) =>
  String(joined ?? '')
    .split(',')
    .filter(Boolean);

/** JSON text from outside; what can't be read counts as absent, and so do its null fields. */
export function readJson(text: Text): unknown {
  try {
    return withoutNulls(JSON.parse(text ?? ''));
  } catch {
    return undefined;
  }
}

/** The entries of a list in JSON text; none when it can't be read. */
export function listIn<T>(text: Text): T[] {
  const list = readJson(text);
  return Array.isArray(list) ? list.filter(Boolean) : [];
}
