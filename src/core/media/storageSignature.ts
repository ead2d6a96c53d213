import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';

interface SignedUpload {
  bucket: string;
  key: string;
  type: string;
  /** As in the header of the same name. */
  date: string;
  securityToken: string;
}

/** How the object storage recognises an upload; the local platform checks with the same function. */
export function signUpload({ bucket, key, type, date, securityToken }: SignedUpload, secret: string) {
  const lines = [
    'PUT',
    '',
    type,
    date,
    `x-oss-date:${date}`,
    `x-oss-security-token:${securityToken}`,
    `/${bucket}/${key}`,
  ];
  return btoa(String.fromCharCode(...hmac(sha1, utf8ToBytes(secret), utf8ToBytes(lines.join('\n')))));
}
