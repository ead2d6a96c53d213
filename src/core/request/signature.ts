import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** How requests are signed and answers read; the local platform checks with the same functions. */
const letters = '0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ';

export const randomText = (length: number, from = letters) =>
  Array.from({ length }, () => from[Math.floor(Math.random() * from.length)]).join('');

export function genNoncestr(now = new Date()) {
  return `${now.getFullYear()}${now.getMonth() + 1}${now.getDate()}${now.getTime()}${randomText(5)}`;
}

/** RFC 3986: only letters, digits and - _ . ~ stay as they are. */
export const rawurlencodeCustom = (text: string) =>
  encodeURIComponent(text).replace(/[!'()*]/g, (mark) => `%${mark.charCodeAt(0).toString(16).toUpperCase()}`);

function signedValue(value: unknown) {
  if (typeof value === 'string') return rawurlencodeCustom(value.trim());
  return encodeURIComponent(String(value));
}

/** The signature covers every plain value of the record; lists and records inside it are sent unsigned. */
export function genSign(record: Record<string, unknown>, key: string) {
  const text = Object.keys(record)
    .sort()
    .filter((name) => name !== 'loading' && record[name] != null && typeof record[name] !== 'object')
    .map((name) => `${name}=${signedValue(record[name])}`)
    .join('&');
  return bytesToHex(hmac(sha256, utf8ToBytes(key), utf8ToBytes(text)));
}
