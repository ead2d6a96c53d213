import { cbc } from '@noble/ciphers/aes.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** How encrypted answers are read and, on the local platform, made. The app loads it with the first of them. */
const keyBytes = (key: string) => utf8ToBytes(key.slice(0, 16));

function fromBase64(text: string) {
  return Uint8Array.from(atob(text), (char) => char.charCodeAt(0));
}

function toBase64(bytes: Uint8Array) {
  let text = '';
  for (const byte of bytes) text += String.fromCharCode(byte);
  return btoa(text);
}

/** Does without a `TextDecoder`, which not every engine of a phone has. */
const fromUtf8 = (bytes: Uint8Array) => decodeURIComponent(bytesToHex(bytes).replace(/../g, '%$&'));

export function decryptText(text: string, key: string) {
  const bytes = fromBase64(text);
  return fromUtf8(cbc(keyBytes(key), bytes.subarray(0, 16)).decrypt(bytes.subarray(16)));
}

export function encryptText(text: string, key: string, iv: Uint8Array) {
  const cipher = cbc(keyBytes(key), iv).encrypt(utf8ToBytes(text));
  const bytes = new Uint8Array(iv.length + cipher.length);
  bytes.set(iv);
  bytes.set(cipher, iv.length);
  return toBase64(bytes);
}
