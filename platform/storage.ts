import { type Context, Hono } from 'hono';
import { getStsNoToken, getStsToken } from '@/core/api/media';
import { signUpload } from '@/core/media/storageSignature';
import { randomText } from '@/core/request/signature';
import { answer } from './answer';
import { bitmap } from './pictures/bitmap';
import { settings } from './settings';

interface StoredFile {
  type: string;
  bytes: ArrayBuffer;
}

const files = new Map<string, StoredFile>();
/** Who may upload until when, by security token. */
const access = new Map<string, { keyId: string; secret: string; until: number }>();

const hour = 3600 * 1000;
const largest = 500 * 1024 * 1024;
const buckets = [settings.bucket, settings.bucketAccount];
/** Bitmaps and videos only: an SVG, or a second type behind a comma, would run its scripts as a page of this host. */
const mediaType =
  /^(image\/(jpe?g|png|gif|webp|hei[cf]|avif|bmp|tiff)|video\/(mp4|mov|quicktime|x-m4v|webm|x-matroska|3gpp|mpeg))$/i;

function giveAccess() {
  const SecurityToken = randomText(40);
  const AccessKeyId = `STS.${randomText(16)}`;
  const AccessKeySecret = randomText(30);
  access.set(SecurityToken, { keyId: AccessKeyId, secret: AccessKeySecret, until: Date.now() + hour });
  return {
    credentials: { SecurityToken, AccessKeyId, AccessKeySecret },
    aliyun_oss_endpoint: `${settings.baseUrl}oss`,
  };
}

answer(getStsToken, giveAccess);
answer(getStsNoToken, giveAccess, { open: true });

/** For tests: everybody's access has run out. */
export const endAccess = () => access.clear();

/** The uploaded file behind a public address. */
export const storedFile = (address: string) => [...files].find(([name]) => address.endsWith(name))?.[1];

export const storedFiles = () => [...files.keys()];

function mayStore(context: Context, bucket: string, key: string) {
  const header = (name: string) => context.req.header(name) ?? '';
  const securityToken = header('x-oss-security-token');
  const date = header('x-oss-date');
  const holder = access.get(securityToken);
  if (!holder || holder.until < Date.now() || Math.abs(Date.now() - Date.parse(date)) > hour / 4) return false;
  const signature = signUpload({ bucket, key, type: header('content-type'), date, securityToken }, holder.secret);
  return header('authorization') === `OSS ${holder.keyId}:${signature}`;
}

/** Players ask for a video in pieces. */
export function sendFile(context: Context, { type, bytes }: StoredFile) {
  const headers = { 'content-type': type, 'accept-ranges': 'bytes', 'cache-control': 'public, max-age=31536000' };
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(context.req.header('range') ?? '') ?? [];
  if (!from || Number(from) >= bytes.byteLength) return context.body(bytes, 200, headers);
  const part = bytes.slice(Number(from), to ? Number(to) + 1 : undefined);
  const end = Number(from) + part.byteLength - 1;
  return context.body(part, 206, { ...headers, 'content-range': `bytes ${from}-${end}/${bytes.byteLength}` });
}

/** Stands in for the first frame of a video, which would need a decoder. */
const frame = `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="360" viewBox="0 0 16 9"><path fill="#111a34" d="M0 0h16v9H0z"/>
<path fill="#fff" fill-opacity=".8" d="M7 3l3 1.5L7 6z"/></svg>`;

/** The buckets: takes uploads and shows them again, in full size whatever style the address asks for. */
export const storage = new Hono();

storage.put('/:bucket/:key{.+}', async (context) => {
  const { bucket, key } = context.req.param();
  if (!buckets.includes(bucket) || !mayStore(context, bucket, key)) return context.text('AccessDenied', 403);
  const type = context.req.header('content-type') ?? '';
  if (!mediaType.test(type)) return context.text('InvalidArgument', 400);
  if (Number(context.req.header('content-length')) > largest) return context.text('EntityTooLarge', 400);
  files.set(`${bucket}/${key}`, { type, bytes: await context.req.arrayBuffer() });
  return context.body(null, 200);
});

storage.get('/:bucket/:key{.+}', async (context) => {
  const { bucket, key } = context.req.param();
  const file = files.get(`${bucket}/${key}`);
  if (!file) return context.text('NoSuchKey', 404);
  if (context.req.query('x-oss-process')?.startsWith('video/snapshot')) {
    return context.body(await bitmap(frame, { type: 'jpeg' }), 200, { 'content-type': 'image/jpeg' });
  }
  // Whatever the file holds, a browser neither guesses another type nor runs it.
  context.header('x-content-type-options', 'nosniff');
  context.header('content-security-policy', 'sandbox');
  return sendFile(context, file);
});
