import { crc32 } from 'node:zlib';
import { File, Paths } from 'expo-file-system';
import sharp from 'sharp';
import { answerHost } from '@/host/hostModule';
import { AppConfig } from '../config';
import { newOssUpload, ossUpload, ossUploadVideo, type UploadItem, uploadCropImag } from './upload';

const { bucket: bucketName, cdnUrl } = AppConfig;
const north = '31/1 13/1 4999/100';
const taken = { IFD0: { Make: 'Leica' }, IFD3: { GPSLatitudeRef: 'N', GPSLatitude: north } };
const photo = () => sharp({ create: { width: 8, height: 8, channels: 3, background: 'red' } });

const box = (name: string, ...content: (string | Buffer)[]): Buffer => {
  const body = Buffer.concat(content.map((part) => (typeof part === 'string' ? Buffer.from(part, 'latin1') : part)));
  const head = Buffer.alloc(8);
  head.writeUInt32BE(body.length + 8);
  head.write(name, 4, 'latin1');
  return Buffer.concat([head, body]);
};

/** What arrives in the storage when these bytes are picked and sent. */
async function sentBytes(bytes: Uint8Array, mime: string, send: (item: UploadItem) => Promise<unknown>) {
  const file = new File(Paths.cache, 'picked');
  await file.write(new Uint8Array(bytes));
  const arrived: Uint8Array[] = [];
  answerHost('AliyunOSS', 'upload', async (_bucket, _key, path) => arrived.push(await new File(path).bytes()));
  await send({ path: file.uri, mime, size: bytes.length });
  expect(await file.bytes()).toEqual(new Uint8Array(bytes));
  expect(Paths.cache.list()).toHaveLength(1);
  return Buffer.from(arrived[0] ?? []);
}

const sendOne = (item: UploadItem) => ossUpload(1, bucketName, item, cdnUrl);

test.each<[string, (item: UploadItem) => Promise<unknown>]>([
  ['ossUpload', sendOne],
  ['newOssUpload', (image) => newOssUpload({ type: 1, bucketName, image, cdnUrl })],
  ['uploadCropImag', ({ path }) => uploadCropImag(path)],
])('a photo sent by %s doesn’t tell where it was taken; its other data stays', async (_, send) => {
  const picked = await photo().withExif(taken).jpeg().toBuffer();
  const place = Buffer.from([4999 & 255, 4999 >> 8, 0, 0, 100, 0, 0, 0]);
  expect(picked.includes(place)).toBe(true);
  const sent = await sentBytes(picked, 'image/jpeg', send);
  expect([sent.includes(place), sent.includes('Leica'), sent.length]).toEqual([false, true, picked.length]);
  expect(await sharp(sent).raw().toBuffer()).toEqual(await sharp(picked).raw().toBuffer());
});

test.each<[string, () => Promise<Buffer> | Buffer, string]>([
  ['a photo in the iPhone’s container', () => photo().withExif(taken).avif().toBuffer(), '\x87\x13\0\0\x64'],
  [
    'the iPhone’s byte order',
    // One entry that leads to the position, which begins at 26 and has one entry, whose value stands at 44.
    () =>
      Buffer.from(
        'Exif\0\0MM\0*\0\0\0\b\0\x01\x88%\0\x04\0\0\0\x01\0\0\0\x1a\0\0\0\0\0\x01\0\x02\0\x05\0\0\0\x01\0\0\0\x2c\0\0\0\0\0\0\0\x1f\0\0\0\x01',
        'latin1',
      ),
    '\x1f',
  ],
  ['an editor’s notes', () => photo().withXmp('<x exif:GPSLatitude="31,13.83N"/>').jpeg().toBuffer(), '31,13.83N'],
  [
    'a short video behind a photo',
    () => Buffer.from('\xff\xd8..\xa9xyz\0\x12\x15\xc7+31.2304+121.4737/', 'latin1'),
    '121',
  ],
])('%s', async (_, pick, place) => {
  const picked = await pick();
  expect(picked.includes(place, 0, 'latin1')).toBe(true);
  const sent = await sentBytes(picked, 'image/heic', sendOne);
  expect([sent.includes(place, 0, 'latin1'), sent.length]).toEqual([false, picked.length]);
});

test('a PNG stays readable: its EXIF data ends with the sum over it', async () => {
  const picked = await photo().withExif(taken).png().toBuffer();
  const sent = await sentBytes(picked, 'image/png', sendOne);
  expect(sent.equals(picked)).toBe(false);
  const start = sent.indexOf('eXIf');
  const end = start + 4 + sent.readUInt32BE(start - 4);
  expect(sent.readUInt32BE(end)).toBe(crc32(sent.subarray(start, end)));
});

test('a video doesn’t tell it either; pictures, sound and dates stay', async () => {
  const date = '2026-03-01T10:00:00+0800';
  const moov = (android: string, iphone: string) =>
    box(
      'moov',
      box('udta', box('\xa9xyz', '\0\x12\x15\xc7', android)),
      box('meta', 'com.apple.quicktime.location.ISO6709', box('data', iphone), box('data', date)),
    );
  const around = [box('ftyp', 'qt  '), box('mdat', '+31.2304+121.4737/')] as const;
  const picked = Buffer.concat([...around, moov('+31.2304+121.4737/', '+31.2304+121.4737+004.000/')]);
  const sent = await sentBytes(picked, 'video/quicktime', (item) => ossUploadVideo(1, bucketName, item, cdnUrl));
  expect(sent).toEqual(Buffer.concat([...around, moov(`${' '.repeat(17)}/`, `${' '.repeat(25)}/`)]));
});
